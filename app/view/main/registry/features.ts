// Before the pages, some of which read them while they load.
import '@app/services/api/featureTables';
import '@app/services/strings/featureTexts';

export { sceneRegistry } from './sceneRegistry';
