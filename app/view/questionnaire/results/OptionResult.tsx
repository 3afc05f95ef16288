import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type OptionStatistics, resultOf } from './statistics';

interface OptionResultProps {
  option: OptionStatistics;
  /** Where it is shown: its letter follows from that. */
  at: number;
  /** Opens what was typed beside it. */
  openTexts: (option: OptionStatistics) => void;
}

export function OptionResult({ option, at, openTexts }: OptionResultProps) {
  const { label, votes, share, texts, rate } = resultOf(option, at);
  return (
    <View style={styles.option}>
      <View style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.number}>{votes}</Text>
        <Text style={[styles.number, styles.share]}>{share}</Text>
      </View>
      {texts && (
        <TouchableOpacity role="link" hitSlop={8} style={styles.link} onPress={() => openTexts(option)}>
          <Text style={styles.linkText}>{`查看${texts}条详情`}</Text>
        </TouchableOpacity>
      )}
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${rate}%` }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  option: { paddingHorizontal: 16, paddingBottom: 16, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  label: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  number: { fontSize: 13, lineHeight: 20, color: color.textSecondary, fontVariant: ['tabular-nums'] },
  share: { minWidth: 56, textAlign: 'right' },
  link: { alignSelf: 'flex-start' },
  linkText: { fontSize: 13, lineHeight: 20, color: color.primary },
  track: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: color.background },
  bar: { height: 6, borderRadius: 3, backgroundColor: color.primary },
});
