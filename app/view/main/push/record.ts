/** What a notification carries for the app. Every field may be missing. */
export interface PushKeyValue {
  /** Names what a tap opens. */
  action?: string;
  /** Argument of the action: an id, an encoded text or JSON, as the action has it. */
  bags?: any;
  /** Kind of a reminder, a health page or a meeting. */
  msgType?: string;
  /** JSON text {pt, url} of a reminder. */
  parameter?: string;
  /** 1: something to do; else something to read. */
  flowNoticeType?: number | string;
  messageId?: string;
  /** 1: a message of the customer service. */
  nim?: number | string;
  item?: { resourceID?: string; taskID?: string; [field: string]: any };
  [field: string]: any;
}

export const asRecord = (value: unknown): Record<string, any> =>
  (typeof value === 'string' ? JSON.parse(value) : value) ?? {};
