import { jumpToPage } from '@app/services/router/jumpToPage';
import { eventBus } from '../events';
import { globals } from '../globals';
import { LocationService } from '../map';
import { host } from '../native/host';
import type { PickedPerson } from '../native/types';
import { services } from '../registry';
import { updateUserInfo } from '../session/userInfo';
import { PER_ACCOUNT } from '../storage/userCacheCleaner';
import {
  type Answer,
  answerTo,
  hasChannel,
  openChannel,
  type TinyApiRequest,
  type TinyCall,
} from './answers';
import { readHostData } from './hostData';
import { cancelUploads, chooseAndUpload, uploadCover } from './video';

export { hearChannel } from './answers';

const personOf = ({ displayName, name, id, code, objectType, uid }: PickedPerson) => ({
  name: displayName || name,
  id: id || code,
  objectType,
  uid,
});

/** Lets the user do something on one of the app's own screens, which lie behind the program until then. */
function askOnScreen(scene: string, callbackName: string, answer: Answer) {
  const callback = (result: unknown) => {
    answer({ result });
    services.miniProgramBridge.bringRnToBack();
  };
  if (!jumpToPage(scene, { [callbackName]: callback })) return;
  setTimeout(() => services.miniProgramBridge.bringRnToFront(), 100);
}

const isAppKey = (key: string) => key.startsWith('Global_') || PER_ACCOUNT.includes(key);

/** Keeps a program's own record, such as the mood of a day for the side menu. Those of the app are not its to change. */
async function keepRecord(data: Record<string, unknown> = {}) {
  const key = String(data.key ?? '');
  if (!key || isAppKey(key)) return;
  // What a program has stored names its key; anything else there is the app's.
  const kept = await globals.storageUtil.changeValue(key, (stored) =>
    stored === undefined || stored?.key === data.key ? data : stored,
  );
  if (kept === data) eventBus.emit('refreshMoodCalendar');
}

const openTestChannel: TinyCall = (_request, answer, callbackid) =>
  openChannel(callbackid, ({ payload }, send) => {
    if (payload === 'channel init') return;
    const count = payload?.testCount ?? '';
    if (count !== '' && count < 0) answer({ result: 'I am rn callback' });
    else send({ eventName: 'echo', eventData: `I am rn 收到${count}` });
  });

/** What a mini program can ask of the app. */
const tinyCalls: Record<string, TinyCall> = {
  'rn-test-channel': openTestChannel,
  'rn-open-contacts': ({ currentSelection, multipleSelection, organizationSelection }, answer) =>
    services.utils.selectUsers({ currentSelection, multipleSelection, organizationSelection }, (persons) =>
      answer({ result: persons.map(personOf) }),
    ),
  'rn-refresh-labelNum': () => eventBus.emit('refreshButtonCardNum'),
  'rn-refresh-commonWork': () => {
    if (globals.userInfo) updateUserInfo({ circleCount: 0 });
    eventBus.emit('Refresh_CommonWork');
  },
  'rn-record-durationStart': ({ eventName }, answer) =>
    answer({ result: host.Tracking.beginDuration(eventName) }),
  'rn-record-durationEnd': ({ durationTrackId }, answer) => {
    host.Tracking.endDuration(durationTrackId);
    answer({ result: durationTrackId });
  },
  'rn-record-func': ({ eventName }) => host.Tracking.trackFunction(eventName),
  'rn-get-currentLocation': (_request, answer) =>
    LocationService.getCurrentPosition((result) => answer({ result })),
  'rn-getHostAppData': ({ miniAppId, scope }, answer) => answer(readHostData(miniAppId, scope)),
  'rn-enterpriseCircle-addDynamic': (_request, answer) =>
    askOnScreen('publishDynamic', 'refreshCallback', answer),
  'rn-chooseVideo-upload': chooseAndUpload,
  'rn-image-upload': uploadCover,
  'rn-chooseVideo-upload-cancel': cancelUploads,
  'rn-scanCode': (_request, answer) => askOnScreen('aIScanCode', 'resultCallback', answer),
  'rn-mpaas-to-rn': ({ data }) => keepRecord(data),
};

/** A call that fails before its work starts gets no answer. */
export async function answerCall({ callbackid, data }: { callbackid: string; data: TinyApiRequest }) {
  if (hasChannel(callbackid) || !Object.hasOwn(tinyCalls, data?.api)) return;
  try {
    await tinyCalls[data.api](data, answerTo(callbackid), callbackid);
  } catch (error) {
    globals.publicToast.log(data.api, error);
  }
}
