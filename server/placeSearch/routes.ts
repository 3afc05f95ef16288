import { addressOf, searchPlaces } from '@phone/business/map/geography';
import type { Feature } from '../types';

/** The map provider's web service: another company's, which sees no session. */
const placeSearch: Feature = ({ open }) => {
  open('PlaceSearch', 'GET place/v2/search', ({ query }) => {
    const [latitude, longitude] = (query.location ?? '').split(',').map(Number);
    if (!query.query || !latitude || !longitude) return { status: 2, message: 'Parameter Invalid' };
    const size = Number(query.page_size) || 10;
    const from = (Number(query.page_num) || 0) * size;
    // All kinds are asked for.
    const places = searchPlaces('', { latitude, longitude }, Number(query.radius) || 1000);
    const results = places.slice(from, from + size).map((place) => ({
      uid: `${Math.round(place.latitude * 1e5)}-${Math.round(place.longitude * 1e5)}`,
      name: place.name,
      address: addressOf(place).address,
      location: { lat: place.latitude, lng: place.longitude },
      detail_info: { distance: place.distance },
    }));
    return { status: 0, message: 'ok', total: places.length, results };
  });
};
export default placeSearch;
