import { globals } from '@app/services/globals';
import { Refusal } from '@app/services/request/ask';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { FormRowsDemo } from '@tests/kit/FormDemo';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { press } from '@tests/user';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { FormPage, FormRows, problemOf, rowsOf } from '.';
import { fittingIn } from './changes';
import { dateIn, dateWritten } from './dates';

const field = (label: string) => page.getByRole('textbox', { name: label }).last();
const back = () => phoneControls.pressBack();
const scene = () => globals.myActions.currentScene;

test.each([
  ['2026-03-05', 'date', '2026-03-05'],
  ['2026-03-05T08:30:00+08:00', 'datetime', dayjs('2026-03-05T08:30:00+08:00').format('YYYY-MM-DD HH:mm')],
  ['2026/3/5 8:30', 'datetime', '2026-03-05 08:30'],
  ['08:30', 'time', '08:30'],
  ['2026年3月5日', 'date', '2026-03-05'],
  ['2026-03', 'month', '2026-03'],
] as const)('a picker that only confirms "%s" as a %s gives %s', (value, mode, written) =>
  expect(dateWritten(dateIn(value)!, mode)).toBe(written),
);

test.each([undefined, '0001-01-01T00:00:00'])('for %s a picker opens at the present', (value) =>
  expect(dateIn(value)).toBeUndefined(),
);

interface Visit {
  place: string;
  minutes?: number;
  isSecret?: boolean;
  notes: { text: string }[];
}
const { text, number, either, items } = rowsOf<Visit>();
const note = rowsOf<Visit['notes'][number]>();
const visitRows = [
  text('place', '地点', { required: true, check: (place) => (place === '家' ? '家不算' : undefined) }),
  number('minutes', '时长', {
    step: 15,
    min: 15,
    max: 45,
    required: ({ isSecret }) => isSecret && '时长呢？',
  }),
  either('isSecret', '涉密'),
  items('notes', '记录', {
    least: 0,
    newItem: () => ({ text: '' }),
    rows: (at) => [note.text('text', '内容', { required: `记录${at + 1}没有内容` })],
  }),
];

test.each<[Partial<Visit>, string | undefined]>([
  [{ place: ' ' }, '请输入地点'],
  [{ place: ' 家 ' }, '家不算'],
  [{}, undefined],
  [{ isSecret: true }, '时长呢？'],
  [{ notes: [{ text: '一' }, { text: '' }] }, '记录2没有内容'],
])('a visit with %j: %s', (entries, problem) =>
  expect(problemOf(visitRows, { place: '杭州', notes: [], ...entries })).toBe(problem),
);

const sent = vi.fn();
class VisitPage extends FormPage<'', { code?: string; data?: Visit; leaving?: object }, Visit> {
  state = this.begin(this.props.data ?? { place: '', notes: [] });
  protected kept = { as: 'visit', of: this.props.code };
  protected leaving = this.props.leaving ?? {};
  protected rows = () => visitRows;
  protected entered = ({ isSecret }: Partial<Visit>) => (isSecret ? { minutes: 15 } : undefined);
  protected send = async (visit: Visit) => {
    if (visit.place === '关门') throw new Refusal('客户已转交');
    if (visit.place === '西湖' && !(await this.confirmed('时间冲突，请确认?'))) return false;
    sent(visit);
    return '已保存';
  };
}
let fails = (_: Visit) => false;
class FailingVisitPage extends VisitPage {
  protected around = (rows: ReactNode) => {
    if (fails(this.values)) throw new Error('not to be drawn');
    return rows;
  };
}
/** What the server says next of a stored visit. */
const answers: Array<Visit | Error | undefined | Promise<Visit>> = [];
class StoredVisitPage extends VisitPage {
  protected record = this.loaded<Visit>({
    known: this.props.data,
    from: async () => {
      const answer = await answers.shift();
      if (answer instanceof Error) throw answer;
      return answer;
    },
    arrived: (visit) => this.fill(visit),
  });
  componentDidMount() {
    this.record.load();
  }
}
const start = () =>
  showScenes([
    { key: 'start', component: async () => () => null },
    { key: 'visit', component: async () => VisitPage },
    { key: 'storedVisit', component: async () => StoredVisitPage },
    { key: 'failingVisit', component: async () => FailingVisitPage },
    { key: 'lock', type: 'reset', component: async () => () => null },
  ]);
const open = async (params: object = {}) => {
  await start();
  await again(params);
};
/** The form that was left is gone before its place is taken. */
const again = async (params: object = {}, key = 'visit') => {
  await expect.poll(() => page.getByRole('textbox').elements().length).toBe(0);
  globals.myActions.jump(key, params);
  await expect.element(field('地点')).toBeVisible();
};

beforeEach(() => void sent.mockClear());
afterEach(() => businessControls.persons.reset());

test('what is missing is marked; a refusal keeps what was typed, with blanks only between words', async () => {
  await open();
  await press('提交');
  await expect.element(page.getByText('请输入地点').first()).toBeVisible();
  await expect.poll(() => document.querySelector('[aria-invalid]')?.id).toBe('place');
  await field('地点').fill('关门 ');
  expect(document.querySelector('[aria-invalid]')).toBeNull();
  await page.getByLabelText('增加时长').click();
  await expect.element(field('时长')).toHaveValue('15');
  await field('时长').fill('90');
  await expect.element(field('时长')).toHaveValue('45');
  await press('添加记录');
  await press('提交');
  await expect.poll(() => document.querySelector('[aria-invalid]')?.id).toBe('notes.0.text');
  await field('内容').fill('甲  乙 ');
  await press('提交');
  await expect.element(page.getByText('客户已转交')).toBeVisible();
  await field('地点').fill(' 西湖 边 ');
  await press('提交');
  await expect.poll(scene).toBe('start');
  expect(sent.mock.calls).toEqual([[{ place: '西湖 边', minutes: 45, notes: [{ text: '甲  乙' }] }]]);
});

test('what is asked while a form is sent can be answered; without a yes the form stays', async () => {
  await open();
  await field('地点').fill('西湖');
  await press('提交');
  await expect.element(page.getByText('时间冲突，请确认?')).toBeVisible();
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  await press('取消');
  await expect.element(page.getByText('时间冲突，请确认?')).not.toBeInTheDocument();
  expect([scene(), sent.mock.calls.length]).toEqual(['visit', 0]);
  await press('提交');
  await press('确定');
  await expect.poll(scene).toBe('start');
  expect(sent).toHaveBeenCalledOnce();
});

test('of a draft, what has another kind of value than the form begins with is left out', () =>
  expect(
    fittingIn({ times: null, name: '', tags: [] }, { times: '3', name: 5, tags: ['老客户'] } as object),
  ).toEqual({
    times: '3',
    tags: ['老客户'],
  }));

test('after a restart only the own changes lie over the newest record, and go with the page', async () => {
  const code = 'V-1';
  const data = { place: '旧址', minutes: 15, notes: [] };
  await open({ code, data });
  await press('是');
  await page.getByLabelText('增加时长').click();
  await expect
    .poll(() => globals.storageUtil.getPersonalValue('visit:V-1').catch(() => undefined))
    .toEqual({ of: 'V-1', entries: { isSecret: true, minutes: 30 } });
  await open({ code, data: { ...data, place: '新址' } });
  await expect.element(page.getByRole('radio', { name: '是' })).toBeChecked();
  await expect.element(field('地点')).toHaveValue('新址');
  // What follows from an entry has been entered, too: it is not put in its place again.
  await expect.element(field('时长')).toHaveValue('30');
  back();
  await expect.poll(scene).toBe('start');
  await open({ code, data });
  await expect.element(page.getByRole('radio', { name: '是' })).not.toBeChecked();
});

test('what a lock or a message has closed is there again; whoever leaves it gives it up', async () => {
  await open();
  const ways = {
    西湖: () => globals.myActions.jump('lock'),
    灵隐: () => {
      globals.myActions.jump('start');
      globals.myActions.replace('lock');
    },
  };
  for (const [place, close] of Object.entries(ways)) {
    await field('地点').fill(place);
    close();
    await again();
    await expect.element(field('地点')).toHaveValue(place);
  }
  await page.getByRole('button', { name: '返回' }).click();
  await expect.poll(scene).toBe('lock');
  await again();
  await expect.element(field('地点')).toHaveValue('');
});

test('a page that has failed begins with what was typed, unless it fails with just that', async () => {
  const report = globalThis.reportError;
  globalThis.reportError = () => {};
  await start();
  await again({}, 'failingVisit');
  await field('地点').fill('西湖');
  fails = () => true;
  await press('是');
  await expect.element(page.getByText('页面出错了，请重试')).toBeVisible();
  fails = () => false;
  await press('重试');
  await expect.element(field('地点')).toHaveValue('西湖');
  fails = ({ place }) => !!place;
  await press('否');
  await press('重试');
  await press('重试');
  await expect.element(field('地点')).toHaveValue('');
  globalThis.reportError = report;
});

test('each record has a draft of its own, and so has the same form above another', async () => {
  const of = (code: string) => ({ code, data: { place: code, notes: [] } });
  await open(of('A'));
  await field('地点').fill('西湖');
  globals.myActions.jump('visit', of('B'));
  await expect.element(field('地点')).toHaveValue('B');
  await field('地点').fill('灵隐');
  globals.myActions.jump('visit', of('A'));
  await expect.element(field('地点')).toHaveValue('A');
  await field('地点').fill('断桥');
  back();
  await expect.element(field('地点')).toHaveValue('灵隐');
  globals.myActions.jump('lock');
  for (const [code, place] of [
    ['A', '西湖'],
    ['B', '灵隐'],
  ]) {
    await again(of(code));
    await expect.element(field('地点')).toHaveValue(place);
    back();
  }
});

test('a stored record is neither sent nor changed from a draft before it is there', async () => {
  const stored = { place: '旧址', minutes: 30, notes: [{ text: '一' }] };
  const code = 'V-2';
  answers.push(stored);
  await start();
  await again({ code }, 'storedVisit');
  await field('时长').fill('');
  await press('是');
  await expect.element(field('时长')).toHaveValue('15');
  await field('时长').fill('');
  globals.myActions.jump('lock');

  answers.push(new Refusal('系统繁忙'), undefined);
  for (const said of ['系统繁忙', '暂无内容']) {
    globals.myActions.jump('storedVisit', { code });
    await expect.element(page.getByText(said).last()).toBeVisible();
    await expect.element(page.getByRole('button', { name: '提交' })).not.toBeInTheDocument();
    back();
    await expect.poll(scene).toBe('lock');
  }

  answers.push({ ...stored, place: '新址' });
  await again({ code }, 'storedVisit');
  await expect.element(page.getByRole('radio', { name: '是' })).toBeChecked();
  // Emptied, and not filled again by what followed from another entry.
  await expect.element(field('时长')).toHaveValue('');
  await field('时长').fill('45');
  await press('提交');
  await expect.poll(scene).toBe('lock');
  expect(sent).toHaveBeenCalledWith({ ...stored, place: '新址', minutes: 45, isSecret: true });
});

test('what is entered while the newest record is on its way is kept, too', async () => {
  const params = { code: 'V-3', data: { place: '旧址', notes: [] } };
  let arrive!: (visit: Visit) => void;
  const onItsWay = new Promise<Visit>((resolve) => {
    arrive = resolve;
  });
  answers.push(onItsWay, params.data);
  await start();
  await again(params, 'storedVisit');
  await field('地点').fill('西湖');
  arrive({ ...params.data, minutes: 30 });
  await expect.element(field('时长')).toHaveValue('30');
  const kept = () => globals.storageUtil.getPersonalValue('visit:V-3').catch(() => undefined);
  await expect.poll(kept).toMatchObject({ entries: { place: '西湖' } });
  globals.myActions.jump('lock');
  await again(params, 'storedVisit');
  await expect.element(field('地点')).toHaveValue('西湖');
});

test('a form that may be kept asks, and begins with what was kept', async () => {
  const leaving = { asks: '退出是否保存？', keeps: true };
  await open({ leaving });
  await field('地点').fill('西湖');
  back();
  await press('保存');
  await expect.poll(scene).toBe('start');
  await again({ leaving });
  await expect.element(field('地点')).toHaveValue('西湖');
  back();
  await press('不保存');
  await expect.poll(scene).toBe('start');
  await again({ leaving });
  await expect.element(field('地点')).toHaveValue('');
  back();
  await expect.poll(scene).toBe('start');
});

test('what is stored shows though it is not offered, and choices that come late leave the wheel alone', async () => {
  interface Stay {
    room?: string;
    level?: string;
    levelName?: string;
    guest?: string;
    bed?: string;
  }
  const { choice, either } = rowsOf<Stay>();
  const onChange = vi.fn();
  const rows = (rooms: string[]) => [
    choice('room', '房型', { options: rooms }),
    choice('level', '层次', {
      options: [{ value: 'L1', label: '总部' }],
      stored: ({ levelName }) => levelName,
    }),
    either('guest', '性别', { options: ['男', '女'] }),
    either('bed', '床', { options: [{ value: 'B1', label: '单人' }] }),
  ];
  const values = { room: '套房', level: 'L9', levelName: '分部', guest: '保密', bed: 'B9' };
  const draw = (rooms: string[]) =>
    show(<FormRows<Stay> fields={rows(rooms)} values={values} onChange={onChange} />);
  await draw([]);
  for (const name of ['套房', '分部']) await expect.element(page.getByText(name)).toBeVisible();
  await expect.element(page.getByRole('radio', { name: '保密' })).toBeChecked();
  expect(page.getByRole('radio', { checked: true }).elements()).toHaveLength(1);
  await draw(['大床房', '双床房']);
  await press('套房');
  await page.getByRole('radio', { name: '双床房' }).click();
  await draw(['榻榻米', '大床房', '双床房']);
  await expect.element(page.getByRole('radio', { name: '双床房' })).toBeChecked();
  expect(page.getByRole('radio', { name: '套房' }).elements()).toHaveLength(0);
  await press('确定');
  expect(onChange.mock.calls).toEqual([['room', '双床房']]);
});

test('people, a choice whose stored value is a text, and a row that others hide', async () => {
  businessControls.persons.answer([{ id: '10021', displayName: '白露', objectType: 'Users' }]);
  await show(<FormRowsDemo />);
  await press('接待人');
  await expect.element(page.getByText('白露')).toBeVisible();
  await press('房型');
  await page.getByRole('radio', { name: '大床房' }).click();
  await press('确定');
  await expect.element(page.getByText('大床房').first()).toBeVisible();
  await press('房型');
  await expect.element(page.getByRole('radio', { name: '大床房' })).toBeChecked();
  await press('取消');
  await page.getByRole('switch').click();
  await expect.element(page.getByText('房型')).not.toBeInTheDocument();
});
