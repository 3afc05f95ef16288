import './index.css';
import { installServices, installStore } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { installHost } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { askForAdvert } from '@app/view/advertise';
import { fetchLoginPictures } from '@app/view/login/pictures';
import { AppRoot } from '@app/view/main/AppRoot';
import { askForNavigation } from '@app/view/main/host/navigation';
import { loadFeatures } from '@app/view/main/registry';
import { scenes } from '@app/view/main/scenes';
import { createPhone, drawDesk, isDesk } from '@phone/index';
import { AppRegistry, Dimensions } from 'react-native';
import { refuseHastyTaps } from './components/kit/hastyTaps';
import { scrollByMouse } from './components/kit/mouseScroll';
import { infoToast, loadingToast } from './components/kit/toast';
import { preloadScenes } from './components/sceneHost';

async function start() {
  installHost(createPhone());
  installToast({ show: infoToast, showLoading: loadingToast });
  scrollByMouse();
  refuseHastyTaps();
  const router = createSceneRouter(scenes, loadFeatures);
  // The first two pages are on their way while the services are put in place.
  preloadScenes(router, ['advertiseView', 'login']);
  installServices(router.actions, Dimensions.get('window').height);
  installStore(createAppStore());
  AppRegistry.registerComponent('Harvelo', () => () => <AppRoot router={router} />);
  void askForNavigation();
  await askForAdvert();
  // Nobody is signed in: that page is drawn while the answer about the advert is on its way. As it ends the session, it
  // must not be there before the store has said so: until then `userInfo` is undefined.
  if (globals.userInfo === null) {
    fetchLoginPictures();
    router.actions.prepare('login');
  }
  AppRegistry.runApplication('Harvelo', { rootTag: document.getElementById('root') });
}

if (isDesk()) void drawDesk();
else void start();
