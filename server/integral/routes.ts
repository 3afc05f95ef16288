import dayjs from 'dayjs';
import { type Account, type Feature, ok, refuse, type World } from '../types';

interface Task {
  key: string;
  name: string;
  module: string | number;
  directModule: string;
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

const tasksOfToday = () => [
  {
    ...task('使用app', 'appUse', 5, '每日累计使用时长可领取积分'),
    directModule: 'none',
    rule: [
      { val: '+1', name: '10分钟' },
      { val: '+3', name: '30分钟' },
      { val: '+5', name: '60分钟' },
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

/** The user's points; every day brings the tasks anew. */
export function pointsOf(world: World, user: Account): Points {
  const all = world.slice('points', () => new Map<string, Points>());
  const day = dayjs(world.now()).format('YYYY-MM-DD');
  const known = all.get(user.id);
  if (known?.day === day) return known;
  const points: Points = {
    day,
    total: known?.total ?? 860 + Number(user.id.slice(-2)) * 7,
    signin: { ...task('签到', 'none', 3, '每日签到', '签到'), key: 'signin', module: 0, status: 1 },
    currentDayList: tasksOfToday(),
  };
  all.set(user.id, points);
  return points;
}

const points: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET Integral/GetMyIntegralInfo', ({ world, user }) => ok(pointsOf(world, user!)));

  // 0 reports that a module was used, 1 claims the points for it.
  routes.on('TROfficeApi', 'POST Integral/PickIntegral', ({ world, user, query }) => {
    const mine = pointsOf(world, user!);
    const picked = [mine.signin, ...mine.currentDayList].find((each) => String(each.module) === query.module);
    if (!picked || String(picked.status) !== query.type) return refuse('积分已领取或任务未完成');
    if (picked.status === 1) mine.total += picked.integral;
    picked.status = picked.status === 1 ? 2 : 1;
    return ok();
  });
};
export default points;
