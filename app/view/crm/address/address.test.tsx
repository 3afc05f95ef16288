/*
 * Checks how the address picker orders its places and how it behaves on the page, against a test
 * server for the place search. The page tests start with openPicker, which puts the picker on top
 * of an empty start scene, so a confirmed address shows as one call of setAddress and a return to
 * 'start'. Expected places are computed with searchPlaces, and the server log tells which points
 * were asked about. Faults are set with failNext before the step that is to meet them.
 */
import { globals } from '@app/services/globals';
import { type MapPlace, mapLocationFacade } from '@app/services/map';
import { addressOf, searchPlaces } from '@phone/business/map/geography';
import { phoneControls } from '@phone/controls';
import { mouse } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearFaults, failNext, letGo, serverLog } from '@tests/server';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { withFirst } from './places';
import { addressScenes } from './scenes';

/**
 * A click on a locator that matches several elements is refused, so the last exact match is taken.
 */
const text = (wanted: string) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string) => text(wanted).click();
const scene = () => globals.myActions.currentScene;

const here = { latitude: 39.9087, longitude: 116.4605 };
/**
 * Computed rather than written out, with the address that addressOf gives, because the rows are
 * compared by name and address. The tests reach up to around[5], so at least six places must be
 * found.
 */
const around = searchPlaces('', here, 300).map((place) => ({ ...place, address: addressOf(place).address }));
const textOf = ({ name, address }: MapPlace) => `${name}${address}`;

const chosen = () => page.getByRole('button', { pressed: true });
/**
 * Anchored at both ends: the pressed row must hold this name and address and nothing more, with
 * any white space between them.
 */
const choice = (place: MapPlace) =>
  expect.element(chosen()).toHaveTextContent(new RegExp(`^${place.name}\\s*${place.address}$`));

async function searchFor(name: string) {
  await page.getByPlaceholder('搜索地点').fill(name);
  await userEvent.keyboard('{Enter}');
}

/**
 * Shared by the page tests, so openPicker clears the calls that an earlier test left.
 */
const setAddress = vi.fn();
async function openPicker() {
  setAddress.mockClear();
  // Set before the scene opens, because the first search already uses this position.
  phoneControls.position.answer(here);
  await showScenes([{ key: 'start', component: async () => () => null }, ...addressScenes]);
  globals.myActions.jump('selectAddress', { setAddress });
}
afterEach(() => phoneControls.reset());

/**
 * The hotel and the bank share an address and the park has none, which separates matching by uid,
 * by name and address together, and by address alone.
 */
const hotel = { uid: '1', name: '酒店', address: '东街1号' };
const bank = { uid: '2', name: '银行', address: '东街1号' };
const park = { uid: '3', name: '公园' };
test.each<[string, MapPlace | undefined, string[]]>([
  ['nothing was chosen', undefined, ['酒店', '银行', '公园']],
  ['a place of the list, whose neighbours share its address', hotel, ['酒店', '银行', '公园']],
  ['one without an address', park, ['公园', '酒店', '银行']],
  [
    'one that is no longer among them',
    { ...hotel, uid: '4', name: '书店' },
    ['书店', '酒店', '银行', '公园'],
  ],
  ['a place of the search by name', { name: '酒店', address: '东街1号' }, ['酒店', '银行', '公园']],
  ['one that is called otherwise here', { name: '支行', address: '东街1号' }, ['银行', '酒店', '公园']],
  ['one that is unknown here', { name: '码头', address: '河边' }, ['码头', '酒店', '银行', '公园']],
])('the list begins with what was chosen: %s', (_, place, names) => {
  // For 支行 at 东街1号 there is no uid and no namesake, and two places have its address; the later
  // one, 银行, is taken and moves to the head, giving 银行, 酒店, 公园.
  expect(withFirst([hotel, bank, park], place).map(({ name }) => name)).toEqual(names);
});

test('a tapped place stays the choice when the map has moved there, and when it cannot be asked about', async () => {
  await openPicker();
  await choice(around[0]);
  await press(around[3].name);
  await choice(around[3]);
  const asked = await serverLog('place/v2/search');
  // Exactly two requests, each for page 0: one at the phone's position and one at the tapped
  // place.
  expect(asked.map(({ query }) => [query.page_num, query.location])).toEqual([
    ['0', '39.9087,116.4605'],
    ['0', `${around[3].latitude},${around[3].longitude}`],
  ]);
  // The place search belongs to a map service, which must not be sent the app's own authorization.
  expect(asked[0].headers).not.toHaveProperty('authorization');

  // A row further down may ask for the next places first.
  await failNext('place/v2/search', { times: 9, body: { status: 302, message: '天配额超限' } });
  await press(around[5].name);
  await sees('查询失败，请重试');
  // Up to nine requests were set to fail, so the rest must be cleared before the retry can
  // succeed.
  await clearFaults();
  await press('查询失败，请重试');
  await choice(around[5]);
  await press('确定');
  expect(setAddress.mock.calls).toEqual([[textOf(around[5])]]);
  expect(scene()).toBe('start');
});

test('a place that a search has found is handed back; the back key closes what was found, twice the page', async () => {
  await openPicker();
  await choice(around[0]);
  const [found] = searchPlaces('公园', here, 3000);
  await searchFor(found.name);
  await press(addressOf(found).address);
  await choice({ ...found, address: addressOf(found).address });
  await press('确定');
  expect(setAddress.mock.calls).toEqual([[found.name + addressOf(found).address]]);

  globals.myActions.jump('selectAddress', { setAddress });
  // The first press of the back key leaves the picker open; after the same search is run again,
  // the second one ends at 'start'.
  for (const left of ['selectAddress', 'start']) {
    await searchFor(found.name);
    await sees(addressOf(found).address);
    phoneControls.pressBack();
    await expect.poll(scene).toBe(left);
  }
});

test('without a choice the address of the form stays', async () => {
  // Set before the picker opens, since opening already sends the search. The answer is held until
  // letGo, so the confirmation happens while no place is known, and the late answer must not call
  // setAddress either.
  await failNext('place/v2/search', { isHeld: true });
  await openPicker();
  await press('确定');
  expect(scene()).toBe('start');
  await letGo();
  expect(setAddress).not.toHaveBeenCalled();
});

test('right after the map was moved, what lies there now is handed back, and nothing when nobody knows it', async () => {
  await openPicker();
  await choice(around[0]);
  // Confirms while the search at the new centre is still held, so the picker has to wait for the
  // answer instead of using the place it showed before.
  const moveAndConfirm = async (fault: object) => {
    await failNext('place/v2/search', { isHeld: true, ...fault });
    await mouse.drag(document.querySelector('.map')!, { dx: 120, dy: 30 });
    await press('确定');
    await letGo();
  };
  await moveAndConfirm({ status: 500 });
  await sees('查询失败，请重试');
  expect(scene()).toBe('selectAddress');
  await moveAndConfirm({});
  await expect.poll(scene).toBe('start');
  // Where the drag ends is not known beforehand, so the expected place is worked out from the
  // point in the last request.
  const { location } = (await serverLog('place/v2/search')).at(-1)!.query;
  const [latitude, longitude] = location.split(',').map(Number);
  const [nearest] = searchPlaces('', { latitude, longitude }, 1000);
  // A single call also proves that the failed attempt before it handed nothing back.
  expect(setAddress.mock.calls).toEqual([[nearest.name + addressOf(nearest).address]]);
});

test('after a failure the next tap asks again, in place of handing back where the map was before', async () => {
  await openPicker();
  await choice(around[0]);
  // Only the search after the drag fails; the one that the confirming tap sends is answered.
  await failNext('place/v2/search', { status: 500 });
  await mouse.drag(document.querySelector('.map')!, { dx: 120, dy: 30 });
  await sees('查询失败，请重试');
  await press('确定');
  await expect.poll(scene).toBe('start');
  const { location } = (await serverLog('place/v2/search')).at(-1)!.query;
  const [latitude, longitude] = location.split(',').map(Number);
  const [nearest] = searchPlaces('', { latitude, longitude }, 1000);
  expect(setAddress.mock.calls).toEqual([[nearest.name + addressOf(nearest).address]]);
});

test('where there is no place, the former one is not handed back', async () => {
  await openPicker();
  await choice(around[0]);
  await failNext('place/v2/search', { times: 9, body: { status: 0, results: [] } });
  await mouse.drag(document.querySelector('.map')!, { dx: 120, dy: 30 });
  await sees('无结果');
  // Counted before the tap, to show that confirming sends exactly one more request and does not
  // fall back to around[0].
  const asked = (await serverLog('place/v2/search')).length;
  await press('确定');
  await expect.poll(async () => (await serverLog('place/v2/search')).length).toBe(asked + 1);
  await sees('暂无此地址');
  expect(scene()).toBe('selectAddress');
  expect(setAddress).not.toHaveBeenCalled();
  await clearFaults();
});

test('a search by name that fails says so', async () => {
  await openPicker();
  await choice(around[0]);
  // The search by name goes through this service and not through the place search of the list, so
  // it is made to fail here, once.
  vi.spyOn(mapLocationFacade.MapSearchService, 'poiSearchNearBy').mockRejectedValueOnce(new Error('offline'));
  await searchFor('公园');
  await sees('未查询到地址');
});
