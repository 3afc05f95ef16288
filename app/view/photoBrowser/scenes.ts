import { scenesOf } from '@app/services/sceneRouter';

export const photoBrowserScenes = scenesOf('common', [
  {
    key: 'seePhotoBrowser',
    title: '图片放大',
    // A swipe turns to another picture.
    panHandlers: null,
    component: () => import('@app/components/photoBrowser').then((m) => m.PhotoBrowserPage),
  },
  {
    key: 'selectCalendarDate',
    title: 'webView 开始 结束时间选择',
    component: () =>
      import('@app/components/calendar/DateRangeCalendarPage').then((m) => m.DateRangeCalendarPage),
  },
]);
