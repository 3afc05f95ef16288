/*
 * Makes the sample tasks of each user, kept per user by personal. A local builder fills every
 * field with a default, the user as creator and executor among them, and each sample overrides
 * what differs. Dates are counted from the world's clock at the moment the list is made.
 */
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { personal } from './personal';

export interface Task {
  code: string;
  titleContent: string;
  /** 0 none, 1 low, 2 middle, 3 high. */
  priority: 0 | 1 | 2 | 3;
  completionState: 0 | 1;
  isMainTask: boolean;
  parentCode: string;
  parentTitle: string;
  creator: string;
  creatorName: string;
  executor: string;
  executorName: string;
  createTime: string;
  startTime: string;
  /** Empty when there is none, like the start. */
  deadline: string;
  childTaskCount: number;
  completeChildTaskCount: number;
}

/** Three tasks that wait, and one that is done. */
export const tasksOf = personal<Task>('tasks', (world, user) => {
  const now = dayjs(world.now());
  // The one who hands out T-1001 must be somebody else, so a second person steps in when the user
  // is the usual one.
  const lead = findEmployee(world, user.logonName === 'handongsheng' ? 'guchengyuan' : 'handongsheng')!;
  // isMainTask follows from the parentCode in `more`: T-1002 names T-0988 and becomes a subtask,
  // the others stay main tasks. `more` is spread last and wins over the defaults.
  const task = (code: string, titleContent: string, more: Partial<Task>): Task => ({
    code,
    titleContent,
    priority: 0,
    completionState: 0,
    isMainTask: !more.parentCode,
    parentCode: '',
    parentTitle: '',
    creator: user.id,
    creatorName: user.displayName,
    executor: user.id,
    executorName: user.displayName,
    createTime: now.subtract(2, 'day').format('YYYY-MM-DD HH:mm'),
    startTime: '',
    deadline: '',
    childTaskCount: 0,
    completeChildTaskCount: 0,
    ...more,
  });
  return [
    task('T-1001', '整理本周版本的上线清单', {
      priority: 3,
      creator: lead.id,
      creatorName: lead.displayName,
      deadline: now.hour(18).minute(0).format('YYYY-MM-DD HH:mm'),
      childTaskCount: 5,
      completeChildTaskCount: 2,
    }),
    task('T-1002', '核对培训名单', {
      priority: 2,
      deadline: now.add(3, 'day').hour(12).minute(0).format('YYYY-MM-DD HH:mm'),
      parentCode: 'T-0988',
      parentTitle: '组织新员工移动办公培训',
    }),
    task('T-1003', '收集同事对新版工作台的意见', { priority: 1 }),
    task('T-0990', '更新部门通讯录', { completionState: 1 }),
  ];
});
