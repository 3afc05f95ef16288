import { scenesOf } from '@app/services/sceneRouter';

export const punchScenes = scenesOf('signIn', [
  { key: 'signIn', title: '打卡', component: () => import('./ClockInPage').then((m) => m.ClockInPage) },
  {
    key: 'abnormalSign',
    title: '异常打卡',
    component: () => import('./AbnormalSignPage').then((m) => m.AbnormalSignPage),
  },
  {
    key: 'alertList',
    title: '编辑提醒',
    component: () => import('./ReminderListPage').then((m) => m.ReminderListPage),
  },
  {
    key: 'alertSetting',
    needsSubject: true,
    title: '编辑提醒',
    component: () => import('./ReminderEditPage').then((m) => m.ReminderEditPage),
  },
]);
