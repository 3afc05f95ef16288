/*
 * Draws the form of a report, keeps its values in one `report` object in the state and sends them.
 * Fields hand their changes to `change`, and the two sub-forms are pages of their own that answer
 * through a callback. Beside the state there are two stores: the draft saved with the button, and
 * the unsaved entries, which `KeptEntries` handles once the draft has been read. Sending checks
 * the report, fetches the organisations if needed, uploads the attachments, posts the request,
 * clears both stores and leaves the page.
 */
import { BasePage, tracked } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { alert } from '@app/components/kit/alert';
import { BackKey } from '@app/components/kit/backKey';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { FixedRow, FormBox, PickedRow } from '@app/components/sealForm/rows';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { tellUnsaved } from '@app/services/storage/tellUnsaved';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { today } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { FaceProjectRecord, SealUseRecord } from '../records';
import { ApprovalSection } from './ApprovalSection';
import { AttachmentGroupField } from './AttachmentGroupField';
import { PersonsRow } from './PersonsRow';
import { ReportText, ReportTitle } from './ReportText';
import {
  newReport,
  type Organization,
  organizationOf,
  problemOf,
  reportRequest,
  type SignReport,
  subjectOf,
  titleOf,
} from './report';
import { SubFormSwitch } from './SubFormSwitch';
import { uploadAttachments } from './uploadAttachments';

interface State {
  report: SignReport;
  /** Absent until the server has answered. */
  positionData?: readonly Organization[];
  /**
   * Also set when there is no draft or its reading failed. `KeptEntries` waits for it because both
   * restore into the same `report`: a draft that arrived late would overwrite the unsaved entries.
   */
  isDraftRead: boolean;
}

type LongTextName = 'content' | 'decision' | 'remarks';

/**
 * `isRequired` is merely passed on to the field. The check before sending stands in `problemOf`,
 * so the two have to be changed together.
 */
const longTexts = [
  {
    name: 'content',
    label: '主要内容',
    isRequired: true,
    placeholder: '请填写主要内容',
    maxLength: 10000,
  },
  {
    name: 'decision',
    label: '决策事项',
    isRequired: true,
    placeholder: '请填写决策事项',
    maxLength: 1000,
  },
  { name: 'remarks', label: '备注', placeholder: '请填写备注信息', maxLength: 1000 },
] as const;

/** A memo on a matter that others decide. */
class ReportPage extends BasePage<'signReport', {}, State> {
  state: State = { report: newReport(), isDraftRead: false };
  private organizationSheet = createRef<PopupPage>();
  /** The draft that the user saves, under the id alone. */
  private draftKey = globals.userInfo?.id ?? '';
  /** What nobody has saved: it outlives the end of the app, and not the way back. */
  private unsaved = draftOf<Kept<SignReport>>('signReport');
  /**
   * The flag goes through `mark` into the state and the saved draft, and `restore` hands it back
   * as `isUnsure`. A doubt about an earlier sending thus lasts beyond this visit.
   */
  private delivery = new Delivery(this.askAgain, (isPerhapsSent) => this.mark(isPerhapsSent));

  /**
   * Neither call waits for the other. They write different parts of the state, so it does not
   * matter which answers first.
   */
  componentDidMount() {
    void this.readDraft();
    this.loadOrganizations();
  }

  private async readDraft() {
    // A failed read counts as no draft, and the form starts empty.
    const draft = await globals.storageUtil.getValue<SignReport>(this.draftKey).catch(() => undefined);
    // The page may have been left during the read, and its state must not be set after that.
    if (this.life.isOver) return;
    if (draft) this.restore(draft);
    this.setState({ isDraftRead: true });
  }

  private restore = (report: SignReport) => {
    this.delivery.isUnsure = !!report.isPerhapsSent;
    // The empty report fills what the stored one lacks. A draft without `images`, for example,
    // gets an empty list, so that reading `images.length` does not fail.
    this.setState({ report: { ...newReport(), ...report } });
  };

  /**
   * Without `then` this is the quiet load at the start. With it somebody is waiting: the loading
   * sign is asked for, and `then` runs as the callback of `setState`, when `positionData` can
   * already be read from the state.
   */
  private loadOrganizations(then?: () => void) {
    this.fetch<Organization[]>({
      url: `${this.apis.urlForPosition}?userCode=${globals.userInfo?.id}`,
      loading: !!then,
      take: (found) => {
        // A missing answer is stored as an empty list, which means "answered, but none". It must
        // differ from undefined, or `openOrganizations` would ask again without end.
        this.setState({ positionData: found ?? [] }, then);
        if (!found?.length) this.tellWithoutOrganization();
      },
      failed: () => this.toast('请求失败'),
    });
  }

  /**
   * The single button also leaves the page, and the alert is not cancelable, since a report cannot
   * be assigned without an organisation.
   */
  private tellWithoutOrganization() {
    const leave = { text: '知道了', onPress: () => this.router.jumpPop() };
    alert('', '您还没有所属组织，请联系客服', [leave], { cancelable: false });
  }

  private openOrganizations = () => {
    const { positionData } = this.state;
    // Passes itself on as the continuation. On the second run `positionData` is set, so it ends
    // with the sheet or, for an empty list, with the alert that `loadOrganizations` has shown.
    if (!positionData) this.loadOrganizations(this.openOrganizations);
    else if (positionData.length) this.organizationSheet.current?.show();
  };

  /**
   * Merges into the latest report, so two changes made before the next drawing both survive. The
   * merge is shallow: lists and sub-form answers are replaced as a whole.
   */
  private change = (changed: Partial<SignReport>) =>
    this.setState(({ report }) => ({ report: { ...report, ...changed } }));

  /**
   * The computed key is not checked by TypeScript, so the members of `LongTextName` have to be
   * text fields of `SignReport`.
   */
  private changeText = (name: LongTextName, value: string) => this.change({ [name]: value });

  /**
   * The switch goes on with the answer, not with the tap: whoever comes back without one finds it
   * unchanged. `sealData` is passed along when an earlier answer is edited; switching on anew
   * opens the page without it.
   */
  private openSealUse(sealData?: SealUseRecord) {
    const callback = (sealApplicationData: SealUseRecord) =>
      this.change({ sealNeeded: true, sealApplicationData });
    this.router.jumpToPage('useSealApplication', { callback, ...(sealData && { sealData }) });
  }

  /**
   * Follows the same rule as `openSealUse`: the flag and the record are set together, so an answer
   * never arrives without its switch.
   */
  private openProject(businessOrientedData?: FaceProjectRecord) {
    const callback = (answer: FaceProjectRecord) =>
      this.change({ businessOriented: true, businessOrientedData: answer });
    this.router.jumpToPage('faceProject', {
      callback,
      ...(businessOrientedData && { businessOrientedData }),
    });
  }

  private save = async () => {
    const { report } = this.state;
    try {
      // The title field may still have the focus, and then the state holds the bare subject.
      // `titleOf` completes it and leaves a title that is already complete as it is.
      await globals.storageUtil.setKeyValue(this.draftKey, { ...report, title: titleOf(report.title) });
      this.toast('保存成功');
    } catch (error) {
      tellUnsaved(error);
    }
  };

  /** Also in the draft that the user has saved. */
  private async mark(isPerhapsSent: boolean) {
    this.change({ isPerhapsSent });
    // Without a saved draft the result stays undefined, so marking does not make up a draft that
    // holds nothing but the flag.
    const marked = (saved?: SignReport) => saved && { ...saved, isPerhapsSent };
    await globals.storageUtil.changeValue<SignReport>(this.draftKey, marked).catch(() => {});
  }

  private send = async () => {
    const { report, positionData } = this.state;
    // Just the first problem is told; the next one shows at the next attempt.
    const problem = problemOf(report);
    if (problem) return this.toast(problem);
    // The main organisation stands in for one that nobody has chosen, and has not come yet.
    if (!positionData && !report.orgnizationCode)
      return this.loadOrganizations(() => this.state.positionData?.length && this.send());
    void this.busily(
      async () => {
        await this.delivery.send(async () => {
          // The files go first because the request carries the addresses that the uploads return.
          // If one of them fails, this function rejects before there is a request to post.
          const files = await uploadAttachments(report.images);
          // `positionData` can be absent here only if the user has chosen an organisation, and
          // then `organizationOf` answers from the report alone.
          const body = reportRequest(report, organizationOf(report, positionData).value, files);
          return { url: this.apis.urlForSubmitSeal, by: 'post', body };
        });
        // The server has the report: a draft that stays is no reason to send it again.
        const removal = globals.storageUtil.removeKey(this.draftKey).catch(tellUnsaved);
        // The page is left after both stores have been dealt with, so that the next visit does not
        // find the report that was just sent.
        await Promise.all([removal, this.unsaved.drop()]);
        this.toast('发送成功');
        this.router.jumpPop();
      },
      { loading: '数据上传中', failText: '发送失败' },
    );
  };

  /** Whoever came back before the server has answered would find the saved draft, and send it twice. */
  private leave = () => (this.life.isBusy ? this.toast('正在发送，请稍候') : this.router.jumpPop());

  /**
   * Switching off clears the flag and keeps the answer in the report. `reportRequest` goes by the
   * flag, so a kept answer is not sent.
   */
  private renderSubForms() {
    const { sealNeeded, sealApplicationData, businessOriented, businessOrientedData } = this.state.report;
    return (
      <View style={styles.group}>
        <SubFormSwitch
          label="是否发起印章用章"
          isOn={sealNeeded}
          answer={sealApplicationData?.displayName}
          onSwitch={(isOn) => (isOn ? this.openSealUse() : this.change({ sealNeeded: false }))}
          onEdit={() => this.openSealUse(sealApplicationData)}
        />
        <SubFormSwitch
          label="是否面向项目/业务"
          isOn={businessOriented}
          answer={businessOrientedData?.projectName}
          onSwitch={(isOn) => (isOn ? this.openProject() : this.change({ businessOriented: false }))}
          onEdit={() => this.openProject(businessOrientedData)}
        />
      </View>
    );
  }

  private renderButtons = () => (
    <View style={styles.buttons}>
      <MainButton isFramed title="保存" onPress={this.save} style={styles.button} />
      <MainButton title="发送" onPress={this.send} style={styles.button} />
    </View>
  );

  render() {
    // The empty list is a default for drawing alone. In the state, undefined still means that no
    // answer has come.
    const { report, positionData = [], isDraftRead } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({ title: '签报', leftButton: this.renderLeftButton({ onPress: this.leave }) })}
        <ScrollView keyboardShouldPersistTaps="handled">
          <FormBox hasLongLabel>
            <FixedRow text="申请时间" value={today()} />
            <PickedRow
              text="所属业务组织"
              value={organizationOf(report, positionData).text}
              onPress={this.openOrganizations}
            />
          </FormBox>
          <ReportTitle
            value={report.title}
            onChange={(title) => this.change({ title })}
            onFocus={() => this.change({ title: subjectOf(this.state.report.title) })}
            onBlur={() => this.change({ title: titleOf(this.state.report.title) })}
          />
          {longTexts.map((field) => (
            <ReportText key={field.name} {...field} value={report[field.name]} onChange={this.changeText} />
          ))}
          {this.renderSubForms()}
          <View style={styles.group}>
            <PersonsRow
              title="传阅人"
              placeholder="请添加传阅人"
              persons={report.informedPerson}
              onChange={(informedPerson) => this.change({ informedPerson })}
            />
          </View>
          <View style={styles.group}>
            <AttachmentGroupField
              group={report.images}
              isRequired={report.sealNeeded}
              onChange={(change) => this.change({ images: change(this.state.report.images) })}
            />
          </View>
          <ApprovalSection
            procedure={report.procedure}
            onChange={(procedure) => this.change({ procedure })}
          />
          {this.renderButtons()}
        </ScrollView>
        <ListSheet
          ref={this.organizationSheet}
          title="选择所属业务组织"
          entries={positionData}
          nameOf={({ text }) => text}
          onPick={({ text, value }) => this.change({ orgnizationName: text, orgnizationCode: value })}
        />
        {isDraftRead && (
          <KeptEntries
            draft={this.unsaved}
            entries={report}
            onRestore={this.restore}
            isSending={() => this.life.isBusy}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const SignReportPage = tracked(trackEventNames.Track_SignReport, ReportPage);

const styles = StyleSheet.create({
  group: { marginTop: 10 },
  buttons: { padding: 16, flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
