import type { MapPlace } from '@app/services/map';
import { findPlaces } from '@app/services/map/placeSearch';
import type { GeoPoint } from '@app/services/native/types';

/** What is looked for around a point: everything. */
const kinds =
  '美食$酒店$房地产$购物$生活服务$丽人$旅游景点$休闲娱乐$运动健身$教育培训$文化传媒$医疗$汽车服务$交通设施$金融$房地产$公司企业$政府机构';
const RADIUS = 1000;
const PAGE = 20;

/** Whatever there is around a point, the nearest first. */
export const placesAround = (center: GeoPoint, page: number, signal: AbortSignal): Promise<MapPlace[]> =>
  findPlaces({ words: kinds, center, radius: RADIUS, page, size: PAGE, signal });

export const textOf = ({ name, address }: MapPlace) => `${name ?? ''}${address ?? ''}`;

export function pointOf({ location, latitude, longitude }: MapPlace): GeoPoint | undefined {
  if (location) return { latitude: location.lat, longitude: location.lng };
  return latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
}

/** About 50 metres. */
const NEAR = 0.0005;
export const isNear = (one: GeoPoint, other: GeoPoint) =>
  Math.abs(one.latitude - other.latitude) < NEAR && Math.abs(one.longitude - other.longitude) < NEAR;

/**
 * The places with the chosen one at their head. The two services of the map write the same place differently: by its
 * address it is known again.
 */
export function withFirst(places: readonly MapPlace[], chosen?: MapPlace): readonly MapPlace[] {
  if (!chosen) return places;
  const isChosen = ({ uid, name, address }: MapPlace) =>
    chosen.uid ? uid === chosen.uid : name === chosen.name && address === chosen.address;
  const hasItsAddress = ({ address }: MapPlace) => !chosen.uid && !!address && address === chosen.address;
  const known = places.find(isChosen) ?? places.findLast(hasItsAddress);
  if (known) return [known, ...places.filter((place) => place !== known)];
  return chosen.address ? [chosen, ...places] : places;
}
