import { tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import type {
  ApplicantOrg,
  ProfessionLine,
  SealPathEntry,
  SealTreeNode,
} from '@app/components/sealForm/records';
import { FixedRow, FormBox, PickedRow } from '@app/components/sealForm/rows';
import { SealFormPage } from '@app/components/sealForm/SealFormPage';
import { SealSearchPopup } from '@app/components/sealForm/SealSearchPopup';
import { SendButton } from '@app/components/widgets/SendButton';
import { SealCheckOutApi } from '@app/services/api/SealCheckOutApi';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ApprovalNodes } from './ApprovalNodes';
import { LendingRules } from './LendingRules';
import { LendingsTable, type SealLending } from './LendingsTable';
import { LendingTimePickerRow } from './LendingTimePickerRow';
import { LongTextField } from './LongTextField';
import {
  approversQuery,
  type LendingForm,
  newLending,
  problemOf,
  type SealInfo,
  sealBorrowRequest,
  withTimesToCome,
} from './lending';
import { type ApprovalNode, isComplete } from './nodes';
import { OptionPickerRow } from './OptionPickerRow';

interface Known {
  lendings: readonly SealLending[];
  useTimeData: readonly string[];
  /** So many persons may approve. */
  approverCount: number;
}

/** Asks to take one of the group's seals out of its keeper's hands for a while. */
class CheckOutPage extends SealFormPage<LendingForm, Known> {
  state = this.begin(newLending(), { lendings: [], useTimeData: [], approverCount: 0 });
  protected draft = draftOf<LendingForm>('sealLendingForm');
  /** Read at once: what is typed while the rules are on their way takes its place. */
  private kept?: Promise<LendingForm | undefined> = this.draft.read();
  /** What the user reads while the seal that was chosen is still to come. */
  private sealWait?: string;
  protected sealFirst = () => this.sealWait ?? texts.hintSelectSealName;
  private sealPopup = createRef<SealSearchPopup>();
  private rules = createRef<LendingRules>();

  componentDidMount() {
    this.loadTimes();
    const opening = afterInteractions(this.loadOrganizations);
    this.life.endsWith(opening.cancel);
  }

  private loadTimes = () => {
    if (this.state.known.useTimeData.length) return;
    this.fetch<{ cnName: string }[]>({
      url: SealCheckOutApi.LoadUseTimeList,
      by: 'post',
      body: {},
      take: (times) => this.know({ useTimeData: (times ?? []).map(({ cnName }) => cnName) }),
      failed: () => {},
    });
  };

  /** Not before the rules were read. */
  private offerDraftOnce = () => {
    if (this.kept) void this.offerDraft(this.kept.then((kept) => kept && withTimesToCome(kept)));
    this.kept = undefined;
  };

  protected draftRestored = () => {
    const { info } = this.form;
    this.loadLimit(this.state.organizations, this.businessOrgName);
    if (info) this.loadSeal(info.code);
  };

  protected organizationsArrived(all: readonly ApplicantOrg[], main?: ApplicantOrg) {
    // Only a draft can have chosen before the first answer. Loading them anew goes back to the main one.
    const kept = this.isOrganizationPreset ? undefined : all.find(({ id }) => id === this.form.businessOrgId);
    const chosen = kept ?? main;
    this.isOrganizationPreset = true;
    this.fill({ userOrg: main, businessOrgId: chosen?.id });
    this.loadLimit(all, chosen?.orgnizationName);
  }
  private isOrganizationPreset = false;

  private loadLimit(organizations: readonly ApplicantOrg[], name?: string) {
    const chosen = organizations.find(({ orgnizationName }) => orgnizationName === name);
    if (!chosen) return;
    this.fetch<number>({
      url: SealCheckOutApi.LoadApproverCount,
      kind: 'approverCount',
      by: 'post',
      body: { userOrgId: chosen.id },
      take: (approverCount) => approverCount && this.know({ approverCount }),
      failed: () => {},
    });
  }

  private chooseBusinessOrg = (name: string) => {
    const { organizations } = this.state;
    this.change({ businessOrgId: organizations.find(({ orgnizationName }) => orgnizationName === name)?.id });
    this.loadLimit(organizations, name);
  };

  private get businessOrgName() {
    const { organizations, form } = this.state;
    return organizations.find(({ id }) => id === form.businessOrgId)?.orgnizationName;
  }

  private openSeals = () => {
    if (this.form.userOrg) this.sealPopup.current?.modalShow();
    else this.tellWithoutOrganization(`请选择${texts.userBusinessOrgText}`);
  };

  private chooseSeal = (seal: SealTreeNode, path: SealPathEntry[]) => {
    if (seal.sealCategoryCode)
      this.loadSeal(seal.id, (info) => this.change({ seal, path, info }, this.loadChain));
  };

  /** A seal that the server says nothing of is not chosen: the one before stays, with those who approve it. */
  private loadSeal(sealCode: string, then: (info: SealInfo) => void = () => {}) {
    this.sealWait = '请等待印章信息加载完毕';
    this.fetch<{ sealInfo?: SealInfo; sealBorrowInfos?: SealLending[] }>({
      url: SealCheckOutApi.LoadSealInfo,
      kind: 'seal',
      by: 'post',
      body: { sealCode },
      loading: true,
      take: ({ sealInfo, sealBorrowInfos = [] } = {}) => {
        this.sealWait = undefined;
        if (!sealInfo) return this.toast('请求失败，请重试');
        this.know({ lendings: sealBorrowInfos });
        then(sealInfo);
      },
      failed: (text) => {
        this.sealWait = undefined;
        this.toast(text);
      },
    });
  }

  protected chainQuery() {
    return approversQuery(this.form);
  }

  protected loadChain = () => {
    if (!this.form.info) return;
    this.askForChain<ApprovalNode[]>({
      url: SealCheckOutApi.LoadSealBorrowApprovers,
      by: 'post',
      take: (nodes) => this.change({ nodes: nodes ?? [] }),
    });
  };

  /** The first of the applicant's lines is taken; another one can be picked. */
  protected linesArrived([line]: readonly ProfessionLine[]) {
    this.change({ professionData: line }, this.loadChain);
  }

  private pickMonitor = () => {
    if (!this.form.info) return this.toast(this.sealFirst());
    this.utils.selectUsers({ multipleSelection: false }, (persons) => {
      const person = persons.at(-1);
      if (!person) return;
      const monitor = { approvalUserName: person.displayName, approvalUserID: person.id };
      this.change({ printData: monitor }, this.loadChain);
    });
  };

  private submitForm = () => {
    const { form } = this;
    const ofChain = () => (isComplete(form.nodes) ? undefined : '审批人不能为空');
    if (this.isReady(this.sealWait ?? problemOf(form), ofChain))
      void this.send(SealCheckOutApi.StartUpSealBorrowProcess, sealBorrowRequest(form, this.businessOrgName));
  };

  render() {
    const { form, organizations, known } = this.state;
    const { userOrg, info, printData, useTime, nodes, path } = form;
    const { lendings, useTimeData, approverCount } = known;
    return (
      <View style={this.styles.containerView}>
        {this.renderHead(texts.sealCheckOut)}
        {this.renderForm(
          <>
            <TouchableOpacity
              role="button"
              hitSlop={8}
              style={styles.rules}
              onPress={() => this.rules.current?.show()}
            >
              <Text style={styles.rulesText}>印章外借规则{'>'}</Text>
            </TouchableOpacity>
            <FormBox hasLongLabel>
              <FixedRow text={texts.userNameOrgText} value={globals.userInfo?.displayName} />
              {userOrg && (
                <OptionPickerRow
                  title={texts.userBusinessOrgText}
                  value={this.businessOrgName}
                  options={organizations.map(({ orgnizationName }) => orgnizationName)}
                  onChoose={this.chooseBusinessOrg}
                />
              )}
              <FixedRow text={texts.timeText} value={today()} />
            </FormBox>
            <FormBox hasLongLabel>
              <PickedRow
                text={texts.sealNameText}
                placeholder={texts.placeholderSealName}
                value={info?.cnName}
                onPress={this.openSeals}
              />
              <FixedRow text={texts.sealTypeText} value={info?.categoryName} />
              <FixedRow text={texts.sealTacker} value={info?.custodianUser?.DisplayName} />
            </FormBox>
            {this.renderProject()}
            <FormBox hasLongLabel>
              <PickedRow
                text={texts.printmMnitor}
                value={printData?.approvalUserName}
                onPress={this.pickMonitor}
              />
              <OptionPickerRow
                title={texts.useTime}
                value={useTime}
                options={useTimeData}
                onChoose={(chosen) => this.change({ useTime: chosen }, this.loadChain)}
                onOpen={this.loadTimes}
              />
              <LendingTimePickerRow
                title={texts.forecastOutTime}
                value={form.planBorrowTime}
                onChange={(planBorrowTime) => this.change({ planBorrowTime })}
              />
              <LendingTimePickerRow
                title={texts.forecastBackTime}
                value={form.planReturnTime}
                onChange={(planReturnTime) => this.change({ planReturnTime })}
              />
            </FormBox>
            {lendings.length > 0 && (
              <FormBox>
                <LendingsTable lendings={lendings} />
              </FormBox>
            )}
            <LongTextField
              title={texts.whyOut}
              placeholder="请描述印章的详细借出原因"
              maxLength={1000}
              value={form.reason}
              onChange={(reason) => this.change({ reason })}
            />
            <LongTextField
              title={texts.receiverUnitText}
              placeholder="如：公文的主送单位为公文的发送对象；合同的主送单位为合同他方。"
              maxLength={100}
              value={form.mainOrg}
              onChange={(mainOrg) => this.change({ mainOrg })}
            />
            <FormBox>
              <Text style={styles.heading}>{texts.approve}</Text>
              <ApprovalNodes
                nodes={nodes}
                approverCount={approverCount}
                onChange={(changed) => this.change({ nodes: changed })}
              />
            </FormBox>
            <SendButton title={texts.submit} onPress={this.submitForm} />
          </>,
        )}
        <SealSearchPopup
          ref={this.sealPopup}
          apis={this.apis}
          defaultValue={path}
          changeName={this.chooseSeal}
        />
        {this.renderLines()}
        <LendingRules ref={this.rules} onDone={this.offerDraftOnce} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const SealCheckOutPage = tracked(texts.sealCheckOutString, CheckOutPage);

const styles = StyleSheet.create({
  rules: { alignSelf: 'flex-end', paddingHorizontal: 16, paddingTop: 10 },
  heading: { paddingTop: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  rulesText: { fontSize: 14, color: color.primary },
});
