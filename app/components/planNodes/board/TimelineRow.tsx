import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { StatusMark } from '../planStatusMark';
import type { PlanNode } from '../types';

/** What the list tells each row. */
interface NodePlace {
  /** Place among the rows that are listed. */
  at: number;
  isFirst: boolean;
  isLast: boolean;
  onOpen: (at: number) => void;
  onReport: (at: number) => void;
}

/** A row of a kind of plan: it says how its nodes look on the timeline. */
export type NodeRow = (props: NodePlace & { node: PlanNode }) => React.ReactNode;

interface TimelineRowProps extends NodePlace {
  mark?: StatusMark;
  name?: string;
  /** Under the name: who, and when. */
  note: string;
  status?: string;
  /** The button to report on the node, which waits as long as the last report is not approved. */
  report?: 'open' | 'waiting';
  minHeight: number;
}

/** A node on the timeline of its plan. It gets plain values, so that a reload draws only what has changed. */
export const TimelineRow = memo(function TimelineRow(props: TimelineRowProps) {
  const { at, isFirst, isLast, onOpen, onReport, mark, name, note, status, report, minHeight } = props;
  return (
    <View style={[styles.row, { minHeight }]}>
      <View style={styles.line}>
        <View style={[styles.connector, isFirst && styles.none]} />
        {mark && <Image source={mark.picture} accessibilityLabel={mark.title} style={styles.mark} />}
        <View style={[styles.connector, isLast && styles.none]} />
      </View>
      <View style={[styles.body, isLast && styles.last]}>
        <TouchableOpacity role="button" style={styles.texts} onPress={() => onOpen(at)}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.note}>{note}</Text>
        </TouchableOpacity>
        <View style={styles.side}>
          {status ? <Text style={styles.status}>{status}</Text> : null}
          {report && (
            <TouchableOpacity
              role="button"
              aria-label={`反馈 ${name ?? ''}`}
              hitSlop={10}
              disabled={report === 'waiting'}
              style={[styles.report, report === 'waiting' && styles.waiting]}
              onPress={() => onReport(at)}
            >
              <Text style={styles.reportText}>反馈</Text>
            </TouchableOpacity>
          )}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingLeft: 16, backgroundColor: color.container },
  line: { width: 18, alignItems: 'center' },
  connector: { flex: 1, width: 1, backgroundColor: color.divider },
  none: { backgroundColor: 'transparent' },
  mark: { width: 18, height: 18, marginVertical: 4 },
  body: {
    flex: 1,
    minWidth: 0,
    marginLeft: 12,
    paddingRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  last: { borderBottomWidth: 0 },
  texts: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingVertical: 10,
    gap: 4,
  },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  note: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  side: { marginLeft: 12, alignItems: 'flex-end', gap: 6 },
  status: { fontSize: 12, lineHeight: 18, color: color.textLevel },
  report: {
    minWidth: 56,
    minHeight: 28,
    paddingHorizontal: 12,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  waiting: { backgroundColor: '#D3D6D9' },
  reportText: { fontSize: 13, lineHeight: 18, color: color.textPureWhite },
});
