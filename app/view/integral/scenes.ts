import { scenesOf } from '@app/services/sceneRouter';

export const integralScenes = scenesOf('integral', [
  {
    key: 'integralManagement',
    title: '积分管理',
    component: () => import('./points/PointsPage').then((m) => m.PointsPage),
  },
  {
    key: 'integralRanking',
    title: '积分排行',
    component: () => import('./IntegralRankingPage').then((m) => m.IntegralRankingPage),
  },
  {
    key: 'goalCalendar',
    title: '统计',
    component: () => import('./calendar/GoalCalendarPage').then((m) => m.GoalCalendarPage),
  },
  {
    key: 'myGoal',
    title: '我的目标',
    component: () => import('./goals/MyGoalsPage').then((m) => m.MyGoalsPage),
  },
  {
    key: 'newGoal',
    title: '新建目标',
    component: () => import('./goals/GoalFormPage').then((m) => m.GoalFormPage),
  },
]);
