import { appConstants } from '@app/services/config';
import { eventBus } from '@app/services/events';
import type { IMToRNBusinessEvent } from '@app/services/native/types';
import type { PushMessage } from '@app/services/push/types';
import { services } from '@app/services/registry';
import { trackEventNames } from '@app/services/strings';
import { afterUnlock } from './afterUnlock';

let loading: Promise<typeof import('./routePushAction')> | undefined;

/** Opens notifications. A start has it there before the work tab is drawn, which would keep it waiting on a slow phone. */
export function loadRouting() {
  loading ??= import('./routePushAction').catch((error) => {
    loading = undefined;
    throw error;
  });
  return loading;
}

export const pushMessageHandler = {
  /** Opens what a tapped notification or a service message points to. */
  showMessageWhenBackstage({ data }: IMToRNBusinessEvent) {
    void afterUnlock(() => void loadRouting().then((routing) => routing.openNotification(data)));
  },

  /** A push message has arrived. */
  getPushMessage(message: PushMessage) {
    eventBus.emit(appConstants.Global_VodOrorMessage);
    if (message.keyValue?.action !== 'updatePassMessage') return;
    services.utils.sendEventFun(trackEventNames.Track_LoginRetPass);
    services.utils.showMessage('密码被修改,请重新登录', 2);
    services.router.jumpToLogin();
  },

  /** A notification was tapped. What it opens comes from the chat module. */
  showMessage({ keyValue }: PushMessage) {
    if (keyValue?.action === 'pelvaromail') eventBus.emit('Refresh_pelvaromail');
    if (keyValue?.action === 'flowPushNotification')
      void import('./flowSound').then(({ playFlowSound }) =>
        playFlowSound(Number(keyValue.flowNoticeType) === 1),
      );
  },
};

/** Follows the push module; the answer ends it. */
export function followPush() {
  const { pushManager } = services;
  const { getPushMessage, showMessage } = pushMessageHandler;
  pushManager.onReceiveMessage(getPushMessage);
  pushManager.onReceiveNotificationClick(showMessage);
  return () => {
    pushManager.removeReceiveMessage(getPushMessage);
    pushManager.removeReceiveNotificationClick(showMessage);
  };
}
