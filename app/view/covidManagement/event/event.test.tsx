import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { businessControls } from '@phone/business/controls';
import { colleague } from '@tests/colleague';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { covidManagementScenes } from '../scenes';

const text = (words: string | RegExp) => page.getByText(words, { exact: true }).last();
const sees = (words: string | RegExp) => expect.element(text(words)).toBeVisible();
const press = (words: string) => text(words).click();
const write = (label: string, words: string) =>
  page.getByRole('textbox', { name: label, exact: true }).last().fill(words);
const open = (key: string, params = {}) => globals.myActions.jump(key, params);

beforeEach(async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...covidManagementScenes]);
  await clearServerLog();
});
afterEach(() => businessControls.persons.reset());

const texts = {
  city: ['所在城市及区域', '杭州市滨江区'],
  address: ['详细地址', ' 江南大道 388 号 '],
  business: ['所属事业部', '杭州公司'],
  projectName: ['项目名称', '滨江中心'],
  involveUnite: ['事件涉及的供方、租户、客户等单位名称', '无'],
  summarize: ['事件简要经过', '一名访客体温异常'],
  governmentClaim: ['属地政府要求', '等待通知'],
  enentedStep: ['事件发生后采取的措施及控制情况', '已送医'],
};

test('an event reaches those it was sent to, who open it from their message, and nobody else', async () => {
  open('covidReport');
  await press('请选择事件时间');
  await press('确定');
  for (const [label, words] of Object.values(texts)) await write(label, words);
  await press('提交');
  await sees('除员工姓名与外部人员姓名外均不可为空');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('确认放弃已填写的内容?');
  await press('取消');
  await press('请选择');
  await press('确定');
  const [lin, fang] = [
    { code: 'lin', displayName: '', name: '林书瑶', objectType: 'Users' },
    { id: 'fang', displayName: '方伟民', objectType: 'Users' },
  ];
  const receiver = await signIn('linshuyao', 'lanfeng456');
  await signIn();
  businessControls.persons.answer([{ ...lin, code: receiver.id } as any, fang]);
  await press('请选择接收人');
  await press('方伟民');
  await press('确定');
  await sees('1人');
  // The server has it, but its answer is lost: nobody is alarmed twice unless the user says so.
  await failNext('EmployeeHealth/SubmitEvent', { kind: 'lost' });
  await press('提交');
  await sees('事件报送发送失败');
  await write('所在城市及区域', '杭州市西湖区');
  await press('提交');
  await sees(perhapsSentText);
  await press('取消');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('确定');
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
  const [{ body }, ...again] = await serverLog('SubmitEvent');
  expect(again).toEqual([]);
  expect(body).toEqual({
    ...Object.fromEntries(Object.entries(texts).map(([key, [, words]]) => [key, words])),
    happenTime: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:00$/),
    eventType: '确诊',
    employeeName: '',
    outEmployeeName: '',
    receivePerson: [{ id: receiver.id, displayName: '林书瑶' }],
  });

  open('reportRecord');
  await press('我发送的');
  await sees('林书瑶');

  const ofLin = await colleague('linshuyao', 'lanfeng456');
  const [message] = await ofLin('Message/GetMsgByModuleType?mt=EmployeeHealth');
  expect(message.receivePersonMeetingTypeCode).toBe('EventReport');
  await signIn('linshuyao', 'lanfeng456');
  open('covidReportDetail', { code: message.meetingCode });
  await sees('一名访客体温异常');

  await signIn('bailu', 'lanfeng000');
  open('covidReportDetail', { code: message.meetingCode });
  await sees('您没有权限查看');
});

test('a long list says where it ends', async () => {
  const events = (from: number, length: number) =>
    Array.from({ length }, (_, at) => ({
      code: `e${from + at}`,
      creator: `发送人${from + at}`,
      city: '杭州',
    }));
  const list = 'EmployeeHealth/GetMyEventResult';
  for (const from of [0, 10, 20, 30]) await failNext(list, { body: { state: true, data: events(from, 10) } });
  await failNext(list, { body: { state: true, data: [] } });
  open('reportRecord');
  const names = page.getByText(/^发送人\d+$/);
  const toEnd = () => {
    names.elements().at(-1)?.scrollIntoView();
    return page.getByText('没有更多了').elements().length;
  };
  await expect.poll(toEnd).toBe(1);
  expect((await serverLog(list)).map(({ query }) => `${query.type} ${query.index} ${query.size}`)).toEqual([
    '0 0 10',
    '0 1 10',
    '0 2 10',
    '0 3 10',
    '0 4 10',
  ]);
});
