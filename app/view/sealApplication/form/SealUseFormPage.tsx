import { BasePage, tracked } from '@app/components/base';
import { SwitchRow } from '@app/components/formRow';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { RefreshControl } from '@app/components/kit/RefreshControl';
import { TextInputRow } from '@app/components/widgets/TextInputRow';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask, Refusal } from '@app/services/request/ask';
import { draftOf } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { toChineseNumber } from '../shared/chineseNumber';
import { ListSheet } from '../shared/ListSheet';
import type { ApplicantOrg, ProfessionLine, SealProjectChoice, SealTreeNode } from '../shared/records';
import { SealSearchPopup } from '../shared/SealSearchPopup';
import {
  CHOSEN_STEP,
  chainQuery,
  isDone,
  lacksPrincipal,
  lineLabel,
  missingName,
  newDocument,
  newForm,
  problemOf,
  type SealApprovalEntry,
  type SealDocument,
  type SealUseForm,
  sealUseRequest,
} from './application';
import { SealDocumentRow } from './SealDocumentRow';

interface State extends SealUseForm {
  organizations: readonly ApplicantOrg[];
  isFetchingForOrg: boolean;
  lines: readonly ProfessionLine[];
  /** Another one shows the texts anew. */
  texts: number;
}

/** Asks to have documents stamped with one of the group's seals. */
class FormPage extends BasePage<'sealApplication', {}, State> {
  state: State = { ...newForm(), organizations: [], isFetchingForOrg: false, lines: [], texts: 0 };
  private draft = draftOf<SealUseForm>('sealUseForm');
  private organizationSheet = createRef<PopupPage>();
  private lineSheet = createRef<PopupPage>();
  private sealPopup = createRef<SealSearchPopup>();

  componentDidMount() {
    const opening = afterInteractions(() => {
      this.loadOrganizations();
      void this.offerDraft();
    });
    this.life.endsWith(opening.cancel);
  }

  private async offerDraft() {
    const kept = await this.draft.read();
    if (!kept || this.life.isOver) return;
    this.renderDialog({
      title: texts.tip,
      content: `${texts.undoneForEdit}，是否继续？`,
      cancel: '放弃',
      confirm: '继续',
      cancelFun: () => void this.draft.drop(),
      confirmFun: () => {
        this.setState(({ texts: times }) => ({ ...kept, texts: times + 1 }));
        if (kept.project) this.loadLines(kept.project, false);
      },
    });
  }

  private get form(): SealUseForm {
    const { organizations: _, isFetchingForOrg: __, lines: ___, texts: ____, ...form } = this.state;
    return form;
  }

  private change = (changed: Partial<State>, then?: () => void) =>
    this.setState(changed as State, () => {
      this.draft.write(this.form);
      then?.();
    });

  private loadOrganizations = () => {
    this.setState({ isFetchingForOrg: true });
    this.fetch<ApplicantOrg[] | null>({
      url: this.apis.urlForSealOrg,
      body: { userCode: globals.userInfo?.id },
      take: (found) => {
        const organizations = found ?? [];
        const main = organizations.findLast(({ sideline }) => sideline === '0');
        this.setState(({ userOrg }) => ({
          organizations,
          isFetchingForOrg: false,
          // What the user has chosen stays.
          userOrg: userOrg ?? main,
        }));
      },
      failed: () => this.setState({ isFetchingForOrg: false }),
    });
  };

  private loadChain = () => {
    if (!this.state.seal || !this.state.userOrg?.id) return;
    this.fetch<SealApprovalEntry[] | null>({
      url: this.apis.urlForSealApprovalCollection,
      body: chainQuery(this.form),
      loading: true,
      take: (found) => {
        const chain = found ?? [];
        this.change({ chain, person: undefined });
        if (!lacksPrincipal(chain)) return;
        this.renderDialog({
          title: texts.tip,
          content: texts.tryAgain,
          confirm: '确定',
          confirmFun: () => this.organizationSheet.current?.show(),
        });
      },
      failed: (text, { isTold }) => {
        this.toast(isTold ? text : texts.fetchApprovalCollectionError);
        if (!isTold) this.change({ chain: [], person: undefined });
      },
    });
  };

  private chooseOrganization = (userOrg: ApplicantOrg) => this.change({ userOrg }, this.loadChain);

  private openSeals = () => {
    if (this.state.userOrg) this.sealPopup.current?.modalShow();
    else this.toast(texts.beforeSelectSealName);
  };

  private chooseSeal = (seal: SealTreeNode) => {
    if (seal.sealCategoryCode) this.change({ seal }, this.loadChain);
  };

  private switchProject = (selected: boolean) => {
    if (!selected) {
      const none = { selected, project: undefined, line: undefined, lines: [], projectHavePerson: false };
      return this.change(none, this.loadChain);
    }
    if (!this.state.seal) return this.toast('请先选择印章');
    this.change({ selected });
  };

  private searchProject = () => {
    host.Keyboard.dismiss();
    this.router.jumpToPage('projectSearch', {
      callback: (project: SealProjectChoice) => {
        this.change({ project, line: undefined, lines: [] });
        this.fetch<boolean>({
          url: this.apis.projectHavePerson,
          body: { ProjectCode: project.costCenter_ProjectCode },
          take: (projectHavePerson) => this.change({ projectHavePerson }, this.loadChain),
          failed: () => {},
        });
        this.loadLines(project, true);
      },
    });
  };

  private loadLines({ costCenter_ProjectCode: ProjectCode }: SealProjectChoice, mayChoose: boolean) {
    this.fetch<ProfessionLine[] | null>({
      url: this.apis.professionLineApi,
      body: { ProjectCode, userCode: globals.userInfo?.id },
      loading: true,
      take: (found) => {
        const lines = found ?? [];
        this.setState({ lines });
        if (mayChoose && lines.length === 1) this.chooseLine(lines[0]);
      },
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
  }

  private chooseLine = (line: ProfessionLine) => this.change({ line }, this.loadChain);

  private openLines = () => {
    const { lines } = this.state;
    if (!lines.length) return this.toast('没有专业线数据可选');
    if (lines.length > 1) this.lineSheet.current?.show();
  };

  private setApprover(name = '', id = '', person?: SealUseForm['person']) {
    const chain = this.state.chain.map((step, at) =>
      at === CHOSEN_STEP ? { ...step, approvalUserName: name, approvalUserID: id } : step,
    );
    this.change({ chain, person });
  }

  private pickApprover = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, ([person]) => {
      if (person) this.setApprover(person.displayName || person.name, person.id || person.code, person);
    });

  private changeDocument = (key: string, changed: Partial<SealDocument>) =>
    this.setState(
      ({ documents }) => ({
        documents: documents.map((each) => (each.key === key ? { ...each, ...changed } : each)),
      }),
      () => this.draft.write(this.form),
    );

  private deleteDocument = (key: string) => {
    const { documents } = this.state;
    if (documents.length < 2) return this.toast(texts.accessoryOne);
    this.change({ documents: documents.filter((each) => each.key !== key) });
  };

  private submitForm = () => {
    const problem = problemOf(this.form);
    if (problem) return this.toast(problem);
    void this.busily(
      async () => {
        const body = sealUseRequest(this.form);
        const reply = await ask({ url: this.apis.urlForSubmit, by: 'post', body, isBare: true });
        const isSent = reply?.isSuccess ?? reply?.state;
        if (!isSent) throw new Refusal(texts.requestFailed);
        await this.draft.drop();
        this.toast(texts.submitSuccess);
        this.router.jumpPop();
      },
      { failed: () => this.toast(texts.requestFailed) },
    );
  };

  private renderPicked(text: string, placeholder: string, value: string | undefined, onPress: () => void) {
    return (
      <TextInputRow
        text={text}
        vereist
        tooLong={text.length > 4}
        isTouchInput
        isShowSelectBtn
        propsChangePageRefresh
        disable={false}
        multiline
        showBottomBorder
        placeholder={placeholder}
        defaultValue={value ?? ''}
        touchFun={onPress}
      />
    );
  }

  private renderText(
    key: 'sealTitleParam' | 'requestReason' | 'principalReceiverUnit',
    text: string,
    placeholder: string,
    maxLength: number,
  ) {
    return (
      <TextInputRow
        key={`${key}${this.state.texts}`}
        text={text}
        vereist
        multiline
        blurOnSubmit
        showBottomBorder
        placeholder={placeholder}
        maxLength={maxLength}
        defaultValue={this.state[key]}
        onChangeText={(value) => this.change({ [key]: value })}
      />
    );
  }

  private renderStep = (step: SealApprovalEntry, at: number) => {
    const { color } = this;
    const { approvalCnName, approvalUserName } = step;
    const isOwn = at === CHOSEN_STEP;
    return (
      <View key={at} style={[styles.step, { borderTopColor: color.divider }]}>
        <Text style={{ fontSize: 13, lineHeight: 20, color: color.textSecondary }}>{approvalCnName}</Text>
        <View style={styles.person}>
          <Text
            style={[styles.name, { color: approvalUserName ? color.textPrimary : color.addressBookText1 }]}
          >
            {approvalUserName || missingName[at]}
          </Text>
          {isOwn && !!approvalUserName && (
            <TouchableOpacity
              role="button"
              aria-label="删除审批人"
              hitSlop={10}
              onPress={() => this.setApprover()}
            >
              <Image source={this.Images.del_round_red.source} style={styles.icon} />
            </TouchableOpacity>
          )}
          {isOwn && (
            <TouchableOpacity role="button" aria-label="添加审批人" hitSlop={10} onPress={this.pickApprover}>
              <Image source={this.Images.add_round.source} style={styles.icon} />
            </TouchableOpacity>
          )}
        </View>
      </View>
    );
  };

  private renderBox(children: React.ReactNode) {
    return <View style={[styles.box, { backgroundColor: this.color.container }]}>{children}</View>;
  }

  render() {
    const { color } = this;
    const { userOrg, seal, selected, project, line, lines, chain, documents, organizations } = this.state;
    const canAdd = documents.every(isDone);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: texts.sealApplication })}
        <PullScrollView
          style={{ flex: 1 }}
          keyboardShouldPersistTaps="handled"
          refreshControl={
            <RefreshControl refreshing={this.state.isFetchingForOrg} onRefresh={this.loadOrganizations} />
          }
        >
          {this.renderBox(
            this.renderPicked(texts.userOrgText, texts.placeholderUserOrg, userOrg?.orgnizationName, () =>
              this.organizationSheet.current?.show(),
            ),
          )}
          {this.renderBox(
            <>
              {this.renderPicked(texts.sealNameText, texts.placeholderSealName, seal?.name, this.openSeals)}
              <TextInputRow
                text={texts.sealTypeText}
                vereist
                disable={false}
                propsChangePageRefresh
                showBottomBorder
                placeholder={texts.placeholderSealType}
                defaultValue={seal?.sealCategoryName ?? ''}
              />
              {this.renderText('sealTitleParam', texts.sealTitleText, texts.placeholderSealTitle, 20)}
            </>,
          )}
          <View style={{ marginTop: 10 }}>
            <SwitchRow title="是否涉及项目" isRequired checked={selected} onCallBack={this.switchProject} />
          </View>
          {selected &&
            this.renderBox(
              <>
                {this.renderPicked('项目', '请选择项目', project?.costCenter_ProjectName, this.searchProject)}
                {this.renderPicked(
                  '申请人所在项目专业线',
                  '请选择专业线',
                  line && lineLabel(line),
                  this.openLines,
                )}
              </>,
            )}
          {this.renderBox(
            <>
              {this.renderText('requestReason', texts.reasonText, texts.placeholderReasonText, 50)}
              {this.renderText(
                'principalReceiverUnit',
                texts.receiverUnitText,
                texts.placeholderReceiverUnitText,
                20,
              )}
            </>,
          )}
          {documents.map((document, at) => (
            <SealDocumentRow
              key={document.key}
              title={texts.accessory + toChineseNumber(at + 1)}
              document={document}
              canDelete={documents.length > 1}
              onChange={this.changeDocument}
              onDelete={this.deleteDocument}
            />
          ))}
          <TouchableOpacity
            role="button"
            disabled={!canAdd}
            style={[styles.add, { backgroundColor: color.container }]}
            onPress={() => this.change({ documents: [...documents, newDocument()] })}
          >
            <Text style={{ fontSize: 15, color: canAdd ? color.primary : '#a7a7a7' }}>{texts.addFile}</Text>
          </TouchableOpacity>
          {this.renderBox(
            <>
              <Text style={[styles.heading, { color: color.textPrimary }]}>
                {texts.approve}
                <Text style={{ color: color.primary }}> *</Text>
              </Text>
              {chain.map(this.renderStep)}
            </>,
          )}
          <TouchableOpacity
            role="button"
            style={[styles.submit, { backgroundColor: color.primary }]}
            onPress={this.submitForm}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>{texts.submit}</Text>
          </TouchableOpacity>
        </PullScrollView>
        <ListSheet
          ref={this.organizationSheet}
          title={texts.userOrgText}
          entries={organizations}
          nameOf={({ orgnizationName }) => orgnizationName}
          onPick={this.chooseOrganization}
        />
        <SealSearchPopup ref={this.sealPopup} apis={this.apis} changeName={this.chooseSeal} />
        <ListSheet
          ref={this.lineSheet}
          title="选择专业线"
          entries={lines}
          nameOf={({ name, roleName, aroleName }) => [name, roleName, aroleName].join('-')}
          isChosen={({ code }) => code === line?.code}
          onPick={this.chooseLine}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

export const SealUseFormPage = tracked(texts.sealApplication, FormPage);

const styles = StyleSheet.create({
  box: { marginTop: 10, paddingHorizontal: 16 },
  add: { height: 48, marginTop: 10, alignItems: 'center', justifyContent: 'center' },
  heading: { fontSize: 15, lineHeight: 44, fontWeight: 'bold' },
  step: { paddingVertical: 10, borderTopWidth: StyleSheet.hairlineWidth },
  person: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 14 },
  name: { flex: 1, fontSize: 15, lineHeight: 22 },
  icon: { width: 20, height: 20 },
  submit: { height: 44, margin: 16, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
});
