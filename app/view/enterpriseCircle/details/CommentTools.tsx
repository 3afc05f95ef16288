/*
 * Joins the row of tools under a post with the bar for writing, and sends what is written as a
 * comment or as a reply. The typed text, the person answered and the anonymity choice are held
 * here as well as in the bar, so that they can be shown in the row, kept as a draft and restored.
 * A submission closes the bar first and then goes through the delivery; only when it is done are
 * the bar and the copy here emptied. Changes to one of the two copies must therefore reach the
 * other.
 */
import { BaseComponent } from '@app/components/base';
import { CommentDelivery } from '@app/components/comments/CommentDelivery';
import { KeptEntries } from '@app/components/form/KeptEntries';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { ask } from '@app/services/request/ask';
import { draftOf } from '@app/services/storage/draft';
import { createRef } from 'react';
import {
  type CircleComment,
  type CircleGlobalConfig,
  type CirclePostDetail,
  type CircleReply,
  OWN,
  userTypeOf,
} from '../records';
import type { ReplyTarget } from './CircleCommentRow';
import { CommentInputBar, type CommentSubmission } from './CommentInputBar';
import { ToolRow } from './ToolRow';

interface CommentToolsProps {
  postId: string;
  comments: readonly CircleComment[];
  isLiked: boolean;
  onForward: () => void;
  onLike: () => void;
  /** The server has a new comment or reply. Also when the page was left meanwhile. */
  onSaid: () => void;
}

interface Entries {
  /** What was typed and not sent. */
  typed: string;
  /** Whom it answers; absent: it is about the post. */
  target?: ReplyTarget;
  /** Without the user's name. */
  anonymous: boolean;
}

interface State extends Entries {
  isWriting: boolean;
}

/** Also what was answered to them. */
const allOf = (comments: readonly CircleComment[] = []): Array<CircleComment | CircleReply> =>
  comments.flatMap((comment) => [comment, ...(comment.replys ?? [])]);

/** The lower edge of a post's page, and the bar that takes its place while one writes. */
export class CommentTools extends BaseComponent<CommentToolsProps, State> {
  state: State = { isWriting: false, typed: '', anonymous: false };
  /**
   * `of` names the post that the entries belong to, since the key is the same for every post.
   */
  private draft = draftOf<{ of: string; entries: Partial<Entries> }>('circleComment');
  private bar = createRef<CommentInputBar>();
  /**
   * Both sources are functions, so the comments are looked up when they are needed and not when
   * the component is built. Replies are flattened in among the comments, because a sent text may
   * turn up as either.
   */
  private delivery = new CommentDelivery({
    shown: () => allOf(this.props.comments),
    newest: async () => {
      const question = { url: EnterpriseCircleApi.getActiveDetail, body: { id: this.props.postId } };
      return allOf((await ask<CirclePostDetail>(question))?.comments);
    },
  });

  componentDidMount() {
    this.getCircleGlobalConfig();
  }

  private getCircleGlobalConfig() {
    this.fetch<CircleGlobalConfig>({
      url: EnterpriseCircleApi.getCircleGlobalConfig,
      // A failure is passed over in silence: the anonymity choice is then simply not offered, and
      // writing works without it.
      take: (config) => this.bar.current?.setAnonymous(!!config?.commentIsAnonymous),
      failed: () => {},
    });
  }

  /**
   * The reply flag is only ever raised here, never lowered. That matters for a restored reply:
   * pressing the row calls this with `isReply` false, and the bar still opens as a reply.
   */
  private openTextInput = (isReply: boolean, isWriting: boolean) => {
    if (isReply) this.bar.current?.setpingLunType(true);
    this.setState({ isWriting });
  };

  /** Answers somebody, with what was typed before as its beginning. */
  replyComment = (target: ReplyTarget) => {
    // Ignored while the bar is open, so that the person answered doesn't change under a text in
    // progress.
    if (!this.state.isWriting) this.answer(target, true);
  };

  /**
   * With `isWriting` false the target and the placeholder are put in place without opening the
   * bar, as a restored draft needs it.
   */
  private answer(target: ReplyTarget, isWriting: boolean) {
    this.bar.current?.setPlaceholder(`回复 ${target.name}`);
    this.setState({ target });
    this.openTextInput(true, isWriting);
  }

  /**
   * A closed comment keeps its text, which the row goes on showing. A closed reply loses text and
   * target, or the next comment on the post would start out as that reply.
   */
  private hideSelf = (isReply: boolean) => {
    this.openTextInput(false, false);
    if (isReply) this.emptyBar();
  };

  private emptyBar() {
    this.bar.current?.deletePlaceholderAndTextAndSetpingLunType(false);
    this.setState({ typed: '', target: undefined });
  }

  private type = (typed: string) => this.setState({ typed });
  private hideName = (anonymous: boolean) => this.setState({ anonymous });

  /**
   * `setText` doesn't report back, so the copy here is set separately. `hideName` does report, and
   * so updates both copies with one call.
   */
  private restore = ({ typed, target, anonymous }: Entries) => {
    this.type(typed);
    this.bar.current?.setText(typed);
    this.bar.current?.hideName(anonymous);
    if (target) this.answer(target, false);
  };

  /**
   * Closing touches neither the text nor the target, so both are still there for the request and
   * for another attempt. A reply needs the flag as well as a target; otherwise the text is sent as
   * a comment on the post.
   */
  private inputWithEmojiCallback = ({ content, anonymous, pingLunType }: CommentSubmission) => {
    this.openTextInput(false, false);
    const { target } = this.state;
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
  private say(url: string, body: { Content: string; CID?: string }) {
    const { onSaid } = this.props;
    // Recognises the user's own entry in the same place as the one being sent. With a CID of "c7"
    // only a reply whose `cid` is "c7" matches; for a comment on the post the CID is undefined,
    // which matches entries that have no `cid`.
    const isOwn = (said: CircleComment | CircleReply) =>
      userTypeOf(said.creator) === OWN && ('cid' in said ? said.cid : undefined) === body.CID;
    void this.submit({
      url,
      by: 'post',
      body,
      // The delivery gets the text and the test for own entries beside the request, so that it can
      // look for the text among the comments.
      via: (question) => this.delivery.send(question, body.Content, isOwn),
      accepted: () => {
        void this.draft.drop();
        onSaid();
      },
      // Emptied here and not when the bar closes, so a failed attempt leaves the text in the row.
      done: () => this.emptyBar(),
    });
  }

  render() {
    // The entries to be kept depend on the text: once it is empty they carry no target and
    // `anonymous: false`, even if the state still says true. A choice without a text is therefore
    // not kept.
    const { isWriting, typed, target, anonymous } = this.state;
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
          onHideName={this.hideName}
          onSubmit={this.inputWithEmojiCallback}
          hideSelf={this.hideSelf}
        />
        <KeptEntries
          draft={this.draft}
          of={postId}
          delivery={this.delivery}
          entries={typed ? { typed, target, anonymous } : { typed, anonymous: false }}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </>
    );
  }
}
