import { scenesOf } from '@app/services/sceneRouter';

export const homeScenes = scenesOf('enterpriseCircle', [
  {
    key: 'enterpriseCircleHome',
    title: '企业圈',
    component: () => import('./CircleHomePage').then((m) => m.CircleHomePage),
  },
  {
    key: 'circleMine',
    title: '我的',
    component: () => import('./CircleMinePage').then((m) => m.CircleMinePage),
  },
  {
    key: 'minePublish',
    title: '我发布的',
    component: () => import('./MinePublishPage').then((m) => m.MinePublishPage),
  },
  {
    key: 'mineMessage',
    title: '圈子消息',
    component: () => import('./MineMessagePage').then((m) => m.MineMessagePage),
  },
  {
    key: 'commentsAndPraise',
    title: '评论和赞',
    component: () => import('./CommentsAndPraisePage').then((m) => m.CommentsAndPraisePage),
  },
]);
