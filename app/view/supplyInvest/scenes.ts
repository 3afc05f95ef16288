import { basicInfoScenes } from './basicInfo/scenes';
import { hubScenes } from './hub/scenes';
import { previewScenes } from './preview/scenes';
import { wizardScenes } from './wizard/scenes';

export const supplyInvestScenes = [...hubScenes, ...basicInfoScenes, ...wizardScenes, ...previewScenes];
