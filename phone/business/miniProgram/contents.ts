import dayjs from 'dayjs';

type Row = [name: string, note: string, side?: string];

export interface Contents {
  title: string;
  /** Under the title, a line each. */
  facts: string[];
  sections: Array<{ title: string; rows: Row[] }>;
  /** A button, what it says afterwards, and what else the page knows then: a first row of its first section. */
  action?: { text: string; done: string; facts?: string[]; row?: Row };
}

/** The record that the app has put into the address of the program's first page. */
function recordIn(page: unknown): Record<string, any> {
  try {
    return JSON.parse(/[?&]data=(.*)$/s.exec(String(page))?.[1] ?? '') ?? {};
  } catch {
    return {};
  }
}

const day = (from: number) => dayjs().add(from, 'day').format('M月D日');

function meeting(page: unknown): Contents {
  const { name, title, startDate, startTime, endDate, city } = recordIn(page);
  const subject = name ?? title;
  if (!subject)
    return {
      title: '会议',
      facts: ['近期与我有关的会议'],
      sections: [
        {
          title: '即将开始',
          rows: [
            ['岚峰集团年度经营大会', '杭州国际会议中心', '今天'],
            ['安全生产工作会议', '苏州 · 岚峰大厦三层', day(27)],
          ],
        },
        { title: '已结束', rows: [['客户满意度提升专题会', '广州', day(-19)]] },
      ],
    };
  const time = [startDate ?? dayjs(startTime).format('YYYY.MM.DD'), endDate].filter(Boolean);
  return {
    title: subject,
    facts: [[...new Set(time)].join(' – '), `${city ?? '杭州'}国际会议中心 · 一层主会场`],
    action: { text: '会议签到', done: '已签到' },
    sections: [
      {
        title: '今日议程',
        rows: [
          ['签到', '一层大厅，凭工牌领取资料', '08:00'],
          ['开幕致辞', '顾承远', '09:00'],
          ['年度经营回顾', '各城市公司负责人', '09:30'],
          ['午餐', '二层宴会厅', '12:00'],
          ['分组讨论', '按座位牌分为六组', '14:00'],
        ],
      },
      {
        title: '我的安排',
        rows: [
          ['座位', '主会场 C 区', '3 排 12 座'],
          ['住宿', '国际会议酒店', '806'],
          ['接送', '酒店大堂 7:40 发车', '2 号车'],
        ],
      },
    ],
  };
}

const others = (): Record<string, Contents> => ({
  'task-manage': {
    title: '任务管理',
    facts: ['3 项进行中，1 项今天到期'],
    sections: [
      {
        title: '我的任务',
        rows: [
          ['整理本周版本的上线清单', '我指派的', '今天'],
          ['组织新员工移动办公培训', '指派给我的', day(3)],
          ['更新常见问题手册', '给自己的', day(6)],
        ],
      },
    ],
  },
  'use-weekly': {
    title: '使用周报',
    facts: [`${day(-7)} – ${day(-1)}`, '平均每天 42 分钟，比上周少 6 分钟'],
    sections: [
      {
        title: '用得最多的应用',
        rows: [
          ['流程审批', '处理 18 件', '1小时26分'],
          ['企业邮箱', '收发 43 封', '58分'],
          ['日程管理', '新建 7 项', '31分'],
        ],
      },
    ],
  },
  'project-daily': {
    title: '项目日报',
    facts: [day(0)],
    sections: [
      {
        title: '在建项目',
        rows: [
          ['望潮府二期', '18 层钢筋绑扎，用工 312 人', '正常'],
          ['云栖里', '样板间软装进场', '正常'],
          ['岚汇中心', '幕墙吊篮停工半天，风力 6 级', '关注'],
        ],
      },
    ],
  },
  'employee-health': {
    title: '员工健康',
    facts: ['今天还没有填报'],
    action: {
      text: '一切正常，立即填报',
      done: '今天已填报',
      facts: ['明天请继续填报'],
      row: [day(0), '身体状况良好，未离开本市', '正常'],
    },
    sections: [
      {
        title: '最近填报',
        rows: [
          [day(-1), '身体状况良好，未离开本市', '正常'],
          [day(-2), '身体状况良好，未离开本市', '正常'],
        ],
      },
    ],
  },
  'apply-vacation': {
    title: '休假申请',
    facts: ['年假剩余 3 天，福利年假剩余 3 天'],
    sections: [{ title: '最近休假', rows: [['调休假', '上线值守后调休', '1 天']] }],
  },
  'research-data': {
    title: '研策数据',
    facts: ['城市住宅市场，每月更新'],
    sections: [
      {
        title: '本月成交',
        rows: [
          ['杭州', '环比 +4.2%', '86.3 万㎡'],
          ['苏州', '环比 −1.8%', '54.7 万㎡'],
          ['广州', '环比 +2.5%', '91.0 万㎡'],
        ],
      },
    ],
  },
  ecology: {
    title: '生态平台',
    facts: ['集团合作伙伴提供的服务'],
    sections: [
      {
        title: '为员工提供',
        rows: [
          ['滨江影城', '凭工牌购票', '八折'],
          ['岚峰酒店', '可携带两位家属', '协议价'],
          ['社区菜场', '下班前下单，到家自提', '满 50 减 8'],
        ],
      },
    ],
  },
  'mood-calendar': {
    title: '心情日历',
    facts: [day(0), '今天还没有记录'],
    action: {
      text: '今天心情不错',
      done: '今天已记录',
      facts: [day(0)],
      row: [day(0), '今天心情不错', '开心'],
    },
    sections: [
      {
        title: '最近的心情',
        rows: [
          [day(-1), '版本按时上线', '开心'],
          [day(-2), '开了一天的会', '疲惫'],
          [day(-3), '读完半本书', '平静'],
        ],
      },
    ],
  },
  basement: {
    title: '地下室',
    facts: ['匿名说说心里话'],
    sections: [
      {
        title: '正在聊',
        rows: [
          ['食堂的辣椒炒肉是不是换师傅了', '刚刚', '12 条'],
          ['周五下午有人去江边跑步吗', '1小时前', '8 条'],
          ['新来的实习生比我还会做表格', '昨天', '31 条'],
        ],
      },
    ],
  },
});

/** What a mini program shows first; undefined for one that nobody has drawn. */
export const contentsOf = (appId: string, page: unknown): Contents | undefined =>
  appId === 'meeting' ? meeting(page) : others()[appId];
