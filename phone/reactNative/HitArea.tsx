import type { Insets } from 'react-native';
import { View } from 'react-native/dist/index.js';

/** Room for a finger around something small: lies under the other children, and a press on it is one on their parent. */
export function HitArea({ slop }: { slop: Insets | number }) {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return <View style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }} />;
}
