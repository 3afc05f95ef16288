import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { type ImageURISource, StyleSheet, Text, View } from 'react-native';
import { type ActivitySummary, coverOf } from '../activities';

interface ActivityCardProps {
  activity: ActivitySummary;
  place?: string;
  /** In place of a cover. */
  noCover?: number | ImageURISource;
}

/** An activity in short: what, when and where. */
export const ActivityCard = ({ activity, place, noCover }: ActivityCardProps) => (
  <View style={styles.card}>
    <Image
      source={coverOf(activity.cover) ?? noCover ?? {}}
      defaultSource={noCover}
      resizeMode="cover"
      style={styles.cover}
    />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.title}>
        {activity.title}
      </Text>
      <Text numberOfLines={2} style={styles.note}>
        {words`${activity.startTimeSort} ${activity.state}`}
      </Text>
      {!!place && (
        <Text numberOfLines={2} style={styles.note}>
          {place}
        </Text>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 120,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  cover: { width: 120, height: 90, borderRadius: 4, overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0, marginLeft: 12, gap: 6 },
  title: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  note: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
});
