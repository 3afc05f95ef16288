import { scenesOf } from '@app/services/sceneRouter';

export const publishScenes = scenesOf('activityNew', [
  {
    key: 'myActivityList',
    title: '我的活动',
    component: () => import('./MyActivityList').then((m) => m.MyActivityList),
  },
  { key: 'activeApply', component: () => import('./ActiveApply').then((m) => m.ActiveApply) },
  { key: 'activeSetting', component: () => import('./ActiveSetting').then((m) => m.ActiveSetting) },
  {
    key: 'releaseActivities',
    title: '发布活动',
    component: () => import('./ReleaseActivities').then((m) => m.ReleaseActivities),
  },
  {
    key: 'applicationSettings',
    component: () => import('./ApplicationSettings').then((m) => m.ApplicationSettings),
  },
  { key: 'activeGroup', component: () => import('./ActiveGroup').then((m) => m.ActiveGroup) },
  { key: 'richTextDemo', component: () => import('./DescriptionEditor').then((m) => m.DescriptionEditor) },
]);
