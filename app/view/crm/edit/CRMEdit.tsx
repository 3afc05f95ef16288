/*
 * A form that adds a customer, or changes or deletes the one given as data. It fills in the hooks
 * of FormPage: rows describes the fields, entered adds values that follow from others, and send
 * checks and saves. The pages opened from the rows get callbacks, which put the choice made there
 * into the form through enter. Once a save or deletion has succeeded, events on eventBus let other
 * pages bring themselves up to date.
 */
import { FormPage } from '@app/components/form';
import { type ScannedCardContact, type ScanRequest, tellsNothing } from '@app/components/scanner/records';
import { shareToChatApp } from '@app/components/sharePanel/chatApp';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import type { PersonEntry, PersonPickerRequest, SelectChoose } from '@app/services/personSelection';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { type Member, sharedWith } from '../members';
import type { CustomerProperty, CustomerRecord, CustomerShareEntry, CustomerTag } from '../records';
import { firstLettersOf } from './contacts/firstLetter';
import { mayReadContacts } from './contacts/phoneContacts';
import {
  type CustomerForm,
  customerBody,
  customerForm,
  type EstablishmentLevel,
  isInstitution,
  isServiceCustomer,
  ofCard,
  ofContact,
  ofType,
  type SavedCustomer,
} from './customerForm';
import { customerRows } from './customerRows';
import type { ProjectOrPartnerItem } from './partners/PartnerList';
import { codeOfSame } from './sameCustomer';
import { customerCard } from './shareLink';

interface CustomerEditParams {
  /** Absent: a new customer. */
  data?: CustomerRecord;
  /** Get what was saved. */
  refreshData?: (saved: SavedCustomer) => void;
  /**
   * Called only after an existing customer was saved, and ahead of refreshData, which is called
   * for a new one too.
   */
  refreshDetail?: (saved: SavedCustomer) => void;
  /** Another way in which the person picker answers. */
  selectChoose?: SelectChoose;
}

/** A customer to add, change or delete. */
export class CRMEdit extends FormPage<
  'crm',
  CustomerEditParams,
  CustomerForm,
  { levels: EstablishmentLevel[] }
> {
  /**
   * Taken once from the props: with a record the page changes a customer, without one it adds one.
   * It must stay above the fields that follow, because fields are initialised in order and several
   * of them read it.
   */
  private before = this.props.data;
  state = this.begin(customerForm(this.before));
  protected kept = { as: 'crmedit', of: this.before?.customerCode };
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected sending = { text: '保存', isInBar: true };
  /**
   * A new customer has no code yet, so only then is codeOfSame passed along.
   */
  protected delivery = new Delivery(this.before ? undefined : codeOfSame);

  /** Whoever saved without knowing them would end every share. */
  protected record =
    this.before &&
    this.loaded<CustomerShareEntry[]>({
      url: () => this.apis.urlForCRMGetCustomerShares,
      body: () => ({ customerCode: this.before?.customerCode }),
      known: this.before.customerShares,
      // An answer that is not a list counts as no shares.
      read: (members) => (Array.isArray(members) ? members : []),
      arrived: (customerShares) => this.fill({ customerShares }),
      // Falls back to the shares that came with the record, which may be undefined.
      failed: () => this.before?.customerShares,
    });

  /**
   * For a new customer there is no record to load. The levels are needed at once only if the
   * customer is already an institution; a later change of type is handled in entered.
   */
  componentDidMount() {
    this.record?.load();
    if (isInstitution(this.values)) this.loadLevels();
  }

  /**
   * Compared by identity with the former props, so an unrelated update does not enter the same
   * answer again over what the user has changed since.
   */
  componentDidUpdate(before: CustomerEditParams) {
    const { selectChoose } = this.props;
    if (selectChoose && selectChoose !== before.selectChoose) this.share(selectChoose.choosenData);
  }

  private loadLevels() {
    this.fetch<EstablishmentLevel[]>({
      url: this.apis.getLevel,
      loading: true,
      take: (levels = []) => {
        this.know({ levels });
        // The first level is only a default: with levels A and B an empty form gets A, while a
        // form that already has B keeps it.
        if (levels.length && !this.values.establishmentLevelCode) this.fill(ofLevel(levels[0]));
      },
      failed: () => this.toast('获取层级失败'),
    });
  }

  /**
   * Receives the values just entered and returns what follows from them: a level code brings its
   * name along. Without a matching level nothing is added.
   */
  protected entered({ customerProperties, establishmentLevelCode }: Partial<CustomerForm>) {
    const { levels } = this.state.known;
    // Looks at the type only when it is among the entered values, and loads only while no levels
    // are known, so other input causes no request.
    if (customerProperties !== undefined && isInstitution(this.values) && !levels?.length) this.loadLevels();
    const level = levels?.find(({ code }) => code === establishmentLevelCode);
    return level && ofLevel(level);
  }

  protected rows = ({ levels }: { levels?: EstablishmentLevel[] }) => customerRows(this.actions, levels);

  /**
   * Serves both ways in which the person picker answers: as its parentBack and through the
   * selectChoose prop.
   */
  private share = (chosen: readonly PersonEntry[] | null) =>
    this.enter({ customerShares: sharedWith(chosen) });

  private actions = {
    chooseType: () =>
      this.router.jumpToPage('crmCustomerType', {
        setType: (type: CustomerProperty) => this.enter(ofType(type)),
      }),
    fillFromContact: async () => {
      if (!(await mayReadContacts())) return;
      // A pick that fails ends as undefined, like one without a result, and leaves the form as it
      // is.
      const contact = await host.Contacts.pickContact().catch(() => undefined);
      // The page may have ended while the phone's contact picker was open, and must then no longer
      // be written to.
      if (contact && !this.life.isOver) this.enter(ofContact(contact));
    },
    scanCard: () => {
      const request: ScanRequest = {
        scenes: 'customer',
        title: '扫描名片',
        callback: (card?: ScannedCardContact) => {
          // A card from which nothing was read must not overwrite what is already filled in.
          if (card && !tellsNothing(card)) this.enter(ofCard(card));
        },
      };
      this.router.jumpToPage('ScanCodeOCRPage', request);
    },
    chooseCompany: () =>
      this.router.jumpToPage('companySearchPage', {
        title: '选择公司',
        selectEnsureData: ({ name, code, type }: ProjectOrPartnerItem) =>
          this.enter({ companyName: name, companyCode: code, companyType: type }),
      }),
    // Drops a chosen company as a whole, so that its code and type cannot stay behind with a
    // different name. A name without code and type was written by hand and is kept.
    writeCompany: () => {
      const { companyCode, companyType } = this.values;
      if (companyCode || companyType) this.enter({ companyName: '', companyCode: '', companyType: '' });
    },
    chooseProject: () =>
      this.router.jumpToPage('projectSearchPage', {
        title: '选择项目',
        selectEnsureData: ({ name, code }: ProjectOrPartnerItem) =>
          this.enter({ projectName: name, projectCode: code }),
      }),
    // As for the company: a project's name goes together with its code, and a handwritten name
    // stays.
    writeProject: () => {
      if (this.values.projectCode) this.enter({ projectName: '', projectCode: '' });
    },
    choosePlace: (setAddress: (place: string) => void) =>
      this.router.jumpToPage('selectAddress', { title: '位置', setAddress }),
    chooseTags: (selectedTabs: CustomerTag[], setTabs: (tags: CustomerTag[]) => void) =>
      this.router.jumpToPage('crmTagSelected', {
        title: '选择标签',
        haveReset: false,
        hideCustormer: true,
        selectedTabs,
        setTabs,
      }),
    chooseMembers: (members: Member[]) => {
      const request: PersonPickerRequest = {
        title: '选择共享人员',
        isMore: true,
        choosenData: members.filter(({ code }) => code),
        parentBack: this.share,
        fromPageScene: 'crmEdit',
        selectShareUsers: true,
      };
      this.router.jumpToPage('addressBookSelectPage', request);
    },
    // Asks for the levels again, so a load that failed gets another try.
    awaitLevels: () => {
      this.toast('请等待层级获取');
      this.loadLevels();
    },
  };

  /**
   * Returns false when the save was stopped before anything was sent, and the success text once it
   * went through.
   */
  protected async send(form: CustomerForm) {
    const [letter] = await firstLettersOf([form.name || form.englishName]);
    // A letter such as 'A' is not a number and passes; '7' converts to 7 and stops the save with a
    // hint at the name.
    if (!Number.isNaN(Number(letter))) {
      this.show({ text: '请检查姓名的首写字符是否正确', at: 'name' });
      return false;
    }
    const reminder = '若您填写客户生日，系统会在客户生日前三天给您发送提醒';
    // Asks only when the birthday is missing and the customer is not a service customer; declining
    // returns to the form unsaved.
    if (!isServiceCustomer(form) && !form.birthday && !(await this.confirmed(reminder))) return false;
    let body = customerBody(form, letter, this.before);
    await this.delivery.send((made) => {
      // The form's own code wins over the one that the delivery passes in. The outer body is
      // replaced, so that the callers below receive the very code that was sent.
      body = { ...body, customerCode: form.customerCode || made || '' };
      return { url: this.apis.urlForCRMEditSaveOrModify, by: 'post', body };
    });
    // The callers get the tags as the form holds them, whatever customerBody made of them for the
    // request.
    const saved = { ...body, customerTags: form.customerTags };
    if (this.before) {
      eventBus.emit('updateCustomers');
      this.props.refreshDetail?.(saved);
    }
    eventBus.emit('updateCRMInformation');
    eventBus.emit('updateCRMCustomerList');
    eventBus.emit('updateCustormerDetail');
    this.props.refreshData?.(saved);
    return '保存成功';
  }

  private deleteCustomerUserInfo = async () => {
    if (!(await this.confirmed('确认删除客户信息？', { title: '提示' }))) return;
    await this.busily(async () => {
      // Present here, because the delete button is drawn only for an existing customer.
      const { customerCode } = this.before!;
      await ask({
        url: this.apis.urlForCRMEditDeleteCustomer,
        changes: true,
        body: { customerCode },
        mayLackState: true,
      });
      this.toast('删除成功');
      // Not just one page back: the page below can be the detail page of the customer that has
      // just been deleted. If the request throws, neither this nor the events are reached.
      this.router.jumpPopTo('crmInformation');
      eventBus.emit('updateCustomers');
      eventBus.emit('updateCRMInformation');
      eventBus.emit('updateCRMCustomerList');
    });
  };

  protected around(rows: ReactNode) {
    return (
      <>
        {rows}
        {this.before && (
          <MainButton isFramed title="删除" style={styles.delete} onPress={this.deleteCustomerUserInfo} />
        )}
      </>
    );
  }

  /** Asks an outsider for the customer's particulars. */
  private _onShare = () => {
    const failed = () => this.toast('未能获取到分享必要的信息');
    this.fetch<{ message?: string }>({
      url: this.apis.urlGetGuid,
      isWhole: true,
      loading: true,
      take: (reply) => {
        const guid = reply?.message;
        // A reply without a guid is treated like a failed request, since no card can be made from
        // it.
        if (!guid) return failed();
        const card = customerCard(guid, this.before?.customerCode);
        void shareToChatApp('session', card, '请先安装微信，再分享');
      },
      failed,
    });
  };

  protected barButton = () =>
    this.renderRightButton({
      images: [{ source: this.Images.icon_navBtn.nav_share, onPress: this._onShare }],
    });
}

/**
 * Code and name are set together, so that the name always fits the code.
 */
const ofLevel = ({ code, name }: EstablishmentLevel) => ({
  establishmentLevelCode: code,
  establishmentLevelName: name,
});

const styles = StyleSheet.create({ delete: { marginTop: 24, marginHorizontal: 16, marginBottom: 24 } });
