/** Message tab. */
export const loadTab = () => import('./home/MessageTabPage').then((m) => m.MessageTabPage);
