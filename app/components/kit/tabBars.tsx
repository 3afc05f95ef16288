import { appStyles, color } from '@app/services/theme';
import { isValidElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  Dimensions,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { lessMotion } from './lessMotion';
import { elementOf, web } from './web';

export interface TabBarHandle {
  /** Moves the underline with the pages. */
  follow(position: number, animated: boolean): void;
}

export interface TabBarProps {
  tabs: ReactNode[];
  activeTab: number;
  goToPage(page: number): void;
  activeTextColor?: string;
  inactiveTextColor?: string;
  textStyle?: StyleProp<TextStyle>;
  tabStyle?: StyleProp<ViewStyle>;
  underlineStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TabBarHandle>;
}

/** The line under the tabs: where it stands between two tabs follows from their measured places. */
function useUnderline({ ref, tabs, activeTab }: TabBarProps, onMove?: (left: number, width: number) => void) {
  const row = useRef<View>(null);
  const line = useRef<View>(null);
  const position = useRef(activeTab);
  const isMeasured = useRef(false);

  const follow = (at: number, animated: boolean) => {
    position.current = at;
    // Else the browser would have to lay out a page in the middle of its first drawing.
    if (!isMeasured.current) return;
    const cells = [...(elementOf(row.current)?.querySelectorAll<HTMLElement>('[role="tab"]') ?? [])];
    const element = elementOf(line.current);
    if (!cells.length || !element) return;
    const bounded = Math.max(0, Math.min(cells.length - 1, at));
    const from = cells[Math.floor(bounded)];
    const to = cells[Math.ceil(bounded)];
    const part = bounded - Math.floor(bounded);
    const left = from.offsetLeft + (to.offsetLeft - from.offsetLeft) * part;
    const width = from.offsetWidth + (to.offsetWidth - from.offsetWidth) * part;
    element.style.transition = animated && !lessMotion() ? 'transform 280ms, width 280ms' : 'none';
    element.style.width = `${width}px`;
    element.style.transform = `translateX(${left}px)`;
    onMove?.(left, width);
  };
  useImperativeHandle(ref, () => ({ follow }));

  const latest = useRef(follow);
  latest.current = follow;
  // biome-ignore lint/correctness/useExhaustiveDependencies: other tabs have other places
  useEffect(() => latest.current(position.current, false), [tabs.length]);
  useEffect(() => {
    const element = elementOf(row.current);
    if (!element) return;
    const resized = new ResizeObserver(() => {
      isMeasured.current = true;
      latest.current(position.current, false);
    });
    resized.observe(element);
    return () => resized.disconnect();
  }, []);
  return { row, line };
}

function Tab({
  at,
  label,
  bar,
  style,
  mostScale,
}: {
  at: number;
  label: ReactNode;
  bar: TabBarProps;
  style: ViewStyle;
  /** How much larger than usual the name may get. */
  mostScale?: number;
}) {
  const active = at === bar.activeTab;
  const textColor = active
    ? (bar.activeTextColor ?? color.primary)
    : (bar.inactiveTextColor ?? color.textLevel);
  return (
    <TouchableOpacity
      role="tab"
      aria-selected={active}
      style={[styles.tab, style, bar.tabStyle]}
      onPress={() => bar.goToPage(at)}
    >
      {isValidElement(label) ? (
        label
      ) : (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={mostScale}
          style={[styles.label, { color: textColor, fontWeight: active ? '500' : '400' }, bar.textStyle]}
        >
          {label}
        </Text>
      )}
    </TouchableOpacity>
  );
}

function Underline({ line, style }: { line: Ref<View>; style?: StyleProp<ViewStyle> }) {
  return <View ref={line} pointerEvents="none" style={[styles.underline, style]} />;
}

const barStyle = (style: StyleProp<ViewStyle>): StyleProp<ViewStyle> => [styles.bar, style];

const LABEL_SIZE = 15;
const PADDING = 4;
/** Padding, and what pages leave between the tabs. */
const BESIDE_LABEL = 2 * PADDING + 4;

/** Equal shares of the width, unless a name needs more than that; large texts grow as long as all names fit. */
function sharesOf(tabs: readonly ReactNode[]): { share: ViewStyle; mostScale: number } {
  const { width } = Dimensions.get('window');
  const lengths = tabs.map((label) => LABEL_SIZE * (typeof label === 'string' ? label.length : 1));
  const equal = (width / tabs.length - BESIDE_LABEL) / Math.max(...lengths);
  if (equal >= 1) return { share: { flex: 1 }, mostScale: equal };
  const all = lengths.reduce((sum, length) => sum + length, 0);
  const room = width - BESIDE_LABEL * tabs.length;
  return { share: { flexGrow: 1, flexShrink: 1 }, mostScale: Math.max(1, room / all) };
}

/** The tabs share the width. */
export function DefaultTabBar(props: TabBarProps) {
  const { row, line } = useUnderline(props);
  const { share, mostScale } = sharesOf(props.tabs);
  return (
    <View ref={row} role="tablist" style={barStyle(props.style)}>
      {props.tabs.map((label, at) => (
        <Tab
          key={at}
          at={at}
          label={label}
          bar={props}
          style={{ ...share, paddingHorizontal: PADDING }}
          mostScale={mostScale}
        />
      ))}
      <Underline line={line} style={props.underlineStyle} />
    </View>
  );
}

/** As wide as its tabs; it scrolls so that the current one is in sight. */
export function ScrollableTabBar(props: TabBarProps) {
  const scroller = useRef<ScrollView>(null);
  const { row, line } = useUnderline(props, (left, width) => {
    const node = elementOf(scroller.current?.getScrollableNode());
    if (node) node.scroll({ left: left + width / 2 - node.clientWidth / 2, behavior: 'smooth' });
  });
  return (
    <View style={barStyle(props.style)}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ flex: 1 }}
        contentContainerStyle={{ minWidth: '100%' }}
      >
        <View ref={row} role="tablist" style={styles.row}>
          {props.tabs.map((label, at) => (
            <Tab key={at} at={at} label={label} bar={props} style={web({ flex: '1 0 auto' })} />
          ))}
          <Underline line={line} style={props.underlineStyle} />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    flexShrink: 0,
    backgroundColor: color.container,
    borderColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  row: { flexDirection: 'row', flexGrow: 1 },
  tab: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 14 },
  label: { fontSize: LABEL_SIZE, textAlign: 'center' },
  underline: { position: 'absolute', left: 0, bottom: 0, height: 2, backgroundColor: color.primary },
});
