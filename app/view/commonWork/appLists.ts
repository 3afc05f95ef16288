import { type AppMenuCategory, type AppMenuItem, COMMON_CATEGORY } from '@app/services/appMenus';

/** The user's frequent apps, and the other categories with the apps that are not among them. */
export interface AppLists {
  frequent: AppMenuItem[];
  rest: AppMenuCategory[];
}

const visibleMenus = (categories: AppMenuCategory[]) =>
  categories.flatMap(({ menus }) => menus).filter(({ visible }) => visible);

const codesOf = (items: AppMenuItem[]) => new Set(items.map(({ code }) => code));

/** Categories that are listed by their own name. */
const listed = (categories: AppMenuCategory[]) =>
  categories.filter(({ isRecommend, categoryName }) => !isRecommend && categoryName !== COMMON_CATEGORY);

/** Apps that the server puts among the frequent ones, in its order of categories. */
export const topApps = (categories: AppMenuCategory[]) =>
  listed(categories).flatMap(({ menus }) => menus.filter(({ isTop }) => isTop));

/** The same on the all-apps page: in the order of their own numbers, which may come as texts. */
export const topAppsBySort = (categories: AppMenuCategory[]) =>
  topApps(categories).sort((one, other) => Number(one.sort) - Number(other.sort));

/** The server's frequent apps, for a user who has stored an empty list. */
export function serverApps(categories: AppMenuCategory[]) {
  const common = categories.find(
    ({ isRecommend, categoryName }) => !isRecommend && categoryName === COMMON_CATEGORY,
  );
  if (!common) throw new Error(`no category ${COMMON_CATEGORY}`);
  return common.menus.filter(({ visible }) => visible);
}

/** What is left of the user's stored list: apps that some category still offers. */
export function stillOffered(stored: AppMenuItem[], categories: AppMenuCategory[]) {
  const offered = codesOf(visibleMenus(categories.filter(({ isRecommend }) => !isRecommend)));
  return stored.filter(({ code }) => offered.has(code));
}

/** The other categories without the frequent apps. */
export function withoutFrequent(categories: AppMenuCategory[], frequent: AppMenuItem[]): AppMenuCategory[] {
  const taken = codesOf(frequent);
  return listed(categories).map(({ categoryId, categoryName, categoryCode, menus }) => ({
    categoryId,
    categoryName,
    categoryCode,
    menus: menus.filter(({ visible, code }) => visible && !taken.has(code)),
  }));
}

/** Holds only when the names are exactly those of the categories; else a category could get lost. */
export function inStoredOrder(categories: AppMenuCategory[], names?: string[]): AppMenuCategory[] {
  const isSame =
    Array.isArray(names) &&
    names.length === categories.length &&
    categories.every(({ categoryName }) => names.includes(categoryName));
  if (!isSame) return categories;
  return [...categories].sort(
    (one, other) => names.indexOf(one.categoryName) - names.indexOf(other.categoryName),
  );
}

/** The apps used last come first; a key moves only the first app that has it. */
export function byUse(menus: AppMenuItem[], appKeys: string[] = []): AppMenuItem[] {
  const used = appKeys
    .map((appKey) => menus.find((item) => item.appKey === appKey))
    .filter((item) => item !== undefined);
  return [...new Set([...used, ...menus])];
}

export const usedLast = (appKeys: string[], appKey: string) => [
  appKey,
  ...appKeys.filter((key) => key !== appKey),
];

/** Puts the named categories into the order of their cards; those without a card keep their places. */
export function rearranged(categories: AppMenuCategory[], names: string[]): AppMenuCategory[] {
  const hasCard = ({ categoryName }: AppMenuCategory) => names.includes(categoryName);
  const cards = inStoredOrder(categories.filter(hasCard), names).values();
  return categories.map((category) => (hasCard(category) ? cards.next().value! : category));
}

/** An app that leaves the frequent ones goes back to its own category. */
export const returned = (rest: AppMenuCategory[], item: AppMenuItem): AppMenuCategory[] =>
  rest.map((category) =>
    category.categoryCode === item.categoryOldCode
      ? { ...category, menus: [...category.menus, { ...item, isTop: false }] }
      : category,
  );

export const without = (rest: AppMenuCategory[], { code }: AppMenuItem): AppMenuCategory[] =>
  rest.map((category) => ({ ...category, menus: category.menus.filter((item) => item.code !== code) }));
