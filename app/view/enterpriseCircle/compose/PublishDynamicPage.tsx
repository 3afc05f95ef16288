import { type DiskUpload, uploadTexts, type VideoEntry } from '@app/services/diskUpload';
import { pickVideo, videoPath, videoUpload } from '@app/services/diskUpload/video';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { Refusal } from '@app/services/request/ask';
import type { BusinessEnvelope, TransportEnvelope } from '@app/services/request/types';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { NewsBox } from '../post/PostMedia';
import { sharedNews } from '../post/sharedNews';
import type { CircleTopic } from '../records';
import type { PostFields } from './entries';
import { PostEditor } from './PostEditor';
import type { PostPicture } from './pictures';
import type { Tool } from './ToolBar';
import { UploadProgressModal } from './video/UploadProgressModal';
import { VideoTile } from './video/VideoTile';

/** How other features let the user post something: pictures or a card, never both. */
interface CirclePostRequest {
  fromPage?: string;
  fromPageScene?: string;
  dataImg?: PostPicture[];
  isImage?: boolean;
  /** A shared news item, see `sharedNews`. It is published as it came. */
  modelJson?: string;
  isModeJson?: boolean;
  placeholderText?: string;
  topic?: CircleTopic;
  refreshCallback?: (reply: TransportEnvelope<BusinessEnvelope>) => void;
}

const MOST = 9;
const FAILED = '视频上传失败,请重试';

/** Where a post is written: with pictures, a video or a shared item. */
export class PublishDynamicPage extends PostEditor<CirclePostRequest> {
  protected heading = '发布动态';
  protected placeholder = this.props.placeholderText;
  protected room = { minHeight: 180, maxLength: 500 };
  protected kept = { as: this.about ? 'circleShare' : 'circlePost', of: this.about };
  protected card = this.props.modelJson;
  private progress = createRef<UploadProgressModal>();
  /** A video that goes up again goes to the same place: what has arrived there is not sent twice. */
  private path = videoPath();
  private upload?: DiskUpload;

  /** What this post is for, when it is no plain one. */
  private get about(): string | undefined {
    const { modelJson, dataImg, topic } = this.props;
    return modelJson ?? dataImg?.[0]?.filePath ?? topic?.id;
  }

  protected begin() {
    const { topic, dataImg = [], isImage } = this.props;
    return {
      ...super.begin(),
      topic: topic ? [topic] : [],
      images: dataImg,
      isImage: isImage || dataImg.length > 0,
    };
  }

  componentWillUnmount() {
    if (this.upload) this.upload.netDiskConfig.cancelUpload = true;
    services.miniProgramBridge.bringRnToBack();
  }

  protected tools: readonly Tool[] = [
    {
      label: '图片',
      image: this.Images.kvz_circle_p_image,
      onPress: () => {
        if (this.props.isModeJson || this.state.entries.video) return this.toast('不能再选择图片');
        if (this.state.entries.images.length >= MOST) return this.toast('最多上传九张图片');
        this.toolClick(this.addImageClick);
      },
    },
    {
      label: '视频',
      image: this.Images.kvz_circle_video,
      onPress: () => {
        if (this.props.isModeJson || this.state.entries.isImage) return this.toast('不能再选择视频');
        this.toolClick(this.addVideoClick);
      },
    },
    ...this.choosers,
  ];

  protected album = () => ({
    maxCount: MOST - this.state.entries.images.length,
    IsChoose: 0 as const,
    isEdite: false,
  });
  protected hasAddTile = (pictures: number) => pictures > 0 && pictures < MOST;

  private addVideoClick = async () => {
    const video = await pickVideo().catch(this.log);
    if (video && !this.life.isOver) this.enter({ video });
  };

  private deleteVideoClick = () => {
    const { video } = this.state.entries;
    if (video) void host.files.unlink(video.img).catch(() => {});
    this.enter({ video: undefined });
  };

  protected async media(): Promise<PostFields | undefined> {
    const { isImage, video } = this.state.entries;
    const fields = { ResourceType: !!video, modelJson: this.card ?? null };
    if (video) {
      const Imgs = await this.handle_uploadVideo(video);
      return Imgs && { ...fields, Imgs };
    }
    if (!isImage) return fields;
    const steps = {
      compressing: '图片压缩中...',
      uploading: '上传中...',
      problem: () => '图片上传失败,请重试',
    };
    return { ...fields, Imgs: await this.storedImages(steps) };
  }

  /** Gives the reference of the video and the name of its cover, or nothing when the user has cancelled it. */
  private async handle_uploadVideo({ filePath, img }: VideoEntry) {
    this.step('视频解析中');
    const upload = await videoUpload(this.path);
    this.upload = upload;
    try {
      await upload.cut(filePath);
      const reference = await upload.handleChunk(this.showProgress);
      if (upload.netDiskConfig.cancelUpload) return undefined;
      this.progress.current?.ModalHide();
      this.step('正在发布,请稍后');
      // Without one it is shown all the same, but one that was refused is told.
      const cover = await upload.uploadCoverImg(img, '.png').catch(() => null);
      if (cover === undefined) throw new Refusal(uploadTexts.noCover);
      await upload.preview(reference);
      return [reference, cover];
    } catch (problem) {
      if (upload.netDiskConfig.cancelUpload) return undefined;
      const reason = problem instanceof Refusal ? problem.textOr(FAILED) : FAILED;
      throw new Refusal(reason, undefined, problem);
    } finally {
      this.progress.current?.ModalHide();
    }
  }

  private showProgress = (percent: number) => {
    // The chunk that was on its way still tells its end.
    if (this.upload?.netDiskConfig.cancelUpload) return;
    this.step();
    this.progress.current?.ModalShow();
    this.progress.current?.startAnimation(percent);
  };

  private cancelUpload = () => {
    if (this.upload) this.upload.netDiskConfig.cancelUpload = true;
    this.toast('取消发布');
    void this.draft.drop();
    this.router.jumpPop();
  };

  protected published(reply: TransportEnvelope<BusinessEnvelope>) {
    this.toast('发布成功');
    this.props.refreshCallback?.(reply);
  }

  protected renderMore() {
    const { video } = this.state.entries;
    const news = sharedNews(this.card);
    return (
      <>
        {video && (
          <VideoTile
            video={video}
            open={() =>
              this.router.jumpToPage('videoFullScreen', { video_url: video.url, img_url: video.img })
            }
            remove={this.deleteVideoClick}
          />
        )}
        {news && <NewsBox news={news} />}
        <View style={styles.line} />
        <UploadProgressModal ref={this.progress} text="取消" callback={this.cancelUpload} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  line: { height: appStyles.cssSize.minSize, marginTop: 15, backgroundColor: color.circleItemLine },
});
