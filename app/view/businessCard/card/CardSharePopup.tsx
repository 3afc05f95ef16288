import { BaseComponent } from '@app/components/base';
import { SharePanel } from '@app/components/sharePanel';
import { createRef } from 'react';

interface CardSharePopupProps {
  Name: string;
  Summary: string;
  PageUrl: string;
  /** Thumbnail of the link; absent: the company's logo. */
  logoURL?: string;
  createImage: () => Promise<string>;
  shareModalClose?: () => void;
}

/** Shares the card as a link to its page or as a picture. */
export class CardSharePopup extends BaseComponent<CardSharePopupProps> {
  private panel = createRef<SharePanel>();
  private image?: Promise<string>;

  componentDidMount() {
    this.hear('updateBusinessCardData', () => {
      this.image = undefined;
    });
  }

  show = () => {
    const panel = this.panel.current;
    panel?.show();
    if (panel?.state.isImage && !this.image) void this.take();
  };

  hide = () => this.panel.current?.hide();

  /** Gives nothing when there is no picture, and says so. */
  private take = async (image = this.props.createImage()): Promise<string | undefined> => {
    this.image = image;
    try {
      return await image;
    } catch {
      if (this.image === image) {
        this.image = undefined;
        this.toast('图片生成失败，请重试');
      }
    } finally {
      if (this.image === image || !this.image) this.panel.current?.loading?.hide();
    }
  };

  private share = async (send: '_onShareToSession' | '_onShareToTimeline') => {
    const panel = this.panel.current;
    if (!panel?.state.isImage) return panel?.[send]();
    const image = await this.take(this.image);
    if (image) panel[send](image);
  };

  render() {
    const { createImage, ...page } = this.props;
    return (
      <SharePanel
        ref={this.panel}
        {...page}
        customerParameter={{ showSelectIcon: true }}
        createImage={() => void this.take()}
        getShareImageUrlToSession={() => this.share('_onShareToSession')}
        getShareImageUrlToTimeline={() => this.share('_onShareToTimeline')}
      />
    );
  }
}
