import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { web } from '@app/components/kit/web';
import { withTicket } from '@app/components/webPage/addresses';
import type { WebBridgeMessage } from '@app/components/webPage/bridge';
import { cookieScript, proxyTokenHeader } from '@app/components/webPage/session';
import { WebVisit } from '@app/components/webPage/visit';
import { isWebTrouble, WebErrorView, type WebTrouble } from '@app/components/webPage/WebErrorView';
import { WebPage } from '@app/components/webPage/WebPage';
import { setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { WebErrorEvent, WebNavigationState } from '@app/services/native/types';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { color } from '@app/services/theme';
import { View } from 'react-native';
import { entryReport, isLearningAddress, learningAddress, listReport } from './addresses';
import { FlowLoadingView } from './FlowLoadingView';
import type { FormWishes } from './flowBridge';
import { type FlowDetailParams, tabIndex } from './params';
import { fetchTicket, reportRead, Trouble } from './requests';

interface FlowDetailState extends FormWishes {
  /** What the web view loads; empty until it is known. */
  address: string;
  isLoading: boolean;
  errorData?: WebTrouble;
  isCollection: 0 | 1;
  /** No form has asked anything of the app yet; from then on the bar stays. */
  isNoBridgeMessage: boolean;
  isBarHidden: boolean;
  isSending: boolean;
  /** The flow was sent or moved away: there is nothing more to decide. */
  isHandled: boolean;
  isBusy: boolean;
}

const tracks = ['waitList', 'noticeList', 'runningList', 'completedList', 'hangUpList'] as const;

/** Brings the form of a flow, and tells lists and server that it was opened. */
export abstract class FlowFormPage extends WebPage<'common', FlowDetailParams, FlowDetailState> {
  state: FlowDetailState = {
    address: '',
    isLoading: true,
    isCollection: this.props.data?.collection ?? 0,
    isNoBridgeMessage: true,
    isBarHidden: !(this.props.showMenuBar ?? true),
    isSending: false,
    isHandled: false,
    isBusy: false,
    hideBtn: false,
    customers: [],
  };
  private stay = new WebVisit();
  /** Counts the openings; what comes late from a former one is dropped. */
  protected opening = 0;
  versionTicket = '';
  /** The form was there, and may hold what the user has written. */
  private hasForm = false;

  protected abstract fromWebCommand: (message: WebBridgeMessage | string) => void;

  componentDidMount() {
    this.stay.begin(trackEventNames[`Track_${tracks[tabIndex(this.props.flowType)]}`]);
    this._getDetail();
  }

  componentDidUpdate({ url, taskID }: FlowDetailParams) {
    if (url !== this.props.url || taskID !== this.props.taskID) this._getDetail();
  }

  componentWillUnmount() {
    this.stay.end();
  }

  /** Makes the form's address and shows it. */
  protected _getDetail = async () => {
    const { url, data } = this.props;
    const opening = (this.opening += 1);
    this.page = {};
    this.versionTicket = '';
    this.hasForm = false;
    this.setState({
      address: '',
      isLoading: true,
      errorData: undefined,
      isSending: false,
      isHandled: false,
      customers: [],
      serviceWindow: undefined,
    });
    if (!url) {
      this.setState({ isLoading: false });
      return this.toast('没有找到相关流程');
    }
    const isLearning = isLearningAddress(url);
    let address = isLearning ? learningAddress(url) : url;
    if (!isLearning && !data?.isArchitecture && mayReceiveSession(url)) {
      try {
        const ticket = await fetchTicket();
        if (opening !== this.opening || this.life.isOver) return;
        this.versionTicket = ticket;
        address = withTicket(url, ticket);
      } catch (problem) {
        return this._onHandleError(problem, opening);
      }
    }
    // A frame that begins to load would make the page stutter that slides in.
    afterInteractions(() => {
      if (opening === this.opening) this.setState({ address });
    });
    this._requestReader();
    this.changeReaded(this.props.taskID);
  };

  private _requestReader() {
    this.tellServer(entryReport(this.props.flowType), this.props.taskID);
  }

  /** The lists show the flow as read, and the server hears of it. */
  changeReaded(taskID: string) {
    const { flowType } = this.props;
    const readTime = new Date().toLocaleString();
    eventBus.emit('refreshData', { taskID, enabled: true, readTime, flowType: tabIndex(flowType) });
    this.tellServer(listReport(flowType), taskID);
  }

  private tellServer(url: string, taskID: string) {
    const { opening } = this;
    reportRead(url, taskID).catch((problem) => this._onHandleError(problem, opening));
  }

  _onHandleError(problem: unknown, opening = this.opening) {
    if (opening !== this.opening || this.life.isOver) return;
    this.setState({ errorData: problem instanceof Trouble ? problem.kind : 'ServerError', isLoading: false });
  }

  private tryAgain = () => {
    if (!this.hasForm) return void this._getDetail();
    this.setState({ errorData: undefined });
    this._requestReader();
    this.changeReaded(this.props.taskID);
  };

  protected formSpoke() {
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
    if (isWebTrouble(code)) this.setState({ errorData: code });
  };

  /** The travel vendor's booking pages have buttons of their own at the lower edge. */
  private onLoadStart = ({ nativeEvent: { url } }: { nativeEvent: WebNavigationState }) => {
    if (url.includes(setting('ticketBookingMarker') || 'TicketBook')) this.setState({ isBarHidden: true });
  };

  private renderForm() {
    const { address, errorData } = this.state;
    const isAndroid = Platform.OS === 'android';
    const headers = isAndroid ? { proxy_token: globals.userInfo?.proxyToken ?? '' } : proxyTokenHeader();
    // Below the error view the form keeps what was written in it.
    return (
      <View style={[{ flex: 1 }, !!errorData && web({ visibility: 'hidden' })]}>
        {this.renderWebView({
          source: { uri: address, headers },
          userAgent: webUserAgent(),
          sendCookies: true,
          injectedJavaScript: isAndroid ? undefined : cookieScript(address),
          progressStyle: { color: color.primary, height: 1 },
          onBridgeMessage: this.fromWebCommand,
          onLoadStart: this.onLoadStart,
          onLoad: this.onLoad,
          renderError: undefined,
        })}
      </View>
    );
  }

  protected renderContent() {
    const { address, isLoading, errorData, customers } = this.state;
    return (
      <View style={{ flex: 1 }}>
        {address !== '' && this.renderForm()}
        {isLoading && !errorData && <FlowLoadingView title={this.props.data?.taskTitle} />}
        {errorData && (
          <WebErrorView
            isServiceFirst
            trouble={errorData}
            onRetry={this.tryAgain}
            onService={customers.length ? undefined : this.callService}
          />
        )}
      </View>
    );
  }
}
