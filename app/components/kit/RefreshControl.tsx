import { color } from '@app/services/theme';
import { Component, createRef, type ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { appear } from './appear';
import { attachPan, type PanHandlers } from './pan';
import { scrollerFor } from './scrollers';
import { elementOf, web } from './web';

export interface RefreshControlProps {
  /** Shows the spinner. */
  refreshing: boolean;
  /** Called when the content was pulled far enough and let go. */
  onRefresh?: () => void;
  /** That of the scroll view, which gives it to its control. */
  style?: StyleProp<ViewStyle>;
  /** The scroller; a scroll view that gets this control puts itself here. */
  children?: ReactNode;
}

/** Long contents shrink alone: a row of filters above them would be squeezed to nothing otherwise. */
export const GIVES_WAY = 10_000;
/** Height of the gap that the spinner stands in. */
const GAP = 56;
const FARTHEST = 130;
const SPINNER = '#888888';

/** The further the content is pulled, the less it follows. */
const follow = (way: number) => FARTHEST * (1 - Math.exp(-Math.max(0, way) / (FARTHEST * 1.8)));

/** Pull-down refresh around a scroller, by finger and by mouse. */
export class RefreshControl extends Component<RefreshControlProps, { pulling: boolean }> {
  state = { pulling: false };
  private frame = createRef<View>();
  private content = createRef<View>();
  private ring = createRef<SVGCircleElement>();
  private pulled = 0;
  /** What loads again by itself leaves the rows where they are: a tap would hit the wrong one. */
  private byFinger = false;
  private detach?: () => void;
  private timer?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.detach = attachPan(elementOf(this.frame.current)!, () => this.pan);
  }

  componentDidUpdate(before: RefreshControlProps) {
    if (before.refreshing !== this.props.refreshing) this.rest();
  }

  componentWillUnmount() {
    this.detach?.();
    clearTimeout(this.timer);
  }

  private place(at: number, animated: boolean) {
    const node = elementOf(this.content.current);
    if (!node) return;
    node.style.transition = animated ? 'transform 220ms ease-out' : 'none';
    node.style.transform = at ? `translateY(${at}px)` : '';
    this.ring.current?.setAttribute('stroke-dashoffset', String(1 - Math.min(1, at / GAP)));
  }

  private rest = () => {
    if (!this.byFinger) return;
    this.byFinger = this.props.refreshing;
    this.place(this.props.refreshing ? GAP : 0, true);
  };

  private pan: PanHandlers = {
    axis: 'y',
    // A page around the list that can still follow the finger goes first.
    accept: (pan) => pan.dy > 0 && !this.props.refreshing && !scrollerFor(pan.target, null, 'y', pan.dy),
    start: () => this.setState({ pulling: true }),
    move: (pan) => {
      this.pulled = follow(pan.dy);
      this.place(this.pulled, false);
    },
    end: () => {
      this.setState({ pulling: false });
      if (this.pulled < GAP) return this.place(0, true);
      this.byFinger = true;
      this.place(GAP, true);
      this.props.onRefresh?.();
      // A screen that does not start to load lets the content go back.
      this.timer = setTimeout(this.rest, 100);
    },
  };

  private renderSpinner() {
    if (this.props.refreshing) return <ActivityIndicator color={SPINNER} size={24} />;
    return (
      <svg width="24" height="24" viewBox="0 0 24 24" style={{ transform: 'rotate(-90deg)' }}>
        <circle
          ref={this.ring}
          cx="12"
          cy="12"
          r="9"
          fill="none"
          stroke={SPINNER}
          strokeWidth="2.5"
          strokeLinecap="round"
          pathLength={1}
          strokeDasharray="1"
          strokeDashoffset="1"
        />
      </svg>
    );
  }

  render() {
    const { refreshing, style, children } = this.props;
    const isOver = refreshing && !this.byFinger;
    return (
      <View ref={this.frame} style={[styles.frame, style]}>
        {refreshing || this.state.pulling ? (
          <View
            style={[styles.gap, isOver && styles.over]}
            pointerEvents="none"
            testID={refreshing ? 'refreshing' : undefined}
          >
            <View style={isOver && [styles.disc, styles.ground]}>{this.renderSpinner()}</View>
          </View>
        ) : null}
        <View ref={this.content} style={styles.content}>
          {children}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: GIVES_WAY, overflow: 'hidden' },
  gap: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: GAP,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Only for a wait that one notices.
  over: {
    zIndex: 1,
    animationKeyframes: appear,
    animationDuration: '200ms',
    animationDelay: '400ms',
    animationFillMode: 'backwards',
  },
  disc: { padding: 6, borderRadius: 18, ...web({ boxShadow: '0 1px 6px rgba(0,0,0,0.2)' }) },
  content: { flexGrow: 1, flexShrink: 1 },
  ground: { backgroundColor: color.container },
});
