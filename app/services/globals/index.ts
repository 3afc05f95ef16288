import type { EventBus } from '../events';
import type { RequestUtils } from '../request/types';
import type { MyActions, VoiceCommand } from '../sceneRouter/types';
import type { AccountInfo, GestureInfo, LoginInfo, SessionGlobals, UserInfo } from '../session/types';
import type { StorageUtil } from '../storage/types';
import type { Strings } from '../strings';
import type { AppStyles } from '../theme/types';
import type { PublicToast } from '../toast/types';

/** What the services need of the state store, which lives a floor above them. */
export interface StoreHandle {
  dispatch(action: any): any;
  getState(): any;
  subscribe(listener: () => void): () => void;
}

/**
 * Process-wide values. Read a member at each use (`globals.userInfo`) and never copy a replaceable one.
 * A feature adds its own members by declaration merging from a file in its folder:
 *
 *   declare module '@app/services/globals' { interface Globals { chooseList?: Person[] } }
 */
export interface Globals extends SessionGlobals {
  readonly storageUtil: StorageUtil;
  readonly publicToast: PublicToast;
  readonly strings: Strings;
  readonly requestUtils: RequestUtils;
  readonly myActions: MyActions;
  readonly store: StoreHandle;
  readonly appStyles: AppStyles;
  readonly NoTrackSend: boolean;
  readonly eventBus: EventBus;

  windowHeight: number;
  /** 1 day, 2 night. */
  styleModel: 1 | 2;
  userInfo: UserInfo | null | undefined;
  accountInfo: AccountInfo | null | undefined;
  loginInfo: LoginInfo | null | undefined;
  gestureInfo: GestureInfo | false | null | undefined;
  partnerUserInfo?: unknown;
  OAuthToken?: unknown;

  /** Scene key of the user's default tab. */
  defaultPage?: string;
  /** Raised by a jump with `callBack`; the router host lowers it when the stack is back at the tabs. */
  pop_callBack?: boolean;
  /** Hand-over slot of a voice command; the next jump takes it. */
  vcData?: VoiceCommand;
  trackDurationGuid_login?: string;
  /** Set while a picker of the phone covers the app, so that the trip is not taken for leaving it. */
  isVirtualBackground?: boolean;
  shouldScan?: boolean;
}

type Writable<T> = { -readonly [K in keyof T]: T[K] };

export const globals = {} as Globals;

/** For the entry alone: puts the values in place that nobody replaces afterwards. */
export function installGlobals(values: Partial<Writable<Globals>>) {
  Object.assign(globals, values);
}
