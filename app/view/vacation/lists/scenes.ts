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
    component: () => import('./VacationChangeList').then((m) => m.VacationChangeList),
  },
  {
    key: 'vacationRecord',
    title: 'vacationRecord',
    component: () => import('./VacationRecordList').then((m) => m.VacationRecordList),
  },
  {
    key: 'vacationRuleIntroduction',
    title: 'vacationRuleIntroduction',
    component: () => import('./VacationRuleIntroduction').then((m) => m.VacationRuleIntroduction),
  },
]);
