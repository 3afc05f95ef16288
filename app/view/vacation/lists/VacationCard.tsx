import { appStyles, color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { badgeOf, type LeaveDetail, type LeaveRecord } from './records';

interface VacationCardProps {
  item: LeaveRecord;
  /** With them the card ends in a row of actions. */
  actions?: { change: (leave: LeaveRecord) => void; cancel: (leave: LeaveRecord) => void };
}

/** A leave: how long, of which kind, from when to when. */
export function VacationCard({ item, actions }: VacationCardProps) {
  const { canChange } = item;
  const details = item.details ?? [];
  const action = (text: string, onPress: () => void) => (
    <TouchableOpacity role="button" style={styles.action} onPress={onPress}>
      <Text style={styles.actionText}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.card}>
      {details.map((detail, at) => (
        <Stretch key={at} detail={detail} />
      ))}
      {details[0]?.summary ? <Text style={styles.summary}>{details[0].summary}</Text> : null}
      {actions && (
        <View style={styles.actions}>
          {canChange && action('变更', () => actions.change(item))}
          {canChange && <View style={styles.separator} />}
          {action('取消休假', () => actions.cancel(item))}
        </View>
      )}
    </View>
  );
}

function Stretch({ detail }: { detail: LeaveDetail }) {
  const { attendenceItemName: kind, daysCount, startDate, startTypeName, endDate, endTypeName } = detail;
  const [text, ground] = badgeOf(kind);
  // Large texts need a line of their own for the date.
  const line = (label: string, moment: string) => (
    <Text style={styles.line}>
      {`${label}：`}
      <Text style={styles.moment}>{moment}</Text>
    </Text>
  );
  return (
    <View style={styles.stretch}>
      <View style={styles.left}>
        <Text numberOfLines={1} style={styles.days}>{words`${daysCount}天`}</Text>
        <Text numberOfLines={1} style={[styles.badge, { color: text, backgroundColor: ground }]}>
          {kind}
        </Text>
      </View>
      <View style={styles.right}>
        {line('开始时间', words`${startDate} ${startTypeName}`)}
        {line('结束时间', words`${endDate} ${endTypeName}`)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 10,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  // Leaves room for a whole line on the smallest phones.
  stretch: {
    paddingHorizontal: 12,
    paddingVertical: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  left: { width: 72, alignItems: 'center', gap: 6 },
  days: { fontSize: 20, lineHeight: 26, fontWeight: 'bold', color: color.primary },
  badge: {
    maxWidth: '100%',
    paddingHorizontal: 8,
    borderRadius: 9,
    fontSize: 12,
    lineHeight: 18,
    overflow: 'hidden',
  },
  right: { flex: 1, minWidth: 0, gap: 4 },
  line: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
  moment: { whiteSpace: 'nowrap' },
  summary: {
    paddingHorizontal: 12,
    paddingBottom: 12,
    fontSize: 12,
    lineHeight: 18,
    color: color.textSecondary,
  },
  actions: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  action: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  separator: { width: 1, height: 20, backgroundColor: color.divider },
  actionText: { fontSize: 17, color: color.primary },
});
