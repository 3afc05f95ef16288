import { host } from '@app/services/native/host';
import type { SceneRouter } from '@app/services/sceneRouter/types';
import { pictureAddresses } from '../images';
import { errorPicture } from '../lists/pictures';
import { preloadScenes } from './pages';

const AT_ONCE = 3;

let isTaken = false;

/** Each comes into the browser's cache, from where it is shown without a network. */
async function fetchPictures() {
  const addresses = [...pictureAddresses(), errorPicture.uri];
  const fetchOthers = async () => {
    for (let address = addresses.pop(); address; address = addresses.pop()) {
      const reply = await fetch(address, { cache: 'force-cache', priority: 'low' });
      await reply.arrayBuffer();
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, fetchOthers));
}

/** Makes scenes ready for a place without a network. A phone has all of its app with it, a page has to fetch it. */
export function takeAlong(router: SceneRouter, keys: string[]) {
  preloadScenes(router, keys);
  if (isTaken) return;
  isTaken = true;
  Promise.all([host.fetchLateParts?.(), fetchPictures()]).catch(() => {
    // The next look at such a scene tries again.
    isTaken = false;
  });
}
