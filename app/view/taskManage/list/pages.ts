import type { TaskRecord } from '../tasks';

export const PAGE_SIZE = 10;

export interface TaskPages {
  rows: readonly TaskRecord[];
  isAllLoaded: boolean;
  isLoading: boolean;
  /** The one that goes on after the rows. */
  nextPage: number;
}

export const noPages: TaskPages = { rows: [], isAllLoaded: false, isLoading: false, nextPage: 1 };

/** The rows after a page has arrived. The first one replaces them all; a task that moved on to the next stays one. */
export function withPage(
  before: readonly TaskRecord[],
  page: unknown,
  { pageIndex, pageSize }: { pageIndex: number; pageSize: number },
): TaskPages {
  const found: readonly TaskRecord[] = Array.isArray(page) ? page : [];
  const codes = new Set(found.map(({ code }) => code));
  const kept = pageIndex > 1 ? before.filter(({ code }) => !codes.has(code)) : [];
  return {
    rows: [...kept, ...found],
    isAllLoaded: found.length < pageSize,
    isLoading: false,
    // A first page may hold the rows of several. Its last one need not be full.
    nextPage: pageIndex > 1 ? pageIndex + 1 : Math.floor(found.length / PAGE_SIZE) + 1,
  };
}

/** What is asked for when the host names no page. */
export const pageAsked = (pageIndex = 1, pageSize = PAGE_SIZE) => ({
  pageIndex,
  pageSize: Math.max(PAGE_SIZE, pageSize),
});
