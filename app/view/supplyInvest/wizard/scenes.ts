import { scenesOf } from '@app/services/sceneRouter';

export const wizardScenes = scenesOf('supplyInvest', [
  {
    key: 'commonPageInvest',
    title: '公共页面',
    component: () => import('./InvestWizardPage').then((m) => m.InvestWizardPage),
  },
]);
