import type { SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { draftOf } from '@app/services/storage/draft';
import { deliveryCheckRoom as texts } from '@app/services/strings/deliveryCheckRoom';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { OF_TASK, ownCode } from '../store/deliveryCheckRoomStore';
import { CHECK, tablesOf } from '../store/tables';
import { beginning, touch } from '../store/tasks';
import type { Option } from './OptionSheets';

export const INSIDE = texts.oneSpaceIn;
export const OUTSIDE = texts.oneSpaceOut;

export interface CheckItem extends Option {
  /** "1": it has descriptions of problems, in place of items below it. */
  problem: string;
}

export const ORIENTATION = '1';
export const DETAIL = '2';
export const OTHER = '3';
export const MOST_OTHERS = 4;

export interface Photo {
  localRoot: string;
  fileCode: string;
  fileType: string;
  /** The server's reference, once it has the picture. */
  fileRoot?: string | null;
}

/** What an inspector enters of one problem. */
export interface Finding {
  /** Of a new one: saved a second time, it is still the same. */
  uuid?: string;
  firstSpaceLayout: string;
  selectedSecondSpace?: Option;
  /** From the first level down; all but the last one have items below them. */
  items: readonly CheckItem[];
  selectedProblems: readonly Option[];
  markInfo: string;
  orientationImage?: Photo;
  detailImage?: Photo;
  /** The newest first. */
  othersImage: readonly Photo[];
}

export const newFinding = (): Finding => ({
  firstSpaceLayout: INSIDE,
  items: [],
  selectedProblems: [],
  markInfo: '',
  othersImage: [],
});

const hasProblems = (item?: CheckItem) => String(item?.problem) === '1';
const LEVELS = 3;

/** Rows of the form for the check item: the levels that were chosen, and the next one when it is still open. */
export const levelsOf = ({ items }: Finding) =>
  Math.min(LEVELS, Math.max(1, items.length + (hasProblems(items.at(-1)) ? 0 : 1)));

export function withPhoto(finding: Finding, photo: Photo): Finding {
  if (photo.fileType === ORIENTATION) return { ...finding, orientationImage: photo };
  if (photo.fileType === DETAIL) return { ...finding, detailImage: photo };
  return { ...finding, othersImage: [photo, ...finding.othersImage].slice(0, MOST_OTHERS) };
}

/** What keeps it from being saved. */
export function problemOf({
  selectedSecondSpace,
  items,
  selectedProblems,
  orientationImage,
  detailImage,
}: Finding) {
  if (!selectedSecondSpace) return texts.pleaseSelectTwoSpace;
  if (!items.length) return texts.pleaseSelectOneCheck;
  if (!selectedProblems.length) {
    if (hasProblems(items.at(-1)) || items.length === LEVELS) return texts.pleaseSelectQuestionDes;
    return items.length === 1 ? texts.pleaseSelectTwoCheck : texts.pleaseSelectThreeCheck;
  }
  if (!orientationImage) return texts.pleaseUploadOrientation;
  return detailImage ? undefined : texts.pleaseUploadDetail;
}

const OF_ENTRY = `${OF_TASK} AND uuid = ?`;
const [TASKS, ...entryTables] = tablesOf[CHECK];
/** What belongs to an entry goes with it, and comes anew when it is saved. */
const removals = (tables: readonly string[], place: readonly string[]): SqlStep[] =>
  tables.map((table) => [`DELETE FROM ${table} WHERE ${OF_ENTRY}`, place]);

/** A flat whose form was never saved is on the phone as long as something is found there. */
const ending = (place: readonly string[]): SqlStep => [
  `DELETE FROM ${TASKS} WHERE ${OF_TASK} AND editDate IS NULL
    AND NOT EXISTS (SELECT 1 FROM DRCSpaceLayResult WHERE ${OF_TASK})`,
  [...place, ...place],
];

/**
 * Saves a finding whole or not at all. Without a `uuid` it is a new one. `task` is the row of its flat for a phone that
 * has none.
 */
export async function saveFinding(
  taskCode: string,
  finding: Finding,
  uuid?: string,
  task?: Record<string, unknown>,
) {
  const {
    selectedSecondSpace,
    items,
    selectedProblems,
    markInfo,
    orientationImage,
    detailImage,
    othersImage,
  } = finding;
  const own = {
    taskCode,
    userCode: ownCode(),
    uuid: uuid ?? finding.uuid ?? (await uuidGenerator.getRandomUUID()),
  };
  const [one, two, three] = items;
  const accepted = items.at(-1);
  const entry = {
    oneSpaceLayName: finding.firstSpaceLayout,
    twoSpaceLayCode: selectedSecondSpace?.code,
    twoSpaceLayName: selectedSecondSpace?.name,
    oneAcceptanceCode: one?.code ?? 'null',
    oneAcceptanceName: one?.name ?? 'null',
    twoAcceptanceCode: two?.code ?? 'null',
    twoAcceptanceName: two?.name ?? 'null',
    threeAcceptanceCode: three?.code ?? 'null',
    threeAcceptanceName: three?.name ?? 'null',
    acceptCode: accepted?.code,
    acceptName: accepted?.name,
    remark: markInfo,
  };
  const place = [taskCode, own.userCode, own.uuid];
  const fields = Object.keys(entry).map((field) => `${field} = ?`);
  const change: SqlStep = [
    `UPDATE DRCSpaceLayResult SET ${fields} WHERE ${OF_ENTRY}`,
    [...Object.values(entry), ...place],
  ];
  const photos = [orientationImage, detailImage, ...othersImage].filter((photo) => photo !== undefined);
  await sql.runAsOne([
    ...(task ? beginning(CHECK, taskCode, task) : []),
    touch(CHECK, taskCode),
    ...removals(uuid ? entryTables.slice(1) : entryTables, place),
    uuid ? change : sql.insertion('DRCSpaceLayResult', { ...own, ...entry, isSaved: 0 }),
    ...selectedProblems.map(({ code, name }) =>
      sql.insertion('DRCProblemDescribeNew', { ...own, code, name, isSaved: 0 }),
    ),
    ...photos.map(({ localRoot, fileCode, fileType, fileRoot }) =>
      sql.insertion('DRCImgList', {
        ...own,
        localRoot,
        fileCode,
        fileType,
        fileRoot: fileRoot ?? '',
        isSaved: 0,
      }),
    ),
  ]);
}

export const deleteFinding = (taskCode: string, uuid: string) =>
  sql.runAsOne([
    touch(CHECK, taskCode),
    ...removals(entryTables, [taskCode, ownCode(), uuid]),
    ending([taskCode, ownCode()]),
  ]);

const unsaved = `SELECT uuid FROM DRCSpaceLayResult WHERE ${OF_TASK} AND coalesce(isSaved, 0) <> 1`;
export const countUnsaved = async (taskCode: string) =>
  (await sql.rows(unsaved, [taskCode, ownCode()])).length;

/** Findings that were not saved with their task go when the inspector gives it up; all others keep what is theirs. */
export const discardUnsaved = async (taskCode: string) => {
  const place = [taskCode, ownCode()];
  const tables = [...entryTables].reverse();
  await sql.runAsOne([
    ...tables.map(
      (table): SqlStep => [
        `DELETE FROM ${table} WHERE ${OF_TASK} AND uuid IN (${unsaved})`,
        [...place, ...place],
      ],
    ),
    ending(place),
  ]);
};

export async function readFinding(taskCode: string, uuid: string): Promise<Finding | undefined> {
  const place = [taskCode, ownCode(), uuid];
  const of = (table: string) => `SELECT * FROM ${table} WHERE ${OF_ENTRY}`;
  const [[row], selectedProblems, photos] = await Promise.all([
    sql.rows<Record<string, string>>(of('DRCSpaceLayResult'), place),
    sql.rows<Option & Record<string, string>>(of('DRCProblemDescribeNew'), place),
    sql.rows<Photo & Record<string, string>>(of('DRCImgList'), place),
  ]);
  if (!row) return undefined;
  const levels = ['one', 'two', 'three'].map((level) => ({
    code: row[`${level}AcceptanceCode`],
    name: row[`${level}AcceptanceName`],
  }));
  const items = levels.filter(({ code }) => code && code !== 'null');
  const photoOf = (type: string) => photos.find(({ fileType }) => fileType === type);
  return {
    firstSpaceLayout: row.oneSpaceLayName,
    selectedSecondSpace: { code: row.twoSpaceLayCode, name: row.twoSpaceLayName },
    items: items.map((item, at) => ({ ...item, problem: at === items.length - 1 ? '1' : '0' })),
    selectedProblems: selectedProblems.map(({ code, name }) => ({ code, name })),
    markInfo: row.remark ?? '',
    orientationImage: photoOf(ORIENTATION),
    detailImage: photoOf(DETAIL),
    othersImage: photos.filter(({ fileType }) => fileType === OTHER),
  };
}

interface OpenFinding {
  /** Of one that is stored. */
  uuid?: string;
  finding: Finding;
}

export const openFindingOf = (taskCode: string) => draftOf<OpenFinding>(`openFinding${taskCode}`);

/** The finding that was on screen when the app came to its end: the camera of a phone can end it. */
export async function interruptedFinding(taskCode: string) {
  const draft = openFindingOf(taskCode);
  const open = await draft.read();
  // That can have been between its saving and the end of its draft.
  if (!open?.finding.uuid || !(await readFinding(taskCode, open.finding.uuid))) return open;
  await draft.drop();
  return undefined;
}
