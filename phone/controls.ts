import type { AppStateStatus } from '@app/services/native/types';
import { forceAppState } from './appState';
import { pressBack } from './backKey';
import { systemCalls } from './calls';
import { contactSwitch } from './contacts';
import { storage } from './files/fileSystem';
import { leaveApp, pressPower, returnToApp, showApp } from './homeScreen';
import { installMapApps } from './linking';
import { albumSwitch, cameraSwitch, uploadSwitch } from './media';
import { showCode } from './media/scanner';
import { switchNetwork } from './netInfo';
import { permissionSwitches } from './permissions';
import { positionSwitch } from './position';
import { changePhone } from './profile';
import { setSteps } from './stepCounter';
import { Switch } from './switch';

/**
 * The hand that holds the phone, for tests and the control panel. What a module would ask its user is set on
 * its switch: `answer`, `cancel`, `fail`, and `reset` to ask again.
 */
const basics = {
  changePhone,
  pressBack,
  pressPower,
  leaveApp,
  returnToApp,
  /** Undefined follows the page again. */
  setAppState: (state?: AppStateStatus) => forceAppState(state),
  setOnline: switchNetwork,
  setSteps,
  permissions: permissionSwitches,
  /** New pictures or videos, or names of files in the camera folder. */
  album: albumSwitch,
  camera: cameraSwitch,
  /** References that an upload answers. */
  upload: uploadSwitch,
  /** Holds a code before the scanner, also when it opens a moment later; an empty text is a failed read. */
  showCode,
  contact: contactSwitch,
  position: positionSwitch,
  /** `full` lets every write of a file fail. */
  storage,
  /** Schemes of the map apps that the phone has: `installMapApps(['bdapp'])`. */
  installMapApps,
  /** Calls, links, sounds and installations that the app asked of the system. */
  systemCalls,
};

export const phoneControls = {
  ...basics,
  /** The phone as it came: the app in front, online, every switch on "ask the user". */
  reset() {
    const switches = [...Object.values(basics), ...Object.values(permissionSwitches)];
    for (const member of switches) if (member instanceof Switch) member.reset();
    storage.full = false;
    switchNetwork(true);
    changePhone('android');
    installMapApps();
    forceAppState(undefined);
    showApp();
  },
};
