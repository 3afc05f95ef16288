/*
 * Shows the visits that match the query of the opener, page by page. The rows are loaded on
 * mounting and again whenever a visit is reported as saved or deleted. A tap opens the visit,
 * except on rows that `isAddition` picks out, which get no handler.
 */
import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { CrmStatQuery, CustomerLogEntry } from '../records';
import { VisitLine, visitTimeText } from '../VisitLine';
import { listEnd } from './listEnd';
import { isAddition, type VisitRow } from './visitRows';

interface VisitListParams {
  title?: string;
  params: CrmStatQuery;
}

/** The visits behind a number of the start page. */
export class CRMVisitList extends BasePage<'crm', VisitListParams> {
  private visits = this.pagedRows<VisitRow>({
    url: () => this.apis.urlForGetVisitDetail,
    by: 'post',
    // The page asked for must override the `pageIndex` that the params bring along, or paging
    // would not get past it.
    body: ({ pageIndex }) => ({ ...this.props.params, pageIndex }),
    pageSize: 10,
    lackText: '',
  });

  componentDidMount() {
    this.visits.reload();
    this.hear('updateCRMVisitList', this.visits.reload);
  }

  /**
   * `||` lets an empty `relatedCode` fall back to `code` as well, which `??` would not. With
   * neither there is no visit to name, so a toast takes the place of the jump.
   */
  private open({ relatedCode, code }: VisitRow) {
    if (!relatedCode && !code) return this.toast('此条记录数据有缺失');
    this.router.jumpToPage('crmVisitDetail', {
      code: relatedCode || code,
      timeFunction: visitTimeText,
      jurisdiction: true,
    });
  }

  /**
   * Of three rows, index 0 is the first and index 2 the last; a single row is both.
   */
  private renderVisit = ({ item, index }: { item: VisitRow; index: number }) => (
    <VisitLine
      entry={item}
      isFirst={!index}
      isLast={index === this.visits.rows.length - 1}
      onPress={isAddition(item) ? undefined : () => this.open(item)}
    />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title ?? '累计访谈',
          rightButton: this.renderRightButton({
            title: '客户维护',
            onPress: () => this.router.jumpToPage('crmInformation'),
          }),
        })}
        <Text style={styles.note}>备注：首页访谈记录统计值不包含当前页面将xxx添加为客户的记录</Text>
        <View style={styles.list}>
          {this.renderFlatList<CustomerLogEntry>({
            ...this.visits.list,
            ...listEnd,
            renderItem: this.renderVisit,
            usualRowHeight: 96,
          })}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  note: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 12, lineHeight: 17, color: color.textFive },
  list: { flex: 1, backgroundColor: color.container },
});
