import { scenesOf } from '@app/services/sceneRouter';

export const detailScenes = scenesOf('taskManage', [
  {
    key: 'tMDetailPage',
    needsSubject: true,
    title: 'tMDetailPage',
    component: () => import('./TaskDetailPage').then((m) => m.TaskDetailPage),
  },
  {
    key: 'tMChildTaskDetail',
    needsSubject: true,
    title: 'tMChildTaskDetail',
    component: () => import('./ChildTaskDetailPage').then((m) => m.ChildTaskDetailPage),
  },
  {
    key: 'tMCopyList',
    title: 'tMCopyList',
    component: () => import('./persons/TaskCopyListPage').then((m) => m.TaskCopyListPage),
  },
  // Without a title here: the page has one for openers that give none.
  {
    key: 'tMDPersonPage',
    component: () => import('./persons/TaskPersonPage').then((m) => m.TaskPersonPage),
  },
]);
