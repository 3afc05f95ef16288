import { color } from '@app/services/theme';
import { plainText } from '@app/services/tools/plainText';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MemorandumNote } from './notes';

interface NoteRowProps {
  note: MemorandumNote;
  /** Of a note without one. */
  untitled?: string;
  onPress: (note: MemorandumNote) => void;
}

export function NoteRow({ note, untitled = '', onPress }: NoteRowProps) {
  const { title, content, sticky, modifyTime } = note;
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => onPress(note)}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.title}>
          {title || untitled}
        </Text>
        {sticky && <Text style={styles.link}>置顶</Text>}
      </View>
      <Text numberOfLines={2} style={styles.text}>
        {plainText(content)}
      </Text>
      <Text style={styles.date}>{modifyTime ? dayjs(modifyTime).format('YYYY.MM.DD  HH:mm') : ''}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  text: { marginTop: 2, fontSize: 14, lineHeight: 20, color: color.textLevel },
  date: { marginTop: 6, fontSize: 12, lineHeight: 16, color: color.textSecondary },
  link: { fontSize: 13, color: color.primary },
});
