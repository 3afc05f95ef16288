/*
 * Fetches the counts for one kind of customer, or for all, and shows them as cards: new customers
 * and visits by period, then the two totals. `shownNumbers` turns the answer into the state, both
 * the numbers and whether the cards can be tapped. The same `load` runs on mounting, after
 * something was saved, on a pull and when DayWatch calls. A tapped card becomes a query for the
 * list page behind it.
 */
import { BasePage } from '@app/components/base';
import { DayWatch } from '@app/components/base/daily';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CrmStatQuery } from '../records';
import { type CustomerStatRecord, counters, type Period, periodOf, shownNumbers } from './statistics';

interface CRMInformationProps {
  tabLabel?: string;
  /** Code of the kind of customer that is counted; absent: all. */
  typeKey?: string;
}

interface State {
  numbers: CustomerStatRecord;
  hasLists: boolean;
}

/**
 * The keys also index `counters`, so both tables must know the same kinds. `title` heads the cards
 * by period and goes along to the list page; `total` labels the card without a period.
 */
const kinds = {
  Customer: { title: '新增客户', total: '累计客户', scene: 'crmCustomerList' },
  Visit: { title: '新增访谈', total: '累计访谈', scene: 'crmVisitList' },
} as const;
type Kind = keyof typeof kinds;

/** How many customers and visits there are, and how many are new. */
export class CRMInformation extends BasePage<'crm', CRMInformationProps, State> {
  state: State = { numbers: {}, hasLists: false };
  /** Something was saved while the page is open. */
  private isIgnoreCache = false;

  componentDidMount() {
    this.load();
    this.hear('updateCRMInformation', () => {
      // Must be set before `load`, which reads it while building the body. It is not set back, so
      // later loads, a pull for instance, ignore the cache as well.
      this.isIgnoreCache = true;
      this.load();
    });
  }

  private load = () => {
    this.fetch<CustomerStatRecord[]>({
      url: this.apis.getCustomerStatisForApp,
      by: 'post',
      body: { customerProperties: this.props.typeKey, isIgnoreCache: this.isIgnoreCache },
      loading: true,
      kind: this,
      take: (records) => {
        // Anything but an array leaves the former numbers on the screen.
        if (Array.isArray(records)) this.setState(shownNumbers(records));
        else this.toast('数据错误，请稍后重试');
      },
      failed: (_, { body }) => this.toast(body ? '数据错误，请稍后重试' : '请求失败，请重试'),
    });
  };

  /**
   * Without a period the query carries no times, and no title goes along, so the list page falls
   * back to its own, 累计客户 or 累计访谈. With one, the times are reckoned from the moment of the tap and
   * not from when the numbers were loaded.
   */
  private open(kind: Kind, period?: Period) {
    const { scene, title } = kinds[kind];
    const params: CrmStatQuery = {
      pageIndex: 1,
      pageSize: 10,
      code: this.state.numbers.code,
      customerProperties: this.props.typeKey,
      ...(period && periodOf(period, new Date())),
    };
    this.router.jumpToPage(scene, period ? { title, params } : { params });
  }

  /**
   * `hasLists` starts as false, so no card can be tapped before the first good answer. A number
   * that is undefined draws nothing, while the style's minimum height keeps the label in its
   * place. The label is also the key, so labels within a row must differ.
   */
  private renderCard(label: string, number: number | undefined, open: () => void) {
    const { hasLists } = this.state;
    return (
      <TouchableOpacity key={label} role="button" style={styles.card} disabled={!hasLists} onPress={open}>
        <Text style={[styles.number, hasLists && styles.accent]}>{number}</Text>
        <Text style={styles.label}>{label}</Text>
      </TouchableOpacity>
    );
  }

  private renderNew(kind: Kind) {
    const { numbers } = this.state;
    // The keys of the table serve as label and as period, and `Object.entries` widens them to
    // strings, hence the cast. Their order is that of the cards: the first three fill the upper
    // row, the others the lower one.
    const cards = Object.entries(counters[kind]).map(([period, counter]) =>
      this.renderCard(period, numbers[counter], () => this.open(kind, period as Period)),
    );
    return (
      <>
        <Text style={styles.title}>{kinds[kind].title}</Text>
        <View style={styles.box}>
          <View style={styles.row}>{cards.slice(0, 3)}</View>
          <View style={[styles.row, styles.next]}>{cards.slice(3)}</View>
        </View>
      </>
    );
  }

  render() {
    const { numbers } = this.state;
    return (
      <View style={styles.fill}>
        {/* As a scene of its own it only leaves room for the clock. */}
        {!this.props.tabLabel && this.renderNavBar({ hideBar: true })}
        <PullScrollView style={styles.fill} contentContainerStyle={styles.page} onRefresh={this.load}>
          {this.renderNew('Customer')}
          {this.renderNew('Visit')}
          <Text style={styles.title}>累计客户/访谈</Text>
          <View style={[styles.box, styles.row]}>
            {this.renderCard(kinds.Customer.total, numbers.totalCustomerCount, () => this.open('Customer'))}
            {this.renderCard(kinds.Visit.total, numbers.totalVisitCount, () => this.open('Visit'))}
          </View>
        </PullScrollView>
        <DayWatch onChange={this.load} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: color.container },
  page: { paddingHorizontal: 16, paddingBottom: 24 },
  title: { marginTop: 20, marginBottom: 10, fontSize: 15, fontWeight: '500', color: color.textPrimary },
  box: { borderWidth: 1, borderRadius: 6, borderColor: color.colorBorderLighterGray, overflow: 'hidden' },
  row: { flexDirection: 'row' },
  next: { borderTopWidth: 1, borderTopColor: color.colorBorderLighterGray },
  card: { flex: 1, minHeight: 78, alignItems: 'center', justifyContent: 'center', gap: 6 },
  number: { minHeight: 28, fontSize: 22, lineHeight: 28, color: color.textPrimary },
  label: { fontSize: 12, color: color.textFive },
  accent: { color: color.primary },
});
