import type { QuickPunchReply } from '@app/view/signIn';
import type { TabBarModuleItem } from './host/globals';

declare module '@app/services/events' {
  interface AppEvents {
    /** The bottom bar is seen again: its badges may have changed. */
    RefreshRouterTabbar: void;
    /** The tabs of the bottom bar, from the server or from the user's own order. */
    fetchBottomData: TabBarModuleItem[];
    /** The user has arranged the tabs. */
    saveBottomData: { moduleColl: TabBarModuleItem[]; moreModuleColl: TabBarModuleItem[] };
    /** A tab was pressed; a second time, when it is already open. */
    onNavigationClicked: { key: string; repeatPress: boolean };
    /** The user has signed in; the sign-in page takes the key of the default tab. */
    loginSuccess: (defaultTab: Promise<string>) => void;
    AdvertiseViewShouldHide: void;
    appVersionCheck: void;
    punchCard: QuickPunchReply;
    /** Path of the picture that the phone has taken of the screen. */
    showScreenShot: string;
    windowHeightChanged: void;
    hidePersonalDataMusic: void;
    stopVideo: void;
    Global_InformationRefresh: void;
    /** A push message came. */
    Global_VodOrorMessage: void;
  }
}
