import { scenesOf } from '@app/services/sceneRouter';

export const answerScenes = scenesOf('questionnaire', [
  {
    key: 'ballotNew',
    title: '投票列表',
    component: () => import('./BallotNew').then((m) => m.BallotNew),
  },
  {
    key: 'fillingQuestionnaire',
    needsSubject: true,
    title: '填写投票',
    component: () => import('./FillingQuestionnaire').then((m) => m.FillingQuestionnaire),
  },
  {
    key: 'voterCheckQuestionnaire',
    needsSubject: true,
    title: '查看投票',
    component: () => import('./VoterCheckQuestionnaire').then((m) => m.VoterCheckQuestionnaire),
  },
]);
