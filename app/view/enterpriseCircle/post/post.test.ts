import { clearServerLog, serverLog } from '@tests/server';
import { afterEach, expect, test, vi } from 'vitest';
import { getDateDiff } from './getDateDiff';
import { playingAddress } from './media';
import { sharedNews } from './sharedNews';

afterEach(() => vi.useRealTimers());

test.each([
  ['2026-01-20 12:01:00', ''],
  ['2026-01-20 11:59:01', '刚刚'],
  ['2026-01-20 11:59:00', '1分钟前'],
  ['2026-01-19 12:01:00', '23小时前'],
  ['2026-01-19 12:00:00', '1天前'],
  ['2026-01-16T12:00:00', '4天前'],
  ['2026-01-16 11:59:59', '01-16 11:59:59'],
  ['2025-12-30 08:00:00', '2025-12-30 08:00:00'],
  [undefined, ''],
  ['soon', ''],
])('%s on 20 January at noon: "%s"', (time, label) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 20, 12) });
  expect(getDateDiff(time)).toBe(label);
});

const card = (extra: object) =>
  JSON.stringify([
    { type: 'action', extra: JSON.stringify(extra) },
    ...['资讯详情', '标题：封顶', '来自：周宇'].map((text) => ({ type: 'text', text })),
  ]);

test('a shared item leads to its own page; what is no card shows nothing', () => {
  const news = sharedNews(card({ action: 'newsDetail', newtitle: '封顶', newtime: '2026', listId: 'news' }));
  expect(news).toMatchObject({
    texts: ['资讯详情', '标题：封顶', '来自：周宇'],
    scene: 'newsDetail',
    params: { newtitle: '封顶', newtime: '2026', listId: 'news' },
  });
  const dispatch = sharedNews(
    card({ action: 'ImportDispatchDetails', title: '单位通知', detailData: { id: 1 } }),
  );
  expect(dispatch).toMatchObject({
    scene: 'importDispatchDetails',
    params: { title: '单位通知', detailData: { id: 1 } },
  });
  for (const broken of [null, '', '{}', '[]', '[{"extra":"no"}]', '{"a":'])
    expect(sharedNews(broken)).toBeUndefined();
});

test.each([
  '../../../TROfficeApi/TaskManage/TaskCancel?code=T1&x=?rev',
  '/a/%2E%2e%2f..\t/..\\..\\TROfficeApi/TaskManage/TaskCancel?rev=1',
  '/../../../TROfficeApi/TaskManage/TaskCancel?code=T1',
  '..;/..;a/%252e%252e/TROfficeApi/TaskManage/TaskCancel?rev=1',
])('a post whose video is called %s makes no call for its reader', async (reference) => {
  await clearServerLog();
  await expect(playingAddress(reference)).rejects.toThrow('无法获取视频地址');
  expect(await serverLog()).toEqual([]);
});
