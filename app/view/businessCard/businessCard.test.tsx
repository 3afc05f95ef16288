import { BusinessCardApi } from '@app/services/api/BusinessCardApi';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { readVCardData } from '../scanCodeAndOcr/scan/cards';
import { type BusinessCardRecord, newCard } from './card/record';
import { contactOf } from './qrCode/contactOf';
import { VCardContact } from './qrCode/VCardContact';
import { cardRows, invoiceRows, phoneContactOf } from './scanned/rows';
import { businessCardScenes } from './scenes';

const turn = (name: string) => page.getByRole('switch', { name }).click();
const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
const back = () => page.getByRole('button', { name: '返回' }).last().click();
const saved = async () => (await serverLog('BusinessCard/Save')).map(({ body }) => body);

beforeEach(() => businessControls.reset());

/** Without the line that tells the time. */
const linesOf = (contact: VCardContact) =>
  contact
    .getFormattedString2()
    .split('\r\n')
    .filter((line) => !line.startsWith('REV:'));

const card: BusinessCardRecord = { name: '周宇', company: '岚峰', email: 'a@b.cc', mobile: '199' };

test.each<[BusinessCardRecord, string[]]>([
  [
    { phone: ['1', '2'], address: ['上城', '下城'], appoint_OutName: '', profession_OutName: '工程师' },
    ['TEL;TYPE=PAGER:2', 'TEL;TYPE=WORK,PHONE:1', 'ADR;TYPE=HOME:下城', 'ADR;TYPE=WORK:上城', 'TITLE:工程师'],
  ],
  [{ phone: ['1', '2', '3'], address: [] }, ['TEL;TYPE=WORK,PHONE:1\\,2\\,3']],
  // The card of a user who has none.
  [{ phone: [''], address: ['上城;1,2\n3'] }, ['TEL;TYPE=WORK,PHONE:', 'ADR;TYPE=WORK:上城\\;1\\,2\\n3']],
  [{ projectFlockName: '群总', position: '员工' }, ['TITLE:群总']],
  [{ position: '员工' }, ['TITLE:员工']],
])('the card %o is written with %o', (fields, lines) => {
  expect(linesOf(contactOf({ ...card, ...fields }))).toEqual([
    ...['BEGIN:VCARD', 'VERSION:3.0', 'FN:周宇', 'N:周宇', 'EMAIL:a@b.cc', 'TEL;TYPE=CELL:199'],
    ...lines,
    ...['ORG:岚峰', 'END:VCARD', ''],
  ]);
});

test('what no card of the app has stands at its place, and a scanner reads what a card has', () => {
  const contact = Object.assign(new VCardContact(), {
    ...{ firstName: 'A', lastName: 'B', nickname: 'n', gender: 'm', birthday: new Date(1992, 0, 5) },
    ...{ email: 'home', workEmail: 'work', homePhone: '1', homeFax: '2', workFax: '3', role: 'r' },
    ...{ url: 'u', workUrl: 'w', note: 'x', source: 's' },
    photo: { url: 'Zm9v', mediaType: 'PNG', base64: true },
    socialUrls: { facebook: '', linkedIn: 'l', twitter: 't', flickr: '' },
  });
  expect(linesOf(contact).join('|')).toBe(
    'BEGIN:VCARD|VERSION:3.0|FN:A B|N:A B|NICKNAME;CHARSET=UTF-8:n|GENDER:m|BDAY:19920105|EMAIL:home|EMAIL:work' +
      '|PHOTO;ENCODING=b;TYPE=PNG:Zm9v|TEL;TYPE=HOME,VOICE:1|TEL;TYPE=HOME:2|TEL;TYPE=WORK,FAX:3|ROLE:r|URL:u' +
      '|URL;type=WORK:w|NOTE:x|X-SOCIALPROFILE;TYPE=linkedIn:l|X-SOCIALPROFILE;TYPE=twitter:t|SOURCE:s|END:VCARD|',
  );

  const text = contactOf({ ...card, phone: ['1', '2'], address: ['上', '下'], position: '员工' });
  const read = readVCardData(text.getFormattedString2());
  expect(Object.fromEntries(cardRows(read as any))).toEqual({
    ...{ 姓名: '周宇', 职位: '员工', 公司: '岚峰', 邮件: 'a@b.cc', 个人电话: '199' },
    ...{ 工作电话: '1', 家庭电话: '2', 工作地址: '上', 家庭地址: '下' },
  });
});

test('a scanned invoice is shown in words, and a scanned card fills the form of the phone', () => {
  const invoice = { type: '04', taxNum: '033', code: '7', money: '128.00', date: '20260305', checkCode: '' };
  expect(Object.fromEntries(invoiceRows(invoice))).toEqual({
    ...{ 发票类型: '增值税普通发票', 发票代码: '033', 发票号码: '7', 发票金额: '¥128.00' },
    ...{ 开票日期: '2026年03月05日', 校验码: '' },
  });
  const numbers = ['1', '2', '3'].map((value) => ({ type: ['CELL'], value }));
  const scanned = { FN: '陈思远', TITLE: '设计师', ORG: '远洲', EMAIL: 'a@b', TEL: numbers };
  expect(phoneContactOf({ ...scanned, ADR: [{ type: ['WORK'], value: ';;江南大道;杭州' }] })).toMatchObject({
    ...{ displayName: '陈思远', familyName: '陈思远', company: '远洲', jobTitle: '设计师' },
    emailAddresses: [{ label: 'work', email: 'a@b' }, { email: '' }],
    phoneNumbers: [
      { label: 'other', number: '1' },
      { label: 'home', number: '2' },
      { label: 'mobile', number: '3' },
    ],
    postalAddresses: [{ label: 'home', street: '江南大道杭州', address: '江南大道杭州' }, { street: '' }],
  });
});

const openMenu = () => page.getByRole('button', { name: '个人菜单' }).click();

test('a first card is made once from the side menu, looked at, changed and shared as it is now', async () => {
  await showTabs({}, {}, businessCardScenes);
  await openMenu();
  await press('我的名片');
  await expect.element(field('姓名')).toHaveValue('周宇');
  await expect.element(field('手机')).toHaveValue('19900001014');
  await sees('职能中心\\信息技术中心\\移动应用组');
  await turn('任免/任命类称谓');
  await sees('规定对外称谓：岚峰集团移动应用工程师');
  await field('邮箱').fill('Zhou@lanfeng.example');
  await press('保存');
  await sees('请检查您输入的Email是否正确');
  await field('邮箱').fill('zhou.yu@lanfeng.example');
  // The server has it, but the phone never hears of it.
  await failNext('BusinessCard/Save', { kind: 'lost' });
  await press('保存');
  await sees('保存失败');
  await press('保存');
  await sees('编辑名片');
  await sees('岚峰集团移动应用工程师');
  expect(globals.userInfo?.businessCardCount).toBe(1);
  const [first, again] = await saved();
  expect(first).toMatchObject({
    ...{ code: '', logoKey: 'group', position: '移动应用工程师', phone: [], profession_OutName: '' },
    appoint_OutName: '岚峰集团移动应用工程师',
    ...{ name: '周宇', company: '岚峰集团股份有限公司', email: 'zhou.yu@lanfeng.example' },
    ...{ mobile: '19900001014', address: ['杭州市钱江新城市民街98号'] },
    owinBussiness: '职能中心\\信息技术中心\\移动应用组',
  });
  expect(again.code).toMatch(/./);

  const share = async () => {
    await page.getByRole('button', { name: '分享' }).click();
    await press('微信好友');
  };
  businessControls.share.answer({ errCode: 0 });
  const sent = () =>
    phoneControls.systemCalls.filter(({ operation }) => operation === 'chatApp.shareToSession');
  await share();
  await expect.poll(() => sent().length).toBe(1);
  expect(sent()[0].value).toMatchObject({
    title: '周宇的名片',
    description: '岚峰集团股份有限公司\r\n移动应用工程师',
    webpageUrl: expect.stringContaining(again.code),
  });
  await press('生成图片');
  await press('微信好友');
  await expect.poll(() => sent().length).toBe(2);
  await press('取消');

  await press('编辑名片');
  await field('公司').fill('新岚峰');
  await press('保存');
  await sees('新岚峰');
  businessControls.share.answer({ errCode: 0 });
  await share();
  await expect.poll(() => sent().length).toBe(3);
  const [, before, after] = sent().map(({ value }: any) => value.imageUrl);
  expect(before).toMatch(/^data:image\/png;base64,/);
  expect(after).toMatch(/^data:image\/png;base64,/);
  expect(after).not.toBe(before);

  await press('取消');
  await back();
  await openMenu();
  await press('我的名片');
  await sees('新岚峰');
});

test('the code tells the changed card at once, and a picture of it goes to the album', async () => {
  await showTabs({}, {}, businessCardScenes);
  await openMenu();
  await page.getByRole('button', { name: '我的二维码' }).click();
  const code = page.getByRole('img', { name: '二维码' });
  const drawn = () => code.element().innerHTML;
  await expect.element(code).toBeVisible();
  const before = drawn();
  // Made on another phone in the meantime.
  await ask({ url: BusinessCardApi.saveCard, by: 'post', body: { ...newCard(), mobile: '18800000000' } });
  await press('编辑名片');
  await expect.element(field('手机')).toHaveValue('18800000000');
  await field('姓名').fill('周雨');
  await back();
  await sees('是否放弃已编辑的信息?');
  await press('取消');
  await press('保存');
  await sees('周雨');
  expect((await saved()).at(-1).phone).toEqual([]);
  await expect.poll(drawn).not.toBe(before);

  // The same after a lost answer.
  const shown = drawn();
  await press('编辑名片');
  await field('姓名').fill('周小雨');
  await failNext('BusinessCard/Save', { kind: 'lost' });
  await press('保存');
  await sees('保存失败');
  await back();
  await press('确定');
  await sees('周小雨');
  await expect.poll(drawn).not.toBe(shown);

  const kept = vi.spyOn(host.CameraRoll, 'save');
  vi.spyOn(host.Permissions, 'getPermissionStatus').mockResolvedValue('authorized');
  await press('保存');
  await sees('保存成功,请在相册中查看');
  expect(kept).toHaveBeenCalledOnce();
});
