import type { PageAsked } from '@app/components/lists/pagedRows';
import { globals } from '@app/services/globals';

/** A project that a business team has filed. */
export interface ProjectFiling {
  establishmentRecordCode: string;
  applicantCode: string;
  applicantName: string;
  busiGroupCode: string;
  busiGroupName: string;
  applyDate: string;
  /** Who speaks for the project. */
  prjContactor: string;
  mobilePhone: string;
  email: string;
  /** The business card, as Base64 text. */
  card: { fileContent: string | null } | null;
  projectName: string;
  businessTypeCode: string;
  businessTypeName: string;
  projectRecordStageCode: string;
  projectRecordStageName: string;
  projectOfProvince: string;
  projectOfCity: string;
  projectDetailAddress: string;
  /** In 10,000 yuan. */
  projectSize: number | string;
  isStockInvest: boolean;
  isDebtInvest: boolean;
  baseInformation: string;
  attachments: { fileContent: string | null }[] | null;
}

/** What the lists of filings ask for, whose pages begin with 1, 11, 21 and so on. */
export const filingPages = {
  isBare: true,
  pageSize: 10,
  keyOf: (filing: Partial<ProjectFiling>) => filing.establishmentRecordCode,
};

export const startOf = ({ pageIndex, pageSize }: PageAsked<unknown>) => ({
  logOnName: globals.userInfo?.logonName,
  startIndex: (pageIndex - 1) * pageSize + 1,
});
