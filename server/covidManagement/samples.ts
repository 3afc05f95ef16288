/*
 * Builds the starting content of the health store: question sets, yesterday's reports, custom
 * templates and events. Dates are counted from world.now(), so the samples keep their distance
 * from the world's own clock. People are written as logon names and turned into ids through named.
 * The codes that questionsOf derives from line order are repeated by hand in firstReports, so the
 * two have to change together.
 */
import dayjs from 'dayjs';
import { employeesOf, findEmployee } from '../company/employees';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';
import type { HealthEvent, Question, Report, Template, TemplatePerson } from './store';

/**
 * The assertion checks nothing at run time, so every logon name used below has to belong to an
 * employee; callers read its id straight away.
 */
const named = (world: World, logonName: string) => findEmployee(world, logonName)!;

const personOf = (world: World, logonName: string, flag: 0 | 1): TemplatePerson => {
  const { id, displayName } = named(world, logonName);
  // As the real service keeps them: as a text.
  return { userCode: id, userName: displayName, schemaType: 'Users', flag: String(flag) };
};

/** A question for each line: its type, the least and the most to choose, its title and its options. */
function questionsOf(prefix: string, text: string): Question[] {
  // Line order decides code and sort, and a blank line would become a question of its own.
  return text.split('\n').map((line, at) => {
    // With prefix G, the first line of groupQuestions gives code G-1, type 0, one choice at least
    // and at most, and options G-1-1 to G-1-4. The trailing underscore of 其他_ is removed from the
    // name and sets isFill. A line that ends after its title gets an empty option list.
    const [type, min, max, title, ...options] = line.split('|');
    const code = `${prefix}-${at + 1}`;
    return {
      code,
      title,
      questionType: Number(type),
      sort: at + 1,
      minChoice: Number(min),
      maxChoice: Number(max),
      option: options.map((name, place) => ({
        code: `${code}-${place + 1}`,
        name: name.replace('_', ''),
        sort: place + 1,
        isFill: name.endsWith('_'),
      })),
    };
  });
}

/**
 * firstReports refers to G-1 up to G-5, so a question inserted in the middle would shift the
 * answers to the wrong ones. Each call builds new objects, so worlds do not share them.
 */
export const groupQuestions = () =>
  questionsOf(
    'G',
    `0|1|1|您今天的身体状况|身体健康|发热（体温37.3℃及以上）|咳嗽、咽痛或乏力|其他_
1|1|3|近7天内您到过哪些地方|未离开本市|省内其他城市|省外城市|机场、火车站等交通枢纽|其他_
0|1|1|同住家人是否有发热等症状|没有|有
2|1|1|您目前的居住地址
3|1|1|请上传今天的体温照片`,
  );

/**
 * A prefix of its own keeps these codes apart from those of the other question sets.
 */
const siteQuestions = () =>
  questionsOf(
    'S',
    `0|1|1|今天是否在项目现场|在现场|不在现场
0|1|1|进场体温是否正常|正常|异常
1|1|2|今天接触过的人员|本班组工友|外来送货人员|政府检查人员|其他_
2|1|1|所在班组及宿舍号`,
  );

const trainingQuestions = () =>
  questionsOf(
    'T',
    `0|1|1|是否参加线下培训|参加|不参加
2|1|1|从哪个城市前来`,
  );

const thermometer = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="#dfe9f2"/>
<path d="M0 220q90-40 160-10t140-20v110H0z" fill="#c9b7a6"/><g transform="rotate(-28 150 150)"><rect x="38" y="118" width="224" height="62" rx="31" fill="#fff"/>
<rect x="70" y="130" width="104" height="38" rx="6" fill="#b9d3c2"/><text x="122" y="159" font-size="28" font-weight="700" font-family="monospace" text-anchor="middle" fill="#24352b">36.4</text>
<circle cx="204" cy="149" r="11" fill="#4a90d9"/><rect x="258" y="141" width="34" height="16" rx="8" fill="#b8bfc6"/></g></svg>`;

/** What everybody had filed yesterday. */
export function firstReports(world: World): Report[] {
  const name = 'health-thermometer.svg';
  const content = new TextEncoder().encode(thermometer);
  // The picture has to be in the file store because the answers to G-5 name it; history later puts
  // the download address in place of {file}.
  filesOf(world).set(name, { id: name, name, type: 'image/svg+xml', content });
  // Choices pass an option code, while texts and pictures pass an empty one and carry their
  // content in fillContent.
  const one = (code: string, optionCode: string, fillContent = '') => ({
    code,
    castOption: [{ optionCode, fillContent }],
  });
  // Every employee gets a report on the group's template, even those with a custom one. As its day
  // is yesterday, hasFiled is still false for all of them when the world starts.
  return employeesOf(world).map(({ id, companyName }) => ({
    userId: id,
    templteID: '1',
    day: dayjs(world.now()).subtract(1, 'day').format('YYYY-MM-DD'),
    answers: [
      one('G-1', 'G-1-1'),
      one('G-2', 'G-2-1'),
      one('G-3', 'G-3-1'),
      one('G-4', '', companyName.includes('苏州') ? '苏州市工业园区星湖街' : '杭州市滨江区江南大道'),
      one('G-5', '', `{file}${name}`),
    ],
  }));
}

/** The custom templates that some have made for theirs. */
export function customTemplates(world: World): Template[] {
  // Cutting to the start of the hour gives a full hour: from 1 May 10:17, inDays(30, 18) is 31 May
  // 18:00.
  const inDays = (days: number, hour: number) =>
    dayjs(world.now()).add(days, 'day').hour(hour).startOf('hour').format('YYYY-MM-DDTHH:mm:ssZ');
  // Names in scope get flag 0 and have to fill the template in; readers get flag 1 and may have
  // its data. tianyutong is in both lists of HR-TRAIN and so has two entries, which isNamed tells
  // apart by flag.
  const template = (
    templteID: string,
    creator: string,
    question: Question[],
    endTime: string,
    scope: string,
    readers: string,
  ): Template => ({
    templteID,
    creator: named(world, creator).id,
    creatorName: named(world, creator).displayName,
    question,
    endTime,
    reminder: '',
    person: [
      ...scope.split(' ').map((name) => personOf(world, name, 0)),
      ...readers.split(' ').map((name) => personOf(world, name, 1)),
    ],
  });
  return [
    template(
      'HZ-SITE',
      'fangweimin',
      siteQuestions(),
      inDays(30, 18),
      'zhangjianping fansiyu yukai zhongming dinghaoran renjiayi nixiaoyun penghaitao caoyinghui leizhenhua longfei duanxiaojun bailu',
      'linshuyao qinyue',
    ),
    template(
      'HR-TRAIN',
      'xuwenjing',
      trainingQuestions(),
      inDays(12, 12),
      'masiyuan tianyutong bailu',
      'tianyutong',
    ),
  ];
}

export function firstEvents(world: World): HealthEvent[] {
  const event = (
    code: string,
    daysAgo: number,
    from: string,
    to: string,
    record: Omit<
      HealthEvent,
      'code' | 'creator' | 'creatorId' | 'createTime' | 'happenTime' | 'receivePerson'
    >,
  ): HealthEvent => {
    // Dayjs objects are immutable, so both times below start from the same day: it happened at
    // 08:40 and was reported at 09:25.
    const day = dayjs(world.now()).subtract(daysAgo, 'day');
    const { id, displayName } = named(world, from);
    return {
      ...record,
      code,
      creator: displayName,
      creatorId: id,
      happenTime: day.hour(8).minute(40).second(0).format('YYYY-MM-DDTHH:mm:ss'),
      createTime: day.hour(9).minute(25).second(0).format('YYYY-MM-DDTHH:mm:ss'),
      receivePerson: to.split(' ').map((name) => {
        const receiver = named(world, name);
        return { id: receiver.id, name: receiver.displayName };
      }),
    };
  };
  // The newer event comes first, in line with submitEvent, which puts new ones at the front.
  return [
    event('event-1', 3, 'kongfanxing', 'guchengyuan zhouyu', {
      city: '杭州市滨江区',
      address: '江南大道388号滨江中心工地东门',
      business: '杭州公司',
      projectName: '滨江中心',
      involveUnite: '杭州安筑劳务有限公司',
      employeeName: '俞凯、钟鸣',
      outEmployeeName: '',
      eventType: '密接',
      summarize: '一名送货司机核酸检测异常，昨日下午曾在东门卸货约二十分钟，两名员工与其有过交接。',
      governmentClaim: '两名密接人员居家观察七天，工地东门封闭消毒。',
      enentedStep: '已安排两人居家观察，东门停用，其余人员当日全部完成核酸检测，结果均为阴性。',
    }),
    event('event-2', 9, 'zhouyu', 'handongsheng luoyiming', {
      city: '杭州市上城区',
      address: '钱江新城市民街98号12层',
      business: '集团总部',
      projectName: '集团总部办公楼',
      involveUnite: '岚峰物业服务有限公司',
      employeeName: '',
      outEmployeeName: '',
      eventType: '区域封控',
      summarize: '所住小区临时管控三天，期间居家办公。',
      governmentClaim: '小区只进不出，每天一次核酸检测。',
      enentedStep: '已报备部门负责人，工作改为线上进行。',
    }),
  ];
}
