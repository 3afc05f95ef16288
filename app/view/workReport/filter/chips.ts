export interface Chip {
  name: string;
  /** Chosen. */
  type: boolean;
}

export const INVEST_CHIP = '投资进度跟进填报';

const chips = (names: string): Chip[] => names.split(' ').map((name) => ({ name, type: true }));

/** As they were left last, until the app starts anew. */
export const chipLists = {
  filter: chips(`日报 周报 月报 开盘播报 ${INVEST_CHIP} 其他`),
  export: chips('日报 周报 月报 开盘播报 其他'),
};

export function toggleChip(list: keyof typeof chipLists, name: string) {
  chipLists[list] = chipLists[list].map((chip) =>
    chip.name === name ? { ...chip, type: !chip.type } : chip,
  );
}

export function chooseAllChips(list: keyof typeof chipLists) {
  chipLists[list] = chipLists[list].map((chip) => ({ ...chip, type: true }));
}
