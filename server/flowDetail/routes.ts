import dayjs from 'dayjs';
import { accountsOf } from '../company/accounts';
import { type Employee, findEmployee } from '../company/employees';
import { type Flow, flowsOf, UNREAD } from '../process/flows';
import { type Account, type Call, type Feature, ok, refuse, type World } from '../types';
import { appOrigin, pageOf, webPage } from '../webApps/pages';
import { pdfOf } from '../webApps/pdf';
import { keyFor, readerOf, userOfKey } from '../webApps/readers';
import { approversOf, formFields, helpersOf } from './forms';
import html from './pages/form.html?raw';
import script from './pages/form.js?raw';

const flowOf = ({ world, user }: Call, taskID: string) =>
  flowsOf(world, user!).find((flow) => flow.taskID === taskID);

/** Also a flow that a colleague has shared. */
const anyFlow = (world: World, taskID: string) =>
  accountsOf(world)
    .flatMap((account) => flowsOf(world, account))
    .find((flow) => flow.taskID === taskID);

/** The newest flow of a list stands first. */
function moveTo(world: World, user: Account, flow: Flow, list: Flow['list']) {
  const flows = flowsOf(world, user);
  flows.splice(flows.indexOf(flow), 1);
  flows.unshift({ ...flow, list });
}

const stepsOf = (world: World, flow: Flow, user: Employee) => {
  const [before, after] = approversOf(world, flow, user.id);
  const sent = dayjs(flow.deliverTime);
  const at = (hours: number) => sent.subtract(hours, 'hour').format('MM-DD HH:mm');
  const isDone = flow.list === 'completed';
  return [
    { name: findEmployee(world, flow.drafterId)?.displayName, text: '提交申请', time: at(before ? 5 : 0) },
    ...(before ? [{ name: before.displayName, text: '同意', time: at(0) }] : []),
    ...(flow.opinion ? [{ name: user.displayName, text: flow.opinion, time: '刚刚' }] : []),
    flow.list === 'running' || isDone
      ? { name: after.displayName, text: isDone ? '同意' : '待审批', time: at(0), waits: !isDone }
      : {
          name: user.displayName,
          text: flow.list === 'notice' ? '待阅' : '待审批',
          time: at(0),
          waits: true,
        },
  ];
};

const actions: Partial<Record<Flow['list'], string>> = { task: '提交', suspend: '提交', notice: '已阅' };

function formPage(call: Call) {
  const { world, root, query } = call;
  const title = '流程表单';
  const user = readerOf(call);
  if (!user) return webPage('note', { title, text: '登录已失效，请从移动办公重新打开。' });
  const own = flowsOf(world, user).find(({ taskID }) => taskID === query.task);
  const flow = own ?? anyFlow(world, query.task);
  if (!flow) return webPage('note', { title, text: '流程不存在，或已被撤回。' });
  const drafter = findEmployee(world, flow.drafterId);
  const files = `${appOrigin(call)}${root}/to/BrantelGroupWebApp/OmbrixWebApp/`;
  const sheet = {
    fileName: '明细表.xlsx',
    fileType: 'application/vnd.ms-excel',
    previewLink: `${files}Workflow/lines.htm?task=${flow.taskID}`,
  };
  return pageOf(html, script, {
    title: flow.programName,
    subject: flow.taskTitle,
    program: flow.programName,
    drafter: drafter?.displayName,
    department: drafter?.departmentName,
    time: dayjs(flow.deliverTime).format('MM-DD HH:mm'),
    photo: `${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage?userCode=${flow.drafterId}`,
    fields: formFields(flow),
    steps: stepsOf(world, flow, user),
    files: [
      {
        fileName: '审批单.pdf',
        fileType: 'application/pdf',
        downloadUrl: `${files}Workflow/sheet.pdf?task=${flow.taskID}`,
      },
      sheet,
      ...(flow.programName === '付款申请'
        ? [{ fileName: '现场照片.jpg', fileType: 'image/jpeg', downloadUrl: `${files}Files/site.jpg` }]
        : []),
    ],
    sheet,
    rules: `${files}Workflow/rules.pdf?name=审批权限手册.pdf`,
    task: flow.taskID,
    action: own ? (actions[own.list] ?? '') : '',
    helpers: helpersOf(world, flow).map(({ id }) => ({ id })),
    service: flow.programName === '采购申请' && {
      userInfo: { id: user.id },
      customerGroup: { id: '2' },
      applicationEnv: [{ applicationName: '采购平台' }],
    },
    address: `${root}/to/BrantelGroupWebApi/OmbrixWebApi/Workflow/Finish`,
    key: keyFor(world, user),
  });
}

function finish({ world, body }: Call) {
  const user = userOfKey(world, body?.key);
  if (!user) return refuse('登录已失效，请重新打开流程');
  const flow = flowsOf(world, user).find(({ taskID }) => taskID === body.task);
  if (!flow || !actions[flow.list]) return refuse('该流程已处理，请勿重复提交');
  const isRead = flow.list === 'notice';
  flow.opinion = isRead ? '已阅' : String(body.opinion);
  moveTo(world, user, flow, isRead ? 'completed' : 'running');
  return ok();
}

function markRead(call: Call) {
  const flow = flowOf(call, call.query.taskID);
  if (flow?.readTime === UNREAD) flow.readTime = dayjs(call.world.now()).format('YYYY-MM-DDTHH:mm:ss');
  return ok();
}

function collect(call: Call) {
  const marks: { TaskCode: string; Status: 0 | 1 }[] = call.body;
  const flows = marks.map(({ TaskCode }) => flowOf(call, TaskCode));
  if (!flows.every((flow) => flow)) return refuse('流程不存在');
  for (const [at, flow] of flows.entries()) flow!.collection = marks[at].Status ? 0 : 1;
  return ok();
}

function suspend(call: Call) {
  const flow = flowOf(call, call.body?.TaskId);
  if (flow?.list !== 'task') return refuse('只能挂起待办流程');
  moveTo(call.world, call.user!, flow, 'suspend');
  return ok();
}

function resume(call: Call) {
  const flow = flowOf(call, call.query.code?.replace(/^suspend-/, ''));
  if (flow?.list !== 'suspend') return refuse('该流程未挂起');
  moveTo(call.world, call.user!, flow, 'task');
  return ok();
}

const phonesOf = (people: Employee[]) =>
  people.map(({ displayName, mobile }) => ({ cnName: displayName, phone: mobile }));

/** Who has a flow that the user waits for. */
function waitingFor({ world, user, query }: Call) {
  const flow = flowsOf(world, user!).find(({ resourceID }) => resourceID === query.resourceId);
  return flow ? [approversOf(world, flow, user!.id)[1]] : [];
}

/** The form as a text of its own. */
function linesOf({ world, query }: Call) {
  const flow = anyFlow(world, query.task);
  return flow
    ? [flow.taskTitle, ...formFields(flow).map(({ label, value }) => `${label}：${value}`)]
    : ['流程不存在，或已被撤回。'];
}

const rules = [
  '审批权限手册',
  '一、部门负责人审批本部门五万元以下的支出。',
  '二、五万元以上的支出由分管领导审批，财务管理中心复核。',
  '三、审批人应在两个工作日内处理，不能处理的请挂起并说明原因。',
];

/** What the flow detail asks, and the flows' forms. */
const flowDetail: Feature = ({ on, open }) => {
  open('WORKFLOW', 'GET form/index.html', formPage);
  open('BrantelGroupWebApp', 'GET Workflow/form.htm', formPage);
  open('BrantelGroupWebApi', 'POST Workflow/Finish', finish);
  open('BrantelGroupWebApp', 'GET Workflow/sheet.pdf', (call) => pdfOf(linesOf(call)));
  open('BrantelGroupWebApp', 'GET Workflow/lines.htm', (call) =>
    webPage('note', { title: '明细表', text: linesOf(call).join('\n') }),
  );
  open('BrantelGroupWebApp', 'GET Workflow/rules.pdf', () => pdfOf(rules));

  on('TROfficeApi', 'GET UserTask/SetTaskReadFlag', markRead);
  on('TROfficeApi', 'GET UserTask/SetAccomplihd', markRead);
  on('TROfficeApi', 'POST UserTask/CollectionNew', collect);
  on('TROfficeApi', 'POST UserTask/SuspendTask', suspend);
  on('TROfficeApi', 'GET UserTask/CancelSuspend', resume);
  on('TROfficeApi', 'GET UserTask/Urge', (call) =>
    waitingFor(call).length ? ok() : refuse('该流程没有待审批的人'),
  );
  on('TROfficeApi', 'GET UserTask/UrgeUser', (call) => ok(waitingFor(call).map(({ id }) => id)));
  on('TROfficeApi', 'GET Employee/GetUserInfoByTask', (call) => ok(phonesOf(waitingFor(call))));
  on('TROfficeApi', 'GET Employee/GetUserInfoByCodes', ({ world, query }) =>
    ok(phonesOf(query.userCodes.split(',').flatMap((code) => findEmployee(world, code) ?? []))),
  );
};
export default flowDetail;
