export interface QuickPunchReply {
  isRedirect?: boolean;
  currentTime?: string;
  punchType?: number | string;
}

export const punchLocationService = {
  /** Locates the phone and tries a quick clock-in; false when there was none. */
  getLocation(_mode: 'punch', callback: (reply: QuickPunchReply | false) => void) {
    callback(false);
  },
};
