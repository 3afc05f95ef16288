import { CommentRow } from '@app/components/comments/CommentRow';
import { turned } from '@app/components/comments/LikeToggle';
import { ManagementReportApi } from '@app/services/api/ManagementReportApi';
import { useState } from 'react';
import { likeOf, type ManagementReportComment, praisePictures, sendPraise } from './reports';

/** What a reader said about a report. */
export function ReportCommentRow({ item }: { item: ManagementReportComment }) {
  const { id, userAvatar, userName, time, content } = item;
  const [like, setLike] = useState(likeOf(item));
  const toggleCommentPraise = () => {
    const next = turned(like);
    setLike(next);
    void sendPraise(ManagementReportApi.urlPraiseOfComment, { CommentId: id }, next.isLiked);
  };
  return (
    <CommentRow
      isTimeFirst
      photo={userAvatar}
      name={userName}
      time={time}
      like={{ ...like, pictures: praisePictures, onPress: toggleCommentPraise }}
    >
      {content}
    </CommentRow>
  );
}
