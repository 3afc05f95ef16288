/*
 * Declares the `process` scene in the main group, its page imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const approvalScenes = scenesOf('main', [
  {
    key: 'process',
    title: 'process',
    component: () => import('./ApprovalCenterPage').then((m) => m.ApprovalCenterPage),
  },
]);
