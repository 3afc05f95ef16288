import { color } from '@app/services/theme';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

/** A small spinner beside the company's name. */
const LoadingMark = () => (
  <View style={styles.mark}>
    <ActivityIndicator size="small" color={color.textSecondary} />
    <Text allowFontScaling={false} style={styles.name}>
      岚峰
    </Text>
  </View>
);

/** Lies over a form until it is there, and says already which one comes. */
export const FlowLoadingView = ({ title }: { title?: string }) => (
  <View style={[StyleSheet.absoluteFill, styles.area, styles.ground]}>
    <LoadingMark />
    <Text numberOfLines={2} style={styles.title}>
      {title}
    </Text>
  </View>
);

/** Lies over the whole window and takes every touch. */
export const FlowBusyOverlay = () => (
  <View style={[StyleSheet.absoluteFill, styles.area]} role="status" aria-label="请稍候">
    <View style={styles.body}>
      <LoadingMark />
    </View>
  </View>
);

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  mark: {
    width: 78,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { fontSize: 20, color: color.textSecondary },
  title: {
    marginTop: 12,
    paddingHorizontal: 32,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: color.textSecondary,
  },
  body: { width: 100, height: 80, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.background },
});
