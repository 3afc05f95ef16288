import { PopupPage } from '@app/components/kit/PopupPage';
import { ProgressCircle } from '@app/components/kit/ProgressCircle';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

interface UploadProgressModalProps {
  /** Of its button. */
  text: string;
  callback: () => void;
}

/** How far an upload is; only its button closes it. */
export class UploadProgressModal extends Component<UploadProgressModalProps, { percent: number }> {
  state = { percent: 0 };
  private popup = createRef<PopupPage>();

  ModalShow = () => this.popup.current?.show();
  ModalHide = () => this.popup.current?.dismiss();
  /** Moves the ring to a value from 0 to 100. */
  startAnimation = (percent: number) => this.setState({ percent });

  private press = () => {
    this.ModalHide();
    this.props.callback();
  };

  render() {
    const { percent } = this.state;
    return (
      <PopupPage
        ref={this.popup}
        animateType="none"
        closable={false}
        width={160}
        height={160}
        style={styles.box}
      >
        <ProgressCircle progress={percent / 100} size={56} thickness={4} unfilledColor={color.circleItemLine}>
          <Text allowFontScaling={false} style={styles.percent}>{`${percent}%`}</Text>
        </ProgressCircle>
        <TouchableOpacity role="button" hitSlop={8} style={styles.button} onPress={this.press}>
          <Text style={styles.text}>{this.props.text}</Text>
        </TouchableOpacity>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', gap: 20, borderRadius: 8 },
  percent: { fontSize: 13, color: color.textPrimary },
  button: {
    minWidth: 56,
    minHeight: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: color.primary,
  },
  text: { fontSize: 13, color: '#ffffff' },
});
