import { LikeToggle } from '@app/components/comments/LikeToggle';
import { Images } from '@app/components/images';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { RankEntry } from '../records';

/** Names that would push the steps aside are cut. */
export const shortName = (name = '') => (name.length > 8 ? `${name.slice(0, 5)}...` : name);

interface RankProps {
  entry: RankEntry;
  onLike: (entry: RankEntry) => void;
}

export const StepCount = ({ steps }: { steps?: number }) => (
  <Text style={styles.unit}>
    <Text style={styles.steps}>{steps ?? 0}</Text>
    {' 步'}
  </Text>
);

export const RankLike = ({ entry, onLike }: RankProps) => (
  <LikeToggle
    isLiked={entry.isThumbed}
    count={entry.thumbs ?? 0}
    pictures={[Images.thumbed_icon, Images.thumbnot_icon]}
    hitSlop={{ top: 18, bottom: 18, left: 16, right: 16 }}
    onPress={() => onLike(entry)}
  />
);

/** A colleague with the steps of today. */
export const RankRow = ({ entry, place, onLike }: RankProps & { place: number }) => (
  <View style={styles.row}>
    <Text style={styles.place}>{place}</Text>
    <Text numberOfLines={2} style={styles.name}>
      {shortName(entry.name)}
    </Text>
    <StepCount steps={entry.steps} />
    <View style={styles.like}>
      <RankLike entry={entry} onLike={onLike} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  place: { minWidth: 40, fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: color.textPrimary },
  name: { flex: 1, minWidth: 0, marginRight: 8, fontSize: 15, lineHeight: 20, color: color.textPrimary },
  unit: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  steps: { fontSize: 16, fontWeight: '500', color: color.orange },
  like: { minWidth: 56, marginLeft: 8, alignItems: 'flex-end' },
});
