/**
 * Holds the fixed words of the customer forms: tags with their colours, kinds of customers, levels
 * and ways to meet. Records keep the codes, and the store looks up the names here, so a code must
 * stay stable while its name may change.
 */
const tag = (code: string, name: string, wordColor: string, backColor: string) => ({
  code,
  name,
  wordColor,
  backColor,
});
type Tag = ReturnType<typeof tag>;

export const tagGroups = [
  {
    name: '客户等级',
    wordColor: '#c2410c',
    childs: [
      tag('T101', '重点客户', '#c2410c', '#ffedd5'),
      tag('T102', '一般客户', '#92400e', '#fef3c7'),
      tag('T103', '潜在客户', '#a16207', '#fef9c3'),
    ],
  },
  {
    name: '合作意向',
    wordColor: '#1d4ed8',
    childs: [
      tag('T201', '意向强烈', '#1d4ed8', '#dbeafe'),
      tag('T202', '持续跟进', '#0369a1', '#e0f2fe'),
      tag('T203', '暂缓', '#475569', '#e2e8f0'),
      tag('T204', '已签约', '#4338ca', '#e0e7ff'),
    ],
  },
  {
    name: '关注业态',
    wordColor: '#15803d',
    childs: [
      tag('T301', '住宅', '#15803d', '#dcfce7'),
      tag('T302', '写字楼', '#0f766e', '#ccfbf1'),
      tag('T303', '产业园', '#4d7c0f', '#ecfccb'),
      tag('T304', '物流仓储', '#047857', '#d1fae5'),
    ],
  },
  {
    name: '客户来源',
    wordColor: '#7e22ce',
    childs: [
      tag('T401', '行业论坛', '#7e22ce', '#f3e8ff'),
      tag('T402', '同事引荐', '#a21caf', '#fae8ff'),
      tag('T403', '主动来访', '#be185d', '#fce7f3'),
    ],
  },
];
/**
 * The same tags without their groups, for lookups by code or name; its order is the order in which
 * a customer's tags are shown.
 */
export const allTags: Tag[] = tagGroups.flatMap(({ childs }) => childs);

/**
 * The seeds look up their kind here without a fallback, so a code that samples use must not
 * disappear.
 */
export const properties = [
  { code: '1', name: '资金端客户' },
  { code: '2', name: '项目端客户' },
  { code: '3', name: '服务类客户' },
];
/** Of 资金端客户. */
export const childProperties = [
  { code: '1', name: '个人客户' },
  { code: '2', name: '机构客户' },
];
export const levels = [
  { code: 'L1', name: '总部' },
  { code: 'L2', name: '省级分支机构' },
  { code: 'L3', name: '市级分支机构' },
  { code: 'L4', name: '营业网点' },
];
/**
 * Saving a visit copies the name beside the code, so a renamed style leaves stored visits as they
 * are.
 */
export const interviewStyles = [
  { code: 'S1', name: '面谈' },
  { code: 'S2', name: '电话' },
  { code: 'S3', name: '视频' },
  { code: 'S4', name: '餐叙' },
];
