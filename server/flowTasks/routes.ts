import { flowRecord } from '../flowDetail/record';
import { flowsOf } from '../process/flows';
import { type Call, type Feature, ok } from '../types';

/** A flow that waits for the user at two steps at once. */
const JOINT_REVIEW = 'joint-review';

function tasksOfFlow(call: Call) {
  const { resourceId } = call.query;
  const tasks = flowsOf(call.world, call.user!).filter(({ list }) => list === 'task');
  const waiting =
    resourceId === JOINT_REVIEW ? tasks.slice(0, 2) : tasks.filter((task) => task.resourceID === resourceId);
  return ok(waiting.map((task) => flowRecord(call, task)));
}

/** What a tapped notification asks, and where the app says that it was read. */
const flowTasks: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET UserTask/GetUserTaskByResourceid', tasksOfFlow);
  // Also from a phone on which nobody is signed in.
  open('TRPlatApi', 'POST Tavrin.Report.LogCollect/pushmessage/UpdateCheckStatus', () => ok());
};
export default flowTasks;
