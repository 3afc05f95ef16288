import { ArticleWebView } from '@app/components/articleWebView';
import { BasePage } from '@app/components/base';
import { type Like, LikeToggle, turned } from '@app/components/comments/LikeToggle';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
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
  private report = this.loaded<ManagementReportDetail>({
    url: () => this.apis.urlManagementReportDetail,
    body: () => {
      const { webId, listId, id } = this.props.data;
      return { webId, listId, articleId: id };
    },
    mayLackState: true,
  });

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
    const refreshData = this.report.refresh;
    this.router.jumpToPage('addComment', { title: '分析报告', reportTitle, id, refreshData });
  };

  private renderReport = ({ content, author, source, commentList = [] }: ManagementReportDetail) => {
    const { title, date, viewCount = 0 } = this.props.data;
    const { date: calendar, read, write } = this.Images;
    return (
      <ScrollView style={{ flex: 1 }}>
        <View style={styles.paper}>
          <Text style={styles.title}>{title}</Text>
          <View style={styles.line}>
            <Image source={calendar.source} style={styles.icon} />
            <Text numberOfLines={1} style={styles.quiet}>
              {[date, author, source].filter(Boolean).join('   ')}
            </Text>
          </View>
          {content ? <ReportHtmlView content={content} /> : null}
          <View style={[styles.line, styles.foot]}>
            <Image source={read.source} style={styles.icon} />
            <Text style={styles.quiet}>{viewCount}</Text>
            <View style={{ flex: 1 }} />
            <LikeToggle
              {...this.state}
              pictures={praisePictures}
              hitSlop={ROOM}
              onPress={this.articlePraise}
            />
          </View>
        </View>
        <TouchableOpacity role="button" style={styles.write} onPress={this.comment}>
          <Image source={write.source} style={styles.icon} />
          <Text style={styles.writeText}>写评论</Text>
        </TouchableOpacity>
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
  paper: { paddingTop: 16, backgroundColor: color.container },
  title: {
    paddingHorizontal: 16,
    fontSize: 18,
    lineHeight: 26,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: 8, paddingHorizontal: 16 },
  icon: { width: 14, height: 14, marginRight: 4 },
  quiet: { flexShrink: 1, fontSize: 12, whiteSpace: 'pre', color: color.textSecondary } as object,
  foot: { marginTop: 0, paddingBottom: 16 },
  write: {
    minHeight: 44,
    paddingHorizontal: 16,
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
  },
  writeText: { fontSize: 14, color: color.primary },
});
