import { BasePage, DayWatch } from '@app/components/base';
import { afterFrame } from '@app/components/kit/afterFrame';
import { elementOf } from '@app/components/kit/web';
import type { AppMenuCategory, AppMenuItem, LauncherStatus, StatusCallback } from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { paletteOf } from '@app/services/router/sceneLook';
import { color } from '@app/services/theme';
import { openAllApps } from '@app/view/commonWork';
import { _GoToWork } from '@app/view/launcher';
import { hidesVoice } from '@app/view/voiceAssistant';
import { deepEqual } from 'fast-equals';
import { createRef, startTransition } from 'react';
import { StyleSheet, View } from 'react-native';
import { countAppUse } from './appUse';
import { CardHost } from './cards/CardHost';
import type { CardLists } from './cards/cardEntries';
import { getHomeAllMenu } from './cards/cardLists';
import { GreetingFloatIcons } from './GreetingFloatIcons';
import { lastLook, type WorkLook } from './lastLook';
import { signInToNetDisks } from './netDisk';
import { Part } from './Part';
import { PullHint } from './PullHint';
import { PullPage } from './PullPage';
import { ShortcutEntryButton } from './ShortcutEntryButton';
import { SpeedModePanel } from './SpeedModePanel';
import { TopScreen } from './TopScreen';
import { followVisibility, isInFront } from './tabVisibility';
import { WaitingCards } from './WaitingParts';
import { WorkHeader } from './WorkHeader';
import {
  _getLabelNumber,
  _onFetchworkPassData,
  fetchAppData,
  usualGreeting,
  type WorkPassData,
} from './workData';
import { workParts } from './workParts';

interface WorkPassParams {
  refresh?: StatusCallback;
  fun?: (apps: AppMenuItem[]) => void;
}

/** What decides the layout is absent until it is known; its place is kept. */
interface WorkPassState extends Pick<WorkPassData, 'greetData' | 'quickentry'>, Partial<WorkLook> {
  /** Menu categories without the recommended one. */
  appList: AppMenuCategory[];
  /** The work platform that they belong to. */
  platform: string;
  /** The banner has more than its stand-in to show. */
  isBannerDrawn: boolean;
  /** In speed mode the cards come only when the user asks for them. */
  showMoreData: boolean;
  /** The apps can be tapped: what lies below and above them follows. */
  isBegun: boolean;
  /** The page has its contents, or the user pulls it down: all apps above it are drawn. */
  isTopReady: boolean;
}

const HEADER = 44;
/** Seconds of calm between two full refreshes. */
const REFRESH_PAUSE = 2000;
/** What is above the screen waits until the page has its contents. */
const TOP_DELAY = 1500;
/** The bar of the tabs waits for the page to be on its way. */
const TAB_BAR_DELAY = 300;

/** What the page shows when the server has not answered. */
const noBanners = { operationChart: [], adData: [] };
const noCards = { chosenData: [], excludedData: [], basementData: {} };
const noMenus = { recommendApp: [], standingMenu: [], ...noCards };

const isSpeedMode = () => Boolean(globals.userInfo?.speedmodeEnable);

/** What has not changed stays the same record, and is not drawn again. */
function withoutRepeats<T extends object>(next: T, before: Partial<T>): T {
  const keys = Object.keys(next) as Array<keyof T>;
  return Object.fromEntries(
    keys.map((key) => [key, deepEqual(next[key], before[key]) ? before[key] : next[key]]),
  ) as T;
}

/** Where the working day begins: greeting, banners, apps and cards; all apps above them. */
export class WorkPassPage extends BasePage<'main', WorkPassParams, WorkPassState> {
  state: WorkPassState = {
    greetData: usualGreeting,
    quickentry: [],
    appList: [],
    platform: '',
    isBannerDrawn: false,
    showMoreData: false,
    isBegun: false,
    isTopReady: false,
    ...lastLook.get(),
  };

  private page = createRef<View>();
  private pull = createRef<PullPage>();
  private header = createRef<WorkHeader>();
  private hint = createRef<PullHint>();
  private shortcut = createRef<ShortcutEntryButton>();
  private drawnInSpeedMode = isSpeedMode();
  private tabBarTimer?: ReturnType<typeof setTimeout>;
  private topTimer?: ReturnType<typeof setTimeout>;
  private refreshed: { date: number; platform?: string } = { date: 0 };
  private menuLoads = { begun: 0, shown: 0 };

  componentDidMount() {
    host.StatusBar.setHidden(false);
    host.StatusBar.setTranslucent(true);
    globals.curSceneIndex = globals.userInfo?.isEip ? 1 : 0;
    if (globals.trackDurationGuid) host.Tracking.endDuration(globals.trackDurationGuid);
    globals.trackDurationGuid = host.Tracking.beginDuration(globals.strings.Track_VodOror);
    host.Linking.getInitialURL().then(
      (link) => link && this.router.jumpToPage('personalDataCommon1'),
      () => {},
    );
    afterFrame(() => this.setState({ isBegun: true }));
    this.topTimer = setTimeout(this.prepareTop, TOP_DELAY);
    this.loadAll();
    this.hear('RefreshRouterContainer', () => {
      // The user may have been in the settings.
      if (this.drawnInSpeedMode !== isSpeedMode()) this.forceUpdate();
      // Also sent when a scene above goes, before its successor's status bar is set.
      setTimeout(this.takeBars);
    });
    this.hear('Global_VodOrorRefresh', () => {
      this.shortcut.current?.fold(true);
      this.refreshAllData();
    });
    this.hear('refreshMenu', this.setStandingMenu);
    this.hear('refreshCard', this._onFetchWorkCardMenu);
    this.hear('updateCards', this.takeCards);
    this.hear('refreshButtonCardNum', _getLabelNumber);
    this.hear('Global_VodOrorMessage', _getLabelNumber);
    services.utils.getCacheMessage();
    void signInToNetDisks();
    this.life.endsWith(host.BackHandler.addEventListener('hardwareBackPress', this.onBack).remove);
    this.life.endsWith(countAppUse());
    this.life.endsWith(followVisibility(elementOf(this.page.current)!, this.onSight));
  }

  componentDidUpdate(_: unknown, before: WorkPassState) {
    const { operationChart, recommendApp, standingMenu, adData, chosenData, excludedData, basementData } =
      this.state;
    const look = {
      operationChart,
      recommendApp,
      standingMenu,
      adData,
      chosenData,
      excludedData,
      basementData,
    };
    if (Object.entries(look).some(([part, value]) => value !== before[part as keyof WorkLook]))
      lastLook.keep(look);
  }

  componentWillUnmount() {
    clearTimeout(this.tabBarTimer);
    clearTimeout(this.topTimer);
    globals.disableTabBar = false;
  }

  private prepareTop = () => this.state.isTopReady || this.setState({ isTopReady: true });

  private setStandingMenu = (standingMenu: AppMenuItem[]) =>
    this.setState((state) => withoutRepeats({ standingMenu }, state));

  private takeCards = ({ chosenData, excludedData }: CardLists) =>
    this.setState((state) => withoutRepeats({ chosenData, excludedData }, state));

  /** After a change of workbench, the apps of the former one may come last: they are not shown any more. */
  private _onFetchWorkCardMenu = async () => {
    const load = ++this.menuLoads.begun;
    const isOvertaken = () => load < this.menuLoads.shown;
    // The phone's own list may be read after the server has answered.
    const asked = fetchAppData((apps) => {
      if (apps.length > 0 && load > this.menuLoads.shown) this.setStandingMenu(apps);
    });
    // The cards are asked for at the same time, and wait for the menus.
    const cards = getHomeAllMenu(asked.then((menus) => menus?.lists?.allMenu));
    const menus = await asked;
    if (isOvertaken()) return;
    if (!menus) return this.setState((state) => ({ ...noMenus, ...state }));
    this.menuLoads.shown = load;
    const { appList, platform, lists } = menus;
    if (!lists) return this.setState((state) => ({ ...noMenus, ...state, appList, platform }));
    const { standingMenu, recommendApp } = lists;
    this.setState((state) => withoutRepeats({ standingMenu, recommendApp }, state));
    const column = await cards;
    if (isOvertaken()) return;
    // Some cards load again whenever the column is drawn: at a start they have just done so.
    const { chosenData } = this.state;
    const isAsBefore = load === 1 && JSON.stringify(column.chosenData) === JSON.stringify(chosenData);
    this.setState((state) => ({ ...noCards, ...state, ...column, ...(isAsBefore && { chosenData }) }));
    startTransition(() => this.setState({ appList, platform }));
  };

  private loadAll() {
    void this._onFetchWorkCardMenu();
    _getLabelNumber();
    _onFetchworkPassData().then((data) =>
      this.setState((state) => withoutRepeats({ ...noBanners, ...state, ...data }, state)),
    );
  }

  refreshAllData = () => {
    const platform = globals.userInfo?.workPlatformID;
    // Another workbench is shown at once.
    if (platform === this.refreshed.platform && Date.now() - this.refreshed.date < REFRESH_PAUSE) return;
    this.refreshed = { date: Date.now(), platform };
    this.loadAll();
    eventBus.emit('refreshCount');
  };

  private showLaunch = (status: LauncherStatus) => {
    if (status === 'show') this.loading?.show();
    if (status === 'dismiss') this.loading?.hide();
  };

  private openRecommended = (item: AppMenuItem) =>
    _GoToWork(item, this.props.refresh ?? this.showLaunch, () => openAllApps(this.props.fun));

  private draw = workParts({
    openRecommended: this.openRecommended,
    takeApps: this.setStandingMenu,
    showLaunch: this.showLaunch,
    onBanner: () => this.state.isBannerDrawn || this.setState({ isBannerDrawn: true }),
    bannerTools: {
      loading: { show: () => this.loading?.show(), hide: () => this.loading?.hide() },
      messageRefresh: _getLabelNumber,
    },
  });

  private onMove = (offset: number) => {
    if (offset < 0) this.prepareTop();
    this.header.current?.follow(offset);
    this.hint.current?.follow(offset);
  };

  private leaveTop = () => this.pull.current?.leaveTop();

  private onBack = () => {
    if (!this.pull.current?.isTopShown || !isInFront()) return false;
    this.leaveTop();
    return true;
  };

  private onTopScreen = (isShown: boolean) => {
    if (isShown) this.shortcut.current?.hide();
    else this.shortcut.current?.show();
    this.hideTabBar(isShown);
  };

  private hideTabBar(hide: boolean) {
    globals.disableTabBar = hide;
    clearTimeout(this.tabBarTimer);
    this.tabBarTimer = setTimeout(() => {
      if (isInFront()) return globals.myActions.refresh({ hideTabBar: hide });
      // The user has left the tab meanwhile.
      globals.disableTabBar = false;
      this.pull.current?.leaveTop(false);
    }, TAB_BAR_DELAY);
  }

  /** The bars look as this tab wants them while it is in front. */
  private takeBars = () => {
    if (!isInFront()) return;
    const isTopShown = Boolean(this.pull.current?.isTopShown);
    globals.disableTabBar = isTopShown;
    services.router.applySceneStatusBar('_workPass');
    this.header.current?.signStatusBar();
    if (Boolean(globals.myActions.currentParams.hideTabBar) !== isTopShown)
      globals.myActions.refresh({ hideTabBar: isTopShown });
  };

  private onSight = (isSeen: boolean) => {
    if (isSeen) return this.takeBars();
    // An app of the top screen may have led to another tab, which needs the bar.
    globals.disableTabBar = false;
    if (!globals.myActions.currentScene.startsWith('_')) return;
    host.StatusBar.setBarStyle(paletteOf().navBarType);
    this.pull.current?.leaveTop(false);
  };

  private get hasBanner() {
    return this.state.operationChart?.length !== 0;
  }

  private renderTop = (isShown: boolean) =>
    this.state.isTopReady && (
      <Part>
        <TopScreen
          appList={this.state.appList}
          platform={this.state.platform}
          isShown={isShown}
          hint={this.hasBanner ? this.hint : undefined}
          onLeave={this.leaveTop}
        />
      </Part>
    );

  private renderCards() {
    const { isBegun, showMoreData, chosenData, excludedData = [], basementData = {} } = this.state;
    if (isSpeedMode() && !showMoreData)
      return <SpeedModePanel onLoad={() => this.setState({ showMoreData: true })} />;
    if (!isBegun) return <View style={{ height: globals.windowHeight }} />;
    if (!chosenData) return <WaitingCards />;
    return (
      <CardHost
        apis={this.apis}
        chosenData={chosenData}
        excludedData={excludedData}
        basementData={basementData}
        onChange={this.takeCards}
      />
    );
  }

  render() {
    const { greetData, quickentry, operationChart, adData, recommendApp, standingMenu } = this.state;
    const { hasBanner } = this;
    const begun = <T,>(part: T) => (this.state.isBegun ? part : undefined);
    const headerHeight = HEADER + globals.statusBarHeight;
    this.drawnInSpeedMode = isSpeedMode();
    return (
      <View ref={this.page} style={styles.page}>
        <PullPage
          ref={this.pull}
          renderTop={this.renderTop}
          onRefresh={this.refreshAllData}
          onTopScreen={this.onTopScreen}
          onMove={this.onMove}
        >
          {hasBanner ? (
            this.draw.banner(begun(operationChart))
          ) : (
            <PullHint ref={this.hint} style={{ height: headerHeight, paddingTop: globals.statusBarHeight }} />
          )}
          {this.draw.recommended(recommendApp)}
          <View style={{ height: 16 }} />
          {this.draw.grid(standingMenu)}
          {this.draw.advert(begun(adData))}
          {this.renderCards()}
        </PullPage>
        <GreetingFloatIcons />
        <DayWatch onChange={this.refreshAllData} />
        <WorkHeader
          ref={this.header}
          hasVoice={!hidesVoice()}
          title={greetData}
          hasBanner={hasBanner}
          isOnPicture={this.state.isBannerDrawn}
        />
        {this.renderLoading()}
        {quickentry.length > 0 && <ShortcutEntryButton ref={this.shortcut} quickentry={quickentry} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
});
