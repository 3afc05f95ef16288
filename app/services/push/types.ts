export interface PushMessage {
  [field: string]: any;
}
export type PushHandler = (message: PushMessage) => void;

export interface PushManager {
  register(accessToken: string, userId: string): void;
  bindingUser(accessToken: string): Promise<unknown>;
  unBindingUser(): Promise<unknown>;
  /** 1 on, 2 off. */
  pushSetting(value: 1 | 2, accessToken: string): Promise<unknown>;
  unregister(): Promise<void>;
  cleanListeners(): void;
  addPushEventListener(event: string, handler: PushHandler): void;
  removePushEventListener(event: string, handler: PushHandler): void;
  /** `data` is JSON text on Android and a record on iOS. */
  parseNotification(data: any, event: string): PushMessage;
  onReceiveNotification(handler: PushHandler): void;
  removeReceiveNotification(handler: PushHandler): void;
  onReceiveNotificationClick(handler: PushHandler): void;
  removeReceiveNotificationClick(handler: PushHandler): void;
  onReceiveMessage(handler: PushHandler): void;
  removeReceiveMessage(handler: PushHandler): void;
  areNotificationsEnabled(): Promise<boolean>;
  startNotificationSettings(): void;
}
