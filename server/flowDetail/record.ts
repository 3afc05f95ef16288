import { findEmployee } from '../company/employees';
import { type Flow, UNREAD, waitedFor } from '../process/flows';
import type { Call } from '../types';
import { appOrigin } from '../webApps/pages';

/** Programs whose forms are still pages of the former platform. */
const formerPrograms = new Set(['费用报销单', '付款申请']);

/** A flow as the app's lists and its detail page get it. */
export function flowRecord(call: Call, { list, sheet, ...flow }: Flow) {
  const isArchitecture = !formerPrograms.has(flow.programName);
  const page = isArchitecture
    ? 'WORKFLOW/form/index.html'
    : 'BrantelGroupWebApp/OmbrixWebApp/Workflow/form.htm';
  const drafter = findEmployee(call.world, flow.drafterId);
  return {
    ...flow,
    totalTime: waitedFor(flow.deliverTime, call.world.now()),
    isArchitecture,
    processID: `process-${flow.resourceID}`,
    code: list === 'suspend' ? `suspend-${flow.taskID}` : '',
    drafterName: drafter?.displayName,
    departmentName: drafter?.departmentName,
    isStar: false,
    readState: flow.readTime === UNREAD ? 0 : 1,
    url: `${appOrigin(call)}${call.root}/to/${page}?task=${flow.taskID}`,
  };
}
