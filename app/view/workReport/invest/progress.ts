import { globals } from '@app/services/globals';
import dayjs from 'dayjs';
import { INVESTMENT, type InvestProject } from '../reports';

export interface Receiver {
  userCode: string;
  userName: string;
}

/** How an investment stands in one week, as the investment server keeps it. */
export interface InvestProgressReport {
  /** Empty for a new one. */
  code?: string;
  projectCode?: string;
  projectName?: string;
  creator?: string;
  creatorName?: string;
  createTime?: string;
  modifier?: string;
  /** The node that the project has come to. */
  dataStageCode?: string;
  dataStageName?: string;
  /** From Monday to Sunday. */
  weekStartDate?: string;
  weekEndDate?: string;
  currentSituationJudge?: string;
  coreProblemAndPlan?: string;
  defaultAcceptUserList?: Receiver[];
  optionAcceptUserList?: Receiver[];
  [field: string]: unknown;
}

export interface StageNode {
  key: string;
  value: string;
}

export interface ProjectInfo {
  weeklyReoportList?: InvestProgressReport[] | null;
  currentPointList?: StageNode[] | null;
  projectCreateTime?: string;
}

/** Until the project's own nodes are there. */
export const usualNodes: StageNode[] = [
  '内部预立项',
  '立项决策会',
  '投决预备会',
  '投资决策会',
  '已获取',
  '已终止',
].map((value, at) => ({ key: String(at + 1), value }));

export const MOST_RECEIVERS = 40;

const DAY = 'YYYY-MM-DD';

export function weekOf(now = new Date()) {
  const monday = dayjs(now).subtract((now.getDay() + 6) % 7, 'day');
  return { weekStartDate: monday.format(DAY), weekEndDate: monday.add(6, 'day').format(DAY) };
}

/** From the Sunday of its week on a report stays as it is. */
export const isClosed = ({ weekEndDate }: InvestProgressReport, now = new Date()) =>
  !!weekEndDate && dayjs(weekEndDate).isBefore(now);

export const namesOf = (receivers?: readonly Receiver[]) =>
  (receivers ?? []).map(({ userName }) => userName).join('，');

/** The form as it is sent: what the project's last report says beside it goes along. */
export function updateBody(
  template: InvestProgressReport,
  form: InvestProgressReport,
  project: InvestProject,
  now = new Date(),
): InvestProgressReport {
  const { open_id, displayName } = globals.userInfo ?? {};
  const author = form.creator
    ? { modifier: open_id }
    : {
        code: form.code ?? '',
        creator: open_id,
        creatorName: displayName,
        createTime: dayjs(now).format('YYYY-MM-DDTHH:mm:ss'),
      };
  return { ...template, ...form, ...author, ...project };
}

/** The same for the receivers, who find it among their work reports. `code` is that of the work report it changes. */
export function workReportBody(report: InvestProgressReport, investReportCode: string, code?: string) {
  const { defaultAcceptUserList = [], optionAcceptUserList = [], projectCode, projectName } = report;
  const fields: Array<[title: string, content: unknown]> = [
    ['项目名称', projectName],
    ['当前节点', report.dataStageName],
    ['现状判断', report.currentSituationJudge],
    ['核心问题与工作计划', report.coreProblemAndPlan],
    ['创建时间', report.createTime],
  ];
  return {
    title: INVESTMENT,
    Receiver: [...(defaultAcceptUserList ?? []), ...(optionAcceptUserList ?? [])].map(
      ({ userCode }) => userCode,
    ),
    CopyPerSon: [],
    projectCode,
    projectName,
    investReportCode,
    childList: fields.map(([title, content], at) => ({ title, sort: at + 1, content })),
    mark: '',
    ImageList: [],
    ...(code && { code }),
  };
}
