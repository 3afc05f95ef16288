/*
 * Lets a phone check and re-check delivered units: it lists them, downloads them, uploads pictures
 * one at a time and then submits the results. Pictures have to arrive before the results, because
 * a submission only looks up addresses already recorded under the code of the question or unit.
 * Units and picture records live in slices of the world and are changed in place, so a submitted
 * unit moves to the done list at once.
 */
import { randomUUID } from 'node:crypto';
import { asPhoto } from '../deliveryCheckRoom/pictures';
import { filesOf } from '../fileStore/store';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import {
  downloadOf,
  pictureAddress,
  problemTree,
  projectTree,
  type Question,
  rowOf,
  spaceTree,
  type Unit,
  unitsOf,
} from './units';

const BUILD = 'DeliveryRectification/AcceptanceHousingApi';

const listOf = (isRecheck: boolean) => (call: Call) => {
  // The value -1, also the default of the three place filters, lets all codes through, and
  // checkType 3 takes both kinds of check. Only type 1 asks for done units; any other value, or
  // none, gives those still to do.
  const { type, projectCode = '-1', stageAreaCode = '-1', buildingCode = '-1', checkType = '3' } = call.query;
  // Several codes may be joined by commas: A1B1,A2B1 keeps the units of both buildings and drops
  // one in A1B2.
  const passes = (asked: string, code: string) => asked === '-1' || asked.split(',').includes(code);
  const units = unitsOf(call.world, call.user!).filter(
    (unit) =>
      unit.isRecheck === isRecheck &&
      unit.isDone === (type === '1') &&
      passes(projectCode, unit.projectCode) &&
      passes(stageAreaCode, unit.stageAreaCode) &&
      passes(buildingCode, unit.buildingCode) &&
      (checkType === '3' || Number(checkType) === unit.checkType),
  );
  return ok(units.map(rowOf));
};

/** The address of a download names units before and at the handover, -1 for none. */
const download = (isRecheck: boolean) => (call: Call) => {
  const { query } = call;
  // Checks and re-checks name their parameters differently, so the flag decides which pair is
  // read.
  const before = (isRecheck ? query.Recheckdeliver : query.deliver) ?? '-1';
  const handover = (isRecheck ? query.RecheckdeliverData : query.deliverdata) ?? '-1';
  const { houseCode = '-1' } = query;
  // Needs no special case for -1, since no unit has that code. The house code narrows re-checks
  // only, where -1 or an empty value means any house.
  const pick = (codes: string, checkType: number) =>
    unitsOf(call.world, call.user!)
      .filter(
        (unit) =>
          unit.isRecheck === isRecheck &&
          unit.checkType === checkType &&
          codes.split(',').includes(unit.code) &&
          (!isRecheck || houseCode === '-1' || houseCode === '' || unit.houseCode === houseCode),
      )
      .map(downloadOf);
  // The two lists stand beside the fields of ok(), not inside its data argument.
  return { ...ok(), list_PrecheckData: pick(before, 0), list_HouseDate: pick(handover, 1) };
};

/**
 * One list for the whole world, created on first use. takePicture adds to it, and the two
 * submissions read from it by code.
 */
const uploadsOf = ({ world }: Call) =>
  world.slice('deliveredPictures', () => [] as Record<'code' | 'className' | 'name' | 'address', string>[]);

/**
 * Accepts either a file or, without one, the address in fieldurl, where -1 stands for no address.
 * A file of zero bytes counts as no file.
 */
async function takePicture(call: Call) {
  const { className, code, fieldurl } = call.body ?? {};
  const { file } = call.files;
  if (!className || !code || (!file?.size && fieldurl === '-1')) return refuse('图片为空');
  // A phone that has heard no answer sends it again.
  const name = file?.size ? file.name : fieldurl;
  const isSame = (each: Record<string, string>) =>
    each.code === code && each.className === className && each.name === name;
  // This comes before the file is stored, so a repeated upload leaves neither a second file nor a
  // second record. It answers ok, as the first one did.
  if (uploadsOf(call).some(isSame)) return ok();
  let address = fieldurl;
  if (file?.size) {
    const id = randomUUID().replaceAll('-', '');
    const content = new Uint8Array(await file.arrayBuffer());
    filesOf(call.world).set(id, { id, name: `${id}.jpg`, type: 'image/jpeg', content });
    // The address leads back to the GetFile route below, which reads the same file store by this
    // id.
    address = pictureAddress(id);
  }
  uploadsOf(call).push({ className, code, name, address });
  return ok();
}

/**
 * Joins a submitted question with the pictures uploaded under its code. The end of the class name
 * decides the place: Direction and Detail fill one address each, from the first match or as an
 * empty string, while those ending in Check or Problem all go into the enclosure list.
 */
function withPictures(call: Call, question: any): Question {
  const own = uploadsOf(call).filter(({ code }) => code === question.code);
  const one = (kind: string) => own.find(({ className }) => className.endsWith(kind))?.address ?? '';
  return {
    ...question,
    positionClassUrl: one('Direction'),
    detailsClassUrl: one('Detail'),
    enclosure: own
      .filter(({ className }) => /Check$|Problem$/.test(className))
      .map(({ address }) => ({ materialFileType: 'jpg', materialClassUrl: address })),
  };
}

/** Takes each unit that is still to do, and names the others. */
function take(isRecheck: boolean, finish: (call: Call, unit: Unit, record: any) => void) {
  return (call: Call) => {
    // An empty list is refused as well, so a success always means that at least one record was
    // looked at.
    if (!Array.isArray(call.body) || !call.body.length) return refuse('无有效的验房数据');
    const failed = [];
    for (const record of call.body) {
      // Done units are passed over, so a record sent twice is not applied again but comes back in
      // the failed list.
      const unit = unitsOf(call.world, call.user!).find(
        (each) =>
          each.code === record.taskCode &&
          each.houseCode === record.houseCode &&
          each.isRecheck === isRecheck &&
          !each.isDone,
      );
      if (unit) {
        // The unit is marked done only after finish has returned; if finish throws, the unit stays
        // to do and can be submitted again.
        finish(call, unit, record);
        unit.isDone = true;
      } else failed.push({ code: record.taskCode, houseCode: record.houseCode });
    }
    // The answer is ok even when some or all records failed, so the phone has to read the failed
    // list.
    return { ...ok(), list_FailedInspectData: failed };
  };
}

const takeCheck = take(false, (call, unit, record) => {
  const found = (questions: any[], acceptanceCategory: string) =>
    questions.map((question) =>
      withPictures(call, {
        code: question.code,
        acceptanceCategory,
        spaceLayoutName: question.spaceLayName,
        engineeringCategoryName: question.engineeringCategoryName,
        questionDescName: question.problemDescribeName,
        remarks: question.remark,
      }),
    );
  // Replaces the questions instead of adding to them, with those of the house before those of the
  // goods.
  unit.questions = [...found(record.houseQuestionList, '房屋'), ...found(record.goodQuestionList, '物品')];
  // A meter reading of 0 is stored as an empty string, just like a missing one, while 12 becomes
  // "12". The owner's signature is found under the code of the unit itself, not under that of a
  // question.
  Object.assign(unit.info, {
    acceptanceDate: record.checkDate,
    waterMeter: String(record.waterRead || ''),
    electricMeter: String(record.electricRead || ''),
    gasMeter: String(record.gasRead || ''),
    waterCode: record.waterCode,
    electricCode: record.electricCode,
    gasCode: record.gasCode,
    isAgreeAcceptanceName: record.isAgreeAcceptanceCode,
    actualAcceptanceDate: record.actualAcceptanceDate,
    ownerSignClassUrl: uploadsOf(call).find(
      ({ code, className }) => code === unit.code && className === 'CustomerSign',
    )?.address,
  });
});

const takeRecheck = take(true, (call, unit, record) => {
  for (const {
    problemCode,
    recheckState,
    recheckRectifyDate,
    recheckRectifyRecord,
  } of record.recheckQuestionList) {
    // A code that the unit does not have is skipped without an error, since the values then land
    // on a throwaway object.
    const question = unit.questions.find(({ code }) => code === problemCode);
    Object.assign(question ?? {}, {
      problemState: recheckState,
      rectificationDate: recheckRectifyDate,
      rectificationRepeatDescribe: recheckRectifyRecord,
    });
  }
  // Problems first seen at the re-check are kept apart from the original questions. Their pictures
  // must have been uploaded under problemCode. Only the number 1 as questionType means the house;
  // anything else counts as goods.
  unit.added = (record.newQuestionList ?? []).map((question: any) =>
    withPictures(call, {
      code: question.problemCode,
      acceptanceCategory: question.questionType === 1 ? '房屋' : '物品',
      spaceLayoutName: question.spaceLayoutName,
      engineeringCategoryName: question.checkItemsName,
      questionDescName: question.questionScribeName,
      remarks: question.remark,
    }),
  );
  Object.assign(unit.info, {
    acceptanceDate: record.checkDate,
    isAgreeAcceptanceName: record.isAgree ? '1' : '0',
  });
});

function search({ world, user, query }: Call) {
  // A keyword of just two single quotes counts as empty, and an empty word matches all units.
  const word = query.keyword === "''" ? '' : (query.keyword ?? '');
  const isRecheck = query.type === '1';
  // Done units are found as well as open ones. The names are joined without gaps, so 望潮府二期 matches
  // across project and stage.
  const found = unitsOf(world, user!).filter(
    ({ info, ...unit }) =>
      unit.isRecheck === isRecheck &&
      `${info.projectName}${info.stageAreaName}${info.actualHouseName}${info.saleHouseName}`.includes(word),
  );
  return ok(found.map(rowOf));
}

const deliveryCheckBuild: Feature = ({ on, open }) => {
  on('BrantelGroupWebApi', 'GET DeliveryRectification/SpaceLayoutAPPNew/GetSpaceLayoutList', () =>
    ok(spaceTree),
  );
  on('BrantelGroupWebApi', 'GET DeliveryRectification/ProblemCategoryAPPNew/GetProblemCategoryList', () =>
    ok(problemTree),
  );
  on('BrantelGroupWebApi', `GET ${BUILD}/FilterData`, () => ok(projectTree));
  on('BrantelGroupWebApi', `GET ${BUILD}/SearchList`, search);
  for (const name of ['GetCheckList', 'GetCheckFilterList'])
    on('BrantelGroupWebApi', `GET ${BUILD}/${name}`, listOf(false));
  for (const name of ['GetRecheckList', 'GetRecheckFilterList'])
    on('BrantelGroupWebApi', `GET ${BUILD}/${name}`, listOf(true));
  // The two downloads are POST requests, yet their unit codes are read from the query.
  on('BrantelGroupWebApi', `POST ${BUILD}/GetCheckRoomPreRoom`, download(false));
  on('BrantelGroupWebApi', `POST ${BUILD}/GetRecheckData`, download(true));
  on('BrantelGroupWebApi', `POST ${BUILD}/CallBackInspectHouseInfo`, takeCheck);
  on('BrantelGroupWebApi', `POST ${BUILD}/SubmitRecheckData`, takeRecheck);
  on('BrantelGroupWebApi', 'POST DeliveryRectification/FileAcceptance/UploadFile', takePicture);
  // Picture views send no sign-in. The address of the pictures differs between the environments.
  for (const host of ['DeliveryBuildImageHost', 'WXTEST10086'])
    open(host, 'GET OmbrixWebApi/DeliveryRectification/FileAcceptance/GetFile', async ({ world, query }) => {
      const file = filesOf(world).get(query.id);
      if (!file) return new Reply(404, { message: '文件不存在' });
      // The store also holds SVG drawings, so the content is turned into JPEG here to fit the
      // header.
      return new Reply(200, await asPhoto(file.content), { 'content-type': 'image/jpeg' });
    });
};
export default deliveryCheckBuild;
