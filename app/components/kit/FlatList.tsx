import { color } from '@app/services/theme';
import {
  Component,
  type ComponentType,
  createElement,
  createRef,
  isValidElement,
  type ReactElement,
  type ReactNode,
} from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  type CacheSnapshot,
  type CustomContainerComponentProps,
  Virtualizer,
  type VirtualizerHandle,
} from 'virtua';
import { rowsMoved } from './hastyTaps';
import { Part } from './Part';
import { PullScrollView, type PullScrollViewProps, type ScrollEvent } from './PullScrollView';
import { elementOf } from './web';

/** A piece beside the rows: an element, or a component to make one from. */
export type ListPiece = ComponentType<any> | ReactElement | null;

export interface FlatListProps<T> extends Omit<PullScrollViewProps, 'children'> {
  /** Anything but a list counts as an empty one. */
  data: readonly T[] | null | undefined;
  renderItem: (row: { item: T; index: number }) => ReactNode;
  /** What a row is known by, whatever its place is. Absent: the `id` or `code` of its record. */
  keyExtractor?: (item: T, index: number) => string | number;
  ListHeaderComponent?: ListPiece;
  ListFooterComponent?: ListPiece;
  ListEmptyComponent?: ListPiece;
  ItemSeparatorComponent?: ListPiece;
  /** Cells side by side; each takes an equal share of the width. */
  numColumns?: number;
  /** Places of the rows when they are known beforehand: jumps are exact then before a row was drawn. */
  getItemLayout?: (data: readonly T[], index: number) => { length: number; offset: number };
  /** A guess until the first rows are measured: too low a one draws rows only to drop them. */
  usualRowHeight?: number;
  initialScrollIndex?: number;
  onEndReached?: (info: { distanceFromEnd: number }) => void;
  /** In visible lengths. */
  onEndReachedThreshold?: number;
  /** Told the height of what is visible, when it has changed. Spares the extra layout that `onLayout` costs. */
  onHeight?: (height: number) => void;
}

interface Jump {
  index: number;
  animated?: boolean;
  /** 0 puts the row at the start of what is visible, 0.5 in the middle, 1 at the end. */
  viewPosition?: number;
  /** Space left before the row. */
  viewOffset?: number;
}

/**
 * How far beyond the visible rows others are drawn, so that a throw finds them there. A list that opens has few: the
 * others follow when a finger comes down, or a moment later.
 */
const AHEAD = 600;
const AHEAD_AT_FIRST = 100;
const MOMENT = 1000;
/**
 * What the rows start from: no sizes yet, and a guess for all. An `itemSize` would stay the guess for good, and of ten
 * high rows that a page of data brings all would be drawn at once. The form is the package's own, whose version is
 * therefore fixed.
 */
const startingFrom = (guess: number) => [[], guess] as unknown as CacheSnapshot;
/** The longest way that a list glides to a row: every row on the way is drawn for it. */
const GLIDE = 2000;
const STOOD_STILL = 300;

/**
 * The package would have the rows let taps through until a scroll has been over for a while, on a slow phone for long:
 * a row that is tapped as soon as the list rests would not hear of it.
 */
const Rows = ({ style, ...rest }: CustomContainerComponentProps) => (
  <div {...rest} style={{ ...style, pointerEvents: undefined }} />
);

/** The row of an item is made within its part: a record that is not as expected costs no other. */
const Cell = ({ draw }: { draw: () => ReactNode }) => draw();

const styles = StyleSheet.create({
  odd: { padding: 16, fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.textSecondary },
});
/** Whoever counts the rows, or looks for one, misses none. */
const odd = <Text style={styles.odd}>此条内容无法显示</Text>;

/** What most records are known by. */
export const keyOfRecord = (item: any): unknown =>
  item?.id ?? item?.code ?? (typeof item === 'object' ? undefined : item);

/** A record that is known by nothing has its place for a key, and one that a server sends twice has both. */
function keysOf<T>(items: readonly T[], keyOf?: FlatListProps<T>['keyExtractor']) {
  const known = new Set<string>();
  return items.map((item, at) => {
    const key = `${keyOf?.(item, at) ?? keyOfRecord(item) ?? at}`;
    if (known.has(key)) return `${key} ${at}`;
    known.add(key);
    return key;
  });
}

export const renderPiece = (piece: ListPiece | undefined) =>
  piece && !isValidElement(piece) ? createElement(piece as ComponentType) : (piece as ReactElement | null);

/** List that keeps only the rows in sight, and some around them, in the page. Rows may differ in height. */
export class FlatList<T = any> extends Component<FlatListProps<T>, { startMargin: number; ahead: number }> {
  state = { startMargin: 0, ahead: AHEAD_AT_FIRST };
  private scroller = createRef<PullScrollView>();
  private scrollNode = { current: null as HTMLElement | null };
  private rows = createRef<VirtualizerHandle>();
  private body = createRef<View>();
  private sizes?: ResizeObserver;
  private soon?: ReturnType<typeof setTimeout>;
  private drawer?: { props: unknown; draw: (_: unknown, row: number) => ReactElement };
  private opening?: ReturnType<typeof setTimeout>;
  /**
   * Length and items at which the end was last reported: each reports it once. A list that does not fill its place
   * keeps its length when the first rows arrive.
   */
  private reported = '';
  private height = 0;
  /** Of the rows, for the items that they were made from; and those that were last on the screen. */
  private keys: string[] = [];
  private keyed?: readonly T[];
  private seen: string[] = [];

  componentDidMount() {
    const { initialScrollIndex = 0 } = this.props;
    this.scrollNode.current = this.getScrollableNode();
    this.sizes = new ResizeObserver(this.measure);
    this.sizes.observe(this.scrollNode.current);
    for (const touch of ['pointerdown', 'wheel', 'scroll'])
      this.scrollNode.current.addEventListener(touch, this.lookAhead, { once: true, passive: true });
    this.componentDidUpdate();
    if (initialScrollIndex > 0) this.scrollToIndex({ index: initialScrollIndex, animated: false });
  }

  componentDidUpdate({ refreshing }: Pick<FlatListProps<T>, 'refreshing'> = this.props) {
    this.tellMoved();
    // Loaded anew, as many rows of the same height are a new content, which others may follow.
    if (refreshing && !this.props.refreshing) {
      this.reported = '';
      this.checkEndSoon();
    }
    if (this.state.ahead !== AHEAD && this.items().length)
      this.opening ??= setTimeout(this.lookAhead, MOMENT);
    const body = elementOf(this.body.current);
    // The rows report their sizes themselves.
    for (const part of body?.parentElement?.children ?? []) if (part !== body) this.sizes?.observe(part);
  }

  componentWillUnmount() {
    this.sizes?.disconnect();
    clearTimeout(this.soon);
    clearTimeout(this.opening);
  }

  private lookAhead = () => {
    if (this.state.ahead !== AHEAD) this.setState({ ahead: AHEAD });
  };

  getScrollableNode = () => this.scroller.current!.getScrollableNode();

  scrollTo(target: { x?: number; y?: number; animated?: boolean }) {
    this.scroller.current?.scrollTo(target);
  }

  scrollToEnd(options?: { animated?: boolean }) {
    this.scroller.current?.scrollToEnd(options);
  }

  scrollToOffset({ offset, animated }: { offset: number; animated?: boolean }) {
    const { getItemLayout, horizontal } = this.props;
    const items = this.items();
    const next = getItemLayout ? items.findIndex((_, at) => getItemLayout(items, at).offset > offset) : 0;
    if (getItemLayout && items.length && next !== 0) {
      const index = (next < 0 ? items.length : next) - 1;
      this.scrollToIndex({ index, animated, viewOffset: getItemLayout(items, index).offset - offset });
    } else this.scrollTo({ [horizontal ? 'x' : 'y']: offset, animated });
  }

  scrollToIndex({ index, animated = true, viewPosition = 0, viewOffset = 0 }: Jump) {
    const align = viewPosition >= 1 ? 'end' : viewPosition > 0 ? 'center' : 'start';
    const row = Math.floor(index / (this.props.numColumns ?? 1));
    const rows = this.rows.current;
    if (!rows) return;
    const smooth = animated && Math.abs(rows.getItemOffset(row) - rows.scrollOffset) < GLIDE;
    rows.scrollToIndex(row, { align, smooth, offset: -viewOffset });
    // Rows that change before a glide has ended are shifted, and one that need not move would never end.
    const node = this.getScrollableNode();
    if (smooth) setTimeout(() => node.dispatchEvent(new Event('scroll')), STOOD_STILL);
  }

  private items(): readonly T[] {
    const { data } = this.props;
    return Array.isArray(data) ? data : [];
  }

  /** A tap must not reach the row that has just come into the place of another one. */
  private tellMoved() {
    const { horizontal, numColumns = 1 } = this.props;
    const { seen, keys } = this;
    this.seen = keys;
    const first = seen === keys ? -1 : seen.findIndex((key, at) => key !== keys[at]);
    if (first < 0 || horizontal) return;
    const offset = this.rows.current?.getItemOffset(Math.floor(first / numColumns)) ?? 0;
    rowsMoved(this.scrollNode.current!, elementOf(this.body.current)!.getBoundingClientRect().top + offset);
  }

  /** What stands above the rows moves them down, and a longer or shorter content has another end. */
  private measure = () => {
    const body = elementOf(this.body.current);
    const content = body?.parentElement;
    if (!body || !content) return;
    const startMargin = this.props.horizontal
      ? body.offsetLeft + content.offsetLeft
      : body.offsetTop + content.offsetTop;
    if (startMargin !== this.state.startMargin) this.setState({ startMargin });
    const height = this.scrollNode.current!.clientHeight;
    if (height !== this.height) this.props.onHeight?.(height);
    this.height = height;
    this.checkEndSoon();
  };

  private checkEndSoon = () => {
    clearTimeout(this.soon);
    this.soon = setTimeout(this.checkEnd, 50);
  };

  /** Rows stay hidden until they are measured; before that the end is only a guess. */
  private measured() {
    const last = elementOf(this.body.current)?.firstElementChild?.lastElementChild as HTMLElement | null;
    return last?.style.visibility !== 'hidden';
  }

  private checkEnd = () => {
    const { horizontal, onEndReached, onEndReachedThreshold = 0.5 } = this.props;
    const node = this.scrollNode.current;
    if (!node || !onEndReached) return;
    if (!this.measured()) return this.checkEndSoon();
    const [length, visible, at] = horizontal
      ? [node.scrollWidth, node.clientWidth, node.scrollLeft]
      : [node.scrollHeight, node.clientHeight, node.scrollTop];
    const distanceFromEnd = length - visible - at;
    const content = `${length}/${this.items().length}`;
    if (!visible || distanceFromEnd > visible * onEndReachedThreshold) this.reported = '';
    else if (this.reported !== content) {
      this.reported = content;
      onEndReached({ distanceFromEnd });
    }
  };

  private scrolled = (event: ScrollEvent) => {
    this.props.onScroll?.(event);
    this.checkEnd();
  };

  private renderRow(cells: readonly T[], first: number) {
    const { renderItem, numColumns = 1 } = this.props;
    const renderCell = (item: T, index: number) => (
      <Part instead={odd}>
        <Cell draw={() => renderItem({ item, index })} />
      </Part>
    );
    if (numColumns === 1) return renderCell(cells[0], first);
    return (
      <View style={{ flexDirection: 'row' }}>
        {Array.from({ length: numColumns }, (_, column) => (
          <View key={this.keys[first + column] ?? column} style={{ flex: 1 }}>
            {column < cells.length ? renderCell(cells[column], first + column) : null}
          </View>
        ))}
      </View>
    );
  }

  /** Rows are drawn anew when the screen draws the list, not at each step of a scroll. */
  private rowDrawer(rowCount: number) {
    if (this.drawer?.props !== this.props)
      this.drawer = { props: this.props, draw: this.newRowDrawer(rowCount) };
    return this.drawer.draw;
  }

  private newRowDrawer(rowCount: number) {
    const { keyExtractor, numColumns = 1, horizontal, ItemSeparatorComponent } = this.props;
    const items = this.items();
    const drawn = new Map<number, ReactElement>();
    if (this.keyed !== items || !this.keys.length) this.keys = keysOf(items, keyExtractor);
    this.keyed = items;
    const { keys } = this;
    return (_: unknown, row: number) => {
      const first = row * numColumns;
      const element = drawn.get(row) ?? (
        <View key={numColumns === 1 ? keys[row] : row} style={horizontal && { flexDirection: 'row' }}>
          {this.renderRow(items.slice(first, first + numColumns), first)}
          {row < rowCount - 1 ? renderPiece(ItemSeparatorComponent) : null}
        </View>
      );
      drawn.set(row, element);
      return element;
    };
  }

  render() {
    const { ListHeaderComponent, ListFooterComponent, ListEmptyComponent, ...props } = this.props;
    const { horizontal, getItemLayout, usualRowHeight = 80, numColumns = 1 } = props;
    const items = this.items();
    const rowCount = Math.ceil(items.length / numColumns);
    if (!rowCount) this.keys = [];
    return (
      <PullScrollView {...props} ref={this.scroller} onScroll={this.scrolled}>
        {renderPiece(ListHeaderComponent)}
        <View ref={this.body} style={horizontal && { flexDirection: 'row', height: '100%' }}>
          {rowCount ? (
            <Virtualizer
              ref={this.rows}
              as={Rows}
              scrollRef={this.scrollNode}
              data={{ length: rowCount }}
              horizontal={!!horizontal}
              startMargin={this.state.startMargin}
              bufferSize={this.state.ahead}
              itemSize={getItemLayout?.(items, 0).length}
              cache={getItemLayout ? undefined : startingFrom(usualRowHeight)}
              onResize={this.checkEndSoon}
            >
              {this.rowDrawer(rowCount)}
            </Virtualizer>
          ) : (
            renderPiece(ListEmptyComponent)
          )}
        </View>
        {renderPiece(ListFooterComponent)}
      </PullScrollView>
    );
  }
}
