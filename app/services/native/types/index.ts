import type {
  AccountViews,
  ChatAppFace,
  IMNativeEventEmitterFace,
  IMNativeModuleFace,
  MailComposerFace,
  PushModuleFace,
  QiYuFace,
  RNMpaasFace,
  UserLoginFace,
  VideoMonitorFace,
} from './account';
import type { DocViewerFace, FileSystem } from './files';
import type { LocationModuleFace, MapSearchModuleFace, MapViews } from './map';
import type {
  CameraRollFace,
  ImageKitFace,
  ImageManagerFace,
  MediaViews,
  NetworkingManagerFace,
  ReadImageManagerFace,
} from './media';
import type {
  AppDeviceInfo,
  AppStateFace,
  BackKeyFace,
  BuildSettings,
  ClipboardFace,
  CodePushFace,
  CommonToolsFace,
  ContactsFace,
  CredentialVault,
  KeyboardFace,
  LinkingFace,
  NetInfoFace,
  OrientationFace,
  PackageInstallerFace,
  PermissionService,
  PhoneProfile,
  SoundFace,
  SplashScreenFace,
  StatusBarFace,
  StepCounterFace,
} from './system';
import type { TrackingClient } from './tracking';
import type { CookieManagerFace, WebViews } from './web';

export * from './account';
export * from './files';
export * from './map';
export * from './media';
export * from './system';
export * from './tracking';
export * from './web';

/** Everything that the phone gives the app. A feature adds a module of its own by declaration merging. */
export interface HostModules {
  profile: PhoneProfile;
  buildSettings: BuildSettings;
  AppDeviceInfo: AppDeviceInfo;

  StatusBar: StatusBarFace;
  AppState: AppStateFace;
  BackHandler: BackKeyFace;
  Keyboard: KeyboardFace;
  NetInfo: NetInfoFace;
  Orientation: OrientationFace;
  Clipboard: ClipboardFace;
  SplashScreen: SplashScreenFace;
  Linking: LinkingFace;
  Sound: SoundFace;
  CommonTools: CommonToolsFace;
  Permissions: PermissionService;
  CredentialVault: CredentialVault;
  RNUUIDGenerator: { getRandomUUID(): Promise<string> };
  RNWalkCounter: StepCounterFace;
  CodePush: CodePushFace;
  PackageInstaller: PackageInstallerFace;
  Contacts: ContactsFace;
  Tracking: TrackingClient;

  files: FileSystem;
  RNDocViewer: DocViewerFace;

  UserLogin: UserLoginFace;
  IMNativeModule: IMNativeModuleFace;
  IMNativeEventEmitter: IMNativeEventEmitterFace;
  PushModule: PushModuleFace;
  QiYu: QiYuFace;
  RNMpaas: RNMpaasFace;
  ChatApp: ChatAppFace;
  MailComposer: MailComposerFace;
  TRVideoMonitor: VideoMonitorFace;

  ImageManager: ImageManagerFace;
  ReadImageManager: ReadImageManagerFace;
  ImageKit: ImageKitFace;
  NetworkingManager: NetworkingManagerFace;
  CameraRoll: CameraRollFace;

  Location: LocationModuleFace;
  MapSearch: MapSearchModuleFace;
  CookieManager: CookieManagerFace;

  views: MediaViews & AccountViews & WebViews & MapViews;

  /** Brings all of the app to the phone, for places without a network. Absent where it lies there from the start. */
  keepWholeApp?(): Promise<void>;
  /** Starts the app anew when there is another version, whose pages this one cannot open. Answers whether it does. */
  renewApp?(): Promise<boolean>;
}
