import type { ComponentType } from 'react';
import type { Subscription } from '../../events';
import type { TokenRecord } from '../../session/types';

export interface PasswordGrantRequest {
  username: string;
  /** Encrypted with the sign-in key. */
  password: string;
  grant_type: 'password';
  isTuring: boolean;
  verificationKey: string;
  verification: string;
  passwordencrypt: 'rsa';
}

/** Keeps the refresh token to itself. A failure carries `code` and `message`. */
export interface UserLoginFace {
  userLogin(request: PasswordGrantRequest): Promise<TokenRecord>;
  refreshToken(): Promise<TokenRecord>;
  loginOut(): Promise<void>;
}

export interface PickedPerson {
  id: string;
  code?: string;
  userCode?: string;
  displayName: string;
  name?: string;
  userName?: string;
  objectType: string;
  departmentName?: string;
  phone?: string;
  fullPath?: string;
  [field: string]: any;
}

export interface SelectUsersRequest {
  multipleSelection?: boolean;
  /** Organisations may be picked. */
  organizationSelection?: boolean;
  currentSelection?: Array<Partial<PickedPerson>>;
  maxNumber?: number;
}

export interface IMNativeModuleFace {
  imLogin(
    userName: string,
    password: string | undefined,
    onSuccess: () => void,
    onFailure: (code: unknown, text?: unknown) => void,
  ): void;
  imLogout(): void;
  selectUsers(request: SelectUsersRequest, callback: (persons: PickedPerson[]) => void): void;
  nightMode(on: boolean): void;
  setQuickEntryData(entries: Array<{ url: string; title: string }>): void;
  /** 0 all, 1 unread, 2 group chats, 3 service accounts. */
  sessionFilter(index: number): void;
  createGroupChat(): void;
  fileAssistant(): void;
  parseQRCodeText(text: string): void;
  shareToRerivudo(title: string, content: string, url: string, icon: string): void;
  setPcAndMobileAlert(on: boolean): void;
  getPcMobileAlertState(callback: (on: boolean) => void): void;
  openMessageSetting(): void;
  clearCache(): void;
  clearMessageCache(): void;
  getCacheMessage?(): void;
  initThirdSDK(): void;
  reactNativeBack(...args: any[]): void;
  openSessionList(...args: any[]): void;
  openP2PChat(...args: any[]): void;
  openGroupChat(...args: any[]): void;
  setSessionListPadding(...args: any[]): void;
}

export interface IMToRNBusinessEvent {
  actionName: string;
  data?: any;
}

export interface IMNativeEventEmitterFace {
  addListener(event: 'IMToRNBusiness', handler: (event: IMToRNBusinessEvent) => void): Subscription;
}

export interface PushModuleFace {
  registerPush(): void;
  unregisterPush(): void;
  areNotificationsEnabled(): Promise<boolean>;
  startNotificationSettings(): void;
  /** PUSH_TOKEN, RECEIVE_NOTIFICATION, RECEIVE_NOTIFICATION_CLICK, RECEIVE_MESSAGE; on Android `data` is JSON text. */
  addListener(event: string, handler: (event: { name: string; data: any }) => void): Subscription;
}

/** Customer-service SDK. */
export interface QiYuFace {
  registerAppId(appKey: string, appName: string): void;
  setUserInfo(user: { userId?: string; data?: any }): Promise<unknown>;
  setCustomUIConfig(settings: Record<string, any>): void;
  openServiceWindow(request: Record<string, any>): void;
  getUnreadCount(): Promise<number>;
  /** Names of the events that tell of a tapped link and of a new count. */
  setUrlClickWithEventName(event: string): void;
  setUnreadCountWithEventName(event: string): void;
  cleanCache(): void;
  logout(): void;
}

export interface MiniProgramLaunch {
  appId: string;
  params: Record<string, any>;
  hideTitle: boolean;
  onExit: () => void;
}

/** Container of the group's mini programs. */
export interface RNMpaasFace {
  LaunchMini(appId: string, params: Record<string, any>, hideTitle: boolean, onExit: () => void): void;
  /** Opens the program that a scanned text names. */
  ScanQRLaunchMini(text: string, params: Record<string, any>, callback?: (...args: any[]) => void): void;
  callbackTiny(callbackId: string, data: any): void;
  callbackTinyChannel(channelId: string, data: any): void;
  bringRnToBack?(params?: any): void;
  bringRnToFront?(params?: any): void;
  registerID(userId: string): void;
  loginOUt(): void;
  updateAllApp(): void;
  /** `tinyToRn` and `tinyToRnChannel`: calls of the running mini program. */
  addListener(event: 'tinyToRn' | 'tinyToRnChannel', handler: (event: any) => void): Subscription;
}

export interface ChatAppCard {
  type: string;
  title: string;
  description?: string;
  webpageUrl?: string;
  thumbImage?: string;
  imageUrl?: string;
  [field: string]: any;
}

/** The outside chat app's SDK. */
export interface ChatAppFace {
  isWXAppInstalled(): Promise<boolean>;
  shareToSession(card: ChatAppCard): Promise<unknown>;
  shareToTimeline(card: ChatAppCard): Promise<unknown>;
  launchMiniProgram(options: Record<string, any>): Promise<unknown>;
}

export interface Mail {
  subject: string;
  body: string;
  isHTML: boolean;
  recipients: string[];
  ccRecipients: string[];
  bccRecipients: string[];
  /** `type` is the extension that the path ends in. */
  attachment: { path: string; type: string; name: string };
}

/** The phone's mail app with a mail begun in it. It does not tell whether the user sends it. */
export interface MailComposerFace {
  mail(mail: Mail): Promise<void>;
}

export interface VideoMonitorFace {
  loginToVideo(request: { userId?: string; appKey: string }): void;
}

export interface ImSessionViewProps {
  width: number;
  height: number;
  style?: any;
}
export interface ContactsViewProps {
  width: number;
  height: number;
  style?: any;
}
export interface AccountViews {
  /** The conversation list with its quick entries. */
  ImSessionView: ComponentType<ImSessionViewProps>;
  /** The directory of the colleagues. */
  ContactsView: ComponentType<ContactsViewProps>;
}
