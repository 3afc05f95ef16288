import { Refusal } from '@app/services/request/ask';
import { expect, test } from 'vitest';
import type { BusyOptions } from '../base/life';
import { Loaded } from './Loaded';

test('a record that the page cannot read has not come: the one before stays', async () => {
  const answers: ({ name?: string } | undefined)[] = [{}, { name: ' 甲 ' }, {}, undefined];
  const told: string[] = [];
  const read: string[] = [];
  const busily = (task: () => Promise<void>, { failed }: BusyOptions) =>
    task().catch(() => failed?.('请求失败', new Refusal(undefined)));
  const record = new Loaded<{ name?: string }>(
    { busily, redraw: () => {}, tell: (text) => told.push(text), isOver: false },
    {
      from: async () => (answers.length ? answers.shift() : Promise.reject()),
      arrived: ({ name }) => read.push(name!.trim()),
    },
  );
  const load = async (ask = record.load) => {
    ask();
    await expect.poll(() => record.isAsking).toBe(false);
    return [record.hasArrived, record.data, record.problem];
  };
  expect(await load()).toEqual([false, undefined, '请求失败']);
  expect(await load()).toEqual([true, { name: ' 甲 ' }, undefined]);
  expect(await load()).toEqual([true, { name: ' 甲 ' }, undefined]);
  // What nobody has asked for may hold nothing, or not come at all.
  expect(await load(record.renew)).toEqual([true, { name: ' 甲 ' }, undefined]);
  expect(await load(record.renew)).toEqual([true, { name: ' 甲 ' }, undefined]);
  expect([read, told]).toEqual([['甲'], ['请求失败']]);
  // Another try is still offered for what the user has chosen since.
  expect(await load(record.restart)).toEqual([true, undefined, '请求失败']);
  expect(await load(record.renew)).toEqual([true, undefined, '请求失败']);
});
