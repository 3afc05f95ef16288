import { globals } from '@app/services/globals';
import { scanScenes } from '@app/view/scanCodeAndOcr/scan/scenes';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog, setServer } from '@tests/server';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { externalScenes } from './scenes';

const text = (words: string) => page.getByText(words, { exact: true }).last();
const sees = (words: string) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const type = (placeholder: string, words: string) => page.getByPlaceholder(placeholder).last().fill(words);
const isGone = (words: string) =>
  expect.element(page.getByText(words, { exact: true })).not.toBeInTheDocument();
const sent = async () => (await serverLog('AddExContact')).map(({ body }) => body);
const scene = () => globals.myActions.currentScene;

/** A book with the first so many of the stand-in's contacts. */
async function openBook(externalContacts: number) {
  await setServer({ externalContacts });
  await clearServerLog();
  await showScenes([...externalScenes, ...scanScenes]);
}

afterEach(() => phoneControls.reset());

test('a contact with two numbers and a label is added, found by the label, called, changed and deleted', async () => {
  await openBook(0);
  await sees('暂无内容');
  await button('添加联系人').click();
  await press('手动添加');
  await type('请输入姓名', '李文');
  for (const number of ['13800000001', '0571-8800']) {
    await press('添加手机号');
    await press('添加手机号');
    await type('请输入手机号', number);
  }
  await type('请输入职位', '设计师');
  await type('请输入位置', '杭州滨江');
  await type('请输入备注', '周五不在');
  await press('标签');
  await press('客户');
  await press('完成');
  await sees('客户');
  // The answer to the first try is lost: the others change the contact that it has added.
  await failNext('ContactsLabel/AddExContact', { kind: 'lost' });
  await press('完成');
  await sees('请求失败，请重试');
  await failNext('ContactsLabel/AddExContact', { body: { state: false, message: '' } });
  await press('完成');
  await expect.poll(sent).toHaveLength(2);
  await press('完成');
  await sees('李文');
  const [[added], ...later] = await sent();
  expect(added).toEqual({
    code: null,
    name: '李文',
    phones: ['13800000001', '0571-8800'],
    emails: [],
    company: '',
    position: '设计师',
    address: '杭州滨江',
    mark: '周五不在',
    label: '客户',
    photo: '',
  });
  expect(later).toEqual([1, 2].map(() => [{ ...added, code: expect.any(String) }]));

  await failNext('ContactsLabel/GetLabels', { status: 500 });
  await button('筛选').click();
  await press('刷新');
  await press('供应商');
  await failNext('ContactsLabel/GetListDatav1', { status: 500 });
  await press('确认');
  await press('刷新');
  await sees('暂无内容');
  await button('筛选').click();
  await press('重置');
  await press('客户');
  await press('确认');
  await button('给李文打电话').click();
  await press('0571-8800');
  await expect
    .poll(() => phoneControls.systemCalls.at(-1))
    .toEqual({ operation: 'openURL', value: 'tel:0571-8800' });
  await press('挂断');
  await button('给李文发邮件').click();
  await sees('该联系人没有添加邮箱');

  await press('李文');
  for (const fact of ['13800000001', '设计师', '杭州滨江', '周五不在', '客户']) await sees(fact);
  await button('更多').click();
  await press('编辑联系人');
  await type('请输入公司名称', '远洲设计');
  await button('删除手机1').click();
  await press('完成');
  await sees('远洲设计');
  await isGone('13800000001');
  const changed = { ...later[0][0], company: '远洲设计', phones: ['0571-8800'] };
  expect((await sent()).at(-1)).toEqual([changed]);
  await button('更多').click();
  await press('删除联系人');
  await sees('暂无内容');
  const labels = (await serverLog('GetListDatav1')).map(({ body }) => body.label);
  expect(new Set(labels)).toEqual(new Set(['', '供应商', '客户']));
  expect((await serverLog('DelExtrContact')).map(({ query }) => query)).toEqual([{ code: later[0][0].code }]);
});

test('labels are only saved with the whole contact, whose details failed at first', async () => {
  await openBook(2);
  await failNext('ContactsLabel/GetExtrContactDetail', { status: 500 });
  await press('鲍文斌');
  await press('标签');
  await press('招商');
  await press('完成');
  await sees('投标单位,供应商,招商');
  const [[saved]] = await sent();
  expect(saved).toMatchObject({
    name: '鲍文斌',
    company: '恒通园林工程公司',
    photo: expect.stringMatching(/^card-/),
  });
  expect(saved.phones).toHaveLength(2);
});

test('of two changes in a row the second keeps the first, also when the details come late', async () => {
  await openBook(2);
  await press('鲍文斌');
  const change = async (placeholder: string, words: string) => {
    await button('更多').click();
    await press('编辑联系人');
    await type(placeholder, words);
  };
  await change('请输入公司名称', '远洲设计');
  await failNext('ContactsLabel/GetExtrContactDetail', { isHeld: true });
  await press('完成');
  await expect.poll(scene).toBe('kvzcontactDetails');
  await button('更多').click();
  await press('编辑联系人');
  await letGo();
  await type('请输入职位', '总监');
  await press('完成');
  await expect.poll(sent).toHaveLength(2);
  expect((await sent())[1]).toMatchObject([{ company: '远洲设计', position: '总监' }]);
});

test('a label is made, and gone for good only after a question: no list is narrowed to it any longer', async () => {
  await openBook(1);
  await button('筛选').click();
  await press('招商');
  await press('确认');
  await sees('暂无内容');
  const callBack = vi.fn();
  globals.myActions.jump('contactLabel', { callBack });
  // One that is offered already is that one.
  await button('新建标签').click();
  await type('请输入标签名称', '客户');
  await press('确定');
  await press('客户');
  expect(await serverLog('AddLabel')).toEqual([]);
  await button('新建标签').click();
  await type('请输入标签名称', '媒体');
  await failNext('ContactsLabel/AddLabel', { kind: 'lost' });
  await press('确定');
  await press('媒体');
  await button('删除标签媒体').click();
  await sees('确认删除此标签？');
  await press('确定');
  await isGone('媒体');
  await button('删除标签招商').click();
  await failNext('ContactsLabel/DeleteLabel', { kind: 'lost' });
  await press('确定');
  await isGone('招商');
  expect((await serverLog('DeleteLabel')).map(({ body }) => body.name)).toEqual(['媒体', '招商']);
  await press('完成');
  await expect.poll(() => callBack.mock.calls).toEqual([['']]);
  await sees('艾米丽');
});

test('contacts of the phone are taken over together', async () => {
  await openBook(0);
  await button('添加联系人').click();
  phoneControls.permissions.contacts.answer('denied');
  await press('从手机通讯录导入');
  await sees('请为岚峰移动办公开启通讯录权限');
  globals.myActions.pop();
  phoneControls.permissions.contacts.answer('authorized');
  await button('添加联系人').click();
  await press('从手机通讯录导入');
  await button('导入何晓燕').click();
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('何晓燕');
  await expect.element(page.getByPlaceholder('请输入邮箱')).toHaveValue('hexiaoyan@example.com');
  await button('返回').click();
  await press('陈思远');
  await failNext('ContactsLabel/AddExContact', { kind: 'lost' });
  await page.getByRole('button', { name: '导入', exact: true }).first().click();
  await sees('请求失败，请重试');
  await press('高建国');
  await isGone('请求失败，请重试');
  await failNext('ContactsLabel/AddExContact', { kind: 'lost' });
  await page.getByRole('button', { name: '导入', exact: true }).first().click();
  await sees('请求失败，请重试');
  // Both are there by now, each from a try of its own.
  await page.getByRole('button', { name: '导入', exact: true }).first().click();
  await expect.poll(scene).toBe('externalContact');
  await sees('陈思远');
  expect(await sent()).toMatchObject([
    [{ name: '陈思远', phones: ['139 1024 6680'], company: '远洲建筑设计院' }],
    [{ name: '高建国', phones: ['136 8810 4527'], emails: [] }],
  ]);
});

test('a photographed card is uploaded before the contact, and leads back to the list', async () => {
  await openBook(0);
  const user = { name: '王欣', photo: '/data/cards/card.jpg', type: true, completeType: true };
  // Stands for the pages that the card was scanned with.
  globals.myActions.jump('searchContact');
  globals.myActions.jump('createrContact', { user });
  // Another card that nobody can read takes nothing away.
  phoneControls.permissions.camera.answer('authorized');
  phoneControls.showCode('BEGIN:VCARD\nN');
  await press('重新扫描');
  await sees('扫码失败请重试');
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('王欣');
  phoneControls.upload.fail(new Error('offline'));
  await press('完成');
  await sees('图片上传失败');
  expect(await sent()).toEqual([]);
  phoneControls.upload.answer(['stored.jpg']);
  await press('完成');
  await expect.poll(scene).toBe('externalContact');
  expect(await sent()).toEqual([[expect.objectContaining({ photo: 'stored.jpg' })]]);
});

test('without the list below, a photographed card leads back to where the scan began', async () => {
  await showScenes([...externalScenes].reverse());
  globals.myActions.jump('searchContact');
  globals.myActions.jump('createrContact', { user: { name: '王欣', type: true } });
  await press('完成');
  await expect.poll(scene).toBe('screeningContact');
});

test('a search goes on with its own word, whatever is typed meanwhile', async () => {
  await openBook(72);
  await button('搜索').click();
  await type('请输入联系人名字', '1');
  await press('搜索');
  await sees('艾米丽1');
  await type('请输入联系人名字', '12');
  const pages = async () => (await serverLog('GetListData')).map(({ body }) => [body.index, body.name]);
  for (const each of document.querySelectorAll('*')) each.scrollTo(0, 9999);
  await expect.poll(pages).toEqual([
    [0, '1'],
    [1, '1'],
  ]);
});
