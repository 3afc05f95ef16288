import { scenesOf } from '@app/services/sceneRouter';

export const templateScenes = scenesOf('workReport', [
  {
    key: 'reportTemplateList',
    title: '模板',
    panHandlers: null,
    component: () => import('./TemplateListPage').then((m) => m.TemplateListPage),
  },
  {
    key: 'templateDetail',
    needsSubject: true,
    title: '模板',
    panHandlers: null,
    component: () => import('./ReportFormPage').then((m) => m.ReportFormPage),
  },
  {
    key: 'editTemplate',
    title: '编辑模板',
    panHandlers: null,
    component: () => import('./TemplateEditorPage').then((m) => m.TemplateEditorPage),
  },
]);
