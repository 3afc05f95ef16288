import { globals } from '@app/services/globals';
import { LocationService, MapSearchService } from '@app/services/map';
import type { Position } from '@app/services/native/types';

/** Where an investigation takes place, as the user has confirmed it on this phone. */
interface InvestAddressEntry {
  code: string;
  address: string;
}

const KEY = 'addressInvestList';

const places = (): Promise<InvestAddressEntry[]> =>
  globals.storageUtil.getValue<InvestAddressEntry[]>(KEY).then(
    (stored) => stored ?? [],
    () => [],
  );

export const placeOf = async (code?: string) =>
  (await places()).find((place) => place.code === code)?.address;

export async function keepPlace(code: string, address: string) {
  const others = (await places()).filter((place) => place.code !== code);
  await globals.storageUtil.setKeyValue(KEY, [...others, { address, code }]);
}

/** Where the phone is; nothing when that has no address. */
export async function locate(): Promise<string | undefined> {
  const { coords } = await new Promise<Position>((resolve, reject) => {
    LocationService.getCurrentPosition(resolve, reject);
  });
  LocationService.stopObserving();
  const { address, latitude, longitude } = coords;
  return address || (await MapSearchService.reverseGeoCode({ latitude, longitude }))?.address;
}
