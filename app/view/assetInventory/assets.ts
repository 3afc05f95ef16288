import { draftOf } from '@app/services/storage/draft';
import dayjs from 'dayjs';

export interface StockTakingTask {
  taskName: string;
  taskCode: string;
  companyList?: { companyName: string; companyCode: string }[];
}

export interface AssetListItem {
  code: string;
  name: string;
  location?: string;
}

/** What is known of an asset in the books. */
export interface AssetInfo {
  company?: string;
  netWorth?: number | string | null;
  productionCode?: string;
  location?: string;
  useClass?: string;
  assetsCode?: string;
  assetsName?: string;
  procurementStaff?: string;
  userDepartment?: string;
  purchaseWorth?: number | null;
  purchaseDate?: string;
  /** Model and place after a scan. */
  assetsNum?: string;
  address?: string;
  /** The same two when the asset was opened from a list. */
  assetsVersion?: string;
  storeAddress?: string;
}

/** How an asset was found, in the server's codes. */
export interface AssetCheck {
  inventoryStatus: number;
  isIdle: number;
  isDamage: number;
  noteInfo: string;
  addressIsConsistent: number;
  newAddress: string;
}

export interface ScannedAsset extends AssetInfo {
  code: string;
  /** 1: the user takes stock of it. */
  userType?: number;
  checkData?: Partial<AssetCheck> & { isChecked?: boolean };
  /** Text of the code that led to it. */
  rCode?: string;
}

export interface Choice<V = number> {
  value: V;
  label: string;
}

const MISSING = 2;
const MOVED = 2;

export const inventoryStatuses: Choice[] = [
  { value: 1, label: '存在' },
  { value: MISSING, label: '盘亏' },
];
export const idleAnswers: Choice[] = [
  { value: 1, label: '是' },
  { value: 2, label: '否' },
];
export const damages: Choice[] = [
  { value: 1, label: '正常' },
  { value: 2, label: '损坏' },
  { value: 3, label: '待报废' },
];
export const addressAnswers: Choice[] = [
  { value: 1, label: '是' },
  { value: MOVED, label: '否' },
];

/** Of what is missing, nobody can say whether it is idle or damaged. */
const unanswered = { isIdle: 3, isDamage: 4 };
const usual = { isIdle: 2, isDamage: 1 };

const known = (code: number | undefined, last: number, otherwise: number) =>
  code && code >= 1 && code <= last ? code : otherwise;

export function checkOf({ checkData = {} }: ScannedAsset): AssetCheck {
  const { inventoryStatus, isIdle, isDamage, addressIsConsistent, noteInfo, newAddress } = checkData;
  const present = { isIdle: known(isIdle, 2, usual.isIdle), isDamage: known(isDamage, 3, usual.isDamage) };
  return {
    inventoryStatus: known(inventoryStatus, 2, 1),
    ...(inventoryStatus === MISSING ? unanswered : present),
    noteInfo: noteInfo ?? '',
    addressIsConsistent: known(addressIsConsistent, 2, 1),
    newAddress: newAddress ?? '',
  };
}

export const isMissing = ({ inventoryStatus }: AssetCheck) => inventoryStatus === MISSING;
export const isMoved = ({ addressIsConsistent }: AssetCheck) => addressIsConsistent === MOVED;

/** The answers that go with a chosen status. */
export const withStatus = (inventoryStatus: number): Partial<AssetCheck> => ({
  inventoryStatus,
  ...(inventoryStatus === MISSING ? unanswered : usual),
});

export const isCheckedByUser = ({ userType }: ScannedAsset) => userType === 1;

export function lacksAddress(asset: ScannedAsset) {
  const check = checkOf(asset);
  return isMoved(check) && !check.newAddress.trim();
}

/** What is sent of a counted asset. */
export const assetCheckEntry = (asset: ScannedAsset) => ({
  code: asset.code,
  assetsCode: asset.assetsCode,
  ...checkOf(asset),
});

/** Without thousands and exponents. */
const plain = (worth: number | string | null | undefined) =>
  typeof worth === 'number'
    ? worth.toLocaleString('en', { useGrouping: false, maximumFractionDigits: 20 })
    : (worth ?? '');

function dayOf(text: string | undefined) {
  if (!text) return '';
  const day = dayjs(text);
  return day.isValid() ? day.format('YYYY年MM月DD日') : text;
}

/** The rows of an asset's record. Worths are only there for whom the server tells them. */
export const factsOf = (asset: AssetInfo): [title: string, value: string | undefined][] => [
  ['盘点公司', asset.company],
  ...(asset.netWorth === undefined ? [] : [['净值', plain(asset.netWorth)] as [string, string]]),
  ['生产编码', asset.productionCode],
  ['详细地点', asset.location],
  ['用途分类', asset.useClass],
  ['资产编码', asset.assetsCode],
  ['资产名称', asset.assetsName],
  ['资产型号', asset.assetsNum ?? asset.assetsVersion],
  ['采购人员', asset.procurementStaff],
  ['使用部门', asset.userDepartment],
  ['存放地点', asset.address ?? asset.storeAddress],
  ...(asset.purchaseWorth === undefined
    ? []
    : [['购置金额', plain(asset.purchaseWorth)] as [string, string]]),
  ['购置日期', dayOf(asset.purchaseDate)],
];

/** Assets scanned one after another, with what was entered for them, until the server has them. */
export const keptRun = () => draftOf<ScannedAsset[]>('assetRun');
