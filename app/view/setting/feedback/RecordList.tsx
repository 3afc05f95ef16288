import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { tabMine } from '@app/services/strings/tabMine';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type FeedbackListItem, stateOf } from './records';

interface RecordListProps {
  records: readonly FeedbackListItem[];
  status: 'loading' | 'loaded' | 'failed';
  onOpen: (record: FeedbackListItem) => void;
}

function RecordRow({ record, onOpen }: { record: FeedbackListItem } & Pick<RecordListProps, 'onOpen'>) {
  const { content, dateTime, replyContent, replyDateTime, replyWay, isReply } = record;
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => onOpen(record)}>
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.text}>
          {replyContent || content}
        </Text>
        <Text style={styles.time}>{replyDateTime || dateTime}</Text>
      </View>
      {isReply && <View role="img" aria-label="有新回复" style={styles.dot} />}
      <Text style={[styles.state, !!replyWay && styles.waits]}>{stateOf(replyWay)}</Text>
      <Image source={Images.rightB.source} style={styles.arrow} />
    </TouchableOpacity>
  );
}

/** What the user has told customer service before. Its title stays in sight. */
export function RecordList({ records, status, onOpen }: RecordListProps) {
  return (
    <View>
      <View style={styles.title}>
        <Text role="heading" style={styles.titleText}>
          {tabMine.serviceRecord}
        </Text>
        <DividerLine />
      </View>
      {records.map((record, at) => (
        <View key={record.code ?? at} style={styles.ground}>
          {at > 0 && <DividerLine style={styles.line} />}
          <RecordRow record={record} onOpen={onOpen} />
        </View>
      ))}
      {!records.length && (
        <View style={styles.none}>
          {status === 'loading' && <Text style={styles.time}>正在加载中...</Text>}
          {status === 'loaded' && <EmptyDataView />}
          {status === 'failed' && <NetworkErrorView />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    position: 'sticky' as 'relative',
    top: 0,
    zIndex: 1,
    backgroundColor: color.container,
  },
  titleText: {
    paddingHorizontal: 16,
    fontSize: 15,
    lineHeight: 44,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  ground: { backgroundColor: color.container },
  line: { marginHorizontal: 16 },
  row: {
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  words: { flex: 1, gap: 4 },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  time: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  dot: { width: 8, height: 8, marginLeft: 12, borderRadius: 4, backgroundColor: color.colorAlertButton },
  state: { marginLeft: 8, fontSize: 13, color: color.textSecondary },
  waits: { color: color.primary },
  arrow: { width: 16, height: 16, marginLeft: 4, resizeMode: 'contain' },
  none: { minHeight: 280, alignItems: 'center', justifyContent: 'center', backgroundColor: color.container },
});
