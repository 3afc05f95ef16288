import { useDay } from '@app/components/base/daily';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getDateDiff } from '../post/getDateDiff';
import { authorPhoto } from '../post/media';
import {
  type CircleComment,
  type CircleLike,
  type CircleReply,
  OTHER,
  type UserType,
  userTypeOf,
} from '../records';

/** Whom a reply answers, and where it is kept. */
export interface ReplyTarget {
  name: string;
  /** The post. */
  aid: string;
  /** The comment. */
  cid: string;
}

interface CircleCommentRowProps {
  item: CircleComment;
  /** The user administers the post. */
  isAdmin: boolean;
  /** What the user is to the comment. */
  deleteType: UserType;
  replyComment: (target: ReplyTarget) => void;
  deleteCallback: (comment: CircleComment) => void;
  deleteReplyCallback: (comment: CircleComment, index: number) => void;
  /** Likes it, or takes that back. */
  zaiClick: (comment: CircleComment) => void;
}

const room = { top: 10, bottom: 10, left: 16, right: 10 };

const Photo = (author: { creator?: string; anonymous?: boolean }) => (
  <Image
    source={{ uri: authorPhoto(author) }}
    defaultSource={Images.ic_def_portrait.source}
    style={styles.photo}
  />
);

const DeleteButton = ({ onPress }: { onPress: () => void }) => (
  <TouchableOpacity role="button" hitSlop={room} onPress={onPress}>
    <Text style={styles.delete}>删除</Text>
  </TouchableOpacity>
);

/** Each reply is one line: another one in its text would pass for somebody else's. */
const inOneLine = (text: string) => text.replace(/[\r\n\u2028\u2029]+/g, ' ');

/** Who replied to whom stands in one text. */
const namesIn = ({ viewName = '' }: CircleReply) => {
  const [name, answered = ''] = inOneLine(viewName).split(':');
  return { name, answered };
};

/** What a colleague said of a post, with what others answered. */
export const CircleCommentRow = memo(function CircleCommentRow(props: CircleCommentRowProps) {
  useDay();
  const { item, isAdmin, deleteType, replyComment, deleteCallback, deleteReplyCallback, zaiClick } = props;
  const { id: cid, aid, creatorName = '', content, replys = [], myIsLike = false, likeTotal = 0 } = item;
  return (
    <View style={styles.row}>
      <Photo {...item} />
      <View style={styles.text}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {creatorName}
          </Text>
          {deleteType !== OTHER && <DeleteButton onPress={() => deleteCallback(item)} />}
        </View>
        <TouchableOpacity role="button" onPress={() => replyComment({ name: creatorName, aid, cid })}>
          <Text style={styles.content}>{content}</Text>
        </TouchableOpacity>
        {replys.length > 0 && (
          <View style={styles.replies}>
            {replys.map((reply, index) => {
              const { name, answered } = namesIn(reply);
              return (
                <View key={reply.id} style={styles.reply}>
                  <TouchableOpacity
                    role="button"
                    style={styles.said}
                    onPress={() => replyComment({ name, aid, cid: reply.cid })}
                  >
                    <Text style={styles.replyText}>
                      <Text style={styles.who}>{name}</Text>
                      <Text style={styles.verb}> 回复 </Text>
                      <Text style={styles.who}>{answered}</Text>
                      {`: ${inOneLine(reply.content ?? '')}`}
                    </Text>
                  </TouchableOpacity>
                  {userTypeOf(reply.creator, isAdmin) !== OTHER && (
                    <DeleteButton onPress={() => deleteReplyCallback(item, index)} />
                  )}
                </View>
              );
            })}
          </View>
        )}
        <View style={styles.line}>
          <Text style={styles.time}>{getDateDiff(item.createTime)}</Text>
          <TouchableOpacity
            role="button"
            aria-label={`赞 ${likeTotal}`}
            aria-pressed={myIsLike}
            hitSlop={room}
            style={styles.like}
            onPress={() => zaiClick(item)}
          >
            <Image
              source={(myIsLike ? Images.kvz_circle_zanai : Images.kvz_circle_zanai2).source}
              style={styles.heart}
            />
            <Text style={[styles.count, myIsLike && styles.liked]}>{likeTotal}</Text>
          </TouchableOpacity>
        </View>
      </View>
    </View>
  );
});

/** Who likes a post. */
export const CircleLikeRow = ({ item }: { item: CircleLike }) => (
  <View style={[styles.row, styles.liker]}>
    <Photo creator={item.creator} />
    <Text numberOfLines={1} style={[styles.name, styles.beside]}>
      {item.creatorName}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 12, paddingLeft: 15, backgroundColor: color.container },
  photo: { width: 24, height: 24, borderRadius: 12, overflow: 'hidden' },
  text: {
    flex: 1,
    marginLeft: 10,
    paddingRight: 15,
    paddingBottom: 12,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.circleItemLine,
  },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 24,
  },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: color.textPrimary },
  delete: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  content: { paddingVertical: 4, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  replies: {
    marginVertical: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 6,
    backgroundColor: color.circleItemForward,
  },
  reply: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  said: { flex: 1 },
  replyText: { paddingVertical: 4, fontSize: 13, lineHeight: 20, color: color.textPrimary },
  who: { fontWeight: 'bold' },
  verb: { color: color.primary },
  time: { fontSize: 12, lineHeight: 16, color: color.textSecondary },
  like: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  heart: { width: 16, height: 16 },
  count: { minWidth: 12, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  liked: { color: color.isLikeColor },
  liker: { alignItems: 'center', paddingBottom: 12, paddingRight: 15 },
  beside: { marginLeft: 10 },
});
