/*
 * Makes the detail pages of a complaint out of tables. A factory returns a page class for a title,
 * an endpoint and its sections, and the base page calls on these to load and draw. Pages for a
 * single record also name the request field that carries its code; the information pages leave
 * that out and ask by the complaint's keys alone.
 */
import { RecordPage, type RecordSection } from '@app/components/records';
import type { ComplainManageApi } from '@app/services/api/ComplainManageApi';
import type { Refusal } from '@app/services/request/ask';
import { type ComplaintListItem, keysOf } from '../complaints';
import * as tables from './sections';

interface RecordParams {
  data: ComplaintListItem;
  /** Of the record; the complaint itself has none. */
  code?: string;
}

/**
 * Just the name is kept; the address is looked up when a page asks for its source.
 */
type Source = keyof typeof ComplainManageApi;

/** A page over one of the tables. */
const recordPage = (
  title: string,
  source: Source,
  sections: readonly RecordSection<any>[],
  codeIn?: 'Code' | 'SubProcessCode',
) =>
  class extends RecordPage<'complainManage', RecordParams, Record<string, any>> {
    protected title = title;
    protected sections = sections;
    protected source() {
      const { data, code } = this.props;
      // The code comes last, so under 'Code' it replaces the complaint's own Code from keysOf.
      // Without codeIn the spread adds nothing.
      return { url: this.apis[source], body: { ...keysOf(data), ...(codeIn && { [codeIn]: code }) } };
    }
    /** The server's no is told over the empty record; without any answer there is another try. */
    protected instead(refusal?: Refusal) {
      if (!codeIn || (refusal && refusal.body === undefined)) return undefined;
      if (refusal?.isTold) this.toast(refusal.message);
      return {};
    }
  };

const INFORMATION = '投诉信息';
export const InformationPage = recordPage(
  INFORMATION,
  'getGeneralCompalintInfo',
  tables.residentialInformation,
);
export const CommercialInformationPage = recordPage(
  INFORMATION,
  'getCommercialInfo',
  tables.commercialInformation,
);
/**
 * Shares the residential table and differs in the endpoint.
 */
export const NotOnlineInformationPage = recordPage(
  INFORMATION,
  'complaintInfoNotOnline',
  tables.residentialInformation,
);

export const CommunicationPage = recordPage(
  '沟通记录详情',
  'getCommunicationDetail',
  tables.communication,
  'Code',
);
export const ProjectPage = recordPage(
  '工程实施记录详情',
  'getProjectImplementDetail',
  tables.projectImplementation,
  'Code',
);
export const AdvicePage = recordPage('征询专业意见记录', 'getAdviceRecordDetail', tables.advice, 'Code');
export const UpgradePage = recordPage('投诉升级详情', 'getComplaintUpgradeDetail', tables.upgrade, 'Code');
/**
 * Here the record's code travels as SubProcessCode, beside the complaint's Code instead of in its
 * place.
 */
export const CommercialCommunicationPage = recordPage(
  '沟通记录详情',
  'getCommercialCommunicateRecord',
  tables.commercialCommunication,
  'SubProcessCode',
);
export const CommercialAdvicePage = recordPage(
  '征询专业意见记录',
  'getCommercialAdviceRecord',
  tables.commercialAdvice,
  'SubProcessCode',
);
export const CommercialServicePage = recordPage(
  '服务执行详情',
  'getCommercialExecRecord',
  tables.commercialService,
  'SubProcessCode',
);
