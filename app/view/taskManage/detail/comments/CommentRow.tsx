import { Avatar } from '@app/components/addressBook/Avatar';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { TaskMessage } from '../../tasks';
import { dateFormat } from '../taskDateFormat';

/** What somebody wrote about a task, or what happened to it. */
export function CommentRow({ message }: { message: TaskMessage }) {
  const { type, content, createTime, creator = '', creatorName } = message;
  const text = (
    <Text selectable style={[styles.content, styles.plain]}>
      {content}
    </Text>
  );
  const time = <Text style={styles.time}>{dateFormat(createTime)}</Text>;
  if (!type) {
    return (
      <View style={styles.row}>
        <View style={styles.part}>{text}</View>
        {time}
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <Avatar id={creator} size={30} />
      <View style={styles.part}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {creatorName}
          </Text>
          {time}
        </View>
        {text}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 12, gap: 10 },
  part: { flex: 1, minWidth: 0, gap: 4 },
  head: { flexDirection: 'row', gap: 10 },
  name: { flex: 1, fontSize: 13, lineHeight: 20, color: color.textLevel },
  content: { fontSize: 14, lineHeight: 20, ...web({ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' }) },
  time: { flexShrink: 0, fontSize: 12, lineHeight: 20, color: color.textSecondary },
  plain: { color: color.textPrimary },
});
