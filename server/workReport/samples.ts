/**
 * Holds the work reports that a server state starts with, as compact tuples. `allReports` in the
 * store turns each tuple into a full report: it looks up the persons, counts the days back from
 * the clock of the world and pairs `contents` with `fieldsOf` by position. A title therefore has
 * to be a key of `fieldsOf`, or the seeding throws. The table of daily reports is expanded into
 * the same tuples and put before those written out in full.
 */
const broadcast =
  '项目名称 推盘日期 推盘批次 产品类型 前期排卡客户总数 当天访问次数 有证资源套数 成交套数 成交建面 认购均价 认购总价 套均总价 推盘认购率';

/** What the fields of the samples are called. */
export const fieldsOf: Record<string, string[]> = {
  日报: ['今日工作总结', '明日工作计划'],
  周报: ['本周工作总结', '下周工作计划'],
  月报: ['本月工作总结', '下月工作计划'],
  版本总结: ['本版完成', '遗留问题', '下版计划'],
  现场巡检: ['巡检位置', '发现问题', '整改要求', '复查时间'],
  开盘播报: broadcast.split(' '),
  投资进度跟进: ['项目名称', '当前节点', '现状判断', '核心问题与工作计划', '创建时间'],
};

/**
 * What a sample may leave out. The store picks `copied`, `mark`, `pictures`, `readBy` and
 * `forwardedTo` by name; whatever else stands here is spread onto the report under its own name,
 * so a new key turns up there, and in the rows of the lists, unless the store takes it out.
 */
interface More {
  copied?: string;
  mark?: string;
  /**
   * A number, not the pictures themselves: `sitePictures` gets it when the world is seeded, and 0
   * when it is absent.
   */
  pictures?: number;
  /** Who had read it before today. */
  readBy?: string;
  /** Who it was passed on to, by the one who stands as its sender. */
  forwardedTo?: string;
  projectCode?: string;
  investReportCode?: string;
}

/** Persons are logon names with blanks between them, contents stand in the order of the fields. */
type Sample = [
  code: string,
  ago: [days: number, time: string],
  title: string,
  sender: string,
  receivers: string,
  contents: string[],
  more?: More,
];

/**
 * Keep exactly one blank between names, because the store splits at each blank.
 */
const heads = 'guchengyuan fangweimin';
const everyone = `${heads} linshuyao zhouyu bailu`;

/** Days ago, with what was done and what comes next: reports of the two who work on the app with 周宇. */
const daily: Record<string, Array<[days: number, done: string, next: string]>> = {
  tangziang: [
    [2, '完成工作台卡片联调，修复三处显示问题', '消息列表性能优化'],
    [3, '消息列表改为按需加载图片，旧手机上打开快了一半', '工作台卡片联调'],
    [6, '日历在小屏上的错位已修复，附上了改动前后的截图', '消息列表图片按需加载'],
    [7, '核对首页图标间距，与设计确认了统一的尺寸', '修复日历在小屏上的错位'],
    [8, '升级图表组件，报表页的首屏缩短到一秒以内', '核对首页图标间距'],
    [9, '排查安卓键盘遮挡输入框的问题', '升级图表组件'],
    [10, '完成通讯录搜索的高亮显示', '排查键盘遮挡问题'],
  ],
  helan: [
    [1, '回归测试通过，遗留问题两项，均不影响上线', '验证遗留问题，更新用例'],
    [2, '整理测试用例，补充离线场景十二条', '版本回归测试'],
    [3, '完成审批流程在三种机型上的测试', '整理测试用例'],
    [6, '复现并记录会议室预订偶发的重复提交', '审批流程测试'],
    [7, '与客服核对上周反馈的十八个问题', '复现会议室预订的问题'],
    [8, '准备新员工培训用的测试账号', '核对客服反馈'],
    [9, '夜间模式逐页检查，发现对比度不足的页面六个', '准备培训账号'],
  ],
};

/**
 * The code is made of sender and days, such as `helan-3`, so one person must not have two entries
 * for the same day: `findReport` would reach only one of them. Yesterday's `helan-1` has neither
 * copies nor readers and so starts unread for its receiver, while the older ones count as read by
 * both persons.
 */
const dailyReports = Object.entries(daily).flatMap(([sender, reports]) =>
  reports.map(
    ([days, done, next]): Sample => [
      `${sender}-${days}`,
      [days, sender === 'helan' ? '18:05' : '18:32'],
      '日报',
      sender,
      'zhouyu',
      [done, next],
      days > 1 ? { copied: 'linshuyao', readBy: 'zhouyu linshuyao' } : {},
    ],
  ),
);

/**
 * The order is free, since the store sorts by time, but the codes must differ. The types do not
 * tie the number of contents to the title, so count them against `fieldsOf`; a blank one becomes
 * the day of the report. The figures of `opening-1` agree with each other: 131 sold of 168 gives
 * 78 percent, and 60682 / 131 gives 463.2. Change them together.
 */
export const samples: Sample[] = [
  ...dailyReports,
  [
    'report-1',
    [1, '17:30'],
    '周报',
    'tangziang',
    everyone,
    [
      '1. 工作台卡片全部接入新接口；2. 消息列表改为按需加载图片，旧手机上的打开时间从 2.1 秒降到 1.0 秒；3. 修复日历在小屏上的错位。',
      '1. 跟进下周版本的上线；2. 开始离线打开的第二阶段，先做通讯录与审批。',
    ],
    { copied: 'handongsheng jiangxiaowen', mark: '周四下午请假半天，急事请打电话。' },
  ],
  [
    'invest-1',
    [1, '15:20'],
    '投资进度跟进',
    'zhangjianping',
    `${heads} zhouyu`,
    [
      '滨江云麓二期',
      '投资决策会',
      '土地条件已与地方确认，周边两宗地块的成交价低于预期，测算利润率仍在目标之上。',
      '规划限高尚未批复，影响两栋楼的层数；下周三前取得书面意见，并准备两套方案上会。',
      '',
    ],
    { projectCode: 'P-2031', investReportCode: 'I-77' },
  ],
  [
    'forwarded-1',
    [2, '09:12'],
    '版本总结',
    'linshuyao',
    'handongsheng',
    [
      '移动办公 6.2：工作台可以自己排卡片，审批支持连续处理下一条。',
      '会议室预订在弱网下偶尔重复提交，已定位。',
      '扫码签到、日程共享。',
    ],
    { forwardedTo: 'zhouyu tangziang helan', mark: '请各位补充自己负责的部分。' },
  ],
  [
    'opening-1',
    [4, '20:45'],
    '开盘播报',
    'renjiayi',
    `${everyone} liangsimin`,
    [
      '杭州-望潮府',
      '',
      '3、5、6号楼',
      '高层住宅',
      '326',
      '412',
      '168',
      '131',
      '15720.6',
      '38600',
      '60682',
      '463.2',
      '78',
    ],
    { copied: 'weichangqing', mark: '剩余房源以边套为主，下周三加推。', pictures: 2 },
  ],
  [
    'site-1',
    [5, '16:40'],
    '现场巡检',
    'zhangjianping',
    'fangweimin guchengyuan',
    [
      '望潮府 2 号楼 8 至 12 层',
      '外架连墙件缺失三处；11 层临边防护被拆后没有恢复。',
      '当天恢复临边防护，两天内补齐连墙件，整改前停止该部位作业。',
      '后天上午九点',
    ],
    { copied: 'penghaitao kongfanxing', pictures: 6 },
  ],
  [
    'weekly-hz',
    [6, '18:20'],
    '周报',
    'fangweimin',
    'lujingxing guchengyuan',
    [
      '望潮府首批房源开盘，认购率接近八成；二期主体施工到 12 层。',
      '完成样板间复验，准备下一批房源的预售许可。',
    ],
    { copied: 'qinyue' },
  ],
  [
    'weekly-zy',
    [6, '17:58'],
    '周报',
    'zhouyu',
    'handongsheng',
    ['推送证书更换完毕，崩溃率降到万分之三以下。', '整理上线清单，评估扫码签到的工作量。'],
    { copied: 'linshuyao jiangxiaowen', mark: '测试机的远程调试服务本月到期，需要续订。' },
  ],
  [
    'forwarded-2',
    [7, '11:05'],
    '日报',
    'zhouyu',
    'zhouyu',
    ['与客服核对上周反馈的十八个问题', '复现会议室预订的问题'],
    { forwardedTo: 'handongsheng linshuyao' },
  ],
  [
    'weekly-ls',
    [8, '18:10'],
    '周报',
    'linshuyao',
    'handongsheng',
    ['完成扫码签到的原型，并与五位同事试用。', '定稿新手引导的文案，组织新员工培训。'],
    { copied: 'zhouyu', readBy: 'zhouyu' },
  ],
  [
    'monthly-hr',
    [12, '10:00'],
    '月报',
    'xuwenjing',
    'guchengyuan',
    [
      '入职 23 人，离职 9 人；校招第一轮面试结束，发出录用通知 14 份。',
      '启动年中评估，完善区域公司的培训计划。',
    ],
    { copied: 'bailu shenjiahe', readBy: 'guchengyuan bailu' },
  ],
  [
    'monthly-zy',
    [13, '17:20'],
    '月报',
    'zhouyu',
    'handongsheng linshuyao',
    ['发布两个版本，工作台的打开时间缩短四成。', '离线打开、日程共享。'],
  ],
];
