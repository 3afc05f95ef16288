/*
 * Draws tabbed demo screens, one with plain pages and one with long lists. Each screen keeps a
 * single string in state, and its callbacks append to that string, so the text on screen is a log
 * of events in the order they arrived. The callbacks use the updater form of the setter, so two
 * events before the next render both end up in the log.
 */
import { FlatList } from '@app/components/kit/FlatList';
import { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { ScrollableTabBar } from '@app/components/kit/tabBars';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, TouchableOpacity, View, type ViewProps } from 'react-native';

function Page({ tabLabel }: { tabLabel: string } & ViewProps) {
  return (
    <View testID={`page-${tabLabel}`} style={{ flex: 1, padding: 24 }}>
      <Text style={{ color: appStyles.color.textPrimary }}>{tabLabel}的内容</Text>
    </View>
  );
}

const FEW = ['待处理', '已处理', '我发起的'];
const MANY = ['全部', '集团公告', '地产新闻', '商业管理', '物业服务', '党建', '学习园地'];

export function TabsDemo() {
  // A change with `from` 0 and `i` 2 appends "0→2 ". Only the upper tab view writes here; the
  // lower one starts at page 2 and reports nothing.
  const [changes, setChanges] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <ScrollableTabView onChangeTab={({ i, from }) => setChanges((text) => `${text}${from}→${i} `)}>
        {FEW.map((label) => (
          <Page key={label} tabLabel={label} />
        ))}
      </ScrollableTabView>
      <Text testID="changes" style={{ padding: 12, color: appStyles.color.textLevel }}>
        {changes}
      </Text>
      <ScrollableTabView initialPage={2} renderTabBar={(bar) => <ScrollableTabBar {...bar} />}>
        {MANY.map((label) => (
          <Page key={label} tabLabel={label} />
        ))}
      </ScrollableTabView>
    </View>
  );
}

/** What most feature pages are made of: lists under tabs, with rows to tap. */
export function TabbedListsDemo() {
  // Tab changes and rows write to the same log, each entry with a space before it: `i` 1 and then
  // a tap on the third row there give " 页1 已处理3".
  const [said, say] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <Text testID="said">{said}</Text>
      <ScrollableTabView onChangeTab={({ i }) => say((text) => `${text} 页${i}`)}>
        {FEW.map((label) => (
          <Rows key={label} tabLabel={label} say={(word) => say((text) => `${text} ${word}`)} />
        ))}
      </ScrollableTabView>
    </View>
  );
}

function Rows({ tabLabel, say }: { tabLabel: string; say: (word: string) => void }) {
  // Forty rows with 18 of padding above and below are at least 1440 high, so the list scrolls on a
  // screen of 800. `refreshing` stays false, so a pull leaves only its word in the log.
  return (
    <FlatList
      data={Array.from({ length: 40 }, (_, at) => `${tabLabel}${at + 1}`)}
      refreshing={false}
      onRefresh={() => say('刷新')}
      onScrollEndDrag={() => say('滚动')}
      renderItem={({ item }) => (
        <TouchableOpacity onPress={() => say(item)} style={{ padding: 18 }}>
          <Text>{item}</Text>
        </TouchableOpacity>
      )}
    />
  );
}
