import { config } from '@app/services/config';
import { safeFileName } from '@app/services/files/downloadTools';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { sql } from '@app/services/sqlite/sql';
import { dateText } from '@app/services/tools/days';
import {
  CHECK,
  creations,
  REVIEW,
  type RoomTable,
  roomTables,
  separations,
  type TaskKind,
  tablesOf,
} from './tables';

interface Listed {
  /** The server's. */
  taskCode: string;
  houseCode?: string;
  housecode?: string;
  saleRecordCode?: string;
}

/** A house is inspected once, and may be looked at again more than once: the server's code keeps those apart. */
export const localKey = (kind: TaskKind, row: Listed) =>
  [row.houseCode ?? row.housecode, row.saleRecordCode, kind === REVIEW ? row.taskCode : ''].join('');

export const ownCode = () => globals.userInfo?.id ?? '';

/** The pictures of an inspection lie together under the server's code of it, its signatures under the local key. */
export const folderOf = (name: string) => `${config.deliveryCheckHousePath}/${safeFileName(name)}`;

export const OF_TASK = 'taskCode = ? AND userCode = ?';

const read = async <Row>(statement: string, values: unknown[], problem: string): Promise<Row[]> => {
  try {
    return await sql.rows<Row>(statement, values);
  } catch {
    throw new Error(problem);
  }
};

async function mainRow(table: RoomTable, fields: string, key: string): Promise<Record<string, string>> {
  const problem = `${table}表查询失败`;
  const [row] = await read<Record<string, string>>(
    `SELECT ${fields} FROM ${table} WHERE ${OF_TASK}`,
    [key, ownCode()],
    problem,
  );
  if (!row) throw new Error(problem);
  const { taskCodeNet, ...record } = row;
  return { ...record, taskCode: taskCodeNet };
}

interface StoredEntry {
  uuid: string;
  oneSpaceLayCode: string | null;
  oneSpaceLayName: string;
  twoSpaceLayCode: string | null;
  twoSpaceLayName: string;
  acceptCode: string;
  acceptName: string;
  remark: string;
}

interface SentPicture {
  fileCode: string;
  fileRoot: string | null;
  fileType: string;
}

async function sentEntry({ uuid, ...entry }: StoredEntry) {
  const { oneSpaceLayCode, oneSpaceLayName, twoSpaceLayCode, twoSpaceLayName, ...rest } = entry;
  const [problemDescribeList, imglist] = await Promise.all([
    read<Record<'code' | 'name', string>>(
      'SELECT code, name FROM DRCProblemDescribeNew WHERE uuid = ?',
      [uuid],
      `DRCProblemDescribeNew表查询uuid为 ${uuid} 失败`,
    ),
    read<SentPicture>(
      'SELECT fileCode, fileRoot, fileType FROM DRCImgList WHERE uuid = ?',
      [uuid],
      `DRCImgList表查询uuid为 ${uuid} 失败`,
    ),
  ]);
  return {
    ...rest,
    problemDescribeList,
    imglist,
    spaceLayCode: twoSpaceLayCode || oneSpaceLayCode,
    spaceLayName: twoSpaceLayName || oneSpaceLayName,
  };
}

/** Takes a task off the phone. Files stay as long as another user, or another re-inspection, has them. */
async function clear(key: string, kind: TaskKind, condition = '', values: unknown[] = []) {
  const tables = tablesOf[kind];
  const fetched =
    kind === REVIEW
      ? await sql.rows<{ imgTaskCode: string }>(
          'SELECT DISTINCT imgTaskCode FROM DRCReviewImg WHERE taskCode = ?',
          [key],
        )
      : [];
  await sql.runAsOne(
    tables.map((table) => [`DELETE FROM ${table} WHERE taskCode = ? ${condition}`, [key, ...values]]),
  );
  const left = tables.map((table) => `SELECT 1 FROM ${table} WHERE taskCode = ?`).join(' UNION ALL ');
  const isLeft = await sql.rows(
    left,
    tables.map(() => key),
  );
  const used = await sql.rows('SELECT DISTINCT imgTaskCode FROM DRCReviewImg');
  const free = fetched
    .map(({ imgTaskCode }) => imgTaskCode)
    .filter((code) => !used.some(({ imgTaskCode }) => imgTaskCode === code));
  // Another inspector may have a signature there that is not saved yet.
  const drafts = await globals.storageUtil.readTexts();
  const folders = (isLeft.length ? free : [key, ...free])
    .map(folderOf)
    .filter((folder) => !drafts.some((text) => text.includes(`${folder}/`)));
  await Promise.allSettled(folders.map((folder) => host.files.unlink(folder)));
}

/** What inspectors keep on the phone until the server has it. */
export const deliveryCheckRoomStore = {
  SQLTransaction: sql,

  /** Each call has its `dbClose`. */
  async dbInit() {
    await sql.hold();
    await sql.runAsOne([...creations, ...separations].map((statement) => [statement])).catch((error) => {
      sql.letGo();
      throw error;
    });
  },
  dbClose: () => sql.letGo(),
  async clearDB() {
    await sql.runAsOne(roomTables.map((table) => [`DROP TABLE IF EXISTS ${table}`]));
  },

  /** Of every user of the phone. */
  clearDataWithTaskCode: (key: string, kind: TaskKind) => clear(key, kind),
  /** Of one user, who is the signed-in one unless named. */
  deleteTableWhereTaskCode: (key: string, kind: TaskKind, userCode: string | null = ownCode()) =>
    clear(key, kind, 'AND userCode IS ?', [userCode]),

  /** The findings of an inspection as the server takes them. */
  async getSubmitDataForCheckAndAccept(key: string) {
    const record = await mainRow(
      'DRCCheckAndAcceptTable',
      // The day that was chosen; `checkDate` is the day of the last save.
      'taskCodeNet, houseCode, saleRecordCode, editDate AS checkDate, inspectionUserCode, inspectionUserName, waterRead, electricRead, gasRead, customerSign, customerSignRoot',
      key,
    );
    const entries = await read<StoredEntry>(
      `SELECT uuid, oneSpaceLayCode, oneSpaceLayName, twoSpaceLayCode, twoSpaceLayName, acceptCode, acceptName, remark FROM DRCSpaceLayResult WHERE ${OF_TASK}`,
      [key, ownCode()],
      'DRCSpaceLayResult表查询失败',
    );
    return {
      ...record,
      checkDate: dateText(record.checkDate),
      spaceLayoutList: await Promise.all(entries.map(sentEntry)),
    };
  },

  async getSubmitDataForReviewProject(key: string) {
    const record = await mainRow(
      'DRCReviewProjectDetails',
      'taskCodeNet, houseCode, saleRecordCode, reviewCheckDate, reinspectionUserCode, reinspectionUserName, customerSign, customerSignRoot',
      key,
    );
    const reinspectionItemList = await read<
      Record<'problemCode' | 'problemReviewReinspectionState' | 'remark', string>
    >(
      `SELECT problemCode, problemReviewReinspectionState, remark FROM DRCReinspectionInfo WHERE ${OF_TASK}`,
      [key, ownCode()],
      'DRCReinspectionInfo表查询失败',
    );
    return { ...record, reviewCheckDate: dateText(record.reviewCheckDate), reinspectionItemList };
  },
};

export const dataOf = {
  [CHECK]: deliveryCheckRoomStore.getSubmitDataForCheckAndAccept,
  [REVIEW]: deliveryCheckRoomStore.getSubmitDataForReviewProject,
};
