import { scenesOf } from '@app/services/sceneRouter';

export const reminderScenes = scenesOf('message', [
  { key: 'messagePage', title: '消息', component: () => import('../pages').then((m) => m.MessagePage) },
  {
    key: 'conferenceDetail',
    title: '会议详情',
    component: () => import('./ConferenceDetail').then((m) => m.ConferenceDetail),
  },
  {
    key: 'meetingReminder',
    title: '会议提醒',
    component: () => import('../pages').then((m) => m.MeetingReminder),
  },
  { key: 'signReminder', title: '打卡提醒', component: () => import('../pages').then((m) => m.SignReminder) },
  {
    key: 'systemMessageReminder',
    title: '系统提醒',
    component: () => import('../pages').then((m) => m.SystemMessageReminder),
  },
  {
    key: 'conferenceMessageReminder',
    title: '会务提醒',
    component: () => import('../pages').then((m) => m.ConferenceReminder),
  },
  {
    key: 'planManageReminder',
    title: '计划提醒',
    component: () => import('../pages').then((m) => m.PlanManageReminder),
  },
  {
    key: 'messageDetailWeb',
    title: '消息详情',
    component: () => import('./MessageDetailWeb').then((m) => m.MessageDetailWeb),
  },
]);
