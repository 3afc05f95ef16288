import type { PickedPerson, SelectUsersRequest } from '../native/types';
import type { RequestUtils } from '../request/types';
import type { AccountInfo, GestureInfo, TokenRecord, UserInfo } from '../session/types';
import type { StorageCallbacks } from '../storage/types';
import type { PublicToast } from '../toast/types';

type Check = (value: unknown) => boolean;

export interface Vailidate {
  checkEmail: Check;
  checkMobileNumber: Check;
  checkMobileNumberOrSymbol: Check;
  checkPhoneNumber: Check;
  checkIDCard: Check;
  checkUrlHead: Check;
  checkTelephoneNumber: Check;
  checkTel: Check;
  checkName: Check;
  checkAge: Check;
  checkLastFourID: Check;
  checkBankCardNumber: Check;
  checkIsNum: Check;
  checkIsNull: Check;
  checkPhoneAndTele: Check;
}

export interface GeneralTools {
  md5fuc(text: string): string;
  sendEventFun(name: string): void;
  GUID(): string;
  Vailidate: Vailidate;
  getMaxDate(years: number): Date;
  getMinDate(years: number): Date;
  getHoursTime(hour: number, minute: number): Date;
  timeformat(value: any, pattern?: string): string;
  numberToChar(n: number | string): string | undefined;
  keepTwoDecimal(ratio: number): string;
  filterCharacters(text: string, set: string): string;
}

interface WeChatShareOptions {
  title?: string;
  summary?: string;
  pageUrl?: string;
  logoURL?: string;
  /** 1 a chat, anything else the timeline. */
  type?: number | string;
  callBack?: (kind: 1 | 2) => void;
}

export interface ShareTools {
  weChatShare(options: WeChatShareOptions): void;
  UUIDGeneratorBatch(
    count: number,
    callback?: (ids: string | string[]) => void,
  ): Promise<string | string[]> | undefined;
  savePhotoToLocalCamera(
    address: string,
    name?: string,
    callback?: (ok: boolean, detail?: unknown) => void,
  ): void;
}

export interface ImBridge {
  getCacheMessage(): void;
  reactNativeBack(...args: any[]): void;
  clearCache(): void;
  clearMessageCache(): void;
  openMessageSetting(): void;
  selectUsers(request: SelectUsersRequest, callback: (persons: PickedPerson[]) => void): void;
  openSessionList(...args: any[]): void;
  imLogin(): void;
  imLogout(): void;
  nightModeChange(night: boolean): void;
  setQuickEntryData(entries: Array<{ url: string; title: string }>): void;
  parseQRCodeText(text: string): void;
  sessionFilter(index: number): void;
  shareToRerivudo(card: { title: string; content: string; url: string; icon: string }): void;
  openP2PChat(...args: any[]): void;
  openGroupChat(...args: any[]): void;
  createGroupChat(): void;
  setSessionListPadding(...args: any[]): void;
  fileAssistant(): void;
  setPcAndMobileAlert(on: boolean): void;
  getPcMobileAlertState(callback: (on: boolean) => void): void;
}

type FileCallback = (error: any, result?: any) => void;

export interface FileHelper {
  isDirectory(path: string, callback?: FileCallback): Promise<boolean>;
  createDir(path: string, options?: Record<string, any>, callback?: FileCallback): Promise<true>;
  readDir(path: string, callback?: FileCallback): Promise<any[]>;
  /** The content; of a directory, the list of its entries. */
  readFile(path: string, encoding?: 'utf8' | 'base64', callback?: FileCallback): Promise<any>;
  /** False when there is no such file. */
  deleteFile(path: string, callback?: FileCallback): Promise<boolean>;
}

type OpenCallback = (ok: boolean, detail?: any) => void;

export interface AttachmentOpener {
  fileOperate(url: string, fileName: string, encode?: boolean, callback?: OpenCallback): Promise<void>;
  openFile(path: string, callback?: OpenCallback, fileName?: string): void;
  downloadFile(
    url: string,
    folder: string,
    fileName: string,
    encode?: boolean,
    callback?: OpenCallback,
  ): Promise<void>;
  requestFileUrl(
    url: string,
    folder: string,
    fileName: string,
    encode?: boolean,
    callback?: OpenCallback,
  ): Promise<void>;
  getUserAccount(): Promise<boolean>;
}

export interface Base64FileWriter {
  writeBase64ToLocalDir(dataUrl: string, folder: string, fileName: string): Promise<boolean>;
  base64ToDataArray(dataUrl: string): Uint8Array;
}

export interface SignInTools {
  /** Called back only when the user's record was renewed. */
  onFetchUserInfo(callback?: (ok: true, data: any) => void): void;
  clearWhenReLogin(hasSession?: boolean): void;
  rsaEncryption(text: string, publicKey: string): string;
  decrypt(text: string, privateKey: string): string;
}

export interface StartUpLoaders {
  initGlobalData(): void;
  getGlobalVersion(): Promise<Record<string, any> | null>;
  getGlobalGuide(): Promise<Record<string, any> | null>;
  getGlobalAccountInfo(): Promise<AccountInfo | null>;
  getGlobalUserInfo(): Promise<UserInfo | null>;
  getGlobalUserInfoGuide(callback?: () => void): Promise<void>;
  getGlobalSpeechOpenInfo(callback?: (found: boolean) => void): void;
  getGlobalTabBarOpenInfo(moreItems: any[], callback?: (found: boolean) => void): void;
  getGlobalInactiveTime(): Promise<number>;
  getGesturePwdInfo(): Promise<GestureInfo | null>;
}

/** What the sign-in screen needs beyond the tools. */
export interface SignInSession {
  saveLoginUserInfo(token: TokenRecord): Promise<boolean>;
  getOAuthUserInfo(): Promise<any>;
}

export interface Utils
  extends StorageCallbacks,
    GeneralTools,
    ShareTools,
    ImBridge,
    RequestUtils,
    FileHelper,
    AttachmentOpener,
    Base64FileWriter,
    SignInTools,
    StartUpLoaders,
    PublicToast {
  switchScaleSize(designLength: number): number;
  scaleSize(pixels: number): number;
  netIsConnected(callback: (connected: boolean) => void): void;
  /** Android only. */
  isNavigationBarExist?(): Promise<boolean>;
  getNavigationHeight?(): Promise<number>;
  onBackPressed?(): void;
}
