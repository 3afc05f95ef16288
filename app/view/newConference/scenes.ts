/*
 * Registers the conference pages with the scene router, one entry per key. Each component is a
 * function around a dynamic import, so the code of a page is fetched when that function is called
 * and not when this list is read.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const newConferenceScenes = scenesOf('newConference', [
  {
    key: 'ConferenceList',
    title: '会议',
    // The module exports its page by name, so the class is picked out of it before the promise
    // resolves.
    component: () => import('./list/ConferenceListPage').then((m) => m.ConferenceListPage),
  },
  {
    key: 'newConferencePlace',
    title: '会议',
    component: () => import('./place/ConferencePlacePage').then((m) => m.ConferencePlacePage),
  },
  {
    key: 'seatInformation',
    needsSubject: true,
    title: '座位信息',
    component: () => import('./seats/SeatInformationPage').then((m) => m.SeatInformationPage),
  },
  {
    key: 'newConferenceDetail',
    title: '会议详情',
    component: () => import('./detail/ConferenceDetailPage').then((m) => m.ConferenceDetailPage),
  },
  {
    key: 'dineSeatPage',
    title: '餐桌位',
    component: () => import('./seats/DiningSeatPage').then((m) => m.DiningSeatPage),
  },
  {
    key: 'groupDiscussDetail',
    title: '分组讨论详情',
    component: () => import('./group/GroupDiscussDetailPage').then((m) => m.GroupDiscussDetailPage),
  },
  {
    key: 'agenda_all',
    title: '全部议程',
    component: () => import('./detail/AgendaAllPage').then((m) => m.AgendaAllPage),
  },
]);
