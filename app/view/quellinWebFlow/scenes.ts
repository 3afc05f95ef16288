import type { SceneEntry, SubSceneEntry } from '@app/services/sceneRouter/types';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';

const scene = (key: string, title: string, component: SceneEntry['component']): SceneEntry => ({
  key,
  title,
  component,
  moduleName: 'quellinWebFlow',
  hideNavBar: true,
});

const flowPage = () => import('./WebFlowPage').then((m) => m.WebFlowPage);
const travelPage = () => import('./TravelServicePage').then((m) => m.TravelServicePage);
const bannerPage = () => import('./BannerPage').then((m) => m.BannerPage);

export const quellinWebFlowScenes: SceneEntry[] = [
  scene('applyHoliday', '休假申请', flowPage),
  scene('staffService', '公出申请', flowPage),
  scene('travelService', '差旅服务', travelPage),
  scene('holidayChange', '休假变更', flowPage),
  scene('OBInfoShare', workRegionTitles.ITitle_OBInfoShare, flowPage),
  scene('businessSchool', workRegionTitles.ITitle_BusinessSchool, flowPage),
];

/** The flow pages once more, as the plain record list names them, and the page behind the work home's banners. */
export const quellinWebFlowEntries: SubSceneEntry[] = [
  ...quellinWebFlowScenes,
  scene('appWebBanner', 'appWebBanner', bannerPage),
].map(({ component, type, ...entry }) => ({ ...entry, comp: component }));
