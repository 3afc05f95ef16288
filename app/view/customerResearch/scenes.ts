import { scenesOf } from '@app/services/sceneRouter';

const home = () => import('./home/CityResearchHome').then((m) => m.CityResearchHome);
const groupScreens = () => import('./history/GroupScreens');

export const customerResearchScenes = scenesOf('customerResearch', [
  { key: 'ResearchData1', title: 'ResearchData1', component: home },
  // Messages name it so.
  { key: 'ResearchData', title: 'ResearchData', component: home },
  {
    key: 'crEconomic',
    needsSubject: true,
    title: 'crEconomic',
    component: () => groupScreens().then((m) => m.EconomicScreen),
  },
  {
    key: 'crPopulation',
    needsSubject: true,
    title: 'crPopulation',
    component: () => groupScreens().then((m) => m.PopulationScreen),
  },
  {
    key: 'crLandMarket',
    needsSubject: true,
    title: 'crLandMarket',
    component: () => groupScreens().then((m) => m.LandMarketScreen),
  },
  {
    key: 'crNewHouseMarket',
    needsSubject: true,
    title: 'crNewHouseMarket',
    component: () => import('./history/NewHouseMarketScreen').then((m) => m.NewHouseMarketScreen),
  },
]);
