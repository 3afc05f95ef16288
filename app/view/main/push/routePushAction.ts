import { startInteraction } from '@app/components/kit/afterInteractions';
import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { customerServiceBridge } from '@app/services/native/customerServiceBridge';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { rememberPages } from '@app/services/router/rememberPage';
import { trackEventNames } from '@app/services/strings';
import dayjs from 'dayjs';
import type { PushKeyValue } from './record';
import { type AskedRoute, routes } from './routes';
import { openTarget, type Target } from './target';

function reportRead({ messageId }: PushKeyValue) {
  services.requestUtils.post({
    url: `${baseUrls.TRPlatApi}Tavrin.Report.LogCollect/pushmessage/UpdateCheckStatus`,
    body: {
      MessageId: messageId ?? '',
      UserId: globals.userInfo?.open_id ?? '',
      isChecked: true,
      CheckTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    },
  });
}

function askFirst({ ask, isBare, accepted, refused, failed }: AskedRoute, record: PushKeyValue) {
  // The user waits for the page: at a start the work tab draws its contents after it.
  const endInteraction = startInteraction();
  const isFree = rememberPages();
  const open = (target: Target) => {
    if (isFree()) openTarget(target);
    endInteraction();
  };
  services.requestUtils.get({
    ...ask(record),
    success: businessReply({
      isBare,
      accepted: (data, body) => open(accepted(data, record, body)),
      refused: (text, body) => {
        // A server that is out of order may say so with HTTP 200, too. That is no no.
        const isNo = body && (text || 'state' in body);
        open(failed && !isNo ? failed(record) : refused?.(text, body));
      },
    }),
    error: () => open(failed?.(record)),
  });
}

/** Opens what the record names. What cannot be read, or what this version lacks, opens nothing. */
function routePushAction(record: PushKeyValue) {
  const { action } = record;
  if (!action) return;
  host.Tracking.endDuration(globals.trackDurationGuid);
  globals.trackDurationGuid = host.Tracking.beginDuration(trackEventNames.Track_VodOror);
  if (!Object.hasOwn(routes, action)) return;
  const route = routes[action];
  if (typeof route === 'function') openTarget(route(record));
  else askFirst(route, record);
}

/** The window opens as the user last left it; without its records there is none. */
async function openCustomerService() {
  const [user, look, window] = [
    await globals.storageUtil.getValue('qiyuUserInfo'),
    await globals.storageUtil.getValue('qiyuCustomInfo'),
    await globals.storageUtil.getValue('qiyuWindowInfo'),
  ];
  await customerServiceBridge.setUserInfo(user);
  customerServiceBridge.setCustomUIConfig(look);
  customerServiceBridge.openServiceWindow({ ...window, robotFirst: true });
}

/** `data` is what came with the tapped notification, as a record or as its JSON text. */
export async function openNotification(data: unknown) {
  try {
    const message = typeof data === 'string' ? JSON.parse(data) : data;
    const record: PushKeyValue | undefined = message.keyValue || undefined;
    if (!record) return routePushAction(message);
    if (Number(record.nim) === 1) return await openCustomerService();
    reportRead(record);
    routePushAction(record);
  } catch (error) {
    globals.publicToast.log(error);
  }
}
