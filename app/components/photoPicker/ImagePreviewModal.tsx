import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { ActivityIndicator, StyleSheet, TouchableOpacity, View } from 'react-native';
import { BasePage } from '../base';
import { Modal } from '../kit/Modal';

interface State {
  photoURL: string;
  visible: boolean;
  /** 1 once the picture has come, or failed to. */
  progress: number;
}

/** One picture over the whole screen: `setPhotoURL`, then `show`. Only its bar and `dismiss` close it. */
export class ImagePreviewModal extends BasePage<'', { ground?: string }, State> {
  state: State = { photoURL: '', visible: false, progress: 0 };

  setPhotoURL(photoURL: string) {
    this.setState({ photoURL });
  }

  show() {
    this.setState({ visible: true, progress: 0 });
  }

  dismiss = () => this.setState({ visible: false });

  private settled = () => this.setState({ progress: 1 });

  render() {
    const { photoURL, visible, progress } = this.state;
    const { AutoRotateImageView } = host.views;
    const { windowWidth: width, windowHeight: height } = this;
    return (
      <Modal visible={visible} animationType="fade">
        <AutoRotateImageView
          source={{ uri: photoURL }}
          resizeMode="contain"
          style={{ width, height, backgroundColor: this.props.ground }}
          onLoad={this.settled}
          onError={this.settled}
        />
        {progress < 1 && (
          <View style={[styles.spinner, { top: height / 2 - 20, left: width / 2 - 20 }]}>
            <ActivityIndicator size="large" color={color.colorGrayText} />
          </View>
        )}
        <View style={[styles.bar, { top: globals.statusBarHeight }]}>
          <TouchableOpacity role="button" aria-label="关闭" style={styles.close} onPress={this.dismiss}>
            <Image source={this.Images.ic_delete.del_close} style={styles.icon} />
          </TouchableOpacity>
        </View>
      </Modal>
    );
  }
}

const styles = StyleSheet.create({
  spinner: { position: 'absolute', width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 44,
    backgroundColor: 'rgba(0,0,0,0.7)',
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(0, 0, 0, 0.1)',
  },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20, tintColor: '#ffffff' },
});
