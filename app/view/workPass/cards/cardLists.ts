import {
  type BuiltInCard,
  type CardEntry,
  type CardLists,
  type CardOffer,
  isOffered,
  isServerCard,
  type OfferRules,
  splitOffers,
  workCardEntry,
} from '@app/components/workbench/workCards';
import { MainApi } from '@app/services/api/MainApi';
import { type AppMenuItem, cardChoice, currentPlatform } from '@app/services/appMenus';
import { ask } from '@app/services/request/ask';

/** No workbench begins with them. */
const otherCards: BuiltInCard[] = [
  { appKey: 'newsKey', name: '资讯', image: 'kvzNews_ka', proportion: '0.904', funName: 'newsFun' },
  { appKey: 'learnKey', name: '岚峰学院', image: 'kvzLearn_ka', proportion: '0.691', funName: 'LearnFun' },
];

/** The app's own cards. The entries are shared: `outDate` stays in them until the menus are read again. */
export const cardCatalog: readonly BuiltInCard[] = [
  ...workCardEntry.map((card) => ({ ...card })),
  ...otherCards,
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
    .filter(({ operationsParsed }) => isOffered(operationsParsed));

const defaultSplit = (offers: readonly CardOffer[]) =>
  splitOffers(offers, cardCatalog, ({ operationsParsed }) => operationsParsed);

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

interface CardColumn extends Partial<CardLists> {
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
