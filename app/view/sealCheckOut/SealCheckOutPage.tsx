import { tracked } from '@app/components/base';
import { PickerField } from '@app/components/formRow';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { GrowingInput } from '@app/components/kit/GrowingInput';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { RefreshControl } from '@app/components/kit/RefreshControl';
import { SealCheckOutApi } from '@app/services/api/SealCheckOutApi';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import type {
  ApplicantOrg,
  ProfessionLine,
  SealPathEntry,
  SealTreeNode,
} from '@app/view/sealApplication/shared/records';
import { type Around, nothingAround, SealFormPage } from '@app/view/sealApplication/shared/SealFormPage';
import { SealSearchPopup } from '@app/view/sealApplication/shared/SealSearchPopup';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ApprovalNodes } from './ApprovalNodes';
import { LendingTimePickerRow } from './LendingTimePickerRow';
import {
  approversQuery,
  borrowRequest,
  type LendingForm,
  newLending,
  problemOf,
  type SealInfo,
  type SealLending,
} from './lending';
import type { ApprovalNode } from './nodes';

interface State extends LendingForm, Around {
  rules: string;
  useTimes: readonly string[];
  /** So many persons may approve. */
  approverCount: number;
}

const columns = ['序号', '使用人', '预计开始时间', '预计结束时间', '印章状态'];

/** Asks to take one of the group's seals out of its keeper's hands for a while. */
class CheckOutPage extends SealFormPage<LendingForm, State> {
  state: State = { ...newLending(), ...nothingAround, rules: '', useTimes: [], approverCount: 0 };
  protected draft = draftOf<LendingForm>('sealLendingForm');
  /** Read at once: what is typed while the rules are on their way takes its place. */
  private kept?: Promise<LendingForm | undefined> = this.draft.read();
  protected sealFirst = texts.hintSelectSealName;
  private sealPopup = createRef<SealSearchPopup>();

  componentDidMount() {
    this.fetch<string | null>({
      url: SealCheckOutApi.LoadTipInfo,
      by: 'post',
      body: {},
      take: (rules) =>
        rules
          ? this.setState({ rules: rules.replaceAll('<br/>', '\n') }, this.showRules)
          : this.offerDraftOnce(),
      failed: this.offerDraftOnce,
    });
    this.fetch<{ cnName: string }[] | null>({
      url: SealCheckOutApi.LoadUseTimeList,
      by: 'post',
      body: {},
      take: (times) => this.setState({ useTimes: (times ?? []).map(({ cnName }) => cnName) }),
      failed: () => {},
    });
    const opening = afterInteractions(this.loadOrganizations);
    this.life.endsWith(opening.cancel);
  }

  protected get form(): LendingForm {
    const { rules: _, useTimes: __, approverCount: ___, ...form } = super.form as State;
    return form;
  }

  /** At every opening, and from the link. A draft is offered once they were read. */
  private showRules = () =>
    this.state.rules &&
    this.renderDialog({
      title: texts.tip,
      content: this.state.rules,
      confirm: '确定',
      confirmFun: this.offerDraftOnce,
    });

  private offerDraftOnce = () => {
    if (this.kept) void this.offerDraft(this.kept);
    this.kept = undefined;
  };

  protected draftRestored = () => this.loadLimit(this.state.organizations, this.businessOrgName);

  protected organizationsArrived(all: readonly ApplicantOrg[], main?: ApplicantOrg) {
    // Only a draft can have chosen before the first answer. Loading them anew goes back to the main one.
    const kept = this.isOrganizationPreset
      ? undefined
      : all.find(({ id }) => id === this.state.businessOrgId);
    const chosen = kept ?? main;
    this.isOrganizationPreset = true;
    this.setState({ userOrg: main, businessOrgId: chosen?.id });
    this.loadLimit(all, chosen?.orgnizationName);
  }
  private isOrganizationPreset = false;

  private loadLimit(organizations: readonly ApplicantOrg[], name?: string) {
    const chosen = organizations.find(({ orgnizationName }) => orgnizationName === name);
    if (!chosen) return;
    this.fetch<number | null>({
      url: SealCheckOutApi.LoadApproverCount,
      by: 'post',
      body: { userOrgId: chosen.id },
      take: (approverCount) => approverCount && this.setState({ approverCount }),
      failed: () => {},
    });
  }

  private chooseBusinessOrg = ([name]: (string | number)[]) => {
    const { organizations } = this.state;
    this.change({ businessOrgId: organizations.find(({ orgnizationName }) => orgnizationName === name)?.id });
    this.loadLimit(organizations, String(name));
  };

  private get businessOrgName() {
    const { organizations, businessOrgId } = this.state;
    return organizations.find(({ id }) => id === businessOrgId)?.orgnizationName;
  }

  private openSeals = () => {
    if (this.state.userOrg) this.sealPopup.current?.modalShow();
    else this.toast(`请选择${texts.userBusinessOrgText}`);
  };

  private chooseSeal = (seal: SealTreeNode, path: SealPathEntry[]) => {
    if (!seal.sealCategoryCode) return;
    this.fetch<{ sealInfo: SealInfo; sealBorrowInfos?: SealLending[] | null }>({
      url: SealCheckOutApi.LoadSealInfo,
      by: 'post',
      body: { sealCode: seal.id },
      loading: true,
      take: ({ sealInfo, sealBorrowInfos }) =>
        this.change({ seal, path, info: sealInfo, lendings: sealBorrowInfos ?? [] }, this.loadChain),
      failed: (text, { isTold }) => {
        this.toast(text);
        if (!isTold) this.change({ nodes: [] });
      },
    });
  };

  protected loadChain = () => {
    if (!this.state.info) return;
    this.fetch<ApprovalNode[] | null>({
      url: SealCheckOutApi.LoadSealBorrowApprovers,
      by: 'post',
      body: approversQuery(this.form),
      loading: true,
      take: (nodes) => this.change({ nodes: nodes ?? [] }),
    });
  };

  /** The first of the applicant's lines is taken; another one can be picked. */
  protected linesArrived([line]: readonly ProfessionLine[]) {
    this.change({ line }, this.loadChain);
  }

  private pickMonitor = () => {
    if (!this.state.info) return this.toast(texts.hintSelectSealName);
    this.utils.selectUsers({ multipleSelection: false }, (persons) => {
      const person = persons.at(-1);
      if (!person) return;
      const monitor = { approvalUserName: person.displayName, approvalUserID: person.id };
      this.change({ monitor }, this.loadChain);
    });
  };

  private submitForm = () => {
    const problem = problemOf(this.form);
    if (problem) return this.toast(problem);
    const body = borrowRequest(this.form, this.businessOrgName);
    void this.send(SealCheckOutApi.StartUpSealBorrowProcess, body, { tellsWhy: true });
  };

  private renderChoice(
    title: string,
    value: string | undefined,
    options: readonly string[],
    onOk: (chosen: (string | number)[]) => void,
  ) {
    return (
      <PickerField
        cols={1}
        title={title}
        data={options.map((label) => ({ label, value: label }))}
        value={value ? [value] : undefined}
        onOk={onOk}
      >
        {this.renderPicked(title, `请选择${title}`, value)}
      </PickerField>
    );
  }

  private renderText(key: 'reason' | 'mainOrg', title: string, placeholder: string, maxLength: number) {
    const { color } = this;
    return this.renderBox(
      <>
        <Text style={[styles.label, { color: color.textPrimary }]}>
          {title}
          <Text style={{ fontSize: 16, color: color.primary }}> *</Text>
        </Text>
        <GrowingInput
          aria-label={title}
          placeholder={placeholder}
          maxLength={maxLength}
          value={this.state[key]}
          style={styles.text}
          onChangeText={(text) => this.change({ [key]: text })}
        />
      </>,
    );
  }

  private renderLendings() {
    const { color } = this;
    const row = (cells: readonly string[], key: number, tint: string) => (
      <View key={key} style={[styles.row, { borderTopColor: color.divider }]}>
        {cells.map((cell, at) => (
          <Text key={at} style={[styles.cell, at === 0 && { flex: 0.6 }, { color: tint }]}>
            {cell}
          </Text>
        ))}
      </View>
    );
    return this.renderBox(
      <>
        <Text style={[styles.label, { color: color.textPrimary }]}>{texts.outList}</Text>
        {row(columns, -1, color.textSecondary)}
        {this.state.lendings.map(({ userName, planBorrowTime, planReturnTime, status }, at) =>
          row(
            [String(at + 1), userName, planBorrowTime.slice(0, -3), planReturnTime.slice(0, -3), status],
            at,
            color.textPrimary,
          ),
        )}
      </>,
    );
  }

  render() {
    const { color } = this;
    const { userOrg, info, lendings, monitor, useTime, useTimes, nodes, organizations, path } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: texts.sealCheckOut })}
        <PullScrollView
          style={{ flex: 1 }}
          keyboardShouldPersistTaps="handled"
          refreshControl={
            <RefreshControl refreshing={this.state.isFetchingForOrg} onRefresh={this.loadOrganizations} />
          }
        >
          <TouchableOpacity role="button" style={styles.rules} onPress={this.showRules}>
            <Text style={{ fontSize: 14, color: color.primary }}>印章外借规则{'>'}</Text>
          </TouchableOpacity>
          {this.renderBox(
            <>
              {this.renderFixed(texts.userNameOrgText, globals.userInfo?.displayName)}
              {userOrg &&
                this.renderChoice(
                  texts.userBusinessOrgText,
                  this.businessOrgName,
                  organizations.map(({ orgnizationName }) => orgnizationName),
                  this.chooseBusinessOrg,
                )}
              {this.renderFixed(texts.timeText, dayjs().format('YYYY-MM-DD'))}
            </>,
          )}
          {this.renderBox(
            <>
              {this.renderPicked(texts.sealNameText, texts.placeholderSealName, info?.cnName, this.openSeals)}
              {this.renderFixed(texts.sealTypeText, info?.categoryName)}
              {this.renderFixed(texts.sealTacker, info?.custodianUser?.DisplayName)}
            </>,
          )}
          {this.renderProject()}
          {this.renderBox(
            <>
              {this.renderPicked(
                texts.printmMnitor,
                `请选择${texts.printmMnitor}`,
                monitor?.approvalUserName,
                this.pickMonitor,
              )}
              {this.renderChoice(texts.useTime, useTime, useTimes, ([chosen]) =>
                this.change({ useTime: String(chosen) }, this.loadChain),
              )}
              <LendingTimePickerRow
                title={texts.forecastOutTime}
                value={this.state.planBorrowTime}
                onChange={(planBorrowTime) => this.change({ planBorrowTime })}
              />
              <LendingTimePickerRow
                title={texts.forecastBackTime}
                value={this.state.planReturnTime}
                onChange={(planReturnTime) => this.change({ planReturnTime })}
              />
            </>,
          )}
          {lendings.length > 0 && this.renderLendings()}
          {this.renderText('reason', texts.whyOut, '请描述印章的详细借出原因', 1000)}
          {this.renderText(
            'mainOrg',
            texts.receiverUnitText,
            '如：公文的主送单位为公文的发送对象；合同的主送单位为合同他方。',
            100,
          )}
          {this.renderBox(
            <>
              <Text style={[styles.label, { color: color.textPrimary }]}>{texts.approve}</Text>
              <ApprovalNodes
                nodes={nodes}
                approverCount={this.state.approverCount}
                onChange={(changed) => this.change({ nodes: changed })}
              />
            </>,
          )}
          {this.renderSubmit(this.submitForm)}
        </PullScrollView>
        <SealSearchPopup
          ref={this.sealPopup}
          apis={this.apis}
          defaultValue={path}
          changeName={this.chooseSeal}
        />
        {this.renderLines()}
        {this.renderLoading()}
      </View>
    );
  }
}

export const SealCheckOutPage = tracked(texts.sealCheckOutString, CheckOutPage);

const styles = StyleSheet.create({
  rules: { alignSelf: 'flex-end', paddingHorizontal: 16, paddingTop: 10 },
  label: { paddingTop: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20 },
  text: { minHeight: 100, marginBottom: 10, fontSize: 15, lineHeight: 22 },
  row: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  cell: { flex: 1, paddingVertical: 6, fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
