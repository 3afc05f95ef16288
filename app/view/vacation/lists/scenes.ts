import { scenesOf } from '@app/services/sceneRouter';

export const listsScenes = scenesOf('vacation', [
  {
    key: 'vacation',
    title: 'vacation',
    component: () => import('./VacationHomePage').then((m) => m.VacationHomePage),
  },
  {
    key: 'changeForVacation',
    title: 'changeForVacation',
    component: () => import('./ChangeableLeavesPage').then((m) => m.ChangeableLeavesPage),
  },
  {
    key: 'vacationRecord',
    title: 'vacationRecord',
    component: () => import('./LeaveRecordsPage').then((m) => m.LeaveRecordsPage),
  },
  {
    key: 'vacationRuleIntroduction',
    title: 'vacationRuleIntroduction',
    component: () => import('./LeaveRulesPage').then((m) => m.LeaveRulesPage),
  },
]);
