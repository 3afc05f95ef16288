import { scenesOf } from '@app/services/sceneRouter';

export const deliveryCheckRoomScenes = scenesOf('deliveryCheckRoom', [
  {
    key: 'deliveryCRHome',
    title: 'deliveryCRHome',
    component: () => import('./home/InspectionHomePage').then((m) => m.InspectionHomePage),
  },
  {
    key: 'checkList',
    title: 'checkList',
    component: () => import('./check/ProblemCheckListPage').then((m) => m.ProblemCheckListPage),
  },
  {
    key: 'myReviewList',
    title: 'myReviewList',
    component: () => import('./review/ReviewItemListPage').then((m) => m.ReviewItemListPage),
  },
  {
    key: 'myDeliveryCRPage',
    title: 'myDeliveryCRPage',
    component: () => import('./check/RoomCheckPage').then((m) => m.RoomCheckPage),
  },
  {
    key: 'myReDeliveryCRPage',
    title: 'myReDeliveryCRPage',
    component: () => import('./review/ReinspectionItemPage').then((m) => m.ReinspectionItemPage),
  },
  {
    key: 'startCheck',
    needsSubject: true,
    title: 'startCheck',
    component: () => import('./start/StartCheckPage').then((m) => m.StartCheckPage),
  },
  {
    key: 'startReview',
    needsSubject: true,
    title: 'startReview',
    component: () => import('./start/StartReviewPage').then((m) => m.StartReviewPage),
  },
  {
    key: 'signatureView',
    title: 'signatureView',
    // A stroke from the left edge is one of the signature.
    panHandlers: null,
    component: () => import('./signature/SignaturePage').then((m) => m.SignaturePage),
  },
  {
    key: 'inputView',
    title: 'inputView',
    component: () => import('./review/RemarkInputPage').then((m) => m.RemarkInputPage),
  },
]);
