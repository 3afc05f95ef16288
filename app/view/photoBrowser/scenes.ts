import type { SceneEntry } from '@app/services/sceneRouter/types';

export const photoBrowserScenes: SceneEntry[] = [
  {
    key: 'seePhotoBrowser',
    title: '图片放大',
    moduleName: 'common',
    hideNavBar: true,
    // A swipe turns to another picture.
    panHandlers: null,
    component: () => import('@app/components/photoBrowser').then((m) => m.PhotoBrowserPage),
  },
  {
    key: 'selectCalendarDate',
    title: 'webView 开始 结束时间选择',
    moduleName: 'common',
    hideNavBar: true,
    component: () =>
      import('@app/components/calendar/DateRangeCalendarPage').then((m) => m.DateRangeCalendarPage),
  },
];
