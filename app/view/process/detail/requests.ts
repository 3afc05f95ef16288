import type { WebTrouble } from '@app/components/webPage/WebErrorView';
import { CommonApi } from '@app/services/api/CommonApi';
import { ask, Refusal } from '@app/services/request/ask';
import { login } from '@app/services/strings/login';
import { officeAddress, ticketAddress } from './addresses';
import type { FlowDetailParams } from './params';

/** Why there is nothing to show, as the error view tells it. */
export class Trouble extends Error {
  constructor(readonly kind: WebTrouble) {
    super(kind);
  }
}

function kindOf(failure: unknown): WebTrouble {
  if (failure === login.noNetwork) return 'NoNetwork';
  try {
    return JSON.parse(String(failure)).code === 408 ? 'Timeout' : 'ServerError';
  } catch {
    return 'ServerError';
  }
}

const fail = (problem: unknown) => {
  throw problem instanceof Refusal ? new Trouble(kindOf(problem.failure)) : problem;
};

/** Tells the server that a flow was opened. A no to that hides nobody's form; a server that fails is a `Trouble`. */
export const reportRead = (url: string, taskID: string) =>
  ask<unknown>({ url, body: { taskID }, isBare: true }).catch((problem) => {
    if (!(problem instanceof Refusal) || problem.failure !== undefined) fail(problem);
  });

/** Signs the user in at a form of the former platform. */
export async function fetchTicket(): Promise<string> {
  // The answer is the ticket itself.
  const ticket = await ask<unknown>({ url: ticketAddress, isBare: true }).catch(fail);
  if (!ticket || typeof ticket === 'object') throw new Trouble('ServerError');
  return String(ticket);
}

const favouriteFailed = '收藏失败请重试';

/** Turns the mark, and answers what it is now. */
export async function changeFavourite(taskID: string, isCollection: 0 | 1): Promise<0 | 1> {
  const url = officeAddress(CommonApi.urlForProcessCenterCollection);
  const body = [{ TaskCode: taskID, Status: isCollection }];
  await ask({ url, by: 'post', body }).catch((problem) => {
    const isTold = problem instanceof Refusal && problem.isTold;
    throw isTold ? problem : new Refusal(favouriteFailed);
  });
  return isCollection ? 0 : 1;
}

export const hangUp = ({ taskID, data = { taskID } }: FlowDetailParams) =>
  ask({
    url: officeAddress(CommonApi.urlForProcessHangUp),
    by: 'post',
    body: {
      code: '',
      TaskId: taskID,
      ProgramName: data.programName,
      Title: data.taskTitle,
      Url: data.url,
      DepartmentName: data.departmentName,
      DeliverTime: data.deliverTime,
      DrafterId: data.drafterId,
      DrafterName: data.drafterName,
      IsStar: data.isStar,
      ReadState: data.readState,
      enabled: data.enabled,
      isArchitecture: data.isArchitecture,
    },
  });

export const cancelHangUp = ({ data }: FlowDetailParams) =>
  ask({ url: officeAddress(CommonApi.urlForProcessCancelHangUp), changes: true, body: { code: data?.code } });
