import { BasePage, DayWatch } from '@app/components/base';
import { Covered } from '@app/components/kit/coverage';
import { Image } from '@app/components/kit/Image';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { NetworkErrorView } from '@app/components/lists';
import { TabStrip } from '@app/components/widgets/TabStrip';
import { WorkbenchHeader } from '@app/components/workbench';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { hidesVoice, openVoiceAssistant } from '@app/view/voiceAssistant';
import { createRef, useContext, useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ChannelNewsList } from './ChannelNewsList';
import { CircleChannel } from './CircleChannel';
import { type ChannelRecord, CIRCLE, isNews } from './channels';
import { NewsBannerList } from './NewsBannerList';
import { ToTopButton, type ToTopHandle } from './ToTopButton';

interface State {
  channels: ChannelRecord[];
  /** Until the server has first answered. */
  isLoading: boolean;
  /** Channel on show. */
  current: number;
  /** A request of the circle runs, which a swipe would cut off. */
  isLocked: boolean;
  /** The circle begins anew with another number. */
  circle: number;
}

const ADD = 44;

/** Counts how long a channel is looked at. */
function Stay({ name }: { name?: string }) {
  const isCovered = useContext(Covered);
  useEffect(() => {
    if (isCovered || !name) return;
    const stay = host.Tracking.beginDuration(name);
    return () => host.Tracking.endDuration(stay);
  }, [isCovered, name]);
  return null;
}

/** A channel without a name or a kind has no tab. */
const shownOf = (channels: ChannelRecord[] = []) => channels.filter(({ keys, name }) => keys && name);

/** The main tab with everything that the group publishes: the user's channels, and the search over all of them. */
export class InformationTabPage extends BasePage<'main', {}, State> {
  state: State = { channels: [], isLoading: true, current: 0, isLocked: false, circle: 0 };
  private pager = createRef<PagerHandle>();
  private toTop = createRef<ToTopHandle>();
  /** By kind of channel, as the offsets are. */
  private lists = new Map<string, ChannelNewsList>();
  private offsets = new Map<string, number>();

  componentDidMount() {
    this.manageIntegralData('home');
    this.hear('Global_InformationRefresh', this.refreshCurrent);
    this.fetchTabs();
  }

  private fetchTabs = () =>
    this.fetch<{ selectedChannel?: ChannelRecord[] }>({
      url: `${this.apis.getListForAPP}?version=${this.config.Version ?? ''}`,
      take: (data) => {
        const channels = shownOf(data?.selectedChannel);
        this.setState({ channels, isLoading: false, current: 0 });
        this.pager.current?.goToPage(0, false);
      },
      failed: () => this.setState({ isLoading: false }),
    });

  private get currentKind(): string | undefined {
    return this.state.channels[this.state.current]?.keys;
  }

  private refreshCurrent = () => this.refresh(this.currentKind);

  private refresh(kind = '') {
    if (kind === CIRCLE) this.setState(({ circle }) => ({ circle: circle + 1 }));
    else this.lists.get(kind)?.refreshAndToStart();
  }

  /** Nobody begins the day with yesterday's news. */
  private dayPassed = () => {
    for (const list of this.lists.values()) list.beginAnew();
  };

  /** From the editor, which may have taken out the channel on show. */
  private setTabs = (chosen: ChannelRecord[]) => {
    const channels = shownOf(chosen);
    for (const kind of this.offsets.keys())
      if (!channels.some(({ keys }) => keys === kind)) this.offsets.delete(kind);
    this.setState(({ current }) => ({
      channels,
      current: Math.max(0, Math.min(current, channels.length - 1)),
    }));
  };

  private _hasTouch = (isLocked: boolean) => {
    if (isLocked !== this.state.isLocked) this.setState({ isLocked });
  };

  private onPage = (current: number) => {
    if (current === 0) eventBus.emit('refreshButtonCardNum');
    this.setState({ current });
    this.toTop.current?.follow(this.offsets.get(this.state.channels[current].keys) ?? 0);
  };

  private openChannel = (at: number) => {
    if (at !== this.state.current) this.refresh(this.state.channels[at].keys);
    this.pager.current?.goToPage(at);
  };

  private onScroll = (kind: string, offset: number) => {
    this.offsets.set(kind, offset);
    if (kind === this.currentKind) this.toTop.current?.follow(offset);
  };

  private edit = () =>
    this.router.jumpToPage('informationEdit', { setTabs: this.setTabs, title: this.config.Information.all });

  private renderSearch() {
    return (
      <View style={styles.searchBar}>
        <TouchableOpacity
          role="button"
          style={styles.search}
          onPress={() => this.router.jumpToPage('informationSearch')}
        >
          <Image source={this.Images.graySearch_icon.source} style={styles.searchIcon} />
          <Text numberOfLines={1} style={styles.searchText}>
            请输入搜索事项名称
          </Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderStrip() {
    const { channels, current, isLoading } = this.state;
    return (
      <View style={styles.strip}>
        <TabStrip
          tabs={channels}
          current={current}
          width={this.windowWidth - ADD}
          onPress={this.openChannel}
        />
        {isLoading ? (
          <ActivityIndicator size="small" color={color.textSecondary} style={styles.add} />
        ) : (
          <TouchableOpacity role="button" aria-label="编辑频道" style={styles.add} onPress={this.edit}>
            <Image source={this.Images.tjpd.source} style={styles.addIcon} />
          </TouchableOpacity>
        )}
      </View>
    );
  }

  private renderChannel = ({ keys, name }: ChannelRecord) => {
    if (keys === CIRCLE) {
      const { circle } = this.state;
      return (
        <View key={keys} style={styles.fill}>
          <CircleChannel key={circle} hasTouch={this._hasTouch} />
        </View>
      );
    }
    const List = isNews(keys) ? NewsBannerList : ChannelNewsList;
    return (
      <List
        key={keys}
        ref={(list: ChannelNewsList | null) => {
          if (list) this.lists.set(keys, list);
          else this.lists.delete(keys);
        }}
        className={keys}
        tabLabel={name}
        onScroll={(offset) => this.onScroll(keys, offset)}
        hasTouch={this._hasTouch}
      />
    );
  };

  private renderPages() {
    const { channels, isLoading, isLocked } = this.state;
    if (isLoading) return null;
    if (!channels.length) return <NetworkErrorView onRetry={this.fetchTabs} />;
    return (
      <Pager
        ref={this.pager}
        siblings={2}
        locked={isLocked}
        onProgress={() => this.toTop.current?.hide()}
        onPageChange={this.onPage}
        style={styles.fill}
      >
        {channels.map(this.renderChannel)}
      </Pager>
    );
  }

  render() {
    const { channels, current } = this.state;
    const voice = {
      source: this.Images.ic_vodOror_voice2.source,
      onPress: openVoiceAssistant,
      accessibilityLabel: '语音助手',
    };
    return (
      <View style={styles.page}>
        <WorkbenchHeader title="资讯" icons={[!hidesVoice() && voice]} />
        {this.renderSearch()}
        {this.renderStrip()}
        {this.renderPages()}
        <ToTopButton ref={this.toTop} from={this.windowHeight} onPress={this.refreshCurrent} />
        <DayWatch onChange={this.dayPassed} />
        <Stay name={this.currentKind === CIRCLE ? undefined : channels[current]?.name} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  fill: { flex: 1 },
  searchBar: {
    height: 48,
    paddingHorizontal: 16,
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  search: {
    height: 32,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgGray,
  },
  searchIcon: { width: 16, height: 16, marginRight: 6 },
  searchText: { fontSize: 14, color: color.textSecondary },
  strip: {
    flexDirection: 'row',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  add: { width: ADD, height: ADD, alignItems: 'center', justifyContent: 'center' },
  addIcon: { width: 20, height: 20 },
});
