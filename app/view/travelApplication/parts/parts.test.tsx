/*
 * Tests the amount filter as a plain function and the city popup as a user would work it, by
 * pressing names against a test server. `choose` mounts the popup and gives back a reader for the
 * reported cities. The failures and held answers are set up just before the press that they are
 * meant for, so the order of the steps matters.
 */
import { show } from '@tests/kit/show';
import { startSignedIn } from '@tests/scenes';
import { failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import type { TripCity } from '../trip/trips';
import { amountOf } from './amounts';
import { TravelCityPopup } from './TravelCityPopup';

// undefined means that the change is refused, while '' is an emptied field. In '1 2.55' the space
// is taken out before the check, which leaves '12.55'.
test.each([
  ['12.5', '12.5'],
  ['1 2.55', '12.55'],
  ['12.555', undefined],
  ['.5', '.5'],
  ['', ''],
  ['-3', undefined],
  ['1e3', undefined],
])('the amount "%s" becomes %s', (typed, amount) => expect(amountOf(typed)).toBe(amount));

/**
 * Returns a function and not a list, because the presses come later. A pick reads as side and
 * name, such as 'endCity 南京市'.
 */
async function choose(isOverseas: boolean, other: TripCity = {}) {
  await startSignedIn([{ key: 'form', component: async () => () => null }]);
  const popup = createRef<TravelCityPopup>();
  const onChangeCity = vi.fn();
  await show(<TravelCityPopup ref={popup} isOverseas={isOverseas} onChangeCity={onChangeCity} />);
  popup.current!.show({ tripKey: 'trip', side: 'endCity', other });
  return () => onChangeCity.mock.calls.map(([{ cnName }, { side }]) => `${side} ${cnName}`);
}

test('a city is found over another province and a failure; it is not the one that the trip starts in', async () => {
  const chosen = await choose(false, { cnName: '杭州市' });
  await press('江苏省');
  await press('南京市');
  expect(chosen()).toEqual(['endCity 南京市']);

  const again = await choose(false, { cnName: '杭州市' });
  await sees('江苏省');
  // Set after the provinces are there, so the failure hits the cities of 江苏省.
  await failNext('OfficeSpace/BusinessTripService/GetCity', { status: 500 });
  await press('江苏省');
  await sees('城市获取出现小问题');
  await press('江苏省');
  await sees('南京市');
  // With the slash this is the tab above the list; without it, the entry in the list.
  await press('江苏省/');
  // Its cities come after the way back.
  await failNext('OfficeSpace/BusinessTripService/GetCity', { isHeld: true });
  await press('江苏省');
  await press('江苏省/');
  // Releases the cities of 江苏省 while the provinces are shown. 浙江省 can be pressed next only if that
  // late answer was dropped.
  await letGo();
  await press('浙江省');
  await press('杭州市');
  await sees('出发城市和到达城市不能为同一城市');
  await press('宁波市');
  expect(again()).toEqual(['endCity 宁波市']);
});

test('abroad a trip may end where it starts; the server is asked with the node itself', async () => {
  const chosen = await choose(true, { cnName: '东京' });
  await press('亚洲');
  await press('日本');
  await press('东京');
  expect(chosen()).toEqual(['endCity 东京']);
  // The last three requests are the top level, without a name, and the two nodes opened on the way
  // to 东京.
  const asked = (await serverLog('GetWorldCity')).slice(-3);
  expect(asked.map(({ body }) => body?.cnName ?? null)).toEqual([null, '亚洲', '日本']);
});
