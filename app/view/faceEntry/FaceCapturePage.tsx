import { BasePage } from '@app/components/base';
import { alert } from '@app/components/kit/alert';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { FaceViewHandle, FaceViewProps } from '@app/services/native/types';
import { createRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { register } from './portrait';

interface FaceCaptureParams {
  /** True when the portrait was accepted, false when the user gave up. */
  onCollectFinish: (isDone: boolean) => void;
}

type Found = Parameters<NonNullable<FaceViewProps['onRecongnizeFinish']>>[0];

/** Takes the portrait and sends it to the gates. */
export class FaceCapturePage extends BasePage<'FaceEntry', FaceCaptureParams> {
  private view = createRef<FaceViewHandle>();

  componentDidMount() {
    if (Platform.OS !== 'android') return;
    host.StatusBar.setBarStyle('light-content');
    host.StatusBar.setBackgroundColor('transparent');
    this.view.current?.start();
  }

  componentWillUnmount() {
    if (Platform.OS === 'android') this.view.current?.destroy();
  }

  /** Without it the camera would stand still. */
  private lookAgain = () => this.view.current?.reload();

  private found = ({ nativeEvent }: Found) => {
    if (!nativeEvent) return;
    if (!nativeEvent.isSuccess)
      return alert('识别失败', undefined, [{ text: '确定', onPress: this.lookAgain }], {
        onDismiss: this.lookAgain,
      });
    return this.busily(async () => {
      const reply = await register(globals.userInfo?.id ?? '', nativeEvent.imgData).catch(() => undefined);
      if (!reply) this.ask('头像采集失败，是否重新采集', '采集');
      else if (reply.state) this.finish();
      else this.ask(`${reply.message || '头像审核不通过'}，请重新采集`, '好的');
    });
  };

  private finish() {
    this.toast('头像采集完毕');
    this.props.onCollectFinish(true);
    this.router.jumpPop();
  }

  private ask(text: string, again: string) {
    if (this.life.isOver) return;
    const giveUp = () => {
      this.props.onCollectFinish(false);
      this.router.jumpPop();
    };
    const buttons = [
      { text: '不了', onPress: giveUp },
      { text: again, onPress: this.lookAgain },
    ];
    alert('提示', text, buttons, { cancelable: false });
  }

  render() {
    const { BaiduAIView } = host.views;
    return (
      <View style={styles.page}>
        <BaiduAIView ref={this.view} style={styles.page} onRecongnizeFinish={this.found} />
        <TouchableOpacity
          role="button"
          aria-label="关闭"
          style={styles.close}
          onPress={() => this.router.jumpPop()}
        >
          <Image source={this.Images.ic_delete.del_fork_gray_face} style={styles.fork} />
        </TouchableOpacity>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#101418' },
  close: {
    position: 'absolute',
    top: 25,
    left: 15,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fork: { width: 30, height: 30 },
});
