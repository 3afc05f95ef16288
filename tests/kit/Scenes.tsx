import { infoToast, loadingToast } from '@app/components/kit/toast';
import { SceneHost } from '@app/components/sceneHost';
import { installServices } from '@app/services/compose';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneEntry, SceneRouter } from '@app/services/sceneRouter/types';
import { installToast } from '@app/services/toast';
import { type ComponentType, useEffect, useState } from 'react';
import { signIn } from '../server';

interface ScenesProps {
  first: ComponentType;
  /** What it opens. */
  scenes?: SceneEntry[];
}

/** A demo as the first scene of the app, with its services and a signed-in user. */
export function Scenes({ first, scenes = [] }: ScenesProps) {
  const [router, setRouter] = useState<SceneRouter>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for the demo
  useEffect(() => {
    installToast({ show: infoToast, showLoading: loadingToast });
    const made = createSceneRouter([{ key: 'demo', component: async () => first }, ...scenes]);
    installServices(made.actions, window.innerHeight);
    signIn().then(() => setRouter(made));
  }, []);
  return router ? <SceneHost router={router} /> : null;
}
