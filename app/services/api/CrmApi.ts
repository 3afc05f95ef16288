import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const CrmApi = {
  urlForCRMIndex: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerLogs`,
  urlForCRMVisitDetail: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerVisitRecord`,
  urlForCRMTagSelected: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerTags`,
  urlForCRMGetCustomerShares: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerShares`,
  getClientListNew: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomersByCondition`,
  urlForQueryProjectOrPartner: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetProjectOrPartner`,
  urlForCRMEditSaveOrModify: `${BrantelGroupWebApi}Capital/CustomerMgmt/SaveCustomer`,
  urlForCRMEditDeleteCustomer: `${BrantelGroupWebApi}Capital/CustomerMgmt/DeleteCustomer`,
  urlForCRMAddVisitAndFollowAddOrModify: `${BrantelGroupWebApi}Capital/CustomerMgmt/SaveCustomerVisitRecord`,
  urlForGetVisitType: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetInterviewStyles`,
  urlForGetCustomerDetail: `${BrantelGroupWebApi}Capital/CustomerStatis/GetCustomerDetail`,
  urlForGetVisitDetail: `${BrantelGroupWebApi}Capital/CustomerStatis/GetVisitDetail`,
  urlFroGetCustomerVisit: `${BrantelGroupWebApi}Capital/CustomerStatis/GetCustomerVisit`,
  urlForGetCustomers: `${BrantelGroupWebApi}Capital/CustomerMgmtForPc/GetCustomers`,
  urlGetGuid: `${BrantelGroupWebApi}Capital/CustomerMgmt/CreateGuid`,
  checkGuidUrl: `${BrantelGroupWebApi}Capital/CustomerMgmt/CheckGuid`,
  getTabData: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerProperties`,
  getChildTag: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerChildProperties`,
  getLevel: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetEstablishmentLevels`,
  deleteVisitRecord: `${BrantelGroupWebApi}Capital/CustomerMgmt/DeleteCustomerVisitRecord`,
  checkCalendarConflict: `${BrantelGroupWebApi}Capital/CustomerMgmt/HasCalendarConflict`,
  getCustomerStatisForApp: `${BrantelGroupWebApi}Capital/CustomerStatis/GetCustomerStatisForApp`,
  getCustomerDetail: `${BrantelGroupWebApi}Capital/CustomerMgmt/GetCustomerDetail`,
} as const;
