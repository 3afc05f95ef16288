import { BaseComponent } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { captureView, SharePanel } from '@app/components/sharePanel';
import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { createRef, type ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Confetti } from './Confetti';

interface GreetingStageProps {
  hideModal: () => void;
  /** Lies over the screen, not on the card. */
  corner?: ReactNode;
  /** The card. */
  children: ReactNode;
}

/** Whom the picture of the card is for. */
enum ShareKind {
  Session = 1,
  Timeline,
  Colleagues,
  Circle,
}

/** A card in the middle of the screen, to be closed or shared as a picture. */
export class GreetingStage extends BaseComponent<GreetingStageProps> {
  private region = createRef<View>();
  private panel = createRef<SharePanel>();

  takeToImage2 = async (kind: ShareKind) => {
    globals.isModalGoingShare = true;
    // The greeting closes while its picture is still being made.
    const panel = this.panel.current;
    try {
      const address = await captureView(this.region.current);
      if (kind === ShareKind.Circle) panel?.sendImageUrlToDelvarineCircle(address);
      else await this.upDataImage(address.replace('file://', ''), kind, panel);
    } catch {
      this.failed(panel);
    }
  };

  upDataImage = async (path: string, kind: ShareKind, panel = this.panel.current) => {
    const { fileUploadURL, fileDownloadURL } = apiTableIndex.CommonApi;
    const file = { scale: 1, filePath: path, objectKey: this.utils.GUID() };
    const request = { bucket: 'Office', urlString: fileUploadURL, files: [file] };
    let name: string;
    try {
      [name] = await host.NetworkingManager.uploadFiles(request);
    } catch {
      return this.failed(panel);
    }
    const address = fileDownloadURL + name;
    if (kind === ShareKind.Session) panel?._onShareToSession(address);
    else if (kind === ShareKind.Timeline) panel?._onShareToTimeline(address);
    else panel?.sendImageUrlToDelvarineContact(address);
  };

  private failed(panel: SharePanel | null) {
    this.toast('图片上传失败,请重试');
    // Ends its waiting indicator.
    panel?.sendImageUrlToDelvarineContact();
  }

  render() {
    const { hideModal, corner, children } = this.props;
    return (
      <View style={styles.stage}>
        <View style={{ width: this.windowWidth - 20 }}>
          <View ref={this.region} style={styles.region}>
            {children}
          </View>
        </View>
        <View style={styles.buttons}>
          <TouchableOpacity role="button" accessibilityLabel="关闭" onPress={hideModal}>
            <Image source={Images.share_close_icon.source} style={styles.button} />
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            accessibilityLabel="分享"
            onPress={() => this.panel.current?.show()}
          >
            <Image source={Images.share_remain_icon.source} style={styles.button} />
          </TouchableOpacity>
        </View>
        <Confetti />
        {corner}
        <SharePanel
          ref={this.panel}
          shareMenuType={2}
          customerParameter={{ showSelectIcon: false, firstNotWechat: false, shareContent: 'image' }}
          Name=""
          shareModalClose={hideModal}
          getShareImageUrlToSession={() => this.takeToImage2(ShareKind.Session)}
          getShareImageUrlToTimeline={() => this.takeToImage2(ShareKind.Timeline)}
          getShareImageUrl={() => this.takeToImage2(ShareKind.Colleagues)}
          getShareImageUrlToCircle={() => this.takeToImage2(ShareKind.Circle)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  region: { alignItems: 'center' },
  buttons: { flexDirection: 'row', marginTop: 10, gap: 50 },
  button: { width: 40, height: 40 },
});
