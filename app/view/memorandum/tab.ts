/** Memorandum tab. */
export const loadTab = () => import('./MemorandumList').then((m) => m.MemorandumList);
