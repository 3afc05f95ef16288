import { host, installHost } from '@app/services/native/host';
import { expect, test } from 'vitest';
import { locatePlace, MapSearchService, shortCityName } from '.';

test('a place is one fix and its address, with the city in short', async () => {
  const asked: unknown[] = [];
  installHost({
    Location: {
      getCurrentPosition: (success) =>
        success({ coords: { latitude: 39.9, longitude: 116.4, accuracy: 20 } }),
      stopObserving: () => asked.push('stop'),
      getCurrentPosition2() {},
    },
    MapSearch: {
      async reverseGeoCode(point) {
        asked.push(point);
        return { address: '北京市朝阳区', addressDetail: { city: '北京市' }, location: point };
      },
      poiSearchNearBy: async () => [],
    },
  });
  expect(await locatePlace()).toMatchObject({ address: '北京市朝阳区', city: '北京' });
  expect(await MapSearchService.reverseGeoCode()).toBeUndefined();
  expect(asked).toEqual(['stop', { latitude: 39.9, longitude: 116.4 }]);
  expect(['市北', '苏州市', '香港', ''].map(shortCityName)).toEqual(['市北', '苏州', '香港', '']);

  host.Location.getCurrentPosition = (_success, failure) => failure?.('denied');
  await expect(locatePlace()).rejects.toBe('denied');
});
