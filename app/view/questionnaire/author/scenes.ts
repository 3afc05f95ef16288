import { scenesOf } from '@app/services/sceneRouter';

export const authorScenes = scenesOf('questionnaire', [
  {
    key: 'createQuestionnaireNew',
    title: '创建投票',
    component: () => import('./CreateQuestionnaire').then((m) => m.CreateQuestionnaire),
  },
]);
