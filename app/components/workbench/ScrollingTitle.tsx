import { animateNumber, linear } from '@app/components/kit/animateNumber';
import { elementOf } from '@app/components/kit/web';
import { Component, createRef, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

interface ScrollingTitleProps {
  title?: ReactNode;
  style?: StyleProp<TextStyle>;
}

const REST = 3000;
/** Points a second. */
const SPEED = 15;

/** One line of text that wanders to its end when it does not fit, and starts anew. */
export class ScrollingTitle extends Component<ScrollingTitleProps> {
  private strip = createRef<View>();
  private offset = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private stop?: () => void;

  componentDidMount() {
    this.wait(this.move);
  }

  componentDidUpdate({ title }: ScrollingTitleProps) {
    if (title === this.props.title) return;
    this.stop?.();
    this.place(0);
    this.wait(this.move);
  }

  componentWillUnmount() {
    this.stop?.();
    clearTimeout(this.timer);
  }

  private wait(next: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(next, REST);
  }

  private place = (offset: number) => {
    this.offset = offset;
    const strip = elementOf(this.strip.current);
    if (strip) strip.style.transform = `translateX(${offset}px)`;
  };

  private move = () => {
    const strip = elementOf(this.strip.current);
    const room = strip?.parentElement?.clientWidth;
    const length = (strip?.firstElementChild as HTMLElement | null)?.offsetWidth;
    if (!room || !length) return this.wait(this.move);
    if (room > length) return;
    this.stop = animateNumber({
      from: this.offset,
      to: room - length,
      duration: (1000 * (length - room)) / SPEED,
      easing: linear,
      onUpdate: this.place,
      onEnd: (finished) => finished && this.wait(this.again),
    });
  };

  private again = () => {
    this.place(0);
    this.wait(this.move);
  };

  render() {
    const { title, style } = this.props;
    return (
      <View style={styles.window}>
        <View ref={this.strip} style={styles.strip}>
          <Text numberOfLines={1} allowFontScaling={false} style={style}>
            {title}
          </Text>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  strip: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: 9000,
    flexDirection: 'row',
    alignItems: 'center',
  },
});
