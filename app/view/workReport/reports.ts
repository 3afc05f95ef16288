import { WorkReportApi } from '@app/services/api/WorkReportApi';
import { ask } from '@app/services/request/ask';
import type { SceneParams } from '@app/services/sceneRouter/types';

/** Title of the reports that follow a project's investment; they have a page of their own. */
export const INVESTMENT = '投资进度跟进';
/** What the list of templates and the filter call them. */
export const INVESTMENT_FORM = '投资进度跟进填报';

/** A work report as the lists and the detail give it. */
export interface WorkReportRecord {
  code?: string;
  /** Name of the template that it was written from. */
  title?: string;
  createTime?: string;
  /** Of a copy: who passed it on. */
  senderName?: string;
  receiverDetails?: string;
  copyDetails?: string;
  forwardDetails?: string;
  isSender?: boolean;
  /** False, or 0, on a copy that was passed on. */
  isOriginal?: boolean | 0 | 1;
  isRead?: boolean;
  /** The filled fields in the order of the template. */
  childList?: readonly { title?: string; content?: string }[] | null;
  mark?: string;
  /** References of the file service. */
  imageList?: readonly string[] | null;
  /** Only of a follow-up of a project's investment. */
  projectCode?: string;
  investReportCode?: string;
}

export interface InvestProject {
  projectCode?: string;
  projectName?: string;
  [field: string]: unknown;
}

/** What the filter hands back; empty texts are no dates. */
export interface ReportFilterChoice {
  start: string;
  end: string;
  template: readonly { name: string }[];
  send: readonly { name: string }[];
  receive: readonly { name: string }[];
  projectName: string;
}

/** Whether somebody has passed it on. */
export const isCopy = ({ isOriginal }: WorkReportRecord) => isOriginal === false || isOriginal === 0;

/** The scene that shows a report, with its parameters. */
export function sceneOf(report: WorkReportRecord): [key: string, params: SceneParams] {
  const { code, projectCode, investReportCode, childList } = report;
  if (!projectCode) return ['reportDetail', { code }];
  const project: InvestProject = { projectCode, projectName: childList?.[0]?.content };
  return ['investReport', { project, reportCode: investReportCode, code }];
}

const anyDay = '0001-01-01';

/** What a list asks the server for: reports that the user has sent, or received. */
export function listBody(isSender: boolean, choice: ReportFilterChoice | undefined, pageIndex: number) {
  const names = (entries: readonly { name: string }[] = []) => entries.map(({ name }) => name);
  const template = names(choice?.template);
  return {
    pageIndex,
    isSender: isSender ? 1 : 0,
    pageSize: 10,
    start: choice?.start || anyDay,
    end: choice?.end || anyDay,
    template,
    send: isSender ? [] : names(choice?.send),
    receive: isSender ? names(choice?.receive) : [],
    ...(template.includes(INVESTMENT_FORM) && { projectName: choice?.projectName ?? '' }),
  };
}

/** The newest reports that the user has sent, with those that were passed on. */
export async function newestSent(): Promise<WorkReportRecord[]> {
  const found = await ask<{ data?: WorkReportRecord[] }>({
    url: WorkReportApi.getWorkReportList,
    changes: false,
    by: 'post',
    body: listBody(true, undefined, 1),
  });
  return found?.data ?? [];
}
