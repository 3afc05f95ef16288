import { appStyles, color } from '@app/services/theme';
import { Component, createRef, type ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableWithoutFeedback,
  View,
} from 'react-native';
import { attachPan, type PanHandlers } from './pan';
import { elementOf, web } from './web';

export interface WheelOption {
  label: ReactNode;
  value: string | number;
}

interface WheelProps {
  options: readonly WheelOption[];
  value?: string | number;
  onChange(value: string | number): void;
  /** What a screen reader calls it. */
  label?: string;
  itemStyle?: StyleProp<TextStyle>;
  /** Of the width, against the other wheels; absent: 1. */
  share?: number;
}

const ROW = 36;
const ROWS = 7;
/** A throw goes on for about this many milliseconds of its speed. */
const THROW = 180;
/** Rows that are drawn on both sides of the middle one, more than a throw passes. */
const AHEAD = 40;

/** One column of a picker: turned by finger, mouse, mouse wheel or arrow keys, and by a tap on a row. */
export class Wheel extends Component<WheelProps, { middle: number }> {
  /** Of the drawn rows. */
  state = { middle: this.index() };
  private frame = createRef<View>();
  private strip = createRef<View>();
  private detach?: () => void;
  private from = 0;
  private turned = 0;

  componentDidMount() {
    const frame = elementOf(this.frame.current)!;
    this.detach = attachPan(frame, () => this.pan);
    frame.addEventListener('wheel', this.wheel, { passive: false });
    frame.addEventListener('keydown', this.press);
    this.place(this.index(), false);
  }

  componentDidUpdate(before: WheelProps) {
    // The same value may stand in another row of other options.
    if (before.value !== this.props.value || this.index(before) !== this.index()) {
      this.place(this.index(), true);
    }
    const frame = elementOf(this.frame.current);
    const chosen = frame?.querySelector<HTMLElement>('[aria-checked="true"]');
    if (frame?.contains(document.activeElement)) chosen?.focus({ preventScroll: true });
  }

  componentWillUnmount() {
    this.detach?.();
  }

  private index({ options, value } = this.props) {
    return Math.max(
      0,
      options.findIndex((option) => option.value === value),
    );
  }

  /** Puts the row into the middle; a fraction stands between two rows. */
  private place(row: number, animated: boolean) {
    const strip = elementOf(this.strip.current);
    if (!strip) return;
    const way = Math.abs(row - this.state.middle);
    if (way > AHEAD / 4) this.setState({ middle: Math.round(row) });
    strip.style.transition =
      animated && way < AHEAD ? 'transform 360ms cubic-bezier(0.2, 0.7, 0.3, 1)' : 'none';
    strip.style.transform = `translateY(${-row * ROW}px)`;
  }

  private select(row: number) {
    const { options, onChange } = this.props;
    const bounded = Math.max(0, Math.min(options.length - 1, Math.round(row)));
    this.place(bounded, true);
    if (options[bounded] && bounded !== this.index()) onChange(options[bounded].value);
  }

  private pan: PanHandlers = {
    axis: 'y',
    start: () => {
      // It may still be turning from the last throw.
      this.from = -new DOMMatrix(getComputedStyle(elementOf(this.strip.current)!).transform).m42 / ROW;
    },
    move: (pan) => {
      const last = this.props.options.length - 1;
      const row = this.from - pan.dy / ROW;
      const bounded = Math.max(0, Math.min(last, row));
      this.place(bounded + (row - bounded) * 0.3, false);
    },
    end: (pan) => this.select(this.from - (pan.dy + pan.vy * THROW) / ROW),
  };

  private wheel = (event: WheelEvent) => {
    event.preventDefault();
    this.turned += event.deltaY;
    const rows = Math.trunc(this.turned / ROW);
    if (!rows) return;
    this.turned -= rows * ROW;
    this.select(this.index() + rows);
  };

  private press = (event: KeyboardEvent) => {
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
    if (!step) return;
    event.preventDefault();
    this.select(this.index() + step);
  };

  render() {
    const { options, itemStyle, share = 1, label } = this.props;
    const first = Math.max(0, this.state.middle - AHEAD);
    const chosen = this.index();
    const fade = (to: string) =>
      web({ backgroundImage: `linear-gradient(${to}, ${color.container}, transparent)`, opacity: 0.85 });
    return (
      <View
        ref={this.frame}
        role="radiogroup"
        aria-label={label}
        style={[styles.frame, { flexGrow: share }, web({ touchAction: 'none' })]}
      >
        <View ref={this.strip} style={{ paddingTop: above + first * ROW }}>
          {options.slice(first, this.state.middle + AHEAD + 1).map((option, at) => (
            <TouchableWithoutFeedback
              key={option.value}
              {...{ focusable: first + at === chosen }}
              onPress={() => this.select(first + at)}
            >
              <View role="radio" aria-checked={first + at === chosen} style={styles.row}>
                <Text numberOfLines={1} style={[styles.text, itemStyle]}>
                  {option.label}
                </Text>
              </View>
            </TouchableWithoutFeedback>
          ))}
        </View>
        <View pointerEvents="none" style={[styles.fade, fade('to bottom')]} />
        <View pointerEvents="none" style={styles.middle} />
        <View pointerEvents="none" style={[styles.fade, styles.below, fade('to top')]} />
      </View>
    );
  }
}

const above = ((ROWS - 1) / 2) * ROW;

const styles = StyleSheet.create({
  frame: { flex: 1, height: ROWS * ROW, overflow: 'hidden' },
  row: { height: ROW, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  // Otherwise Chinese texts stand lower than the numbers beside them.
  text: { lineHeight: ROW, fontSize: appStyles.fontSize.specialBig, color: color.textPrimary },
  fade: { position: 'absolute', left: 0, right: 0, top: 0, height: above },
  below: { top: above + ROW },
  middle: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: above,
    height: ROW,
    borderColor: color.divider,
    borderTopWidth: appStyles.cssSize.minSize,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
});
