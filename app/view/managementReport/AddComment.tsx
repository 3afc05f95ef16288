import { CommentPage } from '@app/components/comments/CommentPage';
import { toQueryString } from '@app/services/request/query';

interface AddCommentParams {
  /** Of the report. */
  id: string;
  /** Called when the page is left. */
  refreshData?: () => void;
}

/** Where a comment on a report is written. */
export class AddComment extends CommentPage<'managementReport', AddCommentParams> {
  protected title = '分析报告';
  protected about = this.props.id;
  protected failText = '评论失败，请稍后重试';

  componentWillUnmount() {
    this.props.refreshData?.();
  }

  protected question(Content: string) {
    const query = toQueryString({ ArticleId: this.props.id, Content });
    return { url: `${this.apis.urlPublishComment}?${query}` };
  }

  protected accepted() {
    this.toast('评论成功');
  }
}
