/*
 * Shows one customer as labelled lines and lets the person who created it open the edit form. The
 * record and its shares are requested side by side and merged into this.customer, from which the
 * page is drawn. A change made in the form arrives twice: first as the saved values, which are
 * filled in directly, then as an event that loads the record again.
 */
import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { RecordView, section } from '@app/components/records';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { dateText } from '@app/services/tools/days';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CrmCustomer, CustomerRecord, CustomerShareEntry } from '../records';
import { TagChips } from '../TagChips';

interface CustomerDetailParams {
  title?: string;
  person: CrmCustomer;
  /** Gets the customer when it was changed. */
  refresh?: (customer: CustomerRecord) => void;
  /** The customer can only be read. */
  jurisdiction?: boolean;
  hideEditBtn?: boolean;
  /** After the page was left. */
  messageRefresh?: () => void;
  /** A notification opened the page: there is none below it. */
  isPush?: boolean;
}

type Text = Extract<keyof CustomerRecord, string>;
/** A line is there when it says something. */
const line = (label: string, field: Text, read = (value: unknown) => value) => ({
  label,
  kind: 'text' as const,
  // The text and the condition below use the same read, so a birthday for which dateText gives
  // nothing hides its line. A number 0 hides the line as well, while the text '0' is shown.
  value: (customer: CustomerRecord) => String(read(customer[field])),
  isShown: (customer: CustomerRecord) => !!read(customer[field]),
});

/**
 * A member without a name becomes an empty list, which flatMap drops: A, no name, B gives 'A B'.
 * With no names the result is empty and the line is hidden.
 */
const sharedWith = ({ customerShares = [] }: CustomerRecord) =>
  customerShares.flatMap(({ name }) => name || []).join(' ');

/**
 * The order here is the order of the lines. Only the tags set no condition for being shown.
 */
const sections = [
  section<CustomerRecord, CustomerRecord>(undefined, (customer) => customer, [
    line('客户属性', 'customerPropertiesName'),
    line('中文名', 'name'),
    line('英文名', 'englishName'),
    line('手机', 'mobilePhone'),
    line('电话', 'tel'),
    line('邮箱', 'email'),
    line('生日', 'birthday', (day) => dateText(day as string)),
    line('出生地', 'birthplace'),
    line('投资偏好', 'investmentPreference'),
    line('行业内对客户称呼', 'call'),
    line('合作项目', 'cooperationProject'),
    line('合作次数', 'cooperationNum'),
    line('邮编', 'zipCode'),
    line('所属公司', 'companyName'),
    line('所在部门', 'department'),
    line('所在职位', 'position'),
    line('行业', 'industry'),
    line('所在城市', 'city'),
    line('联系地址', 'address'),
    line('所属项目', 'projectName'),
    line('备注', 'backupInfor'),
    {
      label: '标签',
      kind: 'text',
      empty: '',
      value: ({ customerTags }) => <TagChips tags={customerTags} style={styles.tags} />,
    },
    { label: '共享范围', kind: 'text', value: sharedWith, isShown: (customer) => !!sharedWith(customer) },
  ]),
];

/** One customer, to read and, for whoever has added it, to change. */
export class CustomerDetail extends BasePage<'crm', CustomerDetailParams> {
  /**
   * The code can stand in either field of the person; both requests use the one found here.
   */
  private code = this.props.person.customerCode || this.props.person.code;

  private customer = this.loaded<CustomerRecord>({
    from: async () => {
      // Neither request waits for the other, but if one of them throws, the whole load fails.
      const [record, customerShares] = await Promise.all([
        ask<CustomerRecord>({
          url: this.apis.getCustomerDetail,
          changes: false,
          by: 'post',
          body: { condition: { logOnName: globals.userInfo?.logonName, customerCode: this.code } },
        }),
        this.loadShares(),
      ]);
      // Without a record the empty answer is passed on, instead of an object that holds nothing
      // but shares.
      return record && { ...record, customerShares };
    },
  });

  /** Absent when they did not come: the form then asks again. */
  private loadShares = () =>
    ask<CustomerShareEntry[]>({
      url: this.apis.urlForCRMGetCustomerShares,
      body: { customerCode: this.code },
    }).then(
      (members) => (Array.isArray(members) ? members : []),
      (problem) => {
        // A refusal costs only the shares and the customer is still shown; any other problem is
        // thrown on and fails the load.
        if (problem instanceof Refusal) return undefined;
        throw problem;
      },
    );

  componentDidMount() {
    this.customer.load();
    // CRMEdit emits this event after a save.
    this.hear('updateCustormerDetail', this.customer.refresh);
  }

  /**
   * Used by the bar's button and the back key alike, so both ways out behave the same. A page
   * opened by a notification is replaced and calls no messageRefresh; otherwise the page is popped
   * first and messageRefresh follows.
   */
  private leave = () => {
    const { isPush, messageRefresh } = this.props;
    if (isPush) return this.router.replace('EIPScene');
    this.router.jumpPop();
    messageRefresh?.();
  };

  private edit = () =>
    this.router.jumpToPage('crmEdit', {
      title: '编辑客户',
      data: this.customer.data,
      refreshData: this.props.refresh,
      // Shows the saved values at once, before the reload that the event brings.
      refreshDetail: (saved: CustomerRecord) => this.customer.fill(saved),
    });

  /**
   * The creator is known only once the record has arrived, so the button is missing until then.
   * Either of the two flags takes it away even from the creator.
   */
  private get mayEdit() {
    const { hideEditBtn, jurisdiction } = this.props;
    const { data } = this.customer;
    return !!data && !hideEditBtn && !jurisdiction && data.creatorCode === globals.userInfo?.id;
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.mayEdit && this.renderRightButton({ title: '修改', onPress: this.edit }),
        })}
        {this.customer.render((customer) => (
          <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
            <RecordView data={customer} sections={sections} />
          </ScrollView>
        ))}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ tags: { paddingVertical: 2 } });
