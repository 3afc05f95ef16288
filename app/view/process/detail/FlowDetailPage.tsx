/*
 * Shows a flow's form in a web view between a navigation bar and an action bar, and carries out
 * what either asks. Messages from the form go through fromWebCommand, and the bars are drawn from
 * the state. Work that finishes a flow tells the lists by events and then has the round look for
 * the next one, which is shown in this same page. As the page outlives its flows, work that waits
 * keeps the props or the opening it began with, and compares them before it touches the state.
 */
import { BackKey } from '@app/components/kit/backKey';
import { createWebBridge } from '@app/components/webPage/bridge';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { copyAddress } from '@app/services/native/copyAddress';
import { host, Platform } from '@app/services/native/host';
import { hostPageOf } from '@app/services/native/mayReceiveSession';
import { sendingOnce } from '@app/services/request/sendingOnce';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { color } from '@app/services/theme';
import { View } from 'react-native';
import { flowTabs } from '../flowRecords';
import { isLearningAddress } from './addresses';
import { FlowActionBar } from './bar/FlowActionBar';
import { BAR_HEIGHT, spaceBelow } from './bar/layout';
import { shareFlow } from './bar/share';
import { FlowFormPage } from './FlowFormPage';
import { FlowBusyOverlay } from './FlowLoadingView';
import { FlowRound, type RoundPage } from './FlowRound';
import { type FlowForm, type FormWishes, flowRequests } from './flowBridge';
import { messageRead } from './messageRead';
import { type FlowDetailParams, tabIndex } from './params';
import { cancelHangUp, changeFavourite, hangUp } from './requests';

/** For so long a form may be busy before it can be asked again. */
const PATIENCE = 15_000;

/** The form of a flow between the app's own bars. The page stays while the user goes from flow to flow. */
export class FlowDetailPage extends FlowFormPage implements FlowForm, RoundPage {
  private round = new FlowRound(this);
  private sendOnce = sendingOnce(this.askAgain);
  protected fromWebCommand = createWebBridge({
    onMessage: () => this.formSpoke(),
    send: (reply) => {
      // A form that gets a reply has spoken over the bridge, and from then on it may have its bars
      // and buttons.
      this.setState({ isNoBridgeMessage: false });
      this.webView?.send(reply);
    },
    ...flowRequests(this),
  });

  componentDidMount() {
    super.componentDidMount();
    if (Platform.OS === 'android')
      this.hear('sendMessage', ({ message }) => {
        // On Android the message comes as an event that each open detail page hears, so only the
        // one in front may answer.
        if (this.isInFront) this.fromWebCommand(message);
      });
    for (const { changeEvent } of flowTabs)
      this.hear(changeEvent, (rows) => {
        // A list may grow or change while the page is open, and the round has to step through its
        // newest rows.
        this.round.rows = rows;
      });
    this.hear('isFollowLast', (isLast) => {
      globals.isFollowLast = isLast;
    });
  }

  get flow(): FlowDetailParams {
    return this.props;
  }

  get isInFront() {
    const { routes } = globals.myActions.state;
    // A page without a route key in its context is taken for the root of the stack.
    return !this.life.isOver && routes.at(-1)?.key === (this.context ?? routes[0]?.key);
  }

  get hasBar() {
    return !this.state.isBarHidden && !isLearningAddress(this.props.url);
  }

  /** The web view shows the form, and no page that it has led to elsewhere. */
  get isOwnPage() {
    const own = hostPageOf(this.props.url)?.hostKey;
    // Two addresses that cannot be read would both give undefined and seem equal, hence the first
    // test.
    return own !== undefined && own === hostPageOf(this.page.url ?? '')?.hostKey;
  }

  /** The button of the flow before is there already while the next form still comes. */
  private get canSend() {
    return this.canHangUp && !this.state.isSending && !this.state.errorData;
  }

  private get canHangUp() {
    return !this.state.isLoading && !this.state.isHandled;
  }

  tell = (wishes: Partial<FormWishes>) => this.setState(wishes as FormWishes);

  /**
   * The page is not mounted anew, so the star of the flow before would stay if it were not set
   * here. Without data it counts as not collected.
   */
  turnTo(params: FlowDetailParams) {
    this.router.refresh(params);
    this.setState({ isCollection: params.data?.collection ?? 0 });
  }

  close = () => {
    eventBus.emit('Global_VodOrorRefresh');
    this.leave();
  };

  /**
   * Closes the page whatever the web view's history, and lets the opener refresh its messages
   * first.
   */
  private jumpToP = () => {
    this.props.messageRefresh?.();
    this.close();
  };

  private onBack = () => {
    // The arrow walks back through the web view's pages first and leaves only from the first of
    // them.
    if (!this.page.canGoBack) return this.jumpToP();
    eventBus.emit('Global_VodOrorRefresh');
    this.webView?.goBack();
  };

  /** One thing at a time: the window takes no touches until it is done. */
  private alone(task: () => Promise<void>) {
    // The flag is cleared in finally, so a task that fails gives the window back as well; the
    // error goes on to busily.
    const work = async () => {
      this.setState({ isBusy: true });
      try {
        await task();
      } finally {
        this.setState({ isBusy: false });
      }
    };
    void this.busily(work, { loading: false });
  }

  ToNext = () => this.alone(() => this.round._getNextDetail());

  private tellHandled({ taskID, flowType }: FlowDetailParams) {
    eventBus.emit('flowHandled', { taskID, flowType: tabIndex(flowType) });
  }

  /** Runs the button that the form has handed over. */
  private rnCall = async () => {
    const { opening, webView, props } = this;
    // A second tap while the form is still sending ends here, as does one on a flow that is
    // handled.
    if (!webView || !this.canSend) return;
    if (props.flowType !== 1) host.Tracking.trackFunction(trackEventNames.Track_JobSend);
    this.setState({ isSending: true });
    // A form that never answers must not keep what was written in it for good.
    const late = setTimeout(() => opening === this.opening && this.setState({ isSending: false }), PATIENCE);
    // A form that refuses counts as not done: the button comes back and the flow stays.
    const isDone = await webView.call('platform:process:toolbar:trigger:MoveTo').then(
      () => true,
      () => false,
    );
    // If the form refuses after 14 seconds and the user taps again, the old timer would free the
    // button one second into the second try.
    clearTimeout(late);
    // The lists hear of it even if the user has moved on, with the props from the start, as
    // this.props may be another flow by now.
    if (isDone) this.tellHandled(props);
    // From here on it concerns what is on the screen, which a form opened since then must not
    // inherit.
    if (opening !== this.opening) return;
    this.setState({ isSending: false, isHandled: isDone });
    if (isDone) this.ToNext();
  };

  private _collection = () =>
    this.alone(async () => {
      const { taskID, flowType } = this.props;
      // The answer is the new state, used for the list, the star and the message alike.
      const isCollection = await changeFavourite(taskID, this.state.isCollection);
      eventBus.emit('backUpdata', { type: tabIndex(flowType), taskID, isCollection });
      this.setState({ isCollection });
      this.toast(isCollection ? '收藏成功' : '取消收藏');
    });

  private moveAway = (ask: (flow: FlowDetailParams) => Promise<unknown>, done: string) => () =>
    this.alone(async () => {
      // Kept from before the request, for the same reason as in rnCall. If the request fails, none
      // of the steps after it run and the flow stays.
      const { props } = this;
      await ask(props);
      this.toast(done);
      const isRead = messageRead();
      if (props.taskID === this.props.taskID) this.setState({ isHandled: true });
      this.tellHandled(props);
      eventBus.emit('Global_VodOrorRefresh');
      // Calls the round directly, as ToNext would start a second alone inside this one.
      await this.round._getNextDetail(isRead);
    });

  /**
   * Class fields are set from top to bottom: moveAway has to stand above these two, and they above
   * actions.
   */
  private _hangUp = this.moveAway(hangUp, '挂起成功');
  private _cancelHangUp = this.moveAway(cancelHangUp, '取消挂起成功');

  private actions = {
    send: this.rnCall,
    next: this.ToNext,
    collect: this._collection,
    hangUp: this._hangUp,
    cancelHangUp: this._cancelHangUp,
  };

  private renderBar() {
    const { address, isNoBridgeMessage } = this.state;
    // Either an address or a word from the form is enough for the buttons; learning pages get
    // none.
    const hasButtons = (address || !isNoBridgeMessage) && !isLearningAddress(this.props.url);
    const share = {
      source: this.Images.share.source,
      label: '分享',
      imageStyle: { width: 20, height: 20 },
      onPress: () =>
        shareFlow(this.props, this.sendOnce, (task) => this.busily(task, { loading: false, work: 'share' })),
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
        ? this.renderRightButton2({
            title: '复制地址',
            onPress: () => copyAddress(this.props.url),
            images: [share],
          })
        : undefined,
    });
  }

  private _renderMenuBar() {
    const { address, isLoading, errorData, isNoBridgeMessage, isCollection } = this.state;
    if (!this.hasBar) return null;
    // A form that has not spoken gets no bar after an error, nor when loading has ended without an
    // address.
    if (isNoBridgeMessage && (errorData || (!isLoading && !address))) return null;
    // The form does not move when the bar comes.
    if (isNoBridgeMessage && isLoading) {
      // An empty strip, as high as the bar with the space below it.
      const backgroundColor = color.container;
      return <View style={{ height: BAR_HEIGHT + spaceBelow(), backgroundColor }} />;
    }
    // The key gives each flow a bar of its own, so nothing the bar remembers passes to the next.
    return (
      <FlowActionBar
        key={this.props.taskID}
        flow={this.props}
        wishes={this.state}
        isCollected={isCollection === 1}
        canSend={this.canSend}
        canHangUp={this.canHangUp}
        actions={this.actions}
      />
    );
  }

  /**
   * The phone's back key closes the page at once, unlike the arrow in the bar. The overlay comes
   * last so that it lies over everything else.
   */
  render() {
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.jumpToP} />
        {this.renderBar()}
        {this.renderContent()}
        {this._renderMenuBar()}
        {this.state.isBusy && <FlowBusyOverlay />}
      </View>
    );
  }
}
