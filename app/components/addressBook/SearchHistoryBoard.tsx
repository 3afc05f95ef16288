import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SearchHistoryBoardProps {
  words: readonly string[];
  onSearch: (word: string) => void;
  /** The words that are left. */
  onChange: (words: readonly string[]) => void;
}

/** What was searched for before, to search for again or to forget. Covers the results. */
export function SearchHistoryBoard({ words, onSearch, onChange }: SearchHistoryBoardProps) {
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={[StyleSheet.absoluteFill, styles.ground]}>
      <View style={styles.head}>
        <Text style={styles.title}>搜索记录</Text>
        <TouchableOpacity role="button" style={styles.clear} onPress={() => onChange([])}>
          <Image source={Images.informationSearch_delet_all.source} style={styles.bin} />
          <Text style={styles.note}>清空记录</Text>
        </TouchableOpacity>
      </View>
      <View style={styles.words}>
        {words.map((word) => (
          <View key={word} style={styles.chip}>
            <TouchableOpacity role="button" style={styles.word} onPress={() => onSearch(word)}>
              <Text numberOfLines={1} style={styles.wordText}>
                {word}
              </Text>
            </TouchableOpacity>
            <TouchableOpacity
              role="button"
              aria-label={`删除${word}`}
              style={styles.delete}
              onPress={() => onChange(words.filter((each) => each !== word))}
            >
              <Image source={Images.del_small_fox.source} style={styles.fork} />
            </TouchableOpacity>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  head: { height: 44, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14, color: color.textPrimary },
  clear: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4 },
  bin: { width: 14, height: 14, resizeMode: 'contain' },
  words: { paddingHorizontal: 16, paddingBottom: 16, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    maxWidth: '100%',
    height: 32,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.colorBgGray,
  },
  word: { flexShrink: 1, height: 32, paddingLeft: 12, justifyContent: 'center' },
  delete: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  fork: { width: 8, height: 8, resizeMode: 'contain' },
  ground: { backgroundColor: color.container },
  note: { fontSize: 12, color: color.textSecondary },
  wordText: { fontSize: 13, color: color.textPrimary },
});
