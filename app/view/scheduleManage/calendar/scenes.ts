import { scenesOf } from '@app/services/sceneRouter';

const component = () => import('./ScheduleCalendarView').then((m) => m.ScheduleCalendarView);

// Swiping turns the months here.
export const calendarScenes = scenesOf('scheduleManage', [
  { key: 'scheduleView', title: '日历视图', panHandlers: null, component },
  { key: 'otherSchedule', title: '日历视图', panHandlers: null, component },
]);
