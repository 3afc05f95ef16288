/** Address book tab. */
export const loadTab = () => import('@app/view/main/EmptyTabPage').then((m) => m.EmptyTabPage);
