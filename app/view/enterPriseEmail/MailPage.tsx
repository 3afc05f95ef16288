import { alert } from '@app/components/kit/alert';
import { isWebAddress } from '@app/components/webPage/addresses';
import { WebPage } from '@app/components/webPage/WebPage';
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { mayReceivePassword } from '@app/services/native/mayReceiveSession';
import { ask, type Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { MailPictures } from './MailPictures';
import { mailContacts, networkState, signOnRecord, writeMailCookie } from './signOn';

interface MailParams {
  /** Recipient of a new mail. */
  email?: string;
  /** The mail to open. */
  emailId?: string;
  emailType?: string | null;
}

/** What the web mail asks of the app. */
interface MailBridgeCall {
  funcName?: string;
  args?: unknown;
  /** Comes back with the answer. */
  callback?: string;
}

type Operation = (...args: any[]) => unknown;

/** The group's web mail, which draws its own bars and asks the app for what only a phone can do. */
export abstract class MailPage extends WebPage<'main' | 'EnterPriseEmail', MailParams> {
  /** Read once: what the scene is given later belongs to the web mail. */
  protected params = {
    email: this.props.email ?? '',
    emailId: this.props.emailId ?? '',
    emailType: this.props.emailType,
  };
  protected isGoBack = false;
  private repeatClick = false;

  /** Key of the scene as the router reports it. */
  protected abstract sceneKey: string;
  protected abstract pictures: MailPictures;
  protected abstract get address(): string;
  /** Height that stays free above the web mail. */
  protected abstract get topSpace(): number;
  /** What the sign-on waits for; answers the address of the user's head photo. */
  protected abstract beforeSignOn(): Promise<string | undefined>;

  componentDidMount() {
    if (Platform.OS !== 'ios') return;
    const { Keyboard } = host;
    const shown = Keyboard.addListener('keyboardDidShow', (event) =>
      this.answer('keyboardshow', { h: event?.endCoordinates.height ?? 0, w: this.windowWidth }),
    );
    this.life.endsWith(shown.remove);
    this.life.endsWith(Keyboard.addListener('keyboardDidHide', this.tellKeyboardHidden).remove);
  }

  protected get isShown() {
    return globals.myActions.currentScene === this.sceneKey;
  }

  private answer(callback: string | undefined, result: unknown) {
    this.webView?.send({ callback, result });
  }

  private tellKeyboardHidden = () => this.answer('keyboardhide', { h: 0, w: 0 });

  private signOn = async (callback?: string) => {
    const user = globals.userInfo;
    if (!user) return;
    const header = await this.beforeSignOn();
    // A link in a mail may have led the web view elsewhere, and another user may have signed in.
    if (this.life.isOver || globals.userInfo?.open_id !== user.open_id) return;
    if (!mayReceivePassword(this.page.url || this.address)) return;
    writeMailCookie(this.params.emailId, globals.userInfo!);
    this.answer(callback, signOnRecord(globals.userInfo!, header));
  };

  private pickPictures = async (callback?: string) => {
    try {
      const entries = await this.pictures.pick();
      if (entries) this.answer(callback, entries);
    } catch (error) {
      const { message, cause } = error as Error;
      this.toast(/too large/i.test(`${message} ${cause}`) ? '上传附件过大' : message || '图片上传失败');
    }
  };

  private sendPicture = async (
    localId: number | string,
    address: string,
    _type: unknown,
    _name: unknown,
    callback?: string,
  ) => {
    const id = Number(localId);
    if (!this.pictures.has(id)) return this.toast('请先上传图片');
    const reply = await this.pictures.send(id, address);
    if (!reply) return;
    const { IsSuccess: isSuccess, Message: msg, Data: serverId } = reply;
    this.toast(isSuccess === true ? '图片上传成功' : '图片上传失败');
    if (isSuccess === true) this.answer(callback, { isSuccess, msg, serverId });
  };

  private pickContacts = (callback?: string) => {
    host.Keyboard.dismiss();
    this.tellKeyboardHidden();
    const request = { currentSelection: [], multipleSelection: true, organizationSelection: false };
    this.utils.selectUsers(request, (persons) => {
      // The picker may leave it hidden.
      if (Platform.OS === 'android') host.StatusBar.setHidden(false);
      this.answer(callback, mailContacts(persons));
    });
  };

  /** A page is left once, and at once: what stays open meanwhile could send its mail again. */
  private backToHome = () => {
    if (this.repeatClick) return;
    this.repeatClick = true;
    this.leave();
    const user = globals.userInfo;
    const counted = (unread?: number) => {
      if (user) user.UnreadCount = unread;
    };
    ask<{ unreadCount?: number }>({
      url: apiTableIndex.EnterPriseEmailApi.GetEmailUnReadCountNew,
      changes: false,
      by: 'post',
      body: {},
    }).then(
      (data) => {
        counted(data?.unreadCount);
        eventBus.emit('Refresh_pelvaromail');
      },
      ({ body }: Refusal) => body && counted(0),
    );
  };

  /** The web mail shows the tab bar beside its lists only. */
  private showBar(isShown: boolean) {
    this.isGoBack = !isShown;
    if (this.isShown) this.router.refresh({ hideTabBar: !isShown });
  }

  protected operations: Record<string, Operation> = {
    getSessionWithencryption: this.signOn,
    webmailFileSelector: this.pickPictures,
    webmailQueryFile: this.sendPicture,
    getDeviceNetWorkSate: async (callback?: string) =>
      this.answer(callback, networkState((await host.NetInfo.fetch()).type)),
    getContacts: this.pickContacts,
    openUrl: (url: unknown) => {
      if (isWebAddress(url)) this.router.jumpToPage('webViewContainer', { url, title: '', isLink: true });
    },
    accountReAuthentication: () => this.router.jumpToPage('login'),
    backToHome: this.backToHome,
    showTabBar: () => this.showBar(true),
    hideTabBar: () => this.showBar(false),
    alert: (text: unknown) => alert(String(text ?? '')),
  };

  private onCall = (call: MailBridgeCall | null) => {
    const { funcName = '', args, callback } = call ?? {};
    if (!Object.hasOwn(this.operations, funcName)) return;
    const list = [args ?? []].flat(1);
    this.operations[funcName](...list, ...(callback ? [callback] : []));
  };

  render() {
    return (
      <View style={styles.page}>
        <View style={{ height: this.topSpace }} />
        {this.renderWebView({
          source: { uri: this.address },
          sendCookies: true,
          bounces: false,
          iosKeyboardDisableAutoScroll: true,
          onBridgeMessage: this.onCall,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgWhite },
});
