/*
 * Finds where the phone is and names places for the app, in the coordinates that the group's maps
 * use. findPosition is the common path: it checks the permission, asks through positionSwitch, and
 * adds an address if one can be had. The methods of Location differ only in how they deliver its
 * result, by callback or as an event. Addresses and searches come from realPlaces with real
 * servers and from the made-up geography without them; both modules are loaded when first needed.
 */
import { eventBus } from '@app/services/events';
import type { GeoPoint, LocationModuleFace, MapSearchModuleFace, Position } from '@app/services/native/types';
import { noteGranted, Permissions } from '../../permissions';
import { positionSwitch } from '../../position';
import { isHandset } from '../../profile';
import { hasRealServers } from '../../realServers';

/** The head office: where a phone on a desk is, as long as nobody carries it elsewhere. */
const office: GeoPoint = { latitude: 39.9087, longitude: 116.4605 };

const isAtOffice = () => !isHandset && !hasRealServers();

export function placeOnDesk() {
  if (isAtOffice()) positionSwitch.answer(office);
}

/** A browser counts in WGS-84, the group's maps, places and addresses in BD-09: up to a kilometre apart. */
async function onMaps({ latitude, longitude }: GeoPoint): Promise<GeoPoint> {
  const { BD09, GCJ02, transform, WGS84 } = (await import('gcoord')).default;
  // gcoord takes and returns longitude first, the reverse of the order in which GeoPoint is
  // written here.
  const shifted = transform([longitude, latitude], WGS84, GCJ02);
  // Abroad there is only one system.
  if (shifted[0] === longitude && shifted[1] === latitude) return { latitude, longitude };
  const [east, north] = transform(shifted, GCJ02, BD09);
  return { latitude: north, longitude: east };
}

const WAIT_MS = 10_000;
const NOT_ALLOWED = '没有定位权限';

/**
 * On a desk without real servers a failed request still gives the office; elsewhere it rejects,
 * with a text of its own for a refused permission.
 */
function askBrowser(): Promise<GeoPoint & { accuracy?: number }> {
  return new Promise((resolve, reject) => {
    const failed = ({ code, PERMISSION_DENIED }: GeolocationPositionError) =>
      isAtOffice()
        ? resolve(office)
        : reject(new Error(code === PERMISSION_DENIED ? NOT_ALLOWED : '定位失败'));
    navigator.geolocation.getCurrentPosition(
      ({ coords }) =>
        onMaps(coords).then((point) => resolve({ ...point, accuracy: coords.accuracy }), reject),
      failed,
      { enableHighAccuracy: true, timeout: WAIT_MS },
    );
  });
}

const geography = () => import('./geography');
const addressOf = async (point: GeoPoint) =>
  (await (hasRealServers() ? import('./realPlaces') : geography())).addressOf(point);

export async function findPosition(): Promise<Position> {
  // Stands before the switch, so a refused permission fails without asking for a position.
  if (['denied', 'restricted'].includes(await Permissions.getPermissionStatus('location')))
    throw new Error(NOT_ALLOWED);
  const point = await positionSwitch.ask(askBrowser);
  // Reached only when a position has come.
  noteGranted('location');
  // Where the phone is counts without a name, too.
  const place = await addressOf(point).catch(() => undefined);
  // The 20 is only a default: an accuracy in the point overwrites it, while the office has none
  // and keeps it.
  return {
    coords: { accuracy: 20, ...point, address: place?.address, city: place?.addressDetail.city },
    timestamp: Date.now(),
  };
}

const textOf = (error: any) => String(error?.message ?? error);

export const Location: LocationModuleFace = {
  getCurrentPosition(success, failure) {
    // Without a failure callback the error is dropped silently.
    findPosition().then(success, (error) => failure?.(error));
  },
  stopObserving() {},
  getCurrentPosition2() {
    // Success and failure go out under the same event name; listeners tell them apart by
    // authorization.
    findPosition().then(
      ({ coords }) => eventBus.emit('position', { authorization: true, coords }),
      (error) => eventBus.emit('position', { authorization: false, error: textOf(error) }),
    );
  },
};

/** Metres. */
const FURTHER = 3000;

export const MapSearch: MapSearchModuleFace = {
  reverseGeoCode: addressOf,
  async poiSearchNearBy(request) {
    if (hasRealServers()) return (await import('./realPlaces')).searchNearBy(request);
    const { keyword, radius, location, pageIndex = 0, pageCapacity = 20 } = request;
    const { addressOf, searchPlaces } = await geography();
    // Pages count from 0: page 2 with 20 places each starts at place 40.
    const from = pageIndex * pageCapacity;
    const search = (within: number) => searchPlaces(keyword.trim(), location, within);
    // The wider search depends on the whole result, not on the page asked for, so later pages of a
    // search use the same radius as the first.
    const near = search(radius);
    // Whoever writes a name wants that place, also a few streets on.
    return (near.length ? near : search(Math.max(radius, FURTHER)))
      .slice(from, from + pageCapacity)
      .map((place) => ({ ...place, address: addressOf(place).address }));
  },
};
