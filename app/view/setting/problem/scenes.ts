/*
 * Registers the three scenes of the common problems under 'setting'. Each component is imported
 * when its scene asks for it, and the named export is picked from the module.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const problemScenes = scenesOf('setting', [
  {
    key: 'commonProblem',
    title: '常见问题',
    component: () => import('./CommonProblem').then((m) => m.CommonProblem),
  },
  {
    key: 'problemFication',
    needsSubject: true,
    title: '问题分类',
    component: () => import('./ProblemFication').then((m) => m.ProblemFication),
  },
  {
    key: 'problemDetail',
    needsSubject: true,
    title: '问题详情',
    component: () => import('./ProblemDetail').then((m) => m.ProblemDetail),
  },
]);
