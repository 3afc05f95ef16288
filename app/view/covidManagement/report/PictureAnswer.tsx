import { BaseComponent } from '@app/components/base';
import { Images } from '@app/components/images';
import { LoadingImage } from '@app/components/photoPicker/LoadingImage';
import { CommonApi } from '@app/services/api/CommonApi';
import { appConstants } from '@app/services/config';
import type { DiskUpload } from '@app/services/diskUpload';
import { videoUpload } from '@app/services/diskUpload/video';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask, Refusal, SessionEnded } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

interface PictureAnswerProps {
  label: string;
  /** Of what the server has. */
  address?: string;
  isSending?: boolean;
  /** Nobody may file the report with a picture that is being replaced: while the new one is on its way there is none. */
  fill: (address?: string) => void;
}

/** A picture as an answer, which goes to the net disk as soon as it is chosen. */
export class PictureAnswer extends BaseComponent<PictureAnswerProps> {
  private folder =
    `/${appConstants.EnvConfig === 'PROD' ? '移动办公prod' : '移动办公test'}/员工健康/${dateText(new Date(), 'YYYY/M/D')}`;
  private upload?: DiskUpload;
  /** What it was before the picture that is on its way. */
  private former = '';

  /** The picture of another day has been taken over meanwhile. */
  componentDidUpdate({ isSending }: PictureAnswerProps) {
    if (isSending && !this.props.isSending) this.stop();
  }

  componentWillUnmount() {
    this.stop();
  }

  private stop() {
    if (this.upload) this.upload.netDiskConfig.cancelUpload = true;
    this.upload = undefined;
  }

  private pick = async () => {
    globals.isVirtualBackground = true;
    const options = { maxCount: 1, isShowCamera: false, columnNumber: 4, isEdite: true };
    const picked = await host.ImageManager.showImagePicker(options).catch(() => undefined);
    const [file] = picked?.data ?? [];
    if (file && !this.life.isOver)
      await this.send((file.absoluteFilePath ?? file.filePath).replace('file://', ''));
  };

  /** Another picture takes the place of one that is still on its way. */
  private async send(path: string) {
    this.stop();
    if (!this.props.isSending) this.former = this.props.address ?? '';
    this.props.fill();
    let own: DiskUpload | undefined;
    const isWanted = () => !this.life.isOver && this.upload === own;
    try {
      own = await videoUpload(`${this.folder}/${path.split('/').at(-1)}`);
      this.upload = own;
      await own.cut(path);
      const ImgParam = await own.handleChunk();
      const address = await ask<string>({
        url: CommonApi.getNetDiskImageUrl,
        changes: false,
        by: 'post',
        body: { ImgParam },
      });
      if (!address) throw new Refusal(undefined);
      if (isWanted()) this.props.fill(address);
    } catch (problem) {
      if (!isWanted()) return;
      this.props.fill(this.former);
      if (problem instanceof SessionEnded) return;
      this.toast(problem instanceof Refusal ? problem.textOr('保存失败') : '保存失败');
    }
  }

  render() {
    const { label, address } = this.props;
    return (
      <View style={styles.line}>
        <LoadingImage
          imageUri={address}
          imageObj={Images.upload.source}
          imageStyle={[styles.picture, !address && styles.empty]}
          label={label}
          onPress={this.pick}
          control={
            this.props.isSending && (
              <View role="status" aria-label="正在上传" style={styles.wait}>
                <ActivityIndicator size="large" color="#ffffff" />
              </View>
            )
          }
        />
        <Text style={styles.note}>仅限上传一张图片</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 16, paddingBottom: 16, flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  picture: { width: 100, height: 100, borderRadius: 6 },
  empty: { backgroundColor: color.background },
  wait: {
    ...StyleSheet.absoluteFillObject,
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  note: { flex: 1, fontSize: 13, lineHeight: 18, color: color.textSecondary },
});
