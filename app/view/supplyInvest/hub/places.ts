import { globals } from '@app/services/globals';
import { findPosition, MapSearchService } from '@app/services/map';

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

export const keepPlace = (code: string, address: string) =>
  globals.storageUtil.changeValue<InvestAddressEntry[]>(KEY, (stored) => [
    ...(stored ?? []).filter((place) => place.code !== code),
    { address, code },
  ]);

/** Where the phone is; nothing when that has no address. */
export async function locate(): Promise<string | undefined> {
  const { address, latitude, longitude } = await findPosition();
  return address || (await MapSearchService.reverseGeoCode({ latitude, longitude }))?.address;
}
