import { scenesOf } from '@app/services/sceneRouter';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';

const flowPage = () => import('./WebFlowPage').then((m) => m.WebFlowPage);
const travelPage = () => import('./TravelServicePage').then((m) => m.TravelServicePage);
const bannerPage = () => import('./BannerPage').then((m) => m.BannerPage);

export const quellinWebFlowScenes = scenesOf('quellinWebFlow', [
  { key: 'applyHoliday', title: '休假申请', component: flowPage },
  { key: 'staffService', title: '公出申请', component: flowPage },
  { key: 'travelService', title: '差旅服务', component: travelPage },
  { key: 'holidayChange', title: '休假变更', component: flowPage },
  { key: 'OBInfoShare', title: workRegionTitles.ITitle_OBInfoShare, component: flowPage },
  { key: 'businessSchool', title: workRegionTitles.ITitle_BusinessSchool, component: flowPage },
  // Behind the work home's banners.
  { key: 'appWebBanner', title: 'appWebBanner', component: bannerPage },
]);
