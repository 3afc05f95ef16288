import { scenesOf } from '@app/services/sceneRouter';

const addComment = () => import('./article/AddComment').then((m) => m.AddComment);

export const marketingAllianceScenes = scenesOf('marketingAlliance', [
  {
    key: 'marketingAlliance',
    title: '营销学院',
    component: () => import('./feed/MarketingAlliance').then((m) => m.MarketingAlliance),
  },
  {
    key: 'marketingAllianceList',
    component: () => import('./feed/MarketingAllianceList').then((m) => m.MarketingAllianceList),
  },
  { key: 'MASearchList', component: () => import('./SearchList').then((m) => m.SearchList) },
  { key: 'newsDetails', component: () => import('./article/NewsDetails').then((m) => m.NewsDetails) },
  { key: 'addCommentForArticle', component: addComment },
  { key: 'addCommentForComment', component: addComment },
]);
