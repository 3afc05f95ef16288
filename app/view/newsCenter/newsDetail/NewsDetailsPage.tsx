import { ArticleWebView } from '@app/components/articleWebView';
import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { toLookAt } from '@app/components/photoBrowser/photos';
import type { SharePanel } from '@app/components/sharePanel';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { ask, type Refusal } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ItemPanel, shareButton } from '../share';
import { NewsBottomBar } from './NewsBottomBar';
import { NewsCommentList } from './NewsCommentList';
import { fitted, type NewsDetailData, type NewsDetailParams, newsCardAction } from './news';

interface State {
  publishContent: string;
  /** What the reader changes before the server says so. */
  numFordianzan: number;
  IsFav: boolean;
  dianzan: boolean;
}

const FAILED = '网络开小差，请稍后重试';

/** Every news item of the app is read here. */
export class NewsDetailsPage extends BasePage<'newsCenter', NewsDetailParams, State> {
  state: State = { publishContent: '', numFordianzan: 0, IsFav: false, dianzan: false };
  private article = createRef<ArticleWebView>();
  private panel = createRef<SharePanel>();

  private askForNews = () => {
    const { webId, listId, listItemId: id } = this.props;
    return ask<NewsDetailData>({ url: this.apis.urlNewsCenterDetail, body: { webId, listId, id } });
  };

  private news = this.loaded<NewsDetailData>({
    from: this.askForNews,
    arrived: (data) => this.take(data),
    failed: (refusal) => this.missed(refusal),
    failText: FAILED,
  });

  componentDidMount() {
    const isNews = this.props.className?.toUpperCase() === 'NEW';
    const stay = host.Tracking.beginDuration(
      isNews ? trackEventNames.Track_NewsDetailsPage : '党建新闻详情页',
    );
    this.life.endsWith(() => host.Tracking.endDuration(stay));
    this.hear('refreshNewsComment', this.news.refresh);
    // The answer would be drawn while the page still slides in.
    const opening = afterInteractions(this.news.load);
    this.life.endsWith(() => opening.cancel());
  }

  private take({ content, pointCount = 0, isFav, isPoint }: NewsDetailData) {
    if (content === undefined) this.toast('数据错误，请稍后重试');
    else if (!content) this.toast('不支持的内容格式');
    this.setState(({ publishContent }) => ({
      publishContent: content ? fitted(content) : publishContent,
      numFordianzan: pointCount,
      IsFav: !!isFav,
      dianzan: !!isPoint,
    }));
  }

  /** An item that the server refuses is closed; without an answer the reader keeps what is there. */
  private missed({ body, message }: Refusal): NewsDetailData | undefined {
    const { data } = this.news;
    if (body && 'state' in body && !body.state) {
      this.toast(message);
      this.router.jumpPop();
    } else if (data && body !== undefined) this.toast(FAILED);
    return data;
  }

  private tellCounts = () =>
    this.article.current?.sendMessage({
      command: 'changeNewsNum',
      data: { praiseNum: this.state.numFordianzan, scanNum: this.news.data?.readCount ?? 0 },
    });

  private countNumFordianzan = (change: 1 | -1) =>
    this.setState(({ numFordianzan }) => ({ numFordianzan: numFordianzan + change }), this.tellCounts);

  private openPictures = (at: number, addresses: string[]) =>
    this.router.jumpToPage('seePhotoBrowser', toLookAt(addresses, at));

  private comments = {
    shown: () => this.news.data?.commentList,
    newest: async () => (await this.askForNews())?.commentList,
  };

  /** The server's own words come first: a card that somebody has posted may say anything. */
  private renderHead({ readCount = 0, title, source }: NewsDetailData) {
    const { newtitle, newtime, source: told = '' } = this.props;
    const { number_dianzan, number_liulan } = this.Images;
    return (
      <View style={styles.head}>
        <Text allowFontScaling={false} style={styles.headline}>
          {title || newtitle}
        </Text>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.quiet, { flexShrink: 1 }]}>
            {source || told}
          </Text>
          <Text style={[styles.quiet, styles.time]}>{`  ${dateText(newtime ?? new Date(), MINUTES)}`}</Text>
          <Image accessibilityLabel="点赞数" source={number_dianzan.source} style={styles.icon} />
          <Text style={[styles.quiet, styles.count]}>{this.state.numFordianzan}</Text>
          <Image
            accessibilityLabel="阅读数"
            source={number_liulan.source}
            style={[styles.icon, { marginLeft: 10 }]}
          />
          <Text style={[styles.quiet, styles.count]}>{readCount}</Text>
        </View>
      </View>
    );
  }

  private renderNews = (data: NewsDetailData) => {
    const { className, webId, listId, listItemId } = this.props;
    const { publishContent, IsFav, dianzan } = this.state;
    return (
      <>
        <ScrollView style={{ flex: 1 }}>
          {this.renderHead(data)}
          {publishContent ? (
            <ArticleWebView
              ref={this.article}
              content={`<div>${publishContent}</div>`}
              onImgClick={this.openPictures}
              onLoadEnd={this.tellCounts}
            />
          ) : null}
          {data.commentList?.length ? <SectionHeader backgroundColor={color.background} /> : null}
          <NewsCommentList data={data.commentList ?? []} />
        </ScrollView>
        <NewsBottomBar
          className={className}
          webId={webId}
          listId={listId}
          listItemId={this.props.data?.id ?? listItemId}
          relationId={data.relationId}
          comments={this.comments}
          collect={IsFav}
          dianzan={dianzan}
          addCommentList={() => eventBus.emit('refreshNewsComment')}
          countNumFordianzan={this.countNumFordianzan}
          setState={(marks) => this.setState(marks as State)}
        />
        <BottomSpace />
        {this.renderWaterMark()}
        <ItemPanel panel={this.panel} action={newsCardAction(this.props)} title={data.title} />
      </>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.props.title ?? '新闻详情',
          rightButton: this.renderRightButton({ images: this.news.data && [shareButton(this.panel)] }),
        })}
        {this.news.render(this.renderNews)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.container },
  head: { paddingHorizontal: 16, paddingTop: 16 },
  headline: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: color.textPrimary },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  quiet: { fontSize: 12, color: color.textSecondary },
  time: { flexShrink: 0, flexGrow: 1, marginRight: 12, whiteSpace: 'pre' },
  icon: { width: 14, height: 14 },
  count: { marginLeft: 4 },
});
