import { BasePage } from '@app/components/base';
import { appStyles, color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { StyleSheet, Text, View } from 'react-native';
import { boldTitle } from '../look';
import { mediaPages } from '../records';

export interface MaintainHistoryRecord {
  code: string;
  maintainYear?: string | number;
  holiday?: string;
  /** Marked as greeted. */
  validStatus?: boolean;
  positionLevel?: string;
  superWork?: string;
  createTime?: string;
}

const MOST_LINES = 5;

const renderRecord = ({ item }: { item: MaintainHistoryRecord }) => {
  const { maintainYear = '', holiday = '', validStatus, positionLevel = '', superWork = '' } = item;
  return (
    <View style={styles.record}>
      <View style={styles.head}>
        <Text numberOfLines={MOST_LINES} style={styles.festival}>{`${maintainYear}${holiday}`}</Text>
        <Text style={[styles.status, !validStatus && styles.undone]}>
          {validStatus ? '标记为已维护' : '标记为未维护'}
        </Text>
      </View>
      <Text numberOfLines={MOST_LINES} style={styles.text}>{`职级：${positionLevel}`}</Text>
      <Text numberOfLines={MOST_LINES} style={styles.text}>{`主管工作：${superWork}`}</Text>
      <Text style={styles.time}>{dateText(item.createTime, MINUTES)}</Text>
    </View>
  );
};

/** What was marked for many contacts at once. */
export class MaintainRecords extends BasePage<'mediaRelations'> {
  private records = this.pagedRows<MaintainHistoryRecord>({
    ...mediaPages,
    url: () => this.apis.getMaintainHistoryInfo,
    keyOf: ({ code }) => code,
  });

  componentDidMount() {
    this.records.reload();
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '维护记录', titleStyle: boldTitle })}
        {this.renderFlatList<MaintainHistoryRecord>({
          ...this.records.list,
          renderItem: renderRecord,
          usualRowHeight: 124,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  record: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    gap: 6,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  head: { flexDirection: 'row', gap: 12 },
  festival: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  status: { fontSize: 13, lineHeight: 22, color: color.primary },
  undone: { color: color.questionnaireText },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  time: { fontSize: 12, lineHeight: 18, textAlign: 'right', color: color.textSecondary },
});
