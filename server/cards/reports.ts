/*
 * Builds the sample work reports of a user through personal, which keeps one list per user id.
 * Senders are looked up among the other employees, so the reader does not appear as a colleague,
 * and times are counted back from the world's clock.
 */
import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import { personal } from './personal';

export interface WorkReport {
  code: string;
  title: string;
  senderCode: string;
  senderName: string;
  isSender: boolean;
  isRead: boolean;
  createTime: string;
  /** The filled fields in the order of the template. */
  childList: Array<{ title: string; content: string }>;
  /** Set on a follow-up of a project's investment. */
  projectCode?: string;
  investReportCode?: string;
}

/** Reports that colleagues sent to the user, newest first, and one of the user's own. */
export const reportsOf = personal<WorkReport>('workReports', (world, user) => {
  const now = dayjs(world.now());
  const colleagues = employeesOf(world).filter(({ id }) => id !== user.id);
  // Falls back to the first colleague when the named sender is the user, who was filtered out
  // above, or is not employed. It needs at least one other employee.
  const sender = (logonName: string) =>
    colleagues.find((each) => each.logonName === logonName) ?? colleagues[0];
  const report = (
    code: string,
    from: string,
    hoursAgo: number,
    title: string,
    fields: Array<[string, string]>,
    more: Partial<WorkReport> = {},
  ): WorkReport => ({
    code,
    title,
    senderCode: sender(from).id,
    senderName: sender(from).displayName,
    isSender: false,
    isRead: false,
    createTime: now.subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss'),
    childList: fields.map(([title, content]) => ({ title, content })),
    ...more,
  });
  // The order is made by hand: the hours grow from 14 to 64. R-4999 replaces the sender with the
  // user, which works because report spreads `more` last.
  return [
    report('R-5003', 'tangziang', 14, '工作日报', [
      ['今日工作总结', '完成工作台卡片联调，修复三处显示问题'],
      ['明日工作计划', '消息列表性能优化'],
    ]),
    report(
      'R-5002',
      'zhangjianping',
      20,
      '投资进度跟进',
      [
        ['项目名称', '滨江云麓二期'],
        ['当前节点', '主体结构封顶'],
      ],
      { projectCode: 'P-2031', investReportCode: 'I-77' },
    ),
    report('R-5001', 'helan', 40, '工作日报', [['今日工作总结', '回归测试通过，遗留问题两项']], {
      isRead: true,
    }),
    report('R-4999', 'helan', 64, '工作日报', [['今日工作总结', '整理测试用例']], {
      senderCode: user.id,
      senderName: user.displayName,
      isSender: true,
      isRead: true,
    }),
  ];
});
