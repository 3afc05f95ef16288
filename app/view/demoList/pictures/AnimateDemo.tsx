import { alert } from '@app/components/kit/alert';
import { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { appStyles, color } from '@app/services/theme';
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';

const HEADER = 80;
const BAR = 40;
const STICKY = HEADER + BAR;

const TabBar = () => (
  <View style={[styles.bar, { flexDirection: 'row' }]}>
    <Text style={styles.tab}>tab1</Text>
    <Text style={styles.tab}>tab2</Text>
  </View>
);

/** A bar of tabs that stays at the top when the header has gone. */
export function AnimateDemo() {
  const offset = useRef(new Animated.Value(0)).current;
  const { StatusBarHeight } = appStyles.cssSize;
  useEffect(() => alert(null, String(StatusBarHeight)), [StatusBarHeight]);
  const margin = offset.interpolate({ inputRange: [0, STICKY], outputRange: [10, 0], extrapolate: 'clamp' });
  const opacity = offset.interpolate({
    inputRange: [STICKY, STICKY + 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <View style={[styles.page, { paddingTop: StatusBarHeight }]}>
      <View style={{ flex: 1 }}>
        <Animated.ScrollView
          scrollEventThrottle={16}
          onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
            useNativeDriver: false,
          })}
        >
          <Text style={styles.header}>view头部 h:80</Text>
          <Animated.View style={[styles.card, { margin }]}>
            <Text style={styles.bar}>流程审批 h:40</Text>
            <TabBar />
            <ScrollableTabView renderTabBar={false} prerenderingSiblingsNumber={1}>
              {[0, 1].map((page) => (
                <View key={page}>
                  {Array.from({ length: 11 }, (_, at) => (
                    <Text key={at} style={{ height: 100 }}>{`${at + 1}---${page}`}</Text>
                  ))}
                </View>
              ))}
            </ScrollableTabView>
          </Animated.View>
        </Animated.ScrollView>
        <Animated.View pointerEvents="none" style={[styles.sticky, { opacity }]}>
          <TabBar />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  header: { height: HEADER },
  card: { borderRadius: 10, backgroundColor: color.container },
  bar: { height: BAR },
  tab: { flex: 1, textAlign: 'center' },
  sticky: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: color.container },
});
