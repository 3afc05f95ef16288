import { scenesOf } from '@app/services/sceneRouter';

export const statsScenes = scenesOf('signIn', [
  {
    key: 'attendanceStatistics',
    title: '考勤统计',
    component: () => import('./StatisticsPage').then((m) => m.StatisticsPage),
  },
  {
    key: 'statistic',
    title: '签到信息',
    component: () => import('./SignInInformationPage').then((m) => m.SignInInformationPage),
  },
]);
