/** Cards of the work tab by their keys in the app. */
const cards: Record<string, string> = {
  processKey: '流程审批',
  scheduleViewNew: '日程管理',
  workReport: '工作汇报',
  taskManage: '任务管理',
  ConferenceList: '会议',
  integralKey: '每日目标',
  usageKey: '使用统计',
  dataCardKey: '数据卡片',
  memorandumKey: '备忘录',
  newsKey: '资讯',
  learnKey: '岚峰学院',
};

/** The cards that a workbench offers; those in `shown` are on the work tab until the user chooses otherwise. */
export const cardOffers = (shown: string[], offered = Object.keys(cards)) =>
  offered.map((keyValue) => ({
    keyValue,
    code: keyValue,
    name: cards[keyValue],
    operations: JSON.stringify({ canUse: true, isDefaultAdd: shown.includes(keyValue) }),
  }));
