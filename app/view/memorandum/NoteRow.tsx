import { appStyles } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type MemorandumNote, noteSummary } from './notes';

interface NoteRowProps {
  note: MemorandumNote;
  /** Of a note without one. */
  untitled?: string;
  onPress: (note: MemorandumNote) => void;
}

export function NoteRow({ note, untitled = '', onPress }: NoteRowProps) {
  const { color } = appStyles;
  const { title, content, sticky, modifyTime } = note;
  return (
    <TouchableOpacity
      role="button"
      style={[styles.row, { backgroundColor: color.container, borderBottomColor: color.divider }]}
      onPress={() => onPress(note)}
    >
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.title, { color: color.textPrimary }]}>
          {title || untitled}
        </Text>
        {sticky && <Text style={{ fontSize: 13, color: color.primary }}>置顶</Text>}
      </View>
      <Text numberOfLines={2} style={[styles.text, { color: color.textLevel }]}>
        {noteSummary(content)}
      </Text>
      <Text style={[styles.date, { color: color.textSecondary }]}>
        {modifyTime ? dayjs(modifyTime).format('YYYY.MM.DD  HH:mm') : ''}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 16, lineHeight: 24, fontWeight: 'bold' },
  text: { marginTop: 2, fontSize: 14, lineHeight: 20 },
  date: { marginTop: 6, fontSize: 12, lineHeight: 16 },
});
