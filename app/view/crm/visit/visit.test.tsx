import { globals } from '@app/services/globals';
import { businessControls } from '@phone/business/controls';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { crmScenes } from '../scenes';
import { namesOf } from './CRMVisitDetail';

const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const open = (scene: string, params = {}) => globals.myActions.jump(scene, params);
const scene = () => globals.myActions.currentScene;
const at = (name: string) => `Capital/CustomerMgmt/${name}`;
const saved = async () => (await serverLog('SaveCustomerVisitRecord')).map(({ body }) => body);

beforeEach(() => showScenes([{ key: 'start', component: async () => () => null }, ...crmScenes]));

test.each([
  [[{ name: 'A' }, { name: 'B' }], 'A | B'],
  [[{ name: 'A' }, {}, { name: 'B' }], '无 | B'],
  [undefined, ''],
])('%o are written as "%s"', (people, names) => expect(namesOf(people)).toBe(names));

const write = async (row: string | RegExp, words: string) => {
  await press(row);
  await page.getByRole('textbox').last().fill(words);
  await press('完成');
  await expect.poll(scene).toBe('crmAddVisitAndFollow');
};

test('a visit is written down in spite of a clash, changed and deleted', async () => {
  open('crmHome');
  const total = () => text('累计访谈').element().parentElement!.textContent;
  await expect.poll(total).toMatch(/\d/);
  const visits = total();
  open('crmInformation');
  await press('程亦可');
  await sees('周宇将程亦可添加为客户');
  const lines = () => page.getByText(/^\d{4}年\d\d月\d\d日 \d\d:\d\d$/).elements().length;
  const before = lines();
  await failNext(at('GetInterviewStyles'), { kind: 'page' });
  await press('添加拜访跟进');
  await sees('获取访谈类型失败');
  await press('请选择访谈方式');
  await press('保存');
  await sees('开始时间应该小于结束时间');
  await page.getByText(/^结束时间/).click();
  await page.getByRole('radio', { name: `${new Date().getFullYear() + 1}年` }).click();
  await press('确定');
  await page.getByRole('textbox', { name: '拜访地点' }).fill('钱江新城');
  await press('面谈');
  await write('请填写访谈内容（字数需大于50）', '谈'.repeat(50));
  await press('保存');
  await sees('访谈主要内容字数需大于50');
  await write('谈'.repeat(50), `${'谈'.repeat(51)} `);
  const { id = '', displayName = '' } = globals.userInfo!;
  businessControls.persons.answer([
    { id, displayName, objectType: 'Users' },
    { id: '10013', displayName: '蒋晓雯', objectType: 'Users' },
  ]);
  await press('请选择共享范围');
  await sees('蒋晓雯');

  await failNext(at('HasCalendarConflict'), { status: 500 });
  await press('保存');
  await sees('保存失败');
  await press('保存');
  await sees('您添加的时间与日历上的时间冲突，请确认?');
  await press('取消');
  expect(await saved()).toEqual([]);
  await failNext(at('SaveCustomerVisitRecord'), { kind: 'lost' });
  await press('保存');
  await press('确定');
  await sees('保存失败');
  await press('保存');
  await press('确定');
  // What was lost was there: the second try has changed it.
  await press('周宇拜访了程亦可');
  for (const fact of ['钱江新城', '程亦可', '面谈', '谈'.repeat(51), '蒋晓雯']) await sees(fact);
  const [first, second] = await saved();
  expect(second.visitCode).toBeTruthy();
  expect([first]).toMatchObject([
    {
      visitCode: '',
      visitObject: '程亦可',
      visitAddress: '钱江新城',
      InterviewStyleCode: 'S1',
      interviewStyleName: '面谈',
      visitContent: '谈'.repeat(51),
      ourParts: [{ name: '周宇', code: id }],
      visitShares: [{ name: '蒋晓雯', code: '10013' }],
      creatorCode: id,
    },
  ]);

  await press('修改');
  await press('电话');
  await press('保存');
  await press('确定');
  await sees(/^重新修改于/);
  await sees('电话');
  expect((await saved()).at(-1)).toMatchObject({ interviewStyleCode: 'S1', InterviewStyleCode: 'S2' });
  await failNext(at('DeleteCustomerVisitRecord'), { body: { state: false, message: '该记录已归档' } });
  await press('删除');
  await press('确定');
  await sees('该记录已归档');
  await press('删除');
  await press('确定');
  await expect.poll(scene).toBe('crmIndex');
  await expect.poll(lines).toBe(before);
  await button('返回').click();
  await button('返回').click();
  await expect.poll(total).toBe(visits);
});

test('a visit behind a number can only be read', async () => {
  open('crmVisitDetail', { code: 'V20001', jurisdiction: true });
  await sees('访谈主要内容');
  await expect.element(button('修改')).not.toBeInTheDocument();
  expect(await serverLog('CustomerStatis/GetCustomerVisit')).toMatchObject([{ query: { code: 'V20001' } }]);
});
