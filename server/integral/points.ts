import dayjs from 'dayjs';
import type { Employee } from '../company/employees';
import type { World } from '../types';

interface Task {
  key: string;
  name: string;
  module: string | number;
  directModule: string;
  /** 0 not done, 1 to be claimed, 2 claimed. */
  status: 0 | 1 | 2;
  integral: number;
  addValue: string;
  mark: string;
  btnDesc: string;
  rule?: Array<{ val: string; name: string }>;
}

interface Points {
  day: string;
  total: number;
  signin: Task;
  currentDayList: Task[];
}

const task = (
  name: string,
  directModule: string,
  integral: number,
  mark: string,
  btnDesc = '去完成',
): Task => ({
  key: directModule,
  name,
  module: directModule,
  directModule,
  status: 0,
  integral,
  addValue: `+${integral}`,
  mark,
  btnDesc,
});

const APP_USE = 'appUse';
/** What so many seconds of use are worth. */
const appUseTiers = [
  [1800, 20],
  [1206, 10],
  [660, 4],
];

const tasksOfToday = (): Task[] => [
  {
    ...task('使用app', APP_USE, 4, '每日累计使用时长可领取积分'),
    directModule: 'none',
    // How long the app was in use is known to the phone: it says so with the claim.
    status: 1,
    rule: [
      { val: '+4', name: '10分钟' },
      { val: '+10', name: '20分钟' },
      { val: '+20', name: '30分钟' },
    ],
  },
  task('阅读资讯', 'home', 2, '浏览集团资讯'),
  task('查收邮件', 'email', 2, '打开企业邮箱'),
  task('逛岚峰圈', 'enterpriseCircleHome', 2, '看看同事的新鲜事'),
  task('记录备忘', 'memorandum', 1, '打开备忘录'),
  task('会议预订', 'meeting', 2, '查看会议室'),
  task('查看日程', 'scheduleView', 1, '安排今天的工作'),
  task('任务管理', 'taskManage', 2, '跟进手头任务'),
  task('语音助手', 'voiceAssistant', 1, '试试动动口'),
];

/** What somebody has earned before today. The first account is one sign-in away from silver. */
const earnedBefore = ({ id, logonName }: Employee) =>
  logonName === 'zhouyu' ? 999 : 180 + ((Number(id) * 7919) % 97) ** 2;

/** An employee's points; every day brings the tasks anew. */
export function pointsOf(world: World, employee: Employee): Points {
  const all = world.slice('points', () => new Map<string, Points>());
  const day = dayjs(world.now()).format('YYYY-MM-DD');
  const known = all.get(employee.id);
  if (known?.day === day) return known;
  const points: Points = {
    day,
    total: known?.total ?? earnedBefore(employee),
    signin: { ...task('签到', 'none', 3, '每日签到', '签到'), key: 'signin', module: 0, status: 1 },
    currentDayList: tasksOfToday(),
  };
  all.set(employee.id, points);
  return points;
}

/** Status 0 reports that a module was used, 1 claims the points for it. Says whether that was possible. */
export function pick(points: Points, module: string, status: string, useTime: number) {
  const picked = [points.signin, ...points.currentDayList].find((each) => String(each.module) === module);
  if (!picked || String(picked.status) !== status) return false;
  const isAppUse = picked.module === APP_USE;
  const worth = isAppUse ? appUseTiers.find(([seconds]) => useTime >= seconds)?.[1] : picked.integral;
  if (worth === undefined) return false;
  if (picked.status === 1) points.total += worth;
  picked.status = picked.status === 1 ? 2 : 1;
  return true;
}
