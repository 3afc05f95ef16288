import { color } from '@app/services/theme';
import { Component, createRef, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { attachPan, type PanHandlers } from './pan';
import { elementOf } from './web';

interface SwipeRowProps {
  /** How far the row opens to the left, as a negative number of points. */
  rightOpenValue: number;
  /** What lies behind the right end of the row, in a box as wide as the opening. */
  hidden: ReactNode;
  /** The row cannot be swiped. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Only one row is open at a time. */
let open: SwipeRow | undefined;

/** Row that a swipe to the left opens. A tap on it, a scroll and the opening of another row close it. */
export class SwipeRow extends Component<SwipeRowProps> {
  private frame = createRef<View>();
  private front = createRef<View>();
  private back = createRef<View>();
  private detach?: () => void;
  private from = 0;
  private at = 0;

  componentDidMount() {
    const frame = elementOf(this.frame.current)!;
    this.detach = attachPan(frame, () => !this.props.disabled && this.pan);
    frame.addEventListener('click', this.clicked, true);
  }

  componentWillUnmount() {
    this.detach?.();
    if (open === this) this.close();
  }

  close = () => {
    if (open === this) open = undefined;
    document.removeEventListener('scroll', this.close, true);
    this.place(0, true);
  };

  private place(at: number, animated: boolean) {
    this.at = at;
    const front = elementOf(this.front.current);
    if (!front) return;
    front.style.transition = animated ? 'transform 220ms ease-out' : 'none';
    front.style.transform = at ? `translateX(${at}px)` : '';
    // Behind a closed row nothing shows at its edges, and no key reaches it.
    const back = elementOf(this.back.current)!;
    back.style.transition = at || !animated ? 'none' : 'visibility 0s 220ms';
    back.style.visibility = at ? 'visible' : 'hidden';
  }

  private pan: PanHandlers = {
    axis: 'x',
    accept: (pan) => pan.dx < 0 || open === this,
    start: () => {
      if (open !== this) open?.close();
      this.from = this.at;
    },
    move: (pan) => {
      const { rightOpenValue } = this.props;
      const at = Math.min(0, this.from + pan.dx);
      this.place(at < rightOpenValue ? rightOpenValue + (at - rightOpenValue) * 0.3 : at, false);
    },
    end: (pan) => {
      const { rightOpenValue } = this.props;
      const opens = pan.vx < -0.3 || (pan.vx < 0.3 && this.at < rightOpenValue / 2);
      if (!opens) return this.close();
      this.place(rightOpenValue, true);
      if (open === this) return;
      open = this;
      document.addEventListener('scroll', this.close, true);
    },
  };

  /** A tap on the open row only closes it; a tap on what lies behind counts and closes, too. */
  private clicked = (event: MouseEvent) => {
    if (open !== this) return;
    if (elementOf(this.front.current)?.contains(event.target as Node)) {
      event.stopPropagation();
      event.preventDefault();
    }
    this.close();
  };

  render() {
    const { hidden, rightOpenValue, style, children } = this.props;
    return (
      <View ref={this.frame} style={[styles.frame, style]}>
        <View ref={this.back} style={[styles.hidden, { width: -rightOpenValue }]}>
          {hidden}
        </View>
        <View ref={this.front} style={styles.ground}>
          {children}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  hidden: { position: 'absolute', right: 0, top: 0, bottom: 0, visibility: 'hidden' },
  ground: { backgroundColor: color.container },
});
