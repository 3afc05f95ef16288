import { color } from '@app/services/theme';
import { useLayoutEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { lessMotion } from '../kit/lessMotion';
import { web } from '../kit/web';
import { layoutStrip, type StripTab, scrollFor, underlineAt } from './tabStripLayout';

interface TabStripProps {
  tabs: readonly StripTab[];
  current: number;
  /** Room for the tabs, which few of them share and many scroll in. */
  width: number;
  onPress: (at: number) => void;
}

/** Names of pages in a row, with a line under the one on show. The one before it stays in sight. */
export function TabStrip({ tabs, current, width, onPress }: TabStripProps) {
  const strip = useRef<ScrollView>(null);
  /** Measured widths of the names. */
  const [names, setNames] = useState<Record<string, number>>({});
  const layout = layoutStrip(
    tabs.map((tab) => ({ ...tab, width: names[tab.name] })),
    width,
  );
  const latest = useRef(layout);
  latest.current = layout;

  useLayoutEffect(() => {
    const place = scrollFor(latest.current, current, width);
    const animated = !lessMotion();
    if (place === 'end') strip.current?.scrollToEnd({ animated });
    else strip.current?.scrollTo({ x: place, animated });
  }, [current, width]);

  const measure = (name: string, { nativeEvent }: LayoutChangeEvent) => {
    const measured = nativeEvent.layout.width;
    setNames((known) => (known[name] === measured ? known : { ...known, [name]: measured }));
  };

  return (
    <View role="tablist" style={[styles.strip, { width }]}>
      <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false}>
        {tabs.map(({ name, keys }, at) => (
          <TouchableOpacity
            key={keys}
            role="tab"
            aria-selected={at === current}
            style={[styles.tab, { width: layout.widths[at] + layout.share }]}
            onPress={() => onPress(at)}
          >
            <Text
              numberOfLines={1}
              onLayout={(event) => measure(name, event)}
              style={[styles.name, at === current && styles.chosen]}
            >
              {name}
            </Text>
          </TouchableOpacity>
        ))}
        {current < tabs.length && (
          <View
            style={[
              styles.underline,
              { width: layout.widths[current], transform: [{ translateX: underlineAt(layout, current) }] },
            ]}
          />
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 44 },
  tab: { height: 44, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 15, color: color.textPrimary },
  chosen: { color: color.primary },
  underline: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    height: 2,
    backgroundColor: color.primary,
    ...web({ transitionProperty: 'transform, width', transitionDuration: '100ms' }),
  },
});
