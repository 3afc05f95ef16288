import type { ExternalTraveller, ExternalTravellerInfo } from '../records';

export const amountFields = ['trafficExpense', 'hotelExpense', 'foodExpense', 'incidentalExpense'] as const;
export type AmountField = (typeof amountFields)[number];

export interface Outsiders {
  userList: ExternalTraveller[];
  reasonContent: string;
  amounts: Record<AmountField, string>;
}

export const amountLabels: Record<AmountField, string> = {
  trafficExpense: '交通费',
  hotelExpense: '住宿费',
  foodExpense: '餐饮费',
  incidentalExpense: '杂费',
};

export const newOutsider = (): ExternalTraveller => ({ name: '', code: Date.now() });

export const amountsFrom = (amountOf: (field: AmountField) => string) =>
  Object.fromEntries(amountFields.map((field) => [field, amountOf(field)])) as Record<AmountField, string>;

export const outsidersFrom = (info?: Partial<ExternalTravellerInfo> | null): Outsiders => ({
  userList: info?.userList?.length ? info.userList : [newOutsider()],
  reasonContent: info?.reasonContent ?? '',
  amounts: amountsFrom((field) => (info ? (info[field] ?? '') : '0.00')),
});

/** One point, and two digits behind it. */
export function tidyAmount(text: string) {
  const [whole, ...rest] = text.replace(/[^\d.]/g, '').split('.');
  const decimals = rest.join('');
  if (decimals.length > 2) return String(Math.round(Number(`${whole}.${decimals}e2`)) / 100);
  return rest.length ? `${whole}.${decimals}` : whole;
}

const strangeSign = /[!-,./:-<>-@[\]^-`{-~·—‘“”、。《》【】！（），：；？￥]/;
const amount = /^(0|[1-9]\d*(\.\d{1,2})?|\d\.\d{1,2})?$/;
const MOST = 1_000_000;

/** The first thing that is wrong; who travels abroad only needs a reason. */
export function problemOf({ userList, reasonContent, amounts }: Outsiders, isOverseas: boolean) {
  if (isOverseas) return reasonContent ? undefined : '请输入受邀理由';
  if (userList.some(({ name }) => strangeSign.test(name))) return '名称不能包含特殊字符.';
  const wrong = (['trafficExpense', 'foodExpense', 'hotelExpense', 'incidentalExpense'] as const).find(
    (field) => !amount.test(amounts[field]),
  );
  if (wrong) return `${amountLabels[wrong]}输入的费用格式不正确`;
  const high = amountFields.find((field) => Number(amounts[field]) > MOST);
  return high && `${high === 'foodExpense' ? '餐费' : amountLabels[high]}不能超过1000000`;
}

/** What the form gets. */
export function infoFrom(
  { userList, reasonContent, amounts }: Outsiders,
  isOverseas: boolean,
): ExternalTravellerInfo {
  const named = userList.filter(({ name }) => name).map(({ name, code }) => ({ name, code }));
  return { userList: named, ...(isOverseas ? { reasonContent } : amounts) };
}
