import { scenesOf } from '@app/services/sceneRouter';

export const calendarScenes = scenesOf('signIn', [
  {
    key: 'myAttendance',
    title: '我的考勤',
    component: () => import('./MyAttendancePage').then((m) => m.MyAttendancePage),
  },
]);
