/** A card of the work tab: one that the app draws, or one that the server defines. */
export interface WorkCard {
  name?: string;
  [field: string]: any;
}

export interface CardPreset {
  /** Shown on the work tab. */
  chosenData: WorkCard[];
  excludedData: WorkCard[];
}

/** What the server says about a card of a workbench. */
export interface CardOffer {
  keyValue: string;
  code?: string;
  /** JSON text of `canUse` and `isDefaultAdd`. */
  operations?: string | null;
  [field: string]: any;
}

/** The cards that the app draws itself; `image` is a name of the image table. */
export const workCardEntry = [
  {
    name: '流程审批',
    image: 'kvzliucheng_ka',
    proportion: '0.777',
    funName: 'processFun',
    appKey: 'processKey',
  },
  {
    name: '日程管理',
    image: 'kvzrcheng_ka',
    proportion: '0.814',
    funName: 'scheduleViewFun',
    className: 'scheduleViewNew1',
    appKey: 'scheduleViewNew',
  },
  { name: '使用统计', image: 'tongji_ka', proportion: '0.718', funName: 'usageCardFun', appKey: 'usageKey' },
  {
    name: '工作汇报',
    image: 'kvzgongzuo_ka',
    proportion: '0.816',
    funName: 'workReportFun',
    className: 'workReport',
    appKey: 'workReport',
  },
  {
    name: '任务管理',
    image: 'kvzrenwu_ka',
    proportion: '0.915',
    funName: 'taskManageFun',
    className: 'taskManage',
    appKey: 'taskManage',
  },
  {
    name: '会议',
    image: 'kvzmeet_ka',
    proportion: '0.771',
    funName: 'ConferenceListFun',
    className: 'ConferenceList',
    appKey: 'ConferenceList',
  },
  {
    name: '每日目标',
    image: 'kvzIntegral_ka',
    proportion: '0.695',
    funName: 'IntegralFun',
    appKey: 'integralKey',
  },
  {
    name: '数据卡片',
    image: 'kvzData_ka',
    proportion: '0.638',
    funName: 'dataCardFun',
    appKey: 'dataCardKey',
  },
  {
    name: '备忘录',
    image: 'kvzMemorandum_ka',
    proportion: '0.608',
    funName: 'memorandumFun',
    appKey: 'memorandumKey',
  },
] satisfies WorkCard[];

function operationsOf({ operations }: CardOffer): { canUse?: boolean; isDefaultAdd?: boolean } {
  try {
    return JSON.parse(operations || '{}') ?? {};
  } catch {
    return {};
  }
}

/** How the server would fill the work tab of a workbench that the user has not set up yet. */
export function presetOf(offers: CardOffer[]): CardPreset {
  const preset: CardPreset = { chosenData: [], excludedData: [] };
  for (const offer of offers) {
    const { canUse, isDefaultAdd } = operationsOf(offer);
    if (canUse !== true || typeof isDefaultAdd !== 'boolean') continue;
    const card =
      offer.keyValue === 'otherCard' ? offer : workCardEntry.find(({ appKey }) => appKey === offer.keyValue);
    if (card) preset[isDefaultAdd ? 'chosenData' : 'excludedData'].push(card);
  }
  return preset;
}
