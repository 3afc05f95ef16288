import { scenesOf } from '@app/services/sceneRouter';

export const listScenes = scenesOf('taskManage', [
  {
    key: 'tMEditPage',
    title: 'tMEditPage',
    component: () => import('../edit/TaskEditPage').then((m) => m.TaskEditPage),
  },
  {
    key: 'tMSearch',
    title: 'tMSearch',
    component: () => import('./TaskSearchPage').then((m) => m.TaskSearchPage),
  },
  {
    key: 'taskManage',
    title: 'taskManage',
    component: () => import('./TaskListPage').then((m) => m.TaskListPage),
  },
]);
