import type { SceneEntry, SubSceneEntry } from '@app/services/sceneRouter/types';

export const quellinWebFlowScenes: SceneEntry[] = [];

/** The same scenes once more, as the plain record list names them. */
export const quellinWebFlowEntries: SubSceneEntry[] = quellinWebFlowScenes.map(
  ({ component, type, ...entry }) => ({
    ...entry,
    comp: component,
  }),
);
