import { scenesOf } from '@app/services/sceneRouter';

export const roomsScenes = scenesOf('bookMeeting', [
  {
    key: 'meeting',
    title: '会议室',
    component: () => import('./home/BookMeetingHome').then((m) => m.BookMeetingHome),
  },
  {
    key: 'bookMeetingDetail',
    needsSubject: true,
    title: '会议申请单',
    component: () => import('./slots/BookMeetingDeatil').then((m) => m.BookMeetingDeatil),
  },
  {
    key: 'myMeeting',
    title: '我的预订',
    component: () => import('./mine/MyMeeting').then((m) => m.MyMeeting),
  },
  {
    key: 'bookMeetingSelect',
    needsSubject: true,
    title: '筛选',
    component: () => import('./filter/BookMeetingSelect').then((m) => m.BookMeetingSelect),
  },
]);
