import dayjs from 'dayjs';
import type { Account, World } from '../types';

interface Task {
  code: string;
  complainType: number;
  categoryCode: string;
  describeCode: string;
  spaces: { name: string; code: string }[];
  problemCategory: string;
  problemDescribe: string;
  remarks: string;
  isDispatch: boolean;
  handleState: number;
}

interface SubProcess {
  code: string;
  state: number;
  taskType: number;
  assignPersonnelName: string;
  startTime: string;
  assignCompletionTime: string;
  finishTime: string;
}

export interface Complaint {
  code: string;
  jobNumber: string;
  problemNo: string;
  houseType: number;
  sourceType: number;
  projectName: string;
  stageName: string;
  buildingName: string;
  houseNo: string;
  contactName: string;
  /** In the customer's own words. */
  demand: string;
  creator: string;
  receiveDate: string;
  /** 0 untreated, 1 in work. */
  stage: number;
  isValid: boolean;
  tasks: Task[];
  processes: SubProcess[];
}

const contacts = '陈女士 周先生 刘女士 赵先生 钱女士 孙先生 吴女士 郑先生 冯女士 蒋先生'.split(' ');
const creators = ['客服中心 何静', '客服中心 丁一舟', '望潮府客服 姜小满'];

/** By class of task as the complaints number them; 0 is that of offices and shops. */
const tasks: Omit<Task, 'code' | 'complainType' | 'handleState'>[] = [
  {
    categoryCode: 'PC2',
    describeCode: 'PC3',
    spaces: [],
    problemCategory: '制冷不足',
    problemDescribe: '夏季高峰温度偏高',
    remarks: '下午三点后办公区 28 度以上',
    isDispatch: true,
  },
  {
    categoryCode: 'PQ2',
    describeCode: 'PQ3',
    spaces: [{ name: '客厅', code: 'SP2' }],
    problemCategory: '外墙渗漏',
    problemDescribe: '窗边渗水',
    remarks: '雨后客厅窗边墙面有水迹，业主希望三天内处理',
    isDispatch: true,
  },
  {
    categoryCode: 'PS5',
    describeCode: '',
    spaces: [],
    problemCategory: '响应超时',
    problemDescribe: '',
    remarks: '报修两天后仍无人联系',
    isDispatch: false,
  },
  {
    categoryCode: 'PD2',
    describeCode: '',
    spaces: [{ name: '地下车库', code: 'SP12' }],
    problemCategory: '车位配比',
    problemDescribe: '',
    remarks: '晚上七点后地下车库没有空位',
    isDispatch: false,
  },
];
const taskOf = (complaint: string, complainType: number, at = 1): Task => ({
  ...tasks[complainType],
  code: `${complaint}-T${at}`,
  complainType,
  handleState: at > 1 ? 1 : 0,
});

function make(world: World, at: number, stage: number): Complaint {
  const code = `TS${stage}${String(at + 1).padStart(3, '0')}`;
  const received = dayjs(world.now()).subtract(at * 7 + 2 + stage * 53, 'hour');
  const isCommercial = at % 6 === 3;
  const isNotOnline = at % 6 === 4;
  const time = (date: dayjs.Dayjs) => date.format('YYYY-MM-DD HH:mm:ss');
  const hasTask = at % 3 === 0 || stage === 1;
  const complainType = isCommercial ? 0 : 1 + (Math.floor(at / 6) % 3);
  return {
    code,
    jobNumber: at % 5 === 2 ? '' : `GD${received.format('YYMMDD')}${String(at + 1).padStart(3, '0')}`,
    problemNo: `WT${code}`,
    houseType: isCommercial ? 0 : 1,
    // The last one in work can only be assigned here.
    sourceType: isNotOnline ? 2 : stage === 1 && at === 7 ? 0 : 1,
    projectName: isCommercial ? '滨江中心' : isNotOnline ? '云栖里' : '望潮府',
    stageName: isCommercial ? 'A座' : '一期',
    buildingName: `${1 + (at % 8) + 8 * stage}幢`,
    houseNo: `${3 + (at % 15)}0${1 + (at % 4)}室`,
    contactName: contacts[at % contacts.length],
    demand: hasTask ? tasks[complainType].remarks : '希望尽快有人联系并上门查看。',
    creator: creators[at % creators.length],
    receiveDate: time(received),
    stage,
    isValid: true,
    tasks: hasTask
      ? [
          taskOf(code, complainType),
          // One that somebody has dealt with already.
          ...(isNotOnline ? [taskOf(code, 2, 2)] : []),
        ]
      : [],
    processes:
      stage === 1
        ? [
            {
              code: `${code}-S1`,
              state: at % 2,
              taskType: complainType > 1 ? 0 : 1,
              assignPersonnelName: '方伟民',
              startTime: time(received.add(1, 'hour')),
              assignCompletionTime: time(received.add(3, 'day')),
              finishTime: at % 2 ? time(received.add(1, 'day')) : '',
            },
          ]
        : [],
  };
}

/** Those that reach the user, the newest first. */
export function complaintsOf(world: World, { id }: Account) {
  const all = world.slice('complaints', () => new Map<string, Complaint[]>());
  const known = all.get(id) ?? [
    ...Array.from({ length: 25 }, (_, at) => make(world, at, 0)),
    ...Array.from({ length: 8 }, (_, at) => make(world, at, 1)),
  ];
  all.set(id, known);
  return known;
}

export const detailOf = ({ tasks, processes, isValid }: Complaint) => ({
  taskCollection: tasks.map(({ spaces, categoryCode: _, describeCode: __, ...task }) => ({
    ...task,
    spaceLayout: spaces.map(({ name }) => `${name};`).join(''),
  })),
  subProcessCollection: processes,
  subProcessCount: processes.length,
  goingSubProcessCount: processes.filter(({ state }) => state === 0).length,
  isValidComplaint: isValid,
});
