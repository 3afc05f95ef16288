/*
 * Serves flat inspections and re-inspections as tasks of the signed-in user. Photos go first: an
 * upload returns an id, and a submission that refers to an id not in the file store is refused. An
 * inspection that finds problems ends its own task and creates a re-inspection, which takeReview
 * finishes once all its problems are judged. Single tasks are looked up with find, so one that is
 * finished, of the other kind or of another user is answered as not being in the user's list.
 */
import { randomUUID } from 'node:crypto';
import { filesOf } from '../fileStore/store';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { checkItems, spaceLayouts } from './checkItems';
import { asPhoto } from './pictures';
import { type InspectionTask, itemOf, type Problem, tasksOf } from './tasks';

const INSPECT = 'HouseDelivery/HouseDeliveryInspectApp';
const OTHERS = '该任务不在您的待办中';

/** First inspections write the house code in small letters, re-inspections do not. */
const rowOf = ({ house, problems: _, signature, workCode, ...task }: InspectionTask, name: string) => {
  const { houseCode, isReview, userId, isFinished: __, ...rest } = task;
  // Only re-inspections use this name, so their inspector stays blank while taskStatus is 0.
  // Inspections show the name from the start.
  const person = { code: userId, name: task.taskStatus ? name : '' };
  return {
    ...rest,
    ...house,
    ...(isReview
      ? {
          houseCode,
          reinspectionUserName: person.name,
          customerSign: signature ?? '',
          workCode: workCode ?? '',
        }
      : { housecode: houseCode, inspectionUserCode: person.code, inspectionUserName: name }),
  };
};

/**
 * Looks for open tasks unless told otherwise, and find relies on that: a second submission of the
 * same task finds nothing and is refused.
 */
const own = ({ world, user }: Call, isReview: boolean, isFinished = false) =>
  tasksOf(world, user!).filter((task) => task.isReview === isReview && task.isFinished === isFinished);

const find = (call: Call, isReview: boolean, taskCode: unknown) =>
  own(call, isReview).find((task) => task.taskCode === taskCode);

/**
 * The loginCode in the request has to be the id of the signed-in user, otherwise the whole list is
 * refused.
 */
const toDo = (isReview: boolean) => (call: Call) =>
  call.query.loginCode === call.user!.id
    ? ok(own(call, isReview).map((task) => rowOf(task, call.user!.displayName)))
    : refuse(OTHERS);

const finished = (isReview: boolean) => (call: Call) => {
  const { pageIndex = '0', pageSize = '10', queryName = '' } = call.query;
  // The search runs over all values of a row joined together, and an empty name matches all rows.
  const rows = own(call, isReview, true)
    .map((task) => rowOf(task, call.user!.displayName))
    .filter((row) => Object.values(row).join('').includes(queryName));
  // Pages count from 0: index 2 with size 10 gives rows 20 to 29. The total is taken before the
  // cut, so it covers all pages.
  const from = Number(pageIndex) * Number(pageSize);
  return ok({ totalItems: rows.length, items: rows.slice(from, from + Number(pageSize)) });
};

const setStatus = (isReview: boolean) => (call: Call) => {
  const task = find(call, isReview, call.query.taskCode);
  if (!task) return refuse(OTHERS);
  // Stored as a number because rowOf tests it for 0; the text "0" would count as set.
  task.taskStatus = Number(call.query.taskStatus);
  return ok();
};

interface Entry {
  spaceLayCode: string;
  spaceLayName: string;
  acceptCode: string;
  remark: string;
  problemDescribeList: Problem['problemDescribeList'];
  /**
   * fileRoot carries the id that the upload returned; the fileCode sent by the phone is not read.
   */
  imglist: { fileCode: string; fileRoot: string; fileType: string }[];
}

function takeInspection(call: Call) {
  // Takes either spelling of the house code, as inspection rows are sent out with housecode;
  // houseCode wins when both are there.
  const { taskCode, housecode, houseCode = housecode, customerSignRoot, spaceLayoutList } = call.body ?? {};
  const task = find(call, false, taskCode);
  if (!task || task.houseCode !== houseCode) return refuse(OTHERS);
  const entries: Entry[] = spaceLayoutList ?? [];
  const files = filesOf(call.world);
  // The checks on pictures come before the first change to the task, so a refused submission
  // leaves it open for another try. A missing signature passes here, but one that is given must
  // have been uploaded.
  const references = entries.flatMap(({ imglist }) => imglist.map(({ fileRoot }) => fileRoot));
  // A path of the phone says nothing here.
  if ([...references, customerSignRoot].some((reference) => reference && !files.has(reference)))
    return refuse('图片尚未上传，请重新提交');
  // Two pictures are the least for each problem, one for the position and one for the detail; only
  // their number is checked.
  if (entries.some(({ imglist }) => imglist.length < 2)) return refuse('方位图、细节图必传');
  Object.assign(task, { isFinished: true, taskStatus: 1 });
  // Without problems there is nothing to inspect again, so no further task is made.
  if (!entries.length) return ok();
  // Problem codes count from 1 after the code of the inspection, such as T-P1 and T-P2 for a task
  // T. The inspector's remark moves to checkRemark, and the state stays empty until the review.
  const problems = entries.map((entry, at) => ({
    problemCode: `${taskCode}-P${at + 1}`,
    problemReviewReinspectionState: '',
    remark: '',
    spaceLayCode: entry.spaceLayCode,
    spaceLayName: entry.spaceLayName,
    acceptCode: entry.acceptCode,
    checkRemark: entry.remark,
    imgList: entry.imglist.map(({ fileRoot, fileType }) => ({
      taskCode,
      fileCode: fileRoot,
      fileType: Number(fileType),
    })),
    problemDescribeList: entry.problemDescribeList,
  }));
  const review = { isReview: true, isFinished: false, taskStatus: 0, problems };
  const code = `FY-${randomUUID().slice(0, 8)}`;
  const signature = customerSignRoot || undefined;
  // The order of the spreads matters: task was just marked finished, and review has to come after
  // it to open the copy again. The copy gets its own code and points back to the inspection
  // through workCode.
  tasksOf(call.world, call.user!).push({ ...task, ...review, taskCode: code, signature, workCode: taskCode });
  return ok();
}

function takeReview(call: Call) {
  const { taskCode, customerSignRoot, reinspectionItemList } = call.body ?? {};
  const task = find(call, true, taskCode);
  if (!task) return refuse(OTHERS);
  // Unlike an inspection, a review cannot be finished without the owner's signature.
  if (!filesOf(call.world).has(customerSignRoot)) return refuse('业主签字尚未上传，请重新提交');
  const results: Problem[] = reinspectionItemList ?? [];
  const resultOf = ({ problemCode }: Problem) => results.find((each) => each.problemCode === problemCode);
  // Only states 1 and 3 count as a verdict, sent as text or as a number. A problem without a
  // result is not judged.
  const isJudged = (problem: Problem) =>
    ['1', '3'].includes(String(resultOf(problem)?.problemReviewReinspectionState));
  if (!task.problems.every(isJudged)) return refuse('有问题未进行复验，请确认');
  // Runs only when all problems are judged, so a review is stored as a whole or not at all.
  // Results for problems that the task does not have are ignored.
  for (const problem of task.problems) Object.assign(problem, resultOf(problem));
  Object.assign(task, { isFinished: true, taskStatus: 1 });
  return ok();
}

const deliveryCheckRoom: Feature = ({ on, open }) => {
  on('BrantelGroupWebApi', 'GET HouseDelivery/SpaceLayoutAPP/GetSpaceLayoutList', () => ok(spaceLayouts));
  on('BrantelGroupWebApi', 'GET HouseDelivery/ProblemCategoryAPP/GetProblemCategoryList', () =>
    ok(checkItems),
  );
  on('BrantelGroupWebApi', `GET ${INSPECT}/GetInspectHouseTaskList`, toDo(false));
  on('BrantelGroupWebApi', 'GET Rectification/GetReinspectionTask', toDo(true));
  on('BrantelGroupWebApi', `GET ${INSPECT}/InspectHouseCompleteQuery`, finished(false));
  on('BrantelGroupWebApi', 'GET Rectification/GetCompletedReinspectionTask', finished(true));
  on('BrantelGroupWebApi', `GET ${INSPECT}/UpdateStatus`, setStatus(false));
  on('BrantelGroupWebApi', 'GET Rectification/UpdateTaskState', setStatus(true));
  on('BrantelGroupWebApi', `POST ${INSPECT}/CallBackInspectHouseInfo`, takeInspection);
  on('BrantelGroupWebApi', 'POST Rectification/ReinspectionTaskSave', takeReview);
  on('BrantelGroupWebApi', 'GET Rectification/GetReinspectionInfo', (call) => {
    const task = find(call, true, call.query.taskCode);
    return task ? ok(task.problems.map(itemOf)) : refuse(OTHERS);
  });

  // Answers in its own form instead of through ok() and refuse(). On success Message holds the new
  // id, which the phone sends back as fileRoot or customerSignRoot.
  on('MOA10086', 'POST HouseAcceptance/File/Upload', async ({ world, files, body }) => {
    const { file } = files;
    if (!file?.size || !body?.taskCode) return { IsSuccess: false, Message: '图片为空，请重新拍摄' };
    const id = randomUUID().replaceAll('-', '');
    const content = new Uint8Array(await file.arrayBuffer());
    filesOf(world).set(id, { id, name: `${id}.jpg`, type: 'image/jpeg', content });
    return { IsSuccess: true, Message: id };
  });
  // Phones fetch files without a sign-in.
  open('MOA10086', 'GET HouseAcceptance/File/DownLoad', async ({ world, query }) => {
    const file = filesOf(world).get(query.fileID);
    if (!file) return new Reply(404, { message: '文件不存在' });
    return new Reply(200, await asPhoto(file.content), { 'content-type': 'image/jpeg' });
  });
};
export default deliveryCheckRoom;
