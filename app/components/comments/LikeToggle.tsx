import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { type ImageSourcePropType, type Insets, StyleSheet, Text, TouchableOpacity } from 'react-native';

export interface Like {
  isLiked: boolean;
  count: number;
}

export const turned = ({ isLiked, count }: Like): Like => ({
  isLiked: !isLiked,
  count: count + (isLiked ? -1 : 1),
});

export interface LikeToggleProps extends Like {
  /** What stands for a like, and for none. */
  pictures: [liked: { source: ImageSourcePropType }, none: { source: ImageSourcePropType }];
  hitSlop: Insets;
  onPress: () => void;
}

/** Whether the user likes something, and how many do. */
export const LikeToggle = ({ isLiked, count, pictures, hitSlop, onPress }: LikeToggleProps) => (
  <TouchableOpacity
    role="button"
    aria-label={`赞 ${count}`}
    aria-pressed={isLiked}
    hitSlop={hitSlop}
    style={styles.toggle}
    onPress={onPress}
  >
    <Image source={pictures[isLiked ? 0 : 1].source} style={styles.icon} />
    <Text style={styles.count}>{count}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 16, height: 16 },
  count: { minWidth: 16, marginLeft: 4, fontSize: 13, color: color.textLevel },
});
