import { problemOf } from '@app/components/form';
import { MyInvoiceApi } from '@app/services/api/MyInvoiceApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { ask } from '@app/services/request/ask';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test, vi } from 'vitest';
import { page, type UserEventClickOptions } from 'vitest/browser';
import {
  filledWith,
  type InvoiceTitle,
  invoiceDelivery,
  invoiceRows,
  newInvoice,
  saveInvoice,
} from './invoices';
import { myInvoiceScenes } from './scenes';

test.each([
  ['', '913301001234567', '请检查公司全称是否有误!'],
  ['岚峰', '913301001234567', undefined],
  ['岚峰', '9133010012345678', '请检查公司税号是否有误!'],
  ['岚峰', '91330100MA24GLRI12', undefined],
  ['岚峰', '91330100ma24glri12', '请检查公司税号是否有误!'],
  ['岚峰', '', '请检查公司税号是否有误!'],
])('name "%s" with number "%s": %s', (companyName, taxpayerId, problem) => {
  expect(
    problemOf(
      invoiceRows(() => {}),
      { ...newInvoice, companyName, taxpayerId },
    ),
  ).toBe(problem);
});

test('a chosen company replaces every field, a typed name only the name', () => {
  const before = { ...newInvoice, companyName: '旧', taxpayerId: '1', address: '旧址' };
  expect({ ...before, ...filledWith({ companyName: '新' }) }).toEqual({ ...before, companyName: '新' });
  expect({ ...before, ...filledWith({ companyName: '新', taxpayerID: '2' }) }).toEqual({
    ...newInvoice,
    companyName: '新',
    taxpayerId: '2',
  });
});

test('a title is added from the list of companies, changed after a refusal, and deleted', async () => {
  await showScenes(myInvoiceScenes);
  await sees('暂无内容');
  globals.myActions.jump('invoiceEdit', { title: '添加发票' });
  await failNext('Invoice/Select', { kind: 'page' });
  await press('请输入公司全称');
  await sees('请求数据失败');
  await press('刷新');
  await page.getByPlaceholder('请输入你要查找的公司名称').fill('苏州');
  await press('苏州岚峰房地产开发有限公司');
  await failNext('Invoice/Save', { body: { state: false, message: '税号已被注销' } });
  await press('保存');
  await sees('税号已被注销');
  await failNext('Employee/GetUserInfo', { status: 500 });
  await press('保存');

  // The list below has heard of it, and the side menu leads there.
  await press('苏州岚峰房地产开发有限公司');
  expect(globals.userInfo?.invoiceCount).toBe(1);
  await sees('江南银行苏州园区支行');
  await press('编辑');
  await page.getByPlaceholder('请输入公司电话').fill('0512-1234');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('确认删除发票信息?');
  await press('取消');
  await press('保存');
  await sees('0512-1234');
  // Whoever got the link before sees the change, too.
  const shared = await fetch(globals.myActions.currentParams.data.shareUrl);
  expect(await shared.text()).toContain('0512-1234');
  const company = {
    companyName: '苏州岚峰房地产开发有限公司',
    taxpayerId: expect.stringMatching(/^91330100MA2/),
    openingBank: '江南银行苏州园区支行',
    bankAccount: expect.stringMatching(/^5710/),
    phoneNumber: '0571-88102468',
    address: '苏州市工业园区星湖街218号',
  };
  const saved = (await serverLog('Invoice/Save')).map(({ body }) => body);
  expect(saved.slice(0, 2)).toEqual([company, company]);
  expect(saved[2]).toMatchObject({ ...company, code: expect.any(String), phoneNumber: '0512-1234' });

  await press('编辑');
  await press('删除');
  await press('确定');
  await sees('暂无内容');
  expect(globals.myActions.currentScene).toBe('invoiceList');
  await expect.poll(() => globals.userInfo?.invoiceCount).toBe(0);
});

test('after a title was deleted in the list, the next page begins with the one that follows', async () => {
  const names = Array.from({ length: 21 }, (_, at) => `第${String(21 - at).padStart(2, '0')}家公司`);
  await showScenes(myInvoiceScenes);
  for (const companyName of names.toReversed())
    await saveInvoice({ ...newInvoice, companyName, taxpayerId: '913301001234567' });
  await showScenes(myInvoiceScenes);
  await press('加载更多');
  await page.getByText(names[11]).click({ delay: 700 } as UserEventClickOptions);
  await sees('确定要删除这条发票信息吗?');
  await press('确定');
  await expect.element(page.getByText(names[11])).not.toBeInTheDocument();
  await press('加载更多');
  await sees('已加载全部数据');
  const shown = page.getByText(/^第\d+家公司$/).elements();
  const left = names.toSpliced(11, 1);
  const from = left.indexOf(shown[0].textContent);
  expect(shown.map((name) => name.textContent)).toEqual(left.slice(from, from + shown.length));
});

test('a title whose answer was lost is changed by the next try, and the same on purpose is another one', async () => {
  await showScenes(myInvoiceScenes);
  const title = { ...newInvoice, companyName: '云溪商贸', taxpayerId: '913301001234567' };
  await saveInvoice(title);
  await saveInvoice({ ...title, address: '江南大道2号' });
  const delivery = invoiceDelivery();
  await failNext('Invoice/Save', { kind: 'lost' });
  await expect(saveInvoice(title, delivery)).rejects.toThrow();
  await saveInvoice({ ...title, address: '滨江路1号' }, delivery);
  await showScenes(myInvoiceScenes);
  await sees('云溪商贸');
  expect(page.getByText('云溪商贸').elements()).toHaveLength(3);

  // The same of a title that is deleted: it leaves the list.
  const remove = async () => {
    await page
      .getByText('云溪商贸')
      .first()
      .click({ delay: 700 } as UserEventClickOptions);
    await sees('确定要删除这条发票信息吗?');
    await press('确定');
  };
  await failNext('Invoice/Delete', { kind: 'lost' });
  await remove();
  await sees('删除成功');
  await expect.poll(() => page.getByText('云溪商贸').elements().length).toBe(2);

  // Without a network nobody knows, and all stay in sight.
  await clearServerLog();
  await failNext('Invoice/Delete', { kind: 'lost', isHeld: true });
  await remove();
  await expect.poll(() => serverLog('Invoice/Delete')).toHaveLength(1);
  phoneControls.setOnline(false);
  await letGo();
  await sees('请求数据失败');
  await expect.poll(() => page.getByText('云溪商贸').elements().length).toBe(2);
  phoneControls.setOnline(true);
});

test('whoever changes a title once more after a lost answer is not told of another one', async () => {
  await showScenes(myInvoiceScenes);
  await saveInvoice({ ...newInvoice, companyName: '云溪商贸', taxpayerId: '913301001234567' });
  const body = { pageSize: 1, pageIndex: 1 };
  const newest = await ask<{ pageData: InvoiceTitle[] }>({ url: MyInvoiceApi.getLists, body });
  const bank = page.getByRole('textbox', { name: '开户银行' });
  const open = async () => {
    await showScenes(myInvoiceScenes);
    globals.myActions.jump('invoiceEdit', { data: newest?.pageData[0] });
    return vi.spyOn(services.utils, 'showMessage');
  };
  await open();
  await bank.fill('城东支行');
  await failNext('Invoice/Save', { kind: 'lost' });
  await press('保存');
  await sees('无网络连接');
  await bank.fill('城西支行');
  const told = await open();
  await expect.element(bank).toHaveValue('城西支行');
  await press('保存');
  await sees('保存成功');
  expect(told.mock.calls.map(([text]) => text)).toEqual(['保存成功']);
});
