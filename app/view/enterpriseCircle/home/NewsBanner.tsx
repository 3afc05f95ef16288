import { lessMotion } from '@app/components/kit/lessMotion';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

interface NewsBannerProps {
  /** It has not been seen on this page yet. */
  isNew: boolean;
  onPress: () => void;
}

/** Says that others have commented on or liked the user's posts. */
export function NewsBanner({ isNew, onPress }: NewsBannerProps) {
  const [growing] = useState(isNew && !lessMotion());
  return (
    <TouchableOpacity role="button" style={[styles.banner, growing && styles.growing]} onPress={onPress}>
      <Text style={styles.text}>收到了新的评论、赞</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  banner: {
    height: 39,
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: color.circleItemBg,
  },
  growing: {
    animationKeyframes: [{ from: { height: 0 } }, { from: { opacity: 0.4 } }],
    animationDuration: '300ms, 1000ms',
    animationTimingFunction: 'linear',
  },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.primary },
});
