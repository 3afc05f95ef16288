import { WorkbenchSideMenu } from '@app/components/workbench';
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { appStyles } from '@app/services/theme';
import { rest } from '@app/services/tools/rest';
import { MailPage } from './MailPage';
import { MailPictures } from './MailPictures';

const pictures = new MailPictures();

/** Two presses of the back key within this time leave the app. */
const DOUBLE_PRESS = 1000;

/** The mailbox stays empty meanwhile, and can do without the user's photo. */
const PHOTO_WAIT = 1000;

/** Mail tab: the user's mailbox. */
export class EmailTabPage extends MailPage {
  protected sceneKey = '_email';
  protected pictures = pictures;
  private lastBackPressed = 0;
  /** Display mode that the web mail was opened in. */
  private mode = globals.styleModel;

  constructor(props: MailPage['props']) {
    super(props);
    const { showTabBar } = this.operations;
    Object.assign(this.operations, {
      headerClicked: this.openSideMenu,
      print: this.print,
      showTabBar: () => {
        showTabBar();
        this.followMode();
      },
    });
  }

  componentDidMount() {
    super.componentDidMount();
    this.manageIntegralData('email');
    this.hear('RefreshRouterContainer', this.followMode);
    if (Platform.OS === 'android')
      this.life.endsWith(host.BackHandler.addEventListener('hardwareBackPress', this.onBack).remove);
  }

  protected get address() {
    const { EditEmail, EmailIndex } = apiTableIndex.MainApi;
    const { email, emailType } = this.params;
    return emailType === 'edit'
      ? `${EditEmail}name=${email}&email=${email}&dm=${this.mode}`
      : `${EmailIndex}?dm=${this.mode}`;
  }

  /** The web mail has to load again for it: never under a mail that is read or written. */
  private followMode = () => {
    if (this.isGoBack || this.mode === globals.styleModel) return;
    this.mode = globals.styleModel;
    this.forceUpdate();
  };

  protected get topSpace() {
    const hasOldScreen = host.AppDeviceInfo.DeviceName.includes('iphone5');
    return Platform.OS === 'android' || hasOldScreen ? appStyles.cssSize.StatusBarHeight : 0;
  }

  protected async beforeSignOn() {
    const { forGetHeadPhotoUrl: url } = apiTableIndex.MainApi;
    const asked = ask<{ url?: string }>({ url }).catch(() => undefined);
    const photo = await Promise.race([asked, rest(PHOTO_WAIT)]);
    return photo?.url && `${photo.url}&w=200&h=200`;
  }

  private openSideMenu = () => {
    eventBus.emit('refreshWorkPlatform');
    globals.store.dispatch({ type: 'showModal', modal: WorkbenchSideMenu, isShow: true });
  };

  private print = (...values: unknown[]) => this.log(['data received ', ...values]);

  private onBack = () => {
    if (!this.isShown) return false;
    if (this.isGoBack) {
      void this.webView?.evaluateScript('window.back()');
      return true;
    }
    const now = Date.now();
    if (now - this.lastBackPressed <= DOUBLE_PRESS) {
      host.BackHandler.exitApp();
      return false;
    }
    this.lastBackPressed = now;
    return true;
  };
}
