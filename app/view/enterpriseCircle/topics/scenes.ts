import { scenesOf } from '@app/services/sceneRouter';

export const topicsScenes = scenesOf('enterpriseCircle', [
  {
    key: 'topicDetails',
    needsSubject: true,
    title: '话题详情',
    component: () => import('./TopicDetailsPage').then((m) => m.TopicDetailsPage),
  },
  {
    key: 'mineTopic',
    title: '我的话题',
    component: () => import('./MineTopicPage').then((m) => m.MineTopicPage),
  },
  {
    key: 'topicManagement',
    title: '话题管理',
    component: () => import('./TopicManagementPage').then((m) => m.TopicManagementPage),
  },
  {
    key: 'publishTopic',
    title: '发布话题',
    component: () => import('./PublishTopicPage').then((m) => m.PublishTopicPage),
  },
]);
