import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { Component } from 'react';
import { Dimensions, Text, View } from 'react-native';
import { afterInteractions, type Deferred } from '../kit/afterInteractions';

interface WaterMarkProps {
  text?: string;
  textColor?: string;
  textSize?: number;
  /** Turn of the whole layer in degrees. */
  rotate?: number;
  transparency?: number;
  /** Every second row is shifted sideways. */
  staggered?: boolean;
}

const ROW_HEIGHT = 90;
const TEXT_WIDTH = 240;
const GAP = ' '.repeat(26);

/** How often the text must stand in the layer to cover a window of this size. */
export function waterMarkRows(text: string, width: number, height: number): string[] {
  const side = width + height;
  const copies = Math.max(0, Math.floor((side - 80) / TEXT_WIDTH));
  return Array(Math.floor(side / ROW_HEIGHT)).fill(Array(copies).fill(text).join(GAP));
}

/** The keyboard takes its room from the window, and leaves the marks where they are. */
function screenSize() {
  const { width, height } = Dimensions.get('window');
  return { width, height: Math.max(height, appStyles.cssSize.DeviceHeight) };
}

export class WaterMark extends Component<WaterMarkProps, { shown: boolean }> {
  static defaultProps = {
    text: '岚峰地产',
    textColor: '#c0c0c0',
    textSize: 20,
    rotate: -45,
    transparency: 0.5,
    staggered: true,
  };
  state = { shown: false };
  private waiting?: Deferred;

  componentDidMount() {
    this.waiting = afterInteractions(() => this.setState({ shown: true }));
  }

  componentWillUnmount() {
    this.waiting?.cancel();
  }

  render() {
    if (!this.state.shown) return <View />;
    const { text: mark, textColor, textSize, rotate, transparency, staggered } = this.props;
    const { width, height } = screenSize();
    const side = width + height;
    const row = {
      height: 30,
      flexShrink: 0,
      marginVertical: 40,
      fontSize: textSize,
      color: textColor,
      opacity: transparency,
      backgroundColor: 'transparent',
      // Keeps the blanks between the copies.
      whiteSpace: 'pre',
    };
    return (
      <View
        pointerEvents="none"
        style={{
          position: 'absolute',
          top: -width / 2,
          left: -height / 2,
          width: side,
          height: side,
          transform: [{ rotate: `${rotate}deg` }],
        }}
      >
        {waterMarkRows(mark!, width, height).map((text, at) => (
          <Text
            key={at}
            numberOfLines={1}
            style={[row, staggered && at % 2 === 1 && { marginHorizontal: 70 }]}
          >
            {text}
          </Text>
        ))}
      </View>
    );
  }
}

/** Name and day that the water mark of a screen carries: "ABC 2026/3/05". */
export function waterMarkText(logonName: string | undefined, date = new Date()) {
  if (!logonName) return WaterMark.defaultProps.text;
  const day = twoDigits(date.getDate());
  return `${logonName.toUpperCase()} ${date.getFullYear()}/${date.getMonth() + 1}/${day}`;
}

export const renderWaterMark = () => (
  <WaterMark
    text={waterMarkText(globals.userInfo?.logonName)}
    textSize={15}
    transparency={Platform.OS === 'ios' ? 0.45 : 0.16}
    staggered={false}
  />
);
