/*
 * Turns one table of apps, grouped into categories, into the menus of a user. menusOf drops the
 * apps the user has no right to and gives the rest their place in the whole table, then builds the
 * recommended and the frequent row out of that result, so neither row can show an app that its
 * category withholds. The workbench in the query decides which apps count as frequent; if it has
 * no list of its own, the flags in the table do.
 */
import type { Account, Call } from '../types';
import { hasRight } from '../types';

interface App {
  appKey: string;
  name: string;
  /** Launcher key or scene key, when it is not the icon's key. */
  event?: string;
  /**
   * Puts the app in the frequent row, unless the workbench has a list in workbenchApps, which then
   * replaces these flags.
   */
  isTop?: boolean;
  /** Right without which the menu does not offer the app. */
  right?: string;
  /** Picture of the app's own table that the server sends, for apps that have none under their key. */
  picture?: string;
  /**
   * The right in here does not hide the app, unlike the one above: it is written into mpAuthUrl,
   * to be asked for separately at MiniProgram/Authority.
   */
  miniProgram?: { mpAppKey: string; mpParams: string[]; right?: string };
}

/**
 * The order here sets the order of the menus, and places are counted across all categories: the
 * first has 11 apps, so vacation in the second is number 12. Names must match the keys of
 * recommended, and app keys those in workbenchApps, or an app drops out of these rows.
 */
const categories: Array<{ code: string; name: string; apps: App[] }> = [
  {
    code: 'office',
    name: '日常办公',
    apps: [
      { appKey: 'meeting', name: '会议预订', isTop: true },
      { appKey: 'signIn', name: '考勤打卡', isTop: true },
      { appKey: 'scheduleViewNew', event: 'scheduleViewNew1', name: '日程', isTop: true },
      { appKey: 'taskManage', name: '任务管理', isTop: true },
      { appKey: 'workReport', name: '工作汇报', isTop: true },
      { appKey: 'enterpriseEmailNew', event: 'enterpriseEmailNew2', name: '企业邮箱' },
      { appKey: 'memorandum', name: '备忘录', isTop: true },
      { appKey: 'ConferenceList', name: '会务' },
      { appKey: 'networkdisk', name: '网盘' },
      { appKey: 'commonPage', name: '今日待办', picture: 'todayToDo' },
      { appKey: 'newmessagePage', name: '消息中心', picture: 'messageCenter' },
    ],
  },
  {
    code: 'staff',
    name: '员工服务',
    apps: [
      { appKey: 'vacation', name: '休假', isTop: true },
      { appKey: 'applyForPublicOut', name: '外出申请' },
      { appKey: 'newTravelApplication', event: 'newTravelApplication3', name: '出差申请', isTop: true },
      { appKey: 'travelService', name: '差旅服务' },
      { appKey: 'TravelVehicle', name: '差旅用车' },
      { appKey: 'staffHealth', name: '员工健康' },
      { appKey: 'faceEntry', name: '人脸录入' },
      { appKey: 'learn', name: '岚峰学院' },
      { appKey: 'BusinessSchool', name: '商业学院' },
      { appKey: 'holidayChange', name: '休假变更' },
      { appKey: 'healthCare', name: '健康体检', picture: 'healthCheck' },
      { appKey: 'employeeWelfare', event: 'meituanIntegral1', name: '员工福利' },
    ],
  },
  {
    code: 'business',
    name: '业务管理',
    apps: [
      { appKey: 'crmHome', name: '客户管理' },
      { appKey: 'ProjectRecordList', name: '项目报备' },
      { appKey: 'newPMIndex', name: '计划管理' },
      { appKey: 'useSealEdit', name: '用章申请', isTop: true },
      { appKey: 'signReport', name: '签报' },
      { appKey: 'cmList', name: '投诉管理', right: 'complainManage' },
      { appKey: 'checkRoomNew1', name: '交付验房', right: 'deliveryCheck' },
      { appKey: 'deliveryCRHome', name: '分户验房', right: 'deliveryCheck', picture: 'housePreAcceptance' },
      { appKey: 'supplyInvest', name: '供应商考察' },
      { appKey: 'paymentOrder', name: '扫描支付单' },
      { appKey: 'AIHomeNew', name: '资产盘点' },
      {
        appKey: 'projectDaily',
        name: '项目日报',
        miniProgram: { mpAppKey: 'project-daily', mpParams: ['userInfo.logonName'], right: 'salesDaily' },
      },
      { appKey: 'sealCheckOut', name: '印章外借', picture: 'sealLending' },
      { appKey: 'MarketingAlliance', name: '营销学院' },
      { appKey: 'mediaRelations', name: '媒体资源库' },
      { appKey: 'infoSharePlatform', name: '信息共享' },
      { appKey: 'products', name: '产品库' },
      { appKey: 'viewCreation', name: '视图营造' },
      { appKey: 'videoMonitor', name: '视频监控' },
      { appKey: 'invoice_bw', name: '发票查验', picture: 'invoiceCheck' },
    ],
  },
  {
    code: 'data',
    name: '数据报表',
    apps: [
      { appKey: 'marketingReportChart', name: '营销报表' },
      { appKey: 'marketingDailyReport', name: '销售日报' },
      { appKey: 'capitalInfoChart', name: '资本图表' },
      { appKey: 'ResearchData', name: '城市数据' },
      { appKey: 'BIManage', name: 'BI管理系统' },
      { appKey: 'FineReport', name: 'FR管理系统' },
      { appKey: 'ProcessList', name: '待办报表' },
      { appKey: 'managementReport', name: '管理报告', picture: 'managementReport' },
    ],
  },
  {
    code: 'culture',
    name: '企业文化',
    apps: [
      { appKey: 'enterpriseCircleHome', name: '岚峰圈' },
      { appKey: 'activityHomeList', name: '员工活动' },
      { appKey: 'integralRanking', name: '积分排行', picture: 'pointsRanking' },
      { appKey: 'ballotNew', name: '投票' },
      { appKey: 'delvarineClub', name: '岚峰会' },
      { appKey: 'delvarineParty', name: '岚峰党建' },
      { appKey: 'realEstateGravint', name: '置业岚峰' },
    ],
  },
];

/** Frequent apps of the workbenches that have others than the first one. */
const workbenchApps: Record<string, string[]> = {
  engineering: [
    ...['newPMIndex', 'projectDaily', 'supplyInvest', 'videoMonitor', 'checkRoomNew1'],
    ...['taskManage', 'workReport', 'signIn', 'meeting'],
  ],
  logistics: [
    'crmHome',
    'infoSharePlatform',
    'useSealEdit',
    'signReport',
    'paymentOrder',
    'signIn',
    'meeting',
  ],
};

/** Apps of the recommended row with their large pictures. */
const recommended: Record<string, string> = {
  岚峰圈: 'enterpriseCircleHome',
  企业邮箱: 'enterpriseEmail',
  会务: 'ConferenceList',
  岚峰学院: 'learn',
};

/** The user's app menus: the recommended row, the frequent apps, then every app in its own category. */
export function menusOf({ origin, root, query }: Call, user: Account) {
  // Undefined when the workbench has no list, which leaves the choice to isTop. With engineering,
  // memorandum leaves the frequent row and videoMonitor joins it.
  const frequent = workbenchApps[query.workbenchCode];
  // These pictures lie directly under the origin, without root. The mapping below renames an app's
  // own picture field, which would otherwise shadow this function there.
  const picture = (name: string) => `${origin}/images/commonWork/${name}.png`;
  // The route behind this address answers 200 when the user has the right and 204 otherwise. A
  // mini program without a right gets an empty mpAuthUrl instead.
  const authority = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/MiniProgram/Authority`;
  // Not filtered by rights, so a place does not depend on the user: supplyInvest is number 32 even
  // for somebody who is not offered the three restricted apps before it.
  const offered = categories.flatMap(({ apps }) => apps);
  // Rights are checked first. indexOf then finds the place by object identity, so it has to be
  // given the table's own object, before the spread makes a copy. A menu code joins category and
  // key, as in office-meeting.
  const own = categories.map(({ code, name, apps }) => ({
    categoryId: code,
    categoryCode: code,
    categoryName: name,
    isRecommend: false,
    menus: apps
      .filter((app) => !app.right || hasRight(user, app.right))
      .map((app) => ({ ...app, place: offered.indexOf(app) + 1 }))
      .map(({ appKey, event = appKey, name, isTop = false, miniProgram, picture: own, place }) => ({
        code: `${code}-${appKey}`,
        name,
        event,
        appKey,
        type: 'click',
        isOpen: true,
        visible: true,
        isTop: frequent ? frequent.includes(appKey) : isTop,
        ...(own && { icoUrl: picture(own) }),
        sort: String(place),
        categoryOldCode: code,
        ...(miniProgram && {
          mpOptionsObject: {
            mpAppKey: miniProgram.mpAppKey,
            mpAuthUrl: miniProgram.right ? `${authority}?right=${miniProgram.right}` : '',
            mpAuthMethod: 'GET',
            mpHideTitle: false,
            mpParams: miniProgram.mpParams,
          },
        }),
      })),
  }));
  // Already reduced by rights and still in table order. The two rows filtered from it keep that
  // order, whatever the order in recommended or workbenchApps.
  const all = own.flatMap((category) => category.menus);
  // Wraps a row in the same fields as a category, so the result is one uniform list.
  const picked = (code: string, categoryName: string, isRecommend: boolean, menus: typeof all) => ({
    categoryId: code,
    categoryCode: code,
    categoryName,
    isRecommend,
    menus,
  });
  // Apps in a row also stay in their category, under the same code. The recommended row starts
  // with 企业邮箱, number 6 in the table, though 岚峰圈 is the first key of its map. generaIco is added
  // to a copy, so the same app elsewhere does not carry it.
  return [
    picked(
      'recommended',
      '推荐应用',
      true,
      all
        .filter(({ name }) => name in recommended)
        .map((menu) => ({
          ...menu,
          generaIco: picture(recommended[menu.name]),
        })),
    ),
    picked(
      'common',
      '常用应用',
      false,
      all.filter((menu) => menu.isTop),
    ),
    ...own,
  ];
}
