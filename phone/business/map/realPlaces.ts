/*
 * Answers address and place questions through the shared map services and brings the results into
 * the shape that the native modules promise. The last address asked for is kept for the next call.
 */
import { addressAt } from '@app/services/map/addressAt';
import { findPlaces } from '@app/services/map/placeSearch';
import type { GeoPoint, MapSearchModuleFace } from '@app/services/native/types';

/**
 * Skips a leading province or region: 浙江省杭州市西湖区 gives 杭州市, and 北京市朝阳区 gives 北京市. Without a 市 it is
 * undefined.
 */
const cityIn = (address: string) => /^(?:.*?(?:省|自治区))?(.*?市)/.exec(address)?.[1];

/**
 * Keeps the promise, not the text, so calls made while the first is still waiting share its
 * request.
 */
let latest: { place: string; address: Promise<string> } | undefined;

/** What the group's own service calls a point. A map asks every few seconds: one that rests is asked about once. */
export async function addressOf(point: GeoPoint) {
  const { latitude, longitude } = point;
  // Some ten metres.
  const place = `${latitude.toFixed(4)},${longitude.toFixed(4)}`;
  if (latest?.place !== place) {
    const asked = { place, address: addressAt(point) };
    latest = asked;
    const forgetNothing = (address?: string) => {
      if (!address && latest === asked) latest = undefined;
    };
    // A failed or empty answer is dropped, so the next call asks again.
    asked.address.then(forgetNothing, () => forgetNothing());
  }
  const address = await latest.address;
  return { address, addressDetail: { city: cityIn(address) }, location: { latitude, longitude } };
}

export const searchNearBy: MapSearchModuleFace['poiSearchNearBy'] = async (request) => {
  const { keyword, radius, location: center, pageIndex: page = 0, pageCapacity: size = 20 } = request;
  const places = await findPlaces({ words: keyword.trim(), center, radius, page, size });
  // Places without a location are left out, so a page may hold fewer than its size.
  return places.flatMap(({ location, ...place }) =>
    location ? [{ ...place, latitude: location.lat, longitude: location.lng }] : [],
  );
};
