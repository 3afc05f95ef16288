import type { AppMenuItem } from '@app/services/appMenus';

/** A card of the work tab that the app draws itself. */
export interface BuiltInCard {
  /** The server offers the card under it. */
  appKey: string;
  name: string;
  /** Preview in the image table, and its height as a share of its width. */
  image: string;
  proportion: string;
  /** Names the card that is drawn. */
  funName: string;
  /** Launcher key of the app behind the card. */
  className?: string;
  /** The app behind the card is gone, or has changed. */
  outDate?: boolean;
}

/** What the server offers for the card column. */
export interface CardOffer {
  keyValue: string;
  code?: string;
  name?: string;
  /** JSON text of `OfferRules`. */
  operations?: string;
  operationsParsed?: OfferRules;
  /** Of a card that the server draws itself. */
  otherCardInfo?: { imageUrlPath?: string; urlPath?: string };
  /** Of the entry to the basement. */
  operationsDic?: { canUse?: boolean };
  basementMenu?: AppMenuItem;
}

export interface OfferRules {
  canUse?: boolean;
  isDefaultAdd?: boolean;
}

export type CardEntry = BuiltInCard | CardOffer;

export interface CardLists {
  /** Shown, from top to bottom. */
  chosenData: CardEntry[];
  /** Offered, but not shown. */
  excludedData: CardEntry[];
}

export const isServerCard = (entry: CardEntry): entry is CardOffer & { keyValue: 'otherCard' } =>
  'keyValue' in entry && entry.keyValue === 'otherCard';

const card = (
  appKey: string,
  name: string,
  image: string,
  proportion: string,
  funName: string,
  className?: string,
): BuiltInCard => ({ appKey, name, image, proportion, funName, ...(className && { className }) });

/** The app's own cards that a workbench can begin with. */
export const workCardEntry: readonly BuiltInCard[] = [
  card('processKey', '流程审批', 'kvzliucheng_ka', '0.777', 'processFun'),
  card('scheduleViewNew', '日程管理', 'kvzrcheng_ka', '0.814', 'scheduleViewFun', 'scheduleViewNew1'),
  card('usageKey', '使用统计', 'tongji_ka', '0.718', 'usageCardFun'),
  card('workReport', '工作汇报', 'kvzgongzuo_ka', '0.816', 'workReportFun', 'workReport'),
  card('taskManage', '任务管理', 'kvzrenwu_ka', '0.915', 'taskManageFun', 'taskManage'),
  card('ConferenceList', '会议', 'kvzmeet_ka', '0.771', 'ConferenceListFun', 'ConferenceList'),
  card('integralKey', '每日目标', 'kvzIntegral_ka', '0.695', 'IntegralFun'),
  card('dataCardKey', '数据卡片', 'kvzData_ka', '0.638', 'dataCardFun'),
  card('memorandumKey', '备忘录', 'kvzMemorandum_ka', '0.608', 'memorandumFun'),
];

/** A card counts only when the server says whether it is shown at first. */
export const isOffered = (rules?: OfferRules) =>
  rules?.canUse === true && typeof rules.isDefaultAdd === 'boolean';

/** The cards behind the offers, as the server would fill the column. */
export function splitOffers(
  offers: readonly CardOffer[],
  cards: readonly BuiltInCard[],
  rulesOf: (offer: CardOffer) => OfferRules | undefined,
): CardLists {
  const lists: CardLists = { chosenData: [], excludedData: [] };
  for (const offer of offers) {
    const rules = rulesOf(offer);
    const entry = isServerCard(offer) ? offer : cards.find(({ appKey }) => appKey === offer.keyValue);
    if (entry && isOffered(rules)) lists[rules?.isDefaultAdd ? 'chosenData' : 'excludedData'].push(entry);
  }
  return lists;
}

function readRules({ operations }: CardOffer): OfferRules | undefined {
  try {
    return JSON.parse(operations ?? '');
  } catch {
    return undefined;
  }
}

/** What the work tab of a workbench begins with that the user has not set up yet. */
export const presetOf = (offers: readonly CardOffer[]) => splitOffers(offers, workCardEntry, readRules);
