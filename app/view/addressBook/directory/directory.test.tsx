import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { onBusinessEvent } from '@app/view/main/host/imEvents';
import { systemCalls } from '@phone/calls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { pickerScenes } from '../picker/scenes';
import { phoneContactOf } from './personRecord';
import { directoryScenes } from './scenes';

const open = (key: string, params = {}) => globals.myActions.jump(key, params);

beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
  await showScenes([
    ...directoryScenes.filter(({ key }) => key === 'organizationalStructure'),
    ...directoryScenes.filter(({ key }) => key !== 'organizationalStructure'),
    ...pickerScenes,
  ]);
});

test('a colleague from below the own department becomes a frequent contact, whom the picker offers', async () => {
  const phone = host.IMNativeEventEmitter.addListener('IMToRNBusiness', onBusinessEvent);
  await signIn('fangweimin', 'lanfeng789');
  open('addressHomes');
  await press('我的标签');
  await sees('羽毛球搭子\u00a0\u00a0(3)');
  await sees('唐子昂\u00a0\u00a0高远\u00a0\u00a0柳青');
  globals.myActions.pop();
  await press('我的部门');
  await press('望潮府项目部');
  await press('章建平');
  await sees('zhangjianping');
  const mark = page.getByRole('switch', { name: '常用联系人' });
  await expect.element(mark).not.toBeChecked();
  await mark.click();
  await expect.element(mark).toBeChecked();
  await expect
    .poll(async () => (await serverLog('AddressBook/AddContect')).map(({ body }) => body))
    .toEqual([{ ContactID: '10039' }]);

  globals.myActions.popTo('addressHomes');
  await expect.element(page.getByRole('button', { name: '给章建平打电话' })).toBeVisible();
  // From the record one comes back to the card that has led there, and from that to the others.
  await press('章建平');
  await page.getByText('资料').click();
  const card = page.getByText('发消息');
  await expect.element(card).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: '头像' })).toBeVisible();
  await sees('zhangjianping');
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect.element(card).toBeVisible();
  phoneControls.pressBack();
  await expect.element(card).not.toBeInTheDocument();
  phone.remove();
  open('addressBookSelectPage', { isMore: true });
  await sees('常用联系人');
  await expect.element(page.getByRole('checkbox', { name: '章建平' })).toBeVisible();
});

test('a colleague who could not be loaded is asked for again', async () => {
  await failNext('AddressBook/Info', { status: 500 });
  open('addressBookDetail', { canshu: '10003' });
  await sees('请求用户信息失败');
  await press('刷新');
  await sees('luoyiming');
});

test('a refused mark is taken back; what the record lacks cannot be called', async () => {
  open('addressBookDetail', { canshu: '10003', title: '别的标题' });
  await sees('个人信息');
  await failNext('AddressBook/AddContect', { body: { state: false, message: '常用联系人已满' } });
  const mark = page.getByRole('switch').last();
  await sees('luoyiming');
  await mark.click();
  await sees('常用联系人已满');
  await expect.element(mark).not.toBeChecked();
  await mark.click();
  await expect.element(mark).toBeChecked();
  await failNext('AddressBook/DelContectByID', { status: 500, isHeld: true });
  await mark.click();
  await expect.element(mark).not.toBeChecked();
  await letGo();
  await expect.element(mark).toBeChecked();
  await mark.click();
  const removals = async () => (await serverLog('AddressBook/DelContectByID')).map(({ body }) => body);
  await expect.poll(removals).toEqual([{ ContactID: '10003' }, { ContactID: '10003' }]);
  await expect.element(mark).not.toBeChecked();
  await press('19900001003');
  expect(systemCalls.at(-1)).toEqual({ operation: 'openURL', value: 'tel:19900001003' });
  await press('挂断');
  await press('暂无');
  expect(systemCalls.at(-1)!.value).toBe('tel:19900001003');
  await press('保存至手机通讯录');
  await expect.element(page.getByText('新建联系人')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).last().click();
});

test('down the tree and back up; a level that fails can be asked for again', async () => {
  await press('岚峰集团');
  await press('集团总部');
  await sees('信息技术中心');
  await failNext('AddressBook/LoadChild', { status: 500 });
  await press('信息技术中心');
  await press('刷新');
  await press('移动应用组');
  await sees('唐子昂');
  await expect.element(page.getByRole('link', { name: '移动应用组/' })).not.toBeInTheDocument();
  await press('集团总部/');
  await sees('工程管理中心');
  await expect.element(page.getByText('信息技术中心/')).not.toBeInTheDocument();
  await page.getByText('工程管理中心').last().dblClick();
  await sees('魏长青');
  await expect.element(page.getByText('工程管理中心/')).toBeVisible();
});

test('the search remembers 15 words, newest first, and each once', async () => {
  const words = Array.from({ length: 14 }, (_, at) => `旧${at}`);
  await globals.storageUtil.setKeyValue('Global_AddressBookSearch', words);
  open('addressBookSearch');
  await sees('旧0');
  const field = page.getByPlaceholder('请输入你要查找的姓名或电话号码');
  for (const word of ['晓', '林', '晓']) {
    await field.fill(word);
    await press('搜索');
  }
  await sees('蒋晓雯');
  const stored = () => globals.storageUtil.getValue('Global_AddressBookSearch');
  await expect.poll(stored).toEqual(['林', '晓', ...words.slice(0, 13)]);
  await field.fill('');
  await page.getByRole('button', { name: '删除旧0' }).click();
  await expect.poll(stored).not.toContain('旧0');
  await press('清空记录');
  await expect.poll(stored).toEqual([]);
  await sees('蒋晓雯');
});

test('further colleagues are those that were searched for, whatever is typed meanwhile', async () => {
  open('addressBookSearch');
  const field = page.getByPlaceholder('请输入你要查找的姓名或电话号码');
  await field.fill('zha');
  await press('搜索');
  await sees('章建平');
  await field.fill('zhang');
  for (const each of document.querySelectorAll('*')) each.scrollTo(0, 9999);
  const asked = async () =>
    (await serverLog('AddressBook/Query')).map(({ query }) => [query.pageIndex, query.searchContent]);
  await expect.poll(asked).toEqual([
    ['1', 'zha'],
    ['2', 'zha'],
  ]);
});

test.each([
  [true, '王平'],
  [false, ''],
])('the contact for the phone, on iOS %s', (isIos, familyName) => {
  const contact = phoneContactOf({ name: '王平', mobile: '1', mobiileE2: '2', extendEmail: 'a@b' }, isIos);
  expect(contact).toMatchObject({
    displayName: '王平',
    familyName,
    phoneNumbers: [
      { label: 'mobile', number: '1' },
      { label: 'old-phone', number: '2' },
    ],
    emailAddresses: [{ label: 'work', email: 'a@b' }],
  });
});
