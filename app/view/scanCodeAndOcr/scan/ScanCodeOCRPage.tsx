import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { CoverWatch } from '@app/components/kit/coverage';
import { mayReadCodes, noCamera } from '@app/components/scanner/cameraAccess';
import type { InvoiceH5ScanResult, ScanRequest } from '@app/components/scanner/records';
import { apisOf } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { nativeKit } from '@app/services/native/nativeKit';
import type { CameraViewHandle, PickedItem } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getToken } from '../cloudOcr';
import { ModeBar } from './ModeBar';
import {
  cutOf,
  frameOf,
  hasAlbum,
  type Menu,
  type ModeSetting,
  modesOf,
  offeredModes,
  startMode,
  usualModes,
} from './modes';
import { QRScannerRectView } from './QRScannerRectView';
import { type CodeEvent, ScanCodeHandler } from './ScanCodeHandler';

/** Milliseconds after which a code that was just handled may be read again. */
const REST = 3000;
const unread = '识别失败，请重试';

interface State {
  menu: Menu;
  mayScan: boolean;
  /** The page stands still: the camera starts. */
  isShow: boolean;
  /** There once it can take a picture. */
  camera?: CameraViewHandle | null;
  scanData: typeof usualModes;
}

type Photo = Pick<PickedItem, 'filePath' | 'width' | 'height'>;

/** Reads codes, and photographs cards, invoices and texts, for whichever feature asks. */
export class ScanCodeOCRPage extends BasePage<'scanCodeAndOcr', ScanRequest, State> {
  state: State = {
    menu: startMode(this.props),
    mayScan: !!globals.shouldScan,
    isShow: false,
    scanData: usualModes,
  };
  private asked = this.props;
  private handler = createRef<ScanCodeHandler>();
  private token?: string;
  /** One code is taken for each stay on the page. */
  private hasResultCode = false;
  private lastCode?: string;
  private rest?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.getScanList();
    // A photo that is taken later asks again.
    this.keepToken().catch(this.log);
    this.hear('RefreshCode', () => {
      clearTimeout(this.rest);
      this.rest = setTimeout(() => {
        this.lastCode = undefined;
      }, REST);
    });
    this.life.endsWith(() => clearTimeout(this.rest));
    const opening = afterInteractions(() => {
      this.setState({ isShow: true });
      if (!this.state.mayScan) void this.askForCamera();
    });
    this.life.endsWith(opening.cancel);
  }

  private keepCamera = (camera: CameraViewHandle | null) => this.setState({ camera });

  private async askForCamera() {
    const mayScan = await mayReadCodes();
    if (mayScan && !this.life.isOver) this.setState({ mayScan });
  }

  private getScanList() {
    this.fetch<{ option?: { items?: ModeSetting[] } }>({
      url: `${apisOf('main').scanSearch}?benchCode=${encodeURIComponent(globals.userInfo?.workPlatformID ?? '')}`,
      loading: true,
      take: (found) => this.setState({ scanData: modesOf(found?.option?.items) }),
      failText: '',
    });
  }

  private async keepToken() {
    this.token ??= await getToken();
    return this.token;
  }

  private onCoverage = () => {
    this.hasResultCode = false;
  };

  private onBarCodeRead = (event: CodeEvent & { data: string }) => {
    const { data } = event;
    if (!data || data === this.lastCode || this.hasResultCode) return;
    this.hasResultCode = true;
    this.lastCode = data;
    const { scenes, action } = this.asked;
    if (scenes === 'invoiceH5') this.answerInvoice({ action, codeString: data });
    else this.handler.current?.onCodeRead(event);
  };

  private answerInvoice(result?: InvoiceH5ScanResult) {
    if (this.life.isOver) return;
    eventBus.emit('RefreshInvoiceH5Data', result);
    this.router.jumpPop();
  }

  /** The invoice page gets the pictures themselves. */
  private async _imageToBase64(paths: string[]) {
    const fileDatas: { fileName: string }[] = [];
    for (const path of paths) {
      const fileName = await host.files.readFile(path, 'base64').catch(() => '');
      if (fileName) fileDatas.push({ fileName });
      else this.toast('图片读取失败');
    }
    this.answerInvoice({ action: this.asked.action, fileDatas });
  }

  private async sendPhotoOfIos(filePath: string) {
    const request = { filePath, scale: 0.9, width: 1500, height: 1500, objectKey: '' };
    const photo = await host.ReadImageManager.readImage(request).catch(() => undefined);
    const { action } = this.asked;
    this.answerInvoice(photo && { action, fileDatas: [{ fileName: photo.imageData }] });
  }

  private takePicture = () =>
    this.busily(
      async () => {
        const frame = frameOf(this.state.menu, this.windowWidth, this.windowHeight);
        const isAndroid = Platform.OS === 'android';
        const cropRect = isAndroid ? cutOf(frame, nativeKit.AppDeviceInfo.Brand) : frame;
        const photo = await this.state.camera?.takePicture({ cropRect }).catch(this.log);
        if (!photo) return;
        if (this.asked.scenes !== 'invoiceH5') return this._jump({ filePath: photo.path });
        await (isAndroid ? this._imageToBase64([photo.path]) : this.sendPhotoOfIos(photo.path));
      },
      { loading: '正在处理,请稍后...' },
    );

  private selectFromLibrary = () =>
    this.busily(
      async () => {
        globals.isVirtualBackground = true;
        const picked = await host.ImageManager.launchImageLibrary({ maxCount: 1, isEdite: false }).catch(
          () => [],
        );
        const [picture] = picked;
        if (!picture) return;
        const used = this.life.wait();
        await this.takeFromAlbum(picture).finally(used);
      },
      { loading: false },
    );

  private takeFromAlbum(picture: PickedItem) {
    if (this.asked.scenes !== 'invoiceH5') return this._jump(picture);
    return this._imageToBase64([Platform.OS === 'ios' ? picture.absoluteFilePath : picture.filePath]);
  }

  /** Reads the code in a picture, or leads to the page that cuts it to size and has its text read. */
  private async _jump({ filePath, width, height }: Photo) {
    if (!filePath) return this.toast('图片获取失败，请重新拍照');
    const { menu } = this.state;
    const hasScheme = Platform.OS !== 'android' || filePath.includes('file://');
    const imagePath = hasScheme ? filePath : `file://${filePath}`;
    if (menu === 0) {
      const found = await nativeKit.ImageKit.detectorQrCode({ filePath: imagePath }).catch(() => undefined);
      if (this.life.isOver) return;
      if (found) this.handler.current?.onCodeRead(found);
      else this.toast(unread);
      return;
    }
    const access_token = await this.keepToken().catch(() => undefined);
    const size = width && height ? { width, height } : await this.sizeOf(imagePath);
    if (this.life.isOver) return;
    if (!access_token) return this.toast(unread);
    this.router.jumpToPage('CropPage', { ...this.asked, access_token, imagePath, ...size, menu });
  }

  private async sizeOf(path: string) {
    const picture = new window.Image();
    picture.src = await host.files.toDisplayAddress(path);
    await picture.decode();
    return { width: picture.naturalWidth, height: picture.naturalHeight };
  }

  private loadingShow = () => this.loading?.show();
  private loadingHide = () => this.loading?.hide();

  private renderBar() {
    const { icon_ocr } = this.Images;
    const { scenes } = this.asked;
    return (
      <View style={styles.top}>
        {this.renderNavBar({
          tintColor: 'transparent',
          hideBottomLine: true,
          statusBar: { hidden: false, backgroundColor: 'rgba(0,0,0,1.0)', barStyle: 'light-content' },
          leftButton: this.renderLeftButton({ nav_back: icon_ocr.ocr_back, navBackColor: 'default' }),
          rightButton: hasAlbum(scenes, this.state.menu)
            ? this.renderRightButton({ title: '相册', tintColor: '#fff', onPress: this.selectFromLibrary })
            : undefined,
        })}
      </View>
    );
  }

  private renderCamera() {
    const { CameraView } = host.views;
    const { menu, isShow, camera, scanData } = this.state;
    return (
      <>
        {isShow && (
          <CameraView
            ref={this.keepCamera}
            style={StyleSheet.absoluteFill}
            onBarCodeRead={menu === 0 ? this.onBarCodeRead : undefined}
          />
        )}
        <QRScannerRectView
          area={frameOf(menu, this.windowWidth, this.windowHeight)}
          color={color.primary}
          isForCodes={menu === 0}
        />
        <ModeBar
          modes={offeredModes(this.asked.scenes, scanData)}
          menu={menu}
          onChange={(chosen) => this.setState({ menu: chosen })}
        />
        {menu > 0 && (
          <TouchableOpacity
            role="button"
            aria-label="拍照"
            disabled={!camera}
            style={styles.shutter}
            onPress={this.takePicture}
          />
        )}
      </>
    );
  }

  render() {
    const { loadingShow, loadingHide } = this;
    return (
      <View style={styles.page}>
        <CoverWatch onChange={this.onCoverage} />
        <ScanCodeHandler ref={this.handler} {...this.asked} {...{ loadingShow, loadingHide }} />
        {this.state.mayScan ? this.renderCamera() : <Text style={styles.closed}>{noCamera}</Text>}
        {this.renderBar()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  closed: { marginTop: 60, padding: 16, fontSize: 16, lineHeight: 24, textAlign: 'center', color: '#fff' },
  shutter: {
    position: 'absolute',
    bottom: 30,
    alignSelf: 'center',
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 4,
    borderColor: '#fff',
  },
});
