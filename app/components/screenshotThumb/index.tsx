/*
 * Shows a small screenshot at the right edge while there is a path and the flag is set. Both props
 * are copied into the state, so that a tap can hide the picture without the parent. A later change
 * of either prop overwrites that copy.
 */
import { PlainPage } from '@app/components/base/PlainPage';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface Thumb {
  modalShow: boolean;
  imgPath: string;
}

/** A screenshot that was just taken; a tap opens the feedback form with it. */
export class ScreenshotFeedbackThumb extends PlainPage<'', Thumb, Thumb> {
  state: Thumb = { modalShow: this.props.modalShow, imgPath: this.props.imgPath };

  componentDidUpdate(previous: Thumb) {
    const { modalShow, imgPath } = this.props;
    // Without this comparison each update would set the state again without end, and a picture
    // hidden by a tap would come back at once.
    if (previous.modalShow !== modalShow || previous.imgPath !== imgPath)
      this.setState({ modalShow, imgPath });
  }

  private openFeedback = () => {
    const { imgPath: img } = this.state;
    this.setState({ modalShow: false });
    // A user who is still at the login scene is sent on without `FeedBackType`.
    const signedOut = globals.myActions.currentScene === 'login';
    this.router.jumpToPage('feedBackIndex', signedOut ? { img } : { FeedBackType: 'logined', img });
  };

  render() {
    const { modalShow, imgPath } = this.state;
    if (!modalShow || !imgPath) return null;
    // The picture keeps the proportions of the window: at 400 by 800 it is 70 wide and 140 high.
    const { width, height } = Dimensions.get('window');
    const { fontSize } = appStyles;
    const Picture = host.views.AutoRotateImageView;
    return (
      <TouchableOpacity
        style={[styles.frame, { bottom: height / 2 - globals.navHeight }]}
        onPress={this.openFeedback}
      >
        <Picture source={{ uri: imgPath }} style={{ width: 70, height: (70 * height) / width }} />
        <View style={styles.label}>
          <Text style={{ color: color.colorBgWhite, fontSize: fontSize.normal }}>意见反馈</Text>
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', right: 0, borderWidth: 4, borderColor: color.colorNavBar },
  label: {
    position: 'absolute',
    bottom: 0,
    width: 70,
    alignItems: 'center',
    backgroundColor: color.colorNavBar,
  },
});
