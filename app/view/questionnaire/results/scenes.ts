import { scenesOf } from '@app/services/sceneRouter';

export const resultsScenes = scenesOf('questionnaire', [
  {
    key: 'creatorCheckQuestionnaire',
    needsSubject: true,
    title: '查看投票',
    component: () => import('./CreatorCheckQuestionnaire').then((m) => m.CreatorCheckQuestionnaire),
  },
  {
    key: 'participantsFillDetail',
    title: '问卷详情',
    component: () => import('./ParticipantsFillDetail').then((m) => m.ParticipantsFillDetail),
  },
  {
    key: 'sendNotificationsNew',
    needsSubject: true,
    title: '发送通知',
    component: () => import('./SendNotifications').then((m) => m.SendNotifications),
  },
]);
