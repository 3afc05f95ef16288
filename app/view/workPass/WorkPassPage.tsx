import { BasePage } from '@app/components/base';
import { PullScrollView, type ScrollEvent } from '@app/components/kit/PullScrollView';
import { web } from '@app/components/kit/web';
import { WorkbenchHeader } from '@app/components/workbench';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { GreetingFloatIcons } from '@app/view/birthdayRemind/GreetingFloatIcons';
import { ButtonCard } from '@app/view/commonWork/AppGridCard';
import { openAllApps } from '@app/view/commonWork/launching';
import { PullDownAppsCard } from '@app/view/commonWork/PullDownApps';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import { createRef, startTransition } from 'react';
import { Image, type LayoutChangeEvent, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { countAppUse } from './appUse';
import { CardHost } from './cards/CardHost';
import type { CardLists, CardOffer } from './cards/cardEntries';
import { loadCardColumn } from './cards/cardLists';
import { goToWork } from './launcher';
import { openScene } from './launcher/opening';
import type { AppMenuCategory, AppMenuItem, LauncherStatus, StatusCallback } from './menuStore';
import { signInToNetDisks } from './netDisk';
import { OperationBanner } from './OperationBanner';
import { type PullZone, pageLayout, pullHint, zoneAt } from './pullRules';
import { ShortcutEntryButton } from './ShortcutEntryButton';
import { SpeedModePanel } from './SpeedModePanel';
import { hidesVoice } from './voice';
import { loadLabelCounts, loadWorkMenus, loadWorkPassData, type WorkPassData } from './workData';

interface Params {
  refresh?: StatusCallback;
  fun?: (apps: AppMenuItem[]) => void;
}

interface State extends WorkPassData, CardLists {
  recommendApp: AppMenuItem[];
  appList: AppMenuCategory[];
  allMenu: AppMenuItem[];
  standingMenu: AppMenuItem[];
  basementData: Partial<CardOffer>;
  /** False while the top screen is shown: the page cannot be dragged then. */
  scrollEnabled: boolean;
  showTitle: boolean;
  /** Title and icons lie light on the banner. */
  transparentTitle: boolean;
  zone: PullZone;
  /** Room below a short work view, so that the page can rest. */
  bottomPad: boolean;
  showMoreData: boolean;
}

const HEADER = 44;

const withoutDoubles = (apps: AppMenuItem[]) =>
  apps.filter(({ code }, at) => apps.findIndex((other) => other.code === code) === at);

/** Where the working day begins: greeting, banners, apps and cards; all apps above them. */
export class WorkPassPage extends BasePage<'main', Params, State> {
  state: State = {
    greetData: 'Hi，见到你真好',
    quickentry: [],
    operationChart: [],
    adData: [],
    recommendApp: [],
    appList: [],
    allMenu: [],
    standingMenu: [],
    chosenData: [],
    excludedData: [],
    basementData: {},
    scrollEnabled: true,
    showTitle: true,
    transparentTitle: true,
    zone: 'work',
    bottomPad: true,
    showMoreData: false,
  };

  private place = pageLayout();
  private page = createRef<PullScrollView>();
  private topList = createRef<PullScrollView>();
  private header = createRef<WorkbenchHeader>();
  private shortcut = createRef<ShortcutEntryButton>();
  private subscriptions: Subscription[] = [
    eventBus.addListener('RefreshRouterContainer', () => this.forceUpdate()),
  ];
  private endAppUse?: () => void;
  private timers = new Set<ReturnType<typeof setTimeout>>();

  private inTopView = false;
  private inertialSliding = false;
  private beginDrag = false;
  private y = Number.NaN;
  private settle?: ReturnType<typeof setTimeout>;
  private refreshDate = 0;
  /** Programmatic scroll under way. */
  private locked?: { y: number; timer: ReturnType<typeof setTimeout> };

  componentDidMount() {
    this.page.current?.scrollTo({ y: this.place.rest, animated: false });
    this.later(400, () => {
      if (this.y < this.place.rest) this.page.current?.scrollTo({ y: this.place.rest, animated: false });
    });
    host.StatusBar.setHidden(false);
    host.StatusBar.setTranslucent(true);
    globals.curSceneIndex = globals.userInfo?.isEip ? 1 : 0;
    if (globals.trackDurationGuid) host.Tracking.endDuration(globals.trackDurationGuid);
    globals.trackDurationGuid = host.Tracking.beginDuration(globals.strings.Track_VodOror);
    host.Linking.getInitialURL().then(
      (link) => link && openScene('personalDataCommon1'),
      () => {},
    );
    this.loadAll();
    const listen = (name: string, handler: (payload?: any) => void) =>
      this.subscriptions.push(eventBus.addListener(name, handler));
    listen('Global_VodOrorRefresh', () => {
      this.shortcut.current?.fold(true);
      this.refreshAllData();
    });
    listen('refreshMenu', this.setStandingMenu);
    listen('refreshCard', this.loadMenus);
    listen('refreshButtonCardNum', loadLabelCounts);
    listen('Global_VodOrorMessage', loadLabelCounts);
    this.endAppUse = countAppUse();
    services.utils.getCacheMessage();
    signInToNetDisks();
    this.subscriptions.push(host.BackHandler.addEventListener('hardwareBackPress', this.onBack));
  }

  componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove();
    for (const timer of this.timers) clearTimeout(timer);
    clearTimeout(this.settle);
    clearTimeout(this.locked?.timer);
    this.endAppUse?.();
    // Nobody else unlocks the bar once this tab is gone.
    globals.disableTabBar = false;
  }

  private later(milliseconds: number, task: () => void) {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      task();
    }, milliseconds);
    this.timers.add(timer);
  }

  private setStandingMenu = (standingMenu: AppMenuItem[]) => this.setState({ standingMenu });

  private loadMenus = async () => {
    const menus = await loadWorkMenus(this.setStandingMenu);
    if (!menus) return;
    const { appList, lists } = menus;
    if (!lists) return this.setState({ appList });
    const { standingMenu, allMenu, recommendApp } = lists;
    this.setState({ standingMenu, allMenu, recommendApp });
    const column = await loadCardColumn(allMenu);
    if (Object.keys(column).length > 0) this.setState(column as Pick<State, 'chosenData' | 'excludedData'>);
    // All apps above the page are many and not seen yet: they don't hold up the cards.
    startTransition(() => this.setState({ appList }));
  };

  private loadAll() {
    void this.loadMenus();
    loadLabelCounts();
    loadWorkPassData().then((data) => data && this.setState(data));
  }

  refreshAllData() {
    if (Date.now() - this.refreshDate < 2000) return;
    this.refreshDate = Date.now();
    this.loadAll();
    eventBus.emit('refreshCount');
  }

  private showLaunch = (status: LauncherStatus) => {
    if (status === 'show') this.loading?.show();
    if (status === 'dismiss') this.loading?.hide();
  };

  /** Scrolls until the page is there: a request made during a fling can be lost. */
  private guaranteedScrolling(y: number, arrived?: () => void) {
    if (this.locked?.y === y) return;
    clearTimeout(this.locked?.timer);
    const go = () => this.page.current?.scrollTo({ y, animated: true });
    let seen = this.y;
    const check = () => {
      if (Math.abs(this.y - y) <= 10) {
        this.locked = undefined;
        return arrived?.();
      }
      if (seen === this.y) go();
      seen = this.y;
      this.locked = { y, timer: setTimeout(check, 300) };
    };
    go();
    this.locked = { y, timer: setTimeout(check, 300) };
  }

  private openTopScreen() {
    this.hideTabBar(true);
    this.guaranteedScrolling(0, () => {
      this.inTopView = true;
      this.setState({ scrollEnabled: false, zone: 'work' });
      this.later(300, () => this.inTopView && this.page.current?.scrollTo({ y: 0 }));
    });
  }

  private returnToWork() {
    this.guaranteedScrolling(this.place.rest, () => {
      const wasAway = this.inTopView || !this.state.scrollEnabled || globals.disableTabBar;
      this.inTopView = false;
      this.setState({ scrollEnabled: true, zone: 'work' });
      if (wasAway) this.hideTabBar(false);
    });
  }

  /** Back from the top screen. */
  private leaveTopScreen = () => {
    this.hideTabBar(false);
    this.inTopView = false;
    this.setState({ scrollEnabled: true, zone: 'work' });
    this.topList.current?.scrollTo({ y: 0, animated: false });
    this.guaranteedScrolling(this.place.rest);
  };

  private onBack = () => {
    const isHere = /^_?workPass$/.test(globals.myActions.currentScene);
    if (!this.inTopView || !isHere || !this.page.current) return false;
    this.leaveTopScreen();
    return true;
  };

  private hideTabBar(hide: boolean) {
    globals.disableTabBar = hide;
    this.later(300, () => {
      if (/^_?workPass$/.test(globals.myActions.currentScene)) {
        globals.myActions.refresh({ hideTabBar: hide });
        return;
      }
      // The user has left the tab meanwhile.
      globals.disableTabBar = false;
      this.inTopView = false;
      this.setState({ scrollEnabled: true, zone: 'work' });
      this.topList.current?.scrollTo({ y: 0, animated: false });
      this.page.current?.scrollTo({ y: this.place.rest, animated: false });
    });
  }

  /** What a released or resting page does. */
  private act(distance: number) {
    const zone = zoneAt(distance);
    if (zone === 'top') return this.openTopScreen();
    if (zone === 'work') return;
    if (zone === 'refresh') this.refreshAllData();
    this.returnToWork();
  }

  private onScroll = ({ nativeEvent }: ScrollEvent) => {
    const n = nativeEvent.contentOffset.y;
    const distance = n - this.place.rest;
    this.y = n;
    if (!this.beginDrag) {
      this.beginDrag = true;
      return;
    }
    if (this.inertialSliding && distance < 0) {
      this.inertialSliding = false;
      return this.returnToWork();
    }
    if (!this.inTopView) {
      clearTimeout(this.settle);
      this.settle = setTimeout(() => {
        if (this.y === n && !this.inTopView && !this.locked) this.act(distance);
      }, 500);
    }
    this.followOffset(distance);
  };

  private followOffset(distance: number) {
    const { showTitle, transparentTitle, zone, operationChart } = this.state;
    const next: Partial<State> = {};
    const newZone = this.inTopView ? 'work' : zoneAt(distance);
    if (pullHint(newZone) !== pullHint(zone)) next.zone = newZone;
    if (showTitle !== distance >= -10) next.showTitle = distance >= -10;
    if (operationChart.length > 0 && distance >= -10) {
      if (transparentTitle && distance > 55) next.transparentTitle = false;
      if (!transparentTitle && distance < 45) next.transparentTitle = true;
      this.header.current?.setNativeProps({ style: { opacity: Math.max(0, Math.min(1, distance / 100)) } });
    }
    if (Object.keys(next).length > 0) this.setState(next as State);
  }

  private onDragStart = () => {
    this.beginDrag = true;
    this.inertialSliding = false;
  };

  private onDragEnd = ({ nativeEvent }: ScrollEvent) => {
    const distance = nativeEvent.contentOffset.y - this.place.rest;
    if (distance < 0) this.act(distance);
    else this.inertialSliding = true;
  };

  private onGlideEnd = ({ nativeEvent }: ScrollEvent) => {
    if (this.inertialSliding) this.inertialSliding = false;
    else if (!this.inTopView && !this.locked) this.act(nativeEvent.contentOffset.y - this.place.rest);
  };

  private measureWork = ({ nativeEvent }: LayoutChangeEvent) => {
    const bottomPad = nativeEvent.layout.height <= this.place.top + 70;
    if (bottomPad !== this.state.bottomPad) this.setState({ bottomPad });
  };

  private openRecommended = (item: AppMenuItem) =>
    goToWork(item, this.props.refresh ?? this.showLaunch, () => openAllApps(this.props.fun));

  private renderHint(style: object) {
    return (
      <View style={[styles.hint, style]}>
        <Text style={{ fontSize: 13, color: appStyles.color.textSecondary }}>
          {pullHint(this.state.zone)}
        </Text>
      </View>
    );
  }

  private renderTopScreen() {
    const { scrollEnabled, operationChart, appList } = this.state;
    const { color } = appStyles;
    return (
      <View style={{ height: this.place.top }}>
        <PullScrollView ref={this.topList} scrollEnabled={!scrollEnabled} style={{ flex: 1 }}>
          <PullDownAppsCard data={appList} hideVoice={hidesVoice()} />
          <View style={{ height: 120 }} />
        </PullScrollView>
        {scrollEnabled && operationChart.length > 0 && this.renderHint(styles.hintAtEdge)}
        {!scrollEnabled && (
          <TouchableOpacity
            role="button"
            style={[styles.back, { backgroundColor: color.primary }]}
            onPress={this.leaveTopScreen}
          >
            <Text style={[styles.backText, { color: color.textPureWhite }]}>返回vav</Text>
          </TouchableOpacity>
        )}
      </View>
    );
  }

  private renderRecommended = (item: AppMenuItem, at: number) => {
    const source = item.generaIco
      ? { uri: item.generaIco }
      : { uri: '/images/commonWork/default_rec_icon.png' };
    return (
      <TouchableOpacity
        key={item.code ?? at}
        role="button"
        style={styles.recommended}
        onPress={() => this.openRecommended(item)}
      >
        <Image source={source} style={styles.recommendedIcon} />
        <Text numberOfLines={1} style={[styles.recommendedName, { color: appStyles.color.textPrimary }]}>
          {item.name}
        </Text>
      </TouchableOpacity>
    );
  };

  private renderCards() {
    const { showMoreData, allMenu, chosenData, excludedData, basementData } = this.state;
    if (globals.userInfo?.speedmodeEnable && !showMoreData) {
      return <SpeedModePanel onLoad={() => this.setState({ showMoreData: true })} />;
    }
    return (
      <CardHost
        allMenu={allMenu}
        apis={this.apis}
        chosenData={chosenData}
        excludedData={excludedData}
        basementData={basementData}
      />
    );
  }

  private renderWork() {
    const { operationChart, adData, recommendApp, standingMenu, showTitle, scrollEnabled } = this.state;
    const headerHeight = HEADER + globals.statusBarHeight;
    const banner = { loading: this.loading, messageRefresh: loadLabelCounts };
    return (
      <View onLayout={this.measureWork}>
        {operationChart.length > 0 ? (
          <OperationBanner workAdData={operationChart} height={250} {...banner} />
        ) : (
          <View style={{ height: headerHeight + 10 }}>
            {!showTitle && scrollEnabled && this.renderHint({ marginTop: 10, height: headerHeight })}
          </View>
        )}
        {recommendApp.length > 0 && (
          <View style={styles.recommendedRow}>{recommendApp.map(this.renderRecommended)}</View>
        )}
        <View style={{ height: 16 }} />
        <ButtonCard
          standingMenu={withoutDoubles(standingMenu)}
          fun={this.setStandingMenu}
          refresh={this.showLaunch}
        />
        {adData.length > 0 && (
          <OperationBanner workAdData={adData} height={120} style={styles.advert} {...banner} />
        )}
        {this.renderCards()}
      </View>
    );
  }

  private renderHeader() {
    const { greetData, operationChart, transparentTitle } = this.state;
    const { ic_vodOror_voice, ic_vodOror_scan, ic_vodOror_voice2, ic_vodOror_scan2 } = this.Images;
    const hasBanner = operationChart.length > 0;
    const light = hasBanner && transparentTitle;
    const distance = this.beginDrag ? this.y - this.place.rest : 0;
    const voice = {
      source: (light ? ic_vodOror_voice : ic_vodOror_voice2).source,
      onPress: openVoiceAssistant,
      accessibilityLabel: '语音助手',
    };
    const scan = {
      source: (light ? ic_vodOror_scan : ic_vodOror_scan2).source,
      onPress: () => openScene('ScanCodeOCRPage'),
      accessibilityLabel: '扫一扫',
    };
    return (
      <View style={styles.header}>
        <WorkbenchHeader
          key="workPassTitle"
          ref={this.header}
          title={greetData}
          centralizedTitle={false}
          isShowWorkPlatform
          titleStyle={light && { color: appStyles.color.textPureWhite }}
          icons={[!hidesVoice() && voice, scan]}
          backgroundOpacity={hasBanner ? Math.max(0, Math.min(1, distance / 100)) : 1}
        />
      </View>
    );
  }

  render() {
    const { scrollEnabled, showTitle, bottomPad, quickentry } = this.state;
    return (
      <View style={{ flex: 1, backgroundColor: appStyles.color.background }}>
        <PullScrollView
          ref={this.page}
          style={styles.page}
          scrollEnabled={scrollEnabled}
          showsVerticalScrollIndicator={false}
          onScroll={this.onScroll}
          onScrollBeginDrag={this.onDragStart}
          onScrollEndDrag={this.onDragEnd}
          onMomentumScrollEnd={this.onGlideEnd}
        >
          {Platform.OS === 'android' && this.renderTopScreen()}
          {this.renderWork()}
          {bottomPad && <View style={{ height: this.place.top }} />}
        </PullScrollView>
        <GreetingFloatIcons />
        {showTitle && this.renderHeader()}
        {this.renderLoading()}
        {quickentry.length > 0 && <ShortcutEntryButton ref={this.shortcut} quickentry={quickentry} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Banners that arrive must not push the page away from where it rests.
  page: { flex: 1, ...web({ overflowAnchor: 'none' }) },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
  hint: { height: 40, alignItems: 'center', justifyContent: 'center' },
  hintAtEdge: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  back: {
    position: 'absolute',
    bottom: 48,
    alignSelf: 'center',
    width: 151,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  backText: { fontSize: 16, fontWeight: 'bold' },
  recommendedRow: { height: 89, marginTop: 8, flexDirection: 'row', justifyContent: 'space-evenly' },
  recommended: { width: 80, alignItems: 'center' },
  recommendedIcon: { width: 64, height: 64 },
  recommendedName: { marginTop: 6, fontSize: 12 },
  advert: { marginTop: 10, marginHorizontal: 8, borderRadius: 8 },
});
