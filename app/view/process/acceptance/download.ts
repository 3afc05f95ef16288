/*
 * Stores acceptance data on the phone so that it can be used without a network. One path takes
 * whole plans in the order tenders, plans, contents; the other takes a single acceptance, writes
 * its row and then fetches pictures by its type. Rows belong to a user code, and new deliveries
 * mostly delete the old rows before they insert. Later steps read what earlier ones wrote to the
 * tables or into the item itself, so the order of the calls matters. Callers hear the outcome
 * through callbacks.
 */
import { sql } from '@app/services/sqlite/sql';
import {
  asAddress,
  downPic,
  initAcceptanceContentImages,
  initAcceptanceItemImages,
  initCivilizationAcceptanceItemImages,
  initMajorHazardsAcceptanceItemImages,
  pathOf,
  pictureName,
  requestGetCommonMaterials,
  type StoredItem,
} from './pictures';
import {
  CONTENT,
  clearUnusedImages,
  FLOORS,
  IMAGES,
  initDownMeasureAcceptanceData,
  initDownMeasureBuildingData,
  MATERIALS,
  materialsFolder,
  now,
  type Outcome,
  ownCode,
  RESULTS,
  tellWhether,
} from './store';
import type { AcceptanceTable } from './tables';

type Row = Record<string, any>;

/**
 * Picks the fields named in a string split at blanks. A field that the row lacks is still present
 * in the result, as undefined.
 */
const fieldsOf = (row: Row, names: string) =>
  Object.fromEntries(names.split(' ').map((name) => [name, row[name]]));

/** Takes the place of the user's row of that code. */
const replace = (table: AcceptanceTable, row: Row) =>
  sql.runAsOne([
    [`DELETE FROM ${table} WHERE code = ? AND userCode = ?`, [row.code, row.userCode]],
    sql.insertion(table, row),
  ]);

/** A plan that has moved to a new tender follows it. */
async function initTenderData(tenders: Row[] = []) {
  for (const tender of tenders) {
    const { code, tenderCode, userCode } = tender;
    // A tender is recognised by its tenderCode, since its code may differ from one delivery to the
    // next.
    const known = await sql.rows(
      'SELECT code FROM ProjAcceptImplementTender WHERE tenderCode = ? AND userCode = ?',
      [tenderCode, userCode],
    );
    // If B1 was stored with code T1 and now comes with T2, plans that point to T1 are turned to
    // T2. Without this they would point to a tender that the next statement deletes.
    const moves = known.map(
      (row) =>
        [
          'UPDATE ProjAcceptImplementPlanContent_Model SET implementTenderCode = ? WHERE implementTenderCode = ? AND userCode = ?',
          [code, row.code, userCode],
        ] as const,
    );
    await sql.runAsOne([
      ...moves,
      ['DELETE FROM ProjAcceptImplementTender WHERE tenderCode = ? AND userCode = ?', [tenderCode, userCode]],
      sql.insertion('ProjAcceptImplementTender', fieldsOf(tender, 'code tenderName tenderCode userCode')),
    ]);
  }
}

const planFields =
  'code processName planningCode processStartTime processEndTime censorCount implementTenderCode type';

/** A plan that comes again drops what it brought before. */
async function initPlanContent_Model(plans: Row[] = []) {
  const userCode = ownCode();
  for (const plan of plans) {
    // Used both in the subquery and in the delete of the plans. The contents must go first,
    // because the subquery finds them through the plan rows that the second statement removes.
    const own = 'FROM ProjAcceptImplementPlanContent_Model WHERE planningCode = ? AND userCode = ?';
    const key = [plan.planningCode, userCode];
    await sql.runAsOne([
      [
        `DELETE FROM ProjAcceptImplementAccptanceContent_Model WHERE userCode = ? AND implementPlanContentCode IN (SELECT code ${own})`,
        [userCode, ...key],
      ],
      [`DELETE ${own}`, key],
      sql.insertion('ProjAcceptImplementPlanContent_Model', {
        ...fieldsOf(plan, planFields),
        userCode,
        createdCount: '0',
      }),
    ]);
  }
}

const supplierFields =
  'code mainResponsibilityForUnitSupplierCode mainResponsibilityForUnitSupplierName mainResponsibilityForUnitCode mainResponsibilityForUnitName';

async function initAccptanceContent_Suppliers(suppliers: Row[] = []) {
  for (const supplier of suppliers) {
    const row = { ...fieldsOf(supplier, supplierFields), userCode: ownCode() };
    await replace('ProjAcceptAcceptanceContent_Suppliers', row);
  }
}

/** The list is complete for each supplier that it names: who is missing has left. */
async function initAccptanceContent_Contacts(contacts: Row[] = []) {
  const userCode = ownCode();
  const table = 'ProjAcceptAcceptanceContent_Contacts';
  for (const contact of contacts) {
    const fields = 'code contactName mobilePhoneNumber contactEmail tenderSupplierInfoCode';
    await replace(table, { ...fieldsOf(contact, fields), userCode });
  }
  // Stored contacts of a named supplier are deleted unless their code is in this list: with K1
  // sent for G1, a stored K2 of G1 goes. An empty list names no supplier and so deletes nothing.
  const codes = contacts.map(({ code }) => code);
  const places = codes.map(() => '?').join(', ');
  for (const supplier of new Set(contacts.map((contact) => contact.tenderSupplierInfoCode)))
    await sql.run(
      `DELETE FROM ${table} WHERE userCode = ? AND tenderSupplierInfoCode = ? AND code NOT IN (${places})`,
      [userCode, supplier, ...codes],
    );
}

async function handleAccptanceContent_Suppliers(templates: Row[] = []) {
  for (const { supplier } of templates) await initAccptanceContent_Suppliers(supplier);
}

async function handleAccptanceContent_Contacts(templates: Row[] = []) {
  for (const { contacts } of templates) await initAccptanceContent_Contacts(contacts);
}

const contentFields =
  'implementPlanContentCode acceptanceContent accptanceBuilding acceptanceItem approvalUser supplier contacts commonProblems';

/**
 * These are plain insertions, with no delete before them. In initOfflineData the plan step has
 * already dropped the earlier contents, so it has to run first.
 */
async function initAccptanceContent_Model(templates: Row[] = []) {
  const userCode = ownCode();
  const rows = templates.map((template) => ({ ...fieldsOf(template, `code ${contentFields}`), userCode }));
  // Nobody waits for the addresses of the firms.
  tellWhether(handleAccptanceContent_Suppliers(templates));
  // Neither of the two calls is awaited, so the outcome of the contents says nothing about
  // suppliers or contacts.
  tellWhether(handleAccptanceContent_Contacts(templates));
  await sql.runAsOne(rows.map((row) => sql.insertion('ProjAcceptImplementAccptanceContent_Model', row)));
}

/** Plans for days without a network. */
function initOfflineData(_ignored: unknown, data: Row | undefined, callback?: Outcome) {
  if (!data) return callback?.(false);
  const store = async () => {
    await initTenderData(data.listImplementTender);
    await initPlanContent_Model(data.listImplementPlanContent);
    await initAccptanceContent_Model(data.listImplementAccptanceContent);
  };
  tellWhether(store(), callback);
}

interface Measurement extends Row {
  floorCode?: string;
  materialsStr?: string[];
}

/** The results of a measured item by floor. Each measurement learns the id of its floor. */
async function initMeasureAcceptanceContent(_todo: unknown, item: Row, userCode: string) {
  const { acceptanceContent, accptanceBuilding = {} } = item;
  const { listFloor = [], listUnit = [], listBuildings = [], processCode } = accptanceBuilding as Row;
  // What has found its floor leaves the set, so a measurement gives at most one row even if a
  // floor code is listed twice. Deleting from a Set during its own loop is allowed and skips
  // nothing.
  const remaining = new Set<Measurement>(item.acceptanceItem?.acceptance);
  const rows: Row[] = [];
  for (const floor of listFloor as Row[]) {
    for (const measurement of remaining) {
      if (!measurement.floorCode || measurement.floorCode !== floor.code) continue;
      remaining.delete(measurement);
      // Taken before the floor id is added below, so the text holds the measurement as it came.
      const originalJSONText = JSON.stringify(measurement);
      // The way goes from floor to unit to building by relationCode. Where a link is missing the
      // empty object stands in, and join writes nothing for the absent names: a floor 5层 with no
      // unit becomes --5层.
      const unit = listUnit.find(({ code }: Row) => code === floor.relationCode) ?? {};
      const building = listBuildings.find(({ code }: Row) => code === unit.relationCode) ?? {};
      // Written into the item itself, where downloadMeasureProcessMaterials reads it later to tie
      // each picture to its floor.
      measurement.flootResourceID = floor.flootResourceID;
      rows.push({
        flootResourceID: floor.flootResourceID,
        processCode,
        userCode,
        problemResourceID: acceptanceContent.problemResourceID,
        type: '1',
        floorName: floor.cnName,
        floorCode: floor.code,
        buildingName: building.cnName,
        unitName: unit.cnName,
        buildingCode: building.code,
        unitCode: floor.relationCode,
        score: measurement.score,
        editType: '',
        isNew: 'old',
        originalJSONText,
        editJSONText: '',
        processStatus: '',
        savedStatus: '2',
        netType: 'offline',
        remarkText: [building.cnName, unit.cnName, floor.cnName].join('-'),
      });
    }
  }
  await sql.runAsOne(rows.map((row) => sql.insertion(RESULTS, row)));
}

/** One after the other: a floor may have dozens. */
async function downMaterialsInRealMeasure(materials: Row[]) {
  for (const material of materials) {
    const downloadImgPath = materialsFolder(material.problemResourceID);
    const path = await pathOf(material.remotePath, { downloadImgPath });
    // Without a path the picture is fetched when it is looked at.
    await sql.insert(MATERIALS, { ...material, localPath: path ? asAddress(path) : '' });
  }
}

async function downloadMeasureProcessMaterials({ problemResourceID, userCode, acceptanceItem }: StoredItem) {
  const measurements: Measurement[] = acceptanceItem?.acceptance ?? [];
  // Measurements without a floorCode bring no pictures, just as they bring no result row.
  const materials = measurements.flatMap(({ floorCode, flootResourceID, materialsStr = [] }) =>
    (floorCode ? materialsStr : []).map((remotePath) => ({
      problemResourceID,
      flootResourceID,
      materialClass: 'NormalText',
      userCode,
      remotePath,
      fileName: pictureName(remotePath),
      status: '',
      base64str: '',
      savedStatus: '2',
      netType: 'offline',
    })),
  );
  await downMaterialsInRealMeasure(materials);
}

async function initRealMeasure_Images(item: StoredItem) {
  const { problemResourceID, userCode } = item;
  // The old rows go before anything is inserted; otherwise a second download would double the
  // results and pictures.
  await sql.runAsOne([
    [`DELETE FROM ${RESULTS} WHERE problemResourceID = ?`, [problemResourceID]],
    [`DELETE FROM ${FLOORS} WHERE problemResourceID = ? AND isAcceptanceFloor = '1'`, [problemResourceID]],
    [`DELETE FROM ${MATERIALS} WHERE problemResourceID = ? AND userCode = ?`, [problemResourceID, userCode]],
  ]);
  // Must come before the materials are downloaded, since it gives the measurements their floor
  // ids.
  await initMeasureAcceptanceContent(undefined, item, userCode);
  if (item.nodeState === 3) await initAcceptanceContentImages(item);
  await downloadMeasureProcessMaterials(item);
}

/** The item's own pictures take the place of those that an earlier download brought. */
const withImages = (fetchEntries: (item: StoredItem) => Promise<unknown>) => async (item: StoredItem) => {
  const key = [item.code, item.userCode];
  // Done before any fetching, so that the delete cannot hit the new pictures.
  await sql.run(`DELETE FROM ${IMAGES} WHERE acceptanceContentDataCode = ? AND userCode = ?`, key);
  if (item.nodeState === 3) await initAcceptanceContentImages(item);
  // The entries that come back replace those in the content row, so that it can name files on the
  // phone. This is an update: the row must already be stored, or nothing is kept.
  const entries = JSON.stringify(await fetchEntries(item));
  await sql.run(`UPDATE ${CONTENT} SET acceptanceItem = ? WHERE code = ? AND userCode = ?`, [
    entries,
    ...key,
  ]);
};

const initKeyProcess_Images = withImages(initAcceptanceItemImages);
const initMajorHazards_Images = withImages(initMajorHazardsAcceptanceItemImages);
const initCivilizationProcess_Images = withImages(initCivilizationAcceptanceItemImages);

/**
 * The item's type is the index here: 0 is a measured item, and 1 to 3 are the kinds whose entries
 * are written back to the content row.
 */
const imagesByKind = [
  initRealMeasure_Images,
  initKeyProcess_Images,
  initMajorHazards_Images,
  initCivilizationProcess_Images,
];
/**
 * A type with no place in the list fetches nothing and still counts as a success.
 */
const initAcceptanceContent_Images = async (item: StoredItem) => imagesByKind[item.type]?.(item);

async function downloadAccptanceContent_Data(todo: Row, item: Row) {
  const { acceptanceContent } = item;
  // The content row is keyed by the id of the acceptance. Type and node arrive as text or number
  // and are made numbers, because the later test nodeState === 3 would fail for '3'.
  const stored: StoredItem = {
    ...fieldsOf(item, contentFields),
    code: acceptanceContent.id,
    problemResourceID: acceptanceContent.problemResourceID,
    userCode: ownCode(),
    type: Number(todo.type),
    toDoName: todo.gtasksName,
    updateTime: now(),
    dataModificationTime: todo.dataModificationTime,
    nodeState: Number(todo.currentNode),
    isRead: 0,
    uucnit: acceptanceContent.listUnit,
  };
  // Awaited here, unlike for the offline plans, so a failure in the suppliers or contacts stops
  // the download before the content row is touched.
  await initAccptanceContent_Suppliers(item.supplier);
  await initAccptanceContent_Contacts(item.contacts);
  // Has to precede the pictures, whose last step updates this row.
  await replace(CONTENT, stored);
  await initAcceptanceContent_Images(stored);
}

/** One acceptance with all its pictures. */
function downloadOfflineData(todo: Row, item: Row | undefined, callback?: Outcome) {
  // With no item the callback hears false at once and stored data stays as it is.
  if (!item) return callback?.(false);
  tellWhether(downloadAccptanceContent_Data(todo, item), callback);
}

export const RMeasureTableInit = {
  initDownMeasureBuildingData,
  initDownMeasureAcceptanceData,
  initMeasureAcceptanceContent,
};

/** A step for whoever needs it alone: its callback hears how it ended, and what came of it. */
const step =
  <A extends unknown[], T>(run: (...given: A) => Promise<T>) =>
  (...all: [...given: A, callback: (ok: boolean, result?: T) => void]) => {
    // The last argument is taken as the callback whatever it is: from ([tender], back) the step
    // gets [tender]. A caller who leaves the callback out would lose the last real argument to it.
    const callback = all.pop() as (ok: boolean, result?: T) => void;
    tellWhether(run(...(all as unknown[] as A)), callback);
  };

/** For the pages of site acceptances, which work without a network. */
export const DataDownLoad = {
  initOfflineData,
  downloadOfflineData,
  clearUnusedImages,
  downPic,
  initTenderData: step(initTenderData),
  initPlanContent_Model: step(initPlanContent_Model),
  initAccptanceContent_Model: step(initAccptanceContent_Model),
  handleAccptanceContent_Suppliers: step(handleAccptanceContent_Suppliers),
  initAccptanceContent_Suppliers: step(initAccptanceContent_Suppliers),
  handleAccptanceContent_Contacts: step(handleAccptanceContent_Contacts),
  initAccptanceContent_Contacts: step(initAccptanceContent_Contacts),
  downloadAccptanceContent_Data: step(downloadAccptanceContent_Data),
  initAcceptanceContent_Images: step(initAcceptanceContent_Images),
  initRealMeasure_Images: step(initRealMeasure_Images),
  downloadMeasureProcessMaterials: step(downloadMeasureProcessMaterials),
  downMaterialsInRealMeasure: step(downMaterialsInRealMeasure),
  initKeyProcess_Images: step(initKeyProcess_Images),
  initMajorHazards_Images: step(initMajorHazards_Images),
  initCivilizationProcess_Images: step(initCivilizationProcess_Images),
  initAcceptanceContentImages: step(initAcceptanceContentImages),
  initAcceptanceItemImages: step(initAcceptanceItemImages),
  initMajorHazardsAcceptanceItemImages: step(initMajorHazardsAcceptanceItemImages),
  initCivilizationAcceptanceItemImages: step(initCivilizationAcceptanceItemImages),
  requestGetCommonMaterials: step(requestGetCommonMaterials),
};
