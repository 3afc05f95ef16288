import { scenesOf } from '@app/services/sceneRouter';

export const composeScenes = scenesOf('enterpriseCircle', [
  {
    key: 'publishDynamic',
    title: '发布动态',
    component: () => import('./PublishDynamicPage').then((m) => m.PublishDynamicPage),
  },
  {
    key: 'forwardingDynamic',
    needsSubject: true,
    title: '转发消息',
    component: () => import('./ForwardingDynamicPage').then((m) => m.ForwardingDynamicPage),
  },
  {
    key: 'chooseTopic',
    title: '选择话题',
    component: () => import('./choose/ChooseTopicPage').then((m) => m.ChooseTopicPage),
  },
  {
    key: 'chooseCircle',
    title: '发布圈子',
    component: () => import('./choose/ChooseCirclePage').then((m) => m.ChooseCirclePage),
  },
  {
    key: 'videoFullScreen',
    title: '评论和赞',
    component: () => import('./video/VideoFullScreenPage').then((m) => m.VideoFullScreenPage),
  },
]);
