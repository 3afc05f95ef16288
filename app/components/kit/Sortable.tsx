import { Component, createRef, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { attachPan, type Pan, type PanHandlers } from './pan';
import { scrollerFor } from './scrollers';
import { moved, type Place, placesOf, type Size, targetOf } from './sortLayout';
import { elementOf, web } from './web';

export interface SortableRow<T> {
  item: T;
  /** Displayed position, also while another row passes. */
  index: number;
  /** The row is being dragged. */
  active: boolean;
}

/** Long press that picks a row up. */
const HOLD_MS = 350;

interface SortableProps<T> {
  data: readonly T[];
  renderRow: (row: SortableRow<T>) => ReactNode;
  /** What orders name a row by; absent: its position in `data`. */
  keyOf?: (item: T, at: number) => string;
  /** More than one makes a grid of equal cells. */
  columns?: number;
  sortingEnabled?: boolean;
  /** Rows are picked up at once, but only by a `DragHandle` in them. */
  byHandle?: boolean;
  /** A locked row is never picked up, and makes way without a movement. */
  isLocked?: (item: T) => boolean;
  /** Where the row may be held instead, as its distance from the top of the list. */
  limit?: (index: number, top: number) => number;
  /** Each change of the order while a row is dragged, as the keys in displayed order. */
  onOrderChange?: (keys: string[]) => void;
  /** The row was dropped. */
  onRelease?: (key: string, keys: string[]) => void;
  style?: StyleProp<ViewStyle>;
}

interface Drag {
  /** Position in the order at which the row was picked up. */
  from: number;
  to: number;
}

interface SortableState<T> {
  data: readonly T[];
  /** Rows of `data` in displayed order. */
  order: number[];
  drag?: Drag;
}

const SLIDE = 'transform 180ms ease-out';
/** The page scrolls by itself when a row is held this near to its edge. */
const EDGE = 60;

const sameRows = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((row, at) => row === other[at]);

/**
 * Rows or cells that a long press picks up and a drag puts into another order. New rows in `data` start a new
 * order. It does not scroll itself: put it into a scroll view.
 */
export class Sortable<T> extends Component<SortableProps<T>, SortableState<T>> {
  state: SortableState<T> = { data: [], order: [] };
  private frame = createRef<View>();
  private detach?: () => void;
  private sizes: Size[] = [];
  private scroller: HTMLElement | null = null;
  private scrolled = 0;
  private frameId = 0;
  private latest?: Pan;

  static getDerivedStateFromProps<T>({ data }: SortableProps<T>, state: SortableState<T>) {
    if (sameRows(data, state.data)) return null;
    return { data, order: data.map((_, at) => at), drag: undefined };
  }

  componentDidMount() {
    const frame = elementOf(this.frame.current)!;
    this.detach = attachPan(frame, () => (this.props.sortingEnabled ?? true) && this.pan());
  }

  componentDidUpdate(_: SortableProps<T>, before: SortableState<T>) {
    if (before.drag && !this.state.drag) this.rest();
  }

  componentWillUnmount() {
    cancelAnimationFrame(this.frameId);
    this.detach?.();
  }

  private cells = () => [...elementOf(this.frame.current)!.children] as HTMLElement[];

  private keys(order = this.shownOrder()) {
    const { data, keyOf } = this.props;
    return order.map((at) => (keyOf ? keyOf(data[at], at) : String(at)));
  }

  private shownOrder({ order, drag } = this.state) {
    return drag ? moved(order, drag.from, drag.to) : order;
  }

  /** Without a drag the rows lie where the page puts them. */
  private rest() {
    for (const cell of this.cells()) {
      cell.style.transition = 'none';
      cell.style.transform = '';
    }
  }

  private pickable(pan: Pan) {
    const { byHandle, isLocked, data } = this.props;
    if (this.state.drag || (byHandle && !pan.target.closest('[data-drag-handle]'))) return -1;
    const from = this.cells().findIndex((cell) => cell.contains(pan.target));
    return from >= 0 && !isLocked?.(data[this.state.order[from]]) ? from : -1;
  }

  private pan(): PanHandlers {
    return {
      hold: this.props.byHandle ? undefined : HOLD_MS,
      accept: (pan) => this.pickable(pan) >= 0,
      start: (pan) => {
        const from = this.pickable(pan);
        const frame = elementOf(this.frame.current)!;
        this.sizes = this.cells().map(({ offsetWidth, offsetHeight }) => ({
          width: offsetWidth,
          height: offsetHeight,
        }));
        this.scroller = scrollerFor(frame, null, 'y', 1) ?? scrollerFor(frame, null, 'y', -1);
        this.scrolled = this.scroller?.scrollTop ?? 0;
        this.latest = pan;
        this.setState({ drag: { from, to: from } });
        this.frameId = requestAnimationFrame(this.scrollAtEdge);
      },
      move: (pan) => {
        this.latest = pan;
        this.follow();
      },
      end: () => this.drop(),
    };
  }

  /** Where the row is held, from the top left corner of the list. */
  private held(from: number): Place {
    const { columns = 1, limit } = this.props;
    const place = placesOf(this.sizes, columns)[from];
    const { dx, dy } = this.latest!;
    const y = place.y + dy + (this.scroller ? this.scroller.scrollTop - this.scrolled : 0);
    return { x: columns > 1 ? place.x + dx : 0, y: limit ? limit(from, y) : y };
  }

  private follow() {
    const { columns = 1 } = this.props;
    const { drag } = this.state;
    if (!drag || !this.latest) return;
    const held = this.held(drag.from);
    const to = targetOf(this.sizes, drag.from, held, columns);
    this.arrange(drag.from, to, held, false);
    if (to === drag.to) return;
    const next = { ...drag, to };
    this.setState({ drag: next });
    this.props.onOrderChange?.(this.keys(this.shownOrder({ ...this.state, drag: next })));
  }

  /** Moves the rows out of the way of the dragged one, and that one to where it is held. */
  private arrange(from: number, to: number, held: Place, settle: boolean) {
    const { columns = 1, isLocked, data } = this.props;
    const before = placesOf(this.sizes, columns);
    const after = placesOf(moved(this.sizes, from, to), columns);
    const positions = moved(
      this.sizes.map((_, at) => at),
      from,
      to,
    );
    for (const [at, cell] of this.cells().entries()) {
      const place = at === from ? held : after[positions.indexOf(at)];
      const still = (at === from && !settle) || isLocked?.(data[this.state.order[at]]);
      cell.style.transition = still ? 'none' : SLIDE;
      cell.style.transform = `translate(${place.x - before[at].x}px, ${place.y - before[at].y}px)`;
    }
  }

  private scrollAtEdge = () => {
    const box = this.scroller?.getBoundingClientRect();
    if (this.scroller && box && this.latest) {
      const { y } = this.latest;
      const by = Math.min(0, y - box.top - EDGE) + Math.max(0, y - box.bottom + EDGE);
      if (by) {
        this.scroller.scrollTop += by / 6;
        this.follow();
      }
    }
    this.frameId = requestAnimationFrame(this.scrollAtEdge);
  };

  private drop() {
    cancelAnimationFrame(this.frameId);
    const { drag, data, order } = this.state;
    if (!drag) return;
    const { from, to } = drag;
    const place = placesOf(moved(this.sizes, from, to), this.props.columns ?? 1)[to];
    this.arrange(from, to, place, true);
    const next = this.shownOrder();
    const keys = this.keys(next);
    const key = this.keys(order)[from];
    setTimeout(() => {
      if (this.state.data === data) this.setState({ order: next, drag: undefined });
      this.props.onRelease?.(key, keys);
    }, 180);
  }

  render() {
    const { renderRow, columns = 1, style } = this.props;
    const { data, order, drag } = this.state;
    const shown = this.shownOrder();
    const names = this.keys(order);
    return (
      <View
        ref={this.frame}
        style={[
          web({ userSelect: 'none', WebkitTouchCallout: 'none' }),
          columns > 1 && { flexDirection: 'row', flexWrap: 'wrap' },
          style,
        ]}
      >
        {order.map((row, at) => {
          const active = drag?.from === at;
          return (
            <View
              key={names[at]}
              style={[
                columns > 1 && { width: `${100 / columns}%` },
                web({ transitionProperty: 'filter', transitionDuration: '300ms' }),
                active && web({ zIndex: 2, filter: 'drop-shadow(0 5px 9px rgba(0,0,0,0.22))' }),
              ]}
            >
              {renderRow({ item: data[row], index: shown.indexOf(row), active })}
            </View>
          );
        })}
      </View>
    );
  }
}
