import { scenesOf } from '@app/services/sceneRouter';

export const pickScenes = scenesOf('travelApplication', [
  {
    key: 'calendarStartStop',
    title: '选择时间',
    component: () => import('./calendar/TripRangeCalendarPage').then((m) => m.TripRangeCalendarPage),
  },
  {
    key: 'calendar',
    title: '选择时间',
    component: () => import('./calendar/TripDateCalendarPage').then((m) => m.TripDateCalendarPage),
  },
  {
    key: 'costCenter',
    title: '成本中心',
    component: () => import('./cost/CostCenterSearchPage').then((m) => m.CostCenterSearchPage),
  },
  {
    key: 'project',
    title: '项目选择',
    component: () => import('./cost/TravelProjectSearchPage').then((m) => m.TravelProjectSearchPage),
  },
  {
    key: 'selectTravelStaff',
    needsSubject: true,
    title: '出行人员',
    component: () => import('./staff/SelectTravelStaffPage').then((m) => m.SelectTravelStaffPage),
  },
  {
    key: 'externalInformation',
    title: '外部出行人员信息',
    component: () => import('./external/ExternalInformationPage').then((m) => m.ExternalInformationPage),
  },
]);
