import { scenesOf } from '@app/services/sceneRouter';

export const mySportScenes = scenesOf('mySport', [
  {
    key: 'mainSportPage',
    title: '运动首页',
    component: () => import('./MainSportPage').then((m) => m.MainSportPage),
  },
  {
    key: 'sportPage',
    title: '运动',
    component: () => import('./statistics/SportStatisticsPage').then((m) => m.SportStatisticsPage),
  },
  {
    key: 'rankListCompany',
    title: '运动排名公司',
    component: () => import('./ranking/RankListPages').then((m) => m.CompanyRankListPage),
  },
  {
    key: 'rankListDepart',
    needsSubject: true,
    title: '运动排名部门',
    component: () => import('./ranking/RankListPages').then((m) => m.DepartmentRankListPage),
  },
  {
    key: 'sharePage',
    title: '排行分享',
    component: () => import('./share/RankSharePage').then((m) => m.RankSharePage),
  },
  {
    key: 'myBadage',
    title: '我的徽章',
    component: () => import('./badges/MyBadgePage').then((m) => m.MyBadgePage),
  },
  {
    key: 'shareBadage',
    title: '获得徽章分享',
    component: () => import('./badges/BadgeSharePage').then((m) => m.BadgeSharePage),
  },
]);
