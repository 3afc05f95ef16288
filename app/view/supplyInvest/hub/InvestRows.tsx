import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export const PENDING = 0;
export const PROCESSED = 1;

interface InvestListRow {
  code: string;
  name?: string;
  state?: string;
  industry?: string;
  time?: string;
}

interface InvestPage {
  data?: {
    data?: InvestListRow[];
    /** How many there are, of pending and of processed ones. */
    total?: number;
    dataCount?: number;
  };
}

/** The investigations of one tab. */
export class InvestRows extends BasePage<'', { type: typeof PENDING | typeof PROCESSED }> {
  private rows = this.pagedRows<InvestListRow, InvestPage>({
    url: () => SupplyInvestApi.todoList,
    pageSize: 10,
    firstPage: 0,
    body: ({ pageIndex, pageSize }) => ({ pageIndex, pageSize, type: this.props.type }),
    isWhole: true,
    rowsOf: ({ data }) => data?.data,
    isLast: ({ data }, _, { pageIndex, pageSize }) =>
      ((this.props.type === PENDING ? data?.total : data?.dataCount) ?? 0) <= (pageIndex + 1) * pageSize,
    keyOf: ({ code }) => code,
    lackText: '数据错误，请稍后重试',
  });

  reload = () => this.rows.reload();

  private open(code: string) {
    globals.supplyInvestCode = code;
    this.router.jumpToPage(this.props.type === PENDING ? 'supplyInvestInfo' : 'previewPage', { code });
  }

  private renderRow = ({ item }: { item: InvestListRow }) => (
    <TouchableOpacity role="button" style={styles.ground} onPress={() => this.open(item.code)}>
      <View style={styles.row}>
        <View style={styles.line}>
          <Text style={styles.name}>{item.name}</Text>
          {this.props.type === PENDING && <Text style={styles.state}>{item.state}</Text>}
        </View>
        <View style={styles.line}>
          <Text style={styles.industry}>{item.industry}</Text>
          <Text style={styles.time}>{dateText(item.time, 'YYYY.MM.DD HH:mm')}</Text>
        </View>
      </View>
      <DividerLine />
    </TouchableOpacity>
  );

  render() {
    return this.renderFlatList<InvestListRow>({
      ...this.rows.list,
      renderItem: this.renderRow,
      usualRowHeight: 73,
    });
  }
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  row: { paddingHorizontal: 16, paddingVertical: 12, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  state: { fontSize: 13, lineHeight: 22, color: color.primary },
  industry: { flex: 1, fontSize: 13, lineHeight: 20, color: color.textSecondary },
  time: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
});
