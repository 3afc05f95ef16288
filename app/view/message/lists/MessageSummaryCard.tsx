/*
 * Draws one message as a tappable row with the icon and title of its module type, its time and a
 * line of text. The row for the folded capital projects does not navigate: it emits an event, and
 * the page that listens swaps its rows. Other rows open the list of their type.
 */
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { byMode, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isNew, type MessageRecord, moduleTypeOf } from '../records';
import { foldedType } from './foldCapital';

/** One line for the messages of a module type, with the latest of them. */
export function MessageSummaryCard({ message }: { message: MessageRecord }) {
  const { moduleType, messageContent, createTimeFormat } = message;
  const { title, icon } = moduleTypeOf(moduleType);
  // The title goes along with the type, so the opened page carries the same heading as the row.
  const open = () => {
    if (moduleType === foldedType) eventBus.emit('RefreshMergeMessageData');
    else jumpToPage('classificationMessage', { mt: moduleType, title });
  };
  // A message without content shows no time. A new one shows a fixed prompt in place of its
  // content, which appears once the message counts as read.
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={open}>
      <Image source={icon} style={styles.icon} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text style={styles.time}>{messageContent ? createTimeFormat : ''}</Text>
        </View>
        <Text numberOfLines={1} style={styles.latest}>
          {isNew(message) ? '发来一条新消息请查看' : messageContent}
        </Text>
        <DividerLine style={styles.line} />
      </View>
    </TouchableOpacity>
  );
}

/**
 * Only the title may shrink, so a long one is cut off and the time stays whole.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: color.container,
  },
  icon: { width: 44, height: 44, borderRadius: 8 },
  texts: { flex: 1, minHeight: 64, marginLeft: 10, paddingTop: 10 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 22, marginRight: 8, color: color.colorMajorResult },
  latest: { flexGrow: 1, fontSize: 12, lineHeight: 18, paddingTop: 4, color: color.timeText },
  line: { marginTop: 4, backgroundColor: byMode('#EEF3F7', color.divider) },
  time: { fontSize: 11, color: color.timeText },
});
