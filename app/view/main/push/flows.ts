import { baseUrls } from '@app/services/config';
import { eventBus } from '@app/services/events';
import dayjs from 'dayjs';
import { asRecord, type PushKeyValue } from './record';
import { openTarget, scene, type Target, toast } from './target';

const common = { title: '流程详情', index: 0, isMessage: true };

/** The task that waits for the user, or else the flow as the notification has it. */
export function flowTarget({ item, url, flowType }: PushKeyValue, tasks: any[] = []): Target {
  if (tasks.length > 1) return toast('您有多条待办，请在流程中心处理！');
  const [task] = tasks;
  const flow = task ? { data: task, url: task.url, flowType: 0 } : { data: item, url, flowType };
  return scene('flowDetail', { ...common, ...flow, taskID: flow.data?.taskID, waitListData: [flow.data] });
}

/** The notification carries the flow itself. The lists show it as read from now on. */
export function openNotifiedFlow({ bags, flowNoticeType }: PushKeyValue): undefined {
  const carried = asRecord(bags);
  const data = { ...carried, isArchitecture: true, enabled: true, url: decodeURIComponent(carried.url) };
  const { taskId: taskID } = carried;
  const params = {
    ...common,
    data,
    url: baseUrls.FlowWaitListURL.slice(0, -1) + data.url,
    taskID,
    flowType: Number(flowNoticeType) - 1,
    waitListData: [data],
  };
  openTarget(scene('flowDetail', params));
  const readTime = dayjs().format('YYYY-MM-DD HH:mm:ss');
  eventBus.emit('refreshData', { taskID, enabled: true, readTime, flowType: 0 });
}
