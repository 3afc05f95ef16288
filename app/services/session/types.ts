export interface TokenRecord {
  access_token: string;
  expires_in: number;
  /** "YYYY-MM-DD HH:mm:ss", China's time: `serverTime` reads it. */
  expires_time: string;
  refresh_token: string;
  token_type: string;
  open_id: string;
  userId: string;
  imConnectionId?: string;
}

/** The signed-in user: the token fields merged with the employee data of the server. */
export interface UserInfo extends Partial<TokenRecord> {
  id?: string;
  logonName?: string;
  displayName?: string;
  proxyToken?: string;
  isOpenEmail?: boolean;
  isShowUpdateView?: boolean;
  im_id?: string;
  cookieStr?: string;
  /** False: the user has the other map provider. Absent until the app comes back to the front the first time. */
  isBaidu?: boolean;
  [field: string]: any;
}

export interface AccountInfo {
  userName: string;
  password?: string;
  rsaPwd?: string;
}

export interface LoginInfo {
  userName: string;
  /** Empty when the password is not to be remembered. */
  password?: string;
  /** Whether the sign-in screen fills it in; see `offeredPassword`. */
  isOffered?: boolean;
  passwordIM?: string;
}

/** Stored by `saveGestureInfo` and read by `readGestureInfo`: in the key/value store it has no password. */
export interface GestureInfo {
  isOpen?: boolean;
  password?: string;
  /** Minutes in the background before the lock returns. */
  interval?: number | '';
  [field: string]: any;
}

/** Start-up data that `initGlobalData` sets. */
export interface SessionGlobals {
  statusBarHeight: number;
  navBarHeight: number;
  navHeight: number;
  bottomHeight: number;
  middleContentHeight: number;
  shortcutEntranceHeight: number;
  /** A token renewal is under way. */
  refreshToken: boolean;
  /** Calls that wait for the renewal, in the order of their refusals. They hear why it failed. */
  httpWaitting: Array<(failure?: unknown) => void>;
  valueNotFirstLaunch: boolean;
  isOpenSpeech: boolean;
  isOpenTabBar: boolean;
  isTabBarMoreData?: boolean;
  updateType: number;
  silentUpdate: boolean;
  useCodePush: boolean;
  showSignCalendar: boolean;
  shouldVersionCheck: boolean;
  showingModalPriority: number;
  handleModalPriority(name: string, shown: unknown): void;
  checkNextModalPriority(name: string, priority?: number): boolean;
}
