import { lockQuestions, OverlaysMuted } from '@app/components/kit/overlay';
import type { SceneRouter } from '@app/services/sceneRouter/types';
import { beenMainPage, useAppState } from '@app/store';
import { useEffect, useSyncExternalStore } from 'react';

/**
 * Every pop-up of the registry, once the main tabs were reached and never over the launch advert. Behind the gesture
 * lock they stay mounted, unseen and deaf.
 */
export function RootModals({ router }: { router: SceneRouter }) {
  const registry = useAppState((state) => state.rootModal);
  const scene = useSyncExternalStore(router.subscribe, () => router.actions.currentScene);
  const isLocked = scene === 'gestureLogin';
  useEffect(() => lockQuestions(isLocked), [isLocked]);
  if (!registry[beenMainPage] || scene === 'advertiseView') return null;
  return (
    <OverlaysMuted value={isLocked}>
      {Object.entries(registry).map(([name, { modal: Modal, ref, data, isShow }]) =>
        Modal ? <Modal key={name} isShow={isShow} name={name} ref={ref} {...data} /> : null,
      )}
    </OverlaysMuted>
  );
}
