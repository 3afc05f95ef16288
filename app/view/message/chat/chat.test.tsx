import { installServices } from '@app/services/compose';
import { globals } from '@app/services/globals';
import { findPosition } from '@app/services/map';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import { createAppStore } from '@app/store';
import { show } from '@tests/kit/show';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { ChatInfoEdit } from './ChatInfoEdit';
import { IMLocation } from './IMLocation';

beforeEach(() => {
  const router = createSceneRouter([{ key: 'start', component: async () => () => null }]);
  installServices(router.actions, 800);
  Object.assign(globals, { store: createAppStore() });
});

test('the text of a group goes back as it was typed, also when it is empty', async () => {
  const saveEditInfo = vi.fn();
  await show(<ChatInfoEdit title="群聊名称" text="旧名" editType={2} saveEditInfo={saveEditInfo} />);
  await page.getByPlaceholder('请输入群聊名称').fill('');
  await page.getByText('确定').click();
  expect(saveEditInfo).toHaveBeenCalledWith({ text: '', editType: 2 });
});

test('a new search chooses its first place again; without places an empty list goes back', async () => {
  const callback = vi.fn();
  const search = vi.spyOn(host.MapSearch, 'poiSearchNearBy');
  search.mockResolvedValueOnce([{ name: '滨江中心' }, { name: '云栖大厦' }]);
  await show(<IMLocation callback={callback} />);
  await page.getByText('云栖大厦').click();
  await page.getByText('确定').click();
  expect(callback).toHaveBeenLastCalledWith({ name: '云栖大厦', selected: true });

  search.mockResolvedValueOnce([]);
  await show(<IMLocation key="empty" callback={callback} />);
  await expect.poll(() => search.mock.calls.length).toBe(2);
  const { latitude, longitude } = await findPosition();
  const location = { latitude, longitude };
  expect(search.mock.calls[1][0]).toMatchObject({
    keyword: '写字楼',
    radius: 100,
    pageCapacity: 20,
    location,
  });
  await page.getByText('确定').click();
  expect(callback).toHaveBeenLastCalledWith([]);
});
