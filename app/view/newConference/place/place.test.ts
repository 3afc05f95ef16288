/*
 * Checks the coordinate conversion and the generated map links as plain values, with no map app or
 * device involved. The cases for links flatten the lists of both platforms into one array of
 * addresses, so the expected lists have to keep that order: Android first, then iOS. The labels
 * are dropped on the way and are not compared.
 */
import { expect, test } from 'vitest';
import { bd09ToGcj02 } from './bd09';
import { type AppLinks, markerLinks, navigationLinks, routeLinks } from './mapLinks';

// The conversion works with floating point trigonometry, so the result is compared as text with
// six decimals, which is about a tenth of a metre.
test('a position of BD-09 is handed on in GCJ-02', () => {
  const { longitude, latitude } = bd09ToGcj02(116.404, 39.915);
  expect([longitude.toFixed(6), latitude.toFixed(6)]).toEqual(['116.397627', '39.908657']);
});

/**
 * The title holds "#" and "&" on purpose: the navigation case expects them as %23 and %26.
 */
const hall = { lat: 30.25, lng: 120.22, type: 'gcj02', title: '3#楼 A&B厅' };
/**
 * A start carries no type of its own. In the bus case the links still say dev=0, which comes from
 * hall, so both points have to be in the target's system.
 */
const gate = { lat: 30.1, lng: 120.1, title: '东门' };
const linksOf = ({ android, ios }: AppLinks) => [...android, ...ios].map(([, link]) => link);

// The builders run while this table is put together, so an exception in one of them stops the
// whole file and not just its own case. The first cell fills the %s of the test name.
test.each([
  [
    'navigation',
    navigationLinks(hall, 'Office'),
    [
      'androidamap://navi?sourceApplication=Office&poiname=3%23楼 A%26B厅&lat=30.25&lon=120.22&dev=0',
      'bdapp://map/direction?origin=&destination=30.25,120.22&mode=driving&coord_type=gcj02&src=Office',
      'iosamap://navi?sourceApplication=Office&poiname=3%23楼 A%26B厅&lat=30.25&lon=120.22&dev=0',
      'baidumap://map/direction?origin=&destination=30.25,120.22&mode=driving&coord_type=gcj02&src=Office',
      'https://maps.apple.com/?ll=30.25,120.22&q=3%23楼 A%26B厅&dirflg=d',
    ],
  ],
  [
    'a marker in WGS-84',
    markerLinks({ ...hall, type: '' }, '会场', '一层', 'Office'),
    [
      'androidamap://viewMap?sourceApplication=Office&poiname=会场&lat=30.25&lon=120.22&dev=1',
      'bdapp://map/marker?location=30.25,120.22&coord_type=wgs84&title=会场&content=一层&src=Office',
      'iosamap://viewMap?sourceApplication=Office&poiname=会场&lat=30.25&lon=120.22&dev=1',
      'baidumap://map/marker?location=30.25,120.22&coord_type=wgs84&title=会场&content=一层&src=Office',
      'https://maps.apple.com/?ll=30.25,120.22&q=会场',
    ],
  ],
  [
    'a way by bus',
    routeLinks(gate, { ...hall, title: '会场' }, 'bus', 'Office'),
    [
      'androidamap://route?sourceApplication=Office&slat=30.1&slon=120.1&sname=东门&dlat=30.25&dlon=120.22&dname=会场&dev=0&m=0&t=1',
      'bdapp://map/direction?origin=30.1,120.1&destination=30.25,120.22&mode=transit&coord_type=gcj02&src=Office',
      'iosamap://path?sourceApplication=Office&slat=30.1&slon=120.1&sname=东门&dlat=30.25&dlon=120.22&dname=会场&dev=0&t=1',
      'baidumap://map/direction?origin=30.1,120.1&destination=30.25,120.22&mode=transit&coord_type=gcj02&src=Office',
      'https://maps.apple.com/?ll=30.25,120.22&q=会场&dirflg=r',
    ],
  ],
])('links for %s', (_, links, expected) => {
  expect(linksOf(links)).toEqual(expected);
});

test('a way from where the phone is names no start', () => {
  // The first two entries are the Android links, hence t=4 for walking below; the iOS link would
  // carry t=2.
  const [first, second] = linksOf(routeLinks(undefined, hall, 'walk', 'Office'));
  expect(first).toContain('&slat=&slon=&sname=&dlat=30.25');
  expect(first).toContain('&t=4');
  expect(second).toContain('?origin=&destination=30.25,120.22&mode=walking');
});
