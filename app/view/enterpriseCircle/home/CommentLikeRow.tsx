import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { serverNow, serverTime } from '@app/services/tools/serverTime';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { wholeTime } from '../post/getDateDiff';
import { authorPhoto } from '../post/media';
import { type CircleReceivedItem, type CircleTag, shortName } from '../records';

const topicText = (topics: CircleTag[] = []) => topics.map(({ name }) => words` #${name}# `).join('');

/** The post as one text: author, topics, what was written, and whom it forwards. */
const postText = ({ aCreatorName = '', aContent = '', topics, forwards = [] }: CircleReceivedItem) =>
  `${aCreatorName}: ${topicText(topics)}${aContent}${forwards
    .map((each) => `// ${each.creatorName ?? ''}${topicText(each.topics)}${each.content ?? ''}`)
    .join('')}`;

interface CommentLikeRowProps {
  item: CircleReceivedItem;
  onPress: () => void;
}

/** A comment or a like that a post of the user has received. */
export const CommentLikeRow = ({ item, onPress }: CommentLikeRowProps) => (
  <TouchableOpacity role="button" style={styles.row} onPress={onPress}>
    <Image
      source={{ uri: authorPhoto(item) }}
      defaultSource={Images.ic_def_portrait.source}
      style={styles.photo}
    />
    <View style={styles.text}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.name}>
          {item.creatorName}
        </Text>
        <Text style={styles.time}>
          {serverTime(item.createTime).isAfter(serverNow()) ? '' : wholeTime(item.createTime)}
        </Text>
      </View>
      <Text style={styles.content}>{item.content}</Text>
      <View style={styles.post}>
        <Text numberOfLines={2} style={styles.postText}>
          {postText(item)}
        </Text>
        {!!item.circles?.length && (
          <View style={styles.circles}>
            {item.circles.map(({ name }, at) => (
              <Text key={at} style={styles.circle}>
                {shortName(name)}
              </Text>
            ))}
          </View>
        )}
      </View>
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingVertical: 14,
    paddingHorizontal: 15,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.circleItemLine,
    backgroundColor: color.container,
  },
  photo: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden' },
  text: { flex: 1, marginLeft: 10 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  name: {
    flex: 1,
    marginRight: 10,
    fontSize: 15,
    lineHeight: 20,
    fontWeight: '600',
    color: color.textPrimary,
  },
  time: { fontSize: 12, lineHeight: 16, color: color.textSecondary },
  content: { fontSize: 13, lineHeight: 20, color: color.textPrimary },
  post: { marginTop: 8, padding: 10, borderRadius: 6, backgroundColor: color.circleItemForward },
  postText: { fontSize: 13, lineHeight: 20, color: color.circleItemForwardText },
  circles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  circle: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 11,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: color.primary,
    backgroundColor: color.circleItemBg,
  },
});
