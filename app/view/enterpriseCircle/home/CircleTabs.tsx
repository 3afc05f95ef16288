import { BasePage } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { createRef, Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { circlePage } from '../widgets/circlePage';
import { PLAIN } from '../widgets/DeleteModal';
import { CircleFeedList } from './CircleFeedList';
import { NewsBanner } from './NewsBanner';
import { TopicListView } from './TopicListView';

const FEED = 0;
const TOPICS = 1;

const tabs = [
  { label: '动态', picture: Images.kvz_circle_duntai },
  { label: '话题', picture: Images.kvz_circle_huati },
  { label: '我的', picture: Images.kvz_circle_wode },
];

interface CircleTabsProps {
  /** 0 or false: there is no navigation bar. */
  type?: number | boolean;
  _hasTouch?: (isLoading: boolean) => void;
}

const hasNews = () => (globals.userInfo?.circleCount ?? 0) > 0;

/** The feed and the topics under their tabs, and word of new comments and likes: a page, or a part of the main tabs. */
export abstract class CircleTabs extends BasePage<
  'enterpriseCircle',
  CircleTabsProps,
  { tab: number; showMessage: boolean }
> {
  state = { tab: FEED, showMessage: hasNews() };
  protected feed = createRef<CircleFeedList>();
  /** What the pages that are opened from here get. */
  protected typeStr?: string;

  private hadNews = false;

  /** Puts the question; the answer goes to `deleteClick`. */
  protected abstract ask(type: number, title: string, text: string): void;
  protected abstract renderBar(): ReactNode;
  protected renderMore(): ReactNode {
    return null;
  }

  componentDidMount() {
    this.manageIntegralData('enterpriseCircleHome');
    this.hear('CircleDeleteDynamic', ({ type, data }) => this.deleteClick(type, data));
    this.hear('newMessageFromCircle', () => this.setState({ showMessage: true }));
    this.hear('Refresh_CommonWork', () => hasNews() || this.clearMessage());
  }

  componentDidUpdate() {
    this.hadNews ||= this.state.showMessage;
  }

  protected deleteClick = (type: number, reason: string) => this.feed.current?.deleteClick(type, reason);

  private showDeleteModal = (type: number) =>
    type === PLAIN
      ? this.ask(type, '温馨提示', '确认删除此动态 ？')
      : this.ask(type, '删除原因', '请输入删除原因');

  private clearMessage = () => this.setState({ showMessage: false });

  private openMessages = () =>
    this.router.jumpToPage('commentsAndPraise', {
      pageType: 0,
      title: '评论和赞',
      clearMessage: this.clearMessage,
    });

  private choose(tab: number) {
    if (tab <= TOPICS) return this.setState({ tab, showMessage: tab === FEED && hasNews() });
    const { typeStr } = this;
    this.router.jumpToPage('circleMine', typeStr ? { typeStr } : {});
  }

  render() {
    const { tab, showMessage } = this.state;
    const list = {
      moduleName: 'enterpriseCircle',
      type: this.typeStr,
      _hasTouch: this.props._hasTouch,
    } as const;
    return (
      <View style={circlePage}>
        {!!(this.props.type ?? true) && this.renderBar()}
        <View role="tablist" style={styles.tabs}>
          {tabs.map(({ label, picture }, at) => (
            <Fragment key={label}>
              {at > 0 && <View style={styles.line} />}
              <TouchableOpacity
                role="tab"
                aria-selected={tab === at}
                style={styles.tab}
                onPress={() => this.choose(at)}
              >
                <Image source={picture.source} style={styles.icon} />
                <Text style={[styles.label, tab === at && styles.current]}>{label}</Text>
              </TouchableOpacity>
            </Fragment>
          ))}
        </View>
        {showMessage ? (
          <NewsBanner isNew={!this.hadNews} onPress={this.openMessages} />
        ) : (
          <View style={styles.gap} />
        )}
        {tab === FEED ? (
          <CircleFeedList ref={this.feed} showDeleteModal={this.showDeleteModal} {...list} />
        ) : (
          <TopicListView {...list} />
        )}
        {this.renderMore()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', height: 48, backgroundColor: color.container },
  tab: { flex: 1, gap: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  /** The line between two tabs is as high as their icons. */
  line: { width: appStyles.cssSize.minSize, height: 20, alignSelf: 'center', backgroundColor: color.divider },
  icon: { width: 32, height: 32 },
  label: { fontSize: 15, lineHeight: 20, color: color.textPrimary },
  current: { fontWeight: '600', color: color.primary },
  gap: { height: 8 },
});
