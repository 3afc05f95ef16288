import { scenesOf } from '@app/services/sceneRouter';

export const investScenes = scenesOf('workReport', [
  {
    key: 'investReportTimeline',
    title: '投资进度跟进时间轴',
    panHandlers: null,
    component: () => import('./TimelinePage').then((m) => m.TimelinePage),
  },
  {
    key: 'investReport',
    title: '投资进度跟进报告详情',
    panHandlers: null,
    component: () => import('./InvestReportPage').then((m) => m.InvestReportPage),
  },
  {
    key: 'sendInvestReport',
    title: '投资进度跟进报告发送',
    panHandlers: null,
    component: () => import('./SendInvestReportPage').then((m) => m.SendInvestReportPage),
  },
  {
    key: 'chooseInvestProject',
    title: '选择投资进度跟进项目',
    panHandlers: null,
    component: () => import('./ChooseProjectPage').then((m) => m.ChooseProjectPage),
  },
]);
