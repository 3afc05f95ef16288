import { scenesOf } from '@app/services/sceneRouter';

export const projectRecordScenes = scenesOf('projectRecord', [
  {
    key: 'projectRecordList',
    title: '项目报备',
    component: () => import('./list/ProjectRecordList').then((m) => m.ProjectRecordList),
  },
  {
    key: 'searchForList',
    title: '搜索列表',
    component: () => import('./list/SearchForList').then((m) => m.SearchForList),
  },
  {
    key: 'projectFormEditor',
    title: '项目报备单',
    component: () => import('./form/ProjectFormEditor').then((m) => m.ProjectFormEditor),
  },
  {
    key: 'selectProjectAddress',
    title: '选择地址',
    component: () => import('./form/SelectProjectAddress').then((m) => m.SelectProjectAddress),
  },
  {
    key: 'communicationRecordList',
    title: '沟通记录',
    component: () => import('./communication/CommunicationRecordList').then((m) => m.CommunicationRecordList),
  },
  {
    key: 'projectCommunicationRecord',
    title: '添加沟通记录',
    component: () =>
      import('./communication/ProjectCommunicationRecord').then((m) => m.ProjectCommunicationRecord),
  },
]);
