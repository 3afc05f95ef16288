/*
 * Answers the calls about a user's flows: a page of one list, a search across the lists, the
 * address of one flow, and the counts. Pages, search and counts all take their flows from listOf,
 * so a cap set by the control shows in the three alike. The lookup by id reads flowsOf directly
 * and so also finds a flow that the cap hides.
 */
import { flowRecord } from '../flowDetail/record';
import { type Call, type Feature, ok } from '../types';
import { controlsOf } from '../world';
import { type Flow, type FlowListName, flowLists, flowsOf } from './flows';

/** The control `flows` sets how many of the user's flows are in a list: `{ task: 0 }`. */
const listOf = ({ world, user }: Call, name: string) =>
  flowsOf(world, user!)
    .filter(({ list, collection }) => (name === 'collection' ? collection : list === name))
    .slice(0, controlsOf(world).flows?.[name]);

/**
 * The type asks for an entry per list name, so a list added to flowLists does not compile until
 * its count has a field.
 */
const countFields: Record<FlowListName, string> = {
  task: 'unCompletedTaskNum',
  notice: 'noticeAndCirculationNum',
  running: 'transferTaskNum',
  completed: 'completedTask',
  suspend: 'suspendTask',
};

/** Favourites come from all lists, and say from which: 1 is still to do, or to read. */
const listed = (call: Call, flow: Flow) => ({
  ...flowRecord(call, flow),
  ...(call.query.type === 'collection' && { type: Math.max(1, flowLists.indexOf(flow.list)) }),
});

const found = (flows: Flow[], word = '') => flows.filter(({ taskTitle }) => taskTitle.includes(word));

const process: Feature = ({ on }) => {
  on('TROfficeApi', 'GET UserTask/GetUserTask', (call) => {
    const flows = found(listOf(call, call.query.type), call.query.keyword);
    const size = Number(call.query.pageSize) || 20;
    // Pages count from 0: size 20 and index 2 start at 40. A missing, zero or unreadable size
    // becomes 20.
    const from = (Number(call.query.pageIndex) || 0) * size;
    return ok({
      pageData: flows.slice(from, from + size).map((flow) => listed(call, flow)),
      pageCount: Math.ceil(flows.length / size),
      dataCount: flows.length,
    });
  });
  on('TROfficeApi', 'GET UserTask/Search', (call) => {
    const groups = flowLists.map((name) => {
      const flows = found(listOf(call, name), call.query.keyword);
      // The group's count is of all matches, while its data is cut to the number asked for, or to
      // 2.
      const first = flows.slice(0, Number(call.query.count) || 2);
      return [name, { count: flows.length, data: first.map((flow) => flowRecord(call, flow)) }];
    });
    return ok(Object.fromEntries(groups));
  });
  // The record itself, without an envelope.
  on('TROfficeApi', 'GET UserTaksOperation/LoadUserTaskOperationById', (call) => {
    const flow = flowsOf(call.world, call.user!).find(({ taskID }) => taskID === call.query.id);
    return flow && { taskUrl: flowRecord(call, flow).url };
  });
  on('TROfficeApi', 'GET UserTask/GetUserTaskCountMerge', (call) =>
    ok(Object.fromEntries(flowLists.map((name) => [countFields[name], listOf(call, name).length]))),
  );
};
export default process;
