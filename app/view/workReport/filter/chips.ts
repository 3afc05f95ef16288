import { globals } from '@app/services/globals';
import { INVESTMENT_FORM } from '../reports';

interface Chip {
  name: string;
  /** Chosen. */
  type: boolean;
}

const chips = (names: string): Chip[] => names.split(' ').map((name) => ({ name, type: true }));

const allChosen = () => ({
  filter: chips(`日报 周报 月报 开盘播报 ${INVESTMENT_FORM} 其他`),
  export: chips('日报 周报 月报 开盘播报 其他'),
});

export type ChipList = keyof ReturnType<typeof allChosen>;

let lists = allChosen();
let owner = globals.userInfo?.open_id;

/** As the user left them last, until the app starts anew. */
export function chipLists() {
  const user = globals.userInfo?.open_id;
  if (user !== owner) lists = allChosen();
  owner = user;
  return lists;
}

export function toggleChip(list: ChipList, name: string) {
  const own = chipLists();
  own[list] = own[list].map((chip) => (chip.name === name ? { ...chip, type: !chip.type } : chip));
}

export function chooseAllChips(list: ChipList) {
  const own = chipLists();
  own[list] = own[list].map((chip) => ({ ...chip, type: true }));
}
