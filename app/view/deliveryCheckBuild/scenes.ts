import { scenesOf } from '@app/services/sceneRouter';

const forms = () => import('./forms/UnitFormPage');
const details = () => import('./forms/UnitDetailPage');
const questionDetails = () => import('./questions/QuestionDetailPages');

export const deliveryCheckBuildScenes = scenesOf('deliveryCheckBuild', [
  {
    key: 'checkRoomList',
    title: 'checkRoomList',
    // With the store, which the work tab asks for first.
    component: () =>
      Promise.all([import('./list/CheckRoomListPage'), import('.')]).then(([m]) => m.CheckRoomListPage),
  },
  {
    key: 'searchResultList',
    title: 'searchResultList',
    component: () => import('./list/SearchResultPage').then((m) => m.SearchResultPage),
  },
  {
    key: 'checkRoomReceive',
    title: 'checkRoomReceive',
    component: () => forms().then((m) => m.CheckReceivePage),
  },
  {
    key: 'checkRoomDelivery',
    title: 'checkRoomDelivery',
    component: () => forms().then((m) => m.CheckDeliveryPage),
  },
  {
    key: 'reviewDelivery',
    title: 'reviewDelivery',
    component: () => forms().then((m) => m.ReviewDeliveryPage),
  },
  {
    key: 'reviewReceive',
    title: 'reviewReceive',
    component: () => forms().then((m) => m.ReviewReceivePage),
  },
  {
    key: 'agentInformation',
    title: 'agentInformation',
    component: () => import('./forms/AgentInformationPage').then((m) => m.AgentInformationPage),
  },
  {
    key: 'questionList',
    title: 'questionList',
    component: () => import('./questions/QuestionListPage').then((m) => m.QuestionListPage),
  },
  {
    key: 'checkRoomQuestionEdit',
    title: 'checkRoomQuestionEdit',
    component: () => import('./questions/QuestionEditPage').then((m) => m.QuestionEditPage),
  },
  {
    key: 'reviewQuestionEdit',
    needsSubject: true,
    title: 'reviewQuestionEdit',
    component: () => import('./questions/ReviewQuestionEditPage').then((m) => m.ReviewQuestionEditPage),
  },
  {
    key: 'detailForCheckRoomReceive',
    title: 'detailForCheckRoomReceive',
    component: () => details().then((m) => m.CheckReceiveDetail),
  },
  {
    key: 'detailForCheckRoomDelivery',
    title: 'detailForCheckRoomDelivery',
    component: () => details().then((m) => m.CheckDeliveryDetail),
  },
  {
    key: 'detailForReviewReceive',
    title: 'detailForReviewReceive',
    component: () => details().then((m) => m.ReviewReceiveDetail),
  },
  {
    key: 'detailForReviewDelivery',
    title: 'detailForReviewDelivery',
    component: () => details().then((m) => m.ReviewDeliveryDetail),
  },
  {
    key: 'detailForCheckRoomQuestion',
    title: 'detailForCheckRoomQuestion',
    component: () => questionDetails().then((m) => m.CheckQuestionDetail),
  },
  {
    key: 'detailForReviewQuestion',
    title: 'detailForReviewQuestion',
    component: () => questionDetails().then((m) => m.ReviewQuestionDetail),
  },
  {
    key: 'chooseProblemPage',
    needsSubject: true,
    title: 'chooseProblemPage',
    component: () => import('./questions/ChooseProblemPage').then((m) => m.ChooseProblemPage),
  },
]);
