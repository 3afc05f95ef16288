import { ArticleWebView } from '@app/components/articleWebView';
import { ArticleHead, ReadCount, WriteButton } from '@app/components/articleWebView/ArticleFacts';
import { BasePage } from '@app/components/base';
import { type Like, LikeToggle, turned } from '@app/components/comments/LikeToggle';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ReportCommentRow } from './ReportCommentRow';
import {
  likeOf,
  type ManagementReportDetail,
  type ManagementReportItem,
  praisePictures,
  sendPraise,
} from './reports';

const ROOM = { top: 30, bottom: 30, left: 20, right: 20 };

/** Charts and pictures keep their own size as far as they fit. */
const ReportHtmlView = ({ content }: { content: string }) => (
  <ArticleWebView content={`<style>img{width:auto;max-width:80%}</style>${content}`} />
);

/** A report with what its readers said. */
export class ReportDetails extends BasePage<'managementReport', { data: ManagementReportItem }, Like> {
  state = likeOf(this.props.data);
  private askForReport = () => {
    const { webId, listId, id: articleId } = this.props.data;
    return ask<ManagementReportDetail>({
      url: this.apis.urlManagementReportDetail,
      body: { webId, listId, articleId },
    });
  };
  private report = this.loaded<ManagementReportDetail>({ from: this.askForReport });

  componentDidMount() {
    const opening = afterInteractions(this.report.load);
    this.life.endsWith(() => opening.cancel());
  }

  private articlePraise = () => {
    const { id, url } = this.props.data;
    const next = turned(this.state);
    this.setState(next);
    eventBus.emit('reportPraised', { id, isPraise: next.isLiked, praiseCount: next.count });
    void sendPraise(this.apis.urlPraiseOfArticle, { ArticleId: id, ArticleUrl: url }, next.isLiked);
  };

  private comment = () => {
    const { id, title: reportTitle } = this.props.data;
    const comments = {
      shown: () => this.report.data?.commentList,
      newest: async () => (await this.askForReport())?.commentList,
    };
    const refreshData = this.report.refresh;
    this.router.jumpToPage('addComment', { title: '分析报告', reportTitle, id, comments, refreshData });
  };

  private renderReport = ({ content, author, source, commentList = [] }: ManagementReportDetail) => {
    const { title, date, viewCount } = this.props.data;
    return (
      <ScrollView style={{ flex: 1 }}>
        <View style={styles.paper}>
          <ArticleHead title={title} facts={[date, author, source]} />
          {content ? <ReportHtmlView content={content} /> : null}
          <View style={styles.foot}>
            <ReadCount count={viewCount} />
            <View style={{ flex: 1 }} />
            <LikeToggle
              {...this.state}
              pictures={praisePictures}
              hitSlop={ROOM}
              onPress={this.articlePraise}
            />
          </View>
        </View>
        <WriteButton style={styles.write} onPress={this.comment} />
        {commentList.map((item) => (
          <ReportCommentRow key={item.id} item={item} />
        ))}
      </ScrollView>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '分析报告' })}
        {this.report.render(this.renderReport)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  paper: { backgroundColor: color.container },
  foot: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingBottom: 16 },
  write: { minHeight: 44, paddingHorizontal: 16, alignSelf: 'flex-end' },
});
