import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { Images } from '../images';
import { Image } from '../kit/Image';

interface ArticleHeadProps {
  title?: string;
  /** When it was published, and by whom. */
  facts: ReadonlyArray<string | undefined>;
}

/** What stands over an article. */
export const ArticleHead = ({ title, facts }: ArticleHeadProps) => (
  <View style={styles.head}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.fact}>
      <Image source={Images.date.source} style={styles.icon} />
      <Text numberOfLines={1} style={styles.quiet}>
        {facts.filter(Boolean).join('   ')}
      </Text>
    </View>
  </View>
);

/** How many have read it. */
export const ReadCount = ({ count = 0 }: { count?: number }) => (
  <View style={styles.fact}>
    <Image accessibilityLabel="阅读数" source={Images.read.source} style={styles.icon} />
    <Text style={styles.quiet}>{count}</Text>
  </View>
);

/** Leads to the page where a comment is written. */
export const WriteButton = ({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) => (
  <TouchableOpacity role="button" hitSlop={ROOM} style={[styles.fact, style]} onPress={onPress}>
    <Image source={Images.write.source} style={styles.icon} />
    <Text style={styles.write}>写评论</Text>
  </TouchableOpacity>
);

const ROOM = { top: 14, bottom: 14, left: 12, right: 12 };

const styles = StyleSheet.create({
  head: { gap: 8, paddingTop: 16, paddingHorizontal: 16 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: color.textPrimary },
  fact: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 4 },
  quiet: { flexShrink: 1, fontSize: 13, whiteSpace: 'pre', color: color.textSecondary },
  write: { fontSize: 13, color: color.primary },
});
