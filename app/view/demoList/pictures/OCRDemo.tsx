import { BasePage } from '@app/components/base';
import { host } from '@app/services/native/host';
import type { CameraViewHandle } from '@app/services/native/types';
import { getToken, QRScannerRectView, ScanCodeHandler } from '@app/view/scanCodeAndOcr';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

const FRAME = 220;

/** A photo to be cut and read. */
export class OCRDemo extends BasePage<'deliveryCheckRoom'> {
  private camera = createRef<CameraViewHandle>();
  private access_token?: string;

  componentDidMount() {
    void this.askForToken();
  }

  private askForToken = async () => {
    this.access_token = await getToken().catch(() => undefined);
  };

  private capture = async () => {
    const { access_token } = this;
    if (!access_token) return this.askForToken();
    const photo = await this.camera.current?.takePicture();
    if (!photo) return;
    const imagePath = photo.path.includes('file://') ? photo.path : `file://${photo.path}`;
    const picture = new Image();
    picture.src = await host.files.toDisplayAddress(imagePath);
    await picture.decode();
    const { naturalWidth: width, naturalHeight: height } = picture;
    // The table of the samples has its key.
    this.router.jumpToPage('CropDemo' as string, { access_token, imagePath, width, height });
  };

  render() {
    const { CameraView } = host.views;
    const x = (this.windowWidth - FRAME) / 2;
    const y = (this.windowHeight - FRAME) / 2;
    return (
      <View style={{ flex: 1 }}>
        <CameraView ref={this.camera} style={StyleSheet.absoluteFill} />
        <QRScannerRectView area={{ x, y, width: FRAME, height: FRAME }} color="#ffffff" isForCodes />
        <ScanCodeHandler />
        {this.renderNavBar({ tintColor: 'transparent', hideBottomLine: true })}
        <Text style={{ color: '#ffffff' }}>{'识别结果：\n'}</Text>
        <View style={styles.bottom}>
          <TouchableOpacity
            role="button"
            style={styles.button}
            onPress={() => void this.capture().catch(this.log)}
          >
            <Text>[CAPTURE]</Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bottom: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: { padding: 15, borderRadius: 5, backgroundColor: '#ffffff' },
});
