/*
 * Keeps acceptances in the phone's SQLite tables: creates the tables, writes floors and newly
 * begun measured items, and removes rows and picture files that have served their time. Writes of
 * floors wait for each other in one promise chain, while the other jobs start at once and report,
 * if at all, through a callback. Inserting and deleting presume that the tables exist, so DataInit
 * or RMeasureTableCreate has to run first; clearUnusedImages looks for its table itself.
 */
import { safeFileName } from '@app/services/files/downloadTools';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { type SqlCallback, sqliteHelper } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { type AcceptanceTable, acceptanceTables, measurementTables } from './tables';

export type Outcome = (ok: boolean) => void;

/**
 * The type admits only names that have a column list in the tables module, so a misspelt table
 * fails to compile and not first in a query.
 */
export const CONTENT: AcceptanceTable = 'ProjAcceptImplementAccptanceContent_Data';
export const IMAGES: AcceptanceTable = 'ProjAcceptAcceptanceContent_Images';
export const FLOORS: AcceptanceTable = 'PARMeasureDownFloorTable';
export const RESULTS: AcceptanceTable = 'PARMeasureUploadProcessTable';
export const MATERIALS: AcceptanceTable = 'PARMeasureUploadImagesTable';

export const ownCode = () => globals.userInfo?.id ?? '';
/**
 * Format is no method of the standard Date: it must have been added to the prototype before this
 * is called.
 */
export const now = () => new Date().Format('yyyy-MM-dd hh:mm:ss');

export const imageFolder = () => `${host.files.documentDirectory}/downloadImages/ProjectAcceptanceImage`;
/** Of the materials that belong to one measured item. */
export const materialsFolder = (problemResourceID: string) =>
  `${imageFolder()}/down/${safeFileName(problemResourceID)}`;

/** Tells the caller how the work ended, and what came of it. Nobody else hears of a failure. */
export const tellWhether = <T>(work: Promise<T>, callback?: (ok: boolean, result?: T) => void) => {
  // Both handlers sit in one then. With a catch behind it, an error thrown by the callback itself
  // would call the callback a second time, with false.
  work.then(
    (result) => callback?.(true, result),
    () => callback?.(false),
  );
};

/**
 * The statement carries the table's name itself, so the first argument goes unused.
 */
function createTable(_name: string, statement: string, callback?: SqlCallback) {
  sqliteHelper.createTable(statement, callback);
}

function createAll(tables: typeof acceptanceTables) {
  sqliteHelper.openDatabase((isOpen) => {
    if (isOpen) for (const [name, statement] of tables) createTable(name, statement);
  });
}

export const DataInit = { initDBTable: () => createAll(acceptanceTables), createTable };
export const RMeasureTableCreate = {
  createRealMeasureTable: () => createAll(measurementTables),
  createTable,
};

interface Floor {
  code: string;
  flootResourceID?: string;
  [field: string]: unknown;
}

/** The floors of a plan, or of one measured item. Those that are there stay. */
async function storeFloors(planningCode: string, floors: Floor[], problemResourceID: string) {
  const isAcceptanceFloor = problemResourceID ? '1' : '0';
  // An aggregate without GROUP BY gives one row even for an empty table, so there is a count to
  // take out, 0 at the least.
  const [{ count }] = await sql.rows<{ count: number }>(
    `SELECT count(*) AS count FROM ${FLOORS} WHERE planningCode = ? AND isAcceptanceFloor = ?`,
    [planningCode, isAcceptanceFloor],
  );
  // With 12 floors stored, a new list of 15 is dropped whole; nothing is merged or updated.
  if (count || !floors.length) return;
  // Floors of a plan get a random id here, those of a measured item keep the one they came with.
  const rows = floors.map(async (floor) => ({
    flootResourceID: problemResourceID ? floor.flootResourceID : await uuidGenerator.getRandomUUID(),
    planningCode,
    problemResourceID,
    code: floor.code,
    cnName: floor.cnName,
    relationCode: floor.relationCode,
    score: floor.score,
    type: floor.type,
    flootAcceptanceCodeInfo: floor.flootAcceptanceCodeInfo,
    checkReminder: floor.checkReminder,
    isAcceptanceFloor,
  }));
  // One stored floor is enough to turn later lists away, so a list must not be written by halves:
  // the ids are awaited first, then all rows go in one call.
  await sql.runAsOne((await Promise.all(rows)).map((row) => sql.insertion(FLOORS, row)));
}

/** One list after the other: the same one, stored twice at once, would not see itself. */
let floorsStored: Promise<unknown> = Promise.resolve();

export function initDownMeasureBuildingData(
  planningCode: string,
  building: { listFloor?: Floor[] } | undefined,
  problemResourceID?: unknown,
) {
  // Anything but a string, undefined included, means floors of the plan.
  const code = typeof problemResourceID === 'string' ? problemResourceID : '';
  // The catch keeps the chain alive: after a rejection each later then would be skipped, and no
  // more floors would be stored until the app restarts. The function itself returns before
  // anything is written.
  floorsStored = floorsStored
    .then(() => storeFloors(planningCode, building?.listFloor ?? [], code))
    .catch(() => {});
}

interface NewItem {
  objData: Record<string, any>;
  userCode: string;
  flowType: string;
  objUncnit: unknown;
}

/** A measured item that was begun on the phone. */
export function initDownMeasureAcceptanceData(
  { objData, userCode, flowType, objUncnit }: NewItem,
  data: Record<string, any>,
  callback?: Outcome,
) {
  const { cityName, projectName, stageAreaName, tenderName, processName, problemResourceID } = objData;
  // The item's code is its problemResourceID, by which it is also deleted later. The '0' of type
  // and nodeState becomes the number 0 in SQLite, as these columns are declared int.
  const row = {
    code: problemResourceID,
    problemResourceID,
    userCode,
    type: '0',
    toDoName: `${cityName}${projectName}${stageAreaName}${tenderName}实测实量${processName}的验收`,
    updateTime: now(),
    nodeState: '0',
    flowType,
    isRead: '0',
    implementPlanContentCode: data.implementPlanContentCode,
    acceptanceContent: objData,
    uucnit: objUncnit,
    accptanceBuilding: data.acceptanceBuilding,
    acceptanceItem: data.acceptanceItem,
    approvalUser: data.approvalUser,
    supplier: data.supplier,
    contacts: data.contacts,
  };
  tellWhether(sql.insert(CONTENT, row), (ok) => {
    if (!ok) services.utils.showMessage('验收项本地保存失败,请重试');
    callback?.(ok);
  });
}

const forget = (path: string) => host.files.unlink(path.replace('file://', '')).catch(() => {});

/** Pictures that belong to no item any longer. */
export function clearUnusedImages(callback?: Outcome) {
  // NULL IN (...) is NULL and matches nothing, so coalesce turns it into '' first. The text 'null'
  // counts as no owner too.
  const unowned = `userCode = ? AND coalesce(acceptanceContentDataCode, '') IN ('', 'null')`;
  const clear = async () => {
    const [table] = await sql.rows(`SELECT name FROM sqlite_master WHERE name = ?`, [IMAGES]);
    // Without the table there is nothing to clear, and the caller hears of a success.
    if (!table) return;
    // The paths are read before the rows go, as nothing else here tells which files to remove.
    const rows = await sql.rows(`SELECT localPath FROM ${IMAGES} WHERE ${unowned}`, [ownCode()]);
    for (const { localPath } of rows) void forget(localPath ?? '');
    await sql.run(`DELETE FROM ${IMAGES} WHERE ${unowned}`, [ownCode()]);
  };
  tellWhether(sql.open().then(clear), callback);
}

/** What the phone held of an item that the server has now. The item's pictures go with it. */
function clearWhenSubmitRequstSuccess(problemResourceID: string, _ignored: unknown, kind: string) {
  const remove = (table: AcceptanceTable, condition: string) =>
    tellWhether(sql.run(`DELETE FROM ${table} WHERE ${condition}`, [problemResourceID]));
  // Only offline results and materials go, and only the item's own floors; the plan's floors carry
  // '0' and stay for other items.
  if (kind === 'yanshou') {
    remove(RESULTS, `problemResourceID = ? AND netType = 'offline'`);
    remove(MATERIALS, `problemResourceID = ? AND netType = 'offline'`);
    remove(FLOORS, `problemResourceID = ? AND isAcceptanceFloor = '1'`);
  } else {
    // The subquery looks the item up in CONTENT, so this has to run before the last statement
    // deletes that row, or no picture would match.
    remove(IMAGES, `acceptanceContentDataCode IN (SELECT code FROM ${CONTENT} WHERE problemResourceID = ?)`);
  }
  remove(CONTENT, 'problemResourceID = ?');
  void forget(materialsFolder(problemResourceID));
}

export const RMeasureTableClear = { clearWhenSubmitRequstSuccess };
