import { openAccessoryFile } from '@app/components/attachments';
import { BaseComponent } from '@app/components/base';
import { ImagePreviewModal } from '@app/components/photoPicker';
import { Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toLookAt } from '../../photoBrowser/photos';
import { AttachmentStrip, type NodeFile } from './AttachmentStrip';

interface FeedbackSummaryProps {
  detail?: string;
  /** Of the report; stands in the heading. */
  time?: string;
  images: readonly { url: string }[];
  files: readonly NodeFile[];
  /** The box is there without a text, too. */
  hasBox?: boolean;
  /** Behind a picture. */
  ground?: string;
  /** Shows the page's loading view until the answer is called. */
  wait: () => () => void;
}

/** The newest report on a node: its text, its files and its pictures. */
export class FeedbackSummaryView extends BaseComponent<FeedbackSummaryProps> {
  private viewer = createRef<ImagePreviewModal>();

  private openImage = (at: number) => {
    const { images } = this.props;
    if (Platform.OS === 'ios') {
      const addresses = images.map(({ url }) => url);
      this.router.jumpToPage('seePhotoBrowser', toLookAt(addresses, at));
    } else {
      this.viewer.current?.setPhotoURL(images[at].url);
      this.viewer.current?.show();
    }
  };

  private openFile = ({ url, name }: NodeFile) => {
    let end = () => {};
    const start = () => {
      end = this.props.wait();
    };
    openAccessoryFile({ url, name, start, end: () => end() });
  };

  render() {
    const { detail, time, images, files, hasBox, ground } = this.props;
    return (
      <View style={styles.view}>
        <Text role="heading" aria-level={2} style={styles.heading}>
          情况说明 {time ? `(${time})` : ''}
        </Text>
        {(detail || hasBox) && (
          <View style={styles.box}>
            <Text selectable style={styles.text}>
              {detail}
            </Text>
          </View>
        )}
        <AttachmentStrip files={files} images={images} fileClick={this.openFile} imgClick={this.openImage} />
        <ImagePreviewModal ref={this.viewer} ground={ground} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  view: { paddingHorizontal: 16, paddingBottom: 16 },
  heading: { fontSize: 14, lineHeight: 44, color: color.textPrimary },
  box: {
    minHeight: 60,
    marginBottom: 8,
    padding: 12,
    borderRadius: 4,
    borderWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary, overflowWrap: 'anywhere' },
});
