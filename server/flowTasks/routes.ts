import { flowRecord } from '../flowDetail/record';
import { flowsOf } from '../process/flows';
import { type Call, type Feature, ok, refuse } from '../types';

/** A flow that waits for the user at two steps at once. */
const JOINT_REVIEW = 'joint-review';

function tasksOfFlow(call: Call) {
  const { resourceId } = call.query;
  const tasks = flowsOf(call.world, call.user!).filter(({ list }) => list === 'task');
  const waiting =
    resourceId === JOINT_REVIEW ? tasks.slice(0, 2) : tasks.filter((task) => task.resourceID === resourceId);
  return ok(waiting.map((task) => flowRecord(call, task)));
}

/** The article that a notification names only by its id. */
const newsOfNotification = ({ query, world }: Call) =>
  query.guid
    ? ok({
        className: 'new',
        title: '新闻详情',
        newtitle: '集团召开年中经营工作会议',
        newtime: world.now().toISOString(),
        webId: 'group',
        listId: 'news',
        listItemId: query.guid,
        guid: query.guid,
        source: '集团新闻',
      })
    : refuse('新闻不存在');

/** What a tapped notification asks, and where the app says that it was read. */
const flowTasks: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET UserTask/GetUserTaskByResourceid', tasksOfFlow);
  on('TROfficeApi', 'GET News/GetNewsByGuid', newsOfNotification);
  // Also from a phone on which nobody is signed in.
  open('TRPlatApi', 'POST Tavrin.Report.LogCollect/pushmessage/UpdateCheckStatus', () => ok());
};
export default flowTasks;
