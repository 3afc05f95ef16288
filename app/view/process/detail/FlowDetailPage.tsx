import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { BackKey } from '@app/components/kit/backKey';
import { web } from '@app/components/kit/web';
import { setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { hostPageOf, mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { WebErrorEvent, WebNavigationState } from '@app/services/native/types';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { appStyles } from '@app/services/theme';
import { withTicket } from '@app/view/webView/addresses';
import { createWebBridge } from '@app/view/webView/bridge';
import { cookieScript, proxyTokenHeader } from '@app/view/webView/session';
import { WebVisit } from '@app/view/webView/visit';
import { isWebTrouble, WebErrorView, type WebTrouble } from '@app/view/webView/WebErrorView';
import { WebPage } from '@app/view/webView/WebPage';
import { View } from 'react-native';
import { flowTabs } from '../flowRecords';
import { isLearningAddress, learningAddress, readReports } from './addresses';
import { FlowActionBar } from './bar/FlowActionBar';
import { BAR_HEIGHT, spaceBelow } from './bar/layout';
import { shareFlow } from './bar/share';
import { FlowBusyOverlay, FlowLoadingView } from './FlowLoadingView';
import { type FormWishes, flowRequests } from './flowBridge';
import { listOf, nextStep, paramsOfNext } from './nextStep';
import type { FlowDetailParams } from './params';
import { changeFavourite, fetchTicket, getBody, hangUp, resume, Trouble } from './requests';

interface State extends FormWishes {
  /** What the web view loads; empty until it is known. */
  address: string;
  isLoading: boolean;
  trouble?: WebTrouble;
  isCollection: 0 | 1;
  /** A form has asked something of the app: from then on the bar stays. */
  hasSpoken: boolean;
  isBarHidden: boolean;
  isSending: boolean;
  isBusy: boolean;
}

const tracks = ['waitList', 'noticeList', 'runningList', 'completedList', 'hangUpList'] as const;

/** How long the lists have to answer before the page leaves the end of one. */
const END_OF_LIST = 500;

/** The form of a flow between the app's own bars. The page stays while the user goes from flow to flow. */
export class FlowDetailPage extends WebPage<'common', FlowDetailParams, State> {
  state: State = {
    address: '',
    isLoading: true,
    isCollection: this.props.data?.collection ?? 0,
    hasSpoken: false,
    isBarHidden: !(this.props.showMenuBar ?? true),
    isSending: false,
    isBusy: false,
    hideBtn: false,
    customers: [],
  };
  private stay = new WebVisit();
  /** The rows of the flow's tab, as far as they were loaded. */
  private rows = this.props[(flowTabs[this.props.flowType ?? 4] ?? flowTabs[4]).data];
  private position = this.props.index ?? 0;
  /** Counts the openings; what comes late from a former one is dropped. */
  private opening = 0;
  private ticket = '';
  /** The form was there, and may hold what the user has written. */
  private hasForm = false;

  private fromWebCommand = createWebBridge({
    onMessage: () => this.formSpoke(),
    send: (reply) => {
      this.setState({ hasSpoken: true });
      this.webView?.send(reply);
    },
    ...flowRequests(this.formFace()),
  });

  componentDidMount() {
    this.stay.begin(trackEventNames[`Track_${tracks[this.props.flowType ?? 4]}`]);
    if (Platform.OS === 'android')
      this.hear('sendMessage', ({ message }) => {
        if (this.isInFront) this.fromWebCommand(message);
      });
    for (const { changeEvent } of flowTabs)
      this.hear(changeEvent, (rows) => {
        this.rows = rows;
      });
    this.hear('isFollowLast', (isLast) => {
      globals.isFollowLast = isLast;
    });
    this.open();
  }

  componentDidUpdate({ url, taskID }: FlowDetailParams) {
    if (url !== this.props.url || taskID !== this.props.taskID) this.open();
  }

  componentWillUnmount() {
    super.componentWillUnmount();
    this.stay.end();
  }

  /** No other page has been opened above this one. */
  private get isInFront() {
    const { routes } = globals.myActions.state;
    return !this.unmounted && routes.at(-1)?.key === (this.context ?? routes[0]?.key);
  }

  private get hasBar() {
    return !this.state.isBarHidden && !isLearningAddress(this.props.url);
  }

  private formFace() {
    const page = this;
    return {
      get flow() {
        return page.props;
      },
      get ticket() {
        return page.ticket;
      },
      get hasBar() {
        return page.hasBar;
      },
      get isOwnPage() {
        return hostPageOf(page.page.url ?? '')?.hostKey === hostPageOf(page.props.url)?.hostKey;
      },
      tell: (wishes: Partial<FormWishes>) => this.setState(wishes as FormWishes),
      next: () => this.next(),
      close: () => this.close(),
    };
  }

  /** Makes the form's address and shows it. */
  private open = async () => {
    const { url, data } = this.props;
    const opening = (this.opening += 1);
    this.page = {};
    this.ticket = '';
    this.hasForm = false;
    this.setState({
      address: '',
      isLoading: true,
      trouble: undefined,
      isSending: false,
      customers: [],
      serviceWindow: undefined,
    });
    if (!url) {
      this.setState({ isLoading: false });
      return this.toast('没有找到相关流程');
    }
    let address = isLearningAddress(url) ? learningAddress(url) : url;
    if (address === url && !data?.isArchitecture && mayReceiveSession(url)) {
      try {
        const ticket = await fetchTicket();
        if (opening !== this.opening) return;
        this.ticket = ticket;
        address = withTicket(url, ticket);
      } catch (problem) {
        return this.fail(problem, opening);
      }
    }
    // A frame that begins to load would make the page stutter that slides in.
    afterInteractions(() => {
      if (opening === this.opening) this.setState({ address });
    });
    this.reportRead();
  };

  /** The lists show the flow as read, and the server hears of it. */
  private reportRead(taskID = this.props.taskID, reports = readReports(this.props.flowType)) {
    const { flowType } = this.props;
    const { opening } = this;
    const readTime = new Date().toLocaleString();
    eventBus.emit('refreshData', { taskID, enabled: true, readTime, flowType: flowType ?? 4 });
    for (const url of reports) getBody(url, { taskID }).catch((problem) => this.fail(problem, opening));
  }

  private fail(problem: unknown, opening: number) {
    if (opening !== this.opening || this.unmounted) return;
    this.setState({ trouble: problem instanceof Trouble ? problem.kind : 'ServerError', isLoading: false });
  }

  private tryAgain = () => {
    if (!this.hasForm) return void this.open();
    this.setState({ trouble: undefined });
    this.reportRead();
  };

  private formSpoke() {
    const { data, url } = this.props;
    this.stay.loaded({
      taskTitle: data?.taskTitle ?? '',
      businessDesc: data?.programName ?? '',
      sendUserId: globals.userInfo?.open_id ?? '',
      taskUrl: data?.url ?? url,
    });
    this.showForm();
  }

  private showForm() {
    this.hasForm = true;
    if (this.state.isLoading) this.setState({ isLoading: false });
  }

  protected onLoadEnd = () => this.setState({ isLoading: false });
  private onLoad = () => this.showForm();

  protected onLoadError = ({ nativeEvent: { code } }: WebErrorEvent) => {
    this.hasForm = false;
    if (isWebTrouble(code)) this.setState({ trouble: code });
  };

  /** The travel vendor's booking pages have buttons of their own at the lower edge. */
  private onLoadStart = ({ nativeEvent: { url } }: { nativeEvent: WebNavigationState }) => {
    if (url.includes(setting('ticketBookingMarker', 'TicketBook'))) this.setState({ isBarHidden: true });
  };

  private close = () => {
    eventBus.emit('Global_VodOrorRefresh');
    this.leave();
  };

  private leaveByUser = () => {
    this.props.messageRefresh?.();
    this.close();
  };

  private onBack = () => {
    if (!this.page.canGoBack) return this.leaveByUser();
    eventBus.emit('Global_VodOrorRefresh');
    this.webView?.goBack();
  };

  /** One thing at a time: the window takes no touches until it is done. */
  private alone(task: () => Promise<void>, failed: (text: string) => void = () => {}) {
    const work = async () => {
      this.setState({ isBusy: true });
      try {
        await task();
      } finally {
        this.setState({ isBusy: false });
      }
    };
    void this.busily(work, { loading: false, failed });
  }

  private next = () => this.alone(this.goOn);

  private goOn = async () => {
    const { collectData } = this.props;
    const list = listOf(this.props, this.rows);
    const step = nextStep(list, this.position, !!collectData);
    if (step.kind === 'end') return collectData ? this.endFavourites() : this.endList();
    if (step.kind === 'notOnPhone') {
      this.position += 1;
      return this.toast('下一条审批流还未在移动端上线');
    }
    if (step.kind === 'withoutAddress') {
      this.reportRead(step.flow.taskID, readReports(this.props.flowType).slice(1));
      return this.toast('没有找到相关流程');
    }
    const { opening } = this;
    if (step.kind === 'newPage' && step.isFormer) {
      // The former platform has to be there before this page makes room.
      const problem = await fetchTicket().then(
        () => undefined,
        (reason) => reason,
      );
      if (problem) return this.fail(problem, opening);
    }
    if (!this.isInFront) return;
    const params = paramsOfNext(this.props, step.flow, this.position + 1);
    if (step.kind === 'newPage') return this.router.replace('flowDetail', params);
    this.position += 1;
    this.router.refresh(params);
    this.setState({ isCollection: step.flow.collection ?? 0 });
  };

  private async endList() {
    eventBus.emit('catchData', flowTabs[this.props.flowType ?? 4].key);
    await new Promise((passed) => setTimeout(passed, END_OF_LIST));
    if (this.isInFront) this.close();
  }

  private endFavourites() {
    eventBus.emit('getMoreData');
    if (globals.isFollowLast && this.position + 1 === this.props.collectData?.length) this.close();
  }

  /** Runs the button that the form has handed over. */
  private send = async () => {
    const { opening, webView } = this;
    if (!webView || this.state.isSending) return;
    if (this.props.flowType !== 1) host.Tracking.trackFunction(trackEventNames.Track_JobSend);
    this.setState({ isSending: true });
    const isDone = await webView.call('platform:process:toolbar:trigger:MoveTo').then(
      () => true,
      () => false,
    );
    if (opening !== this.opening) return;
    this.setState({ isSending: false });
    if (isDone) this.next();
  };

  private collect = () =>
    this.alone(
      async () => {
        const { taskID, flowType } = this.props;
        const isCollection = await changeFavourite(taskID, this.state.isCollection);
        eventBus.emit('backUpdata', { type: flowType ?? 4, taskID, isCollection });
        this.setState({ isCollection });
        this.toast(isCollection ? '收藏成功' : '取消收藏');
      },
      (text) => this.toast(text),
    );

  private moveAway = (ask: (flow: FlowDetailParams) => Promise<unknown>, done: string) => () =>
    this.alone(async () => {
      await ask(this.props);
      this.toast(done);
      eventBus.emit('Global_VodOrorRefresh');
      await this.goOn();
    });

  private actions = {
    send: this.send,
    next: this.next,
    collect: this.collect,
    hangUp: this.moveAway(hangUp, '挂起成功'),
    cancelHangUp: this.moveAway(resume, '取消挂起成功'),
  };

  private copyAddress = async () => {
    await host.Clipboard.setString(this.props.url);
    this.toast('地址已复制');
  };

  private renderBar() {
    const { address } = this.state;
    const hasButtons = address !== '' && !isLearningAddress(this.props.url);
    const share = {
      source: this.Images.share.source,
      label: '分享',
      imageStyle: { width: 20, height: 20 },
      onPress: () => shareFlow(this.props),
    };
    return this.renderNavBar({
      title: '流程详情',
      leftButton: this.renderLeftButton({
        webView: true,
        title: '关闭',
        onPress: this.onBack,
        leftTextOnPress: this.close,
      }),
      rightButton: hasButtons
        ? this.renderRightButton2({ title: '复制地址', onPress: this.copyAddress, images: [share] })
        : undefined,
    });
  }

  private renderForm() {
    const { address, trouble } = this.state;
    const isAndroid = Platform.OS === 'android';
    const headers = isAndroid ? { proxy_token: globals.userInfo?.proxyToken ?? '' } : proxyTokenHeader();
    // Below the error view the form keeps what was written in it.
    return (
      <View style={[{ flex: 1 }, !!trouble && web({ visibility: 'hidden' })]}>
        {this.renderWebView({
          source: { uri: address, headers },
          userAgent: webUserAgent(),
          sendCookies: true,
          injectedJavaScript: isAndroid ? undefined : cookieScript(address),
          progressStyle: { color: appStyles.color.primary, height: 1 },
          onBridgeMessage: this.fromWebCommand,
          onLoadStart: this.onLoadStart,
          onLoad: this.onLoad,
          renderError: undefined,
        })}
      </View>
    );
  }

  private renderActions() {
    const { isLoading, trouble, hasSpoken, isSending, isCollection } = this.state;
    if (!this.hasBar) return null;
    if (!hasSpoken && trouble) return null;
    // The form does not move when the bar comes.
    if (!hasSpoken && isLoading) {
      const backgroundColor = appStyles.color.container;
      return <View style={{ height: BAR_HEIGHT + spaceBelow(), backgroundColor }} />;
    }
    return (
      <FlowActionBar
        key={this.props.taskID}
        flow={this.props}
        wishes={this.state}
        isCollected={isCollection === 1}
        isSending={isSending}
        actions={this.actions}
      />
    );
  }

  render() {
    const { address, isLoading, trouble, customers, isBusy } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leaveByUser} />
        {this.renderBar()}
        <View style={{ flex: 1 }}>
          {address !== '' && this.renderForm()}
          {isLoading && !trouble && <FlowLoadingView title={this.props.data?.taskTitle} />}
          {trouble && (
            <WebErrorView
              isServiceFirst
              trouble={trouble}
              onRetry={this.tryAgain}
              onService={customers.length ? undefined : this.callService}
            />
          )}
        </View>
        {this.renderActions()}
        {isBusy && <FlowBusyOverlay />}
      </View>
    );
  }
}
