/*
 * Draws the heading of one industry's findings, with its category, its field and an arrow for the
 * fold. The owner holds the fold: a press only calls `onPress`, without a value, and the arrow
 * turns when `isFolded` comes back changed.
 */
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { rowStyle } from '@app/components/kit/rowStyle';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface IndustryHeaderProps {
  /** Its category. */
  type?: string;
  /**
   * Like `type`, it falls back to an empty string; otherwise the template would print the word
   * undefined after the label.
   */
  industry?: string;
  /**
   * The opposite sense of `aria-expanded`, hence the negation there: true means closed and an
   * arrow pointing down.
   */
  isFolded: boolean;
  onPress: () => void;
}

/** Of what was found out in one industry. */
export const IndustryHeader = ({ type = '', industry = '', isFolded, onPress }: IndustryHeaderProps) => (
  <TouchableOpacity role="button" aria-expanded={!isFolded} style={styles.ground} onPress={onPress}>
    <View style={[rowStyle, styles.header]}>
      <View style={styles.names}>
        <Text style={styles.title}>{`${type}考察信息`}</Text>
        <Text style={styles.industry}>{`行业领域：${industry}`}</Text>
      </View>
      <Image source={(isFolded ? Images.arrowDownGray : Images.arrowUpGray).source} style={styles.arrow} />
    </View>
    <DividerLine />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  header: { paddingVertical: 12 },
  names: { flex: 1, gap: 4 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  industry: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
});
