import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import { type Call, type Feature, ok, refuse } from '../types';
import { type Complaint, complaintsOf, detailOf } from './complaints';
import { commercialRecordsOf, informationOf, recordDetails, recordsOf } from './records';
import { commercialTree, findNode, problemTrees, spaceLayouts, type TreeNode } from './trees';

/** The app writes an empty text as two quotes. */
const plain = (value = '') => (value === "''" ? '' : value);

const list = ({ world, user, query }: Call) => {
  if (plain(query.userID) !== user!.id) return refuse('账号不一致，请重新登录');
  const found = complaintsOf(world, user!).filter(({ stage }) => stage === Number(query.type));
  const [index, size] = [Number(query.pageIndex), Number(query.pageSize)];
  const pageData = found
    .slice((index - 1) * size, index * size)
    .map(({ tasks: _, processes: __, stage: ___, isValid: ____, ...row }) => row);
  return ok({ pageData, dataCount: found.length });
};

/** The complaint that a request names, or a refusal. */
const of = (work: (call: Call, complaint: Complaint) => unknown) => (call: Call) => {
  const problemNo = plain(call.query.ProblemNo) || call.body?.ProblemNo;
  const code = plain(call.query.Code) || call.body?.Code;
  const complaint = complaintsOf(call.world, call.user!).find(
    (each) => (problemNo && each.problemNo === problemNo) || each.code === code,
  );
  return complaint ? work(call, complaint) : refuse('投诉单不存在或已流转');
};

const depthOf = (nodes: readonly TreeNode[]): number =>
  nodes.length && 1 + Math.max(...nodes.map(({ children }) => depthOf(children)));

function problems({ query }: Call, tree: readonly TreeNode[]) {
  const isDescription = query.Isleaf === 'false';
  // In trees of three levels the lowest one are descriptions, which are asked for by themselves.
  const below = depthOf(tree) > 2 ? 1 : 0;
  const nodes = query.Code ? (findNode(tree, query.Code)?.children ?? []) : tree;
  const shown = nodes.map(({ code, name, children }) => ({
    code,
    name,
    isHaveLeaf: !isDescription && depthOf(children) > below,
  }));
  return ok(isDescription ? { problemDescribeCollection: shown } : { problemCategoryCollection: shown });
}

function saveTask({ body }: Call, complaint: Complaint) {
  const isCommercial = !complaint.houseType;
  const tree = isCommercial ? commercialTree : problemTrees[body.ComplainType];
  const category = findNode(tree ?? [], body.ProblemCategoryCode);
  if (!category) return refuse('问题分类不存在，请重新选择');
  const descriptions = String(body.ProblemDescribeCode ?? '')
    .split(',')
    .flatMap((code) => findNode(tree, code) ?? []);
  const needsDescription = isCommercial || body.ComplainType === 0;
  if (needsDescription && !descriptions.length) return refuse('问题描述不存在，请重新选择');
  const task = {
    complainType: isCommercial ? 0 : body.ComplainType + 1,
    categoryCode: category.code,
    describeCode: body.ProblemDescribeCode ?? '',
    spaces: body.SpaceLayoutCollection ?? [],
    problemCategory: category.name,
    problemDescribe:
      descriptions.length > 1
        ? descriptions.map(({ name }) => `${name};`).join('')
        : (descriptions[0]?.name ?? ''),
    remarks: body.Remarks,
    isDispatch: body.IsDispatch,
    handleState: 0,
  };
  const known = complaint.tasks.find(({ code }) => code === body.TaskCode);
  if (body.TaskCode && !known) return refuse('任务不存在');
  if (known) Object.assign(known, task);
  else complaint.tasks.push({ code: randomUUID(), ...task });
  return ok();
}

function assign({ world, body }: Call, complaint: Complaint) {
  const handler = employeesOf(world).find(({ id }) => id === body.AssignPersonnelCode);
  if (!handler) return refuse('处理人员不存在');
  complaint.processes.push({
    code: randomUUID(),
    state: 0,
    taskType: body.TaskTypeCode,
    assignPersonnelName: handler.displayName,
    startTime: dayjs(world.now()).format('YYYY-MM-DD HH:mm:ss'),
    assignCompletionTime: `${body.AssignCompletionTime}:00`,
    finishTime: '',
  });
  return ok();
}

const withProcess =
  (work: (process: Complaint['processes'][number], call: Call) => void) =>
  (call: Call, { processes }: Complaint) => {
    const process = processes.find(({ code }) => code === call.body.SubProcessCode);
    if (process?.state !== 0) return refuse('该流程已结束');
    work(process, call);
    return ok();
  };
const cancel = withProcess((process, { world }) =>
  Object.assign(process, { state: 2, finishTime: dayjs(world.now()).format('YYYY-MM-DD HH:mm:ss') }),
);

function remove({ body }: Call, complaint: Complaint) {
  complaint.tasks = complaint.tasks.filter(({ code }) => code !== body.TaskCode);
  return ok();
}

function send({ body }: Call, complaint: Complaint) {
  const isInvalid = body.isValidComplaint === false;
  if (!isInvalid && !complaint.tasks.length) return refuse('请先新增任务');
  Object.assign(complaint, { stage: 1, isValid: !isInvalid });
  return ok();
}

function taskDetail({ query }: Call, complaint: Complaint) {
  const task = complaint.tasks.find(({ code }) => code === query.ProblemTaskCode);
  if (!task) return refuse('任务不存在');
  return ok({
    complainType: Math.max(0, task.complainType - 1),
    problemCategoryCode: task.categoryCode,
    problemDescribeCode: task.describeCode,
    problemCategory: task.problemCategory,
    problemDescribe: task.problemDescribe,
    remarks: task.remarks,
    spaceLayoutCollection: task.spaces,
  });
}

const complaints: Feature = ({ on }) => {
  const route = (path: string, handler: (call: Call) => unknown) => {
    const [method, rest] = path.split(' ');
    on('BrantelGroupWebApi', `${method} ComplaintManage/${rest}`, handler);
  };
  const [general, commercial, notOnline] = ['General', 'Commercial', 'GeneralUnLine'].map((kind) =>
    kind === 'GeneralUnLine' ? 'GeneralComplaintUnLineInfoPort' : `${kind}ComplaintInfoPort`,
  );
  const detail = of((_, complaint) => ok(detailOf(complaint)));
  const information = of((call, complaint) => ok(informationOf(call, complaint)));

  route(`GET ${general}/GetCompalintManagementList`, list);
  route(`GET ${general}/SpaceLayoutConfigureInfo`, () => ok(spaceLayouts));
  route(`GET ${general}/GetCompalintManagementDetail`, detail);
  route(`GET ${commercial}/GetCommercialHandleInfoByComplaintCode`, detail);
  route(`GET ${notOnline}/GetCompalintManagementDetail`, detail);
  for (const port of [general, notOnline]) {
    route(`GET ${port}/GetGeneralCompalintInfo`, information);
    route(`POST ${port}/ProcessRemind`, of(withProcess(() => {})));
    route(`POST ${port}/ProcessCancel`, of(cancel));
    route(`GET ${port}/GetResidenceProblemConfigureInfo`, (call) =>
      problems(call, problemTrees[Number(call.query.ProblemType)] ?? []),
    );
  }
  for (const port of [commercial, notOnline]) {
    route(`POST ${port}/UpdateProbelmTask`, of(saveTask));
    route(`POST ${port}/TaskAllocation`, of(assign));
    route(`POST ${port}/DeleteProblemTask`, of(remove));
    route(`POST ${port}/Send`, of(send));
  }
  route(`GET ${commercial}/GetCommercialComplaintInfo`, information);
  route(`GET ${commercial}/GetGeneralProblemTaskDetail`, of(taskDetail));
  route(`GET ${commercial}/GetCommercialProblemTaskDetail`, of(taskDetail));
  route(`GET ${general}/GetBusinessProblemConfigreInfo`, (call) => problems(call, commercialTree));

  const record = (path: string, name: keyof ReturnType<typeof recordDetails>) =>
    route(
      `GET ${path}`,
      of((call, complaint) => ok(recordDetails(call, complaint)[name])),
    );
  route(
    `GET ${general}/GetComplaintRecordInfo`,
    of((_, complaint) => ok(recordsOf(complaint))),
  );
  route(
    `GET ${commercial}/GetCommercialRecordList`,
    of((_, complaint) => ok(commercialRecordsOf(complaint))),
  );
  record(`${general}/GetCommunicationRecordDetail`, 'communication');
  record(`${general}/GetProjectImplementRecordDetail`, 'project');
  record(`${general}/GetProfessionAdviceRecordDetail`, 'advice');
  record(`${general}/GetComplaintUpgradeRecordDetail`, 'upgrade');
  record(`${commercial}/GetCommercialCustomerRecord`, 'commercialCommunication');
  record(`${commercial}/GetCommercialProfessionAdviceRecord`, 'commercialAdvice');
  record(`${commercial}/GetCommercialExecRecord`, 'commercialService');
};
export default complaints;
