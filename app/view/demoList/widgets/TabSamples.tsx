import { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { ScrollableTabBar, type TabBarProps } from '@app/components/kit/tabBars';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

const three = ['First Tab', 'Second Tab', 'Third Tab'];
const nine = ['1st', '2nd', '3rd', '4th', '5th', '6th', '7th', '8th', '9th'].map((nth) => `${nth} Tab`);

const contents = () =>
  three.map((tab) => (
    <View key={tab} tabLabel={tab} style={styles.page}>
      <Text>{`Content of ${tab}`}</Text>
    </View>
  ));

const OwnBar = ({ tabs, activeTab, goToPage }: TabBarProps) => (
  <View style={styles.bar}>
    {tabs.map((tab, at) => (
      <Text key={at} role="tab" style={at === activeTab && { color: 'green' }} onPress={() => goToPage?.(at)}>
        {tab}
      </Text>
    ))}
  </View>
);

export const TabSamples = () => (
  <>
    <ScrollableTabView style={styles.low}>{contents()}</ScrollableTabView>
    <Text>Custom RenderTabBar</Text>
    <ScrollableTabView style={styles.low} renderTabBar={(bar) => <OwnBar {...bar} />}>
      {contents()}
    </ScrollableTabView>
    <ScrollableTabView
      initialPage={1}
      style={{ height: 300 }}
      renderTabBar={(bar) => <ScrollableTabBar {...bar} />}
    >
      {nine.map((tab) => (
        <ScrollView key={tab} {...{ tabLabel: tab }}>
          {Array.from({ length: 8 }, (_, at) => (
            <Text key={at} style={styles.box}>{`${tab} - ${at + 1}`}</Text>
          ))}
        </ScrollView>
      ))}
    </ScrollableTabView>
  </>
);

const styles = StyleSheet.create({
  low: { height: 200 },
  page: { height: 150, alignItems: 'center', justifyContent: 'center' },
  bar: { flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: 16 },
  box: { padding: 20, textAlign: 'center' },
});
