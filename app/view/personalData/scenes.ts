import { scenesOf } from '@app/services/sceneRouter';

export const personalDataScenes = scenesOf('personalData', [
  {
    key: 'personalData',
    title: '个人数据',
    component: () => import('./PersonalData2018Page').then((m) => m.PersonalData2018Page),
  },
  {
    key: 'personalData2019',
    title: '个人数据',
    component: () => import('./PersonalData2019Page').then((m) => m.PersonalData2019Page),
  },
  {
    key: 'personalDataCommon1',
    title: '个人数据',
    component: () => import('./PersonalDataCommonPage').then((m) => m.PersonalDataCommonPage),
  },
]);
