import { Refusal } from '@app/services/request/ask';
import { withoutNulls } from '@app/services/request/values';
import { expect, test } from 'vitest';
import type { FetchOptions } from '../base/life';
import { PagedRows } from './pagedRows';

const server = Array.from({ length: 7 }, (_, at) => ({ code: `${at}`, isRead: false }));

test('pages follow each other over failures, deletions and rows that moved', () => {
  const asked: number[] = [];
  const told: string[] = [];
  const ends: string[] = [];
  const held = [...server];
  let refuses = false;
  const fetch = ({ body, take, failed }: FetchOptions<any>) => {
    const { pageIndex, pageSize } = body as { pageIndex: number; pageSize: number };
    asked.push(pageIndex);
    if (refuses) failed?.('服务器维护中', new Refusal('服务器维护中'));
    else {
      const pageData = held.slice((pageIndex - 1) * pageSize, pageIndex * pageSize);
      take(pageData.length ? { pageData } : null);
    }
  };
  const rows = new PagedRows<(typeof server)[0]>(
    { fetch, redraw: () => {}, tell: (text) => told.push(text) },
    { url: () => '/rows', pageSize: 2, keyOf: ({ code }) => code },
  );
  const { list } = rows;
  list.ref({ endRefreshing: (state: string) => ends.push(state) } as never);
  const codes = () => rows.rows.map(({ code }) => code).join('');

  list.onHeaderRefresh();
  refuses = true;
  list.onFooterRefresh();
  list.onHeaderRefresh();
  expect([codes(), ends, told]).toEqual(['01', ['Success', 'Failure', 'Success'], ['服务器维护中']]);
  refuses = false;
  list.onFooterRefresh();
  expect([codes(), asked]).toEqual(['0123', [1, 2, 1, 2]]);

  // A deleted row lets the next one move up a page: that page is asked for again, and shows nothing twice.
  held.splice(0, 1);
  rows.change((all) => all.filter(({ code }) => code !== '0'));
  list.onFooterRefresh();
  list.onFooterRefresh();
  expect([codes(), asked.slice(4), ends.at(-1)]).toEqual(['123456', [2, 3], 'Success']);

  held.splice(4, 1, { code: '5', isRead: true });
  rows.again();
  expect([codes(), asked.at(-1), rows.rows.find(({ isRead }) => isRead)?.code]).toEqual(['123456', 3, '5']);

  list.onFooterRefresh();
  expect([codes(), ends.at(-1), !!rows.answer]).toEqual(['123456', 'NoMoreData', true]);
});

test('the next page is of what the rows were searched for, whatever was typed since', () => {
  const asked: unknown[] = [];
  let word = '甲';
  let refuses = false;
  const fetch = ({ body, take, failed }: FetchOptions<any>) => {
    asked.push(body);
    if (refuses) failed?.('', new Refusal(undefined));
    else take(['row']);
  };
  const rows = new PagedRows(
    { fetch, redraw: () => {}, tell: () => {} },
    { url: () => '/rows', pageSize: 1, wanted: () => ({ word }) },
  );
  rows.list.onHeaderRefresh();
  word = '乙';
  rows.list.onFooterRefresh();
  refuses = true;
  rows.list.onHeaderRefresh();
  refuses = false;
  rows.list.onFooterRefresh();
  expect(asked).toEqual([
    { pageIndex: 1, pageSize: 1, word: '甲' },
    { pageIndex: 2, pageSize: 1, word: '甲' },
    { pageIndex: 1, pageSize: 1, word: '乙' },
    { pageIndex: 3, pageSize: 1, word: '甲' },
  ]);
});

test.for([
  [undefined, 'NoMoreData', undefined],
  ['数据错误', 'Error', '数据错误'],
])('an accepted answer without data is a list that has ended, unless it says %s', ([lackText, ...ending]) => {
  const ends: unknown[] = [];
  const fetch = ({ take }: FetchOptions<any>) => take(null);
  const rows = new PagedRows<string, { all: string[]; total: number }>(
    { fetch, redraw: () => {}, tell: () => {} },
    { url: () => '/rows', rowsOf: ({ all }) => all, isLast: ({ total }) => !total, lackText },
  );
  rows.list.ref({ endRefreshing: (...end: unknown[]) => ends.push(...end) } as never);
  rows.list.onHeaderRefresh();
  expect([rows.rows, ends]).toEqual([[], ending]);
});

test.each(['OK', 7, true, { pageData: '系统繁忙' }])('%j in place of rows is a failure', (answer) => {
  const ends: unknown[] = [];
  const rows = new PagedRows(
    { fetch: ({ take }: FetchOptions<any>) => take(answer), redraw: () => {}, tell: () => {} },
    { url: () => '/rows', failed: ({ body }) => ends.push(body) },
  );
  rows.list.ref({ endRefreshing: (state: string) => ends.push(state) } as never);
  rows.list.onHeaderRefresh();
  expect(ends).toEqual([answer, 'Error']);
});

test('a list that is drawn after its answer hears how it ended, also when it is drawn again', () => {
  const rows = new PagedRows<string>(
    { fetch: ({ take }: FetchOptions<any>) => take([]), redraw: () => {}, tell: () => {} },
    { url: () => '/rows' },
  );
  const ends: string[] = [];
  const draw = () => rows.list.ref({ endRefreshing: (state: string) => ends.push(state) } as never);
  draw();
  expect(ends).toEqual([]);
  rows.list.ref(null);
  rows.reload();
  draw();
  expect(ends).toEqual(['NoMoreData']);
});

test('rows that are loaded again by themselves take the place of the others, or leave them, without a word', () => {
  const answers: unknown[] = [['a'], undefined, 'OK', ['b']];
  const told: unknown[] = [];
  const tell = (text: unknown) => told.push(text);
  const fetch = ({ take, failed }: FetchOptions<any>) => {
    const answer = answers.shift();
    if (answer) take(answer);
    else failed?.('当前无网络', new Refusal(undefined));
  };
  const asking: boolean[] = [];
  const rows = new PagedRows<string>(
    { fetch, redraw: () => {}, tell },
    {
      url: () => '/rows',
      failsWith: 'Error',
      failed: tell,
      arrived: (_, all) => tell(all.join()),
      asking: (isAsking) => asking.push(isAsking),
    },
  );
  const ends: string[] = [];
  rows.reload();
  rows.list.ref({ endRefreshing: (state: string) => ends.push(state) } as never);
  rows.renew();
  rows.renew();
  expect([rows.rows, ends, told]).toEqual([['a'], Array(3).fill('NoMoreData'), ['a']]);
  rows.renew();
  expect([rows.rows, rows.answer, told]).toEqual([['b'], ['b'], ['a']]);
  // Whoever locks something meanwhile lets go of it each time.
  expect(asking).toEqual(Array(4).fill([true, false]).flat());
});

test('when the last row is taken away, the rows that follow come', () => {
  const held = ['a', 'b', 'c'];
  const rows = new PagedRows<string>(
    { fetch: ({ take }: FetchOptions<any>) => take(held.slice(0, 2)), redraw: () => {}, tell: () => {} },
    { url: () => '/rows', pageSize: 2 },
  );
  rows.reload();
  for (const row of ['a', 'b', 'c']) {
    held.shift();
    rows.change((all) => all.filter((each) => each !== row));
  }
  expect(rows.rows).toEqual([]);
  expect(rows.isComplete).toBe(true);
});

test('an answer that was asked for before a row was deleted does not bring it back', () => {
  const held = [...'abcdef'];
  const answers: (() => void)[] = [];
  const fetch = ({ body, take }: FetchOptions<any>) => {
    const { pageIndex } = body as { pageIndex: number };
    const page = held.slice(2 * pageIndex - 2, 2 * pageIndex);
    answers.push(() => take(page));
  };
  const rows = new PagedRows<string>(
    { fetch, redraw: () => {}, tell: () => {} },
    { url: () => '/rows', pageSize: 2, keyOf: (row) => row },
  );
  const answer = () => answers.shift()!();
  const remove = (row: string) => {
    held.splice(held.indexOf(row), 1);
    rows.change((all) => all.filter((each) => each !== row));
  };
  rows.reload();
  remove('a');
  answer();
  expect(rows.rows).toEqual([]);
  answer();
  rows.list.onFooterRefresh();
  answer();
  expect(rows.rows).toEqual(['b', 'c', 'd', 'e']);

  // The page of those that moved up is asked for again, and one of them goes meanwhile.
  remove('b');
  rows.list.onFooterRefresh();
  remove('d');
  answer();
  answer();
  expect(rows.rows).toEqual(['c', 'e', 'f']);

  rows.reload();
  rows.fill(['found']);
  answer();
  expect([rows.rows, answers]).toEqual([['found'], []]);
});

test('a row that came as null counts for the size of its page', () => {
  const rows = new PagedRows<string>(
    {
      fetch: ({ take }: FetchOptions<any>) => take(withoutNulls(['a', null])),
      redraw: () => {},
      tell: () => {},
    },
    { url: () => '/rows', pageSize: 2 },
  );
  rows.reload();
  expect([rows.rows, rows.isComplete]).toEqual([['a'], false]);
});
