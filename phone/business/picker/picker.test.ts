import { host } from '@app/services/native/host';
import type { PickedPerson, SelectUsersRequest } from '@app/services/native/types';
import { isLabel, type PersonEntry } from '@app/services/personSelection';
import { services } from '@app/services/registry';
import { requestUtils } from '@app/services/request';
import { serverLog, signIn } from '@tests/server';
import { beforeAll, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { phoneControls } from '../../controls';

services.requestUtils = requestUtils;
beforeAll(() => signIn());

const picked = vi.fn<(persons: PickedPerson[]) => void>();
function pick(request: SelectUsersRequest) {
  picked.mockClear();
  host.IMNativeModule.selectUsers(request, picked);
}
const tap = (text: string) => page.getByText(text, { exact: true }).click();
const names = () => picked.mock.lastCall?.[0].map((person) => person.displayName);

test('several persons up to the limit; who was chosen before stays, and some cannot be taken away', async () => {
  pick({
    multipleSelection: true,
    maxNumber: 3,
    currentSelection: [
      { code: '10001', name: '顾承远', deleteEnable: false },
      { id: '10005', displayName: '马思远' },
    ],
  });
  await tap('我的部门');
  await tap('林书瑶');
  await tap('唐子昂');
  await expect.element(page.getByText('最多选择3人')).toBeVisible();
  await page.getByLabelText('移除顾承远').click();
  await expect.element(page.getByText('顾承远不能移除')).toBeVisible();
  await page.getByLabelText('移除马思远').click();
  await tap('贺兰');
  await page.getByText('确定 (3/3)').click();
  expect(names()).toEqual(['顾承远', '林书瑶', '贺兰']);
  expect(picked.mock.lastCall![0][0]).toMatchObject({ id: '10001', code: '10001', objectType: 'Users' });
  expect(picked.mock.lastCall![0][1]).toMatchObject({ departmentName: '移动应用组', objectType: 'Users' });
});

test('one person is picked by a tap, found by name; whoever goes back has picked nobody', async () => {
  const request = { currentSelection: [{ id: '10001', displayName: '顾承远' }] };
  pick(request);
  // A second tap opens no second page.
  pick(request);
  await page.getByPlaceholder('搜索姓名').fill('白露');
  await tap('白露');
  expect(names()).toEqual(['白露']);

  pick({});
  await tap('组织架构');
  await expect.element(page.getByText('岚峰集团')).toBeVisible();
  expect((await serverLog('AddressBook/LoadChild')).at(-1)!.query).toEqual({});
  phoneControls.pressBack();
  await expect.element(page.getByText('常用联系人')).toBeVisible();
  phoneControls.pressBack();
  await vi.waitFor(() => expect(document.querySelector('dialog')).toBeNull());
  expect(picked).not.toHaveBeenCalled();
});

test('organisations and labels are picked whole where the screen allows it', async () => {
  pick({ multipleSelection: true, organizationSelection: true });
  await tap('组织架构');
  await tap('岚峰集团');
  await page.getByLabelText('选择华东区域公司').click();
  await tap('通讯录');
  await tap('我的标签');
  await page.getByLabelText('选择项目例会').click();
  await page.getByText('确定 (2)').click();
  const [chosen] = picked.mock.lastCall!;
  expect(chosen).toMatchObject([{ id: '20', objectType: 'Organizations' }, { name: '项目例会' }]);
  expect(isLabel(chosen[1] as PersonEntry)).toBe(true);

  // Whoever opens the picker again with them finds them chosen.
  pick({ multipleSelection: true, organizationSelection: true, currentSelection: chosen });
  await tap('我的标签');
  await page.getByLabelText('选择项目例会').click();
  await page.getByText('确定 (1)').click();
});
