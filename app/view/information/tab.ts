/** Information tab. */
export const loadTab = () => import('./InformationTabPage').then((m) => m.InformationTabPage);
