/*
 * Builds the tabs of the approval centre and returns new arrays when counts or the selection
 * change. Position ties it together: the tab at index n takes its count from entry n of `tabs`, so
 * shown tabs must keep that order.
 */
import type { BadgeTab } from '@app/components/noticePopup';
import { approvalTexts } from './texts';

/** By flow type: the title of a tab and the number that it bears. */
const tabs = [
  ['toDolist', 'unCompletedTaskNum'],
  ['notification', 'noticeAndCirculationNum'],
  ['inProcess', 'transferTaskNum'],
  ['finished', 'completedTask'],
  ['hangUp', 'suspendTask'],
] as const;

export function newFlowTabs(): readonly BadgeTab[] {
  const texts = approvalTexts();
  return tabs.map(([title], at) => ({ title: texts[title], dataCount: 0, selected: at === 0 }));
}

/**
 * Missing, null or non-numeric counts become 0, while the text "7" becomes 7.
 */
export const withCounts = (shown: readonly BadgeTab[], counts: Record<string, unknown> | null | undefined) =>
  shown.map((tab, at) => ({ ...tab, dataCount: Number(counts?.[tabs[at][1]]) || 0 }));

export const withSelected = (shown: readonly BadgeTab[], index: number) =>
  shown.map((tab, at) => ({ ...tab, selected: at === index }));
