import { readableAddress } from '@app/components/webPage/addresses';
import { CommonApi } from '@app/services/api/CommonApi';
import { appConstants, setting } from '@app/services/config';
import { hostPageOf } from '@app/services/native/mayReceiveSession';
import type { FlowType } from '../flowRecords';

const isTest = appConstants.EnvConfig === 'TEST';

export const ticketAddress = (isTest && setting('testFlowTicket')) || CommonApi.flowTicket;

/** Test builds ask an office server of their own about flows. */
export const officeAddress = (url: string) =>
  isTest ? url.replace(CommonApi.commonApi, setting('testOfficeApi') || CommonApi.commonApi) : url;

const READ = 'UserTask/SetTaskReadFlag';
const DONE = 'UserTask/SetAccomplihd';

/** How the server hears that a flow was opened: once from the page, and once with the word to the lists. */
export const entryReport = (flowType?: FlowType) =>
  officeAddress(CommonApi.commonApi + (flowType === 0 ? READ : DONE));
export const listReport = (flowType?: FlowType) =>
  officeAddress(CommonApi.commonApi + (flowType === 2 || flowType === 3 ? DONE : READ));

/** The outside e-learning platform, whose pages have a bar of their own. */
export const isLearningAddress = (url = '') => hostPageOf(url)?.hostKey === 'School';

/** Tells the page to which the platform leads that it is shown by the app. */
export function learningAddress(url: string): string {
  const [address, ...hash] = url.split('#');
  const [base, ...query] = address.split(/[?&]/);
  const fields = new Map<string, string>();
  for (const field of query) {
    const at = field.indexOf('=');
    if (at > 0 && at < field.length - 1) fields.set(field.slice(0, at), field.slice(at + 1));
  }
  const target = fields.get('redirect_uri');
  if (target) {
    const page = readableAddress(target);
    fields.set('redirect_uri', encodeURIComponent(`${page}${page.includes('?') ? '&' : '?'}from=app`));
  }
  const text = [...fields].map(([name, value]) => `${name}=${value}`).join('&');
  return [text ? `${base}?${text}` : base, ...hash].join('#');
}
