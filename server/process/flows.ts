import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import { personal } from '../lists';

/** To do, circulated for reading, in process, finished, hung up. */
export const flowLists = ['task', 'notice', 'running', 'completed', 'suspend'] as const;
export type FlowListName = (typeof flowLists)[number];

export interface Flow {
  taskID: string;
  /** The list of the user that it is in. */
  list: FlowListName;
  taskTitle: string;
  title: string;
  programName: string;
  resourceID: string;
  deliverTime: string;
  /** The zero date while it is unread. */
  readTime: string;
  /** The app can show its form. */
  enabled: boolean;
  IsDeploy: boolean;
  DeloyTips: string;
  collection: 0 | 1;
  drafterId: string;
  /** What the user wrote when they approved it. */
  opinion?: string;
  /** What a flow that was started here carries: its form, and who has it after this user. */
  sheet?: { fields: Record<string, string>; nextId: string };
}

export const UNREAD = '0001-01-01T00:00:00';

const subjects = [
  ['费用报销单', '差旅费用 2,680 元'],
  ['用印申请', '滨江云麓二期总包补充协议'],
  ['请假申请', '年休假两天'],
  ['采购申请', '会议室显示设备更换'],
  ['合同审批', '杭州公司物业服务合同'],
  ['付款申请', '三季度绿化养护款'],
  ['资产盘点', '总部办公设备年度盘点'],
  ['签报', '关于调整周例会时间的请示'],
];

/** How many of each a user has, and how long the newest one has waited: hours. */
const amounts: Record<FlowListName, [count: number, hours: number]> = {
  task: [5, 0.05],
  notice: [2, 3],
  running: [3, 20],
  completed: [45, 30],
  suspend: [1, 90],
};

/** Which of them the user has among the favourites at first. */
const marked: Partial<Record<FlowListName, (n: number) => boolean>> = {
  task: (n) => n === 2,
  running: (n) => n === 1,
  completed: (n) => n % 3 === 1,
};

export const flowsOf = personal<Flow>('flows', (world, user) => {
  const now = dayjs(world.now());
  const others = employeesOf(world).filter(({ id }) => id !== user.id);
  // The newest comes from the user's own team; the president asks few people for their approval.
  const people = others.with(
    0,
    others.find(({ departmentName }) => departmentName === user.departmentName) ?? others[0],
  );
  return flowLists.flatMap((list, kind) =>
    Array.from({ length: amounts[list][0] }, (_, n): Flow => {
      const [programName, subject] = subjects[(n + kind * 3) % subjects.length];
      const sender = people[(n * 5 + kind * 11) % people.length];
      const time = now
        .subtract(amounts[list][1] + n * (n < 5 ? 9 : 13), 'hour')
        .format('YYYY-MM-DDTHH:mm:ss');
      const title = `${sender.displayName}的${programName}：${subject}`;
      const isOpen = list === 'task' || list === 'notice';
      return {
        taskID: `${user.id}-${list}-${n + 1}`,
        list,
        taskTitle: title,
        title,
        programName,
        resourceID: `res-${user.id}-${kind}${n}`,
        deliverTime: time,
        readTime: isOpen && n < 3 ? UNREAD : time,
        enabled: !(list === 'task' && n === 4),
        IsDeploy: false,
        DeloyTips: '',
        collection: marked[list]?.(n) ? 1 : 0,
        drafterId: sender.id,
      };
    }),
  );
});

/** How long something has waited, in the words of the list. */
export function waitedFor(since: string, now: Date) {
  const minutes = Math.max(0, dayjs(now).diff(since, 'minute'));
  if (minutes < 60) return `${minutes}分钟`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天${hours % 24}小时`;
}
