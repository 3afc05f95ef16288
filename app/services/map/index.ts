import { host } from '../native/host';
import type { GeoPoint, LocationModuleFace, MapSearchModuleFace, Position } from '../native/types';

const UserTrackingMode = { ModeNone: 0, ModeFollow: 1, ModeFollowWithHeading: 2 } as const;
export const MapTypes = { NONE: 0, NORMAL: 1, SATELLITE: 2 } as const;

/** A place as the searches on the map know it. */
export interface MapPlace extends Partial<GeoPoint> {
  uid?: string;
  name?: string;
  address?: string;
  /** The web service has the coordinates here. */
  location?: { lat: number; lng: number };
}

export const LocationService: LocationModuleFace = {
  getCurrentPosition: (success, failure) => host.Location.getCurrentPosition(success, failure),
  stopObserving: () => host.Location.stopObserving(),
  getCurrentPosition2: () => host.Location.getCurrentPosition2(),
};

export const MapSearchService = {
  /** Without a point there is no answer. */
  reverseGeoCode: async (point?: GeoPoint | null) =>
    point ? host.MapSearch.reverseGeoCode(point) : undefined,
  poiSearchNearBy: async (...[request]: Parameters<MapSearchModuleFace['poiSearchNearBy']>) =>
    host.MapSearch.poiSearchNearBy(request),
};

/** The name under which the app knows a city: 北京市 is 北京. */
export const shortCityName = (city: string) =>
  city.indexOf('市') > 0 ? city.slice(0, city.indexOf('市')) : city;

/** Where the phone is; rejects when it cannot tell. */
export async function findPosition(): Promise<Position['coords']> {
  try {
    const { coords } = await new Promise<Position>((resolve, reject) => {
      LocationService.getCurrentPosition(resolve, reject);
    });
    return coords;
  } finally {
    LocationService.stopObserving();
  }
}

/** The same as its address and city; nothing when the point has no address. */
export async function locatePlace() {
  const { latitude, longitude } = await findPosition();
  const place = await MapSearchService.reverseGeoCode({ latitude, longitude });
  return place && { ...place, city: shortCityName(place.addressDetail?.city ?? '') };
}

/** Position, addresses and map of the default provider. */
export const mapLocationFacade = {
  LocationService,
  MapSearchService,
  MapTypes,
  UserTrackingMode,
  get TavrinMapView() {
    return host.views.TavrinMapView;
  },
};
