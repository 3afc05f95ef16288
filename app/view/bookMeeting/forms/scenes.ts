import { scenesOf } from '@app/services/sceneRouter';

export const formsScenes = scenesOf('bookMeeting', [
  {
    key: 'newMeetingEdit',
    title: '会议室预订',
    component: () => import('./BookingFormPage').then((m) => m.BookingFormPage),
  },
  {
    key: 'newMeetingDetail',
    title: '会议室预订详情',
    component: () => import('./BookingDetailPage').then((m) => m.BookingDetailPage),
  },
  {
    key: 'newMeetingEditPro',
    title: '会议预订',
    component: () => import('./ReceptionFormPage').then((m) => m.ReceptionFormPage),
  },
  {
    key: 'eMeetingDetail',
    title: '会议预定',
    component: () => import('./ReceptionDetailPage').then((m) => m.ReceptionDetailPage),
  },
  {
    key: 'displayAllParticipant',
    title: '全部参会人员',
    component: () => import('./ParticipantsPage').then((m) => m.ParticipantsPage),
  },
]);
