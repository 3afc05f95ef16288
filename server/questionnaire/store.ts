import dayjs from 'dayjs';
import { type Employee, employeesOf, findEmployee } from '../company/employees';
import { organizationById, pathOf } from '../company/organizations';
import type { World } from '../types';
import { answersOf } from './answering';
import texts from './surveys.txt?raw';

export interface Option {
  code: string;
  title: string | null;
  sortNo: number;
  optionJMPTo: number | null;
  alloweFillIn: boolean;
  answerOption?: unknown;
  optionGapFilling?: string;
}

export interface Question {
  code: string;
  title: string;
  questionType: string;
  no: number;
  sortNo: number;
  atLeast: number | null;
  atMost: number | null;
  unconditionalJMP: boolean;
  unconditionalJMPTo: number;
  optionJMP: boolean;
  jumped?: boolean;
  options: Option[];
}

/** Who is to answer, or may look at the results. */
interface ScopeEntry {
  objectClass?: string;
  id: string;
  displayName?: string;
  isExcepted?: boolean;
}

interface Config {
  serialNumber: string;
  creator: string;
  creatorName: string;
  isStartTime: boolean;
  startTime: string;
  isEndTime: boolean;
  /** The day; the time of day stands beside it. */
  endTime: string | null;
  endHour: string | null;
  endMinute: string | null;
  publishScopeItemDefinitions: ScopeEntry[];
  publishScopeDefinitionCodes: string[];
  isShowProgressToQuestioner: boolean;
  resultAdmins: ScopeEntry[];
  isNoPublishScope: boolean;
  isAllowAnonymous: boolean;
}

/** 1 is being written, 2 runs, 3 pauses. */
export interface Questionnaire {
  serialNumber: string;
  /** Of its publication. */
  code: string;
  title: string;
  summary: string;
  type: string;
  status: number;
  questions: Question[];
  config: Config;
  answers: { userId: string; seconds: number; questions: Question[] }[];
}

const TIME = 'YYYY-MM-DDTHH:mm:ss';
const kinds: Record<string, string> = {
  单: '单选题',
  多: '多选题',
  填: '单项填空',
  量: '量表题',
  滚: '滚动条',
  页: '分页',
};
const consent = ['非常同意', '同意', '说不准', '不同意', '非常不同意'];

const option = (text: string, sortNo: number): Option => {
  const [title, target] = text.split('>');
  return {
    code: crypto.randomUUID(),
    title: title.replace('_', ''),
    sortNo,
    optionJMPTo: Number(target) || 0,
    alloweFillIn: title.endsWith('_'),
  };
};

function questionsIn(lines: string[]): Question[] {
  let no = 0;
  return lines.map((line, sortNo) => {
    const [head, ...rest] = line.split(' | ');
    const [kind, title = ''] = head.split(/ (.*)/);
    const [, name, least, most] = /^(\D+)(\d*)-?(\d*)$/.exec(kind)!;
    const questionType = kinds[name] ?? name;
    const points = Array.from({ length: Number(least) || 0 }, (_, at) => `${at + 1} 分`);
    const given = rest[0] === '@' ? consent : questionType === '量表题' ? points : rest;
    const options = given.length || questionType !== '单项填空' ? given : [''];
    if (questionType !== '分页') no += 1;
    return {
      code: crypto.randomUUID(),
      title: questionType === '分页' ? '' : `<p>${title}</p>`,
      questionType,
      no,
      sortNo,
      atLeast: most ? Number(least) : null,
      atMost: Number(most) || null,
      unconditionalJMP: false,
      unconditionalJMPTo: 0,
      optionJMP: options.some((text) => text.includes('>')),
      options: options.map(option),
    };
  });
}

const scopeOf = (world: World, who: string): ScopeEntry[] =>
  who.split(' ').map((each) => {
    const organization = organizationById(each === 'all' ? '1' : each);
    if (organization)
      return { objectClass: 'Organizations', id: organization.id, displayName: organization.name };
    const { id, displayName } = findEmployee(world, each)!;
    return { objectClass: 'Users', id, displayName };
  });

function seed(world: World): Questionnaire[] {
  const now = dayjs(world.now());
  const blocks = texts
    .split('\n')
    .filter((line) => line && !line.startsWith('#'))
    .join('\n')
    .split(/^= /m)
    .slice(1);
  return blocks.map((block) => {
    const [head, ...lines] = block.trimEnd().split('\n');
    const [code, author, since, until, share, progress, who, title, summary = ''] = head.split(' | ');
    const creator = findEmployee(world, author)!;
    const hasEnd = until !== '-';
    const made: Questionnaire = {
      serialNumber: `Q-${code}`,
      code,
      title,
      summary: summary.trim(),
      type: 'investigation',
      status: 2,
      questions: questionsIn(lines),
      config: {
        ...newConfig(`Q-${code}`, creator, now.subtract(Number(since), 'day').format(TIME)),
        isEndTime: hasEnd,
        endTime: hasEnd ? now.add(Number(until), 'day').format('YYYY-MM-DDT00:00:00') : null,
        endHour: hasEnd ? '18' : null,
        endMinute: hasEnd ? '00' : null,
        publishScopeItemDefinitions: scopeOf(world, who),
        isShowProgressToQuestioner: progress === '1',
      },
      answers: [],
    };
    const isEager = (at: number) => (at * 37 + code.length * 11) % 100 < Number(share);
    made.answers = scope(world, made)
      .filter(({ logonName }, at) => isEager(at) && (logonName !== 'zhouyu' || code === 'training'))
      .map(({ id }, at) => ({ userId: id, seconds: 60 + at * 7, questions: answersOf(made.questions, at) }));
    return made;
  });
}

export const newConfig = (
  serialNumber: string,
  { id, displayName }: Pick<Employee, 'id' | 'displayName'>,
  startTime: string,
): Config => ({
  serialNumber,
  creator: id,
  creatorName: displayName,
  isStartTime: true,
  startTime,
  isEndTime: false,
  endTime: null,
  endHour: null,
  endMinute: null,
  publishScopeItemDefinitions: [],
  publishScopeDefinitionCodes: [],
  isShowProgressToQuestioner: false,
  resultAdmins: [],
  isNoPublishScope: false,
  isAllowAnonymous: false,
});

export const questionnairesOf = (world: World) => world.slice('questionnaires', seed);

/** Who is to answer. */
export function scope(world: World, { config }: Questionnaire): Employee[] {
  const { publishScopeItemDefinitions: entries } = config;
  const isMeant = ({ id, organizationId }: Employee, isExcepted: boolean) =>
    entries.some(
      (entry) =>
        !!entry.isExcepted === isExcepted &&
        (entry.id === id || pathOf(organizationId).some((organization) => organization.id === entry.id)),
    );
  return employeesOf(world).filter((person) => isMeant(person, false) && !isMeant(person, true));
}

/** China's time, without a zone. */
export const endOf = ({ config }: Questionnaire) =>
  config.isEndTime && config.endTime
    ? `${config.endTime.slice(0, 10)}T${config.endHour ?? '00'}:${config.endMinute ?? '00'}:00`
    : null;

export function hasEnded(world: World, questionnaire: Questionnaire) {
  const end = endOf(questionnaire);
  return !!end && dayjs(`${end}+08:00`).isBefore(world.now());
}
