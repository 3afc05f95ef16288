import type { TabBarModuleItem } from '../host/globals';

/** Stands between the tabs of the bar and those behind "更多". */
export const splitLine = { code: 'splitLine' } as const;

export type EditorRow = TabBarModuleItem | typeof splitLine;

const FEWEST = 1;
const MOST = 5;
const ROW_HEIGHT = 48;

export const rowsOf = (bar: TabBarModuleItem[], more: TabBarModuleItem[]): EditorRow[] => [
  ...bar,
  splitLine,
  ...more,
];

/** How many tabs the bar has. */
export const splitOf = (rows: EditorRow[]) => rows.indexOf(splitLine);

export function listsOf(rows: EditorRow[]) {
  const split = splitOf(rows);
  return {
    moduleColl: rows.slice(0, split) as TabBarModuleItem[],
    moreModuleColl: rows.slice(split + 1) as TabBarModuleItem[],
  };
}

/** Moves a tab to the end of the other list, or says why it has to stay. */
export function switchList(rows: EditorRow[], at: number): EditorRow[] | string {
  const split = splitOf(rows);
  const inBar = at < split;
  if (inBar && split === FEWEST) return '底部导航最少有1个模块';
  if (!inBar && split >= MOST) return '底部导航最多有5个模块';
  const { moduleColl, moreModuleColl } = listsOf(rows.filter((_, each) => each !== at));
  const moved = rows[at] as TabBarModuleItem;
  return inBar
    ? rowsOf(moduleColl, [...moreModuleColl, moved])
    : rowsOf([...moduleColl, moved], moreModuleColl);
}

/**
 * Where a row may be held, from the top of the list: the last tab of the bar stays in it, and nothing comes into a full
 * one. Both numbers are those from before the drag.
 */
export function holdLimit(split: number, at: number, top: number) {
  if (split === FEWEST && at === 0) return 0;
  if (split >= MOST && at > split) return Math.max(top, (split + 1) * ROW_HEIGHT);
  return top;
}
