import { hostAddress, readSettings } from './settings';

export type Environment = 'TEST' | 'UAT' | 'PROD' | 'DEV' | 'IP';

/** A path for all environments, or one for each; an environment that is not named has no such server. */
type HostPath = string | Partial<Record<Environment, string>>;

const in4 = (path: string) => ({ TEST: path, UAT: path, PROD: path, IP: path });

/** Servers of the group, and the path that the app's addresses begin with there. */
export const hostPaths = {
  TROfficeApi: {
    TEST: '/MobileBusiness/TavrinOfficeApi/',
    DEV: '/MobileBusiness/TavrinOfficeApi/',
    UAT: '/OmbrixWebApi/tavrinapi/',
    PROD: '/OmbrixWebApi/tavrinapi/',
    IP: '/TavrinOfficeApi/',
  },
  TRPlatApi: {
    TEST: '/MobileBusiness/',
    DEV: '/MobileBusiness/',
    UAT: '/MobileBusiness/',
    PROD: '/MobileBusiness/',
    IP: '/',
  },
  TRPacApi: '/MobileBusiness/',
  MoaPublicHost: '/MobileBusiness/MobileBusiness.CommonService/',
  LogisticsApi: { TEST: '/OmbrixWebApi/', UAT: '/OmbrixWebApi/', PROD: '/OmbrixWebApi/' },
  BrantelGroupWebApi: '/OmbrixWebApi/',
  BrantelGroupWebApi2: '/OmbrixWebApi/',
  BrantelGroupWebApp: '/OmbrixWebApp/',
  MoaWebApi: '/OmbrixWebApi/',
  WXTEST10086: '/',
  DEVELOPTEST: { TEST: '/', DEV: '/', IP: '/' },
  WORKFLOW: { UAT: '/', PROD: '/' },
  Email: in4('/'),
  MOA10086: in4('/MobileWebApp/'),
  XZL: '/auth.jsp',
  BusinessShare: '/api/',
  VoVizIz: { TEST: '/qpi/', DEV: '/qpi/', IP: '/qpi/', UAT: '/yjqapp/', PROD: '/yjqapp/' },
  MarketReport: '/OmbrixWebApi/',
  MarketDailyReport: '/OmbrixWebApi/',
  ViewCreation: in4('/mobile'),
  TavrinShare: {
    TEST: '/MobileBusiness/TavrinShare/index.html',
    PROD: '/OmbrixWebApp/TavrinShare/index.html',
  },
  DeliveryBuildImageHost: '',
  SupplyDomain: '/OmbrixWebApi/',
  CapitalInfoChart: '/OmbrixWebApi/',
  NetworkDisk: '/',
  TraveRuleWeb: {
    TEST: '/MobileBusiness/TavrinOffice/',
    UAT: '/MobileBusiness/TavrinOffice/',
    DEV: '/MobileBusiness/TavrinOffice/',
    PROD: '/OmbrixWebApp/TavrinOffice/',
    IP: '/OmbrixWebApp/TavrinOffice/',
  },

  /** The e-learning platform, and the college's own learning site. */
  School: '',
  LearningSite: '/',
  /** Server of the BI and form reports. */
  ReportServer: '',
  CapitalWeb: '',
  FundWeb: '',
  ProjectWeb: '',
  InvoiceWeb: '',
  OnlineDiskOld: '/custom-interfaces/',
  OnlineDisk: '/yunpan/',
  MobileManage: '/MobileBusiness/',
  ProjectDaily: '/',
} satisfies Record<string, HostPath>;

type HostKey = keyof typeof hostPaths;
type Hosts = {
  [K in HostKey]: (typeof hostPaths)[K] extends string | Record<Environment, string>
    ? string
    : string | undefined;
};

export function hostsOf(environment: Environment, address = hostAddress): Hosts {
  const hosts: Record<string, string | undefined> = {};
  for (const [key, paths] of Object.entries<HostPath>(hostPaths)) {
    const path = typeof paths === 'string' ? paths : paths[environment];
    hosts[key] = path === undefined ? undefined : address(key) + path;
  }
  return hosts as Hosts;
}

/** Web pages, and so their cookies, live on an origin of their own. */
export function webHost() {
  const origin = readSettings().webOrigin;
  return { origin, domain: new URL(origin).hostname };
}
