import type { SceneEntry } from '@app/services/sceneRouter/types';

const scene = (key: string, title: string, component: SceneEntry['component']): SceneEntry => ({
  key,
  component,
  moduleName: 'message',
  title,
  hideNavBar: true,
});

export const reminderScenes: SceneEntry[] = [
  scene('messagePage', '消息', () => import('../pages').then((m) => m.MessagePage)),
  scene('conferenceDetail', '会议详情', () => import('./ConferenceDetail').then((m) => m.ConferenceDetail)),
  scene('meetingReminder', '会议提醒', () => import('../pages').then((m) => m.MeetingReminder)),
  scene('signReminder', '打卡提醒', () => import('../pages').then((m) => m.SignReminder)),
  scene('systemMessageReminder', '系统提醒', () => import('../pages').then((m) => m.SystemMessageReminder)),
  scene('conferenceMessageReminder', '会务提醒', () => import('../pages').then((m) => m.ConferenceReminder)),
  scene('planManageReminder', '计划提醒', () => import('../pages').then((m) => m.PlanManageReminder)),
  scene('messageDetailWeb', '消息详情', () => import('./MessageDetailWeb').then((m) => m.MessageDetailWeb)),
];
