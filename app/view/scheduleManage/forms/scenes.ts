/*
 * Lists the pages of this folder as scenes of 'scheduleManage', each under the key by which
 * `jumpToPage` or `jump` opens it. The imports sit inside functions, so a page module is loaded
 * when its `component` is called, not when this list is read.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const formsScenes = scenesOf('scheduleManage', [
  {
    key: 'scheduleDetail',
    title: '日程详情',
    component: () => import('./ScheduleDetailPage').then((m) => m.ScheduleDetailPage),
  },
  {
    key: 'buildSchedule',
    title: '新建日程',
    component: () => import('./BuildSchedulePage').then((m) => m.BuildSchedulePage),
  },
  {
    key: 'modifySchedule',
    needsSubject: true,
    title: '更改日程',
    component: () => import('./ModifySchedulePage').then((m) => m.ModifySchedulePage),
  },
  { key: 'remind', title: '提醒页面', component: () => import('./RemindPage').then((m) => m.RemindPage) },
  {
    key: 'shareSchedule',
    title: '分享日程',
    component: () => import('./sharing/ShareSchedulePage').then((m) => m.ShareSchedulePage),
  },
  {
    key: 'scheduleSetting',
    title: '日程设置',
    component: () => import('./sharing/ScheduleSettingPage').then((m) => m.ScheduleSettingPage),
  },
]);
