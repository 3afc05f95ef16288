import { installToast } from '@app/services/toast';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { insertion, type SqlCallback, type SqlRows, sqliteHelper } from '.';
import type { EngineAnswer, EngineCall } from './engine.worker';

type Answer = [ok: boolean, result: any];
const answer = (run: (callback: SqlCallback) => void) =>
  new Promise<Answer>((resolve) => run((ok, result) => resolve([ok, result])));
const done: Answer = [true, ''];

/** The database engine of another page of the app. */
function otherPage() {
  const worker = new Worker(new URL('./engine.worker.ts', import.meta.url), { type: 'module' });
  const ask = (...calls: EngineCall[]) =>
    new Promise<EngineAnswer[]>((resolve) => {
      worker.onmessage = ({ data }) => resolve(data);
      worker.postMessage(calls);
    });
  return { ask, leave: () => worker.terminate() };
}

beforeAll(async () => {
  expect(await answer((back) => sqliteHelper.selectData('SELECT 1', back))).toEqual([false, '数据库不存在']);
  expect(await answer((back) => sqliteHelper.closeDatabase(back))).toEqual([false, 'Do not found DataBase']);
  await answer(sqliteHelper.deleteDatabase);
  // Pages open it side by side, and one does not wait before it goes on.
  const opened = [answer(sqliteHelper.openDatabase), answer(sqliteHelper.openDatabase)];
  const create = 'CREATE TABLE IF NOT EXISTS house (code TEXT, area NUMERIC, tree, note, done)';
  const created = answer((back) => sqliteHelper.createTable(create, back));
  expect(await Promise.all([...opened, created])).toEqual([done, done, done]);
});
afterAll(() => answer(sqliteHelper.deleteDatabase));

test('a record keeps its values, and readers find them by position, as a list and by declared name', async () => {
  const now = Date.now();
  const records: Array<Record<string, unknown>> = [
    { code: `1号楼 "A" ' OR 1=1 --`, area: 88.5, tree: { rooms: ['厨房'] }, note: null, done: true },
    { code: now, area: now, tree: [1], note: undefined, done: false },
  ];
  for (const record of records) {
    expect(await answer((back) => sqliteHelper.insertData('house', record, back))).toEqual(done);
  }
  const rows: SqlRows = (await answer((back) => sqliteHelper.selectTable('house', back)))[1];
  expect([rows.length, rows.item(0), rows.raw()[1]]).toEqual([
    2,
    { code: records[0].code, area: 88.5, tree: '{"rooms":["厨房"]}', note: null, done: 1 },
    { code: String(now), area: now, tree: '[1]', note: null, done: 0 },
  ]);
  const query = 'SELECT CODE FROM house WHERE area = ?';
  const found = await answer((back) => sqliteHelper.selectData(query, [88.5], back));
  expect(found[1].raw()).toEqual([{ code: records[0].code }]);
});

test('statements issued together run in order, and a wrong one fails alone', async () => {
  const heard: unknown[] = [];
  const hear: SqlCallback = (ok, result) =>
    heard.push(ok ? (result[0]?.n ?? ok) : result.match(/no such \w+/)?.[0]);
  const count = 'SELECT count(*) AS n FROM house';
  sqliteHelper.deleteAllDataFromTable('house', hear);
  for (const code of ['a', 'b']) sqliteHelper.insertData('house', { code }, hear);
  sqliteHelper.executeSql(count, hear);
  sqliteHelper.updateData('UPDATE house SET colour = 1', hear);
  sqliteHelper.deleteData('DELETE FROM house WHERE code = ?', ['a'], hear);
  sqliteHelper.deleteTable('missing', hear);
  await answer((back) => sqliteHelper.selectData(count, (ok, result) => back(ok, hear(ok, result))));
  expect(heard).toEqual([true, true, true, 2, 'no such column', true, true, 1]);
});

test('steps that are one replace rows whole or not at all, and leave alone what is issued beside them', async () => {
  const replace = (...codes: string[]) =>
    answer((back) => {
      const inserts = codes.map((code) => insertion('house', { code, note: null }));
      sqliteHelper.runAsOne([['DELETE FROM house'], ...inserts], back);
    });
  const codes = async () => {
    const [, rows] = await answer((back) => sqliteHelper.selectTable('house', back));
    return rows.map(({ code, note }: any) => `${code} ${note}`);
  };
  await answer((back) => sqliteHelper.executeSql('CREATE UNIQUE INDEX one ON house (code)', back));
  expect(await replace('a', 'b')).toEqual(done);
  const beside = answer((back) => sqliteHelper.insertData('house', { code: 'c' }, back));
  const [refused] = await Promise.all([replace('d', 'e', 'd'), beside]);
  expect(refused).toEqual([false, expect.stringContaining('UNIQUE')]);
  expect(await codes()).toEqual(['a null', 'b null', 'c null']);
});

test('the database lasts and serves one page at a time', async () => {
  await answer((back) => sqliteHelper.insertData('house', { code: 'kept' }, back));
  const query = "SELECT code FROM house WHERE code = 'kept'";
  const calls: EngineCall[] = [{ name: 'open' }, { name: 'run', statement: query, values: [] }];
  const other = otherPage();
  expect(await answer(sqliteHelper.closeDatabase)).toEqual(done);
  const [ok, text] = await answer((back) => sqliteHelper.selectData(query, back));
  expect([ok, text]).toEqual([false, '数据库未打开']);
  expect((await other.ask(...calls))[1]).toEqual({ result: [{ code: 'kept' }] });

  const tell = vi.fn();
  installToast({ show: tell, showLoading: () => () => {} });
  const refusal = expect.stringContaining('另一个标签页');
  expect(await answer(sqliteHelper.openDatabase)).toEqual([false, refusal]);
  expect(tell.mock.calls).toEqual([[refusal, 3]]);

  // A page that is left or reloaded frees the file a moment later.
  other.leave();
  expect(await answer(sqliteHelper.openDatabase)).toEqual(done);
  sqliteHelper.closeDatabase();
  expect(await answer(sqliteHelper.openDatabase)).toEqual(done);
  expect((await answer((back) => sqliteHelper.selectData(query, back)))[1]).toHaveLength(1);
});
