/*
 * Makes the units that a user has to check, the trees of places, problems and projects to choose
 * from, and the two shapes in which units are sent out. unitsOf builds a user's units at the first
 * request and hands out the same objects from then on. Callers write results straight into those
 * objects, which is how a submission is remembered, while rowOf and downloadOf only read them.
 */
import dayjs from 'dayjs';
import { problemPicture } from '../deliveryCheckRoom/pictures';
import type { Account, World } from '../types';

export interface Question {
  code: string;
  acceptanceCategory: string;
  spaceLayoutName: string;
  spaceLayoutCode: string;
  engineeringCategoryName: string;
  engineeringCategoryCode: string;
  questionDescName: string;
  questionDescCode: string;
  remarks: string;
  positionClassUrl: string;
  detailsClassUrl: string;
  enclosure: object[];
  problemState: string;
  /**
   * Leaves room for the rectification fields, which sampleQuestion adds and a re-check overwrites.
   */
  [field: string]: unknown;
}

export interface Unit {
  code: string;
  houseCode: string;
  /**
   * 0 is a check before the handover, 1 one at the handover; the download puts them in separate
   * lists.
   */
  checkType: 0 | 1;
  isRecheck: boolean;
  isDone: boolean;
  projectCode: string;
  stageAreaCode: string;
  buildingCode: string;
  /**
   * Spread as it is into the download, so a field added here reaches the phone without further
   * changes.
   */
  info: Record<string, any>;
  questions: Question[];
  /**
   * Problems found during a re-check; questions keeps the earlier ones.
   */
  added: Question[];
}

/**
 * Has to stay equal to the path of the GetFile route, or stored addresses lead nowhere.
 */
const PICTURES = '/OmbrixWebApi/DeliveryRectification/FileAcceptance/GetFile?id=';
export const pictureAddress = (id: string) => `${PICTURES}${id}`;

const space = (title: string, code: string, child: object[] = []) => ({ title, code, child });
export const spaceTree = [
  space('套内', 'BS1', [
    space('客厅', 'BS11'),
    space('主卧', 'BS12', [space('飘窗', 'BS121'), space('主卫', 'BS122')]),
    space('厨房', 'BS13'),
    space('阳台', 'BS14'),
  ]),
  space('套外', 'BS2', [space('电梯厅', 'BS21'), space('设备平台', 'BS22')]),
];

/**
 * Numbers the problems from 1 under the code of the item: 空鼓 开裂 色差 in BI1 become BI1D1, BI1D2 and
 * BI1D3. Splitting an empty text gives one empty string, which the filter drops, so groups get an
 * empty list. A problem put in front of others shifts their codes.
 */
const item = (title: string, code: string, problems: string, child: object[] = []) => ({
  title,
  code,
  child,
  isHaveLeaf: child.length > 0,
  describe: problems
    .split(' ')
    .filter(Boolean)
    .map((name, at) => ({ title: name, code: `${code}D${at + 1}` })),
});
export const problemTree = [
  item('墙面', 'BI1', '空鼓 开裂 色差'),
  item('地面', 'BI2', '', [
    item('瓷砖', 'BI21', '空鼓 崩边 缝隙不均'),
    item('木地板', 'BI22', '起拱 划痕 异响'),
  ]),
  item('门窗', 'BI3', '', [
    item('铝合金窗', 'BI31', '渗水 开启不畅'),
    item('入户门', 'BI32', '门扇变形 门锁松动'),
  ]),
];

/**
 * The generated units all belong to P1 and repeat its stage and building codes, so a changed code
 * here must be changed in make too. Filtering by P2 finds nothing.
 */
export const projectTree = [
  {
    projectName: '望潮府',
    projectCode: 'P1',
    sageArealist: ['一期', '二期'].map((stageAreaName, at) => ({
      stageAreaName,
      stageAreaCode: `A${at + 1}`,
      logicLists: [1, 2].map((number) => ({
        saleBuildingName: `${number}号楼`,
        actualBuildingName: `${number}幢`,
        buildingCode: `A${at + 1}B${number}`,
      })),
    })),
  },
  {
    projectName: '云栖里',
    projectCode: 'P2',
    sageArealist: [{ stageAreaName: '一期', stageAreaCode: 'A3', logicLists: [] }],
  },
];

function sampleQuestion(world: World, code: string, at: number): Question {
  // Even positions take the first row and odd ones the second. The codes are copies of those in
  // problemTree and spaceTree and have to follow them.
  const [category, description, place] = [
    ['墙面 BI1', '开裂 BI1D2', '套内-客厅 BS11'],
    ['瓷砖 BI21', '空鼓 BI21D1', '套内-厨房 BS13'],
  ][at % 2].map((pair) => pair.split(' '));
  // Making a question also stores its two drawings. Their ids depend only on the problem and the
  // kind of view, so further questions overwrite the same files instead of adding more.
  return {
    code: `${code}-Q${at + 1}`,
    acceptanceCategory: '房屋',
    spaceLayoutName: place[0],
    spaceLayoutCode: place[1],
    engineeringCategoryName: category[0],
    engineeringCategoryCode: category[1],
    questionDescName: `${description[0]},`,
    questionDescCode: `${description[1]},`,
    remarks: at % 2 ? '靠近推拉门两块' : '窗边约 40 厘米',
    positionClassUrl: pictureAddress(problemPicture(world, description[0], false)),
    detailsClassUrl: pictureAddress(problemPicture(world, description[0], true)),
    enclosure: [],
    problemState: '',
    rectificationSuggest: '铲除松动部分后重新施工',
    rectificationRepairUnitName: '恒筑工程',
    rectificationBillDate: dayjs(world.now()).subtract(9, 'day').format('YYYY-MM-DD'),
    rectificationRequirementCompleteDate: dayjs(world.now()).subtract(2, 'day').format('YYYY-MM-DD'),
  };
}

const owners = '周启明 许文琳 何嘉树 沈若云 高一帆 唐晓棠 罗景行 梁书慧'.split(' ');

/**
 * Derives all variety from the position, so the same arguments give the same unit on the same day.
 */
function make(world: World, { id }: Account, at: number, isRecheck: boolean, isDone: boolean): Unit {
  // Each third unit is checked before the handover: positions 2, 5, 8 and so on.
  const checkType = (at % 3 === 2 ? 0 : 1) as 0 | 1;
  const isSecond = at % 5 === 4;
  const building = 1 + (at % 2);
  // Position 0 gives 201室 and position 1 gives 302室; done units start at 1601室 and so stay apart
  // from the open ones.
  const number = `${at + (isDone ? 16 : 2)}0${1 + (at % 2)}室`;
  // Prefix and D keep the codes of a user's four lists apart, as in CK…1, CKD…1, RC…1 and RCD…1.
  // House codes do repeat between checks and re-checks, so a house code alone does not identify a
  // unit.
  const code = `${isRecheck ? 'RC' : 'CK'}${isDone ? 'D' : ''}${id.slice(0, 4)}${at + 1}`;
  const lately = dayjs(world.now()).subtract(3, 'day').format('YYYY-MM-DD');
  const repaired = {
    problemState: '5',
    rectificationDate: lately,
    rectificationActualCompleteDate: lately,
    rectificationRepeatDescribe: '已修补平整，无色差',
  };
  // An open first check starts without questions, because the inspector is the one who finds them.
  const questions = isRecheck || isDone ? [0, 1].map((each) => sampleQuestion(world, code, each)) : [];
  return {
    code,
    houseCode: `BH${isDone ? 'D' : ''}${at + 1}`,
    checkType,
    isRecheck,
    isDone,
    projectCode: 'P1',
    stageAreaCode: isSecond ? 'A2' : 'A1',
    buildingCode: `${isSecond ? 'A2' : 'A1'}B${building}`,
    questions: isDone && isRecheck ? questions.map((each) => ({ ...each, ...repaired })) : questions,
    added: [],
    info: {
      projectName: '望潮府',
      stageAreaName: isSecond ? '二期' : '一期',
      actualHouseName: `望潮府${building}幢1单元${number}`,
      saleHouseName: `${building}号楼1单元${number}`,
      deliveryStandardName: at % 4 === 3 ? '毛坯' : '精装',
      customerTypeName: '业主',
      houseStyleName: 'B2',
      structureName: '三室两厅',
      ownerName: owners[at % owners.length],
      acceptanceDate: isDone ? lately : '0001-01-01T00:00:00',
      attorney:
        at % 2 === 0
          ? [
              {
                name: '周清和',
                withOwnerRelationshipName: '子女',
                credentialsTypeName: '身份证',
                credentialsNumber: '3301**********0021',
                entrustItemCodeString: '验房、收房',
              },
            ]
          : [],
      ...(isDone && { waterMeter: '12', electricMeter: '88', gasMeter: '3', isAgreeAcceptanceName: '1' }),
      ...(isDone && { actualAcceptanceDate: lately }),
    },
  };
}

export function unitsOf(world: World, user: Account) {
  // The map is keyed by user, so what one user submits does not change the units of another.
  const all = world.slice('deliveredUnits', () => new Map<string, Unit[]>());
  const list = (count: number, isRecheck: boolean, isDone: boolean) =>
    Array.from({ length: count }, (_, at) => make(world, user, at, isRecheck, isDone));
  // Runs once per user, which also fixes the sample dates at the time of that first request. The
  // result is 23 units: 18 to do and 5 done.
  const known = all.get(user.id) ?? [
    ...list(14, false, false),
    ...list(4, true, false),
    ...list(3, false, true),
    ...list(2, true, true),
  ];
  all.set(user.id, known);
  return known;
}

/**
 * Leaves out the questions and the full info to keep a row small, and turns isDone into a
 * checkState of 1 or 0.
 */
export const rowOf = ({ info, questions: _, added: __, isRecheck: ___, isDone, ...unit }: Unit) => ({
  ...unit,
  checkState: isDone ? 1 : 0,
  projectName: info.projectName,
  stageAreaName: info.stageAreaName,
  actualHouseName: info.actualHouseName,
  saleHouseName: info.saleHouseName,
});

/** A unit as a phone stores it. */
export function downloadOf({ code, checkType, houseCode, projectCode, stageAreaCode, ...unit }: Unit) {
  const record = {
    ...unit.info,
    houseCode,
    projectCode,
    stageAreaCode,
    questionList: unit.questions,
    add_questionList: unit.added,
  };
  // Both names hold the same record, so checks and re-checks can be downloaded in one shape.
  return { code, checkType, basisInfo: record, recheckInfo: record };
}
