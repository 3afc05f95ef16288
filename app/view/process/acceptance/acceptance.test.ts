/*
 * Runs the offline store of site acceptances against a real database and the host's files: plans,
 * floors, check lists with pictures and measured items. The tests share one set of tables and do
 * not empty them in between, so each uses codes of its own and the counts rely on what ran before.
 * Steps that take a callback are awaited through outcome; work that reports nothing back is polled
 * for.
 */
import { baseUrls } from '@app/services/config';
import { host } from '@app/services/native/host';
import { sql } from '@app/services/sqlite/sql';
import { formatDate } from '@app/services/tools/dateFormat';
import { startSignedIn } from '@tests/scenes';
import { beforeAll, expect, test, vi } from 'vitest';
import { DataDownLoad, RMeasureTableInit } from './download';
import { pictureName } from './pictures';
import { DataInit, materialsFolder, type Outcome, RMeasureTableClear, RMeasureTableCreate } from './store';

/**
 * Settles with the first value the callback gets. A step that did not call back would leave the
 * test waiting until it times out.
 */
const outcome = (start: (callback: Outcome) => void) => new Promise<boolean>(start);
const picture = (id: string) => `${baseUrls.TROfficeApi}News/Picture?name=culture&id=${id}&size=1`;
/**
 * An address whose picture cannot be had, used to see what becomes of a failed download.
 */
const lost = `${baseUrls.TROfficeApi}News/Picture?name=none&id=lost`;
const count = async (table: string) => (await sql.rows(`SELECT * FROM ${table}`)).length;

beforeAll(async () => {
  await startSignedIn([{ key: 'workPass', component: async () => () => null }]);
  DataInit.initDBTable();
  RMeasureTableCreate.createRealMeasureTable();
  const tables = `SELECT name FROM sqlite_master WHERE name LIKE 'ProjAccept%' OR name LIKE 'PARMeasure%'`;
  // Creating the tables reports no end, so the schema is asked until all 11 are there.
  await vi.waitUntil(async () => (await sql.rows(tables)).length === 11, 10_000);
});

test('dates by pattern', () => {
  // Months count from 0, so 2 is March, which lies in the first quarter. Single letters such as M,
  // d and S come out without padding.
  const date = new Date(2026, 2, 5, 9, 7, 3, 8);
  expect(formatDate(date, 'yyyy-MM-dd hh:mm:ss')).toBe('2026-03-05 09:07:03');
  expect(formatDate(date, 'yy年M/d 第q季 S')).toBe('26年3/5 第1季 8');
});

test('a plan that comes again takes the place of the old one, and of contacts who have left', async () => {
  const contacts = [
    { code: 'K1', contactName: '许安', mobilePhoneNumber: '0571', tenderSupplierInfoCode: 'G1' },
    { code: 'K2', contactName: '葛平', mobilePhoneNumber: '0572', tenderSupplierInfoCode: 'G1' },
  ];
  const data = {
    listImplementTender: [{ code: 'T1', tenderName: '一标段', tenderCode: 'B1', userCode: 'U1' }],
    listImplementPlanContent: [{ code: 'P1', planningCode: 'L1', implementTenderCode: 'T1' }],
    listImplementAccptanceContent: [
      { code: 'C1', implementPlanContentCode: 'P1', supplier: [{ code: 'G1' }], contacts },
    ],
  };
  // Without data the callback hears false and nothing is stored.
  expect(await outcome((back) => DataDownLoad.initOfflineData(null, undefined, back))).toBe(false);
  expect(await outcome((back) => DataDownLoad.initOfflineData(null, data, back))).toBe(true);
  // The second delivery leaves out K2 but still names supplier G1 through K1, which is what makes
  // K2 count as gone.
  data.listImplementAccptanceContent[0].contacts = contacts.slice(0, 1);
  expect(await outcome((back) => DataDownLoad.initOfflineData(null, data, back))).toBe(true);
  expect(await count('ProjAcceptImplementAccptanceContent_Model')).toBe(1);
  // Contacts are written without being waited for, so a true outcome does not yet mean that they
  // are in place.
  await expect
    .poll(() => sql.rows('SELECT contactName, mobilePhoneNumber FROM ProjAcceptAcceptanceContent_Contacts'))
    .toEqual([{ contactName: '许安', mobilePhoneNumber: '0571' }]);
});

test('the floors of a plan are stored once, and a step can be taken alone', async () => {
  const floors = { listFloor: [{ code: 'F1' }, { code: 'F2' }] };
  // The same plan is stored twice without waiting in between, and still has to end with two
  // floors, not four. L3 shows that equal floor codes under another plan are kept apart.
  for (const _ of [1, 2]) RMeasureTableInit.initDownMeasureBuildingData('L2', floors);
  RMeasureTableInit.initDownMeasureBuildingData('L3', floors);
  const stored = 'SELECT planningCode FROM PARMeasureDownFloorTable ORDER BY planningCode';
  await expect
    .poll(async () => (await sql.rows(stored)).map(({ planningCode }) => planningCode))
    .toEqual(['L2', 'L2', 'L3', 'L3']);
  const tender = { code: 'T9', tenderName: '九标段', tenderCode: 'B9', userCode: 'U1' };
  expect(await outcome((back) => DataDownLoad.initTenderData([tender], back))).toBe(true);
  expect(await sql.rows(`SELECT tenderName FROM ProjAcceptImplementTender WHERE code = 'T9'`)).toEqual([
    { tenderName: '九标段' },
  ]);
});

test('the pictures of a check list come to the phone, and the buildings share its entries', async () => {
  expect(pictureName('https://example.com/get?a=1&id=abc&x=1')).toBe('abc');
  const entries = ['a', 'b', 'c', 'd', 'e'].map((code) => ({ code, materialsStr: [] as string[] }));
  // Only the first entry has pictures: one that can be fetched and one that cannot.
  entries[0].materialsStr = [picture('abc'), lost];
  const item = {
    acceptanceContent: { id: 'I1', problemResourceID: 'R1', processCode: '7' },
    accptanceBuilding: { listBuildings: [{ code: '1栋' }, { code: '2栋' }] },
    acceptanceItem: [{ listS: entries.slice(0, 2) }, { listS: entries.slice(2) }],
  };
  const download = () =>
    outcome((back) => DataDownLoad.downloadOfflineData({ type: '2', currentNode: 1 }, item, back));
  // The second download must replace the first; the single content row and single image row below
  // prove it.
  expect([await download(), await download()]).toEqual([true, true]);
  const [stored, ...more] = await sql.rows(
    'SELECT acceptanceItem FROM ProjAcceptImplementAccptanceContent_Data',
  );
  expect(more).toEqual([]);
  const shares: Array<{ listS: typeof entries }> = JSON.parse(stored.acceptanceItem);
  // Five entries over two buildings come out as two and three, in their old order.
  expect(shares.map(({ listS }) => listS.map(({ code }) => code).join(''))).toEqual(['ab', 'cde']);
  // The fetched picture now has a file address on the phone, while the lost one keeps its remote
  // address.
  const [path, kept] = shares[0].listS[0].materialsStr;
  expect([await host.files.exists(path.replace('file://', '')), kept]).toEqual([true, lost]);
  expect(await count('ProjAcceptAcceptanceContent_Images')).toBe(1);
  // The stored entry still uses the picture, so clearing the unused ones must leave it.
  expect(await outcome(DataDownLoad.clearUnusedImages)).toBe(true);
  expect(await count('ProjAcceptAcceptanceContent_Images')).toBe(1);
});

test('a measured item knows its floors, and leaves nothing once it was sent', async () => {
  // The floor points to its unit and the unit to its building through relationCode. The second
  // measurement has no floorCode and must leave no row.
  const item = {
    acceptanceContent: { id: 'I2', problemResourceID: 'R2' },
    accptanceBuilding: {
      listBuildings: [{ code: 'B', cnName: '3栋' }],
      listUnit: [{ code: 'E', cnName: '2单元', relationCode: 'B' }],
      listFloor: [{ code: 'F', cnName: '5层', relationCode: 'E', flootResourceID: 'X' }],
    },
    acceptanceItem: {
      acceptance: [{ floorCode: 'F', score: 96, materialsStr: [picture('m')] }, { score: 1 }],
    },
  };
  expect(
    await outcome((back) => DataDownLoad.downloadOfflineData({ type: 0, currentNode: 1 }, item, back)),
  ).toBe(true);
  // The number 96 is read back as text.
  expect(await sql.rows('SELECT remarkText, score FROM PARMeasureUploadProcessTable')).toEqual([
    { remarkText: '3栋-2单元-5层', score: '96' },
  ]);
  expect(await sql.rows('SELECT flootResourceID FROM PARMeasureUploadImagesTable')).toEqual([
    { flootResourceID: 'X' },
  ]);
  // Clearing takes no callback, so the rows and the folder are polled until they have gone.
  RMeasureTableClear.clearWhenSubmitRequstSuccess('R2', null, 'yanshou');
  for (const table of ['PARMeasureUploadProcessTable', 'PARMeasureUploadImagesTable'])
    await expect.poll(() => count(table)).toBe(0);
  await expect.poll(() => host.files.exists(materialsFolder('R2'))).toBe(false);
});
