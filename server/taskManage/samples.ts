type Moment = [daysFromToday: number, time: string];

interface More {
  priority?: 1 | 2 | 3;
  deadline?: Moment;
  start?: Moment;
  isDone?: boolean;
  /** Code of the task that it belongs to. */
  parent?: string;
  copied?: string[];
  comments?: Array<[author: string, text: string]>;
}

/** Who does it comes after who made it; nobody yet is an empty text. */
type Sample = [code: string, daysAgo: number, creator: string, executor: string, title: string, more?: More];

/** Tasks of the staff, newest first. 白露 has none. */
export const samples: Sample[] = [
  [
    'T-1001',
    1,
    'handongsheng',
    'zhouyu',
    '整理本周版本的上线清单',
    {
      priority: 3,
      deadline: [0, '18:00'],
      copied: ['linshuyao', 'shaozhiqiang'],
      comments: [
        ['handongsheng', '需要停机的项目请单独列出来。'],
        ['zhouyu', '目前只有消息服务需要停机，预计十分钟。'],
        ['linshuyao', '新手引导的文案已经定稿，可以一起上线。'],
      ],
    },
  ],
  [
    'T-1002',
    2,
    'linshuyao',
    'zhouyu',
    '核对培训名单',
    { priority: 2, deadline: [3, '12:00'], parent: 'T-0988' },
  ],
  ['T-1003', 2, 'zhouyu', 'zhouyu', '收集同事对新版工作台的意见', { priority: 1 }],
  ['T-1011', 1, 'handongsheng', 'linshuyao', '确认新功能说明', { isDone: true, parent: 'T-1001' }],
  ['T-1012', 1, 'handongsheng', 'helan', '完成回归测试', { deadline: [0, '15:00'], parent: 'T-1001' }],
  ['T-1013', 1, 'handongsheng', 'tangziang', '修复日历在小屏上的错位', { priority: 2, parent: 'T-1001' }],
  ['T-1014', 1, 'handongsheng', 'shaozhiqiang', '准备回退方案', { isDone: true, parent: 'T-1001' }],
  ['T-1015', 1, 'handongsheng', 'ouyangchen', '申请停机窗口', { priority: 1, parent: 'T-1001' }],
  [
    'T-1004',
    3,
    'zhouyu',
    'tangziang',
    '把消息列表的图片改为按需加载，并记录改动前后在旧手机上的打开时间',
    { priority: 2, deadline: [-1, '18:00'], copied: ['helan'] },
  ],
  ['T-1005', 4, 'zhouyu', 'zhouyu', '续订测试机的远程调试服务', { deadline: [12, '17:30'] }],
  [
    'T-1006',
    4,
    'linshuyao',
    'zhouyu',
    '评估扫码签到的工作量',
    { start: [0, '09:00'], deadline: [1, '09:30'] },
  ],
  ['T-1007', 5, 'zhouyu', 'aimina', '提供商场活动页的素材', { copied: ['linshuyao'] }],
  ['T-1008', 5, 'zhouyu', '', '挑选部门图书角的新书'],
  ['T-1009', 6, 'jiangxiaowen', 'zhouyu', '补充接口文档中的错误码', { priority: 1 }],
  ['T-0988', 6, 'linshuyao', 'linshuyao', '组织新员工移动办公培训', { priority: 2, deadline: [6, '17:00'] }],
  ['T-0989', 6, 'linshuyao', 'xuwenjing', '预订培训教室', { isDone: true, parent: 'T-0988' }],
  ['T-0987', 7, 'zhouyu', 'zhouyu', '整理崩溃日志的分类规则'],
  ['T-0986', 8, 'shaozhiqiang', 'zhouyu', '更换到期的推送证书', { priority: 3, copied: ['handongsheng'] }],
  ['T-0985', 9, 'handongsheng', 'handongsheng', '上半年信息化预算', { isDone: true, copied: ['zhouyu'] }],
  ['T-0984', 9, 'handongsheng', 'zhouyu', '估算测试设备的费用', { parent: 'T-0985' }],
  ['T-0990', 9, 'zhouyu', 'zhouyu', '更新部门通讯录', { isDone: true }],
  ['T-0983', 10, 'zhouyu', 'helan', '列出需要覆盖的机型', { isDone: true }],
  [
    'T-0982',
    12,
    'handongsheng',
    'zhouyu',
    '演示离线打开的效果',
    { priority: 2, isDone: true, deadline: [-8, '10:00'] },
  ],
  ['T-0981', 13, 'linshuyao', 'tangziang', '核对首页图标的间距', { copied: ['zhouyu', 'helan'] }],
  [
    'T-0971',
    3,
    'guchengyuan',
    'shenjiahe',
    '汇总各区域的季度经营报告',
    { priority: 3, deadline: [4, '12:00'] },
  ],
  ['T-0972', 5, 'guchengyuan', 'guchengyuan', '准备新年度目标会讲话提纲', { deadline: [9, '18:00'] }],
  [
    'T-0973',
    2,
    'guchengyuan',
    'fangweimin',
    '提交望潮府交付前的自查情况',
    { priority: 2, deadline: [2, '18:00'] },
  ],
  [
    'T-0974',
    4,
    'fangweimin',
    'zhangjianping',
    '安排样板间的复验',
    { deadline: [1, '16:00'], copied: ['renjiayi'] },
  ],
  ['T-0975', 8, 'fangweimin', 'fangweimin', '回访五位老业主', { priority: 1, isDone: true }],
];
