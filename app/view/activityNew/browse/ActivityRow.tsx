import { Image } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { appStyles, color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ActivitySummary, coverOf } from '../activities';

interface ActivityRowProps {
  activity: ActivitySummary;
  /** How many take part, and whether the user follows it. */
  hasNumbers?: boolean;
  onPress: (activity: ActivitySummary) => void;
}

/** An activity in a list: its start while that is what matters, then its end. */
export const ActivityRow = memo(function ActivityRow({ activity, hasNumbers, onPress }: ActivityRowProps) {
  const { title, state = '', startTimeSort, endTimeSort, isOffline, offlineAddress } = activity;
  const isAhead = ['未开始', '进行中'].includes(state);
  return (
    <TouchableOpacity style={styles.row} onPress={() => onPress(activity)}>
      <Image
        source={coverOf(activity.cover) ?? config.iconDefaultForRow}
        defaultSource={config.iconDefaultForRow}
        resizeMode="cover"
        style={styles.cover}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.pair}>
          <Text numberOfLines={1} style={styles.note}>
            {isAhead ? startTimeSort : endTimeSort}
          </Text>
          <Text numberOfLines={1} style={styles.note}>
            {state}
          </Text>
        </View>
        {isOffline && (
          <Text numberOfLines={1} style={styles.note}>
            {offlineAddress}
          </Text>
        )}
        {hasNumbers && (
          <View style={styles.pair}>
            <Text style={styles.note}>{`${activity.applyCount ?? 0}人已报名`}</Text>
            <Text style={styles.note}>{activity.isFollow ? '已关注' : '未关注'}</Text>
          </View>
        )}
      </View>
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 120,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  cover: { width: 120, height: 90, borderRadius: 4, overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0, marginLeft: 12, gap: 5 },
  title: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  note: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
});
