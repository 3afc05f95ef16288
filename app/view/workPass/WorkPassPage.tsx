import { DayWatch } from '@app/components/base';
import { afterFrame } from '@app/components/kit/afterFrame';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { elementOf } from '@app/components/kit/web';
import type { AppMenuItem, LauncherStatus } from '@app/services/appMenus';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { paletteOf } from '@app/services/router/sceneLook';
import { color } from '@app/services/theme';
import { openAllApps } from '@app/view/commonWork';
import { _GoToWork } from '@app/view/launcher';
import { hidesVoice } from '@app/view/voiceAssistant';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { countAppUse } from './appUse';
import { CardHost } from './cards/CardHost';
import { GreetingFloatIcons } from './GreetingFloatIcons';
import { signInToNetDisks } from './netDisk';
import { Part } from './Part';
import { PullHint } from './PullHint';
import { PullPage } from './PullPage';
import { ShortcutEntryButton } from './ShortcutEntryButton';
import { SpeedModePanel } from './SpeedModePanel';
import { TopScreen } from './TopScreen';
import { followVisibility, isInFront } from './tabVisibility';
import { WaitingCards } from './WaitingParts';
import { WorkContents } from './WorkContents';
import { WorkHeader } from './WorkHeader';
import { _getLabelNumber } from './workData';
import { workParts } from './workParts';

const HEADER = 44;
/** What is above the screen waits until the page has its contents. */
const TOP_DELAY = 1500;
/** The bar of the tabs waits for the page to be on its way. */
const TAB_BAR_DELAY = 300;
/** So long the contents wait for a page that a notification has opened over them as the app started. */
const COVERED_DELAY = 5000;

const isSpeedMode = () => Boolean(globals.userInfo?.speedmodeEnable);

/** Where the working day begins: greeting, banners, apps and cards; all apps above them. */
export class WorkPassPage extends WorkContents {
  private page = createRef<View>();
  private pull = createRef<PullPage>();
  private header = createRef<WorkHeader>();
  private hint = createRef<PullHint>();
  private shortcut = createRef<ShortcutEntryButton>();
  private drawnInSpeedMode = isSpeedMode();
  private tabBarTimer?: ReturnType<typeof setTimeout>;
  private topTimer?: ReturnType<typeof setTimeout>;
  private coverTimer?: ReturnType<typeof setTimeout>;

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
    afterFrame(() =>
      afterInteractions(() => {
        if (isInFront()) this.begin();
        else this.coverTimer = setTimeout(this.begin, COVERED_DELAY);
      }),
    );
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

  componentWillUnmount() {
    clearTimeout(this.tabBarTimer);
    clearTimeout(this.topTimer);
    clearTimeout(this.coverTimer);
    globals.disableTabBar = false;
  }

  private begin = () => {
    clearTimeout(this.coverTimer);
    this.coverTimer = undefined;
    this.setState({ isBegun: true });
  };

  private prepareTop = () => this.state.isTopReady || this.setState({ isTopReady: true });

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
    if (isSeen) {
      if (this.coverTimer) this.begin();
      return this.takeBars();
    }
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
