import { manageIntegralData } from '@app/components/base/points';
import { preloadScenes, SceneHost } from '@app/components/sceneHost';
import { setting } from '@app/services/config';
import { type EventHandler, type EventName, eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { startHandle } from '@app/services/miniAppChannel';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { RouteListener, SceneRouter } from '@app/services/sceneRouter/types';
import { onEndElsewhere } from '@app/services/session/userInfo';
import { appStyles } from '@app/services/theme';
import { showBirthdayModal } from '@app/view/birthdayRemind';
import { ConstantOpenVoiceAssistant } from '@app/view/voiceAssistant';
import { Component } from 'react';
import { Dimensions } from 'react-native';
import { followPush, loadRouting } from '../push';
import { createAppStateHandler, followNavigationBar } from './appState';
import { BottomTabBar } from './BottomTabBar';
import { _onExitApp, closePage, onBackAndroid } from './backKey';
import { applyDisplayMode } from './displayMode';
import { createFirstRoute, type StoredRecords } from './firstRoute';
import type { Shell } from './globals';
import { onBusinessEvent } from './imEvents';
import { createNavigation, earlyLists } from './navigation';
import { createPagesAhead } from './pagesAhead';
import { followSteps } from './steps';
import { giveQuickEntries, onNavigationClicked } from './tabPresses';
import { backUpTracking } from './trackingBackup';

const checkVersion = (again = false) =>
  void import('../notice').then((notice) => notice.appVersionCheck(again));

/** Phones that report a window without their own bars. */
function correctWindowHeight() {
  const name = host.AppDeviceInfo.DeviceName;
  const { StatusBarHeight, TabbarHeight } = appStyles.cssSize;
  const tooLow = /Redmi|xiaomi/.test(name) || name === 'QCOM-BTD';
  globals.windowHeight = Dimensions.get('window').height + (tooLow ? StatusBarHeight + TabbarHeight : 0);
}

/** Owns the scenes and decides where the app goes. */
export class AppRouterContainer extends Component<{ router: SceneRouter }> {
  private records: StoredRecords = {
    gesture: services.utils.getGesturePwdInfo(),
    account: services.utils.getGlobalAccountInfo(),
    session: services.utils.getGlobalUserInfo(),
    version: services.utils.getGlobalVersion(),
  };
  private shell: Shell = {
    moreModuleColl: [],
    nextPage: '',
    canChangeRoute: false,
    lastBackPressed: 0,
    lastInactiveTime: services.utils.getGlobalInactiveTime(),
    redraw: () => this.forceUpdate(),
    subscriptions: [],
  };
  private fetchNavigation = createNavigation(this.shell);
  private followsAppState = false;
  private route = createFirstRoute(this.shell, this.records, () => this.followAppState());
  private checkNavigationBar = followNavigationBar();
  private fetchAhead = createPagesAhead(this.props.router);

  constructor(props: { router: SceneRouter }) {
    super(props);
    startHandle();
    void backUpTracking();
    host.NetInfo.configure({ reachabilityUrl: setting('reachabilityUrl', '') || undefined });
    const keep = ({ isConnected }: { isConnected: boolean }) => {
      globals.netInfo = { isConnected };
    };
    this.shell.subscriptions.push(host.NetInfo.addEventListener(keep));
    host.NetInfo.fetch().then(keep);
    this.checkNavigationBar();
  }

  componentDidMount() {
    const { shell, route } = this;
    const listen = <N extends EventName>(name: N, handler: EventHandler<N>) =>
      shell.subscriptions.push(eventBus.addListener(name, handler));

    listen('appVersionCheck', () => checkVersion());
    listen('loginSuccess', (callback) => callback(this.fetchNavigation()));
    host.Orientation.lockToPortrait();
    correctWindowHeight();
    void applyDisplayMode(shell.redraw);
    listen('AdvertiseViewShouldHide', () => {
      host.SplashScreen.hide();
      shell.canChangeRoute = true;
      route.takeRoute();
    });
    listen(ConstantOpenVoiceAssistant, () => manageIntegralData('voiceAssistant'));
    host.Permissions.getPermissionStatus('camera').then((state) => {
      globals.shouldScan = state === 'authorized';
    });
    services.utils.initGlobalData();
    shell.subscriptions.push(
      host.BackHandler.addEventListener('hardwareBackPress', () => onBackAndroid(shell)),
    );
    services.utils.getGlobalSpeechOpenInfo();
    void route.start(() => this.fetchNavigation(earlyLists(), true));
    void this.records.session.then((session) => {
      if (session?.access_token)
        this.props.router
          .complete()
          .then(loadRouting)
          .catch(() => {});
    });
    void this.records.gesture.then((lock) => {
      if (lock?.isOpen) preloadScenes(this.props.router, ['gestureLogin']);
    });
    shell.subscriptions.push(
      host.IMNativeEventEmitter.addListener('IMToRNBusiness', onBusinessEvent),
      { remove: followPush() },
      followSteps(this.records.session),
      onEndElsewhere(() => {
        globals.store.dispatch({ type: 'closeAllModal' });
        services.router.jumpToLogin();
      }),
    );
    listen('onNavigationClicked', (press) => onNavigationClicked(shell, press));
  }

  componentWillUnmount() {
    for (const subscription of this.shell.subscriptions) subscription.remove();
  }

  private followAppState() {
    if (this.followsAppState) return;
    this.followsAppState = true;
    const decideRoute = (isPicking?: boolean) => {
      globals.routeDecision = this.route._verifyFirstRoute(isPicking);
    };
    const onChange = createAppStateHandler(this.shell, decideRoute, this.checkNavigationBar);
    this.shell.subscriptions.push(host.AppState.addEventListener('change', onChange));
  }

  private onStateChange: RouteListener = (previous, next) => {
    const { myActions } = globals;
    if (!next.isTransitioning) this.fetchAhead(myActions.currentScene);
    // The advert can also be left by a refused renewal, which opens the sign-in.
    if (myActions.currentScene !== 'advertiseView') this.followAppState();
    if (myActions.currentParams.moduleName !== 'main') return;
    // It is not always opened by the bar.
    if (next.isTransitioning && myActions.currentScene === '_mainMessage') giveQuickEntries();
    if (globals.isModalGoingShare) {
      globals.isModalGoingShare = false;
      showBirthdayModal(() => checkVersion(true));
    }
    if (globals.pop_callBack && previous.isTransitioning && previous.index === 0) {
      globals.store.dispatch({
        type: 'showModal',
        name: 'WorkPassModal',
        isShow: false,
        data: { checkAll: true },
      });
      globals.pop_callBack = false;
    }
  };

  render() {
    return (
      <SceneHost
        router={this.props.router}
        renderTabBar={() => <BottomTabBar />}
        onStateChange={this.onStateChange}
        onBack={() => _onExitApp(this.shell)}
        onClose={closePage}
      />
    );
  }
}
