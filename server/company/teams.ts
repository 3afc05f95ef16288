/** Large teams that are only in the address book: organisation, size and what people do there. */
const teams = [
  { organizationId: '403', size: 12, positions: '设备主管 电梯技师 空调技师 给排水技师 弱电技师' },
  {
    organizationId: '404',
    size: 150,
    positions: '秩序经理 班长 秩序员 秩序员 秩序员 监控员 车场管理员',
  },
  {
    organizationId: '405',
    size: 151,
    positions: '环境经理 领班 保洁员 保洁员 绿化养护员 绿化养护员',
  },
];

const surnames =
  '王wang 李li 张zhang 刘liu 陈chen 杨yang 赵zhao 黄huang 吴wu 徐xu 孙sun 胡hu 朱zhu 林lin 何he 郭guo 谢xie 邹zou 邓deng 傅fu 曾zeng 吕lv 蔡cai 潘pan 董dong 余yu 杜du 康kang 汤tang 廖liao';
// The sounds of the last signs differ, so that no two people have one account name.
const givenNames = {
  m: [
    '志zhi 建jian 永yong 国guo 文wen 海hai 春chun 家jia 俊jun 立li 金jin 少shao',
    '强qiang 军jun 华hua 峰feng 平ping 龙long 辉hui 明ming 斌bin 亮liang 涛tao 伟wei',
  ],
  f: [
    '秀xiu 玉yu 晓xiao 桂gui 雪xue 美mei 春chun 丽li 淑shu 红hong 佳jia 月yue',
    '英ying 芳fang 兰lan 梅mei 珍zhen 敏min 燕yan 霞xia 琴qin 莲lian 娟juan 蓉rong',
  ],
};

const pick = (list: string, at: number) => {
  const signs = list.split(' ');
  return signs[Math.floor(at) % signs.length];
};

const ALL_NAMES = 30 * 2 * 12 * 12;

/** The names come in an order that looks like none, and each once. */
function nameOf(at: number) {
  const n = (at * 4657) % ALL_NAMES;
  const gender = Math.floor(n / 30) % 2 ? ('f' as const) : ('m' as const);
  const [first, last] = givenNames[gender];
  const parts = [pick(surnames, n), pick(first, n / 60), pick(last, n / 720)];
  return {
    displayName: parts.map((part) => part[0]).join(''),
    logonName: parts.map((part) => part.slice(1)).join(''),
    gender,
  };
}

let named = 0;
export const teamMembers = teams.flatMap(({ organizationId, size, positions }) =>
  Array.from({ length: size }, (_, rank) => ({
    ...nameOf(named++),
    organizationId,
    // One leads the team.
    position: rank ? pick(positions.slice(positions.indexOf(' ') + 1), rank * 1.7) : pick(positions, 0),
  })),
);
