import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BasePage } from '../base';
import { PopupPage } from '../kit/PopupPage';

interface NoticePopupProps {
  isShow?: boolean;
  title?: string;
  /** Called after it has been closed; the owner sets its flag back. */
  selectModalClose?: () => void;
}

/** Small pop-up with one text and one button. */
export class NoticePopup extends BasePage<'', NoticePopupProps, { title?: string }> {
  state: { title?: string } = { title: this.props.title };
  private PopupPage = createRef<PopupPage>();

  componentDidMount() {
    if (this.props.isShow) this.show();
  }

  componentDidUpdate(before: NoticePopupProps) {
    const { isShow, title } = this.props;
    if (!before.isShow === !isShow) return;
    if (isShow) {
      this.setState({ title });
      this.show();
    } else {
      this.PopupPage.current?.dismiss();
      host.Keyboard.dismiss();
    }
  }

  show(...options: unknown[]) {
    this.PopupPage.current?.show(...options);
  }

  /** Clears the text; the container is its owner's to remove. */
  dismiss() {
    host.Keyboard.dismiss();
    this.setState({ title: '' });
  }

  private confirm = () => {
    this.PopupPage.current?.dismiss();
    host.Keyboard.dismiss();
  };

  /** The text stays to be read while the container goes. */
  private closed = () => {
    this.setState({ title: '' });
    this.props.selectModalClose?.();
  };

  render() {
    const width = this.windowWidth;
    return (
      <PopupPage
        ref={this.PopupPage}
        animateType="popup"
        width={width - 100}
        height={150}
        style={{ borderRadius: 10 }}
        dismissCallBack={this.closed}
      >
        <View style={styles.column}>
          <View style={[styles.text, { width: width - 120 }]}>
            <ScrollView style={{ flexGrow: 0 }}>
              <Text style={styles.bigText}>{this.state.title}</Text>
            </ScrollView>
          </View>
          <View style={styles.strip}>
            <TouchableOpacity role="button" style={styles.button} onPress={this.confirm}>
              <Text style={styles.buttonText}>我知道了</Text>
            </TouchableOpacity>
          </View>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  column: { height: 150, alignItems: 'center', backgroundColor: color.container },
  text: { height: 100, alignItems: 'center', justifyContent: 'center' },
  strip: {
    height: 50,
    alignSelf: 'stretch',
    justifyContent: 'center',
    marginBottom: 5,
    borderTopWidth: appStyles.cssSize.minSize,
    borderColor: color.newConferenceBor,
  },
  button: { height: 30, alignItems: 'center', justifyContent: 'center' },
  bigText: { fontSize: 18, textAlign: 'center', color: color.textPrimary },
  buttonText: { fontSize: 15, color: color.newConferenceText },
});
