import { scenesOf } from '@app/services/sceneRouter';

export const figureScheduleScenes = scenesOf('figureSchedule', [
  {
    key: 'figureSchedule',
    title: 'figureSchedule',
    // The tab that it stands for must hear when it is left.
    panHandlers: null,
    component: () => import('./list/FigureSchedulePage').then((m) => m.FigureSchedulePage),
  },
  {
    key: 'fsDetail',
    needsSubject: true,
    title: 'fsDetail',
    component: () => import('./FsDetailPage').then((m) => m.FsDetailPage),
  },
  {
    key: 'fsEdit',
    title: 'fsEdit',
    component: () => import('./form/FsEditPage').then((m) => m.FsEditPage),
  },
  {
    key: 'crumbsNavigation',
    title: 'crumbsNavigation',
    component: () => import('./form/CrumbsNavigation').then((m) => m.CrumbsNavigation),
  },
  {
    key: 'pkpImageDetail',
    title: '图片详情',
    // A swipe turns to another picture.
    panHandlers: null,
    component: () => import('./ImageDetailPage').then((m) => m.ImageDetailPage),
  },
]);
