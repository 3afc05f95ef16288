import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { keepsFocus } from '../kit/web';

/** Undefined while the server looks; null when it could not. */
export type Found<T> = readonly T[] | null | undefined;

interface MatchPopoutProps<T> {
  found: Found<T>;
  /** How a match is shown, and what it is known by. */
  shown: (match: T) => { key: string; name?: string; detail?: string };
  onChoose: (match: T) => void;
}

/** Names that match what was typed, over what stands below the field. */
export function MatchPopout<T>({ found, shown, onChoose }: MatchPopoutProps<T>) {
  const word = found === undefined ? '正在匹配中' : found === null ? '匹配内容失败' : '未找到匹配内容';
  return (
    <View style={[styles.list, styles.box]}>
      {found?.length ? (
        <ScrollView keyboardShouldPersistTaps="handled">
          {found.map((match) => {
            const { key, name, detail } = shown(match);
            return (
              <TouchableOpacity
                key={key}
                role="button"
                {...keepsFocus}
                style={styles.match}
                onPress={() => onChoose(match)}
              >
                <Text numberOfLines={1} style={styles.text}>
                  {name}
                </Text>
                {detail !== undefined && (
                  <Text numberOfLines={1} style={styles.detail}>
                    {detail}
                  </Text>
                )}
              </TouchableOpacity>
            );
          })}
        </ScrollView>
      ) : (
        <Text style={styles.word}>{word}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    top: 44,
    left: 16,
    right: 16,
    maxHeight: 176,
    borderWidth: 1,
    borderRadius: 6,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.12)',
  },
  match: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  detail: { flex: 1, fontSize: 12, color: color.textSecondary },
  word: { paddingHorizontal: 12, fontSize: 14, lineHeight: 44, color: color.textSecondary },
  box: { borderColor: color.divider, backgroundColor: color.container },
  text: { flexShrink: 0, maxWidth: '100%', fontSize: 14, color: color.textPrimary },
});
