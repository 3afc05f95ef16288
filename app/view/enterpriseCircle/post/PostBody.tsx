import { BaseComponent } from '@app/components/base';
import type { LoadingView } from '@app/components/base/LoadingView';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CirclePost, type CircleTag, shortName } from '../records';
import { getDateDiff } from './getDateDiff';
import { authorPhoto, photoPage, picturesOf, playingAddress } from './media';
import { NewsBox, PostMedia } from './PostMedia';
import { PostText } from './PostText';
import { sharedNews } from './sharedNews';

export interface PostBodyProps {
  item: CirclePost;
  /** "资讯" within the information tab; the pages that are opened get it as `typeStr`. */
  type?: string;
  /** Topics and circles take the place of the page. */
  details?: boolean;
  /** Of the list or page around it. */
  showloading?: () => void;
  hideloading?: () => void;
}

/** What a post shows and opens, in a list and on its own page. */
export abstract class PostBody<P extends PostBodyProps = PostBodyProps, S = {}> extends BaseComponent<P, S> {
  loading = {
    show: () => this.props.showloading?.(),
    hide: () => this.props.hideloading?.(),
  } as unknown as LoadingView;

  /** On its own page a post shows all that it has. */
  protected isWhole = false;

  protected open(scene: string, params: object, takesPlace = this.props.details) {
    eventBus.emit('stopVideo');
    if (takesPlace) this.router.replace(scene, params);
    else this.router.jumpToPage(scene, params);
  }

  protected openTopic = (topic: CircleTag) =>
    this.open('topicDetails', { data: { ...topic, id: topic.code }, typeStr: this.props.type });

  protected openCircle = ({ code }: CircleTag) => this.open('circleDetails', { circle_id: code });

  /** Opens a post that may have been deleted meanwhile. */
  protected openPost(item: CirclePost, refreshCallback: () => void) {
    this.fetch<boolean>({
      url: EnterpriseCircleApi.activeExists,
      body: { id: item.id },
      kind: 'openPost',
      loading: true,
      take: (exists) => {
        if (!exists) return this.toast('该动态已被作者或管理员删除');
        this.open('dynamicDetails', { item, typeStr: this.props.type, refreshCallback }, false);
      },
    });
  }

  private openSource = () => {
    const { first, modelJson } = this.props.item;
    if (first) this.openPost({ ...first, modelJson }, () => {});
  };

  private openPictures = (keys: readonly string[], at = 0) =>
    this.router.jumpToPage('seePhotoBrowser', photoPage(keys, at));

  private openQuoted = (keys: readonly string[]) => this.openPictures(this.isWhole ? keys.slice(0, 1) : keys);

  private playVideo = async (reference: string, img_url: string) => {
    try {
      const video_url = await playingAddress(reference);
      this.router.jumpToPage('videoFullScreen', { video_url, img_url });
    } catch (problem) {
      this.toast((problem as Error).message);
    }
  };

  private renderNews() {
    const news = sharedNews(this.props.item.modelJson);
    return news && <NewsBox news={news} onPress={() => this.router.jumpToPage(news.scene, news.params)} />;
  }

  private renderMedia(post: CirclePost) {
    return <PostMedia post={post} openPictures={this.openPictures} playVideo={this.playVideo} />;
  }

  /** Where a forward chain began, with what it showed. */
  private renderSource(first: CirclePost) {
    return (
      <TouchableOpacity style={styles.source} onPress={this.openSource}>
        <Text numberOfLines={5} style={styles.sourceText}>
          {`${first.creatorName ?? ''}:${first.content ?? ''}`}
        </Text>
        {this.renderMedia(first)}
        {this.renderNews()}
      </TouchableOpacity>
    );
  }

  protected renderAuthor() {
    const { item } = this.props;
    return (
      <View style={styles.author}>
        <Image
          source={{ uri: authorPhoto(item, !this.isWhole) }}
          defaultSource={Images.ic_def_portrait.source}
          style={styles.photo}
        />
        <Text numberOfLines={1} style={styles.name}>
          {item.creatorName}
        </Text>
        <Text style={styles.time}>{getDateDiff(item.createTime)}</Text>
      </View>
    );
  }

  protected renderPost() {
    const { item } = this.props;
    const hasMedia = item.resourceType ? !!item.imgs?.length : picturesOf(item).length > 0;
    return (
      <>
        {this.renderAuthor()}
        <PostText
          post={item}
          numberOfLines={this.isWhole ? undefined : 3}
          openTopic={this.openTopic}
          openPictures={this.openQuoted}
        />
        {item.first ? (
          this.renderSource(item.first)
        ) : (
          <>
            {this.renderMedia(item)}
            {(this.isWhole || !hasMedia) && this.renderNews()}
          </>
        )}
        {!!item.circles?.length && (
          <View style={styles.circles}>
            {item.circles.map((circle, at) => (
              <TouchableOpacity
                key={at}
                role="link"
                hitSlop={6}
                style={styles.circle}
                onPress={() => this.openCircle(circle)}
              >
                <Text style={styles.circleName}>{shortName(circle.name)}</Text>
              </TouchableOpacity>
            ))}
          </View>
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  author: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  photo: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden' },
  name: {
    flex: 1,
    marginHorizontal: 10,
    fontSize: 15,
    lineHeight: 20,
    fontWeight: '600',
    color: color.textPrimary,
  },
  time: { fontSize: 12, lineHeight: 16, color: color.textSecondary },
  source: { marginTop: 10, padding: 10, borderRadius: 6, backgroundColor: color.circleItemForward },
  sourceText: { fontSize: 15, lineHeight: 22, color: color.circleItemForwardText },
  circles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
  circle: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 12,
    backgroundColor: color.circleItemBg,
  },
  circleName: { fontSize: 12, lineHeight: 18, color: color.primary },
});
