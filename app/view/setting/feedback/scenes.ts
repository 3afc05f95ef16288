import { scenesOf } from '@app/services/sceneRouter';

export const feedbackScenes = scenesOf('setting', [
  {
    key: 'feedBackIndex',
    title: '意见反馈',
    component: () => import('./FeedBackIndex').then((m) => m.FeedBackIndex),
  },
  {
    key: 'feedBackDetail',
    title: '服务详情',
    component: () => import('./FeedBackDetail').then((m) => m.FeedBackDetail),
  },
  {
    key: 'fBConversation',
    title: '添加信息',
    component: () => import('./FeedBackConversation').then((m) => m.FeedBackConversation),
  },
  {
    key: 'feedListPage',
    title: '反馈列表',
    component: () => import('./FeedListPage').then((m) => m.FeedListPage),
  },
  {
    key: 'theProgressOfFeed',
    needsSubject: true,
    title: '反馈详情',
    component: () => import('./TheProgressOfFeed').then((m) => m.TheProgressOfFeed),
  },
]);
