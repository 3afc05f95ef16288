import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { generalTools } from '@app/services/tools/generalTools';

/** First inspections, and those that look again at what was found. */
export const CHECK = 0;
export const RECHECK = 1;
export type Mode = typeof CHECK | typeof RECHECK;

/** Names one unit's task. */
export interface TaskKey {
  code: string;
  houseCode: string;
}

export const keyOf = ({ code, houseCode }: { code?: string | null; houseCode?: string | null }): TaskKey => ({
  code: code ?? '',
  houseCode: houseCode ?? '',
});
/** A recheck has several units under one task. */
export const idOf = (unit: Parameters<typeof keyOf>[0]) => Object.values(keyOf(unit)).join('');
export const isSameUnit = (one: Parameters<typeof keyOf>[0]) => (other: Parameters<typeof keyOf>[0]) =>
  keyOf(one).code === keyOf(other).code && keyOf(one).houseCode === keyOf(other).houseCode;

/** As the server expects it: 32 digits in the form of a random identifier, in capitals. */
export function newCode(digits = generalTools.GUID()) {
  const variant = '89AB'[Number.parseInt(digits[16], 16) % 4];
  const parts = [digits.slice(0, 8), digits.slice(8, 12), `4${digits.slice(13, 16)}`];
  return [...parts, variant + digits.slice(17, 20), digits.slice(20)].join('-').toUpperCase();
}

export interface Enclosure {
  materialClassName?: string;
  materialFileName?: string;
  materialFileType?: string;
  materialClassUrl?: string;
  meterialClassLoadUrl?: string;
}

/** A problem of a unit. */
export interface QuestionRecord {
  code: string;
  /** "0" of the task, "1" found during a recheck. */
  type: string;
  acceptanceCategory: string;
  spaceLayoutName: string;
  spaceLayoutCode: string;
  engineeringCategoryName: string;
  engineeringCategoryCode: string;
  questionDescName: string;
  questionDescCode: string;
  remarks: string;
  positionClassUrl: string;
  detailsClassUrl: string;
  enclosure: Enclosure[];
  /** "3" not passed, "5" passed. */
  problemState: string;
  /** "1": looked at again. */
  editor: string;
  createTime: string;
  /** Of the unit that it belongs to. */
  delivery_id: string;
  delivery_code: string;
  other?: unknown[];
  acceptanceRemarks?: string;
  rectificationDate?: string;
  rectificationRepeatDate?: string;
  rectificationRepeatDescribe?: string;
  rectificationSuggest?: string;
  rectificationRepairUnitName?: string;
  rectificationBillDate?: string;
  rectificationRequirementCompleteDate?: string;
  rectificationActualCompleteDate?: string;
}

export interface Agent {
  name?: string;
  withOwnerRelationshipName?: string;
  credentialsTypeName?: string;
  credentialsNumber?: string;
  entrustItemCodeString?: string;
  remarks?: string;
  proveName?: string;
  proveLoadUrl?: string;
}

/** The inspection of one unit. */
export interface DeliveryRecord {
  code: string;
  houseCode: string;
  /** "0" check, "1" recheck. */
  type: string;
  /** "0" before the handover, "1" at the handover. */
  checkType: string | number;
  /** "1": saved, and waits to be sent. */
  save: string;
  projectName: string;
  stageAreaName: string;
  actualHouseName: string;
  saleHouseName: string;
  deliveryStandardName: string;
  customerTypeName: string;
  houseStyleName: string;
  structureName: string;
  attorney: Agent[];
  acceptanceDate: string;
  waterMeter: string;
  waterCode: string;
  electricMeter: string;
  electricCode: string;
  gasMeter: string;
  gasCode: string;
  isAgreeAcceptanceName: string;
  /** What stood there when the unit came to the phone. Null as long as nobody has saved its form. */
  checkInfo: string | null;
  actualAcceptanceDate: string;
  ownerSignClassUrl: string;
  /** The same of a download. */
  ownerSignClassLoadUrl?: string;
  questionList: QuestionRecord[];
  add_questionList: QuestionRecord[];
  user_id: string;
  projectCode: string;
  stageAreaCode: string;
  buildingCode?: string;
}

interface DownloadedItem {
  code?: string;
  checkType: number | string;
  basisInfo?: Partial<DeliveryRecord> | null;
  recheckInfo?: Partial<DeliveryRecord> | null;
}

/** Inspections as the server sends them, at the handover and before it. */
export interface Download {
  list_HouseDate?: DownloadedItem[] | null;
  list_PrecheckData?: DownloadedItem[] | null;
}

export const inspectionsIn = ({ list_HouseDate, list_PrecheckData }: Download, mode: Mode) =>
  [...(list_HouseDate ?? []), ...(list_PrecheckData ?? [])]
    .map(({ code, checkType, basisInfo, recheckInfo }) => {
      const info = mode === CHECK ? basisInfo : recheckInfo;
      return info && { ...info, code, checkType, type: String(mode) };
    })
    .filter((record) => !!record?.code) as DeliveryRecord[];

const readings = [
  ...(['waterMeter', 'waterCode', 'electricMeter'] as const),
  ...(['electricCode', 'gasMeter', 'gasCode'] as const),
] as const;
/** What the form of a unit asks for. */
export const entered = [
  ...readings,
  ...(['ownerSignClassUrl', 'acceptanceDate', 'isAgreeAcceptanceName', 'actualAcceptanceDate'] as const),
] as const;

export const NO_DATE = '0001-01-01T00:00:00';

/** Of the trees that a problem is described with: places, and what is checked there. */
export interface ServerNode {
  title: string;
  code: string;
  child?: ServerNode[] | null;
  /** What can be wrong with a check item. */
  describe?: { title: string; code: string }[] | null;
}

export const PASSED = '5';
export const NOT_PASSED = '3';
/** Answers to whether a problem is gone; the server also has those that failed for good. */
const results = [NOT_PASSED, '4', PASSED];
export const isDecided = ({ problemState }: QuestionRecord) => results.includes(problemState);
/** Looked at again, and with a result. */
export const isRechecked = (question: QuestionRecord) => question.editor === '1' && isDecided(question);
/** Where a recheck at the handover keeps its day, and one before it. */
export const recheckDayIn = (checkType: string | number) =>
  Number(checkType) === 0 ? ('rectificationRepeatDate' as const) : ('rectificationDate' as const);

export const isYes = (value: unknown) => value === true || value === '1' || value === '是';

/** Paths on the server; all others are files of the phone. */
export const isOnServer = (address: string) => /OmbrixWebApi|document/.test(address);
export const shownAddress = (address: string) =>
  isOnServer(address) && !/^https?:/.test(address) ? DeliveryCheckBuildApi.imageHost + address : address;

const picture = /bmp|jpg|png|tif|gif|pcx|tga|exif|fpx|svg|psd|cdr|pcd|dxf|ufo|eps|raw|WMF|webp|image|jpeg/;
export const isPicture = ({ materialFileType }: Enclosure) => picture.test(materialFileType ?? '');

export interface TaskFilter {
  /** One code, or that of the sold and that of the measured house joined by a comma; -1 is none. */
  projectCode: string | -1;
  stageAreaCode: string | -1;
  buildingCode: string | -1;
  /** 3 is both. */
  checkType: 0 | 1 | 3;
}

const FIELDS = ['projectCode', 'stageAreaCode', 'buildingCode'] as const;

/** The units on the phone that pass the filter. Their building is not known there. */
export function FilterLocalResult<T extends DeliveryRecord>(filter: TaskFilter, units: readonly T[]): T[] {
  const isOfType = ({ checkType }: T) => filter.checkType === 3 || Number(checkType) === filter.checkType;
  const codes = FIELDS.map((field) => (filter[field] === -1 ? [] : String(filter[field]).split(',')));
  const criteria = [0, 1]
    .map((at) => codes.map((each) => each[at]))
    .filter((criterion) => criterion.some(Boolean));
  if (!criteria.length) return units.filter(isOfType);
  const found = criteria.flatMap((criterion) =>
    units.filter(
      (unit) =>
        isOfType(unit) && criterion.every((code, at) => !code || String(unit[FIELDS[at]] ?? '') === code),
    ),
  );
  return found.filter((unit, at) => found.findIndex(isSameUnit(unit)) === at);
}

/** The units without those that are named. */
export const array_diff = <T extends Parameters<typeof keyOf>[0]>(
  units: readonly T[],
  removals: readonly Parameters<typeof keyOf>[0][],
) => units.filter((unit) => !removals.some(isSameUnit(unit)));
