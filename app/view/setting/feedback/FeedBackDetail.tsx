import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { RefreshState } from '@app/components/lists';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { ImagePreviewModal } from '@app/components/photoPicker';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BY_USER, stateOf, type ThreadEntry } from './records';

interface Params {
  code: string;
  /** Who wrote last, as far as the list knew. */
  status?: number;
}

/** What the user and customer service have written about one problem, the newest first. */
export class FeedBackDetail extends BasePage<'setting', Params> {
  private preview = createRef<ImagePreviewModal>();
  private entries = this.pagedRows<ThreadEntry>({
    url: () => this.apis.feedbackDeatilUrl,
    body: () => ({ code: this.props.code }),
    isLast: () => true,
    arrived: (_, [newest]) => newest || this.tellFailed(),
    failed: ({ body }) => !body && this.tellFailed(),
    failsWith: RefreshState.Error,
  });

  private tellFailed = () => this.toast('请求详情出现问题');

  componentDidMount() {
    this.entries.reload();
    this.hear('refreshForFeedBack', this.entries.reload);
  }

  private goOn = () => this.router.jumpToPage('fBConversation', { code: this.props.code });

  private openPicture(pictures: string[], initialIndex: number) {
    if (Platform.OS === 'ios') return globals.myActions.seePhotoBrowser(toLookAt(pictures, initialIndex));
    this.preview.current?.setPhotoURL(pictures[initialIndex]);
    this.preview.current?.show();
  }

  private renderPictures = (pictures: string[]) => (
    <View style={styles.pictures}>
      {pictures.map((uri, at) => (
        <TouchableOpacity
          key={`${uri}${at}`}
          role="button"
          aria-label={`图片${at + 1}`}
          onPress={() => this.openPicture(pictures, at)}
        >
          <Image source={{ uri }} style={styles.picture} />
        </TouchableOpacity>
      ))}
    </View>
  );

  private renderEntry = ({ item, index }: { item: ThreadEntry; index: number }) => {
    const { replyWay, replyContent, replyDateTime, imageList = [] } = item;
    const isLast = index === this.entries.rows.length - 1;
    return (
      <View style={styles.entry}>
        <View style={styles.rail}>
          <View style={[styles.above, index > 0 && styles.way]} />
          <View style={[styles.stop, index === 0 && styles.newest]} />
          <View style={[styles.after, !isLast && styles.way]} />
        </View>
        <View style={styles.words}>
          <Text style={styles.writer}>{replyWay === BY_USER ? '我' : '客服'}</Text>
          <Text selectable style={styles.text}>
            {replyContent}
          </Text>
          <Text style={styles.time}>{replyDateTime}</Text>
          {imageList.length > 0 && this.renderPictures(imageList)}
        </View>
      </View>
    );
  };

  render() {
    const [{ replyWay = this.props.status } = {}] = this.entries.rows;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '服务详情' })}
        <View style={styles.head}>
          <Text style={styles.state}>{stateOf(replyWay)}</Text>
          <TouchableOpacity role="button" style={styles.more} onPress={this.goOn}>
            <Text style={styles.moreText}>继续反馈</Text>
          </TouchableOpacity>
        </View>
        {this.renderFlatList<ThreadEntry>({
          ...this.entries.list,
          renderItem: this.renderEntry,
          hideFooter: true,
          usualRowHeight: 120,
        })}
        <ImagePreviewModal ref={this.preview} />
      </View>
    );
  }
}

const STOP = 11;
const TO_STOP = 20;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  head: {
    minHeight: 70,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  state: { fontSize: 17, fontWeight: 'bold', color: color.textPrimary },
  more: {
    minHeight: 32,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: color.primary,
  },
  moreText: { fontSize: 14, color: color.primary },
  entry: { flexDirection: 'row', paddingHorizontal: 16 },
  rail: { width: STOP, marginRight: 9, alignItems: 'center' },
  above: { width: 1, height: TO_STOP },
  after: { width: 1, flex: 1 },
  way: { backgroundColor: color.divider },
  stop: { width: STOP, height: STOP, borderWidth: 1, borderRadius: STOP / 2, borderColor: color.primary },
  newest: { backgroundColor: color.primary },
  words: { flex: 1, paddingVertical: 14, gap: 6 },
  writer: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  text: { fontSize: 14, lineHeight: 21, color: color.textPrimary },
  time: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  pictures: { gap: 5, marginTop: 4, ...web({ display: 'grid', gridTemplateColumns: 'repeat(3, 1fr)' }) },
  picture: { aspectRatio: 1, borderRadius: 3, resizeMode: 'cover' },
});
