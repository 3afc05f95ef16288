import { host } from '@app/services/native/host';
import { Component, cloneElement, createRef, type ReactElement } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { scrollByMouse } from './mouseScroll';
import { GIVES_WAY, RefreshControl, type RefreshControlProps } from './RefreshControl';
import { followScroll } from './scrollPhases';
import { elementOf, web } from './web';

export interface ScrollEvent {
  nativeEvent: {
    contentOffset: { x: number; y: number };
    contentSize: { width: number; height: number };
    layoutMeasurement: { width: number; height: number };
  };
}

type OwnNames =
  'refreshControl' | 'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollEnd';

export interface PullScrollViewProps extends Omit<ScrollViewProps, OwnNames> {
  /** With `onRefresh` alone the view brings its own control. */
  refreshing?: boolean;
  onRefresh?: () => void;
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Every 16 ms at most, unless `scrollEventThrottle` says otherwise. */
  onScroll?: (event: ScrollEvent) => void;
  onScrollBeginDrag?: (event: ScrollEvent) => void;
  onScrollEndDrag?: (event: ScrollEvent) => void;
  /** The content rests after the finger was lifted. */
  onMomentumScrollEnd?: (event: ScrollEvent) => void;
}

const eventOf = (node: HTMLElement): ScrollEvent => ({
  nativeEvent: {
    contentOffset: { x: node.scrollLeft, y: node.scrollTop },
    contentSize: { width: node.scrollWidth, height: node.scrollHeight },
    layoutMeasurement: { width: node.clientWidth, height: node.clientHeight },
  },
});

/** Held in place, but what lies around it still follows a finger that comes down here. */
const still = web({ overflowX: 'hidden', overflowY: 'hidden', overscrollBehavior: 'auto' });
/**
 * Along its own axis alone: a row in a page would hold up a finger that scrolls the page. So would a list: where that
 * has no way to go, the page around it follows.
 */
const containedX = web({ overscrollBehaviorX: 'contain' });
const givesWay = web({ flexShrink: GIVES_WAY });

/** Scroll view that reports drags and their end by finger, mouse and wheel, and can be pulled down. */
export class PullScrollView extends Component<PullScrollViewProps> {
  private view = createRef<ScrollView>();
  private unfollow?: () => void;

  componentDidMount() {
    scrollByMouse();
    const node = this.getScrollableNode();
    // The scroll view lays a `scrollTo` of its own over the element's, which others need as browsers have it.
    Reflect.deleteProperty(node, 'scrollTo');
    this.unfollow = followScroll(node, {
      drag: () => {
        // Not with every scroll: a browser scrolls a field into view when its keyboard comes.
        if (this.props.keyboardDismissMode === 'on-drag') host.Keyboard.dismiss();
        this.props.onScrollBeginDrag?.(eventOf(node));
      },
      lift: () => this.props.onScrollEndDrag?.(eventOf(node)),
      rest: () => this.props.onMomentumScrollEnd?.(eventOf(node)),
    });
  }

  componentWillUnmount() {
    this.unfollow?.();
  }

  getScrollableNode = () => elementOf(this.view.current?.getScrollableNode())!;

  scrollTo({ x, y, animated = true }: { x?: number; y?: number; animated?: boolean }) {
    this.getScrollableNode().scrollTo({ left: x, top: y, behavior: animated ? 'smooth' : 'instant' });
  }

  scrollToEnd({ animated = true }: { animated?: boolean } = {}) {
    const { scrollWidth, scrollHeight } = this.getScrollableNode();
    this.scrollTo(this.props.horizontal ? { x: scrollWidth, animated } : { y: scrollHeight, animated });
  }

  render() {
    const {
      refreshing = false,
      onRefresh,
      refreshControl,
      scrollEnabled = true,
      style,
      children,
      ...rest
    } = this.props;
    const { onScrollBeginDrag, onScrollEndDrag, onMomentumScrollEnd, keyboardDismissMode, ...scrollProps } =
      rest;
    const control =
      refreshControl ?? (onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />);
    const scroller = (
      <ScrollView
        ref={this.view}
        scrollEventThrottle={16}
        {...(scrollProps as ScrollViewProps)}
        style={[rest.horizontal ? containedX : givesWay, !control && style, !scrollEnabled && still]}
      >
        {children}
      </ScrollView>
    );
    return control ? cloneElement(control, { style }, scroller) : scroller;
  }
}
