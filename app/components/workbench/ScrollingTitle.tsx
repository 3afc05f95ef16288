import { animateNumber, linear } from '@app/components/kit/animateNumber';
import { elementOf } from '@app/components/kit/web';
import { Component, createRef, type ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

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
  private room = 0;
  private length = 0;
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
    if (!this.room || !this.length) return this.wait(this.move);
    if (this.room > this.length) return;
    this.stop = animateNumber({
      from: this.offset,
      to: this.room - this.length,
      duration: (1000 * (this.length - this.room)) / SPEED,
      easing: linear,
      onUpdate: this.place,
      onEnd: (finished) => finished && this.wait(this.again),
    });
  };

  private again = () => {
    this.place(0);
    this.wait(this.move);
  };

  private measureRoom = ({ nativeEvent }: LayoutChangeEvent) => {
    this.room = nativeEvent.layout.width;
  };

  private measureText = ({ nativeEvent }: LayoutChangeEvent) => {
    this.length = nativeEvent.layout.width;
  };

  render() {
    const { title, style } = this.props;
    return (
      <View style={styles.window} onLayout={this.measureRoom}>
        <View ref={this.strip} style={styles.strip}>
          <Text numberOfLines={1} allowFontScaling={false} onLayout={this.measureText} style={style}>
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
