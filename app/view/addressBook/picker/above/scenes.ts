import { scenesOf } from '@app/services/sceneRouter';

export const aboveScenes = scenesOf('addressBookControl', [
  {
    key: 'addressBookSearchSelect',
    component: () => import('./SearchSelectPage').then((m) => m.SearchSelectPage),
  },
  {
    key: 'selectedPersonnel',
    title: '标签列表',
    component: () => import('./SelectedPage').then((m) => m.SelectedPage),
  },
  {
    key: 'affiliatedOrganization',
    needsSubject: true,
    title: '所属组织',
    component: () => import('./GroupMembersPage').then((m) => m.GroupMembersPage),
  },
  {
    key: 'selectLabelList',
    title: '选择标签',
    component: () => import('./SelectLabelsPage').then((m) => m.SelectLabelsPage),
  },
  {
    key: 'selectLabelMembers',
    title: '标签成员',
    component: () => import('./LabelMembersPage').then((m) => m.LabelMembersPage),
  },
]);
