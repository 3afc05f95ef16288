import type { SealPathEntry, SealTreeNode } from '@app/components/sealForm/records';
import type { SealUseRecord } from '../records';

export const newSealUse = (): SealUseRecord => ({
  singleSeal: true,
  sealMore_companySeal: true,
  stampNumber: 1,
  id: '',
  displayName: '',
  sealCategoryCode: '',
  sealCategoryName: '',
  corporationCode: '',
  corporationName: '',
  custodianUser: '',
});

const ofCompany = { sealMore_companySeal: true, sealCategoryCode: '1', sealCategoryName: '公司公章' };
const ofProject = { sealMore_companySeal: false, sealCategoryCode: '6', sealCategoryName: '项目章' };

/** One seal, or several: what was chosen for the other case no longer counts. */
export const withCount = (singleSeal: boolean): Partial<SealUseRecord> =>
  singleSeal
    ? { singleSeal, id: '', displayName: '', sealCategoryName: '' }
    : { singleSeal, id: '', displayName: '', corporationCode: '', corporationName: '', ...ofCompany };

export const withKind = (isCompany: boolean): Partial<SealUseRecord> => ({
  id: '',
  displayName: '',
  ...(isCompany ? ofCompany : ofProject),
});

const joined = (seals: readonly SealTreeNode[], key: 'id' | 'name' | 'displayName') =>
  seals.map((seal) => seal[key] ?? '').join(';');

/** The ticked seals, with the company that owns them; nothing when none is ticked. */
export function ticked(
  path: readonly SealPathEntry[],
  searched: boolean,
): Partial<SealUseRecord> | undefined {
  const [{ nodeData: company }] = path;
  const seals = path[searched ? 0 : 1].nodeList.filter(({ checked }) => checked);
  const last = seals.at(-1);
  if (!last) return undefined;
  return {
    id: joined(seals, 'id'),
    displayName: joined(seals, searched ? 'name' : 'displayName'),
    corporationCode: (searched ? last.corporationCode : company?.id) ?? '',
    corporationName: (searched ? last.corporationName : company?.displayName) ?? '',
  };
}

/** What goes back to the report. Of a single seal an earlier choice among several is kept. */
export function answerOf(record: SealUseRecord, before?: SealUseRecord): SealUseRecord {
  const { sealMore_companySeal, ...answer } = record;
  return { ...before, ...answer, ...(!record.singleSeal && { sealMore_companySeal }) };
}
