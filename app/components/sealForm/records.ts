/** An entry of the seal tree: a level that opens, or a seal. */
export interface SealTreeNode {
  id: string;
  name: string;
  displayName?: string;
  sealCategoryCode?: string;
  sealCategoryName?: string;
  /** The company that owns the seal. */
  corporationCode?: string;
  corporationName?: string;
  /** Where several seals are chosen: a company that opens. */
  hasChildren?: boolean;
  checked?: boolean;
  [field: string]: unknown;
}

/** A step down the tree: what was chosen, and the list that it stood in. */
export interface SealPathEntry {
  /** Absent on the last step of a choice of several seals: its list has their marks. */
  nodeData?: SealTreeNode;
  nodeList: SealTreeNode[];
}

export interface ApplicantOrg {
  id: string;
  /** Spelt so on the wire. */
  orgnizationName: string;
  /** "0" marks the user's main organisation. */
  sideline?: string;
  [field: string]: unknown;
}

/** What the applicant does in a project. */
export interface ProfessionLine {
  code: string;
  name: string;
  roleCode: string;
  roleName: string;
  aroleCode?: string;
  aroleName?: string;
  /** The project's stage. */
  projectPeriod?: number;
  projectPeriodName?: string;
}

export const isLevel = ({ sealCategoryCode, sealCategoryName }: SealTreeNode) =>
  sealCategoryCode === '' || sealCategoryName === '';
