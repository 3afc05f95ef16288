/*
 * Covers the customer form from its pure parts to whole journeys: how contacts and cards become
 * form values, which missing field is reported, and then adding, changing, deleting and sharing a
 * customer through the real scenes. The journeys press what a user would press and compare the
 * screen with the requests in the server's log. `failNext` is set just before the step whose
 * request it is meant for, so the order of these lines is part of the test.
 */
import { BasePage } from '@app/components/base';
import { problemOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import type { PhoneContact } from '@app/services/native/types';
import type { PersonPickerRequest } from '@app/services/personSelection';
import { businessControls } from '@phone/business/controls';
import { systemCalls } from '@phone/calls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { crmScenes } from '../scenes';
import { type CustomerForm, customerForm, ofCard, ofContact } from './customerForm';
import { customerRows } from './customerRows';

/**
 * The locator must come down to one element, and the same words can stand in several places; the
 * last in the document is taken.
 */
const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
const open = (scene: string, params = {}) => globals.myActions.jump(scene, params);
const at = (name: string) => `Capital/CustomerMgmt/${name}`;
const scene = () => globals.myActions.currentScene;
/**
 * The bodies in the order they were sent, including those that were refused or whose answer was
 * lost.
 */
const saved = async () => (await serverLog('SaveCustomer')).map(({ body }) => body);

/** Answers with two colleagues, one of them the user. */
class People extends BasePage<'', PersonPickerRequest> {
  /**
   * The user is part of the answer on purpose: the saved shares below hold 蒋晓雯 alone, so the form
   * has to leave the user out.
   */
  private answer = () => {
    const { id, displayName } = globals.userInfo!;
    this.props.parentBack?.([
      { id, displayName },
      { id: '10013', displayName: '蒋晓雯' },
    ]);
    this.router.jumpPop();
  };

  render() {
    return <Text onPress={this.answer}>选两人</Text>;
  }
}

/**
 * The address book is replaced by `People`, so choosing colleagues takes one press.
 */
const start = () =>
  showScenes([
    { key: 'start', component: async () => () => null },
    ...crmScenes,
    { key: 'addressBookSelectPage', component: async () => People },
  ]);

const contact = (more: Partial<PhoneContact>): PhoneContact => ({
  recordID: '1',
  familyName: '',
  givenName: '',
  phoneNumbers: [],
  emailAddresses: [],
  postalAddresses: [],
  ...more,
});

test('what contacts and business cards tell of a customer', () => {
  // Two labels count as mobile, 手机 and 'mobile', and the later one wins: 3 and not 1. 'work' is
  // not among them, so 2 becomes the landline.
  const numbers = [
    { label: '手机', number: '1' },
    { label: 'work', number: '2' },
    { label: 'mobile', number: '3' },
  ];
  const postalAddresses = [{ label: 'work', street: '文一路', city: '杭州', postCode: '310000' }];
  expect(
    ofContact(
      contact({ familyName: '王', middleName: 'M', givenName: '丽', phoneNumbers: numbers, postalAddresses }),
    ),
  ).toMatchObject({
    name: '王M丽',
    englishName: '',
    mobilePhone: '3',
    tel: '2',
    address: '文一路',
    zipCode: '310000',
  });
  // Without a Chinese character the whole name goes to the English row, and the Chinese one is
  // emptied.
  expect(ofContact(contact({ familyName: 'Wang', givenName: 'Li' }))).toMatchObject({
    name: '',
    englishName: 'WangLi',
    mobilePhone: '',
  });
  // An empty `phone` gives way to the first of `phones`. A company from a card is not from the
  // list, so its code and type are cleared with it.
  expect(ofCard({ phones: ['5'], phone: '', company: '云栖' })).toEqual({
    name: '',
    mobilePhone: '5',
    companyName: '云栖',
    companyCode: '',
    companyType: '',
  });
  // What the card lacks must be absent and not empty, or it would wipe those rows when merged into
  // the form.
  expect(ofCard({ name: '王丽' })).toEqual({ name: '王丽' });
});

const nothing = () => {};
/**
 * Any action that is asked for is a function that does nothing, so the rows can be built without a
 * page.
 */
const rows = customerRows(new Proxy({} as any, { get: () => nothing }));
/**
 * A form without a problem: the English name stands in for the Chinese one. The cases below spoil
 * it one way at a time or two.
 */
const complete: Partial<CustomerForm> = {
  customerProperties: '3',
  customerPropertiesName: '服务类客户',
  englishName: 'Li',
  mobilePhone: '1',
  companyName: '云栖',
  customerTags: [{ code: 'T1', name: '重点' }],
};
// Where two fields are missing, the row that stands first is told: an empty company together with
// no tags reports the company. Spaces count as empty.
test.each<[Partial<CustomerForm>, string | undefined]>([
  [{}, undefined],
  [{ customerProperties: '' }, '请选择客户属性'],
  [{ englishName: ' ', mobilePhone: '' }, '请将姓名填写完整'],
  [{ mobilePhone: '' }, '请将手机号码填写完整'],
  [{ companyName: ' ', customerTags: [] }, '请将所属公司填写完整'],
  [{ customerTags: [] }, '请选择标签'],
])('a customer with %o: %s', (more, problem) =>
  expect(problemOf(rows, { ...customerForm(), ...complete, ...more })).toBe(problem),
);

test('a customer is added and counted, and stands behind the number with its tags', async () => {
  await start();
  open('crmHome');
  await expect.element(page.getByText('本日').first()).toBeVisible();
  await sees('30');
  await press('添加');
  await press('请选择客户属性');
  await press('项目端客户');
  await press('确定');
  // The name begins with a digit, so its first character is '3' and no letter; saving stops at the
  // warning until the name is changed.
  await field('中文名').fill('3号楼业主');
  await field('手机号').fill(' 13900000000 ');
  await button('选择所属公司').click();
  await press('投资人');
  // The word is part of an address, not of a name: companies are searched by both.
  await page.getByPlaceholder('投资人').fill('解放东路');
  await expect.element(text('上海观澜资产管理有限公司')).not.toBeInTheDocument();
  await press('浙江恒泽投资控股有限公司');
  await button('选择所属项目').click();
  // The name ends in 园, so 园-北仑 runs from the name into what follows it, while 港-北仑 matches
  // nothing.
  await page.getByPlaceholder('所属项目').fill('港-北仑');
  await expect.element(page.getByText('暂无内容').last()).toBeVisible();
  await page.getByPlaceholder('所属项目').fill('园-北仑');
  await press('宁波海港物流园');
  await press('请选择标签');
  await press('重点客户');
  await press('确定');
  await press('请选择共享范围');
  await press('选两人');
  await sees('蒋晓雯');

  await press('保存');
  await sees('请检查姓名的首写字符是否正确');
  await field('中文名').fill('单小楼');
  await press('保存');
  await sees('若您填写客户生日，系统会在客户生日前三天给您发送提醒');
  // Declining the hint about the birthday stops the save before any request, as the empty log
  // shows.
  await press('取消');
  expect(await saved()).toEqual([]);
  // After a refusal the form stays as it was filled in, so the same save can be tried again.
  await failNext(at('SaveCustomer'), { body: { state: false, message: '该手机号已登记' } });
  await press('保存');
  await press('确定');
  await sees('该手机号已登记');
  await failNext(at('SaveCustomer'), { kind: 'lost' });
  await press('保存');
  await press('确定');
  await sees('请求失败，请重试');
  await press('保存');
  await press('确定');
  await sees('保存成功');
  // What was lost was there: it is changed, and not added twice.
  expect((await saved())[2].customerCode).toBeTruthy();
  // The second request, whose answer was lost. The spaces around the phone number are gone, type 3
  // comes from the investors' tab, and the tags are reduced to their codes.
  expect((await saved())[1]).toMatchObject({
    name: '单小楼',
    nameFirstChar: 'S',
    mobilePhone: '13900000000',
    companyCode: 'P3002',
    companyType: 3,
    projectName: '宁波海港物流园',
    birthday: '',
    customerTags: [{ code: 'T101' }],
    customerShares: [{ name: '蒋晓雯', code: '10013' }],
    creatorName: '周宇',
  });
  // One more than the 30 at the start, although three saves were sent: the first was refused, and
  // the third changed what the second had stored.
  await sees('31');
  await press('累计客户');
  await sees('重点客户');
  await press('单小楼');
  await failNext(at('GetCustomerShares'), { body: { state: true, data: '' } });
  await press('单小楼');
  await sees('客户详情');
  await sees('13900000000');
  await expect.element(button('修改')).not.toBeInTheDocument();
});

test('a changed customer keeps its level and shares, and shows what is new; one that may not be deleted stays', async () => {
  await start();
  open('crmInformation');
  await button('H组').click();
  await press('韩卓');
  await press('韩卓');
  await sees('郑国栋');
  // Both failures are set before the press that opens the form, which asks for shares and levels.
  // The save further down must still carry 郑国栋, whom the failed answer could not supply.
  await failNext(at('GetCustomerShares'), { status: 500 });
  await failNext(at('GetEstablishmentLevels'), { status: 500 });
  await press('修改');
  await sees('获取层级失败');
  // With no levels to offer, the press tells the user to wait, and 总部 appears afterwards.
  await press('请选择机构层次 (必填)');
  await sees('请等待层级获取');
  await sees('总部');
  await field('所属公司').fill('江南银行');
  await press('保存');
  await press('确定');
  await sees('江南银行');
  expect((await saved()).at(-1)).toMatchObject({
    companyName: '江南银行',
    customerShares: [{ name: '郑国栋' }],
    establishmentLevelName: '总部',
  });

  await press('修改');
  await press('总部');
  await press('市级分支机构');
  await press('确定');
  await press('保存');
  await press('确定');
  await sees('客户详情');
  // The form is opened again to see that it starts from the level just saved and sends it once
  // more unchanged.
  await press('修改');
  await sees('市级分支机构');
  await press('保存');
  await press('确定');
  await expect
    .poll(async () => (await saved()).at(-1))
    .toMatchObject({ establishmentLevelName: '市级分支机构' });
  await sees('客户详情');

  await press('修改');
  // A refused deletion shows the server's reason and leaves the user in the form. The accepted one
  // after it goes back to the list, past the details of a customer that no longer exists.
  await failNext(at('DeleteCustomer'), { body: { state: false, message: '该客户有进行中的项目' } });
  await press('删除');
  await press('确定');
  await sees('该客户有进行中的项目');
  expect(scene()).toBe('crmEdit');
  await press('删除');
  await press('确定');
  await expect.poll(scene).toBe('crmInformation');
  await expect.element(text('韩卓')).not.toBeInTheDocument();
});

test('the phone fills the form; a company that was chosen goes when another one is written', async () => {
  await start();
  open('crmEdit', { title: '编辑' });
  phoneControls.permissions.contacts.answer('authorized');
  phoneControls.contact.answer(contact({ familyName: '陈', givenName: '思远', company: '远洲建筑设计院' }));
  await button('从通讯录选择').click();
  await expect.element(field('中文名')).toHaveValue('陈思远');
  // A company from the phone has no code, so the focus leaves it there to be edited. The one
  // chosen from the list below is emptied by the same click, as its code would not fit another
  // name.
  await field('所属公司').click();
  await expect.element(field('所属公司')).toHaveValue('远洲建筑设计院');
  const companies = [{ name: null }, { name: '江南银行' }, { name: '绿野酒店管理集团' }];
  await failNext(at('GetProjectOrPartner'), { body: { state: true, data: companies } });
  await button('选择所属公司').click();
  await sees('江南银行');
  await page.getByPlaceholder('合作方').fill('绿野');
  await expect.element(text('江南银行')).not.toBeInTheDocument();
  await press('绿野酒店管理集团');
  await expect.element(field('所属公司')).toHaveValue('绿野酒店管理集团');
  await field('所属公司').click();
  await expect.element(field('所属公司')).toHaveValue('');
});

test('a shared link lets an outsider save one customer, and holds no session', async () => {
  await start();
  open('crmEdit', { title: '编辑' });
  businessControls.share.answer(undefined);
  // Without a guid nothing can be shared: the first press ends in a message, the second gets one
  // and goes through.
  await failNext(at('CreateGuid'), { body: { state: false, message: '1' } });
  await button('分享').click();
  await sees('未能获取到分享必要的信息');
  await button('分享').click();
  const shared = () => systemCalls.find(({ operation }) => operation === 'chatApp.shareToSession');
  await expect.poll(shared).toBeDefined();
  const { webpageUrl } = shared()!.value as { webpageUrl: string };
  // All that the outsider's page needs travels as JSON in the `data` parameter of the link.
  const link = JSON.parse(new URL(webpageUrl).searchParams.get('data')!);
  const { access_token, refresh_token } = globals.userInfo!;
  for (const secret of [access_token, refresh_token]) expect(webpageUrl).not.toContain(secret);
  expect(link).toMatchObject({ pageType: 6, creatorName: '周宇', logOnName: 'zhouyu' });

  // Sent as an outsider would, with the guid in the body and no token.
  const send = () =>
    fetch(link.saveUrl, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ guid: link.guid, name: '外来客', mobilePhone: '1', companyName: '甲' }),
    });
  // The guid is good for one customer: the second save gets 401, and the check no longer accepts
  // it either.
  expect(await (await send()).json()).toMatchObject({ state: true });
  expect((await send()).status).toBe(401);
  expect(await (await fetch(`${link.checkGuidUrl}?guid=${link.guid}`)).json()).toMatchObject({
    state: false,
  });
  // The outsider's customer stands in the user's own list, under W because 外 is read wai.
  open('crmInformation');
  await button('W组').click();
  await sees('外来客');
});
