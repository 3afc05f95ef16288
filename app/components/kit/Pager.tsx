import {
  Children,
  type ReactElement,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lessMotion } from './lessMotion';
import { scrollsSideways } from './scrollers';
import { usePan } from './usePan';
import { elementOf, web } from './web';

export interface PagerHandle {
  readonly page: number;
  goToPage(page: number, animated?: boolean): void;
  /** So many pages on; a loop leads from the last one to the first. */
  turn(pages: number, animated?: boolean): void;
}

interface PagerProps {
  children?: ReactNode;
  initialPage?: number;
  /**
   * Number of the first page, 0 unless stated. Pages that are put before it have lower ones: what is in view, or on its
   * way, does not notice. Not for a loop.
   */
  firstPage?: number;
  /** Leads on from the last page to the first. */
  loop?: boolean;
  /** Pages change through `goToPage` alone. */
  locked?: boolean;
  /** How many neighbours of the shown page are built in advance; a page once built stays. */
  siblings?: number;
  /** Called when another page has come to rest, or is on its way after a swipe. */
  onPageChange?: (page: number) => void;
  /** Position between the pages while they move: 0.5 is half way from the first to the second. */
  onProgress?: (position: number, animated: boolean) => void;
  onDragStart?: () => void;
  onDragEnd?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PagerHandle>;
}

const TURN = 'transform 280ms cubic-bezier(0.2, 0.8, 0.3, 1)';
/** Speed that turns the page whatever the way was. */
const FLICK = 0.3;
/** Past the ends the page follows with this share of the finger's way. */
const RESISTANCE = 0.3;

/** Full-width pages side by side, turned by a swipe. */
export function Pager(props: PagerProps) {
  const { initialPage = 0, firstPage = 0, loop = false, locked = false, siblings = 0, style } = props;
  const pages = Children.toArray(props.children) as ReactElement[];
  const count = pages.length;
  const lastPage = firstPage + count - 1;
  const [built, setBuilt] = useState(() => new Set([pages[initialPage - firstPage]?.key]));
  const viewport = useRef<View>(null);
  const strip = useRef<HTMLDivElement>(null);
  // Counts on beyond the last page while looping; only the remainder names a page.
  const position = useRef(initialPage);
  /** Page that the pager has turned to before it was built. */
  const awaited = useRef<number>(undefined);
  const isPlaced = useRef(false);
  const latest = useRef(props);
  latest.current = props;

  const pageAt = (at: number) => {
    if (!count) return 0;
    return loop ? ((Math.round(at) % count) + count) % count : Math.round(at);
  };

  const build = (...wanted: number[]) => {
    const missing = wanted
      .map((page) => pages[(loop ? pageAt(page) : page) - firstPage]?.key)
      .filter((key) => key !== undefined && !built.has(key));
    if (missing.length) setBuilt((known) => new Set([...known, ...missing]));
  };

  const buildAround = (page: number) =>
    build(page, ...Array.from({ length: siblings }, (_, n) => [page - n - 1, page + n + 1]).flat());

  const place = (at: number, animated: boolean, from = at) => {
    const node = strip.current;
    if (!node) return;
    if (loop && count > 1) {
      // Each page stands at whichever of its places is nearest to the way of this move.
      const middle = (at + from) / 2;
      for (const [page, element] of [...node.children].entries()) {
        const rounds = Math.round((middle - page) / count);
        (element as HTMLElement).style.transform = rounds ? `translateX(${rounds * count * 100}%)` : '';
      }
    }
    node.style.transition = animated && !lessMotion() ? TURN : 'none';
    node.style.transform = `translateX(${-at * 100}%)`;
    latest.current.onProgress?.(at, animated);
  };

  /** Only the page in sight takes taps and the focus. */
  const letIn = (page: number) => {
    for (const [at, element] of [...(strip.current?.children ?? [])].entries()) {
      const isOut = at + firstPage !== page;
      if ((element as HTMLElement).inert !== isOut) (element as HTMLElement).inert = isOut;
    }
  };
  // Pages may have been added, or put in another order.
  useLayoutEffect(() => letIn(pageAt(position.current)));

  const settle = (target: number, animated: boolean, from = position.current) => {
    const before = loop ? pageAt(position.current) : position.current;
    const bounded = loop ? target : Math.max(firstPage, Math.min(lastPage, target));
    position.current = bounded;
    const page = pageAt(bounded);
    const isThere = built.has(pages[page - firstPage]?.key);
    buildAround(bounded);
    place(bounded, animated, from);
    letIn(page);
    if (page === before) return;
    awaited.current = isThere ? undefined : page;
    if (isThere) latest.current.onPageChange?.(page);
  };

  // Whoever hears of a change finds the page and its references in place.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page is there once it has been built
  useLayoutEffect(() => {
    const page = awaited.current;
    awaited.current = undefined;
    if (page !== undefined) latest.current.onPageChange?.(page);
  }, [built]);

  useImperativeHandle(props.ref, () => ({
    get page() {
      return pageAt(position.current);
    },
    goToPage: (page, animated = true) =>
      settle(loop ? position.current + page - pageAt(position.current) : page, animated),
    turn: (by, animated = true) => settle(position.current + by, animated),
  }));

  // Pages that went away leave the pager on the last one, and what has none yet waits; a loop puts its pages in order.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new number of pages moves them
  useLayoutEffect(() => {
    const at = position.current;
    const isKept = isPlaced.current && props.firstPage !== undefined;
    if (isKept && at >= firstPage && at <= lastPage) return buildAround(at);
    if (count) settle(at, false);
    isPlaced.current = count > 0;
  }, [count]);

  const dragged = useRef(0);
  usePan(
    viewport,
    !locked &&
      count > 1 && {
        axis: 'x',
        accept: (pan) => !scrollsSideways(pan.target, elementOf(viewport.current), pan.dx),
        start(pan) {
          build(position.current + (pan.dx < 0 ? 1 : -1));
          latest.current.onDragStart?.();
        },
        move(pan) {
          const width = elementOf(viewport.current)?.offsetWidth || 1;
          let at = position.current - Math.max(-1, Math.min(1, pan.dx / width));
          if (!loop && at < firstPage) at = firstPage + (at - firstPage) * RESISTANCE;
          if (!loop && at > lastPage) at = lastPage + (at - lastPage) * RESISTANCE;
          build(position.current + (pan.dx < 0 ? 1 : -1));
          dragged.current = at;
          place(at, false);
        },
        end(pan) {
          const way = dragged.current - position.current;
          const flicked = Math.abs(pan.vx) > FLICK && Math.sign(-pan.vx) === Math.sign(way);
          const step = flicked || Math.abs(way) > 0.5 ? Math.sign(way) : 0;
          settle(position.current + step, true, dragged.current);
          latest.current.onDragEnd?.();
        },
      },
  );

  return (
    <View ref={viewport} style={[styles.viewport, style]}>
      <div
        ref={strip}
        style={{
          display: 'flex',
          flex: '1 1 auto',
          minHeight: 0,
          willChange: 'transform',
          ...(firstPage && { position: 'relative', left: `${firstPage * 100}%` }),
        }}
      >
        {pages.map((page) => (
          <View key={page.key} style={[styles.page, web({ flex: '0 0 100%' })]}>
            {built.has(page.key) ? page : null}
          </View>
        ))}
      </div>
    </View>
  );
}

const styles = StyleSheet.create({
  // The browser must not scroll it to a field that takes the focus in another page.
  viewport: web({ overflow: 'clip' }),
  page: { overflow: 'hidden' },
});
