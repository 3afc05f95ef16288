import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SportBadge } from '../records';

interface BadgeGridProps {
  badges: readonly SportBadge[];
  columns: 3 | 4;
  onPress?: (badge: SportBadge) => void;
}

export const BadgeGrid = ({ badges, columns, onPress }: BadgeGridProps) => (
  <View style={styles.grid}>
    {badges.map((badge) => (
      <TouchableOpacity
        key={badge.name}
        role={onPress && 'button'}
        disabled={!onPress}
        style={[styles.cell, { width: `${100 / columns}%` }]}
        onPress={() => onPress?.(badge)}
      >
        <Image
          source={{ uri: badge.isReceive ? badge.imgReceieved : badge.imgNotReceieved }}
          resizeMode="contain"
          style={styles.picture}
        />
        <Text style={styles.name}>{badge.name}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8 },
  cell: { alignItems: 'center', paddingVertical: 10, paddingHorizontal: 4 },
  picture: { width: 55, height: 60 },
  name: { marginTop: 6, fontSize: 12, lineHeight: 16, textAlign: 'center', color: color.textPrimary },
});
