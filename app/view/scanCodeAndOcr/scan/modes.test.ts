import type { ScanRequest } from '@app/components/scanner/records';
import { expect, test } from 'vitest';
import { cutOf, frameOf, hasAlbum, modesOf, offeredModes, startMode } from './modes';

test.each<[ScanRequest, labels: string, start: number, album: boolean]>([
  [{}, '二维码 名片 发票 转文字', 0, true],
  [{ scenes: 'createrContact' }, '二维码 名片', 0, true],
  [{ scenes: 'customer' }, '二维码 名片', 0, true],
  [{ scenes: 'addResources' }, '名片', 1, true],
  [{ scenes: 'kPIContract' }, '转文字', 3, false],
  [{ scenes: 'paymentOrder' }, '', 0, true],
  [{ scenes: 'invoiceH5', action: 1 }, '', 2, true],
  [{ scenes: 'invoiceH5', action: 2 }, '', 0, true],
])('%o offers %s', (request, labels, start, album) => {
  const all = modesOf([{ code: 3, selected: true }]);
  const offered = offeredModes(request.scenes, all).map(({ label }) => label);
  expect(offered.join(' ')).toBe(labels);
  expect(startMode(request)).toBe(start);
  expect(hasAlbum(request.scenes, startMode(request))).toBe(album);
});

test('a workbench may offer less', () => {
  const offered = offeredModes(undefined, modesOf([{ code: 2 }, { code: 4 }, { code: 9, selected: true }]));
  expect(offered.map(({ menu }) => menu)).toEqual([0]);
});

test('frames fit the screen, and cameras cut as their makers have it', () => {
  expect(frameOf(0, 360.6, 800)).toEqual({ x: 70, y: 290, width: 220, height: 220 });
  expect(frameOf(1, 360, 800)).toEqual({ x: 40, y: 120, width: 280, height: 196 });
  expect(frameOf(3, 360, 800)).toMatchObject({ x: 50, width: 260, height: 403, y: 138.5 });
  expect(frameOf(2, 360, 600)).toEqual({ x: 50, width: 260, height: 328, y: 72 });
  const area = { x: 40, y: 120, width: 280, height: 196 };
  expect(cutOf(area, 'HONOR').height).toBe(276);
  expect(cutOf(area, 'MEIXUN')).toEqual({ x: 10, y: 40, width: 280, height: 236 });
});
