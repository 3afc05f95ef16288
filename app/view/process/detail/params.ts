import { type FlowLists, type FlowRecord, type FlowType, flowTabs } from '../flowRecords';

/** Parameters of the scene `flowDetail`. */
export interface FlowDetailParams extends FlowLists {
  /** Of the flow's form. */
  url: string;
  taskID: string;
  flowType?: FlowType;
  data?: FlowRecord;
  /** Place of the flow in its list. */
  index?: number;
  /** The list of favourites, when the flow was opened from there. */
  collectData?: readonly FlowRecord[];
  /** Opened from a message or a notification, which have no next flow. */
  isMessage?: boolean;
  /** The user leaves by the arrow or the back key. */
  messageRefresh?: () => void;
  /** False: without the action bar. */
  showMenuBar?: boolean | 0 | 1;
}

/** A flow whose list is not known, as in some notifications, counts as hung up. */
export const tabIndex = (flowType?: number) =>
  (flowType !== undefined && flowTabs[flowType] ? flowType : 4) as FlowType;
