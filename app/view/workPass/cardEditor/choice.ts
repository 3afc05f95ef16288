import { type CardEntry, type CardLists, isServerCard } from '@app/components/workbench/workCards';

/** Shortcut that always comes first. */
const FIRST = '每日目标快捷入口';

/** The rows in the order that the sortable list reported last, by their positions as text. */
export const inOrder = <T>(rows: readonly T[], order?: readonly string[]): T[] =>
  order ? order.map((at) => rows[Number(at)]) : [...rows];

/** A server card is told by its code, a built-in one by the card that it draws. */
const isSame = (one: CardEntry, other: CardEntry) =>
  isServerCard(one)
    ? isServerCard(other) && one.code === other.code
    : !isServerCard(other) &&
      (one as { funName?: string }).funName === (other as { funName?: string }).funName;

export function removeCard({ chosenData, excludedData }: CardLists, card: CardEntry): CardLists {
  return {
    chosenData: chosenData.filter((each) => !isSame(card, each)),
    excludedData: [...excludedData, ...chosenData.filter((each) => isSame(card, each))],
  };
}

export function addCard({ chosenData, excludedData }: CardLists, card: CardEntry): CardLists {
  const added = excludedData.filter((each) => isSame(card, each));
  return {
    chosenData: card.name === FIRST ? [...added, ...chosenData] : [...chosenData, ...added],
    excludedData: excludedData.filter((each) => !isSame(card, each)),
  };
}
