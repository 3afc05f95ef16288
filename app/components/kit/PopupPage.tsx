import { color } from '@app/services/theme';
import { Component, type ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CORNER, Overlay } from './overlay';

interface PopupPageProps {
  /** Absent: as wide as the screen from the bottom, as wide as the content in the middle. */
  width?: DimensionValue;
  /** Absent: as high as the content. */
  height?: DimensionValue;
  style?: StyleProp<ViewStyle>;
  /** "popup" and "center" grow in the middle, "bottomup" slides up from the lower edge, "none" is there at once. */
  animateType?: 'popup' | 'center' | 'bottomup' | 'none';
  backdropColor?: string;
  /** False: neither a tap outside nor the back key closes it. */
  closable?: boolean;
  /** Gets the back key in place of closing, for a page that does more with it. */
  onBack?: () => void;
  /** Called once it has been closed, by whatever road. */
  dismissCallBack?: () => void;
  children?: ReactNode;
}

/** Pop-up container: `show()` and `dismiss()` through its reference. */
export class PopupPage extends Component<PopupPageProps, { open: boolean }> {
  state = { open: false };

  show(..._ignored: unknown[]) {
    this.setState({ open: true });
  }

  dismiss(..._ignored: unknown[]) {
    this.setState({ open: false });
  }

  leave = () => {
    if (this.props.closable !== false) this.dismiss();
  };

  render() {
    const { width, height, style, animateType = 'popup', backdropColor = 'rgba(0,0,0,0.5)' } = this.props;
    const fromBottom = animateType === 'bottomup';
    return (
      <Overlay
        open={this.state.open}
        animation={animateType === 'center' ? 'popup' : animateType}
        backdropColor={backdropColor}
        onBackdropPress={this.leave}
        onBack={this.props.onBack ?? this.leave}
        onClosed={this.props.dismissCallBack}
      >
        <View
          style={[
            styles.box,
            fromBottom ? styles.sheet : { borderRadius: CORNER },
            { height },
            width !== undefined && { width },
            style,
          ]}
        >
          {this.props.children}
        </View>
      </Overlay>
    );
  }
}

const styles = StyleSheet.create({
  sheet: { width: '100%', borderTopLeftRadius: CORNER, borderTopRightRadius: CORNER },
  box: { backgroundColor: color.container, maxHeight: '100%', overflow: 'hidden' },
});
