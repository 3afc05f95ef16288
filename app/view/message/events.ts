declare module '@app/services/events' {
  interface AppEvents {
    RefreshMessage: void;
    /** Code of a message that the user opened or answered. */
    messageRead: string;
    /** The folded messages of the old list are to be shown. */
    RefreshMergeMessageData: void;
    refreshSystemMessage: void;
    refreshMeetingRemindListData: void;
  }
}
