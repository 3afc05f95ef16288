import { CommentPage } from '@app/components/comments/CommentPage';
import { globals } from '@app/services/globals';
import { toQueryString } from '@app/services/request/query';
import type { ManagementReportComment } from './reports';

interface AddCommentParams {
  /** Of the report. */
  id: string;
  /** Called when the page is left, and again when a comment arrives after that. */
  refreshData?: () => void;
}

/** Where a comment on a report is written. */
export class AddComment extends CommentPage<'managementReport', ManagementReportComment, AddCommentParams> {
  protected title = '分析报告';
  protected about = this.props.id;
  protected failText = '评论失败，请稍后重试';

  componentWillUnmount() {
    this.props.refreshData?.();
  }

  protected isOwn = ({ userName }: ManagementReportComment) => userName === globals.userInfo?.displayName;

  protected question(Content: string) {
    const query = toQueryString({ ArticleId: this.props.id, Content });
    return { url: `${this.apis.urlPublishComment}?${query}` };
  }

  protected accepted() {
    this.toast('评论成功');
    if (this.life.isOver) this.props.refreshData?.();
  }
}
