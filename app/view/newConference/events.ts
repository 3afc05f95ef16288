/** How a sign-in by code ended, in words for the user. */
interface MeetSignResult {
  title: string;
  /** The conference that the code named. */
  data_id: string;
}

declare module '@app/services/events' {
  interface AppEvents {
    /** A conference's code was scanned and sent. */
    meetSignModalShow: MeetSignResult;
  }
}
