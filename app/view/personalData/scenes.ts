import type { SceneEntry } from '@app/services/sceneRouter/types';

const common = { moduleName: 'personalData', title: '个人数据', hideNavBar: true };

export const personalDataScenes: SceneEntry[] = [
  {
    ...common,
    key: 'personalData',
    component: () => import('./PersonalData2018Page').then((m) => m.PersonalData2018Page),
  },
  {
    ...common,
    key: 'personalData2019',
    component: () => import('./PersonalData2019Page').then((m) => m.PersonalData2019Page),
  },
  {
    ...common,
    key: 'personalDataCommon1',
    component: () => import('./PersonalDataCommonPage').then((m) => m.PersonalDataCommonPage),
  },
];
