/** App folder. */
export const loadTab = () => import('./TreasureBoxPage').then((m) => m.TreasureBoxPage);
