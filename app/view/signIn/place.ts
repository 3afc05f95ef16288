import { globals } from '@app/services/globals';
import { findPosition, MapSearchService, shortCityName } from '@app/services/map';
import { addressAt } from '@app/services/map/addressAt';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import type { GeoPoint } from '@app/services/native/types';

export interface LocatedAddress {
  latitude: number;
  longitude: number;
  address: string;
  city: string;
  /** Where the map has this address; only of the first provider. */
  onMap?: GeoPoint;
}

/** Some users have the other map provider, whose positions come without an address: a service of the group knows it. */
export const usesOtherMap = () => !!globals.userInfo && !globals.userInfo.isBaidu;
export const mapType = () => (usesOtherMap() ? 1 : 0);

const why = '定位权限使用说明:\n定位权限用于签到打卡功能的使用，请同意授权该权限';

/** Asks for the right to locate the phone, also somebody who has refused it before. */
export const askToLocate = (tell: (text: string) => void) => PermissionsManager.ensure('location', why, tell);

/** A coordinate as the server takes it: the first twelve signs of its text. */
export const coordinate = (value: number) => Number(String(value).slice(0, 12));

/** Where the phone is; rejects when it cannot tell. */
export async function findPlace(): Promise<LocatedAddress> {
  const coords = await findPosition();
  const { latitude, longitude } = coords;
  if (usesOtherMap()) {
    return { latitude, longitude, address: await addressAt(coords), city: coords.city ?? '' };
  }
  const found = await MapSearchService.reverseGeoCode({ latitude, longitude });
  return {
    latitude,
    longitude,
    address: found?.address ?? '',
    city: shortCityName(found?.addressDetail?.city ?? ''),
    onMap: found?.location,
  };
}
