import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { downloadTools } from '@app/services/files';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import type { SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { draftOf, leftIn } from '@app/services/storage/draft';
import { Running } from '@app/services/tools/Running';
import { folderOf, OF_TASK, ownCode } from './deliveryCheckRoomStore';
import { REVIEW, tablesOf } from './tables';
import { beginning, touch } from './tasks';

export const PASSED = '1';
export const RETURNED = '3';

interface ReinspectionInfoItem {
  problemCode: string;
  problemReviewReinspectionState?: string | number | null;
  imgList?: { taskCode: string; fileCode: string; fileType: number }[] | null;
  problemDescribeList?: { code: string; name: string }[] | null;
  [field: string]: any;
}

/** A problem of the first inspection, as the phone keeps it. */
export interface ReviewItem {
  problemCode: string;
  problemReviewReinspectionState: string | null;
  remark: string | null;
  checkRemark: string | null;
  spaceLayName: string;
  firstAcceptName: string;
  secondAcceptName: string | null;
  thirdAcceptName: string | null;
  /** Address of the picture that shows where it is. */
  fileRoot: string | null;
  names: string[];
}

interface ReviewPicture {
  problemCode: string;
  /** The inspection that took it; its pictures lie together. */
  imgTaskCode: string;
  fileCode: string;
  fileRoot: string | null;
  fileType: string;
}

/** A task, by its local key and as the server knows it. */
export interface ReviewTask {
  taskCode: string;
  taskCodeNet: string;
  houseCode: string;
  saleRecordCode: string;
}

const [, ...found] = tablesOf[REVIEW];
const ORIENTATION = '1';
const AT_ONCE = 4;
/** An address is longer than the server's code, which stands there until the picture has come. */
const LONGEST_CODE = 32;
export const isFetched = (address?: string | null) => (address ?? '').length > LONGEST_CODE;

export const addressOf = (path: string) => (Platform.OS === 'android' ? `file://${path}` : path);

/** Fetches a stored picture and gives its address on the phone. */
export async function downPic(fileCode: string, folderCode: string): Promise<string> {
  const folder = folderOf(folderCode);
  await host.files.mkdir(folder, { NSURLIsExcludedFromBackupKey: true });
  const query = new URLSearchParams({ fileID: fileCode, taskCode: folderCode });
  const url = `${DeliveryCheckRoomApi.FileDownloadURL}?${query}`;
  return addressOf(await downloadTools.downloadFileUnhandleUrl(url, folder, `${fileCode}.jpg`));
}

const text = (value: unknown) => (value === null || value === undefined ? '' : String(value));
const copied = [
  ...['spaceLayCode', 'spaceLayName', 'firstAcceptCode', 'firstAcceptName', 'secondAcceptCode'],
  ...['secondAcceptName', 'thirdAcceptCode', 'thirdAcceptName', 'checkRemark'],
];

/** With the pictures that are on the phone already, by their codes. */
function insertions(
  taskCode: string,
  item: ReinspectionInfoItem,
  addresses: ReadonlyMap<string, string | null>,
): SqlStep[] {
  const { problemCode, problemReviewReinspectionState: state, imgList, problemDescribeList } = item;
  const own = { taskCode, userCode: ownCode(), problemCode, isSaved: 1 };
  const pictures = (imgList ?? []).map(({ taskCode: imgTaskCode, fileCode, fileType }) => {
    const fileRoot = addresses.get(fileCode) ?? '';
    return { ...own, imgTaskCode, fileCode, fileRoot, fileType };
  });
  const orientation = pictures.find(({ fileType }) => String(fileType) === ORIENTATION);
  return [
    ...(problemDescribeList ?? []).map(({ code, name }) =>
      sql.insertion('DRCReviewProblemDescribe', { ...own, code, name }),
    ),
    ...pictures.map((picture) => sql.insertion('DRCReviewImg', picture)),
    sql.insertion('DRCReinspectionInfo', {
      ...own,
      problemReviewReinspectionState: text(state),
      fileRoot: orientation?.fileRoot ?? '',
      ...Object.fromEntries(copied.map((field) => [field, text(item[field])])),
    }),
  ];
}

async function fetchPicture(
  taskCode: string,
  { fileCode, imgTaskCode, problemCode, fileType }: ReviewPicture,
) {
  const fileRoot = await downPic(fileCode, imgTaskCode);
  const place = [taskCode, ownCode(), problemCode];
  const steps: SqlStep[] = [
    [
      `UPDATE DRCReviewImg SET fileRoot = ? WHERE ${OF_TASK} AND problemCode = ? AND fileCode = ?`,
      [fileRoot, ...place, fileCode],
    ],
  ];
  if (fileType === ORIENTATION) {
    const statement = `UPDATE DRCReinspectionInfo SET fileRoot = ? WHERE ${OF_TASK} AND problemCode = ?`;
    steps.push([statement, [fileRoot, ...place]]);
  }
  await sql.runAsOne(steps);
}

/** An answer that was on its way while somebody judged comes too late. */
let judgements = 0;

async function fetchProblems({ taskCode, taskCodeNet, houseCode, saleRecordCode }: ReviewTask) {
  const before = judgements;
  const known = await reviewDataStore.itemsOf(taskCode);
  if (known.some(({ remark }) => remark)) return;
  const query = new URLSearchParams({ taskCode: taskCodeNet, houseCode, saleRecordCode });
  const url = `${DeliveryCheckRoomApi.getAcceptRecordData}?${query}`;
  const items = (await ask<ReinspectionInfoItem[]>({ url })) ?? [];
  const pictures = await reviewDataStore.picturesOf(taskCode);
  if (known.length && (!items.length || judgements !== before)) return;
  const addresses = new Map(pictures.map(({ fileCode, fileRoot }) => [fileCode, fileRoot]));
  await sql.runAsOne([
    ...found.map((table): SqlStep => [`DELETE FROM ${table} WHERE ${OF_TASK}`, [taskCode, ownCode()]]),
    ...items.flatMap((item) => insertions(taskCode, item, addresses)),
  ]);
}

/** Forms and lists may ask at the same moment: stored twice, each problem would be sent twice. */
const onTheirWay = new Running();

const judgement = (taskCode: string, problemCode = '') => `reinspection${taskCode}${problemCode}`;

/** What was chosen for a problem and not saved. */
export const judgementDraft = (taskCode: string, problemCode: string) =>
  draftOf<{ isSelectedCheckStatus: string; reMark: string }>(judgement(taskCode, problemCode));

/** The problem that was on screen when the app came to its end. */
export async function interruptedItem(taskCode: string) {
  // A flat can have a hundred problems, and hardly ever a draft.
  if (!(await globals.storageUtil.personalKeys(judgement(taskCode))).length) return undefined;
  for (const { problemCode } of await reviewDataStore.itemsOf(taskCode))
    if (await leftIn(judgementDraft(taskCode, problemCode))) return problemCode;
}

/** The problems that a re-inspection looks at again, with their pictures. */
export const reviewDataStore = {
  /** Asks for the problems, also once more: what has been judged is never overwritten. */
  renew: (task: ReviewTask) => onTheirWay.once(`${ownCode()} ${task.taskCode}`, () => fetchProblems(task)),

  /** Fetches the problems, unless they are there; then it gives false. */
  async getReviewData(task: ReviewTask) {
    if ((await reviewDataStore.itemsOf(task.taskCode)).length) return false;
    await reviewDataStore.renew(task);
    return true;
  },

  picturesOf: (taskCode: string, problemCode?: string) =>
    sql.rows<ReviewPicture>(
      `SELECT * FROM DRCReviewImg WHERE ${OF_TASK} AND problemCode = coalesce(?, problemCode)`,
      [taskCode, ownCode(), problemCode ?? null],
    ),

  /** Fetches the pictures that are not on the phone yet, and gives the number of those that did not come. */
  async _onDownloadPic(taskCode: string, tell: (left: number) => void, problemCode?: string) {
    const pictures = await reviewDataStore.picturesOf(taskCode, problemCode);
    const missing = pictures.filter(({ fileRoot }) => !isFetched(fileRoot));
    let left = missing.length;
    let failed = 0;
    const fetchOthers = async () => {
      for (let next = missing.shift(); next; next = missing.shift()) {
        const picture = next;
        const name = [ownCode(), taskCode, picture.problemCode, picture.fileCode].join(' ');
        tell(left);
        await onTheirWay
          .once(name, () => fetchPicture(taskCode, picture))
          .catch(() => {
            failed += 1;
          });
        left -= 1;
      }
    };
    await Promise.all(Array.from({ length: AT_ONCE }, fetchOthers));
    return failed;
  },

  async itemsOf(taskCode: string): Promise<ReviewItem[]> {
    const place = [taskCode, ownCode()];
    const [items, descriptions] = await Promise.all([
      sql.rows<ReviewItem>(`SELECT * FROM DRCReinspectionInfo WHERE ${OF_TASK}`, place),
      sql.rows<{ problemCode: string; name: string }>(
        `SELECT problemCode, name FROM DRCReviewProblemDescribe WHERE ${OF_TASK}`,
        place,
      ),
    ]);
    return items.map((item) => ({
      ...item,
      names: descriptions
        .filter(({ problemCode }) => problemCode === item.problemCode)
        .map(({ name }) => name),
    }));
  },

  /** `task` is the row of its flat for a phone that has none. */
  judge(taskCode: string, problemCode: string, state: string, remark: string, task: Record<string, unknown>) {
    judgements += 1;
    return sql.runAsOne([
      ...beginning(REVIEW, taskCode, task),
      [
        `UPDATE DRCReinspectionInfo SET problemReviewReinspectionState = ?, remark = ? WHERE ${OF_TASK} AND problemCode = ?`,
        [state, remark, taskCode, ownCode(), problemCode],
      ],
      touch(REVIEW, taskCode),
    ]);
  },

  /** Whether every problem was judged. */
  async isComplete(taskCode: string) {
    const [{ all, open }] = await sql.rows<{ all: number; open: number }>(
      `SELECT count(*) AS "all", count(*) FILTER (WHERE problemReviewReinspectionState IS NULL
        OR problemReviewReinspectionState NOT IN ('${PASSED}', '${RETURNED}')) AS "open"
        FROM DRCReinspectionInfo WHERE ${OF_TASK}`,
      [taskCode, ownCode()],
    );
    return all > 0 && open === 0;
  },
};
