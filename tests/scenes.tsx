import { infoToast, loadingToast } from '@app/components/kit/toast';
import { SceneHost } from '@app/components/sceneHost';
import { installServices, installStore } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { installToast } from '@app/services/toast';
import { createAppStore } from '@app/store';
import { show } from './kit/show';
import { signIn } from './server';

/** Puts the services in place for the scenes, and a user in front of them. */
export async function startSignedIn(scenes: SceneDefinition[]) {
  installToast({ show: infoToast, showLoading: loadingToast });
  const router = createSceneRouter(scenes);
  installServices(router.actions, 800);
  installStore(createAppStore());
  const keepNetwork = ({ isConnected }: { isConnected: boolean }) => {
    globals.netInfo = { isConnected };
  };
  host.NetInfo.addEventListener(keepNetwork);
  keepNetwork(await host.NetInfo.fetch());
  await signIn();
  return router;
}

let starts = 0;

/**
 * The scenes of a feature as a signed-in user sees them, from the first one on; `globals.myActions.jump` opens the
 * others. Another call starts the app anew on the same phone.
 */
export async function showScenes(scenes: SceneDefinition[]) {
  const router = await startSignedIn(scenes);
  starts += 1;
  await show(<SceneHost key={`scenes${starts}`} router={router} />);
}
