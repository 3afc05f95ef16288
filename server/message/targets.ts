import { flowRecord } from '../flowDetail/record';
import { flowsOf } from '../process/flows';
import { type Call, ok, type Routes, refuse } from '../types';

function urgedTask(call: Call) {
  const task = flowsOf(call.world, call.user!).find(({ taskID }) => taskID === call.query.taskId);
  return task ? ok(flowRecord(call, task)) : refuse('流程不存在，或已被撤回');
}

/**
 * What the messages' jumps ask about their targets. A route moves to the server of its own feature as soon as there
 * is one.
 */
export function targets({ on }: Routes) {
  on('TROfficeApi', 'GET UserTask/GetDetail', urgedTask);
  on('TROfficeApi', 'GET Vote/GetVoteDetails', ({ query }) =>
    ok({ voteCode: query.voteCode, isCreator: false, isCast: false, voteType: 0 }),
  );
  on('BrantelGroupWebApi', 'GET SealNew/WorkStatisticsService/IsPutReport', () => ok(false));
}
