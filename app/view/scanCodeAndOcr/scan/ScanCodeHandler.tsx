/*
 * Takes the text of a scanned code, works out its kind and starts what belongs to it: opening a
 * page, answering the form that asked, or sending a request. The scene that asked decides first,
 * then marks in the text, and a plain text left at the end is taken for a conference to sign in
 * to. The last text is remembered so that a code held before the camera is handled once. For
 * payment forms the RefreshCode event lifts that block after a rest.
 */
import { BaseComponent } from '@app/components/base';
import { NoticePopup } from '@app/components/noticePopup';
import { emptyContact, type ScannedCardContact, type ScanRequest } from '@app/components/scanner/records';
import { apisOf } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { SoundHandle } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { ask, Refusal, SessionEnded } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import successSound from '@app/view/common/resources/payment.mp3';
import failureSound from '@app/view/common/resources/payment1.mp3';
import { commaList, contactOfCard, invoiceOf } from './cardContact';
import { readMECardData, readVCardData } from './cards';
import { courseMark, isCourseLink, isLearningCode, isOwnCode, isWebLink } from './markers';

const INVALID = '此二维码无效';
/**
 * Shown when a refused sign-in came without any body.
 */
const noAnswer = '网络发生故障';
/** Milliseconds after which a form that was just handled may be read again. */
const REST = 3000;

export type CodeEvent = { data?: string } | { nativeEvent?: { data?: string } };

interface HandlerProps extends ScanRequest {
  loadingShow?: () => void;
  loadingHide?: () => void;
}

/** Decides what a scanned code means. It draws nothing: a scan page holds it and hands it what was read. */
export class ScanCodeHandler extends BaseComponent<HandlerProps> {
  /**
   * The request as it stood when the component was made. Later props do not change who gets the
   * answer; the loading callbacks, in contrast, are read from the current props.
   */
  private asked = this.props;
  /**
   * Cleared only by the timer, so outside payment forms the same code is not handled twice in a
   * row. Reading A, B, A does handle A again.
   */
  private lastText?: string;
  private timer?: ReturnType<typeof setTimeout>;
  private sound?: SoundHandle;

  componentDidMount() {
    if (Platform.OS === 'android') {
      host.StatusBar.setBackgroundColor('rgba(0,0,0,1.0)', false);
      host.StatusBar.setBarStyle('light-content', true);
    }
    // Heard from the event bus, so the rest begins no matter who emits the event.
    this.hear('RefreshCode', this.addTimeout);
  }

  componentWillUnmount() {
    // Without this the timer would still run after the component is gone and touch a released
    // sound.
    clearTimeout(this.timer);
    this.sound?.release();
  }

  onCodeRead = (event: CodeEvent) => {
    const { data, nativeEvent } = event as { data?: string; nativeEvent?: { data?: string } };
    const text = nativeEvent?.data ?? data;
    if (!text || text === this.lastText) return;
    // Set before handling, so an invalid code that stays in view brings its message once and not
    // with every reading.
    this.lastText = text;
    globals.shouldScan = true;
    // Catches what the readers throw at once. The requests run on after this returns and deal with
    // their own failures.
    try {
      this._onDataHandle(text);
    } catch (problem) {
      this.log(problem);
      this.toast(INVALID);
    }
  };

  private _onDataHandle(text: string) {
    // A payment scene takes any text as a form number, even a link or a card, so it must be asked
    // before the text is looked at.
    const { scenes, data } = this.asked;
    if (scenes === 'paymentOrder')
      return data === 2 ? this.requrestPaymentData(text) : this.requrestData(text);
    if (isLearningCode(text)) return this.requestLearn(text);
    if (isOwnCode(text)) {
      this.router.jumpPop();
      return services.utils.parseQRCodeText(text);
    }
    if (text.includes('mpaas://')) return this.startMiniProgram(text);
    if (isCourseLink(text)) return this.openCourse(text);
    if (text.includes('BEGIN:VCARD') || text.includes('MECARD'))
      return scenes ? this.getCardInfo(text) : this.showCard(text);
    const pieces = commaList(text);
    // A text that commaList takes apart is either an invoice or invalid. With a scene that asks,
    // it is invalid even if it would make an invoice.
    if (pieces) {
      const invoice = scenes ? undefined : invoiceOf(pieces);
      if (!invoice) return this.toast(INVALID);
      return this.router.replace('invoice', { data: invoice, moduleName: 'businessCard' });
    }
    const isLink = isWebLink(text);
    // For meetSign a link is refused and a plain text goes on to the sign-in. Any other scene gets
    // neither. Without a scene a link opens and a plain text is signed in.
    if (scenes && (isLink || scenes !== 'meetSign')) return this.toast(INVALID);
    if (isLink)
      return this.router.replace('webViewPage', { url: text, shareMenuType: 1, moduleName: 'common' });
    this._addSignIn(text);
  }

  private requestLearn(text: string) {
    this.router.jumpToPage('webViewContainer', {
      title: trackEventNames.Track_LanfengSchool,
      url: this.config.lanfengLearnTurnUrl + encodeURIComponent(text),
      fromScence: 'buttonCard',
    });
  }

  private openCourse(url: string) {
    const title = trackEventNames.Track_LanfengSchool;
    this.router.jumpToPage('webViewContainer', { title, url, shouldGetTicket: true, mark: courseMark() });
  }

  private startMiniProgram(text: string) {
    const appId = services.miniProgramBridge.parseAppId(text);
    const header = services.router.getHeaderWithMpParams(undefined, appId);
    // The scan page closes before the program starts, so that the pop cannot hit what the start
    // brings up.
    this.router.jumpPop();
    // What the program may see is asked anew for the next start.
    services.router.getTinyAppAllowedScope(appId, () => {});
    services.miniProgramBridge.ScanQRLaunchMini(text, header);
  }

  private readCard = (text: string) =>
    text.includes('BEGIN:VCARD') ? readVCardData(text) : readMECardData(text);

  private showCard(text: string) {
    this.router.replace('businessCardMsg', { data: this.readCard(text), moduleName: 'businessCard' });
  }

  /** A form asks for a card. */
  private getCardInfo(text: string) {
    const { scenes, sourceType } = this.asked;
    const fields = this.readCard(text);
    const contact = fields ? contactOfCard(fields as Exclude<typeof fields, unknown[]>) : undefined;
    // After the message the form still gets its turn: customer receives an empty contact, and
    // createrContact with a sourceType an empty one marked with that type. Without a sourceType
    // there is no callback, just the way back.
    if (!contact) this.toast('扫码失败请重试');
    if (scenes === 'customer') this.answer(contact ?? emptyContact());
    if (scenes !== 'createrContact') return;
    if (sourceType) this.answer(contact ?? { ...emptyContact(), type: sourceType, completeType: true });
    else if (contact) this.router.replace('createrContact', { user: contact, moduleName: 'tabAddressBook' });
    // The list that asked lies below.
    else this.router.jumpPop();
  }

  private answer(contact: ScannedCardContact) {
    // Closing first puts the asking scene in front again, so a page that the callback opens is not
    // the one popped.
    this.router.jumpPop();
    this.asked.callback?.(contact);
  }

  /**
   * The url must end with the bare name of its parameter, since the value is joined on here: form
   * A/1 turns ?Formnumber into ?Formnumber=A%2F1&logon_name= and the name.
   */
  private async askForPayment<T>(url: string, text: string, body: object, take: (reply?: T) => void) {
    const logonName = encodeURIComponent(globals.userInfo?.logonName ?? '');
    const { loadingShow, loadingHide } = this.props;
    loadingShow?.();
    // Also whoever has left meanwhile hears what became of the form.
    try {
      const question = { url: `${url}=${encodeURIComponent(text)}&logon_name=${logonName}`, isBare: true };
      const asked = ask<T>({ ...question, by: 'post', body: { Formnumber: text, ...body } });
      // Loading is hidden before the reply is taken, and after a failure as well. An error thrown
      // inside take lands in the catch below, too.
      take(await asked.finally(() => loadingHide?.()));
    } catch (problem) {
      // An ended session gives no message here and does not start the rest.
      if (problem instanceof SessionEnded) return;
      this.toast('请求失败');
      this.takeNextForm();
    }
  }

  /** The page that holds this component reads on, too. */
  private takeNextForm() {
    // This component hears its own event, and addTimeout then frees the last text after the rest.
    eventBus.emit('RefreshCode');
  }

  private requrestData(text: string) {
    const { paymentOrderCode, BrantelGroupWebApp } = apisOf('paymentOrder');
    // The default covers an empty answer, whose status is neither 0 nor 1 and so leads to the last
    // message.
    const take = ({ status, url, message }: { status?: number; url?: string; message?: string } = {}) => {
      if (status === 1) {
        // The answer may come after the user has left, and then no page may open over whatever is
        // in front.
        if (this.life.isOver) return;
        const params = { title: '扫描支付单', url: BrantelGroupWebApp + url };
        return void this.router.jumpToPage('paymentOrderDetails', params);
      }
      if (status === 0) this.playMusic(failureSound);
      this.toast(status === 0 ? (message ?? '') : 'status 不是 0 也不是 1');
      this.takeNextForm();
    };
    void this.askForPayment(`${paymentOrderCode}?Formnumber`, text, {}, take);
  }

  private requrestPaymentData(text: string) {
    const { paymentOrderConfirm } = apisOf('paymentOrder');
    // The name goes along twice, encoded in the address and as it is in the body.
    const body = { logon_name: globals.userInfo?.logonName ?? '' };
    const take = ({ resultCode, errorMessage }: { resultCode?: number; errorMessage?: string } = {}) => {
      const isSent = resultCode === 1;
      this.toast(isSent ? '发送成功' : errorMessage || '发送失败');
      this.playMusic(isSent ? successSound : failureSound);
      this.takeNextForm();
    };
    void this.askForPayment(`${paymentOrderConfirm}?formnumber`, text, body, take);
  }

  private playMusic(file: string) {
    // Nobody would release a sound loaded after the component has gone.
    if (this.life.isOver) return;
    this.sound?.release();
    // Loading takes time, and a newer sound may have taken the place meanwhile. The comparison
    // keeps the older one silent.
    const sound = host.Sound.load(file, (error) => {
      if (error) this.log(error);
      else if (this.sound === sound) sound.play();
    });
    this.sound = sound;
  }

  private addTimeout = () => {
    // Each event starts the rest over: events at 0 and 2 seconds free the text at 5 seconds, not
    // at 3.
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.lastText = undefined;
      this.sound?.stop();
    }, REST);
  };

  private _addSignIn(text: string) {
    // Closes the scan page whether the sign-in succeeded or not. Only the way of telling differs:
    // meetSign hears an event, everyone else gets a popup.
    const tell = (title: string) => {
      const result = { title, data_id: text };
      if (this.asked.scenes === 'meetSign') eventBus.emit('meetSignModalShow', result);
      else this.showNotice(result);
      this.router.jumpPop();
    };
    ask<{ state?: boolean; message?: string }>({
      url: `${apisOf('newConference').addConferenceSignIn}?ConferenceID=${encodeURIComponent(text)}`,
      by: 'post',
      body: {},
      isWhole: true,
      mayLackState: true,
    }).then(
      // An empty answer is a yes, one without a `state` is none.
      (reply = {}) =>
        tell(reply.message || (reply.state || !Object.keys(reply).length ? '签到成功' : '签到失败')),
      (problem) => {
        // Other problems are neither told nor do they close the page.
        if (problem instanceof Refusal) tell(problem.textOr(problem.body ? '签到失败' : noAnswer));
      },
    );
  }

  private showNotice(result: { title: string; data_id: string }) {
    // Showing and hiding go through the same action under the same name. The popup gets the hiding
    // call in its data and can so close itself after this component is gone.
    const notice = (isShow: boolean, data?: object) =>
      globals.store.dispatch({ type: 'showModal', modal: NoticePopup, name: 'MeetSignModal', isShow, data });
    notice(true, { ...result, selectModalClose: () => notice(false) });
  }

  render() {
    return null;
  }
}
