import dayjs from 'dayjs';
import { accountsOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import { boxOf, personAt } from '../enterPriseEmail/boxes';
import { keepFile } from '../fileStore/store';
import { pageOf } from '../lists';
import { type Call, type Feature, ok, refuse } from '../types';
import {
  findReport,
  forwardReport,
  INVESTMENT,
  nameOf,
  type Report,
  receivedBy,
  rowOf,
  sendReport,
  sentBy,
} from './store';
import { removeTemplate, saveTemplate, templatesOf } from './templates';

const gone = '汇报不存在或已删除';
const answer = (problem?: string) => (problem ? refuse(problem) : ok());

/** Runs for the report that the call names. */
const forReport =
  (use: (report: Report, call: Call) => unknown) =>
  (call: Call): unknown => {
    const report = findReport(call.world, call.user!.id, call.query.code ?? call.body?.code);
    return report ? use(report, call) : refuse(gone);
  };

/** Names that the filter and the export give to what is called differently on a report. */
const titlesOf: Record<string, string> = { 投资进度跟进填报: INVESTMENT };
const offered = ['日报', '周报', '月报', '开盘播报', INVESTMENT];

/** Whether a report is among those that the filter or the export asks for; what is not said lets everything pass. */
function matches({ world }: Call, report: Report, wanted: any) {
  const { template = [], send = [], receive = [], start = '0001-01-01', end = start, projectName } = wanted;
  const titles = template.map((name: string) => titlesOf[name] ?? name);
  const isNamed = (names: string[], ids: string[]) =>
    !names.length ||
    ids.some((id) => {
      const { displayName, logonName } = findEmployee(world, id) ?? {};
      return names.some((name) => name === displayName || name === logonName || name === id);
    });
  const at = dayjs(report.createTime);
  return (
    (!titles.length ||
      titles.includes(report.title) ||
      (titles.includes('其他') && !offered.includes(report.title))) &&
    isNamed(send, [report.sender]) &&
    isNamed(receive, report.forwardedTo ?? [...report.receivers, ...report.copied]) &&
    (start === '0001-01-01' || !at.isBefore(dayjs(start), 'day')) &&
    (end === '0001-01-01' || !at.isAfter(dayjs(end), 'day')) &&
    (!projectName || report.title !== INVESTMENT || report.childList[0].content === projectName)
  );
}

function list(call: Call) {
  const { world, user } = call;
  // The work tab asks by its address, the list of reports with a body.
  const wanted = call.body ?? call.query;
  const isSender = ['1', 'true'].includes(String(wanted.isSender));
  const reports = (isSender ? sentBy : receivedBy)(world, user!.id).filter((report) =>
    matches(call, report, wanted),
  );
  const data = pageOf(reports, wanted).map((report) => rowOf(world, report, user!.id, isSender));
  return ok({ data, count: reports.length });
}

function send({ world, user, body }: Call) {
  const { title, Receiver = [], CopyPerSon = [], childList = [], mark = '', ImageList = [] } = body ?? {};
  const { projectCode, investReportCode, code } = body ?? {};
  const idsOf = (codes: string[]) => codes.flatMap((each) => findEmployee(world, each)?.id ?? []);
  const receivers = idsOf(Receiver);
  if (!title) return refuse('汇报标题不能为空');
  if (!receivers.length) return refuse('接收人不能为空');
  const fields = childList.map((field: any) => ({ title: field.title, content: field.content }));
  const content = { title, receivers, copied: idsOf(CopyPerSon), childList: fields, mark };
  const project = projectCode && { projectCode, investReportCode };
  sendReport(world, user!, { ...content, imageList: ImageList, ...project }, code);
  return ok();
}

/** Who the user has heard from and written to, the latest first. */
function recentPersons({ world, user }: Call) {
  const persons = (ids: string[]) => [...new Set(ids)].slice(0, 8).map((id) => ({ name: nameOf(world, id) }));
  return ok({
    send: persons(receivedBy(world, user!.id).map(({ sender }) => sender)),
    receive: persons(sentBy(world, user!.id).flatMap((each) => each.forwardedTo ?? each.receivers)),
  });
}

/** Mails the chosen reports as a table, which colleagues find in their mailbox. */
async function exportReports(call: Call) {
  const { world, user, body } = call;
  const { email = '', start = '', end = '' } = body ?? {};
  if (!/\S@\S+\.\S/.test(email)) return refuse('邮箱地址有误');
  const known = new Set([...receivedBy(world, user!.id), ...sentBy(world, user!.id)]);
  const lines = [...known]
    .filter((report) => matches(call, report, body))
    .map((report) => {
      const fields = report.childList.map(({ title, content }) => `${title}：${content}`).join('\n');
      return [report.createTime, report.title, nameOf(world, report.sender), fields, report.mark];
    });
  const table = [['时间', '模板', '发送人', '内容', '备注'], ...lines]
    .map((cells) => cells.map((cell) => `"${cell.replaceAll('"', '""')}"`).join(','))
    .join('\r\n');
  const name = '工作汇报.csv';
  const id = await keepFile(world, new File([`\uFEFF${table}`], name, { type: 'text/csv' }));
  const receiver = accountsOf(world).find((account) => account.email === email.trim().toLowerCase());
  if (receiver)
    boxOf(world, receiver).unshift({
      id: crypto.randomUUID(),
      folder: 'inbox',
      from: personAt(world, user!.email),
      to: [personAt(world, receiver.email)],
      subject: '工作汇报导出',
      text: `您好：\n\n${start} 至 ${end.split(' ')[0]} 的 ${lines.length} 份工作汇报见附件。`,
      at: world.now().toISOString(),
      unread: true,
      files: [{ id, name }],
    });
  return ok();
}

const workReport: Feature = ({ on }) => {
  on('TROfficeApi', 'GET WorkReport/GetWorkReportList', list);
  on('TROfficeApi', 'POST WorkReport/GetWorkReportList', list);
  on(
    'TROfficeApi',
    'GET WorkReport/GetWorkReportDetails',
    forReport((report, { world, user }) => ok(rowOf(world, report, user!.id))),
  );
  on(
    'TROfficeApi',
    'GET WorkReport/ChangeWorkReportStatus',
    forReport((report, { user }) => {
      report.readBy.add(user!.id);
      return ok();
    }),
  );
  on(
    'TROfficeApi',
    'GET WorkReport/DeleWorkReport',
    forReport((report, { user }) => {
      report.hiddenFrom.add(user!.id);
      return ok();
    }),
  );
  on(
    'TROfficeApi',
    'POST WorkReport/WorkReportForward',
    forReport((report, { world, user, body }) => {
      const receivers = [body.Receiver ?? []].flat().flatMap((each) => findEmployee(world, each)?.id ?? []);
      if (!receivers.length) return refuse('请选择转发人');
      forwardReport(world, user!, report, receivers);
      return ok();
    }),
  );
  on('TROfficeApi', 'POST WorkReport/WorkReportAdd', send);
  on('TROfficeApi', 'GET WorkReport/GetRSPerson', recentPersons);
  on('TROfficeApi', 'POST WorkReport/ExportWorkReport', exportReports);

  on('TROfficeApi', 'GET WorkReport/GetList', ({ world, user, query }) =>
    ok({ data: pageOf(templatesOf(world, user!), query) }),
  );
  on('TROfficeApi', 'POST WorkReport/WorkReportTemplateEdit', ({ world, user, body }) =>
    answer(saveTemplate(templatesOf(world, user!), body ?? {})),
  );
  on('TROfficeApi', 'GET WorkReport/DeleWorkReportTemplate', ({ world, user, query }) =>
    answer(removeTemplate(templatesOf(world, user!), query.code)),
  );
};
export default workReport;
