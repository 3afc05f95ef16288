/** Information tab. */
export const loadTab = () => import('./EmptyTabPage').then((m) => m.EmptyTabPage);
