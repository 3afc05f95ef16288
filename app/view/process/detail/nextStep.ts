import type { FlowRecord } from '../flowRecords';
import type { FlowDetailParams } from './params';

type NextStep =
  /** Nothing follows that is loaded. */
  | { kind: 'end' }
  /** The app cannot show it. */
  | { kind: 'notOnPhone' }
  | { kind: 'withoutAddress'; flow: FlowRecord }
  /** The page stays and shows it. */
  | { kind: 'here'; flow: FlowRecord }
  /** It gets a page of its own. `isFormer`: its form is one of the former platform. */
  | { kind: 'newPage'; flow: FlowRecord; isFormer: boolean };

/** The flows that an approver goes through. To-dos are all that were loaded, though a card may show fewer. */
export const listOf = (
  { collectData, flowType, waitListTempData }: FlowDetailParams,
  shown?: readonly FlowRecord[],
) => collectData ?? (flowType === 0 ? waitListTempData : shown);

/** What comes after the flow at a position of the list. */
export function nextStep(
  list: readonly FlowRecord[] | undefined,
  position: number,
  isFavourites: boolean,
): NextStep {
  const flow = list?.[position + 1];
  if (!flow?.taskID && (isFavourites || !flow?.taskId)) return { kind: 'end' };
  if (!flow.enabled) return { kind: 'notOnPhone' };
  if (!flow.url) return { kind: 'withoutAddress', flow };
  if (!flow.isArchitecture) return { kind: 'newPage', flow, isFormer: true };
  return isFavourites ? { kind: 'newPage', flow, isFormer: false } : { kind: 'here', flow };
}

/** What the page of the next flow is opened with: the same lists, one place further. */
export function paramsOfNext(params: FlowDetailParams, flow: FlowRecord, index: number) {
  const { waitListTempData, collectData, flowType } = params;
  const { waitListData, noticeListData, runningListData, completedListData, hangUpListData } = params;
  const lists = { waitListData, noticeListData, runningListData, completedListData, hangUpListData };
  return {
    title: '流程详情',
    waitListTempData,
    ...(collectData ? { collectData } : lists),
    index,
    data: flow,
    url: flow.url ?? '',
    taskID: flow.taskID || flow.taskId,
    flowType,
  };
}
