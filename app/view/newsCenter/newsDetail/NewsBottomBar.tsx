import { BaseComponent } from '@app/components/base';
import { CommentDelivery, type CommentList } from '@app/components/comments/CommentDelivery';
import { KeptEntries } from '@app/components/form/KeptEntries';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { keepsFocus } from '@app/components/kit/web';
import { NewsCenterApi } from '@app/services/api/NewsCenterApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { sendFavourite, sendLike } from '../toggle';
import { type NewsComment, nameless } from './news';

interface NewsBottomBarProps {
  className: string;
  webId: string;
  listId: string;
  listItemId: string;
  relationId: string;
  comments: CommentList<NewsComment>;
  /** Among the user's favourites. */
  collect: boolean;
  /** Liked by the user. */
  dianzan: boolean;
  /** The server has taken a comment. */
  addCommentList: () => void;
  countNumFordianzan: (change: 1 | -1) => void;
  /** Of the page, which keeps both marks. */
  setState: (marks: { IsFav?: boolean; dianzan?: boolean }) => void;
}

interface Entries {
  comment: string;
  anonymity: boolean;
}

const MOST = 100;
const blank: Entries = { comment: '', anonymity: false };

/** Under a news item: what one writes to it, keeps it by and likes it with. */
export class NewsBottomBar extends BaseComponent<NewsBottomBarProps, Entries> {
  state = blank;
  private popup = createRef<PopupPage>();
  private draft = draftOf<{ of: string; entries: Partial<Entries> }>('newsComment');
  private delivery = new CommentDelivery(this.props.comments);
  private texts = this.config.NewsComment;

  private write = () => this.popup.current?.show();

  private submitComment = () => {
    const { comment, anonymity } = this.state;
    // The next one may be typed, or sent, while this one is on its way.
    const isStillThere = () => this.state.comment === comment;
    this.popup.current?.dismiss();
    const author = anonymity ? nameless : globals.userInfo?.displayName;
    const isOwn = ({ userDisplayName }: NewsComment) => userDisplayName === author;
    void this.submit({
      work: comment,
      url: NewsCenterApi.urlNewsDetailComment,
      by: 'post',
      body: {
        commentContent: comment,
        relationID: this.props.relationId,
        commentType: 1,
        commentPeopleState: anonymity ? 2 : 1,
      },
      mayLackState: true,
      loading: false,
      failText: this.texts.commentOnFailure,
      via: (question) => this.delivery.send(question, comment, isOwn),
      accepted: () => {
        if (isStillThere()) void this.draft.drop();
        this.props.addCommentList();
        this.toast(this.texts.commentOnSuccess);
      },
      done: () => isStillThere() && this.setState(blank),
    });
  };

  private toggleCollect = async () => {
    const { className, webId, listId, listItemId } = this.props;
    const IsFav = !this.props.collect;
    this.props.setState({ IsFav });
    const item = { Type: className, WebId: webId, ListId: listId, ListItemId: listItemId };
    if (await sendFavourite(IsFav, item)) eventBus.emit('refreshInfo');
  };

  private toggleLike = () => {
    const dianzan = !this.props.dianzan;
    this.props.countNumFordianzan(dianzan ? 1 : -1);
    this.props.setState({ dianzan });
    void sendLike(dianzan, 1, this.props.relationId);
  };

  private renderPanel() {
    const { comment, anonymity } = this.state;
    const { comment_anonymity, comment_anonymity_false } = this.Images;
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        <View style={styles.panel}>
          <TextInput
            autoFocus
            multiline
            maxLength={MOST}
            placeholder={this.texts.writeComment}
            placeholderTextColor={color.colorPlaceholder}
            value={comment}
            onChangeText={(typed) => this.setState({ comment: typed })}
            style={styles.input}
          />
          <View style={styles.line}>
            <TouchableOpacity
              {...keepsFocus}
              role="checkbox"
              aria-checked={anonymity}
              style={styles.switch}
              onPress={() => this.setState({ anonymity: !anonymity })}
            >
              <Image
                source={(anonymity ? comment_anonymity : comment_anonymity_false).source}
                style={styles.mark}
              />
              <Text style={styles.label}>{this.texts.anonymityComment}</Text>
            </TouchableOpacity>
            <TouchableOpacity
              {...keepsFocus}
              role="button"
              disabled={!comment}
              style={[styles.send, { backgroundColor: comment ? color.primary : color.divider }]}
              onPress={this.submitComment}
            >
              <Text style={styles.sendText}>{this.texts.submitCommetn}</Text>
            </TouchableOpacity>
          </View>
        </View>
      </PopupPage>
    );
  }

  private renderMark(name: string, isOn: boolean, source: { source: object }, onPress: () => void) {
    return (
      <TouchableOpacity role="button" aria-label={name} aria-pressed={isOn} hitSlop={ROOM} onPress={onPress}>
        <Image source={source.source} style={styles.icon} />
      </TouchableOpacity>
    );
  }

  render() {
    const { collect, dianzan, relationId } = this.props;
    const { comment } = this.state;
    const { comment_collect, comment_collect_false, comment_dianzan, comment_dianzan_false } = this.Images;
    return (
      <View style={styles.bar}>
        <TouchableOpacity role="button" style={styles.field} onPress={this.write}>
          <Text numberOfLines={1} style={[styles.typed, !comment && styles.placeholder]}>
            {comment || this.texts.writeComment}
          </Text>
        </TouchableOpacity>
        {this.renderMark(
          '收藏',
          collect,
          collect ? comment_collect : comment_collect_false,
          this.toggleCollect,
        )}
        <View style={styles.gap} />
        {this.renderMark('点赞', dianzan, dianzan ? comment_dianzan : comment_dianzan_false, this.toggleLike)}
        {this.renderPanel()}
        <KeptEntries
          draft={this.draft}
          of={relationId}
          delivery={this.delivery}
          entries={this.state}
          onRestore={(entries) => this.setState(entries)}
          isSending={() => this.life.isBusyWith(this.state.comment)}
        />
      </View>
    );
  }
}

const ROOM = { top: 10, bottom: 10, left: 15, right: 15 };

const styles = StyleSheet.create({
  bar: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  field: {
    flex: 1,
    height: 32,
    marginRight: 20,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: color.background,
  },
  typed: { fontSize: 14, color: color.textPrimary },
  placeholder: { color: color.colorPlaceholder },
  icon: { width: 22, height: 22 },
  gap: { width: 31 },
  panel: { minHeight: 200, padding: 16, paddingBottom: 12 },
  input: {
    flex: 1,
    minHeight: 120,
    padding: 12,
    borderRadius: 6,
    fontSize: 15,
    lineHeight: 22,
    color: color.textPrimary,
    backgroundColor: color.background,
  },
  line: { marginTop: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  switch: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 18, height: 18, marginRight: 6 },
  label: { fontSize: 14, color: color.textLevel },
  send: {
    minHeight: 36,
    minWidth: 72,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
  },
  sendText: { fontSize: 15, color: color.textPureWhite },
});
