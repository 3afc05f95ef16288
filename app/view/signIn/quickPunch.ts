import { CustomerResearchApi } from '@app/services/api/CustomerResearchApi';
import { SignInApi } from '@app/services/api/SignInApi';
import { globals } from '@app/services/globals';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import { ask, Refusal, SessionEnded } from '@app/services/request/ask';
import { coordinate, findPlace, type LocatedAddress, mapType } from './place';

export interface QuickPunchReply {
  /** The server has recorded the punch. */
  isRedirect?: boolean;
  currentTime?: string;
  /** Truthy at the end of work. */
  punchType?: number | string;
  /** Why it was not recorded. */
  msg?: string;
}

/** Why the server has not recorded a punch; nothing when it has. */
export const problemOf = (reply?: QuickPunchReply) =>
  reply?.isRedirect === false ? reply.msg || '打卡失败，请稍后重试' : undefined;

type Callback = (reply: any) => void;

/** Stored once the clock-in page has been opened on this phone: before, nobody expects to be located. */
export const PERMISSION_KEY = 'locationPermission';
const CITY_KEY = 'Global_City';

async function mayLocate() {
  const known = await globals.storageUtil.getValue<boolean>(PERMISSION_KEY).catch(() => undefined);
  if (known === undefined || known === null) return false;
  return !known || (await PermissionsManager.getPermissionStatus('location')) === 'authorized';
}

/** Remembers the city, and tells the server when it is another one. */
async function noteCity(city: string) {
  const known = await globals.storageUtil.getValue<string>(CITY_KEY).catch(() => undefined);
  if (known === '' || known === city || !city) return;
  await globals.storageUtil.setKeyValue(CITY_KEY, city);
  if (known) await ask({ url: `${CustomerResearchApi.changeCity}${encodeURIComponent(city)}` });
}

export const punchRequest = (
  { latitude, longitude, address }: Omit<LocatedAddress, 'city'>,
  isQuick: boolean,
) => ({
  Address: address,
  Lat: coordinate(latitude),
  Lng: coordinate(longitude),
  IsUnusual: false,
  UnusualType: '',
  UnusualDesc: '',
  IsQuickPunch: isQuick,
  MapType: mapType(),
});

export const punchLocationService = {
  /**
   * "punch": clocks in without the page, when the server's rules allow it. The callback gets its answer, or false when
   * the request failed, and nothing at all when there was no reason to ask. "requestData": gets the city, or false.
   */
  async getLocation(mode: 'punch' | 'requestData', callback: Callback) {
    try {
      const place = (await mayLocate()) ? await findPlace() : undefined;
      if (place?.city) void noteCity(place.city).catch(() => {});
      if (mode === 'requestData') return callback(place?.city || false);
      if (!place?.address) return;
      const body = punchRequest(place, true);
      const url = SignInApi.getGreatCircleDistance;
      const reply = await ask<QuickPunchReply>({ url, by: 'post', body });
      if (reply) callback(reply);
    } catch (problem) {
      if (problem instanceof SessionEnded) return;
      // A refused punch needs no word: the user did nothing.
      if (mode === 'requestData' || (problem instanceof Refusal && !problem.body)) callback(false);
    }
  },
};
