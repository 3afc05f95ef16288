import { BasePage } from '@app/components/base';
import { PullScrollView, type ScrollEvent } from '@app/components/kit/PullScrollView';
import { web } from '@app/components/kit/web';
import type { WorkbenchHeader } from '@app/components/workbench';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { GreetingFloatIcons } from '@app/view/birthdayRemind/GreetingFloatIcons';
import { ButtonCard } from '@app/view/commonWork/AppGridCard';
import { openAllApps } from '@app/view/commonWork/launching';
import { createRef, startTransition } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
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
import { RecommendedApps } from './RecommendedApps';
import { ShortcutEntryButton } from './ShortcutEntryButton';
import { SpeedModePanel } from './SpeedModePanel';
import { SureScroll } from './sureScroll';
import { PullHint, TopScreen } from './TopScreen';
import { groundOpacity, WorkHeader } from './WorkHeader';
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
  private sureScroll = new SureScroll(
    () => this.y,
    (y) => this.page.current?.scrollTo({ y, animated: true }),
  );
  private menuLoads = 0;
  private shownMenus = 0;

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
    this.sureScroll.stop();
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

  /** After a change of workbench, the apps of the former one may come last: they are not shown any more. */
  private loadMenus = async () => {
    this.menuLoads += 1;
    const load = this.menuLoads;
    const isOvertaken = () => load < this.shownMenus;
    const menus = await loadWorkMenus((apps) => isOvertaken() || this.setStandingMenu(apps));
    if (!menus || isOvertaken()) return;
    this.shownMenus = load;
    const { appList, lists } = menus;
    if (!lists) return this.setState({ appList });
    const { standingMenu, allMenu, recommendApp } = lists;
    this.setState({ standingMenu, allMenu, recommendApp });
    const column = await loadCardColumn(allMenu);
    if (isOvertaken()) return;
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

  private openTopScreen() {
    this.hideTabBar(true);
    this.sureScroll.to(0, () => {
      this.inTopView = true;
      this.setState({ scrollEnabled: false, zone: 'work' });
      this.later(300, () => this.inTopView && this.page.current?.scrollTo({ y: 0 }));
    });
  }

  private returnToWork() {
    this.sureScroll.to(this.place.rest, () => {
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
    this.sureScroll.to(this.place.rest);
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
        if (this.y === n && !this.inTopView && !this.sureScroll.isUnderWay) this.act(distance);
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
      this.header.current?.setNativeProps({ style: { opacity: groundOpacity(distance) } });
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
    else if (!this.inTopView && !this.sureScroll.isUnderWay)
      this.act(nativeEvent.contentOffset.y - this.place.rest);
  };

  private measureWork = ({ nativeEvent }: LayoutChangeEvent) => {
    const bottomPad = nativeEvent.layout.height <= this.place.top + 70;
    if (bottomPad !== this.state.bottomPad) this.setState({ bottomPad });
  };

  private openRecommended = (item: AppMenuItem) =>
    goToWork(item, this.props.refresh ?? this.showLaunch, () => openAllApps(this.props.fun));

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
    const { operationChart, adData, recommendApp, standingMenu, showTitle, scrollEnabled, zone } = this.state;
    const headerHeight = HEADER + globals.statusBarHeight;
    const banner = { loading: this.loading, messageRefresh: loadLabelCounts };
    return (
      <View onLayout={this.measureWork}>
        {operationChart.length > 0 ? (
          <OperationBanner workAdData={operationChart} height={250} {...banner} />
        ) : (
          <View style={{ height: headerHeight + 10 }}>
            {!showTitle && scrollEnabled && (
              <PullHint zone={zone} style={{ marginTop: 10, height: headerHeight }} />
            )}
          </View>
        )}
        <RecommendedApps apps={recommendApp} open={this.openRecommended} />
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

  render() {
    const { scrollEnabled, showTitle, bottomPad, quickentry, appList, zone } = this.state;
    const { greetData, operationChart, transparentTitle } = this.state;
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
          {Platform.OS === 'android' && (
            <TopScreen
              list={this.topList}
              apps={appList}
              height={this.place.top}
              isOpen={!scrollEnabled}
              hint={operationChart.length > 0 && zone}
              onLeave={this.leaveTopScreen}
            />
          )}
          {this.renderWork()}
          {bottomPad && <View style={{ height: this.place.top }} />}
        </PullScrollView>
        <GreetingFloatIcons />
        {showTitle && (
          <WorkHeader
            header={this.header}
            greeting={greetData}
            hasBanner={operationChart.length > 0}
            isClear={transparentTitle}
            distance={this.beginDrag ? this.y - this.place.rest : 0}
          />
        )}
        {this.renderLoading()}
        {quickentry.length > 0 && <ShortcutEntryButton ref={this.shortcut} quickentry={quickentry} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Banners that arrive must not push the page away from where it rests.
  page: { flex: 1, ...web({ overflowAnchor: 'none' }) },
  advert: { marginTop: 10, marginHorizontal: 8, borderRadius: 8 },
});
