/*
 * Registers the form for trips abroad under 'travelApplication' and imports its page when
 * `component` is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const overseasScenes = scenesOf('travelApplication', [
  {
    key: 'BTEOfOverseas',
    needsSubject: true,
    title: '境外和台湾地区出差申请',
    panHandlers: null,
    component: () => import('./OverseasTripEditPage').then((m) => m.OverseasTripEditPage),
  },
]);
