/*
 * Runs one leave form in three modes: without `taskType` it is a new application, and with
 * 'change' or 'cancel' it works on the leave named by `vacationCode`. The state starts from the
 * saved draft or empty, and a missing model is asked for after mounting; its answer gives the
 * choices and, in the other two modes, the leaves as well. Edits of the entries run through
 * `enter`, which sets the state and then lets `keep` write the draft. `send` checks a snapshot of
 * the entries, uploads the pictures and posts the body through `delivery`; after success the draft
 * is dropped before the page closes.
 */
import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { SendButton } from '@app/components/widgets/SendButton';
import { tellCalendars } from '@app/services/events/calendars';
import { globals } from '@app/services/globals';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { leaveDraft } from '../leaveDraft';
import { CollapsibleSection } from './CollapsibleSection';
import { Children, EmploymentFacts, hintsFor, LeaveBalances } from './LeaveFacts';
import { LeaveItems } from './LeaveItems';
import {
  choicesOf,
  isUntouched,
  itemsOf,
  type LeaveApplyModel,
  type LeaveEntries,
  type LeaveFormDraft,
  type LeaveTask,
  type NotifiedPerson,
  noEntries,
  type PictureEntry,
  type VacationItemRecord,
} from './leaveForm';
import { NotifiedRow } from './NotifiedRow';
import {
  annualLeaveAdvice,
  bodyOf,
  failTextOf,
  problemOfForm,
  refusalText,
  uploadPictures,
} from './submission';
import { VacationAttachmentRow } from './VacationAttachmentRow';
import { VacationTextArea } from './VacationTextArea';

interface ApplyForVacationParams {
  title?: string;
  /**
   * Absent for a new application. It decides which model is loaded, which address is posted to and
   * whether a draft is written at all.
   */
  taskType?: LeaveTask;
  /** The leave that is changed or cancelled. */
  vacationCode?: string;
  /** Called once the server has the change or the cancellation. */
  refresh?: () => void;
  /** Of a new application: where the user left off. */
  saveData?: LeaveFormDraft | null;
}

/**
 * The entries lie flat in the state, not in an object of their own, so that `enter` can hand a
 * partial change straight to `setState`.
 */
interface State extends LeaveEntries {
  /** Absent until the server has answered. */
  modelData?: LeaveApplyModel;
  /** The type that was chosen last, whose rules are shown. */
  vacationType: string;
}

/**
 * Stands in until the model is there, so that `render` and `send` can read its fields without
 * checking for undefined first.
 */
const noModel: LeaveApplyModel = {};

/** A leave to apply for, to change or to cancel. */
export class ApplyForVacationPage extends BasePage<'vacation', ApplyForVacationParams, State> {
  /**
   * Later spreads win: entries from the draft replace the empty ones. The chosen type is not part
   * of a draft, so the hints start with the general rules even when the leaves are restored.
   */
  state: State = {
    ...noEntries,
    ...this.props.saveData?.stateData,
    modelData: this.props.saveData?.globalData.vacationModel,
    vacationType: '',
  };
  /**
   * Derived from the model and kept outside the state. The initializer reads `this.state`, so it
   * has to stay below it.
   */
  private choices = choicesOf(this.state.modelData);
  private items = createRef<LeaveItems>();
  /**
   * True only while a request is on its way; both the answer and the failure lower it, which lets
   * `loadModel` try again.
   */
  private isModelAsked = false;
  private draft = leaveDraft();
  /**
   * `keep` is a field that is assigned further down and would still be undefined here, hence the
   * arrow function around it. The last argument hands back the doubt that `keep` stored from
   * `delivery.isUnsure`, so a page opened from the draft starts with the same knowledge about an
   * earlier try.
   */
  private delivery = new Delivery(
    this.askAgain,
    () => this.keep(),
    this.props.saveData?.thisData.isPerhapsSent,
  );
  /** The list below shows whether a try has arrived whose answer was lost. */
  private hasTried = false;
  /** Changes and cancellations are begun anew each time; what was sent or thrown away is not written again. */
  private isKept = !this.props.taskType;
  /** The user has read that welfare leave is left. */
  private nounToasted = this.props.saveData?.thisData.nounToasted ?? false;

  /**
   * React mounts children before their parent, so the ref to the items is already set here.
   */
  componentDidMount() {
    // A draft has its model with it, unless it is from before the server's answer.
    if (this.state.modelData) this.items.current?.countMissing();
    else this.loadModel();
  }

  componentWillUnmount() {
    // The types were put there by `openRecords` and must not outlive this page.
    globals.vacationTypePickData = undefined;
    this.draft.leave();
  }

  /** Once, and again when somebody needs it and it did not come. */
  private loadModel = () => {
    // Makes repeated calls harmless: `send`, `openRecords` and the pickers can all call this
    // without knowing whether a request is running or the model has long arrived.
    if (this.isModelAsked || this.state.modelData) return;
    this.isModelAsked = true;
    const { taskType, vacationCode } = this.props;
    const { getLeaveApplyModel, GetLeaveChangeModel, GetLeaveCancelModel } = this.apis;
    // Means something only when there is a `taskType`; a new application takes the other address
    // below.
    const ofLeave = taskType === 'change' ? GetLeaveChangeModel : GetLeaveCancelModel;
    this.fetch<LeaveApplyModel>({
      url: taskType ? ofLeave : getLeaveApplyModel,
      body: taskType && { leaveDetailCode: vacationCode },
      loading: true,
      take: (model) => {
        // Lowered before the model is looked at, so that an empty answer, too, leaves the way open
        // for another request.
        this.isModelAsked = false;
        if (model) this.takeModel(model);
      },
      failText: '',
      failed: (text) => {
        this.isModelAsked = false;
        // With an empty text nothing is shown; the user is told when they tap something that needs
        // the model.
        if (text) this.toast(text);
      },
    });
  };

  private takeModel(modelData: LeaveApplyModel) {
    const { taskType } = this.props;
    // Has to come before `setState`, because the render that follows reads `this.choices`, and a
    // change of this field alone would not cause one.
    this.choices = choicesOf(modelData);
    const [first] = modelData.leaves ?? [];
    // A new application keeps what was entered while the model was on its way. Counting waits for
    // the callback, since the items need the new choices in their props to find the codes that the
    // server counts by.
    if (!taskType || !first) return this.setState({ modelData }, () => this.items.current?.countMissing());
    // The leaves are replaced by those of the server, but a remark typed in the meantime wins over
    // the stored one. A change shows the hints for the first leave's type; a cancellation stays
    // with the general ones.
    this.setState(({ remark }) => ({
      modelData,
      leaves: itemsOf(modelData),
      remark: remark || first.remark || '',
      vacationType: taskType === 'change' ? first.attendenceItemName : '',
    }));
  }

  /** Takes what the user has entered, and keeps it for the next start. */
  private enter = (change: (entries: LeaveEntries) => Partial<LeaveEntries>) =>
    this.setState((entries) => change(entries) as LeaveEntries, this.keep);

  private keep = () => {
    // Stops callbacks of `setState` that run after the draft was sent or thrown away from writing
    // it again.
    if (!this.isKept) return;
    const { modelData, leaves, remark, cancelReason, notify, files } = this.state;
    // A count that is under way ends with the page.
    const items = leaves.map(({ fetching: _, ...item }) => item);
    const stateData = { leaves: items, remark, cancelReason, notify, files };
    // A form that was emptied again removes its draft, so the next start does not offer one
    // without content.
    if (isUntouched(stateData)) return void this.draft.drop();
    // The model goes along with the entries, so a restored page can show its choices at once and
    // need not ask the server.
    this.draft.write({
      globalData: { vacationModel: modelData },
      thisData: { nounToasted: this.nounToasted, isPerhapsSent: this.delivery.isUnsure },
      stateData,
    });
  };

  /**
   * Passes on a function, not a finished list. Two changes made before the next render therefore
   * build on each other instead of the second undoing the first.
   */
  private changeItems = (change: (leaves: readonly VacationItemRecord[]) => VacationItemRecord[]) =>
    this.enter(({ leaves }) => ({ leaves: change(leaves) }));
  /**
   * Goes past `enter`: the type only steers the hints, the children and the star at the
   * attachments, and is not written to the draft.
   */
  private showType = (vacationType: string) => this.setState({ vacationType });

  private setRemark = (remark: string) => this.enter(() => ({ remark }));
  private setCancelReason = (cancelReason: string) => this.enter(() => ({ cancelReason }));
  private setFiles = (files: PictureEntry[]) => this.enter(() => ({ files }));
  private setNotify = (notify: NotifiedPerson[]) => this.enter(() => ({ notify }));

  private openRecords = () => {
    // Without a model the list of types would be empty. The tap asks for it again, in case the
    // first request failed.
    if (!this.state.modelData) {
      this.loadModel();
      return this.toast('请等待数据初始化成功');
    }
    // Set before the jump, so that the types are there when the next page starts.
    globals.vacationTypePickData = this.choices.types;
    this.router.jumpToPage('vacationRecord');
  };

  private close = () => this.router.jumpPop();

  private leave = () => {
    // Whoever came back to the draft before the server has answered would apply twice.
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    // `hasTried` is raised shortly before a request goes out, so this also covers a try that ended
    // in an error but may have arrived.
    if (this.hasTried) this.props.refresh?.();
    // Changes and cancellations have no draft to save, and an untouched form has nothing worth a
    // question.
    if (this.props.taskType || isUntouched(this.state)) return this.close();
    this.renderDialog({
      title: '温馨提示',
      content: '退出是否保存已填写的内容',
      cancel: '不保存',
      confirm: '保存',
      cancelFun: () => {
        // Lowered first, so that no late `keep` brings the draft back while it is being dropped.
        // The page closes only after the drop is done.
        this.isKept = false;
        void this.draft.drop().then(this.close);
      },
      confirmFun: () => {
        // Writes the draft once more from the current state, then closes; the draft stays for the
        // next start.
        this.keep();
        this.close();
      },
    });
  };

  private send = async () => {
    const { taskType, vacationCode, refresh } = this.props;
    // A snapshot: the check, the upload and the body below all use these entries, even if the
    // state changes while the pictures are on their way.
    const { modelData = noModel, ...entries } = this.state;
    const problem = problemOfForm(taskType, entries);
    // The problem may be a model or a count that never came, so both are asked for again. Each
    // call does nothing if its part is already there or under way.
    if (problem) {
      this.loadModel();
      this.items.current?.countMissing();
      return this.toast(problem);
    }
    // Only the first item is looked at, and its name has to match exactly. Changes and
    // cancellations get no advice.
    const isUnpaid = !taskType && entries.leaves[0].type[0] === '事假';
    const advice = isUnpaid && annualLeaveAdvice(modelData.annualLeaveInfoColl ?? [], this.nounToasted);
    if (advice) {
      // Confirming only sets the flag and sends nothing. The user presses the button again, and
      // `annualLeaveAdvice` then receives the flag as true.
      const confirmFun = () => {
        this.nounToasted = true;
      };
      return this.renderDialog({ title: '温馨建议', content: advice, confirm: '确定', confirmFun });
    }
    const { submitData, StartAndMoveToLeaveChange, StartAndMoveToLeaveCancel } = this.apis;
    const ofLeave = taskType === 'change' ? StartAndMoveToLeaveChange : StartAndMoveToLeaveCancel;
    return this.busily(
      async () => {
        await this.delivery.send(async () => {
          // A failed upload becomes a `Refusal` with a text of its own, and the request for the
          // leave is never built.
          const files = await uploadPictures(entries.files).catch(() => {
            throw new Refusal('图片上传失败');
          });
          const form = { task: taskType, code: vacationCode, model: modelData, choices: this.choices };
          const url = taskType ? ofLeave : submitData;
          // Raised after the upload and before the request is returned: a try that failed at the
          // pictures has not reached the list of leaves and needs no refresh.
          this.hasTried = true;
          return { url, by: 'post', body: bodyOf(form, entries, files) };
        });
        // Only a new application owns the draft, so sending a change or a cancellation leaves a
        // stored application alone. The flag is lowered afterwards because this check still needs
        // it.
        if (this.isKept) void this.draft.drop();
        this.isKept = false;
        tellCalendars();
        refresh?.();
        // The calendars and the caller are told even if the page has been left meanwhile. The pop
        // must not run then, as it would close whichever page is on top now.
        if (this.life.isOver) return;
        this.toast('提交成功');
        this.close();
      },
      {
        failText: failTextOf(taskType),
        // With an answer body the text is worked out from it for the task; without one, as after a
        // failed upload, the given text is shown as it is.
        failed: (text, { body }) => this.toast(body ? refusalText(taskType, body, text) : text),
      },
    );
  };

  render() {
    const { title = '请休假申请', taskType } = this.props;
    const { modelData = noModel, leaves, remark, cancelReason, notify, files, vacationType } = this.state;
    // A cancellation shows the remark read-only and asks for a reason in the place where the other
    // modes have the attachments.
    const isCancel = taskType === 'cancel';
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton:
            !taskType && this.renderRightButton({ title: '已休假记录', onPress: this.openRecords }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <CollapsibleSection title="个人基本信息">
            <EmploymentFacts model={modelData} user={globals.userInfo ?? {}} />
          </CollapsibleSection>
          {!taskType && (
            <View style={styles.gap}>
              <CollapsibleSection title="假期详情">
                <LeaveBalances model={modelData} />
              </CollapsibleSection>
            </View>
          )}
          <Text style={styles.hints}>{hintsFor(vacationType, modelData)}</Text>
          {vacationType.includes('育儿假') && <Children model={modelData} />}
          <LeaveItems
            ref={this.items}
            task={taskType}
            leaves={leaves}
            choices={this.choices}
            unitCode={modelData.unitCode}
            onChange={this.changeItems}
            onType={this.showType}
            onWait={this.loadModel}
          />
          <VacationTextArea
            title="申请说明"
            value={remark}
            placeholder="请填写休假原因，120字以内"
            readOnly={isCancel}
            onchangeText={this.setRemark}
            style={styles.gap}
          />
          {isCancel ? (
            <VacationTextArea
              title="取消原因"
              value={cancelReason}
              placeholder="请填写取消原因，120字以内"
              onchangeText={this.setCancelReason}
              style={styles.gap}
            />
          ) : (
            <View style={styles.gap}>
              <VacationAttachmentRow
                file={files}
                vacationType={vacationType.includes('独生子女父母护理假')}
                onChange={this.setFiles}
              />
            </View>
          )}
          <NotifiedRow persons={notify} onChange={this.setNotify} style={styles.gap} />
          <SendButton title="提交" onPress={this.send} />
        </ScrollView>
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginTop: 10 },
  hints: { padding: 16, paddingBottom: 6, fontSize: 12, lineHeight: 19, color: color.colorAlertButton },
});
