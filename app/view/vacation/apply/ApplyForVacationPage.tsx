import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { tellCalendars } from '@app/services/events/calendars';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { appStyles } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { leaveDraft } from '../leaveDraft';
import { CollapsibleSection } from './CollapsibleSection';
import { Children, EmploymentFacts, hintsFor, LeaveBalances } from './LeaveFacts';
import {
  choicesOf,
  isUntouched,
  itemsOf,
  type LeaveApplyModel,
  type LeaveEntries,
  type LeaveFormDraft,
  type LeaveTask,
  newItem,
  noEntries,
  type PictureEntry,
  personOf,
  type VacationItemRecord,
} from './leaveForm';
import { entryOf, isAnnualLeave, isCountable, itemProblem, type LeavePart, withChoice } from './leaveItems';
import { annualLeaveAdvice, bodyOf, problemOfForm, refusalText, uploadPictures } from './submission';
import { VacationAttachmentRow } from './VacationAttachmentRow';
import { VacationItemEditor } from './VacationItemEditor';
import { VacationSelectRow } from './VacationSelectRow';
import { VacationTextArea } from './VacationTextArea';

interface ApplyForVacationParams {
  title?: string;
  taskType?: LeaveTask;
  /** The leave that is changed or cancelled. */
  vacationCode?: string;
  /** Called once the server has the change or the cancellation. */
  refresh?: () => void;
  /** Of a new application: where the user left off. */
  saveData?: LeaveFormDraft | null;
}

interface State extends LeaveEntries {
  /** Absent until the server has answered. */
  modelData?: LeaveApplyModel;
  /** The type that was chosen last, whose rules are shown. */
  vacationType: string;
}

const TITLE = '温馨提示';
const noModel: LeaveApplyModel = {};

/** A leave to apply for, to change or to cancel. */
export class ApplyForVacationPage extends BasePage<'vacation', ApplyForVacationParams, State> {
  state: State = {
    ...noEntries,
    ...this.props.saveData?.stateData,
    modelData: this.props.saveData?.globalData.vacationModel,
    vacationType: '',
  };
  private choices = choicesOf(this.state.modelData);
  private draft = leaveDraft();
  /** Changes and cancellations are begun anew each time; what was sent or thrown away is not written again. */
  private isKept = !this.props.taskType;
  /** The user has read that welfare leave is left. */
  private nounToasted = this.props.saveData?.thisData.nounToasted ?? false;

  componentDidMount() {
    const { taskType, vacationCode } = this.props;
    // A draft has its model with it, unless it is from before the server's answer.
    if (this.state.modelData) return this.countMissing();
    const { getLeaveApplyModel, GetLeaveChangeModel, GetLeaveCancelModel } = this.apis;
    const ofLeave = taskType === 'change' ? GetLeaveChangeModel : GetLeaveCancelModel;
    this.fetch<LeaveApplyModel | null>({
      url: taskType ? ofLeave : getLeaveApplyModel,
      body: taskType && { leaveDetailCode: vacationCode },
      loading: true,
      take: (model) => model && this.takeModel(model),
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
  }

  componentWillUnmount() {
    globals.vacationTypePickData = undefined;
  }

  private takeModel = (modelData: LeaveApplyModel) => {
    const { taskType } = this.props;
    this.choices = choicesOf(modelData);
    const [first] = modelData.leaves ?? [];
    if (!taskType || !first) return this.setState({ modelData }, () => this.countMissing());
    this.setState({
      modelData,
      leaves: itemsOf(modelData),
      remark: first.remark,
      vacationType: taskType === 'change' ? first.attendenceItemName : '',
    });
  };

  /** Takes what the user has entered, and keeps it for the next start. */
  private enter = (change: (entries: LeaveEntries) => Partial<LeaveEntries>) =>
    this.setState((entries) => change(entries) as LeaveEntries, this.keep);

  private keep = () => {
    if (!this.isKept) return;
    const { modelData, leaves, remark, cancelReason, notify, files } = this.state;
    // A count that is under way ends with the page.
    const items = leaves.map(({ fetching: _, ...item }) => item);
    const stateData = { leaves: items, remark, cancelReason, notify, files };
    if (isUntouched(stateData)) return void this.draft.drop();
    this.draft.write({
      globalData: { vacationModel: modelData },
      thisData: { nounToasted: this.nounToasted },
      stateData,
    });
  };

  private putItem = (item: VacationItemRecord) =>
    this.enter(({ leaves }) => ({ leaves: leaves.map((each) => (each.id === item.id ? item : each)) }));

  private choose = (at: number, part: LeavePart, value: string[]) => {
    const { leaves } = this.state;
    const item = withChoice(leaves[at], part, value, leaves.length);
    if (typeof item === 'string') return this.toast(item);
    if (part === 'type') this.setState({ vacationType: value[0] });
    if (isCountable(item)) this.count(item);
    else this.putItem(item);
  };

  /** Until the server has counted its days the item cannot be sent. Only the newest answer counts. */
  private count(item: VacationItemRecord) {
    const { attendenceItemCode, startDate, endDate, startTypeCode, endTypeCode } = entryOf(
      item,
      this.choices,
    );
    const { unitCode } = this.state.modelData ?? noModel;
    const counted = (day: number | '') => this.putItem({ ...item, day, fetching: false });
    this.putItem({ ...item, day: '', fetching: true });
    this.fetch<number>({
      url: this.apis.getDayNumber,
      body: { unitCode, attendenceItemCode, startDate, endDate, startTypeCode, endTypeCode },
      kind: item.id,
      take: counted,
      failed: () => {
        this.toast('请求天数出现问题');
        counted('');
      },
    });
  }

  /** Counts what was not counted when the form was closed, or when the network failed. */
  private countMissing() {
    for (const item of this.state.leaves)
      if (isCountable(item) && !item.day && !item.fetching) this.count(item);
  }

  private tell = (content: string, title = TITLE, confirmFun = () => {}) =>
    this.renderDialog({ title, content, confirm: '确定', confirmFun });

  private add = () => {
    const [first] = this.state.leaves;
    const problem = itemProblem(first, 0);
    if (problem) {
      this.toast(problem);
      this.tell('请将休假信息1填写完整');
    } else if (isAnnualLeave(first.type[0])) {
      this.enter(() => ({ leaves: [first, newItem(first.id + 1)] }));
    } else {
      this.tell('假期类型为年假、福利年假时，才可合并假种添加新的休假信息。');
    }
  };

  private removeLast = () => {
    this.life.forget(this.state.leaves.at(-1)!.id);
    this.enter(({ leaves }) => ({ leaves: leaves.slice(0, -1) }));
  };

  private remove = () => {
    if (!this.props.taskType) return this.removeLast();
    this.renderDialog({
      title: TITLE,
      content: '删除后如需恢复请关闭该流程，重新变更。您是否确定删除此条未开始的假期？',
      cancel: '取消',
      confirm: '确定',
      confirmFun: this.removeLast,
    });
  };

  private chooseNotified = () => {
    host.Keyboard.dismiss();
    const currentSelection = this.state.notify.map(({ displayName, id, objectType }) => ({
      name: displayName,
      code: id,
      objectType,
    }));
    this.utils.selectUsers(
      { currentSelection, multipleSelection: true, organizationSelection: false },
      (persons) => this.life.isOver || this.enter(() => ({ notify: persons.map(personOf) })),
    );
  };

  private setRemark = (remark: string) => this.enter(() => ({ remark }));
  private setCancelReason = (cancelReason: string) => this.enter(() => ({ cancelReason }));
  private setFiles = (files: PictureEntry[]) => this.enter(() => ({ files }));

  private openRecords = () => {
    if (!this.state.modelData) return this.toast('请等待数据初始化成功');
    globals.vacationTypePickData = this.choices.types;
    this.router.jumpToPage('vacationRecord');
  };

  private close = () => this.router.jumpPop();

  private leave = () => {
    // Whoever came back to the draft before the server has answered would apply twice.
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    if (this.props.taskType || isUntouched(this.state)) return this.close();
    this.renderDialog({
      title: TITLE,
      content: '退出是否保存已填写的内容',
      cancel: '不保存',
      confirm: '保存',
      cancelFun: () => {
        this.isKept = false;
        void this.draft.drop().then(this.close);
      },
      confirmFun: () => {
        this.keep();
        this.close();
      },
    });
  };

  private send = () => {
    const { taskType, vacationCode, refresh } = this.props;
    const { modelData = noModel, ...entries } = this.state;
    const problem = problemOfForm(taskType, entries);
    if (problem) {
      this.countMissing();
      return this.toast(problem);
    }
    const isUnpaid = !taskType && entries.leaves[0].type[0] === '事假';
    const advice = isUnpaid && annualLeaveAdvice(modelData.annualLeaveInfoColl ?? [], this.nounToasted);
    if (advice) {
      return this.tell(advice, '温馨建议', () => {
        this.nounToasted = true;
      });
    }
    const { submitData, StartAndMoveToLeaveChange, StartAndMoveToLeaveCancel } = this.apis;
    const ofLeave = taskType === 'change' ? StartAndMoveToLeaveChange : StartAndMoveToLeaveCancel;
    return this.busily(
      async () => {
        const files = await uploadPictures(entries.files).catch(() => undefined);
        if (!files) return this.toast('图片上传失败');
        const form = { task: taskType, code: vacationCode, model: modelData, choices: this.choices };
        await ask({ url: taskType ? ofLeave : submitData, by: 'post', body: bodyOf(form, entries, files) });
        if (this.isKept) void this.draft.drop();
        this.isKept = false;
        tellCalendars();
        refresh?.();
        if (!this.life.isOver) this.close();
      },
      { failed: (_, { body }) => this.toast(refusalText(taskType, body)) },
    );
  };

  private renderItems() {
    const { taskType } = this.props;
    const { types, halves, dates } = this.choices;
    return this.state.leaves.map((item, at) => (
      <View key={item.id} style={styles.gap}>
        <VacationItemEditor
          useType={taskType}
          id={at}
          data={item}
          types={types}
          halves={halves}
          pickerForDate={dates}
          onDelete={this.remove}
          vacationInfoChange={this.choose}
        />
      </View>
    ));
  }

  render() {
    const { title = '请休假申请', taskType } = this.props;
    const { modelData = noModel, leaves, remark, cancelReason, notify, files, vacationType } = this.state;
    const { color } = appStyles;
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
          <Text style={[styles.hints, { color: color.colorAlertButton }]}>
            {hintsFor(vacationType, modelData)}
          </Text>
          {vacationType.includes('育儿假') && <Children model={modelData} />}
          {this.renderItems()}
          {!taskType && leaves.length === 1 && (
            <TouchableOpacity
              role="button"
              style={[styles.add, { backgroundColor: color.container }]}
              onPress={this.add}
            >
              <Text style={{ fontSize: 15, color: color.primary }}>添加休假信息</Text>
            </TouchableOpacity>
          )}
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
          <VacationSelectRow
            title="休假通知人"
            value={notify.map(({ displayName }) => displayName).join(',')}
            isTouchView
            onPress={this.chooseNotified}
            style={styles.gap}
          />
          <TouchableOpacity
            role="button"
            style={[styles.send, { backgroundColor: color.primary }]}
            onPress={this.send}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>提交</Text>
          </TouchableOpacity>
        </ScrollView>
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginTop: 10 },
  hints: { padding: 16, paddingBottom: 6, fontSize: 12, lineHeight: 19 },
  add: { alignItems: 'center', justifyContent: 'center', minHeight: 44, marginTop: 10 },
  send: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    marginTop: 24,
    marginBottom: 32,
    marginHorizontal: 16,
    borderRadius: 4,
  },
});
