import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { HttpTransfer } from '@app/services/request';
import { ask, Refusal, SessionEnded } from '@app/services/request/ask';
import { rememberUser } from '@app/services/session/userInfo';
import { sql } from '@app/services/sqlite/sql';
import { dateText, today } from '@app/services/tools/days';
import { generalTools } from '@app/services/tools/generalTools';
import { Running } from '@app/services/tools/Running';
import dayjs from 'dayjs';
import { hasArrived } from './arrival';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import {
  array_diff,
  CHECK,
  type DeliveryRecord,
  idOf,
  inspectionsIn,
  isOnServer,
  isPicture,
  isSameUnit,
  isYes,
  keyOf,
  type Mode,
  newCode,
  type QuestionRecord,
  recheckDayIn,
  type TaskKey,
} from './records';
import { askForUnits, listUnits, orSay } from './server';

const HOUSE = '房屋';
const isOfHouse = ({ acceptanceCategory }: QuestionRecord) => acceptanceCategory === HOUSE;

interface PictureEntry {
  address: string;
  /** Of the problem, or of the task that was signed for. */
  code: string;
  className: string;
}

/** The signature first, then details, positions and all others. */
function picturesOf(record: DeliveryRecord): PictureEntry[] {
  const { code, checkType, ownerSignClassUrl, questionList, add_questionList } = record;
  const questions = Number(record.type) === CHECK ? questionList : add_questionList;
  const isBefore = Number(checkType) === 0;
  const of = (
    name: (question: QuestionRecord) => string,
    addresses: (question: QuestionRecord) => string[],
  ) =>
    questions.flatMap((question) =>
      addresses(question).map((address) => ({ address, code: question.code, className: name(question) })),
    );
  const named = (house: string, goods: string) => (question: QuestionRecord) =>
    isOfHouse(question) ? house : goods;
  return [
    { address: ownerSignClassUrl, code, className: 'CustomerSign' },
    ...of(named('InspectDetail', 'GrantDetail'), (each) => [each.detailsClassUrl]),
    ...of(named('InspectDirection', 'GrantDirection'), (each) => [each.positionClassUrl]),
    ...of(
      isBefore
        ? named('HouseCheck', 'GoodsCheck')
        : named('InspectCheckRecordProblem', 'GrantCheckRecordProblem'),
      (each) => each.enclosure.filter(isPicture).map(({ materialClassUrl }) => materialClassUrl ?? ''),
    ),
  ].filter(({ address }) => address);
}

/** What a picture is known by, on the phone and, as its name, on the server: there it is the same one at each try. */
const markOf = ({ code, className, address }: PictureEntry) => `${code} ${className} ${address}`;

function uploadImages(picture: PictureEntry) {
  const { address, code, className } = picture;
  const isThere = isOnServer(address);
  const name = `${newCode(generalTools.md5fuc(markOf(picture)))}.jpg`;
  const file = isThere ? null : { uri: address, type: 'jpeg/png', name };
  const fields = { className, code, file, fieldurl: isThere ? address : '-1' };
  return new Promise<boolean>((resolve) => {
    void new HttpTransfer().upload(DeliveryCheckBuildApi.uploadImage, fields, (error, reply) =>
      resolve(!error && reply?.state === true),
    );
  });
}

/** Whether the server has all pictures of the unit. What it has got is not sent again. */
async function uploadPictures(record: DeliveryRecord) {
  const sent = await store.sentPictures(record);
  const results = await Promise.all(
    picturesOf(record).map(async (picture) => {
      const mark = markOf(picture);
      if (sent.has(mark)) return true;
      const isTaken = await uploadImages(picture);
      if (isTaken) await store.keepSent(record, mark);
      return isTaken;
    }),
  );
  return results.every(Boolean);
}

const checkedQuestion = (question: QuestionRecord) => ({
  code: question.code,
  spaceLayCode: question.spaceLayoutCode,
  spaceLayName: question.spaceLayoutName,
  engineeringCategoryCode: question.engineeringCategoryCode,
  engineeringCategoryName: question.engineeringCategoryName,
  problemDescribeCode: question.questionDescCode,
  problemDescribeName: question.questionDescName,
  remark: question.remarks,
});

const checkOf = (record: DeliveryRecord) => ({
  taskCode: record.code,
  houseCode: record.houseCode,
  taskType: record.checkType,
  checkDate: record.acceptanceDate,
  inspectionUserCode: globals.userInfo?.id,
  inspectionUserName: globals.userInfo?.displayName,
  waterRead: record.waterMeter || 0,
  waterCode: record.waterCode,
  electricRead: record.electricMeter || 0,
  electricCode: record.electricCode,
  gasRead: record.gasMeter || 0,
  gasCode: record.gasCode,
  isAgreeAcceptanceCode: record.isAgreeAcceptanceName,
  actualAcceptanceDate: record.actualAcceptanceDate || dayjs().format('YYYY/MM/DD'),
  houseQuestionList: record.questionList.filter(isOfHouse).map(checkedQuestion),
  goodQuestionList: record.questionList.filter((each) => !isOfHouse(each)).map(checkedQuestion),
});

const recheckOf = (record: DeliveryRecord) => ({
  checkDate: record.acceptanceDate,
  taskCode: record.code,
  userID: globals.userInfo?.id ?? '',
  userName: globals.userInfo?.displayName ?? '',
  houseCode: record.houseCode,
  source: record.checkType,
  isAgree: isYes(record.isAgreeAcceptanceName),
  recheckQuestionList: record.questionList.map((question) => ({
    recheckState: question.problemState,
    recheckRectifyDate: dateText(question[recheckDayIn(record.checkType)]) || today(),
    recheckRectifyRecord: question.rectificationRepeatDescribe ?? '',
    problemCode: question.code,
  })),
  newQuestionList: record.add_questionList.map((question) => ({
    questionType: isOfHouse(question) ? 1 : 0,
    spaceLayout: question.spaceLayoutCode,
    spaceLayoutName: question.spaceLayoutName,
    checkItems: question.engineeringCategoryCode,
    checkItemsName: question.engineeringCategoryName,
    questionScribe: question.questionDescCode,
    questionScribeName: question.questionDescName,
    remark: question.remarks,
    problemCode: question.code,
  })),
});

interface SubmissionReply {
  state?: boolean;
  list_FailedInspectData?: TaskKey[] | null;
}

/** Gives the units that the server refuses. */
async function submit(mode: Mode, records: readonly DeliveryRecord[]): Promise<readonly TaskKey[]> {
  const { submitForCheckRoom, submitForReviewDelivery } = DeliveryCheckBuildApi;
  const url = mode === CHECK ? submitForCheckRoom : submitForReviewDelivery;
  const body = records.map((record) => (mode === CHECK ? checkOf(record) : recheckOf(record)));
  // Accepted rechecks need not say so.
  const mayLackState = mode !== CHECK;
  const reply = await ask<SubmissionReply>({ url, by: 'post', body, isWhole: true, mayLackState });
  // Any other answer says of no unit that it has arrived.
  if (!reply?.state && !reply?.list_FailedInspectData) throw new Refusal(undefined);
  return reply.list_FailedInspectData ?? [];
}

/** A unit that has stayed on the phone. */
interface LeftUnit extends TaskKey {
  /** The server has finished it with what was entered earlier, and takes no unit twice. */
  isFinished?: boolean;
}

/** What the inspector reads of them; `retry` is about those that can be sent again. */
export function textOfLeft(left: readonly LeftUnit[], retry: (count: number) => string) {
  const finished = left.filter(({ isFinished }) => isFinished).length;
  const texts = [
    finished < left.length && retry(left.length - finished),
    finished > 0 && `${finished}套房屋在服务器上已完成验收，本机的修改未被接收`,
  ];
  return texts.filter(Boolean).join('；');
}

/** Those that the server has finished, as after a call whose answer was lost, and which of them it has as they are now. */
async function finishedBefore(mode: Mode, records: readonly DeliveryRecord[]) {
  if (!records.length) return { finished: [], arrived: [] };
  try {
    const listed = await listUnits(mode, true);
    const finished = records.filter((record) => listed.some(isSameUnit(record)));
    const there = finished.length ? inspectionsIn(await askForUnits(mode, finished, -1), mode) : [];
    const arrived = finished.filter((record) =>
      there.some((each) => isSameUnit(record)(each) && hasArrived(each, record)),
    );
    return { finished, arrived };
  } catch {
    return { finished: [], arrived: [] };
  }
}

/**
 * Gives the units that the server has finished, and which of them as they are now. They wait to be sent from here on:
 * should the answer never come, the server may have them and no longer list them.
 */
async function deliver(mode: Mode, ready: readonly DeliveryRecord[]) {
  const records = ready.map((record) => ({ ...record, save: '1' }));
  for (const record of records) await store.setSaved(record, '1');
  /** What the server has refused stays in the list that it was in. */
  const putBack = async (refused: readonly TaskKey[]) => {
    for (const record of ready)
      if (refused.some(isSameUnit(record))) await store.setSaved(record, record.save).catch(reportError);
  };
  try {
    const refused = await submit(mode, records);
    const isRefused = (record: DeliveryRecord) => refused.some(isSameUnit(record));
    const before = await finishedBefore(mode, records.filter(isRefused));
    await putBack(array_diff(refused, before.arrived));
    const taken = array_diff(records, refused);
    return { finished: [...taken, ...before.finished], arrived: [...taken, ...before.arrived] };
  } catch (problem) {
    // Without an answer nobody knows what became of the call.
    const isUnanswered = problem instanceof Refusal && !problem.isNo;
    if (!isUnanswered) await putBack(ready);
    const before = await finishedBefore(mode, isUnanswered ? records : []);
    if (before.finished.length) return before;
    return orSay('上传数据失败')(problem);
  }
}

/** What was changed while it was on its way stays. */
async function dropSent(record: DeliveryRecord) {
  try {
    const stored = await store.getNoAcceptance(record);
    if (stored && JSON.stringify(stored) !== JSON.stringify(record)) return false;
    await store.deleteNoAcceptance(record, record.user_id);
  } catch {
    // The server has it all the same. Another sending clears it away.
    services.utils.showMessage('删除数据失败');
  }
  return true;
}

const underWay = new Running<LeftUnit | undefined>();
/** What is entered for a unit on its way would stay behind, though the server has finished it. */
export const isUnderWay = (unit: Parameters<typeof idOf>[0]) => underWay.has(idOf(unit));

/**
 * Sends saved units: the pictures of each, then all records together. What the server has taken leaves the phone; the
 * answer names the others. Rejects when nothing was sent.
 */
export async function sendUnits(mode: Mode, units: readonly TaskKey[]): Promise<LeftUnit[]> {
  const own = units.filter((unit) => !isUnderWay(unit));
  const sending = own.length ? sql.during(() => send(mode, own)) : undefined;
  const left = await Promise.all(
    units.map((unit) => underWay.once(idOf(unit), async () => (await sending)?.find(isSameUnit(unit)))),
  );
  return left.filter((unit) => unit !== undefined);
}

async function send(mode: Mode, units: readonly TaskKey[]): Promise<LeftUnit[]> {
  const isSameUser = rememberUser();
  try {
    const found = await Promise.all(units.map((unit) => store.getNoAcceptance(unit).catch(() => undefined)));
    const records = found.filter((record) => record !== undefined);
    const complete = await Promise.all(records.map(uploadPictures));
    const ready = records.filter((_, at) => complete[at]);
    if (!ready.length) throw new Refusal('无有效的上传数据');
    // The records name whoever is signed in as their inspector.
    if (!isSameUser()) throw new SessionEnded('The inspector has signed out');
    const gone: DeliveryRecord[] = [];
    const { finished, arrived } = await deliver(mode, ready);
    for (const record of arrived) if (await dropSent(record)) gone.push(record);
    return array_diff(units, gone).map((unit) => ({
      ...keyOf(unit),
      ...(finished.some(isSameUnit(unit)) && { isFinished: true }),
    }));
  } finally {
    eventBus.emit('refreshWatiUpload');
    eventBus.emit('refreshNotCheck');
  }
}
