import { afterInteractions } from '@app/components/kit/afterInteractions';
import { web } from '@app/components/kit/web';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { PasswordGrantRequest } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { enterTabs } from '@app/services/router/enterTabs';
import { jumpToPage } from '@app/services/router/jumpToPage';
import {
  offeredPassword,
  readGestureInfo,
  readLoginInfo,
  removeGestureInfo,
  saveAccountInfo,
  saveLoginInfo,
} from '@app/services/session/records';
import { loadRsa } from '@app/services/session/signIn';
import type { AccountInfo, TokenRecord } from '@app/services/session/types';
import { dropTokens, storeUserInfo, updateUserInfo } from '@app/services/session/userInfo';
import { userCacheCleaner } from '@app/services/storage/userCacheCleaner';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { color } from '@app/services/theme';
import { resetTries } from '@app/view/gesture';
import { StyleSheet, View } from 'react-native';
import { LoginForm } from './LoginForm';
import { LoginHeader } from './LoginHeader';
import { hiddenPuzzle, type LoginState } from './loginState';
import { loadPuzzle, PuzzlePage } from './PuzzlePage';

const wrongPassword = '用户名或密码错误';
const { inputAccount, inputPassword } = config.Login;
const ignore = () => {};
/** The form is drawn before what a tap in it needs is fetched. */
const FORM_TIME = 500;
/** A keyboard may leave less room than the form needs. */
const lowWindow = { flex: 1, ...web({ overflowY: 'auto' }) };

/** A remembered password, which whoever is here now has not typed. */
const recalled = (password: string) => ({ password, isRecalled: password !== '' });

/** Where every session begins. */
export class Login extends PuzzlePage {
  state: LoginState = {
    username: globals.loginInfo?.userName ?? '',
    ...recalled(offeredPassword(globals.loginInfo, globals.gestureInfo)),
    isRememberPassWord: Boolean(globals.loginInfo?.password),
    isFirstChangeUserName: true,
    busy: false,
    ...hiddenPuzzle,
  };

  /** The account of the attempt in progress. */
  private account: AccountInfo = { userName: '' };
  private shouldShowSetPage = true;
  private hasChangeAccount?: boolean;
  private sessionEnded = false;
  /** Whether there is one to end: else the stored one has been begun in another tab, maybe by the same user. */
  private hasSession = globals.userInfo === undefined || Boolean(globals.userInfo?.access_token);
  private entered?: 'account' | 'password';

  constructor(props: Login['props']) {
    super(props);
    dropTokens();
    globals.refreshToken = false;
  }

  componentDidMount() {
    this.startSdk();
    host.StatusBar.setHidden(true);
    // Left open by a page that went away while the eye was held.
    if (!globals.store.getState().showpwd.isShow) this.onShowPwd();
    let mode = globals.styleModel;
    this.hear('RefreshRouterContainer', () => {
      if (mode !== globals.styleModel) this.forceUpdate();
      mode = globals.styleModel;
    });
    this.hear('LoginLoadingHide', this.endBusy);
    void this.recallAccount();
    afterInteractions(() => {
      if (this.life.isOver) return;
      this.endSession();
      globals.storageUtil.setKeyValue(config.version_name, config.Version).catch(ignore);
      setTimeout(() => {
        loadRsa().catch(ignore);
        loadPuzzle().catch(ignore);
      }, FORM_TIME);
    });
  }

  componentWillUnmount() {
    super.componentWillUnmount();
    if (globals.myActions.currentScene !== 'login') host.StatusBar.setHidden(false);
  }

  /** Once, and before an attempt begins: a quick user must not lose the new session. */
  private endSession() {
    if (this.sessionEnded) return;
    this.sessionEnded = true;
    this.utils.clearWhenReLogin(this.hasSession);
    // The phone's module could otherwise renew the session that has just ended.
    if (this.hasSession) host.UserLogin.loginOut().catch(ignore);
  }

  /** The phone's modules are started once in the life of an installation. */
  private startSdk() {
    if (Platform.OS !== 'android') return;
    const { storageUtil } = globals;
    storageUtil
      .getValue(config.Global_FirstInit)
      .catch(() =>
        storageUtil.setKeyValue(config.Global_FirstInit, true).then(() => host.IMNativeModule.initThirdSDK()),
      )
      .catch(ignore);
  }

  private async recallAccount() {
    const [record, lock] = await Promise.all([readLoginInfo(), readGestureInfo()]);
    // What has been typed meanwhile stays; and a field that somebody is in must not fill under the keys.
    const isTyped = !this.state.isFirstChangeUserName || this.entered === 'account';
    if (!record?.userName || this.life.isOver || isTyped) return;
    this.setState({
      username: record.userName,
      isRememberPassWord: (record.password ?? '').length > (globals.loginInfo ? 0 : 4),
    });
    // Another tab may offer it no longer.
    if (!this.entered) this.setState(recalled(offeredPassword(record, lock)));
    globals.loginInfo = record;
    eventBus.emit('RefreshRouterContainer');
  }

  onChangeName = (username: string) => this.setState({ username, isFirstChangeUserName: false });
  /** A remembered password stays one until nothing of it is left; what is undone may bring it back. */
  onChangePswd = (password: string, { inputType, data }: InputEvent) =>
    this.setState(({ isRecalled }) => ({
      password,
      isRecalled: /^history/.test(inputType) || (isRecalled && password !== '' && password !== data),
    }));
  private onEnter = (field: 'account' | 'password') => {
    this.entered = field;
  };
  private onRemember = (isRememberPassWord: boolean) => this.setState({ isRememberPassWord });

  /** The password shows only while the eye is held: called when it is pressed and when it is let go. */
  onShowPwd = () => {
    const { isShow } = globals.store.getState().showpwd;
    globals.store.dispatch({ type: isShow ? 'HIDE_PWD' : 'SHOW_PWD' });
  };

  /** Back to the form, with the reason. */
  private stop(text: string) {
    this.closeTuLinView();
    this.endBusy();
    this.toast(text, 2);
  }

  loginRequest = (releaseX?: number) => {
    const { username, password } = this.state;
    if (!username) return this.stop(inputAccount);
    this.endSession();
    this.setState({ busy: true });
    this.utils.netIsConnected((connected) => {
      const userName = username.trim().toLowerCase();
      if (!connected) return this.stop(this.strings.noNetwork);
      if (!userName) return this.stop(inputAccount);
      if (!password) return this.stop(inputPassword);
      host.Keyboard.dismiss();
      const encrypt = () => this.utils.rsaEncryption(password, config.RSALoginKey);
      loadRsa()
        .then(encrypt)
        .catch(() => '')
        .then((rsaPwd) => {
          if (!rsaPwd) return this.stop('登录失败');
          this.account = { userName, password, rsaPwd };
          void this.signIn(this.grantRequest(releaseX));
        });
    });
  };

  private grantRequest(releaseX?: number): PasswordGrantRequest {
    return {
      username: this.account.userName,
      password: this.account.rsaPwd!,
      grant_type: 'password',
      ...this.verification(releaseX),
      passwordencrypt: 'rsa',
    };
  }

  private async signIn(request: PasswordGrantRequest) {
    try {
      const token = await host.UserLogin.userLogin(request);
      this.setState({ validationSuccess: true });
      await this.onToken(token);
    } catch (failure) {
      if (!this.life.isOver) this.onFailure(failure as { code?: unknown; message?: string });
    }
  }

  private async onToken(token: TokenRecord) {
    // Whoever reads the tracked events must not be able to use the session.
    const { open_id, userId } = token;
    host.Tracking.trackFunction('loginSuccess', { open_id, userId });
    const { accountInfo } = globals;
    // The tabs share the pattern: another one may have forgotten it since, or signed in somebody else.
    const [hasUser, last] = await Promise.all([
      this.setLoginUserInfo(token),
      this.utils.getGlobalAccountInfo(),
      this.utils.getGesturePwdInfo(),
    ]);
    if (hasUser) {
      this.hasChangeAccount = [accountInfo, last].some((known) => known?.userName !== this.account.userName);
      this.utils.sendEventFun(trackEventNames.Track_LoginSuccess);
      services.pushManager.register(token.access_token, token.open_id);
      let tabBar: Promise<string> | undefined;
      eventBus.emit('loginSuccess', (fetched: Promise<string>) => {
        tabBar = fetched;
      });
      this.saveLoginInfo(tabBar ?? Promise.reject());
      this.request.resetCookie(globals.userInfo);
      services.miniProgramBridge.registerID(globals.userInfo?.logonName ?? '');
    } else {
      this.utils.sendEventFun(trackEventNames.Track_LoginFail);
      this.stop('用户信息获取失败,请重新登录');
    }
    void storeUserInfo();
  }

  private onFailure({ code, message }: { code?: unknown; message?: string }) {
    this.setState({ validationType: false, validationSuccess: false, busy: false });
    this.utils.sendEventFun(trackEventNames.Track_LoginFail);
    if (Number(code) === 400) {
      if (message === wrongPassword) {
        this.toast(wrongPassword, 2);
        this.closeTuLinView();
        return this.setState({ validationType: true });
      }
      this.setState({ dragType: false });
      const { isTuring } = this.state;
      // The puzzle itself tells that it was not solved.
      if (!isTuring || !message?.includes('验证')) this.toast(message || '登录失败', 2);
      if (isTuring) this.renewPuzzle();
    } else if (Number(code) === 500) {
      this.toast('服务器发生错误', 2);
    } else {
      this.toast(message ? `${message} 遇见问题？请查看“遇到问题”` : '登录失败', 2);
    }
  }

  private saveLoginInfo(tabBar: Promise<string>) {
    const { account } = this;
    const former = globals.accountInfo;
    updateUserInfo({ [config.Global_LoginTime]: Date.now() });
    // The chat module signs in with the stored record, so not before that is written.
    this._savePassWord().then(() => this.utils.imLogin(), ignore);
    this._saveNewAccountInfo(account);
    // Whoever knows the password has all tries at the pattern again.
    void resetTries();
    this.shouldShowSetPage = this.hasChangeAccount || !globals.gestureInfo;
    if (former && this.hasChangeAccount) {
      eventBus.emit('refreshHead');
      // A greeting or a menu of the former user would come back over the tabs.
      globals.store.dispatch({ type: 'closeAllModal' });
      globals.gestureInfo = false;
      // Or the next start would be locked with the pattern of somebody else.
      removeGestureInfo().catch(ignore);
    }
    this.pushToMain(tabBar);
    if (this.hasChangeAccount) userCacheCleaner.clear();
    globals.accountInfo = account;
  }

  private async _savePassWord() {
    const { userName, password } = this.account;
    const record = {
      userName,
      password: this.state.isRememberPassWord ? password : '',
      passwordIM: password,
    };
    await saveLoginInfo(record);
    globals.loginInfo = record;
  }

  private _saveNewAccountInfo(account: AccountInfo) {
    saveAccountInfo(account).catch(ignore);
  }

  /** The page stays busy until the tab bar is there: the button must not sign in a second time. */
  private pushToMain(tabBar: Promise<string>) {
    globals.trackDurationGuid_login = host.Tracking.beginDuration(trackEventNames.Track_LoginDurationAll);
    globals.storageUtil.setKeyValue(config.Global_shouldShowSetGesPwdPage, false).catch(ignore);
    // A kick-out that came first has ended the session, and the wait for the tab bar with it.
    const whenWaiting = (act: () => void) => () => {
      if (!this.life.isOver && this.state.busy) act();
    };
    if (this.shouldShowSetPage) {
      const { username } = this.state;
      tabBar.then(
        // Also when the user reads something else meanwhile.
        whenWaiting(() => jumpToPage('setGestureLogin', { userName: username })),
        whenWaiting(() => this.stop('请求底部菜单失败！')),
      );
    } else {
      globals.curSceneIndex = 1;
      tabBar.then(
        whenWaiting(enterTabs),
        whenWaiting(() => this.stop('请求底部菜单失败！无法跳到首页')),
      );
    }
  }

  private changePassword = () => this.router.jumpToPage('changePassword', { ShowButton: true });
  private showProblems = () => this.router.jumpToPage('commonProblem', { ShowButton: true });

  renderLoginView() {
    const { username, password, isRecalled, isRememberPassWord, busy } = this.state;
    return (
      <LoginForm
        username={username}
        password={password}
        isRecalled={isRecalled}
        remembered={isRememberPassWord}
        busy={busy}
        onChangeName={this.onChangeName}
        onChangePswd={this.onChangePswd}
        onEnter={this.onEnter}
        onRemember={this.onRemember}
        onShowPwd={this.onShowPwd}
        onLogin={this.requestTlSwitch}
        onChangePassword={this.changePassword}
        onShowProblems={this.showProblems}
      />
    );
  }

  render() {
    const { validation, busy } = this.state;
    return (
      <View style={styles.page}>
        <View style={lowWindow}>
          <LoginHeader />
          {validation ? this.renderValidationView() : this.renderLoginView()}
        </View>
        {busy && <View style={StyleSheet.absoluteFill} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.loginbg },
});
