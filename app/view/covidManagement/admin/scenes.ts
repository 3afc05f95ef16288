import { scenesOf } from '@app/services/sceneRouter';

export const adminScenes = scenesOf('covidManagement', [
  { key: 'adminManager', title: '', component: () => import('./RoleListPages').then((m) => m.ManagersPage) },
  { key: 'reportManager', title: '', component: () => import('./RoleListPages').then((m) => m.NotifiedPage) },
  {
    key: 'covidManagement',
    title: '',
    component: () => import('./ManagementPage').then((m) => m.ManagementPage),
  },
  {
    key: 'customTemplateList',
    title: '',
    component: () => import('./TemplateListPages').then((m) => m.TemplateDataPage),
  },
  {
    key: 'customTemplatesManagement',
    title: '',
    component: () => import('./TemplateListPages').then((m) => m.CustomTemplatesPage),
  },
  {
    key: 'questionnaireTemplate',
    title: '',
    component: () => import('./TemplateEditorPage').then((m) => m.TemplateEditorPage),
  },
  {
    key: 'templateOrder',
    title: '',
    component: () => import('./TemplateOrderPage').then((m) => m.TemplateOrderPage),
  },
  {
    key: 'customTemplateMember',
    title: '',
    component: () => import('./TemplateMembersPage').then((m) => m.TemplateMembersPage),
  },
  { key: 'exportData', title: '', component: () => import('./ExportPage').then((m) => m.ExportPage) },
  {
    key: 'broadcastManagement',
    title: '',
    component: () => import('./ReminderPage').then((m) => m.ReminderPage),
  },
]);
