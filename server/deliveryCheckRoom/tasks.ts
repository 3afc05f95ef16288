/*
 * Makes up the handover inspections that a user finds waiting and keeps them between calls.
 * tasksOf is the way in: for a user it has not met, it lets tasksFor build the list and stores it
 * under the user's id in a slice of the world. House, owner, problems and codes are all derived
 * from a running flat number, so a first inspection and a re-inspection with the same number
 * describe the same flat. itemOf then reshapes a stored problem for a re-inspection.
 */
import type { Account, World } from '../types';
import { checkItems, levelsOf, spaceLayouts } from './checkItems';
import { problemPicture } from './pictures';

export interface Problem {
  problemCode: string;
  problemReviewReinspectionState: string;
  remark: string;
  spaceLayCode: string;
  spaceLayName: string;
  acceptCode: string;
  checkRemark: string;
  imgList: { taskCode: string; fileCode: string; fileType: number }[];
  problemDescribeList: { code: string; name: string }[];
}

export interface InspectionTask {
  taskCode: string;
  isReview: boolean;
  /** Who inspects. */
  userId: string;
  houseCode: string;
  saleRecordCode: string;
  taskStatus: number;
  isFinished: boolean;
  problems: Problem[];
  /** The owner's signature of the first inspection, and the task that it belongs to. */
  signature?: string;
  workCode?: string;
  house: Record<string, string>;
}

const owners = '周启明 许文琳 何嘉树 沈若云 高一帆 唐晓棠 罗景行 梁书慧 彭思远 叶清和 魏子衿 江砚秋'.split(
  ' ',
);
const FLOORS = 12;

/**
 * The flat number alone decides the address, with twelve floors to a building starting at the
 * second. Number 27 gives building 1 + 2 = 3, floor 2 + 3 = 5 and door 2, because 27 is odd:
 * 3幢1单元502室.
 */
function houseOf(at: number) {
  const building = 1 + Math.floor(at / FLOORS);
  const floor = 2 + (at % FLOORS);
  const name = `${building}幢1单元${floor}0${1 + (at % 2)}室`;
  return {
    cityName: '杭州市',
    projectName: '望潮府',
    stageAreaName: '一期',
    forecastHouseName: name,
    actualHouseName: name,
    customerCode: `C${String(at + 1).padStart(4, '0')}`,
    customerName: owners[at % owners.length],
    propertyTypeCode: '1',
    propertyTypeName: at % 5 === 4 ? '洋房' : '高层住宅',
  };
}

function sampleProblem(world: World, taskCode: string, at: number): Problem {
  const [item, problem] = [
    ['CI01', '开裂'],
    ['CI03', '空鼓'],
    ['CI08', '渗水'],
  ][at % 3];
  // Steps through the first eleven rooms by three, so the problems 0 to 3 of one task fall on the
  // places 1, 4, 7 and 10 and do not share a room.
  const space = spaceLayouts.list_SpaceLayoutIn[(at * 3 + 1) % 11];
  // The item must exist in checkItems, otherwise taking it apart throws; its descriptions are
  // narrowed below to the one that the picture shows.
  const { list_ProblemDescribe } = checkItems.find(({ code }) => code === item)!;
  return {
    problemCode: `${taskCode}-P${at + 1}`,
    problemReviewReinspectionState: '',
    remark: '',
    spaceLayCode: space.code,
    spaceLayName: space.name,
    acceptCode: item,
    checkRemark: ['窗边约 40 厘米，已贴标记', '靠近门口两块', '雨后明显，需重新打胶'][at % 3],
    imgList: [1, 2].map((fileType) => ({
      taskCode,
      fileCode: problemPicture(world, problem, fileType === 2),
      fileType,
    })),
    problemDescribeList: list_ProblemDescribe.filter(({ name }) => name === problem),
  };
}

/**
 * Numbers 0 to 23 have an open first inspection and 24 to 35 a finished one.
 */
const CHECKS = 24;
const DONE = 12;
/** Flats that are looked at again; the first one is still to be inspected, too. */
const reviewed = [3, 24, 25, 26, 27];

function tasksFor(world: World, { id }: Account): InspectionTask[] {
  const make = (at: number, isReview: boolean, isFinished: boolean, ending = ''): InspectionTask => {
    const taskCode = `${isReview ? 'FY' : 'YF'}-${id.slice(0, 6)}-${at + 1}${ending}`;
    return {
      taskCode,
      isReview,
      userId: id,
      houseCode: `H${String(at + 1).padStart(3, '0')}`,
      saleRecordCode: `S${String(at + 1).padStart(3, '0')}`,
      taskStatus: !isFinished && at % 6 !== 5 ? 0 : 1,
      isFinished,
      problems: isReview
        ? Array.from({ length: 2 + (at % 3) }, (_, each) => sampleProblem(world, taskCode, each))
        : [],
      house: houseOf(at),
    };
  };
  // The task code is built from kind, user and flat number, so the second re-inspection of number
  // 27 needs its own ending to stay distinct. The last line covers the numbers 33 to 35, whose
  // first inspections are finished as well.
  return [
    ...Array.from({ length: CHECKS }, (_, at) => make(at, false, false)),
    ...reviewed.map((at) => make(at, true, false)),
    // It was returned for repair, while the first re-inspection is still open on the phone.
    make(27, true, false, '-2'),
    ...Array.from({ length: DONE }, (_, at) => make(CHECKS + at, false, true)),
    ...Array.from({ length: 3 }, (_, at) => make(CHECKS + DONE - 3 + at, true, true)),
  ];
}

export function tasksOf(world: World, user: Account) {
  const all = world.slice('inspectionTasks', () => new Map<string, InspectionTask[]>());
  // The stored array itself is handed out, so a change that a caller makes to a task is there on
  // the next call.
  const known = all.get(user.id) ?? tasksFor(world, user);
  all.set(user.id, known);
  return known;
}

/** A problem as a re-inspection gets it, with its check item by levels. */
export function itemOf({ acceptCode, ...problem }: Problem) {
  // An item with fewer than three levels leaves the deeper ones undefined; they go out as empty
  // text.
  const [first, second, third] = levelsOf(acceptCode);
  return {
    ...problem,
    firstAcceptCode: first?.code ?? '',
    firstAcceptName: first?.name ?? '',
    secondAcceptCode: second?.code ?? '',
    secondAcceptName: second?.name ?? '',
    thirdAcceptCode: third?.code ?? '',
    thirdAcceptName: third?.name ?? '',
  };
}
