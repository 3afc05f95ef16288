import { BaseComponent } from '@app/components/base';
import { KeptEntries } from '@app/components/form/KeptEntries';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { draftOf } from '@app/services/storage/draft';
import { createRef } from 'react';
import type { CircleGlobalConfig } from '../records';
import type { ReplyTarget } from './CircleCommentRow';
import { CommentInputBar, type CommentSubmission } from './CommentInputBar';
import { ToolRow } from './ToolRow';

interface CommentToolsProps {
  postId: string;
  isLiked: boolean;
  onForward: () => void;
  onLike: () => void;
  /** The server has a new comment or reply. Also when the page was left meanwhile. */
  onSaid: () => void;
}

interface State {
  isWriting: boolean;
  /** What was typed and not sent. */
  typed: string;
}

/** The lower edge of a post's page, and the bar that takes its place while one writes. */
export class CommentTools extends BaseComponent<CommentToolsProps, State> {
  state: State = { isWriting: false, typed: '' };
  private draft = draftOf<{ of: string; entries: Pick<Partial<State>, 'typed'> }>('circleComment');
  private bar = createRef<CommentInputBar>();
  private replyTarget?: ReplyTarget;

  componentDidMount() {
    this.getCircleGlobalConfig();
  }

  private getCircleGlobalConfig() {
    this.fetch<CircleGlobalConfig>({
      url: EnterpriseCircleApi.getCircleGlobalConfig,
      take: (config) => this.bar.current?.setAnonymous(!!config?.commentIsAnonymous),
      failed: () => {},
    });
  }

  private openTextInput = (isReply: boolean, isWriting: boolean) => {
    if (isReply) this.bar.current?.setpingLunType(true);
    this.setState({ isWriting });
  };

  /** Answers somebody, with what was typed before as its beginning. */
  replyComment = (target: ReplyTarget) => {
    if (this.state.isWriting) return;
    this.bar.current?.setPlaceholder(`回复 ${target.name}`);
    this.replyTarget = target;
    this.openTextInput(true, true);
  };

  private hideSelf = (isReply: boolean) => {
    this.openTextInput(false, false);
    if (isReply) this.emptyBar();
  };

  private emptyBar() {
    this.bar.current?.deletePlaceholderAndTextAndSetpingLunType(false);
    this.setState({ typed: '' });
  }

  private type = (typed: string) => this.setState({ typed });

  private restore = ({ typed = '' }: Partial<State>) => {
    this.type(typed);
    this.bar.current?.setText(typed);
  };

  private inputWithEmojiCallback = ({ content, anonymous, pingLunType }: CommentSubmission) => {
    this.openTextInput(false, false);
    const target = this.replyTarget;
    const said = { Content: content, Anonymous: anonymous };
    if (pingLunType && target)
      this.postReplyComment({ AID: target.aid, CID: target.cid, ViewName: target.name, ...said });
    else this.sendComment({ ParentID: this.props.postId, ...said });
  };

  private sendComment(body: { ParentID: string; Content: string; Anonymous: boolean }) {
    this.say(`${EnterpriseCircleApi.saveCommen}?id=${body.ParentID}`, body);
  }

  private postReplyComment(
    body: Record<'AID' | 'CID' | 'ViewName' | 'Content', string> & { Anonymous: boolean },
  ) {
    this.say(EnterpriseCircleApi.replyComment, body);
  }

  /** What was typed stays, and for whom, until the server has it. */
  private say(url: string, body: object) {
    const { onSaid } = this.props;
    this.submit({
      url,
      body,
      accepted: () => {
        void this.draft.drop();
        onSaid();
      },
      done: () => this.emptyBar(),
      failed: () => {},
    });
  }

  render() {
    const { isWriting, typed } = this.state;
    const { postId, isLiked, onForward, onLike } = this.props;
    return (
      <>
        <ToolRow
          isHidden={isWriting}
          text={typed}
          isLiked={isLiked}
          onWrite={() => this.openTextInput(false, true)}
          onForward={onForward}
          onLike={onLike}
        />
        <CommentInputBar
          ref={this.bar}
          show={isWriting}
          onChangeText={this.type}
          onSubmit={this.inputWithEmojiCallback}
          hideSelf={this.hideSelf}
        />
        <KeptEntries
          draft={this.draft}
          of={postId}
          entries={{ typed }}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </>
    );
  }
}
