import { scenesOf } from '@app/services/sceneRouter';

export const formsScenes = scenesOf('bookMeeting', [
  {
    key: 'newMeetingEdit',
    needsSubject: true,
    title: '会议室预订',
    component: () => import('./meeting/NewMeetingEdit').then((m) => m.NewMeetingEdit),
  },
  {
    key: 'newMeetingDetail',
    title: '会议室预订详情',
    component: () => import('./meeting/NewMeetingDetail').then((m) => m.NewMeetingDetail),
  },
  {
    key: 'newMeetingEditPro',
    title: '会议预订',
    component: () => import('./reception/NewMeetingEditPro').then((m) => m.NewMeetingEditPro),
  },
  {
    key: 'eMeetingDetail',
    title: '会议预定',
    component: () => import('./reception/EMeetingDetail').then((m) => m.EMeetingDetail),
  },
  {
    key: 'displayAllParticipant',
    title: '全部参会人员',
    component: () => import('./DisplayAllParticipant').then((m) => m.DisplayAllParticipant),
  },
]);
