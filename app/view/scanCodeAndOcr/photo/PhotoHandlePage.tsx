import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { ShareSheet } from '@app/components/share';
import { hasChatApp } from '@app/components/sharePanel/chatApp';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { readPicture } from '../cloudOcr';
import type { CropParams, CutPhoto } from './CropPage';
import type { OcrReply, TextWords } from './replies';

interface State {
  /** The PDF that was made last. */
  savePath?: string;
}

const isCancelled = (problem?: { code?: string }) => problem?.code === 'cancelled';

/** What to do with a photographed page: have its text read, or keep it as a PDF. */
export class PhotoHandlePage extends BasePage<'scanCodeAndOcr', CropParams & CutPhoto, State> {
  state: State = {};
  private sheet = createRef<ShareSheet>();

  private _onOCRVerify = () =>
    this.busily(
      async () => {
        const { base64, access_token } = this.props;
        const reading = readPicture<OcrReply<TextWords>>('general_basic', base64, access_token);
        const data = await reading.catch(this.log);
        if (this.life.isOver) return;
        if (data) this.router.jumpToPage('OCRResultPage', { ...this.props, data });
        else this.toast('未识别出相关信息，请重新拍摄');
      },
      { loading: '识别中...' },
    );

  private _onSaveAsPDF = () =>
    this.busily(
      async () => {
        const { savePdf } = await import('./photoPdf');
        const savePath = await savePdf(this.props).catch(this.log);
        if (this.life.isOver) return;
        if (!savePath) return this.toast('pdf转换失败，请重试');
        this.setState({ savePath });
        this.sheet.current?.show();
      },
      { loading: 'pdf转换中...' },
    );

  /** The file with its name and extension; the user is told when there is none. */
  private savedFile() {
    const { savePath: path = '' } = this.state;
    if (!path) this.toast(`文件路径不能为空：${path}`);
    const fileName = path.slice(path.lastIndexOf('/') + 1);
    return path && { path, fileName, type: path.slice(path.lastIndexOf('.') + 1) };
  }

  private _onShareToSession = async () => {
    if (!(await hasChatApp())) return;
    const file = this.savedFile();
    if (!file) return;
    const card = {
      type: 'file',
      title: file.fileName,
      description: 'share file to chat session',
      mediaTagName: 'file',
      filePath: file.path,
      fileExtension: file.type,
    };
    await host.ChatApp.shareToSession(card).catch((problem) => {
      if (!isCancelled(problem)) this.toast('保存至微信失败');
    });
  };

  private _onShareToEmail = async () => {
    const file = this.savedFile();
    if (!file) return;
    const { path, type, fileName } = file;
    const attachment = { path, type, name: fileName.split('.')[0] };
    const to = { recipients: [], ccRecipients: [], bccRecipients: [] };
    await host.MailComposer.mail({ subject: '', body: '', isHTML: false, ...to, attachment }).catch(
      (problem) => this.toast(problem.message),
    );
  };

  private renderButton = (title: string, onPress: () => void) => (
    <TouchableOpacity role="button" style={styles.button} onPress={onPress}>
      <Text style={styles.text}>{title}</Text>
    </TouchableOpacity>
  );

  private renderItem = (title: string, source: { uri: string }, onPress: () => void) => (
    <TouchableOpacity key={title} role="button" style={styles.item} onPress={onPress}>
      <Image source={source} style={{ width: 50, height: 50 }} />
      <Text style={styles.label}>{title}</Text>
    </TouchableOpacity>
  );

  render() {
    const { ocr_wechat, ocr_email } = this.Images.icon_ocr;
    return (
      <View style={styles.page}>
        <View style={[styles.bar, { justifyContent: 'flex-end' }]}>
          {this.renderButton('完成', () => this.router.jumpPopTo('_workPass'))}
        </View>
        <Image source={{ uri: `file://${this.props.filePath}` }} resizeMode="contain" style={styles.photo} />
        <View style={styles.bar}>
          {this.renderButton('返回', () => this.router.jumpPop())}
          {this.renderButton('OCR识别', this._onOCRVerify)}
          {this.renderButton('存为PDF', this._onSaveAsPDF)}
        </View>
        <ShareSheet
          ref={this.sheet}
          title="保存至"
          height={213}
          width={this.windowWidth - 60}
          shareContainerStyle={{ borderRadius: 10 }}
          cancelViewStyle={{ height: 80, opacity: 0 }}
          customShareViews={[
            this.renderItem('微信', ocr_wechat.source, this._onShareToSession),
            this.renderItem('邮箱', ocr_email.source, this._onShareToEmail),
          ]}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  bar: {
    height: 100,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  button: { padding: 10 },
  text: { fontSize: 17, color: '#ffffff' },
  photo: { flex: 1, marginHorizontal: 37 },
  item: { alignItems: 'center', marginHorizontal: 25 },
  label: { marginTop: 10, fontSize: 12, lineHeight: 16, color: color.textPrimary },
});
