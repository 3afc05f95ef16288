import { bringToFront, sendToBackground } from './appState';

/** What lies over the app: nothing, the home screen, the list of open apps, the dark screen; or the app is closed. */
type PhoneScreen = 'app' | 'home' | 'recent' | 'off' | 'closed';

export const phoneScreen = { current: 'app' as PhoneScreen };

function show(screen: PhoneScreen) {
  phoneScreen.current = screen;
  void import('./homeScreenView').then(({ drawPhoneScreen }) => drawPhoneScreen());
}

/** An app that is closed stays so until it is started anew. */
export function leaveApp(to: Exclude<PhoneScreen, 'app'>) {
  if (phoneScreen.current === 'closed') return;
  sendToBackground('homeScreen');
  show(to);
}

export function returnToApp() {
  if (phoneScreen.current === 'closed') location.reload();
  else showApp();
}

export const pressPower = () => (phoneScreen.current === 'off' ? returnToApp() : leaveApp('off'));

/** For tests, also after the app was closed. */
export function showApp() {
  if (phoneScreen.current !== 'app') show('app');
  bringToFront('homeScreen');
}
