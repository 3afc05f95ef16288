import { apiTableIndex } from '.';
import { ActivityNewApi } from './ActivityNewApi';
import { AddressBookControlApi } from './AddressBookControlApi';
import { AssetInventoryApi } from './AssetInventoryApi';
import { BookMeetingApi } from './BookMeetingApi';
import { BusinessCardApi } from './BusinessCardApi';
import { CapitalMobileChart } from './CapitalMobileChart';
import { ComplainManageApi } from './ComplainManageApi';
import { CovidManagementApi } from './CovidManagementApi';
import { CrmApi } from './CrmApi';
import { CustomerResearchApi } from './CustomerResearchApi';
import { DeliveryCheckBuildApi } from './DeliveryCheckBuildApi';
import { DeliveryCheckRoomApi } from './DeliveryCheckRoomApi';
import { EnterPriseEmailApi } from './EnterPriseEmailApi';
import { EnterpriseCircleApi } from './EnterpriseCircleApi';
import { FaceEntryApi } from './FaceEntryApi';
import { FigureScheduleApi } from './FigureScheduleApi';
import { IMApi } from './IMApi';
import { LogisticsRealEstateApi } from './LogisticsRealEstateApi';
import { ManagementReportApi } from './ManagementReportApi';
import { MarketingAllianceApi } from './MarketingAllianceApi';
import { MarketingDailyReportApi } from './MarketingDailyReportApi';
import { MarketingReportApi } from './MarketingReportApi';
import { MediaRelationsApi } from './MediaRelationsApi';
import { MemorandumApi } from './MemorandumApi';
import { MessageApi } from './MessageApi';
import { MyInvoiceApi } from './MyInvoiceApi';
import { NewConferenceApi } from './NewConferenceApi';
import { NewsCenterApi } from './NewsCenterApi';
import { PaymentOrderApi } from './PaymentOrderApi';
import { PersonalDataApi } from './PersonalDataApi';
import { PlanManageApi } from './PlanManageApi';
import { ProjectAcceptanceApi } from './ProjectAcceptanceApi';
import { ProjectKeyPointsApi } from './ProjectKeyPointsApi';
import { ProjectRecordApi } from './ProjectRecordApi';
import { QuestionnaireApi } from './QuestionnaireApi';
import { ScheduleManageApi } from './ScheduleManageApi';
import { SealApplicationApi } from './SealApplicationApi';
import { SealCheckOutApi } from './SealCheckOutApi';
import { SettingApi } from './SettingApi';
import { SignInApi } from './SignInApi';
import { SignReportApi } from './SignReportApi';
import { SpecificPlanManageApi } from './SpecificPlanManageApi';
import { SupplyInvestApi } from './SupplyInvestApi';
import { TabAddressBookApi } from './TabAddressBookApi';
import { TaskManageApi } from './TaskManageApi';
import { TravelApplicationApi } from './TravelApplicationApi';
import { VacationApi } from './VacationApi';
import { WorkReportApi } from './WorkReportApi';

/** Tables that no screen before the main tabs needs. */
export const featureTables = {
  ProjectRecordApi,
  SettingApi,
  ManagementReportApi,
  MarketingAllianceApi,
  ProjectAcceptanceApi,
  MessageApi,
  SignInApi,
  ActivityNewApi,
  TabAddressBookApi,
  BusinessCardApi,
  NewsCenterApi,
  MyInvoiceApi,
  CrmApi,
  TravelApplicationApi,
  SealApplicationApi,
  SealCheckOutApi,
  BookMeetingApi,
  QuestionnaireApi,
  CovidManagementApi,
  AddressBookControlApi,
  NewConferenceApi,
  DeliveryCheckRoomApi,
  LogisticsRealEstateApi,
  TaskManageApi,
  CustomerResearchApi,
  PlanManageApi,
  WorkReportApi,
  MarketingReportApi,
  EnterPriseEmailApi,
  FaceEntryApi,
  PersonalDataApi,
  ScheduleManageApi,
  VacationApi,
  ComplainManageApi,
  AssetInventoryApi,
  SpecificPlanManageApi,
  MarketingDailyReportApi,
  FigureScheduleApi,
  ProjectKeyPointsApi,
  MemorandumApi,
  DeliveryCheckBuildApi,
  PaymentOrderApi,
  SupplyInvestApi,
  EnterpriseCircleApi,
  MediaRelationsApi,
  CapitalMobileChart,
  SignReportApi,
  IMApi,
} as const;

Object.assign(apiTableIndex, featureTables);
