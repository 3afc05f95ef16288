import { MainApi } from '@app/services/api/MainApi';
import { type AppMenuItem, cardChoice, currentPlatform } from '@app/services/appMenus';
import { ask } from '@app/services/request/ask';
import type { BuiltInCard, CardEntry, CardLists, CardOffer, OfferRules } from './cardEntries';
import { isServerCard } from './cardEntries';

const card = (
  appKey: string,
  name: string,
  image: string,
  proportion: string,
  funName: string,
  className?: string,
): BuiltInCard => ({ appKey, name, image, proportion, funName, ...(className && { className }) });

/** The app's own cards. The entries are shared: `outDate` stays in them until the menus are read again. */
export const cardCatalog: readonly BuiltInCard[] = [
  card('processKey', '流程审批', 'kvzliucheng_ka', '0.777', 'processFun'),
  card('scheduleViewNew', '日程管理', 'kvzrcheng_ka', '0.814', 'scheduleViewFun', 'scheduleViewNew1'),
  card('usageKey', '使用统计', 'tongji_ka', '0.718', 'usageCardFun'),
  card('workReport', '工作汇报', 'kvzgongzuo_ka', '0.816', 'workReportFun', 'workReport'),
  card('taskManage', '任务管理', 'kvzrenwu_ka', '0.915', 'taskManageFun', 'taskManage'),
  card('ConferenceList', '会议', 'kvzmeet_ka', '0.771', 'ConferenceListFun', 'ConferenceList'),
  card('integralKey', '每日目标', 'kvzIntegral_ka', '0.695', 'IntegralFun'),
  card('dataCardKey', '数据卡片', 'kvzData_ka', '0.638', 'dataCardFun'),
  card('memorandumKey', '备忘录', 'kvzMemorandum_ka', '0.608', 'memorandumFun'),
  card('newsKey', '资讯', 'kvzNews_ka', '0.904', 'newsFun'),
  card('learnKey', '岚峰学院', 'kvzLearn_ka', '0.691', 'LearnFun'),
];

export function markOutdated(menus: readonly AppMenuItem[]) {
  for (const entry of cardCatalog) {
    const menu = menus.find(({ appKey }) => appKey === entry.appKey);
    if (menu) entry.outDate = !menu.visible || menu.event !== entry.className;
  }
}

/** What of a reply may be shown or offered as a card. Throws when a record's rules cannot be read. */
export const usableOffers = (records: readonly CardOffer[]): CardOffer[] =>
  records
    .map((record) => ({
      ...record,
      operationsParsed: JSON.parse(record.operations ?? '') as OfferRules,
    }))
    .filter(
      ({ operationsParsed: rules }) => rules?.canUse === true && typeof rules.isDefaultAdd === 'boolean',
    );

function defaultSplit(offers: readonly CardOffer[]): CardLists {
  const lists: CardLists = { chosenData: [], excludedData: [] };
  for (const offer of offers) {
    const entry = isServerCard(offer) ? offer : cardCatalog.find(({ appKey }) => appKey === offer.keyValue);
    if (entry) lists[offer.operationsParsed?.isDefaultAdd ? 'chosenData' : 'excludedData'].push(entry);
  }
  return lists;
}

const isSame = (offer: CardOffer, entry: CardEntry) =>
  isServerCard(entry)
    ? isServerCard(offer) && offer.code === entry.code
    : 'appKey' in entry && offer.keyValue === entry.appKey;

/** Whether its app is there is known anew with each start: an update brings back what was gone. */
function marked(entry: CardEntry, key: string): CardEntry {
  const outDate = cardCatalog.find(({ appKey }) => appKey === key)?.outDate;
  return outDate === undefined ? entry : { ...entry, outDate };
}

/** The user's choice as far as it is still offered, with new offers behind it; without a choice the server's. */
export function mergeCards(offers: readonly CardOffer[], stored?: Partial<CardLists>): CardLists {
  if (!Array.isArray(stored?.chosenData)) return defaultSplit(offers);
  const found = new Set<CardOffer>();
  const keep = (entries: readonly CardEntry[] = []) =>
    entries.flatMap((entry) => {
      const offer = offers.find((each) => isSame(each, entry));
      if (!offer) return [];
      found.add(offer);
      // What the server draws itself comes with its newest picture and link.
      return isServerCard(offer) ? offer : marked(entry, offer.keyValue);
    });
  const chosen = keep(stored.chosenData);
  const excluded = keep(stored.excludedData);
  const added = defaultSplit(offers.filter((offer) => !found.has(offer)));
  return {
    chosenData: [...chosen, ...added.chosenData],
    excludedData: [...excluded, ...added.excludedData],
  };
}

export interface CardColumn extends Partial<CardLists> {
  basementData?: Partial<CardOffer>;
}

const askOffers = () =>
  ask<CardOffer[]>({ url: MainApi.getHomeAllMenus }).then(
    (offers) => (Array.isArray(offers) && offers.length ? offers : undefined),
    () => undefined,
  );

/**
 * Asks what cards the current work platform offers, and joins that with the user's choice. What the answer does not
 * hold stays as it is, and so does everything without menus, which may still be on their way.
 */
export async function getHomeAllMenu(
  menus: readonly AppMenuItem[] | Promise<readonly AppMenuItem[] | undefined>,
): Promise<CardColumn> {
  const choice = cardChoice.read(await currentPlatform(), 'user');
  const records = await askOffers();
  try {
    const known = await menus;
    if (!records || !known) return {};
    const offers = usableOffers(records);
    markOutdated(known);
    const basementData = records.find(({ keyValue }) => keyValue === 'basementKey') ?? {};
    const stored = await choice;
    return {
      basementData,
      ...(stored !== null && mergeCards(offers, stored)),
    };
  } catch {
    return {};
  }
}
