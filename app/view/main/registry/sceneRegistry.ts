import type { PropsOf, RowOf } from '@app/services/sceneRouter';
import { activityNewScenes } from '@app/view/activityNew/scenes';
import { addressBookControlScenes, tabAddressBookScenes } from '@app/view/addressBook/scenes';
import { assetInventoryScenes } from '@app/view/assetInventory/scenes';
import { bookMeetingScenes } from '@app/view/bookMeeting/scenes';
import { businessCardScenes } from '@app/view/businessCard/scenes';
import { capitalInfoChartScenes } from '@app/view/capitalInfoChart/scenes';
import { complainManageScenes } from '@app/view/complainManage/scenes';
import { covidManagementScenes } from '@app/view/covidManagement/scenes';
import { crmScenes } from '@app/view/crm/scenes';
import { customerResearchScenes } from '@app/view/customerResearch/scenes';
import { deliveryCheckBuildScenes } from '@app/view/deliveryCheckBuild/scenes';
import { deliveryCheckRoomScenes } from '@app/view/deliveryCheckRoom/scenes';
import { demoListScenes } from '@app/view/demoList/scenes';
import { enterPriseEmailScenes } from '@app/view/enterPriseEmail/scenes';
import { enterpriseCircleScenes } from '@app/view/enterpriseCircle/scenes';
import { faceEntryScenes } from '@app/view/faceEntry/scenes';
import { figureScheduleScenes } from '@app/view/figureSchedule/scenes';
import { gestureScenes } from '@app/view/gesture/scenes';
import { integralScenes } from '@app/view/integral/scenes';
import { loginScenes } from '@app/view/login/scenes';
import { managementReportScenes } from '@app/view/managementReport/scenes';
import { marketingAllianceScenes } from '@app/view/marketingAlliance/scenes';
import { marketingDailyReportScenes } from '@app/view/marketingDailyReport/scenes';
import { marketingReportScenes } from '@app/view/marketingReport/scenes';
import { mediaRelationsScenes } from '@app/view/mediaRelations/scenes';
import { memorandumScenes } from '@app/view/memorandum/scenes';
import { messageScenes } from '@app/view/message/scenes';
import { myInvoiceScenes } from '@app/view/myInvoice/scenes';
import { mySportScenes } from '@app/view/mySport/scenes';
import { newConferenceScenes } from '@app/view/newConference/scenes';
import { newsCenterScenes } from '@app/view/newsCenter/scenes';
import { paymentOrderScenes } from '@app/view/paymentOrder/scenes';
import { personalDataScenes } from '@app/view/personalData/scenes';
import { planManageScenes } from '@app/view/planManage/scenes';
import { projectRecordScenes } from '@app/view/projectRecord/scenes';
import { quellinWebFlowScenes } from '@app/view/quellinWebFlow/scenes';
import { questionnaireScenes } from '@app/view/questionnaire/scenes';
import { scanCodeAndOcrScenes } from '@app/view/scanCodeAndOcr/scenes';
import { scheduleManageScenes } from '@app/view/scheduleManage/scenes';
import { sealApplicationScenes } from '@app/view/sealApplication/scenes';
import { sealCheckOutScenes } from '@app/view/sealCheckOut/scenes';
import { settingScenes } from '@app/view/setting/scenes';
import { signInScenes } from '@app/view/signIn/scenes';
import { signReportScenes } from '@app/view/signReport/scenes';
import { specificPlanManageScenes } from '@app/view/specificPlanManage/scenes';
import { supplyInvestScenes } from '@app/view/supplyInvest/scenes';
import { taskManageScenes } from '@app/view/taskManage/scenes';
import { travelApplicationScenes } from '@app/view/travelApplication/scenes';
import { userManualScenes } from '@app/view/userManual/scenes';
import { vacationScenes } from '@app/view/vacation/scenes';
import { workReportScenes } from '@app/view/workReport/scenes';
import { commonScenes, tabVodOrorScenes } from './joinedScenes';

/** The scenes of all features: each is joined here once, and adds its pages in its own list. */
const lists = [
  loginScenes,
  settingScenes,
  gestureScenes,
  quellinWebFlowScenes,
  projectRecordScenes,
  marketingAllianceScenes,
  managementReportScenes,
  signInScenes,
  ...commonScenes,
  messageScenes,
  activityNewScenes,
  newsCenterScenes,
  addressBookControlScenes,
  tabAddressBookScenes,
  businessCardScenes,
  crmScenes,
  myInvoiceScenes,
  sealApplicationScenes,
  sealCheckOutScenes,
  travelApplicationScenes,
  questionnaireScenes,
  covidManagementScenes,
  bookMeetingScenes,
  newConferenceScenes,
  demoListScenes,
  deliveryCheckRoomScenes,
  taskManageScenes,
  planManageScenes,
  customerResearchScenes,
  workReportScenes,
  faceEntryScenes,
  ...tabVodOrorScenes,
  specificPlanManageScenes,
  scheduleManageScenes,
  vacationScenes,
  complainManageScenes,
  assetInventoryScenes,
  scanCodeAndOcrScenes,
  marketingDailyReportScenes,
  figureScheduleScenes,
  deliveryCheckBuildScenes,
  supplyInvestScenes,
  capitalInfoChartScenes,
  marketingReportScenes,
  personalDataScenes,
  userManualScenes,
  paymentOrderScenes,
  memorandumScenes,
  enterPriseEmailScenes,
  integralScenes,
  enterpriseCircleScenes,
  mediaRelationsScenes,
  mySportScenes,
  signReportScenes,
] as const;

export const sceneRegistry = lists.flat();

type Row = RowOf<(typeof lists)[number][number]>;

declare module '@app/services/sceneRouter/types' {
  interface SceneTable extends PropsOf<Row> {}
}
