import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { mergeNotices, readRecord, recordKey, storeRecord, type VersionReply } from './noticeRecord';
import { syncScriptUpdate } from './scriptUpdate';
import { offerUpgrade, showWorkPassModal } from './upgrade';

const STORED_STATE = 'DeviceNotifiEnable';

let state: 'due' | 'running' | 'done' = 'due';

/** 2 stands for no change since the last check that was answered. */
async function notificationField(isEnabled: boolean): Promise<0 | 1 | 2> {
  const { storageUtil, publicToast } = globals;
  let known: unknown;
  try {
    known = Boolean(await storageUtil.getValue(STORED_STATE));
  } catch (error) {
    publicToast.log(`本地缓存未找到:${error}`);
  }
  storageUtil.removeKey(STORED_STATE).catch(publicToast.log);
  if (known === isEnabled) return 2;
  return isEnabled ? 1 : 0;
}

const askServer = (deviceNotifiEnable: number) =>
  new Promise<VersionReply | undefined>((resolve) => {
    const query = { system: Platform.OS, version: config.Version, deviceNotifiEnable };
    services.requestUtils.getTR(apiTableIndex.MainApi.checkAppVersionUrl, query, (ok, reply) =>
      resolve(ok ? reply : undefined),
    );
  });

async function takeReply(reply: VersionReply) {
  Object.assign(globals, {
    workPassmodalData: recordKey(),
    updateType: reply.updateType,
    useCodePush: reply.useCodePush,
    silentUpdate: reply.silentUpdate,
    isForceUpgrad: reply.isForceUpgrad,
  });
  if (reply.isNew && reply.useCodePush) void syncScriptUpdate(reply.updateType, reply.silentUpdate);
  const record = mergeNotices(await readRecord(), reply) ?? reply;
  await storeRecord(record);
  if (record.isNew) showWorkPassModal(record);
  else await offerUpgrade(record);
}

/** Over a greeting nothing else can be shown; it asks again when it is closed. */
const isGreeting = () => globals.showingModalPriority < 0;

/** Asks the server whether the app is current; once in a run, unless `again` is set. */
export async function appVersionCheck(again = false) {
  if (state === 'done' && again) state = 'due';
  // Without a session there is no answer.
  if (state !== 'due' || !globals.userInfo || isGreeting()) return;
  state = 'running';
  const isEnabled = await services.pushManager.areNotificationsEnabled().catch(() => false);
  const field = await notificationField(isEnabled);
  globals.shouldVersionCheck = false;
  const reply = await askServer(field);
  state = isGreeting() ? 'due' : 'done';
  if (state === 'due' || !reply || !globals.userInfo) return;
  globals.storageUtil.setKeyValue(STORED_STATE, isEnabled).catch(globals.publicToast.log);
  await takeReply(reply);
}
