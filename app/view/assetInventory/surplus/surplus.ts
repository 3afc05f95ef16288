import type { StockTakingTask } from '../assets';

type Company = Pick<SurplusAsset, 'companyCode' | 'companyName'>;

/** An asset found on site that the books don't know. Numbers are kept as they are typed. */
export interface SurplusAsset {
  companyCode: string;
  companyName: string;
  assetsName: string;
  number: string;
  unitPrice: string;
  depreciation: string;
  netWorth: string;
  address: string;
  status: number;
}

/** Stays the same while others are added and removed. */
export type SurplusItem = SurplusAsset & { id: number };

export const MOST_ITEMS = 5;

export const firstCompany = ({ companyList }: StockTakingTask): Company => {
  const { companyCode = '', companyName = '' } = companyList?.[0] ?? {};
  return { companyCode, companyName };
};

export const newItem = (task: StockTakingTask, items: readonly SurplusItem[] = []): SurplusItem => ({
  id: 1 + Math.max(0, ...items.map(({ id }) => id)),
  ...firstCompany(task),
  assetsName: '',
  number: '',
  unitPrice: '',
  depreciation: '',
  netWorth: '',
  address: '',
  status: 1,
});

export const nameOf = (at: number) => `资产盘盈${at + 1}`;

const isZero = (typed: string) => typed.trim() !== '' && Number(typed) === 0;

/** The first thing that keeps the items from being sent. */
export function surplusProblem(items: readonly SurplusAsset[]): string | undefined {
  for (const [at, { assetsName, number, unitPrice, netWorth, address }] of items.entries()) {
    const name = nameOf(at);
    if (!assetsName.trim()) return `请填写${name}的物品名称`;
    if (isZero(number)) return `${name}的物品数量不能为0`;
    if (!number.trim()) return `请填写${name}的物品数量`;
    if (isZero(unitPrice)) return `${name}的物品单价不能为0`;
    if (isZero(netWorth)) return `${name}的净值不能为0`;
    if (!address.trim()) return `请填写${name}的存放位置`;
  }
  return undefined;
}

/** An amount that nobody typed goes as a text. */
const amountOf = (typed: string) => (typed.trim() ? Number(typed) : '0.00');

export const sentOf = ({ id, ...item }: SurplusItem) => ({
  ...item,
  number: Number(item.number),
  unitPrice: amountOf(item.unitPrice),
  depreciation: amountOf(item.depreciation),
  netWorth: amountOf(item.netWorth),
});
