import type { SentActivity } from './activities';

declare module '@app/services/events' {
  interface AppEvents {
    /** An activity was changed: the record as it was sent. */
    refreshHomeListData: SentActivity;
    /** So many were enrolled. */
    addEnrollData: { ActivityCode: string; applyCount: number };
    cancelEnrollData: { ActivityCode: string };
    refreshFollowData: { ActivityCode: string; isFollow: boolean };
    /** The activity that is shown has changed. */
    updateDataDetail: void;
    /** The numbers on the organiser's card may have changed. */
    updateDataApply: void;
  }
}
