import type { Subscription } from '../../events';

/** Facts of the device, read without a call. */
export interface AppDeviceInfo {
  DeviceLocale: string;
  Model: string;
  DeviceName: string;
  SystemName: string;
  SystemVersion: string;
  AppVersion: string;
  DeviceCountry: string;
  Brand: string;
  SystemManufacturer: string;
  DeviceId: string;
  Timezone: string;
}

/** What the phone's screen is. The desktop's own figures are never read. */
export interface PhoneProfile {
  platform: 'android' | 'ios';
  pixelRatio: number;
  statusBarHeight: number;
}

/** Settings of the phone app's build, all texts. */
export interface BuildSettings {
  EnvConfig: string;
  /** "true" or "false": a text, so never test it for truth. */
  IsProduct: string;
  PushAddress: string;
  PlatformAddress: string;
  AppID: string;
  AndroidVersionName: string;
  iOSVersionName: string;
}

export type BarStyle = 'default' | 'dark-content' | 'light-content';

export interface StatusBarState {
  barStyle: BarStyle;
  backgroundColor: string;
  translucent: boolean;
  hidden: boolean;
}

export interface StatusBarFace {
  readonly state: StatusBarState;
  setBarStyle(style: BarStyle, animated?: boolean): void;
  setBackgroundColor(color: string, animated?: boolean): void;
  setTranslucent(translucent: boolean): void;
  setHidden(hidden: boolean, animation?: 'none' | 'fade' | 'slide'): void;
}

export type AppStateStatus = 'active' | 'inactive' | 'background';

export interface AppStateFace {
  readonly currentState: AppStateStatus;
  addEventListener(type: 'change', handler: (state: AppStateStatus) => void): Subscription;
}

/** The latest handler is asked first; true means handled. A page draws a `BackKey` instead. */
export interface BackKeyFace {
  addEventListener(type: 'hardwareBackPress', handler: () => boolean | null | undefined): Subscription;
  /** What a swipe from the left edge is. */
  press(): void;
  /** Leaves the app. */
  exitApp(): void;
}

export interface KeyboardFace {
  dismiss(): void;
  addListener(
    type: 'keyboardDidShow' | 'keyboardDidHide' | 'keyboardWillShow' | 'keyboardWillHide',
    /** `height` is what the keyboard covers of the page: 0 where the page itself makes room for it. */
    handler: (event?: { endCoordinates: { height: number } }) => void,
  ): Subscription;
}

export interface NetInfoState {
  isConnected: boolean;
  type: 'wifi' | 'cellular' | 'none' | 'unknown';
}

export interface NetInfoFace {
  fetch(): Promise<NetInfoState>;
  addEventListener(handler: (state: NetInfoState) => void): Subscription;
  /** Address that tells whether the network can be reached. */
  configure(options: { reachabilityUrl?: string }): void;
}

export interface CommonToolsFace {
  isNavigationBarExist(): Promise<boolean>;
  /** In physical pixels. */
  getNavigationHeight(): Promise<number>;
  onBackPressed(): void;
  /** Ends what the phone has opened above the app: a chat, a document, a mini program. */
  closePages(): void;
  /** None opens then: a document may still have been on its way. */
  holdPagesWhile(condition: () => boolean): void;
}

export type PermissionKind = 'camera' | 'storage' | 'location' | 'photo' | 'contacts';
export type PermissionState = 'authorized' | 'denied' | 'restricted' | 'undetermined';

export interface PermissionService {
  getPermissionStatus(kind: PermissionKind): Promise<PermissionState>;
  requestPermission(kind: PermissionKind): Promise<PermissionState>;
  getPermissionStatusWithPop(kind: PermissionKind, explanation: string): Promise<PermissionState>;
}

/** Encrypted at rest and bound to the device. */
export interface CredentialVault {
  save(record: string, secrets: Record<string, string>): Promise<void>;
  read(record: string): Promise<Record<string, string> | null>;
  remove(record: string): Promise<void>;
}

export interface OrientationFace {
  lockToPortrait(): void;
  lockToLandscape(): void;
}

export interface ClipboardFace {
  /** Rejects when the browser does not allow it. */
  setString(text: string): Promise<void>;
}

export interface SplashScreenFace {
  hide(): void;
}

export interface SoundHandle {
  play(onEnd?: (ok: boolean) => void): void;
  pause(): void;
  stop(): void;
  release(): void;
}

export interface SoundFace {
  /** `source` is the address of an imported sound or of a file. */
  load(source: string, onLoad?: (error: unknown) => void): SoundHandle;
}

export interface LinkingFace {
  /** tel:, mailto: and web links, and those of map apps. */
  openURL(url: string): Promise<void>;
  canOpenURL(url: string): Promise<boolean>;
  /** Whose apps open the links: an iPhone has others, also where the app itself is that of Android. */
  readonly system: PhoneProfile['platform'];
  /** The link that started the app; the page's own address is none. */
  getInitialURL(): Promise<string | null>;
}

export interface StepCounterFace {
  startCounter(): void;
  /** Event `onStepRunning` {steps}. */
  addListener(event: 'onStepRunning', handler: (event: { steps: number }) => void): Subscription;
}

export interface UpdatePackage {
  label?: string;
  description?: string;
}

type UpdateStatus = 'checking' | 'upToDate' | 'installing' | 'installed';

type UpdateInstallMode = 'immediate' | 'onResume' | 'onRestart';

/** Client of the over-the-air updates. */
export interface CodePushFace {
  checkForUpdate(): Promise<UpdatePackage | null>;
  sync(
    options: {
      installMode?: UpdateInstallMode;
      /** Of an update that cannot be put off. */
      mandatoryInstallMode?: UpdateInstallMode;
      updateDialog?: Record<string, any>;
    },
    onStatus?: (status: UpdateStatus) => void,
  ): Promise<UpdateStatus>;
}

/** How the phone's download manager shows and keeps an app package. */
interface PackageDownload {
  title: string;
  description: string;
  mime: string;
  /** In the public download folder. */
  fileName: string;
}

export interface PackageInstallerFace {
  /** Hands a new app package to the phone; a browser only records the call. */
  downloadAndInstall(url: string, download: PackageDownload): Promise<void>;
}

export interface PhoneContact {
  recordID: string;
  familyName: string;
  middleName?: string;
  givenName: string;
  company?: string;
  jobTitle?: string;
  department?: string;
  phoneNumbers: Array<{ label: string; number: string }>;
  emailAddresses: Array<{ label: string; email: string }>;
  postalAddresses: Array<{
    label: string;
    street?: string;
    city?: string;
    postCode?: string;
    [part: string]: any;
  }>;
}

export interface ContactsFace {
  getAll(): Promise<PhoneContact[]>;
  /** The phone's own chooser for one contact; rejects when the user goes back. */
  pickContact(): Promise<PhoneContact>;
  /** Opens the new-contact form with these values; whether the user saves them is not told. */
  openContactForm(contact: Partial<PhoneContact> & Record<string, any>): void;
}
