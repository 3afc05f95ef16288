import { type Environment, hostsOf, webHost } from './environments';
import { hostAddress, publicAddress, readSettings, setting } from './settings';

/** The app's id on the e-learning platform. */
export const schoolAppId = setting('schoolAppId', 'delvarine');

/** Base addresses by name. One that the environment has no server for is undefined. */
export function buildBaseUrls(environment: Environment) {
  const hosts = hostsOf(environment);
  // Forms and messages carry the addresses of uploaded files to people elsewhere.
  const fileHosts = hostsOf(environment, publicAddress);
  const web = webHost();
  const schoolOrganisation = setting('schoolOrganisation', '1');
  const processListReport = setting('processListReport', 'process-list');
  const formReport = setting('formReport', 'dezi.frm');
  const isLive = environment === 'PROD' || environment === 'UAT';
  const under = (host: string | undefined, path: string) => (host === undefined ? undefined : host + path);

  const TRPlatApi = hosts.TRPlatApi;
  const TROfficeApi = hosts.TROfficeApi;
  const BrantelGroupWebApi = hosts.BrantelGroupWebApi;
  const projectServer = isLive ? hosts.MoaWebApi : `${hosts.WXTEST10086}OmbrixWebApi/`;
  const GetOldPlatTicket = `${BrantelGroupWebApi}passport/`;

  return {
    TRPlatApi,
    TROfficeApi,
    TRPacApi: hosts.TRPacApi,
    MoaPublicHostApi: hosts.MoaPublicHost,
    BrantelGroupWebApi,
    BrantelGroupWebApi2: hosts.BrantelGroupWebApi2,
    BrantelGroupWebApp: hosts.BrantelGroupWebApp,

    BrantelCookieDomain: web.domain,
    // Pages put it before the paths of pictures on that host, which the page reaches under the host's own address.
    BrantelCookieOrigin: hostAddress('BrantelGroupWebApp'),
    BrantelCookieOfficeDomain: web.domain,
    BrantelCookieOfficeOrigin: web.origin,
    BrantelCookieShareDomain: web.domain,
    BrantelCookieShareOrigin: web.origin,
    BrantelCookieSharePath: isLive ? 'OmbrixWebApp' : '/MobileBusiness',

    VoVizIz: hosts.VoVizIz,
    CheckRoomURL: BrantelGroupWebApi,
    MainUrl: TROfficeApi,
    AddressBookUrl: `${TROfficeApi}AddressBook/`,
    NotificationUrl: `${TROfficeApi}Notification/`,
    ManagementReportUrl: `${TROfficeApi}ManagementReport/`,
    ImportantDocumentUrl: `${TROfficeApi}Notification/`,
    BusinessCard: `${TROfficeApi}BusinessCard/`,
    HeadPortraitURLs: `${TROfficeApi}UserHeadPhoto/`,
    MyInvoiceUrl: `${TROfficeApi}Invoice/`,
    Vote: `${TROfficeApi}Vote/`,
    meetingOrg: `${TROfficeApi}Meeting/Index`,
    projectSetPushTimeUrl: `${TROfficeApi}ProjectDayReport/StartPush`,
    IMUrl: isLive ? undefined : TRPlatApi,
    Logistics: `${isLive ? hosts.LogisticsApi : TRPlatApi}Logistics/`,
    FileUploadURL: `${TRPlatApi}FileUploadService/api/upload`,
    FileDownloadURL: `${fileHosts.TRPlatApi}FileDownService/down/file?parment=`,
    fileDownloadURLNew: isLive ? `${fileHosts.MobileManage}FileDownService/down/file?parment=` : undefined,

    Email: hosts.Email,
    EmailIndex: under(hosts.Email, 'mobilewebapp/webmail/index.html'),
    EditEmail: under(hosts.Email, 'mobilewebapp/webmail/edit.html#'),
    DomainEmail: hosts.Email && web.domain,
    EnterPriseEmail: `${TRPlatApi}OAuthServices/api/Email/EncryptStr`,

    PreValidateUrl: under(hosts.MOA10086, 'HouseAcceptance/'),
    ExecutivesWeeklyUrl: `${projectServer}SecretaryServiceApi/WorkWrite/`,
    ProjectAcceptance: `${projectServer}ImplementWebApi/AcceptanceApi/`,
    ProjectReportUrl: `${BrantelGroupWebApi}Capital/establishmentRecordMobile/`,
    ExecutiveUrl: `${BrantelGroupWebApi}${isLive ? 'sealNew' : 'SealNew'}/WorkStatisticsService/`,
    SealApplicationUrl: `${BrantelGroupWebApi}SealNew/SealStampService/`,
    sealCheckOut: `${BrantelGroupWebApi}SealNew/SealBorrowMobile/`,
    SealApplicationUrlNew: `${BrantelGroupWebApi}SealNew/MobileAppJobService/`,
    SingReport: `${BrantelGroupWebApi}JobApplication/MobileAppService/`,
    SingReportSeal: `${BrantelGroupWebApi}JobApplication/SealStampMoreHelper/`,
    SignReportUploadService: fileHosts.TRPlatApi,
    TravelApply: `${BrantelGroupWebApi}OfficeSpace/BusinessTripService/`,
    TravelRuleUrl: hosts.TraveRuleWeb,
    BusinessTitle: `${BrantelGroupWebApi}ProjectPersonalConfig/CommonExterior/`,
    GetOldPlatTicket,
    FlowWaitListURL: (isLive ? hosts.WORKFLOW : hosts.DEVELOPTEST)!,
    WorkReport: `${TROfficeApi}WorkReport/`,
    XZLInfoShare: hosts.XZL,
    BusinessShare: hosts.BusinessShare,
    MarketReport: `${hosts.MarketReport}SaleV2Reports/DailyMoblie/api/`,
    MarketDailyReport: `${hosts.MarketDailyReport}SaleV2Reports/DailyMoblie/api/`,
    projectDailyData: hosts.ProjectDaily,
    ComplainManage: `${BrantelGroupWebApi}ComplaintManage/`,
    PlatformMessageDetail: `${TROfficeApi}MessagePush/`,
    Manual: `${TROfficeApi}Manual/`,
    ContactsLabel: `${TROfficeApi}ContactsLabel`,
    ViewCreation: hosts.ViewCreation,
    TavrinShare: hosts.TavrinShare,
    DeliveryBuild: `${BrantelGroupWebApi}DeliveryRectification/AcceptanceHousingApi/`,
    DeliveryBuildImage: isLive ? hosts.WXTEST10086 : hosts.DeliveryBuildImageHost,
    SupplyInvestment: `${hosts.SupplyDomain}SupplierV2/SupplierInspectForMobile/`,
    Questionnaire: `${BrantelGroupWebApi}Questionnaire/`,
    CapitalInfoChart: `${hosts.CapitalInfoChart}capital-mobile/`,
    healthCare: `${TROfficeApi}PhysicalExamination/GetFescoUrl`,

    SchoolWebUrlNEW: `${hosts.School}/basic-api/wechat/open/delvarine/user/authorize?userToken=`,
    SchoolWebRedirectUrl: `${hosts.School}/org.html?id=${schoolOrganisation}&app=${schoolAppId}`,
    SchoolCourseRedirectUrl: `${encodeURIComponent(`${hosts.School}/courseList.html`)}&appid=${schoolAppId}`,
    BIManageUrl: `${hosts.ReportServer}/BIReport/decision/url/mobile#/directory`,
    ProcessListUrl: `${hosts.ReportServer}/BIReport/decision/url/mobile/bi/view?id=${processListReport}`,
    FineReport: `${hosts.ReportServer}/FineReport/decision`,
    DavoZerovIvuvo: `${hosts.ReportServer}/FineReport/ReportServer/view/form?viewlet=${formReport}&op=h5`,
    CapitalInfoChartWeb: `${hosts.CapitalWeb}${isLive ? '/OmbrixWebApp/capital' : '/MobileBusiness/capital'}`,
    ChengjianWeb: `${hosts.CapitalWeb}${isLive ? '/capital/chengjian/#/search' : '/chengjian/#/search'}`,
    projectManagement: `${hosts.ProjectWeb}/OmbrixWebApp/capital-mobile-app/#/project`,
    FundManagement: `${hosts.FundWeb}${isLive ? '/OmbrixWebApp/' : '/MobileBusiness/'}`,
    invoiceBaiWangWeb: `${hosts.InvoiceWeb}/front/auth/app?displayName=`,
    NetworkDisk: `${hosts.NetworkDisk}custom-sso-token/tokensso/mdfivelogin${isLive ? '/' : ''}`,
    OnlineDiskOld: hosts.OnlineDiskOld,
    OnlineDisk: hosts.OnlineDisk,
  };
}

export type BaseUrls = Readonly<ReturnType<typeof buildBaseUrls>>;

export const baseUrls: BaseUrls = Object.freeze(buildBaseUrls(readSettings().environment));
