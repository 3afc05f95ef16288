import { CommentRow } from '@app/components/comments/CommentRow';
import { turned } from '@app/components/comments/LikeToggle';
import { Images } from '@app/components/images';
import { emojiText } from '@app/components/widgets/emojiText';
import { useState } from 'react';
import { sendLike } from '../toggle';
import { type NewsComment, nameless } from './news';

const withFaces = emojiText();

/** Its like is the reader's own, also when the list is loaded again. */
function NewsCommentRow({ item }: { item: NewsComment }) {
  const { id, userDisplayName, userHeadPhoto, content, commentTime, isPoint, pointCount = 0 } = item;
  const [like, setLike] = useState({ isLiked: !!isPoint, count: pointCount });
  const toggleCommentPraise = () => {
    const next = turned(like);
    setLike(next);
    void sendLike(next.isLiked, 0, id);
  };
  return (
    <CommentRow
      photo={userDisplayName === nameless ? undefined : userHeadPhoto}
      name={userDisplayName}
      time={commentTime}
      like={{
        ...like,
        pictures: [Images.comment_dianzan, Images.comment_dianzan_false],
        onPress: toggleCommentPraise,
      }}
    >
      {withFaces(content ?? '')}
    </CommentRow>
  );
}

/** The comments on a news item, in the server's order. */
export const NewsCommentList = ({ data }: { data: readonly NewsComment[] }) =>
  data.map((item) => <NewsCommentRow key={item.id} item={item} />);
