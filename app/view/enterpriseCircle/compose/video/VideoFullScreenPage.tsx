import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { paletteOf } from '@app/services/router/sceneLook';
import { ActivityIndicator, StyleSheet, TouchableOpacity, View } from 'react-native';

interface VideoParams {
  video_url: string;
  img_url?: string;
}

/** Plays a video again and again until it is left. */
export class VideoFullScreenPage extends BasePage<'enterpriseCircle', VideoParams, { isLoading: boolean }> {
  state = { isLoading: true };

  componentDidMount() {
    host.StatusBar.setBarStyle('light-content', true);
    if (Platform.OS === 'android') host.StatusBar.setBackgroundColor('#000', false);
  }

  componentWillUnmount() {
    // Dark, but for the night.
    host.StatusBar.setBarStyle(paletteOf().navBarType, true);
  }

  private failed = () => {
    this.setState({ isLoading: false });
    this.toast('视频播放失败');
  };

  render() {
    const { VideoView } = host.views;
    return (
      <View style={styles.page}>
        <VideoView
          repeat
          source={{ uri: this.props.video_url }}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => this.setState({ isLoading: false })}
          onError={this.failed}
        />
        {this.state.isLoading && <ActivityIndicator size="large" color="#ffffff" />}
        <TouchableOpacity
          role="button"
          aria-label="返回"
          style={[styles.back, { top: globals.statusBarHeight }]}
          onPress={() => this.router.jumpPop()}
        >
          <Image source={this.Images.icon_navBtn.nav_back.source} tintColor="#ffffff" style={styles.arrow} />
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  back: { position: 'absolute', left: 0, width: 44, height: 44 },
  arrow: { width: 44, height: 44 },
});
