import { type PictureSource, pictureFile } from '@app/components/images';

/** Apps whose picture bears the name of their key. */
const sameName =
  'learn BusinessSchool ConferenceList MarketingAlliance ProjectRecordList ResearchData activityHomeList ' +
  'applyForPublicOut applyingLeaves ballot covidQuestionnaire holidayChange housePreAcceptance ' +
  'infoSharePlatform meeting projectAcceptance recommendCustomerContainer seniorWeekly signIn taskManage ' +
  'travelService useSealEdit workReport faceEntry viewCreation marketingDailyReport paymentOrder videoMonitor ' +
  'memorandum supplyInvest delvarineClub enterpriseCircleHome mediaRelations thinkTank delvarineParty ' +
  'projectDaily employeeWelfare commonWork';

const otherNames: Record<string, string> = {
  ballotNew: 'ballot',
  staffHealth: 'covidQuestionnaire',
  vacation: 'applyingLeaves',
  clientManageHome: 'ic_busCard_clientManager',
  crmHome: 'ic_busCard_clientManager',
  landpartner: 'clientManageHome',
  checkRoomNew1: 'deliveryCRHome',
  newPMIndex: 'pMIndex',
  newTravelApplication: 'travelApplication',
  workPlatformIndex: 'ic_busCard_workPlat',
  logisticsIndex: 'ic_busCard_workPlat',
  workPlatformNew: 'ic_busCard_workPlat',
  marketingReportChart: 'marketReport',
  scheduleViewNew: 'shceduleManage',
  cmList: 'complaintManage',
  AIHomeNew: 'assetInventory',
  enterpriseEmailNew: 'enterpriseEmail',
  BIManage: 'biManage',
  ProcessList: 'processList',
  FineReport: 'fineReport',
  DavoZerovIvuvo: 'davoZerovIvuvo',
  TravelVehicle: 'DIDI_taxi',
  capitalInfoChart: 'capitalInfoChart_icon',
  signReport: 'singReport_icon',
};

const tile = (name: string) => pictureFile(`commonWork/${name}.png`);

const icons = new Map<string, PictureSource>([
  ...sameName.split(' ').map((key) => [key, tile(key)] as const),
  ...Object.entries(otherNames).map(([key, name]) => [key, tile(name)] as const),
  ['realEstateGravint', pictureFile('commonWork/zhiye_delvarine_icon.jpg')],
  ['networkdisk', pictureFile('common/networkdisk.png')],
]);

export const appIconKeys = [...icons.keys()];

/** Tile of an app for which neither the server nor this table has a picture. */
export const defaultAppIcon = tile('default_icon_image');

/** The app's own picture of a work app, shown until the server's one is there or in its place. */
export function getAppIcon(item: { appKey?: string; name?: string }): PictureSource | undefined {
  if (item.name === '产品库') return tile('productLibrary');
  return icons.get(item.appKey ?? '');
}
