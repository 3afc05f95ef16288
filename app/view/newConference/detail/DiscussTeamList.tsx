import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { DiscussTeamItem } from '../conference';
import { ListEnd } from './ListEnd';

interface DiscussTeamListProps {
  teams: readonly DiscussTeamItem[];
  scrollEnabled: boolean;
}

function TeamRow({ title, isMe, startTime, endTime, id }: DiscussTeamItem) {
  const { color } = appStyles;
  const time = (text: string) => (
    <View style={styles.time}>
      <Image source={Images.NCF_clock.source} style={styles.clock} />
      <Text style={[styles.timeText, { color: color.textLevel }]}>{text}</Text>
    </View>
  );
  return (
    <TouchableOpacity
      role="button"
      style={styles.row}
      onPress={() => jumpToPage('groupDiscussDetail', { id })}
    >
      <View style={styles.words}>
        <Text style={[styles.title, { color: color.textPrimary }]}>
          {isMe && (
            <>
              <Text
                style={[
                  styles.tag,
                  { color: color.primary, backgroundColor: color.colorBgTransparentPrimary3 },
                ]}
              >
                参加
              </Text>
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
      <Text style={{ fontSize: 13, color: color.textLevel }}>详情</Text>
      <Image source={Images.NCF_arrow.source} style={styles.arrow} />
    </TouchableOpacity>
  );
}

export function DiscussTeamList({ teams, scrollEnabled }: DiscussTeamListProps) {
  return (
    <FlatList
      data={teams}
      scrollEnabled={scrollEnabled}
      style={{ flex: 1, backgroundColor: appStyles.color.container }}
      ItemSeparatorComponent={<DividerLine style={{ marginHorizontal: 16 }} />}
      renderItem={({ item }) => <TeamRow {...item} />}
      ListFooterComponent={ListEnd}
    />
  );
}

const styles = StyleSheet.create({
  row: { padding: 16, flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 8, marginRight: 8 },
  title: { fontSize: 15, lineHeight: 22 },
  tag: { paddingHorizontal: 4, paddingVertical: 2, borderRadius: 3, fontSize: 12 },
  times: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  clock: { width: 13, height: 13 },
  timeText: { fontSize: 12, lineHeight: 17 },
  arrow: { width: 12, height: 12 },
});
