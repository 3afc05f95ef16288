/*
 * Builds a tree of regions, companies and seals once, when the module loads, as flat lists linked
 * by parentId. Region ids begin with R and company ids with C; a seal hangs below its company.
 * childrenOfSealNode starts at the regions when no id is given and looks down recursively to hide
 * levels without a seal, while the other lookups filter the same lists.
 */
import { companyOf, organizations, pathOf } from '../company/organizations';

/** A level that opens, or a seal. */
interface SealNode {
  id: string;
  name: string;
  displayName: string;
  parentId: string;
  /** Both are empty on a level. */
  sealCategoryCode: string;
  sealCategoryName: string;
  corporationCode: string;
  corporationName: string;
  hasChildren: boolean;
}

const categories: Array<[code: string, name: string]> = [
  ['1', '公司公章'],
  ['2', '合同章'],
  ['3', '法人章'],
];

const companies: Array<[organizationId: string, code: string, name: string]> = [
  ['10', '1000', '岚峰集团股份有限公司'],
  ['201', '2010', '杭州岚峰置业有限公司'],
  ['202', '2020', '苏州岚峰置业有限公司'],
  ['301', '3010', '广州岚峰置业有限公司'],
  ['40', '4000', '岚峰物业服务有限公司'],
  ['50', '5000', '岚峰商业管理有限公司'],
];

/**
 * Keyed by company code, not organization id. Companies without an entry have no project seals.
 */
const projectSeals: Record<string, string[]> = {
  2010: ['望潮府项目章', '滨江云麓项目章'],
  2020: ['云栖里项目章'],
  3010: ['珠江云麓项目章'],
};

const level = (id: string, name: string, parentId: string): SealNode => ({
  id,
  name,
  displayName: name,
  parentId,
  sealCategoryCode: '',
  sealCategoryName: '',
  corporationCode: '',
  corporationName: '',
  hasChildren: true,
});

const regions = organizations.filter(({ parentId }) => parentId === '1');

const sealsOf = ([, code, name]: (typeof companies)[number]): SealNode[] => {
  // Starts from a level and overrides what makes it a seal. Company 1000 with category 2 gives
  // 1000-2 below C1000; the project seals of 2010 become 2010-60 and 2010-61 with category 6,
  // which categories does not list.
  const seal = (id: string, title: string, [category, categoryName]: [string, string]): SealNode => ({
    ...level(id, title, `C${code}`),
    sealCategoryCode: category,
    sealCategoryName: categoryName,
    corporationCode: code,
    corporationName: name,
    hasChildren: false,
  });
  return [
    ...categories.map((category) => seal(`${code}-${category[0]}`, `${name}${category[1]}`, category)),
    ...(projectSeals[code] ?? []).map((title, at) => seal(`${code}-6${at}`, title, ['6', '项目章'])),
  ];
};

export const seals = companies.flatMap(sealsOf);

const levels = [
  ...regions.map(({ id, name }) => level(`R${id}`, name, '')),
  ...companies.map(([id, code, name]) => {
    // Falls back to the second entry of the path when companyOf finds nothing. The id must be one
    // of regions, or the company could not be reached from the top.
    const region = companyOf(id)?.id ?? pathOf(id)[1].id;
    return level(`C${code}`, name, `R${region}`);
  }),
];

/** Only levels that lead to a seal. */
export const childrenOfSealNode = (id = ''): SealNode[] =>
  [...levels, ...seals]
    .filter((node) => node.parentId === id)
    .filter(({ id: own, hasChildren }) => !hasChildren || childrenOfSealNode(own).length > 0);

/**
 * An empty word matches every seal, and an empty or missing category sets no limit;
 * companiesWithSeals relies on the former.
 */
export const sealsNamed = (word: string, category?: string) =>
  seals.filter(
    ({ name, sealCategoryCode }) => name.includes(word) && (!category || category === sealCategoryCode),
  );

/** Companies with their seals of a kind. */
export const companiesWithSeals = (category: string, parentId?: string): SealNode[] => {
  const ofKind = sealsNamed('', category);
  if (parentId) return ofKind.filter((seal) => seal.parentId === parentId);
  // Without a parent the answer is the companies themselves: category 6 gives C2010, C2020 and
  // C3010. Regions cannot appear, since seals name only companies as parents.
  const owners = new Set(ofKind.map((seal) => seal.parentId));
  return levels.filter(({ id }) => owners.has(id));
};
