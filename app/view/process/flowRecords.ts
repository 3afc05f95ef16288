/** A workflow item as the server lists it. The detail page reads further fields. */
export interface FlowRecord {
  taskID: string;
  taskTitle?: string;
  /** Shown in place of `taskTitle` while the item is hung up. */
  title?: string;
  deliverTime?: string;
  /** How long the item has waited, in the server's words. */
  totalTime?: string;
  /** The app can show the item's form. */
  enabled?: boolean;
  /** The zero date while the item is unread. */
  readTime?: string;
  programName?: string;
  resourceID?: string;
  /** The item's form is being put up; `DeloyTips` says so in the server's words. */
  IsDeploy?: boolean;
  DeloyTips?: string;
  url?: string;
  collection?: 0 | 1;
  [field: string]: any;
}

/** Index of a list: to do, circulated for reading, in process, finished, hung up. */
export type FlowType = 0 | 1 | 2 | 3 | 4;

/** All of a list has been loaded. */
export type LastEvent = 'isWaitLast' | 'isNoticeLast' | 'isRunLast' | 'isCompLast' | 'isHangUpLast';

/** A list has grown by a page. */
export type ChangeEvent =
  'changeWaitData' | 'changeNoticeData' | 'changeRunData' | 'changeCompleteData' | 'changeHangUpData';

interface FlowTab {
  key: string;
  /** The server's name of the list. */
  type: string;
  /** Name of its rows in what the detail page gets. */
  data: keyof FlowLists;
  lastEvent: LastEvent;
  changeEvent: ChangeEvent;
}

/** The shown rows of each list, and all loaded items to do. */
export interface FlowLists {
  waitListData?: readonly FlowRecord[];
  waitListTempData?: readonly FlowRecord[];
  noticeListData?: readonly FlowRecord[];
  runningListData?: readonly FlowRecord[];
  completedListData?: readonly FlowRecord[];
  hangUpListData?: readonly FlowRecord[];
}

const tab = (
  key: string,
  type: string,
  data: keyof FlowLists,
  lastEvent: LastEvent,
  changeEvent: ChangeEvent,
): FlowTab => ({ key, type, data, lastEvent, changeEvent });

/** By flow type. */
export const flowTabs: readonly FlowTab[] = [
  tab('wait', 'task', 'waitListData', 'isWaitLast', 'changeWaitData'),
  tab('notice', 'notice', 'noticeListData', 'isNoticeLast', 'changeNoticeData'),
  tab('running', 'running', 'runningListData', 'isRunLast', 'changeRunData'),
  tab('completed', 'completed', 'completedListData', 'isCompLast', 'changeCompleteData'),
  tab('hangUp', 'suspend', 'hangUpListData', 'isHangUpLast', 'changeHangUpData'),
];

export const UNREAD_TIME = '0001-01-01T00:00:00';

/** In which the lists name an item that was read. */
export interface FlowRead {
  taskID: string;
  enabled: boolean;
  readTime: string;
  flowType: number;
}
