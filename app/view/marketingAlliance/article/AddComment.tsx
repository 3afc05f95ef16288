import { CommentPage } from '@app/components/comments/CommentPage';
import { type AcademyComment, type allOf, isOwn } from '../academy';

interface AddCommentParams {
  ArticleCode: string;
  /** What is answered, and whose words; absent for a comment on the article itself. */
  CommentCode?: string;
  UserCodeTo?: string;
  UserNameTo?: string;
  /** Gets what the server has taken, unless it has not said what that is. */
  publish: (comment?: AcademyComment) => void;
}

/** Where a comment on an article is written, or a reply to one. */
export class AddComment extends CommentPage<
  'marketingAlliance',
  ReturnType<typeof allOf>[number],
  AddCommentParams
> {
  protected title = '营销学院';
  protected about =
    `${this.props.ArticleCode}/${this.props.CommentCode ?? ''}/${this.props.UserCodeTo ?? ''}`;
  protected placeholder = '请输入评论,限制100字以内...';
  protected most = 100;

  protected isOwn = isOwn;

  protected question(Content: string) {
    const { ArticleCode, CommentCode = '', UserCodeTo = '', UserNameTo = '' } = this.props;
    const body = { ArticleCode, Content, CommentCode, UserCodeTo, UserNameTo };
    return { url: this.apis.urlForComment, body };
  }

  protected accepted(content: string, data?: { code: string; userName?: string; userCode?: string }) {
    if (!data) return this.props.publish();
    const { code, userName: userNameFrom, userCode: userCodeFrom } = data;
    this.props.publish({ code, content, userNameFrom, userCodeFrom, userNameTo: this.props.UserNameTo });
  }
}
