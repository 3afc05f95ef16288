import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { today } from '@app/services/tools/days';
import type { ProjectFiling } from '../filings';

export interface Choice {
  code?: string;
  name?: string;
}

/** What the user fills in. Pictures are paths on the phone, or names of those that the server has. */
export interface FilingForm {
  prjContactor: string;
  mobilePhone: string;
  email: string;
  card: string[];
  projectName: string;
  businessType?: Choice;
  stage?: Choice;
  projectOfProvince: string;
  projectOfCity: string;
  projectDetailAddress: string;
  projectSize: number | string;
  investments: Investment[];
  baseInformation: string;
  communication: string;
  /** Of the communication, YYYY-MM-DD. */
  selectDate: string;
  attachments: string[];
}

type Investment = 'isStockInvest' | 'isDebtInvest';

export const newFiling = (): FilingForm => ({
  prjContactor: '',
  mobilePhone: '',
  email: '',
  card: [],
  projectName: '',
  projectOfProvince: '',
  projectOfCity: '',
  projectDetailAddress: '',
  projectSize: '',
  investments: [],
  baseInformation: '',
  communication: '',
  selectDate: today(),
  attachments: [],
});

/** The pictures of a stored filing, by the names that the form has for them. */
export function codesOf({ card, attachments }: Partial<ProjectFiling> = {}): Record<string, string> {
  const entries = (attachments ?? []).map((file, at) => [`attach${at}`, file?.fileContent ?? '']);
  return Object.fromEntries(card?.fileContent ? [['card', card.fileContent], ...entries] : entries);
}

const choiceOf = (code?: string, name?: string) => (name ? { code, name } : undefined);

/** A stored filing in the form. What was said since is written anew. */
export function formOf(filing: Partial<ProjectFiling>): Partial<FilingForm> {
  const codes = Object.keys(codesOf(filing));
  return {
    prjContactor: filing.prjContactor ?? '',
    mobilePhone: filing.mobilePhone ?? '',
    email: filing.email ?? '',
    card: codes.filter((code) => code === 'card'),
    projectName: filing.projectName ?? '',
    businessType: choiceOf(filing.businessTypeCode, filing.businessTypeName),
    stage: choiceOf(filing.projectRecordStageCode, filing.projectRecordStageName),
    projectOfProvince: filing.projectOfProvince ?? '',
    projectOfCity: filing.projectOfCity ?? '',
    projectDetailAddress: filing.projectDetailAddress ?? '',
    projectSize: filing.projectSize ?? '',
    investments: (['isStockInvest', 'isDebtInvest'] as const).filter((kind) => filing[kind]),
    baseInformation: filing.baseInformation ?? '',
    attachments: codes.filter((code) => code !== 'card'),
  };
}

/** The pictures as Base64 text: those of the phone are made small enough to be sent within a form. */
async function contentsOf(pictures: readonly string[], codes: Record<string, string>) {
  const requests = pictures
    .filter((picture) => !(picture in codes))
    .map((filePath) => ({ filePath, scale: 0.9, width: 1500, height: 1500, objectKey: '' }));
  const read = await host.ReadImageManager.readImages(requests).catch(() => {
    throw new Refusal('图片读取失败，请重新选择');
  });
  const contents = { ...codes, ...Object.fromEntries(read.map((each) => [each.filePath, each.imageData])) };
  return pictures.map((picture) => contents[picture]);
}

/** Who has filed a project, and when. */
export type Origin = Partial<
  Pick<ProjectFiling, 'applicantCode' | 'applicantName' | 'busiGroupCode' | 'busiGroupName' | 'applyDate'>
>;

export const applyDay = ({ applyDate }: Origin = {}) => applyDate?.split('T')[0] || today();

interface Filed {
  origin: Origin;
  /** Who writes it down now. */
  writer?: string;
  /** Absent for a new one. */
  code?: string;
  codes: Record<string, string>;
}

export async function filedAs(form: FilingForm, { origin, writer, code, codes }: Filed) {
  const [card] = await contentsOf(form.card, codes);
  const attachments = await contentsOf(form.attachments, codes);
  return {
    ApplicantCode: origin.applicantCode,
    ApplicantName: origin.applicantName,
    BusiGroupName: origin.busiGroupName,
    BusiGroupCode: origin.busiGroupCode,
    ApplyDate: applyDay(origin),
    PrjContactor: form.prjContactor,
    MobilePhone: form.mobilePhone,
    Email: form.email,
    Card: card ? { FileContent: card, FileName: '名片.png' } : {},
    ProjectName: form.projectName,
    BusinessTypeCode: form.businessType?.code,
    BusinessTypeName: form.businessType?.name,
    ProjectRecordStageCode: form.stage?.code,
    ProjectRecordStageName: form.stage?.name,
    ProjectOfProvince: form.projectOfProvince,
    ProjectOfCity: form.projectOfCity,
    ProjectDetailAddress: form.projectDetailAddress,
    ProjectSize: form.projectSize,
    IsStockInvest: form.investments.includes('isStockInvest'),
    IsDebtInvest: form.investments.includes('isDebtInvest'),
    BaseInformation: form.baseInformation,
    Attachments: attachments.map((FileContent, at) => ({ FileName: `${at}.png`, FileContent })),
    EstablishmentRecordCode: code,
    Communication:
      code && !form.communication
        ? null
        : {
            CommunicationContent: form.communication,
            OurPartName: writer,
            PrjContactorInfor: form.prjContactor,
            CommunicationTime: form.selectDate,
          },
  };
}
