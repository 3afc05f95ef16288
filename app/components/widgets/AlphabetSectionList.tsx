import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { BaseComponent } from '../base';
import { DividerLine } from '../formRow';
import { SectionList } from '../kit/SectionList';
import { EmptyDataView } from '../lists';

export interface AlphabetSection<T> {
  /** Tells the letter's button from the others. */
  key: string;
  /** The letter. */
  pinYin: string;
  data: readonly T[];
  [field: string]: any;
}

interface AlphabetSectionListProps<T> {
  sectionData: Array<AlphabetSection<T>>;
  renderItem: (row: { item: T; index: number; section: AlphabetSection<T> }) => ReactNode;
  renderSectionHeader?: (info: { section: AlphabetSection<T> }) => ReactNode;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Where the letters begin, and the room left above a section that a letter brings up. */
  sectionHeight?: number;
  itemHeight?: number;
  /** Lines between the items of a section. */
  ItemSeparatorComponent?: unknown;
  emptyView?: ReactNode;
  emptyTStyle?: StyleProp<ViewStyle>;
  emptyStyle?: StyleProp<ViewStyle>;
  /** The list was pulled down. */
  callbackRefresh?: () => void;
  /** Width of the layer that shows a chosen letter large; absent: the window's. */
  width?: number;
}

interface AlphabetSectionListState {
  /** The letter that was tapped last. */
  title: string;
  flashes: boolean;
  /** The greatest height that the list has had. */
  height: number;
}

const FLASH = 1200;

/** Sections under initial letters, with the letters along the right edge. */
export class AlphabetSectionList<T = any> extends BaseComponent<
  AlphabetSectionListProps<T>,
  AlphabetSectionListState
> {
  state = { title: '', flashes: false, height: 0 };
  private list = createRef<SectionList<T, AlphabetSection<T>>>();
  private timers = new Set<ReturnType<typeof setTimeout>>();

  componentWillUnmount() {
    for (const timer of this.timers) clearTimeout(timer);
  }

  private choose(title: string, sectionIndex: number) {
    this.setState({ title, flashes: true });
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      this.setState({ flashes: false });
    }, FLASH);
    this.timers.add(timer);
    this.list.current?.scrollToLocation({ sectionIndex, viewOffset: this.props.sectionHeight ?? 0 });
  }

  private renderLetter = ({ key, pinYin }: AlphabetSection<T>, at: number) => {
    const chosen = pinYin === this.state.title;
    return (
      <TouchableOpacity
        key={key}
        role="button"
        hitSlop={{ left: 10, right: 5 }}
        onPress={() => this.choose(pinYin, at)}
        style={[styles.letter, chosen && styles.filled]}
      >
        <Text style={{ fontSize: 14, color: chosen ? color.container : color.textPrimary }}>{pinYin}</Text>
      </TouchableOpacity>
    );
  };

  private renderEmpty() {
    const { emptyView, emptyTStyle, emptyStyle } = this.props;
    const style = emptyStyle ?? { height: this.state.height };
    return <>{emptyView ?? <EmptyDataView style={style} emptyTStyle={emptyTStyle} />}</>;
  }

  private renderFooter() {
    return (
      <View>
        <DividerLine />
        <Text style={styles.footer}>已加载全部数据</Text>
      </View>
    );
  }

  render() {
    const { sectionData, sectionHeight = 0, style, width = this.windowWidth, callbackRefresh } = this.props;
    const { title, flashes } = this.state;
    return (
      <View style={styles.fill}>
        <SectionList
          ref={this.list}
          sections={sectionData}
          renderItem={this.props.renderItem}
          renderSectionHeader={this.props.renderSectionHeader}
          ItemSeparatorComponent={this.props.ItemSeparatorComponent ? DividerLine : null}
          ListEmptyComponent={this.renderEmpty()}
          ListFooterComponent={sectionData.length ? this.renderFooter() : null}
          showsVerticalScrollIndicator={false}
          refreshing={false}
          onRefresh={() => callbackRefresh?.()}
          onLayout={({ nativeEvent: { layout } }) =>
            this.setState(({ height }) => ({ height: Math.max(height, layout.height) }))
          }
          style={[styles.fill, style]}
          contentContainerStyle={this.props.contentContainerStyle}
        />
        {/* One ground under all letters: of circles the heads of the sections would show between them. */}
        <View style={[styles.letters, { top: sectionHeight }]}>{sectionData.map(this.renderLetter)}</View>
        {flashes && (
          <View style={[styles.flash, { width, height: this.windowHeight }]}>
            <View style={styles.flashBox}>
              <Text style={styles.flashText}>{title}</Text>
            </View>
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  letters: { position: 'absolute', right: 5, borderRadius: 10, backgroundColor: color.container },
  letter: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  footer: { margin: 10, fontSize: 14, textAlign: 'center', color: color.refreshFooterText },
  flash: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  flashBox: { paddingVertical: 20, paddingHorizontal: 30, borderRadius: 10, backgroundColor: '#aaa' },
  flashText: { fontSize: 25, color: '#fff' },
  filled: { backgroundColor: color.primary },
});
