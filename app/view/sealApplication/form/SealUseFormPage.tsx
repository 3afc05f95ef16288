/*
 * Collects an application for a seal and sends it. Organisation, seal, project, texts, documents
 * and approval chain live together in one form in the state, on top of what SealFormPage supplies.
 * Choosing an organisation or a seal, or learning whether the project has its person, leads to
 * loadChain, which asks the server who has to approve. A new chain drops the approver picked
 * before. On submitting, the fields are checked before the chain, and the request is built from
 * the same form that was checked.
 */
import { tracked } from '@app/components/base';
import { TextInputRow } from '@app/components/form';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import type { ApplicantOrg, ProfessionLine, SealTreeNode } from '@app/components/sealForm/records';
import { FixedRow, FormBox, PickedRow } from '@app/components/sealForm/rows';
import { SealFormPage } from '@app/components/sealForm/SealFormPage';
import { SealSearchPopup } from '@app/components/sealForm/SealSearchPopup';
import type { ProjectChoice } from '@app/components/searchBar/ProjectSearch';
import { SendButton } from '@app/components/widgets/SendButton';
import { draftOf } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { toChineseNumber } from '../shared/chineseNumber';
import {
  CHOSEN_STEP,
  chainProblem,
  chainQuery,
  isDone,
  lacksPrincipal,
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

/** Asks to have documents stamped with one of the group's seals. */
class FormPage extends SealFormPage<SealUseForm> {
  state = this.begin(newForm(), {});
  /**
   * The name under which an unfinished form is stored; the tests drop and read it by the same one.
   */
  protected draft = draftOf<SealUseForm>('sealUseForm');
  /**
   * Undefined means "not asked yet" and not "no". It makes loadChain ask again for the next
   * project, where false would pass as an answer.
   */
  protected withoutProject = { projectHavePerson: undefined };
  private organizationSheet = createRef<PopupPage>();
  private sealPopup = createRef<SealSearchPopup>();

  componentDidMount() {
    // Loading waits until the interactions, such as the opening transition, are over.
    const opening = afterInteractions(() => {
      this.loadOrganizations();
      void this.offerDraft();
    });
    // If the page ends before that, the waiting work is called off.
    this.life.endsWith(opening.cancel);
  }

  /**
   * Inside the body the bare name is the function imported from application.ts, not this method,
   * so it does not call itself.
   */
  protected chainQuery() {
    return chainQuery(this.form);
  }

  /**
   * Does nothing until both a seal and an organisation with an id are chosen. If a project is set
   * but projectHavePerson is undefined, it turns to projectChosen instead, whose answer is stored
   * as true or false and calls this again; the second time the condition no longer holds, so there
   * is no endless round. After a failed answer the value stays undefined, and the next call asks
   * once more.
   */
  protected loadChain = () => {
    const { seal, userOrg, isHaveProject, projectData, projectHavePerson } = this.form;
    if (!seal || !userOrg?.id) return;
    // Who approves depends on it: its answer leads back here.
    if (isHaveProject && projectData && projectHavePerson === undefined)
      return this.projectChosen(projectData);
    this.askForChain<SealApprovalEntry[]>({
      url: this.apis.urlForSealApprovalCollection,
      take: (found) => {
        const chain = found ?? [];
        // The approver was picked for a step of the former chain, so the person goes together with
        // it.
        this.change({ chain, person: undefined });
        // An empty chain passes here without a dialog; chainProblem reports it on submitting.
        if (!lacksPrincipal(chain)) return;
        this.renderDialog({
          title: texts.tip,
          content: texts.tryAgain,
          confirm: '确定',
          // Picking another organisation from the sheet calls loadChain again, which closes the
          // circle.
          confirmFun: () => this.organizationSheet.current?.show(),
        });
      },
      failText: texts.fetchApprovalCollectionError,
      failed: (_, { isTold }) => {
        // When the failure was not told to the user, the old chain is taken away too, so that no
        // approvers of an earlier choice remain on show.
        if (!isTold) this.change({ chain: [], person: undefined, chainFor: undefined });
      },
    });
  };

  /**
   * loadChain runs as the callback of the change because it reads the organisation from the form,
   * which must already hold the new one.
   */
  private chooseOrganization = (userOrg: ApplicantOrg) => this.change({ userOrg }, this.loadChain);

  /**
   * The sheet opens in either case and shows the entries as soon as they arrive in the state.
   */
  private openOrganizations = () => {
    // They did not come when the page was opened, as without a network.
    if (!this.state.organizations.length) this.loadOrganizations();
    this.organizationSheet.current?.show();
  };

  /**
   * Without an organisation the user is told to choose one before the seal.
   */
  private openSeals = () => {
    if (this.form.userOrg) this.sealPopup.current?.modalShow();
    else this.tellWithoutOrganization(texts.beforeSelectSealName);
  };

  private chooseSeal = (seal: SealTreeNode) => {
    // The tree also holds nodes that have no category code. Picking one of those changes nothing.
    if (seal.sealCategoryCode) this.change({ seal }, this.loadChain);
  };

  protected projectChosen({ costCenter_ProjectCode }: ProjectChoice) {
    this.fetch<boolean>({
      url: this.apis.projectHavePerson,
      kind: 'projectPerson',
      body: { ProjectCode: costCenter_ProjectCode },
      // An answer of null becomes false, so that it counts as known and loadChain can go on.
      take: (hasPerson) => this.change({ projectHavePerson: !!hasPerson }, this.loadChain),
    });
  }

  protected linesArrived(lines: readonly ProfessionLine[]) {
    // With a single line there is nothing to decide. None or several leave the choice to the user.
    if (lines.length === 1) this.chooseLine(lines[0]);
  }

  /**
   * Called without arguments it removes the approver: name and id become empty and person
   * undefined. Other steps are kept as they are. The name and id in the chain are for display and
   * checking, while person is kept whole because sealUseRequest takes the code from it.
   */
  private setApprover(name = '', id = '', person?: SealUseForm['person']) {
    const chain = this.form.chain.map((step, at) =>
      at === CHOSEN_STEP ? { ...step, approvalUserName: name, approvalUserID: id } : step,
    );
    this.change({ chain, person });
  }

  private pickApprover = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, ([person]) => {
      // Leaving the picker without a choice keeps the present approver. The id falls back on the
      // code, and the display name on the plain name.
      if (person) this.setApprover(person.displayName || person.name, person.id || person.code, person);
    });

  /**
   * Works on the form that setState hands in, not on this.form: a row may report several changes
   * in quick succession, as at the start and end of an upload, and none may overwrite another. A
   * key that is no longer in the list changes nothing. The keep callback runs once the new state
   * is in place.
   */
  private changeDocument = (key: string, changed: Partial<SealDocument>) =>
    this.setState(
      ({ form }) => ({
        form: {
          ...form,
          documents: form.documents.map((each) => (each.key === key ? { ...each, ...changed } : each)),
        },
      }),
      this.keep,
    );

  private deleteDocument = (key: string) => {
    const { documents } = this.form;
    // At least one document has to remain. The rows hide their delete button in that case, and
    // this check holds the rule here as well.
    if (documents.length < 2) return this.toast(texts.accessoryOne);
    this.change({ documents: documents.filter((each) => each.key !== key) });
  };

  private submitForm = () => {
    // Taken once, so that the form which is checked is also the one which is sent.
    const { form } = this;
    // The problem of the fields is worked out at once; that of the chain is handed over as a
    // function, for isReady to call when it gets that far.
    if (this.isReady(problemOf(form), () => chainProblem(form)))
      void this.send(this.apis.urlForSubmit, sealUseRequest(form));
  };

  /**
   * The field starts from defaultValue and afterwards keeps its own text. To make it show a value
   * set from elsewhere, state.texts has to change: it is part of the key, and a new key mounts a
   * new field.
   */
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
        color={color.colorAlertButton}
        multiline
        blurOnSubmit
        showBottomBorder
        placeholder={placeholder}
        maxLength={maxLength}
        defaultValue={this.form[key]}
        onChangeText={(value) => this.change({ [key]: value })}
      />
    );
  }

  private renderStep = (step: SealApprovalEntry, at: number) => {
    const { approvalCnName, approvalUserName } = step;
    // Just the second step can be changed by the user. In the others a missing name is shown as a
    // text from missingName; from the fourth step on there is none, and the place stays blank.
    const isOwn = at === CHOSEN_STEP;
    return (
      <View key={at} style={styles.step}>
        <Text style={styles.note}>{approvalCnName}</Text>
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

  render() {
    const { form, organizations } = this.state;
    const { userOrg, seal, chain, documents } = form;
    // Another document can be added once all present ones have a name and an uploaded picture, so
    // at most the newest is unfinished when it is added.
    const canAdd = documents.every(isDone);
    // Rows are keyed by the document's own key but titled by position. When the second of three is
    // deleted, the third becomes 附件二 and still keeps its running upload and typed text.
    return (
      <View style={this.styles.containerView}>
        {this.renderHead(texts.sealApplication)}
        {this.renderForm(
          <>
            <FormBox>
              <PickedRow
                text={texts.userOrgText}
                placeholder={texts.placeholderUserOrg}
                value={userOrg?.orgnizationName}
                onPress={this.openOrganizations}
              />
            </FormBox>
            <FormBox>
              <PickedRow
                text={texts.sealNameText}
                placeholder={texts.placeholderSealName}
                value={seal?.name}
                onPress={this.openSeals}
              />
              <FixedRow
                isRequired
                text={texts.sealTypeText}
                placeholder={texts.placeholderSealType}
                value={seal?.sealCategoryName}
              />
              {this.renderText('sealTitleParam', texts.sealTitleText, texts.placeholderSealTitle, 20)}
            </FormBox>
            {this.renderProject()}
            <FormBox>
              {this.renderText('requestReason', texts.reasonText, texts.placeholderReasonText, 50)}
              {this.renderText(
                'principalReceiverUnit',
                texts.receiverUnitText,
                texts.placeholderReceiverUnitText,
                20,
              )}
            </FormBox>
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
              style={styles.add}
              onPress={() => this.change({ documents: [...documents, newDocument()] })}
            >
              <Text style={{ fontSize: 15, color: canAdd ? color.primary : '#a7a7a7' }}>{texts.addFile}</Text>
            </TouchableOpacity>
            <FormBox>
              <Text style={styles.heading}>
                {texts.approve}
                <Text style={styles.warning}> *</Text>
              </Text>
              {chain.map(this.renderStep)}
            </FormBox>
            <SendButton title={texts.submit} onPress={this.submitForm} />
          </>,
        )}
        <ListSheet
          ref={this.organizationSheet}
          title={texts.userOrgText}
          entries={organizations}
          nameOf={({ orgnizationName }) => orgnizationName}
          onPick={this.chooseOrganization}
        />
        <SealSearchPopup ref={this.sealPopup} apis={this.apis} changeName={this.chooseSeal} />
        {this.renderLines()}
        {this.renderLoading()}
      </View>
    );
  }
}

/**
 * The tracked wrapper is what scenes.ts loads; the class itself is not exported.
 */
export const SealUseFormPage = tracked(texts.sealApplication, FormPage);

const styles = StyleSheet.create({
  add: {
    height: 48,
    marginTop: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  heading: { fontSize: 15, lineHeight: 44, fontWeight: 'bold', color: color.textPrimary },
  step: { paddingVertical: 10, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.divider },
  person: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 14 },
  name: { flex: 1, fontSize: 15, lineHeight: 22 },
  icon: { width: 20, height: 20 },
  note: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  warning: { color: color.colorAlertButton },
});
