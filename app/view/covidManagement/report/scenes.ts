import { scenesOf } from '@app/services/sceneRouter';

export const reportScenes = scenesOf('covidManagement', [
  {
    key: 'covidQuestionnaire',
    title: '',
    component: () => import('./ReportFormPage').then((m) => m.ReportFormPage),
  },
  {
    key: 'covidQuestionnaireList',
    title: '',
    component: () => import('./ReportListPage').then((m) => m.ReportListPage),
  },
  {
    key: 'staffHealth',
    title: '',
    component: () => import('./StaffHealthPage').then((m) => m.StaffHealthPage),
  },
]);
