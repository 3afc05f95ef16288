import { scenesOf } from '@app/services/sceneRouter';

export const labelScenes = scenesOf('addressBookControl', [
  { key: 'createLabel', component: () => import('./LabelEditPage').then((m) => m.LabelEditPage) },
  {
    key: 'labelList',
    title: '标签列表',
    component: () => import('./LabelListPage').then((m) => m.LabelListPage),
  },
  {
    key: 'labelDetail',
    title: '标签详情',
    component: () => import('./PersonLabelsPage').then((m) => m.PersonLabelsPage),
  },
  {
    key: 'labelMembers',
    needsSubject: true,
    component: () => import('./LabelMembersPage').then((m) => m.LabelMembersPage),
  },
]);
