import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { DiscussTeamItem } from '../conference';
import { ListEnd } from './ListEnd';

interface DiscussTeamListProps {
  teams: readonly DiscussTeamItem[];
  scrollEnabled: boolean;
}

function TeamRow({ title, isMe, startTime, endTime, id }: DiscussTeamItem) {
  const time = (text: string) => (
    <View style={styles.time}>
      <Image source={Images.NCF_clock.source} style={styles.clock} />
      <Text style={styles.timeText}>{text}</Text>
    </View>
  );
  return (
    <TouchableOpacity
      role="button"
      style={styles.row}
      onPress={() => jumpToPage('groupDiscussDetail', { id })}
    >
      <View style={styles.words}>
        <Text style={styles.title}>
          {isMe && (
            <>
              <Text style={styles.tag}>参加</Text>
              {'\u00a0'}
            </>
          )}
          {title}
        </Text>
        <View style={styles.times}>
          {time(startTime)}
          {time(endTime)}
        </View>
      </View>
      <Text style={styles.faintText}>详情</Text>
      <Image source={Images.NCF_arrow.source} style={styles.arrow} />
    </TouchableOpacity>
  );
}

export function DiscussTeamList({ teams, scrollEnabled }: DiscussTeamListProps) {
  return (
    <FlatList
      data={teams}
      scrollEnabled={scrollEnabled}
      style={styles.page}
      ItemSeparatorComponent={<DividerLine style={{ marginHorizontal: 16 }} />}
      renderItem={({ item }) => <TeamRow {...item} />}
      ListFooterComponent={ListEnd}
    />
  );
}

const styles = StyleSheet.create({
  row: { padding: 16, flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 8, marginRight: 8 },
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  tag: {
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 3,
    fontSize: 12,
    color: color.primary,
    backgroundColor: color.colorBgTransparentPrimary3,
  },
  times: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  clock: { width: 13, height: 13 },
  timeText: { fontSize: 12, lineHeight: 17, color: color.textLevel },
  arrow: { width: 12, height: 12 },
  faintText: { fontSize: 13, color: color.textLevel },
  page: { flex: 1, backgroundColor: color.container },
});
