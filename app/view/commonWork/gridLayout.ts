import type { AppMenuItem } from '@app/services/appMenus';

export const PER_ROW = 5;
const PER_PAGE = 2 * PER_ROW;
/** Place of the way to all apps: the last one of the first page. */
const ALL_APPS_AT = PER_PAGE - 1;
const MOST = 19;

const allApps: AppMenuItem = { appKey: 'commonWork', name: '全部应用' };

export const cellsOf = (apps: AppMenuItem[] = []): AppMenuItem[] => [
  ...apps.slice(0, ALL_APPS_AT),
  allApps,
  ...apps.slice(ALL_APPS_AT, MOST),
];

type Row = Array<AppMenuItem | undefined>;

/** Pages of rows. A slot without a cell keeps its place; only a single page may have a single row. */
export function layOut(cells: AppMenuItem[]): Row[][] {
  const rows = (from: number, count: number): Row[] =>
    Array.from({ length: count }, (_, row) =>
      Array.from({ length: PER_ROW }, (_, column) => cells[from + row * PER_ROW + column]),
    );
  if (cells.length <= PER_PAGE) return [rows(0, Math.ceil(cells.length / PER_ROW))];
  return Array.from({ length: Math.ceil(cells.length / PER_PAGE) }, (_, page) => rows(page * PER_PAGE, 2));
}
