import { scenesOf } from '@app/services/sceneRouter';

export const listScenes = scenesOf('scheduleManage', [
  {
    key: 'calendarView',
    title: '日程视图',
    component: () => import('./ScheduleMonthList').then((m) => m.ScheduleMonthList),
  },
  {
    key: 'calendarView_task',
    title: '日程视图和任务管理',
    component: () => import('./CombinedPages').then((m) => m.MonthListAndTasksPage),
  },
  {
    key: 'scheduleView_Task',
    title: '日历视图和任务管理',
    component: () => import('./CombinedPages').then((m) => m.CalendarAndTasksPage),
  },
]);
