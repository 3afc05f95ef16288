declare module '@app/services/events' {
  interface AppEvents {
    RefreshMessage: void;
    /** The folded messages of the old list are to be shown. */
    RefreshMergeMessageData: void;
    refreshSystemMessage: void;
    refreshMeetingRemindListData: void;
    updatePlanIndex: void;
  }
}
