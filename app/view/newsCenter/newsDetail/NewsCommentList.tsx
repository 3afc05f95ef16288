import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { emojiText } from '@app/components/widgets/emojiText';
import { NewsCenterApi } from '@app/services/api/NewsCenterApi';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { sendToggle } from '../toggle';
import type { NewsComment } from './news';

const withFaces = emojiText();
const LIKE_ROOM = { top: 20, bottom: 20, left: 50, right: 10 };

interface RowState {
  isPraise: boolean;
  praiseCount: number;
}

/** What a colleague said, to be liked. Its like is the reader's own, also when the list is loaded again. */
class NewsCommentRow extends BaseComponent<{ item: NewsComment }, RowState> {
  state = { isPraise: !!this.props.item.isPoint, praiseCount: this.props.item.pointCount ?? 0 };

  private toggleCommentPraise = () => {
    const isPraise = !this.state.isPraise;
    this.setState(({ praiseCount }) => ({ isPraise, praiseCount: praiseCount + (isPraise ? 1 : -1) }));
    const body = { commentType: 0, relationID: this.props.item.id };
    void sendToggle('like', isPraise, { url: NewsCenterApi.urlNewsDetailDianzan, body });
  };

  render() {
    const { userDisplayName, userHeadPhoto, content, commentTime } = this.props.item;
    const { isPraise, praiseCount } = this.state;
    const { ic_def_portrait, comment_dianzan, comment_dianzan_false } = this.Images;
    const isNamed = userDisplayName !== '匿名' && !!userHeadPhoto;
    return (
      <View style={styles.row}>
        <Image
          source={isNamed ? { uri: userHeadPhoto } : ic_def_portrait.source}
          defaultSource={ic_def_portrait.source}
          style={styles.photo}
        />
        <View style={styles.text}>
          <View style={styles.head}>
            <Text numberOfLines={1} style={styles.name}>
              {userDisplayName}
            </Text>
            <TouchableOpacity
              role="button"
              aria-label={`赞 ${praiseCount}`}
              aria-pressed={isPraise}
              hitSlop={LIKE_ROOM}
              style={styles.like}
              onPress={this.toggleCommentPraise}
            >
              <Image
                source={(isPraise ? comment_dianzan : comment_dianzan_false).source}
                style={styles.thumb}
              />
              <Text style={styles.count}>{praiseCount}</Text>
            </TouchableOpacity>
          </View>
          <Text style={styles.content}>{withFaces(content ?? '')}</Text>
          <Text style={styles.time}>{commentTime}</Text>
        </View>
      </View>
    );
  }
}

/** The comments on a news item, in the server's order. */
export const NewsCommentList = ({ data }: { data: readonly NewsComment[] }) =>
  data.map((item) => <NewsCommentRow key={item.id} item={item} />);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 14, paddingLeft: 16, backgroundColor: color.container },
  photo: { width: 36, height: 36, borderRadius: 18 },
  text: {
    flex: 1,
    marginLeft: 10,
    paddingRight: 16,
    paddingBottom: 14,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textLevel },
  like: { flexDirection: 'row', alignItems: 'center', marginLeft: 16 },
  thumb: { width: 16, height: 16 },
  count: { minWidth: 16, marginLeft: 4, fontSize: 13, color: color.textLevel },
  content: { marginTop: 4, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  time: { marginTop: 6, fontSize: 12, color: color.textSecondary },
});
