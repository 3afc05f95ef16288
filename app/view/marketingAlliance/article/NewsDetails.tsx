import { ArticleWebView } from '@app/components/articleWebView';
import { ArticleHead, ReadCount, WriteButton } from '@app/components/articleWebView/ArticleFacts';
import { BasePage } from '@app/components/base';
import { type Like, LikeToggle, turned } from '@app/components/comments/LikeToggle';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { host, Platform } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type AcademyArticle, type AcademyComment, allOf, isOwn } from '../academy';
import { AcademyCommentRow } from './AcademyCommentRow';

interface NewsDetailsParams {
  /** Of the article. */
  code: string;
  title?: string;
}

interface State extends Like {
  /** The text is there, so that what follows it has its place. */
  webloadEnd: boolean;
  /** Comments that are being deleted. */
  deleted: string[];
}

const ROOM = { top: 14, bottom: 14, left: 12, right: 12 };
/** A shorter text is none. */
const hasText = ({ content }: AcademyArticle) => (content?.length ?? 0) > 5;

/** An article of the academy with what its readers said. */
export class NewsDetails extends BasePage<'marketingAlliance', NewsDetailsParams, State> {
  state: State = { isLiked: false, count: 0, webloadEnd: false, deleted: [] };

  private scroller = createRef<ScrollView>();

  private askForArticle = () =>
    ask<AcademyArticle>({
      url: this.apis.urlForNewsDetails,
      body: { articleCode: this.props.code },
    });

  private article = this.loaded<AcademyArticle>({
    from: this.askForArticle,
    arrived: (article) => {
      const { isPraise, praiseCount = 0, isFile } = article;
      this.setState({ isLiked: !!isPraise, count: praiseCount });
      if (isFile || !hasText(article)) this.showComments();
    },
  });

  componentDidMount() {
    const opening = afterInteractions(this.article.load);
    this.life.endsWith(() => opening.cancel());
  }

  private showComments = () => this.setState({ webloadEnd: true });

  private articlePraise = () => {
    this.setState(turned);
    const question = { url: this.apis.urlForPraise, body: { TargetCode: this.props.code } };
    // What is shown stays as it was pressed.
    ask({ ...question, by: 'post', mayLackState: true }).catch(() => {});
  };

  private openPictures = (at: number, addresses: string[]) =>
    this.router.jumpToPage('seePhotoBrowser', toLookAt(addresses, at));

  private openFile = ({ title = '', fileUrl = '', fileExtension = '' }: AcademyArticle) => {
    const arrived = this.life.wait();
    void this.utils.fileOperate(fileUrl, title + fileExtension, true, arrived);
  };

  private openLink = ({ link = '' }: AcademyArticle) => {
    if (/^https?:\/\//i.test(link)) host.Linking.openURL(link).catch(() => {});
  };

  /** Adds it to the article, or to the comment that it answers. */
  private write(answered?: { comment: AcademyComment; entry: AcademyComment }) {
    const { comment, entry } = answered ?? {};
    const add = (added?: AcademyComment) => {
      const { data } = this.article;
      if (!data || !added) return this.article.refresh();
      const { comment: comments = [] } = data;
      const now = { ...added, createTime: dateText(new Date(), 'YYYY-MM-DD HH:mm:ss') };
      this.article.fill({
        ...data,
        comment: comment
          ? comments.map((each) =>
              each.code === comment.code ? { ...each, subComment: [...(each.subComment ?? []), now] } : each,
            )
          : [...comments, now],
      });
      // Below all others it would not be seen.
      if (!comment) this.forceUpdate(() => this.scroller.current?.scrollToEnd({ animated: false }));
    };
    this.router.jumpToPage(comment ? 'addCommentForComment' : 'addCommentForArticle', {
      title: '营销联盟',
      comments: {
        shown: () => allOf(this.article.data?.comment),
        newest: async () => allOf((await this.askForArticle())?.comment),
      },
      ArticleCode: this.props.code,
      CommentCode: comment?.code,
      UserCodeTo: entry?.userCodeFrom || comment?.userCodeFrom,
      UserNameTo: entry?.userNameFrom || comment?.userNameFrom,
      publish: add,
    });
  }

  /** It goes at once, and comes back to its place when the server keeps it. */
  private remove = async ({ code }: AcademyComment) => {
    if (!(await this.confirmed('确定要删除吗?'))) return;
    this.setState(({ deleted }) => ({ deleted: [...deleted, code] }));
    void this.submit({
      url: this.apis.urlForDeleteComment,
      by: 'get',
      body: { code },
      mayLackState: true,
      loading: false,
      work: code,
      failText: '删除失败',
      failed: (text) => {
        this.toast(text);
        this.setState(({ deleted }) => ({ deleted: deleted.filter((each) => each !== code) }));
      },
    });
  };

  private press = (comment: AcademyComment, entry: AcademyComment) =>
    isOwn(entry) ? this.remove(entry) : this.write({ comment, entry });

  private renderBody(article: AcademyArticle) {
    const { content, isFile, fileUrl, title } = article;
    if (!isFile)
      return hasText(article) ? (
        <ArticleWebView content={content} onImgClick={this.openPictures} onLoadEnd={this.showComments} />
      ) : null;
    if (Platform.OS === 'ios')
      return <ArticleWebView content={content} url={fileUrl} height={this.windowHeight - 194} />;
    return (
      <TouchableOpacity role="button" style={styles.file} onPress={() => this.openFile(article)}>
        <Image source={this.Images.information_pdf.source} style={styles.paper} />
        <Text style={styles.fileName}>{title}</Text>
      </TouchableOpacity>
    );
  }

  private renderActions(article: AcademyArticle) {
    const { favor, praise } = this.Images;
    return (
      <View style={styles.actions}>
        <TouchableOpacity
          role="button"
          hitSlop={ROOM}
          disabled={!article.link}
          onPress={() => this.openLink(article)}
        >
          <Text style={[styles.source, !article.link && styles.none]}>阅读原文</Text>
        </TouchableOpacity>
        <ReadCount count={article.views} />
        <View style={{ flex: 1 }} />
        <LikeToggle
          isLiked={this.state.isLiked}
          count={this.state.count}
          pictures={[favor, praise]}
          hitSlop={ROOM}
          onPress={this.articlePraise}
        />
        <WriteButton onPress={() => this.write()} />
      </View>
    );
  }

  private renderArticle = (article: AcademyArticle) => {
    const { title, creatTime = '', author, comment = [] } = article;
    const isThere = ({ code }: AcademyComment) => !this.state.deleted.includes(code);
    return (
      <ScrollView ref={this.scroller} style={{ flex: 1 }}>
        <View style={styles.page}>
          <ArticleHead title={title} facts={[creatTime.slice(0, 10), author]} />
          {this.renderBody(article)}
          {this.state.webloadEnd && this.renderActions(article)}
        </View>
        {this.state.webloadEnd &&
          comment
            .filter(isThere)
            .map((each) => (
              <AcademyCommentRow
                key={each.code}
                item={{ ...each, subComment: each.subComment?.filter(isThere) }}
                onPress={(entry) => this.press(each, entry)}
              />
            ))}
      </ScrollView>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.article.render(this.renderArticle)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { marginBottom: 10, backgroundColor: color.container },
  file: {
    minHeight: 64,
    margin: 16,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: color.background,
  },
  paper: { width: 32, height: 32, marginRight: 12 },
  fileName: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  actions: {
    minHeight: 48,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  source: { fontSize: 13, color: color.primary },
  none: { color: color.textSecondary },
});
