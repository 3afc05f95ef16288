import type { HostModules } from '@app/services/native/types';
import { AppState, followPage } from './appState';
import { BackHandler, catchHistoryBack } from './backKey';
import { createBusinessModules } from './business';
import { Clipboard } from './clipboard';
import { CommonTools } from './commonTools';
import { Contacts } from './contacts';
import { CredentialVault } from './credentialVault';
import { isOnDesk, linkToDesk } from './desktop';
import { RNDocViewer } from './docViewer';
import { fileSystem } from './files/fileSystem';
import { keepWholeApp, renewApp } from './installed';
import { keepRecordsFromStart } from './keptRecords';
import { followFocus, Keyboard, keepWindowHeight } from './keyboard';
import { Linking } from './linking';
import { CameraRoll, ImageKit, ImageManager, NetworkingManager, ReadImageManager } from './media';
import { mediaViews } from './media/views';
import { followNetwork, NetInfo } from './netInfo';
import { Orientation } from './orientation';
import { letFingersZoom } from './pageZoom';
import { Permissions } from './permissions';
import { AppDeviceInfo, buildSettings, isHandset, profile } from './profile';
import { pressBySpace } from './reactNative/spaceKey';
import { Sound } from './sound';
import { SplashScreen } from './splashScreen';
import { StatusBar } from './statusBar';
import { drawStatusStrip } from './statusStrip';
import { RNWalkCounter } from './stepCounter';
import { sendWhenLeaving, Tracking } from './tracking';
import { CodePush, PackageInstaller } from './updates';
import { randomUUID } from './uuid';

export { drawDesk, isDesk } from './desktop';

/** Switches the phone on that this page is: everything that the app finds in `host`. */
export function createPhone(): HostModules {
  followPage();
  followFocus();
  pressBySpace();
  letFingersZoom();
  keepWindowHeight();
  followNetwork();
  sendWhenLeaving();
  keepRecordsFromStart();
  if (window === window.top || isOnDesk()) catchHistoryBack();
  if (!isHandset) drawStatusStrip();
  void linkToDesk();

  const business = createBusinessModules();
  return {
    ...business,
    profile,
    buildSettings: buildSettings(),
    AppDeviceInfo,
    StatusBar,
    AppState,
    BackHandler,
    Keyboard,
    NetInfo,
    Orientation,
    Clipboard,
    SplashScreen,
    Linking,
    Sound,
    CommonTools,
    Permissions,
    CredentialVault,
    RNUUIDGenerator: { getRandomUUID: async () => randomUUID() },
    RNWalkCounter,
    CodePush,
    PackageInstaller,
    Contacts,
    Tracking,
    files: fileSystem,
    RNDocViewer,
    ImageManager,
    ReadImageManager,
    ImageKit,
    NetworkingManager,
    CameraRoll,
    views: { ...mediaViews, ...business.views },
    keepWholeApp,
    renewApp,
  };
}
