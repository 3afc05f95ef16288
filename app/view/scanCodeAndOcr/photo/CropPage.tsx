import { BasePage } from '@app/components/base';
import { DefaultFooter, ImageCropper } from '@app/components/crop';
import type { ScanRequest } from '@app/components/scanner/records';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { View } from 'react-native';
import { getToken, type OcrKind, readPicture } from '../cloudOcr';
import { CropFrame, REACH } from './CropFrame';
import {
  type CardWords,
  contactOfWords,
  type InvoiceWords,
  mediaContactOf,
  type OcrReply,
  type TextWords,
} from './replies';

export interface CropParams extends ScanRequest {
  imagePath: string;
  width: number;
  height: number;
  /** What was photographed: 1 a business card, 2 an invoice, 3 a text. */
  menu: 1 | 2 | 3;
  access_token?: string;
}

/** The part of the photo that was cut out. */
export interface CutPhoto {
  /** Without a scheme. */
  filePath: string;
  base64: string;
  access_token: string;
}

const unread = '识别失败，请重试';
const text = { fontSize: 17 };

/** The user cuts a photo to size; what it says goes to a page of its own or to whoever asked for it. */
export class CropPage extends BasePage<'scanCodeAndOcr', CropParams> {
  private cropped?: () => void;

  private onStartCrop = () => {
    this.cropped = this.life.wait('正在识别,请稍后...');
  };

  private onDone = async (address?: string) => {
    const { cropped } = this;
    await this.busily(() => this.read(address), { loading: false });
    cropped?.();
  };

  private async read(address?: string) {
    if (!address) return this.toast('裁剪失败，请重试');
    const photo = await this.prepare(address).catch(this.log);
    if (this.life.isOver) return;
    if (!photo) return this.toast(unread);
    const { menu, scenes } = this.props;
    if (menu === 1) await this.readCard(photo);
    else if (menu === 2) await this.readInvoice(photo);
    else if (scenes === 'kPIContract') await this.readContract(photo);
    else this.router.jumpToPage('PhotoHandlePage', { ...this.props, ...photo });
  }

  private async prepare(address: string): Promise<CutPhoto> {
    const { filePath } = await host.ReadImageManager.compression({ filePath: address, threshold: 200 });
    const base64 = await host.files.readFile(filePath, 'base64');
    return { filePath, base64, access_token: this.props.access_token ?? (await getToken()) };
  }

  /** Undefined when there is no answer, which the user has been told, or when they have left. */
  private async ask<Words>(kind: OcrKind, { base64, access_token }: CutPhoto, failed = unread) {
    const reply = await readPicture<OcrReply<Words>>(kind, base64, access_token).catch(this.log);
    if (this.life.isOver) return undefined;
    if (!reply) this.toast(failed);
    return reply || undefined;
  }

  private async readCard(photo: CutPhoto) {
    const data = await this.ask<CardWords>('business_card', photo);
    if (!data) return;
    if (data.error_code) return this.toast(unread);
    const { filePath } = photo;
    const { scenes, sourceType, callback } = this.props;
    const contact = contactOfWords(data.words_result, filePath);
    if (!scenes) this.router.jumpToPage('BusinessCardResult', { filePath, data });
    else if (scenes === 'addResources')
      this.router.jumpToPage(scenes, { data: mediaContactOf(contact), moduleName: 'mediaRelations' });
    else if (scenes === 'customer') {
      this.backToForm();
      callback?.(contact);
    } else if (scenes === 'createrContact') {
      const user = { ...contact, completeType: true };
      if (!sourceType) return this.router.jumpToPage(scenes, { user, moduleName: 'tabAddressBook' });
      callback?.(user);
      this.backToForm();
    }
  }

  private async readInvoice(photo: CutPhoto) {
    const data = await this.ask<InvoiceWords>('vat_invoice', photo);
    if (data) this.router.jumpToPage('InvoiceResult', { data });
  }

  private async readContract(photo: CutPhoto) {
    const ended = this.life.wait('识别中...');
    const data = await this.ask<TextWords>('general_basic', photo, '未识别出相关信息，请重新拍摄');
    ended();
    if (!data?.words_result) return;
    this.props.callback?.(data.words_result.map(({ words }) => words).join(''));
    this.backToForm();
  }

  /** It lies below the camera page. */
  private backToForm() {
    this.router.jumpPop({ popNum: 2 });
  }

  render() {
    const { imagePath, width, height } = this.props;
    return (
      <View style={{ flex: 1 }}>
        <ImageCropper
          imageUri={imagePath}
          imageWidth={width}
          imageHeight={height}
          BORDER_WIDTH={15}
          NOT_SELECTED_AREA_OPACITY={0}
          editorDeviation={REACH}
          editorComponent={<CropFrame color={color.primary} />}
          footerComponent={
            <DefaultFooter
              cancelText="返回"
              rotateText="旋转"
              doneText="确定"
              cancelStyle={{ marginLeft: 20 }}
              doneStyle={{ marginRight: 20 }}
              cancelTextStyle={text}
              rotateTextStyle={text}
              doneTextStyle={text}
            />
          }
          onStartCrop={this.onStartCrop}
          onDone={this.onDone}
          onCancel={() => this.router.jumpPop()}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
