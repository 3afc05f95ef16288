import type { MapPlace } from '@app/services/map';
import type { ChangeEvent, FlowRead, FlowRecord, FlowType, LastEvent } from './flowRecords';

declare module '@app/services/events' {
  interface AppEvents extends Record<LastEvent, true>, Record<ChangeEvent, readonly FlowRecord[]> {
    /** An item was read; or the address picker, which shares the name, looks around a place. */
    refreshData: FlowRead | MapPlace;
    /** An item was marked as a favourite, or no longer. */
    backUpdata: { type: FlowType; taskID: string; isCollection: 0 | 1 };
    /** The user has dealt with an item: it is in another list now. */
    flowHandled: { taskID: string; flowType: FlowType };
    /** Asks whether all of a list has been loaded; the answer comes as its `lastEvent`. */
    catchData: string;
    /** Number of items to do. */
    updateWaitDataCount: number | undefined;
  }
}
