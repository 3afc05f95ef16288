import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CustomerInitial } from '../CustomerRow';
import { type CrmCustomer, type CustomerLogEntry, customerName } from '../records';
import { TagChips } from '../TagChips';
import { TimeRail, VisitLine, visitTimeText } from '../VisitLine';

interface CustomerLogParams {
  person: CrmCustomer;
  title?: string;
  /** The customer can only be read. */
  jurisdiction?: boolean;
  /** 1: the user's own customers, 2: those of colleagues. */
  pageType?: number;
}

/** What happened with a customer: the newest first, and last that it was added. */
export class CRMIndex extends BasePage<'crm', CustomerLogParams, { person: CrmCustomer }> {
  state = { person: this.props.person };
  private name = customerName(this.props.person);

  private entries = this.loaded<CustomerLogEntry[]>({
    url: () => this.apis.urlForCRMIndex,
    body: () => ({ customerCode: this.code }),
    read: (entries) => entries ?? [],
  });

  private get code() {
    const { customerCode, code } = this.state.person;
    return customerCode || code;
  }

  componentDidMount() {
    this.entries.load();
    this.hear('updateCRMIndex', this.entries.refresh);
  }

  private openCustomer = () =>
    this.router.jumpToPage('customerDetail', {
      title: '客户详情',
      person: this.state.person,
      refresh: (person: CrmCustomer) => this.setState({ person }),
      jurisdiction: this.props.jurisdiction,
    });

  private add = () =>
    this.router.jumpToPage('crmAddVisitAndFollow', {
      title: '添加跟进',
      addVisitData: { customerCode: this.code ?? '', customerName: this.name },
      refreshData: this.entries.refresh,
    });

  private open({ relatedCode: code }: CustomerLogEntry) {
    if (!code) return this.toast('此条记录数据有缺失');
    this.router.jumpToPage('crmVisitDetail', {
      title: `${this.name}的拜访记录`,
      code,
      pageType: this.props.pageType,
      timeFunction: visitTimeText,
      person: this.state.person,
    });
  }

  private renderCustomer() {
    const { person } = this.state;
    return (
      <TouchableOpacity role="button" style={styles.customer} onPress={this.openCustomer}>
        <CustomerInitial customer={{ name: this.name }} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {this.name}
          </Text>
          <TagChips tags={person.customerTags} />
        </View>
        <Image source={this.Images.ic_right_arrow.source} style={styles.arrow} />
      </TouchableOpacity>
    );
  }

  private renderAdd() {
    if (this.props.jurisdiction) return <View style={styles.start} />;
    return (
      <TouchableOpacity role="button" style={styles.add} onPress={this.add}>
        <TimeRail isFirst>
          <Image source={this.Images.CRM_add.source} style={styles.addIcon} />
        </TimeRail>
        <Text style={styles.addText}>添加拜访跟进</Text>
      </TouchableOpacity>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.renderCustomer()}
        <View style={styles.log}>
          {this.renderAdd()}
          {this.entries.render((entries) => (
            <FlatList
              data={entries}
              usualRowHeight={96}
              keyExtractor={({ relatedCode }, at) => `${relatedCode}${at}`}
              renderItem={({ item, index }) => {
                const isLast = index === entries.length - 1;
                return (
                  <VisitLine
                    entry={item}
                    isFirst={this.props.jurisdiction && !index}
                    isLast={isLast}
                    onPress={isLast ? undefined : () => this.open(item)}
                  />
                );
              }}
            />
          ))}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  customer: {
    minHeight: 76,
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: color.container,
  },
  words: { flex: 1, minWidth: 0, gap: 6 },
  name: { fontSize: 17, lineHeight: 22, color: color.textPrimary },
  arrow: { width: 17, height: 17 },
  log: { flex: 1, backgroundColor: color.container },
  start: { height: 8 },
  add: { minHeight: 52, flexDirection: 'row' },
  addIcon: { width: 20, height: 20 },
  addText: { marginTop: 16, fontSize: 15, lineHeight: 22, color: color.primary },
});
