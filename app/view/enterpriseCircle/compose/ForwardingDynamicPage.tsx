import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { photoPage } from '../post/media';
import type { CircleForward, CirclePost } from '../records';
import { DeleteMark } from './Chosen';
import { PostEditor } from './PostEditor';

interface ForwardParams {
  item: CirclePost;
  refreshCallback?: () => void;
}

/** The forwards that a new one quotes, nearest first; the post that they began with stands apart. */
const processingData = (item: CirclePost): CircleForward[] => [
  ...(item.first ? [item] : []),
  ...(item.forwards ?? []),
];

/** A new post that quotes another one, with those that it has quoted. */
export class ForwardingDynamicPage extends PostEditor<ForwardParams> {
  protected heading = '转发动态';
  protected room = { minHeight: 80, maxLength: 140 };
  protected kept = { as: 'circleForward', of: this.props.item.id };
  protected tools = [
    {
      label: '图片',
      image: this.Images.kvz_circle_p_image,
      onPress: () => void this.addImageClick(),
    },
    ...this.choosers,
  ];
  protected album = () => ({ maxCount: 1, tagString: 'Topic_detailed_picture', isEdite: false });
  protected hasAddTile = (pictures: number) => pictures === 0;

  private first = this.props.item.first ?? this.props.item;
  private source = this.first.id;
  protected card = this.props.item.modelJson;

  protected begin() {
    return { ...super.begin(), forwards: processingData(this.props.item) };
  }

  private get forwards() {
    return this.state.entries.forwards ?? [];
  }

  protected async media() {
    return {
      Imgs: await this.storedImages({ problem: (reason) => reason || '图片上传失败,请重试' }),
      ActiveIDs: this.forwards.map(({ id }) => id),
      FirstAID: this.source,
      modelJson: this.card,
    };
  }

  protected published() {
    const { item, refreshCallback } = this.props;
    if ([this.first, ...this.forwards].some(({ id }) => id === item.id))
      eventBus.emit('circlePostChanged', { id: item.id, forwardTotal: (item.forwardTotal ?? 0) + 1 });
    refreshCallback?.();
  }

  private renderQuote = (quote: CircleForward) => (
    <View key={quote.id} style={styles.quote}>
      <Text numberOfLines={2} style={styles.text}>
        {`${quote.creatorName ?? ''}:`}
        {quote.topics?.map(({ code, name }) => (
          <Text key={code} style={styles.link}>{`#${name ?? ''}#`}</Text>
        ))}
        {quote.content}
        {quote.imgs?.[0] && (
          <Pressable
            role="link"
            onPress={() => this.router.jumpToPage('seePhotoBrowser', photoPage(quote.imgs!.slice(0, 1)))}
          >
            <Text style={styles.link}>查看图片</Text>
          </Pressable>
        )}
      </Text>
      <DeleteMark
        label={`删除${quote.creatorName ?? ''}的转发`}
        onPress={() => this.enter({ forwards: this.forwards.filter((each) => each !== quote) })}
      />
    </View>
  );

  protected renderMore() {
    return (
      <>
        {this.forwards.map(this.renderQuote)}
        <View style={styles.first}>
          <Text numberOfLines={3} style={styles.text}>
            {`${this.first.creatorName ?? ''}: ${this.first.content ?? ''}`}
          </Text>
        </View>
        {this.state.entries.circle.length > 0 && <View style={styles.line} />}
      </>
    );
  }
}

const styles = StyleSheet.create({
  quote: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, marginTop: 10 },
  text: { flex: 1, fontSize: 14, lineHeight: 21, color: color.circleItemForwardText },
  link: { color: color.primary },
  first: { marginTop: 12, padding: 10, borderRadius: 6, backgroundColor: color.circleItemForward },
  line: { height: 0.5, marginTop: 15, backgroundColor: color.circleItemLine },
});
