import { scenesOf } from '@app/services/sceneRouter';

export const customerResearchScenes = scenesOf('customerResearch', []);
