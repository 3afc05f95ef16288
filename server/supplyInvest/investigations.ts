/*
 * Creates the investigations that a user finds on the first call and hands back the same ones
 * afterwards. Text tables with one supplier per line are split into nested records, from
 * investigationsOf through investigationOf down to industryOf. Passing a sample function turns the
 * same structure into a finished investigation with pictures and comments; without it the forms
 * stay blank. The stored objects are returned themselves, not copies, so a change made by a caller
 * lasts.
 */
import { randomUUID } from 'node:crypto';
import type { Call } from '../types';
import { type Drawing, type Picture, samplePictures } from './pictures';

/**
 * The categories are written into the tables below when the module loads, so they must be defined
 * first. They may contain neither a space nor a bar, as both are separators there.
 */
const WORKS = '工程类';
export const SERVICES = '服务类';
export const GOODS = '货物类';

type Fields = Record<string, any>;

/**
 * The forms bring many more fields, which pass through untyped; the code identifies an entry, and
 * contractName links a visit to its contract.
 */
export interface Entry extends Fields {
  achievementCode: string;
  contractName?: string;
}

export interface Industry {
  industryName: string;
  industryCode: string;
  type: string;
  constructionAchievements: Entry[];
  completeAchievements: Entry[];
  constructionVisits: Entry[];
  completeVisits: Entry[];
  factory: Fields;
  evaluation: Fields;
}

/**
 * investedAddress may be empty while the investigation is open. isDone closes it to changes and
 * decides which list shows it.
 */
export interface Investigation {
  code: string;
  name: string;
  state: string;
  time: string;
  isDone: boolean;
  mainlyDutyMan: string;
  investedPeoples: string;
  investedAddress: string;
  supplier: Fields;
  industries: Industry[];
}

export const newEntry = (): Entry => ({ achievementCode: randomUUID(), contractName: '' });

/** Supplier, place, then each industry with its category. */
const pending = `浙江砺川幕墙工程有限公司||幕墙工程 ${WORKS}
杭州澄屿景观园林有限公司|杭州市余杭区良渚街道古墩路1899号|园林景观工程 ${WORKS}|苗木供应 ${GOODS}
苏州禾木定制家居有限公司||户内门及橱柜 ${GOODS}
上海衡知工程咨询有限公司|上海市杨浦区国权北路1688弄12号|工程造价咨询 ${SERVICES}`;

/**
 * The line break separates suppliers, so indenting a line would put the spaces into the supplier's
 * name.
 */
const processed = `宁波海朔机电安装有限公司|宁波市鄞州区启明路818号|机电安装工程 ${WORKS}
佛山昱成陶瓷有限公司|佛山市禅城区南庄镇石南大道66号|墙地砖 ${GOODS}
杭州筑知建筑设计有限公司|杭州市西湖区转塘街道创意路1号|建筑设计 ${SERVICES}
江苏立峻建设有限公司|南京市江宁区将军大道528号|土建总包工程 ${WORKS}|混凝土预制构件 ${GOODS}
绍兴越澜防水工程有限公司|绍兴市越城区平江路683号|防水工程 ${WORKS}
嘉兴暖屋地暖科技有限公司|嘉兴市秀洲区康和路1288号|地暖设备 ${GOODS}
合肥徽筑装饰工程有限公司|合肥市蜀山区望江西路800号|精装修工程 ${WORKS}
温州瓯光照明有限公司|温州市龙湾区机场大道2101号|室外灯具 ${GOODS}
上海析图工程检测有限公司|上海市嘉定区安亭镇墨玉路185号|第三方实测实量 ${SERVICES}
湖州木禾门业有限公司|湖州市南浔区适园东路299号|入户门 ${GOODS}
无锡锡盾消防工程有限公司|无锡市新吴区珠江路51号|消防工程 ${WORKS}
台州铭固电梯服务有限公司|台州市椒江区经中路729号|电梯维保 ${SERVICES}`;

/**
 * The person in charge stands before the space, the others after it as one text joined by 、.
 */
const teams = [
  '沈嘉禾 陆明远、蒋思齐、唐若川',
  '韩立群 沈嘉禾、许知行',
  '方伟民 陆明远、许知行、叶清、蒋思齐',
];

type Sample = (drawing: Drawing) => Picture;

function industryOf(line: string, sample?: Sample): Industry {
  const [industryName, type] = line.split(' ');
  // Works start with two construction contracts, the other categories with one. The remaining
  // lists start with one blank entry, so a form has something to show.
  const blank = {
    industryName,
    industryCode: randomUUID(),
    type,
    constructionAchievements: type === WORKS ? [newEntry(), newEntry()] : [newEntry()],
    completeAchievements: [newEntry()],
    constructionVisits: [newEntry()],
    completeVisits: [newEntry()],
    factory: {},
    evaluation: {},
  };
  if (!sample) return blank;
  // The position picks the project and the sums: at 1 gives 澜悦里 and a price of 860 + 345 = 1205.
  // It must stay within 0 to 2, because there are three names.
  const contract = (entry: Entry, at: number, stage: string): Entry => ({
    ...entry,
    contractName: `${['望潮府二期', '澜悦里', '云栖谷一期'][at]}${industryName}合同`,
    projectName: `${['望潮府', '澜悦里', '云栖谷'][at]}${stage}`,
    contractTotalPrice: String(860 + at * 345),
    projectScale: String(8.6 + at * 2.1),
    contractCover: [sample('cover')],
    contractSealPics: [sample('seal')],
  });
  // contractName comes after the spread so that it replaces the empty name of the blank entry. It
  // is the link by which a contract in use is recognised.
  const visit = (entry: Entry, contractName?: string): Entry => ({
    ...entry,
    contractName,
    fullScenePics: [sample('site'), sample('site')],
    kpiDetailPICS: [sample('site')],
    kpiDetailBadPICS: [],
    kpiWorkingPics: [sample('papers')],
    kpiInvestWorkingTogetherPics: [sample('group')],
  });
  // Contracts are completed before the visits, which take their names from the first contract of
  // each list.
  const building = blank.constructionAchievements.map((entry, at) => contract(entry, at, '在建标段'));
  const built = blank.completeAchievements.map((entry) => ({
    ...contract(entry, 2, '已交付标段'),
    firstCooperationAgreement: {
      cooperationAgreementCoverPics: [sample('cover')],
      cooperationAgreementSealPics: [sample('seal')],
    },
    topThirtyEnterpriseIntroduction: '岚峰、澄海置业、恒越地产',
  }));
  return {
    ...blank,
    constructionAchievements: building,
    completeAchievements: built,
    constructionVisits: [visit(blank.constructionVisits[0], building[0].contractName)],
    completeVisits: [visit(blank.completeVisits[0], built[0].contractName)],
    factory: {
      investScenesPics: [sample('papers')],
      workingScenesPics: [sample('factory')],
      produceMachinesPics: [sample('machines')],
      producingPics: [sample('machines')],
      storehousePics: [sample('storehouse')],
      materialRoomPics: [sample('storehouse')],
      otherPics: [],
    },
    evaluation: {
      constructionKPIComment: '现场管理有序，样板先行，工序交接记录完整；局部成品保护需加强。',
      completeKPIComment: '交付两年以上项目观感良好，维修响应及时，未见系统性质量缺陷。',
      investResult: '综合实力满足集团入库要求，建议列为合格供应商，首个项目由区域工程部重点跟踪。',
    },
  };
}

function supplierOf(sample: Sample) {
  return {
    companyLogoPics: [sample('company')],
    companyEnvPics: [sample('office')],
    businessLicensePics: [sample('licence')],
    workPics: [sample('papers')],
    communicatePics: [sample('talk')],
    groupPics: [sample('group')],
    certificatePics: [sample('certificate')],
    safetyProductionPermit: [sample('permit')],
  };
}

function investigationOf(line: string, at: number, time: Date, sample?: Sample): Investigation {
  // Everything after the second bar is an industry, so a supplier can have several. Two bars in a
  // row give an empty address.
  const [name, investedAddress, ...industries] = line.split('|');
  // The teams repeat: the fifth line, at 4, gets teams[1] again.
  const [mainlyDutyMan, investedPeoples] = teams[at % teams.length].split(' ');
  return {
    code: randomUUID(),
    name,
    state: at ? '考察中' : '待考察',
    time: time.toISOString(),
    isDone: !!sample,
    mainlyDutyMan,
    investedPeoples,
    investedAddress,
    supplier: sample ? supplierOf(sample) : {},
    industries: industries.map((each) => industryOf(each, sample)),
  };
}

const DAY = 24 * 60 * 60 * 1000;

/** Everybody who may investigate has some of their own. */
export function investigationsOf(call: Call): Investigation[] {
  const { world, user } = call;
  const all = world.slice('supplyInvest', () => new Map<string, Investigation[]>());
  const own = all.get(user!.id);
  // Without this return each call would make new random codes, and a code handed out before would
  // no longer be found.
  if (own) return own;
  // One function serves all the finished suppliers, so the picture numbers run on from one to the
  // next.
  const sample = samplePictures(call);
  // The extra 3.4e7 ms is about nine and a half hours, so even zero days lies in the past.
  const before = (days: number) => new Date(world.now().getTime() - days * DAY - 3.4e7);
  // Pending ones are 0 to 6 days old, two days apart; finished ones go from 12 days back to 12 +
  // 11 * 9 = 111. The list therefore runs from newest to oldest.
  const made = [
    ...pending.split('\n').map((line, at) => investigationOf(line, at, before(at * 2))),
    ...processed.split('\n').map((line, at) => investigationOf(line, at, before(12 + at * 9), sample)),
  ];
  all.set(user!.id, made);
  return made;
}
