import { afterFrame } from '@app/components/kit/afterFrame';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { web } from '@app/components/kit/web';
import { Component, type CSSProperties, createRef, type ReactNode } from 'react';
import { followPull } from './pullGesture';
import { pullRules, zoneAt } from './pullRules';

interface PullPageProps {
  /** Lies above the page, as high as the screen, and is pulled down over it. */
  renderTop: (isShown: boolean) => ReactNode;
  children: ReactNode;
  onRefresh: () => void;
  /** The top screen comes, or goes. */
  onTopScreen: (isShown: boolean) => void;
  /** Offset of the page; negative while it is pulled down. */
  onMove: (offset: number) => void;
}

const TIME = 300;
const MOTION = `transform ${TIME}ms cubic-bezier(0.2, 0.8, 0.3, 1)`;
/** The whole screen, with or without the bar of the tabs. */
const SCREEN = '100svh';

/** A page that a short pull refreshes and a long one takes away from under the screen above it. */
export class PullPage extends Component<PullPageProps, { isTopShown: boolean }> {
  state = { isTopShown: false };
  isTopShown = false;
  private frame = createRef<HTMLDivElement>();
  private slider = createRef<HTMLDivElement>();
  private scroller = createRef<PullScrollView>();
  private gesture?: ReturnType<typeof followPull>;
  /** How far the page stands below its place, or stood when it was let go. */
  private way = 0;
  private arrival?: ReturnType<typeof setTimeout>;
  private hold?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    const scroller = this.scroller.current!.getScrollableNode();
    this.gesture = followPull(this.frame.current!, scroller, {
      grab: this.grab,
      pull: this.pull,
      release: this.release,
    });
  }

  componentWillUnmount() {
    this.gesture?.detach();
    clearTimeout(this.arrival);
    clearTimeout(this.hold);
  }

  private place(to: string, isAnimated: boolean) {
    const { style } = this.slider.current!;
    style.transition = isAnimated ? MOTION : 'none';
    style.transform = `translateY(${to})`;
  }

  private grab = () => {
    if (this.isTopShown) return undefined;
    if (!this.arrival) return 0;
    clearTimeout(this.arrival);
    this.arrival = undefined;
    this.way = new DOMMatrixReadOnly(getComputedStyle(this.slider.current!).transform).m42;
    this.place(`${this.way}px`, false);
    return this.way;
  };

  private pull = (way: number) => {
    this.way = way;
    this.place(`${way}px`, false);
    this.props.onMove(-way);
    const { hold } = pullRules();
    clearTimeout(this.hold);
    if (hold && way > 0) this.hold = setTimeout(this.release, hold);
  };

  private release = () => {
    clearTimeout(this.hold);
    this.gesture?.drop();
    const zone = zoneAt(this.way);
    if (zone === 'top') return this.showTop();
    this.comeBack();
    if (zone === 'refresh') afterFrame(this.props.onRefresh);
  };

  private comeBack() {
    if (this.way === 0) return;
    this.place('0px', true);
    this.arrival = setTimeout(() => {
      this.arrival = undefined;
      this.way = 0;
      this.props.onMove(0);
    }, TIME);
  }

  private showTop() {
    this.isTopShown = true;
    this.place(SCREEN, true);
    this.props.onTopScreen(true);
    afterFrame(() => this.setState({ isTopShown: this.isTopShown }));
  }

  /** Back from the top screen to the page. */
  leaveTop(isAnimated = true) {
    if (!this.isTopShown) return;
    this.isTopShown = false;
    this.props.onTopScreen(false);
    if (isAnimated) {
      this.comeBack();
    } else {
      this.way = 0;
      this.place('0px', false);
      this.props.onMove(0);
    }
    afterFrame(() => this.setState({ isTopShown: this.isTopShown }));
  }

  render() {
    const { isTopShown } = this.state;
    return (
      <div ref={this.frame} style={styles.frame}>
        <div ref={this.slider} style={styles.slider}>
          <div inert={!isTopShown} style={styles.top}>
            {this.props.renderTop(isTopShown)}
          </div>
          <div inert={isTopShown} style={styles.page}>
            <PullScrollView
              ref={this.scroller}
              style={scrollerStyle}
              showsVerticalScrollIndicator={false}
              onScroll={({ nativeEvent }) => this.way === 0 && this.props.onMove(nativeEvent.contentOffset.y)}
            >
              {this.props.children}
            </PullScrollView>
          </div>
        </div>
      </div>
    );
  }
}

const column: CSSProperties = { display: 'flex', flexDirection: 'column' };
const styles: Record<string, CSSProperties> = {
  frame: { position: 'relative', flex: 1, minHeight: 0, overflow: 'hidden' },
  slider: { ...column, position: 'absolute', inset: 0, willChange: 'transform' },
  top: { ...column, position: 'absolute', left: 0, right: 0, bottom: '100%', height: SCREEN },
  page: { ...column, flex: 1, minHeight: 0 },
};
const scrollerStyle = [{ flex: 1 }, web({ overscrollBehavior: 'none' })];
