/** Mail tab. */
export const loadTab = () => import('./EmailTabPage').then((m) => m.EmailTabPage);
