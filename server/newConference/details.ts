/*
 * Builds the details of a conference and of its discussion groups out of fixed texts and the list
 * of employees. Days are reckoned from the world's current date plus the conference's firstDay.
 * Seat, dinner table and group are not stored anywhere: they follow from a person's place in
 * employeesOf, so a change in the order of that list moves people. teamsOf, which fills the group
 * list within detailOf, and teamOf, which gives a single group, must keep to the same division by
 * place, or the two would disagree.
 */
import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import type { Call } from '../types';
import type { Conference } from './conferences';
import { addressOf, fileAddress } from './pictures';

/** In the hall; the first rows are for guests. */
const hall = { rows: 12, seats: 24, guests: 46 };
const perTable = 8;

/** What the days of a conference are made of, in turn. */
const programme = [
  `08:00-08:50 签到入场
09:00-09:30 总裁致辞：稳中求进，行稳致远
09:30-11:30 年度经营情况报告与重点工作部署
14:00-15:20 区域公司述职：华东、华南
15:40-17:30 优秀项目案例分享：望潮府的品质管理、交付组织与客户沟通，以及从一线反馈中学到的二十条经验
18:30-20:30 欢迎晚宴`,
  `09:00-11:30 分组讨论
14:00-16:00 分组汇报与点评
16:20-17:30 数字化工具体验：移动办公新功能`,
  `09:00-10:30 年度表彰
10:45-11:30 闭幕总结
13:30-16:00 参观滨江智慧社区`,
];

const traffic = `萧山机场接站大巴 08:00-20:00，每小时一班 机场 T3 航站楼 14 号门集合
高铁东站接站大巴 09:00-21:00，每半小时一班 东广场 P2 停车场，看“岚峰会务”指示牌
会场往返酒店班车 07:30、12:00、20:45 酒店大堂门口上车`;

const topics = ['品质与交付', '客户与服务', '成本与效率', '数字化与创新'];

/**
 * The keys are both the names shown and the `name` in the address of a material, and the route
 * looks them up again by it. The values are the lines handed to the PDF.
 */
export const materials: Record<string, string[]> = {
  '参会指南.pdf': [
    '岚峰集团年度经营大会参会指南',
    '一、请提前十分钟入场，按座位信息就座。',
    '二、会议期间请将手机调至静音。',
    '三、分组讨论名单见会议详情的分组讨论。',
    '四、如需帮助，请联系工作人员。',
  ],
  '年度经营报告（摘要）.pdf': [
    '年度经营报告（摘要）',
    '一、全年完成交付项目 28 个，客户满意度 92 分。',
    '二、物业在管面积同比增长 11%。',
    '三、明年重点：提质、降本、稳健经营。',
  ],
};

const notice = `1. 会议着装：商务正装。
2. 请佩戴胸牌入场，凭会议二维码签到。
3. 晚宴按桌次就座，桌次见座位信息。
4. 身体不适请及时联系会务组医护人员。`;

/**
 * Cuts each line into `parts` fields at spaces, and the last field keeps whatever spaces remain.
 * With 3 parts, "a b c d" becomes "a", "b", "c d"; the meeting points of the buses need this.
 */
const splitLines = (text: string, parts: number) =>
  text.split('\n').map((line) => {
    const words = line.split(' ');
    return [...words.slice(0, parts - 1), words.slice(parts - 1).join(' ')];
  });

/**
 * `at` counts from 0 for the first day. With firstDay -12, at 1 is eleven days ago.
 */
const dayOf = ({ world }: Call, { firstDay }: Conference, at: number) =>
  dayjs(world.now()).add(firstDay + at, 'day');

/**
 * Counts from 0 and needs a signed-in user; somebody who is not in the list gets -1.
 */
const placeOf = (call: Call) => employeesOf(call.world).findIndex(({ id }) => id === call.user!.id);

function seatsOf(call: Call) {
  // Guests take the first 46 seats, so place 0 has seat 46 counted from 0: row floor(46 / 24) + 1
  // = 2, seat 46 % 24 + 1 = 23, shown as "2-23".
  const seat = placeOf(call) + hall.guests;
  // Neighbours in the list dine together. Place 10 gives table 1, shown as 2, with the places 8 to
  // 15.
  const table = Math.floor(placeOf(call) / perTable);
  return {
    ballroom: '一层钱江厅',
    layout: `${hall.rows}-${hall.seats}`,
    seatNumber: `${Math.floor(seat / hall.seats) + 1}-${(seat % hall.seats) + 1}`,
    entertainHall: '三层宴会厅',
    e_SeatNumber: String(table + 1),
    enterImg: addressOf(call, `table${table + 1}`),
    currentDeskList: employeesOf(call.world)
      .slice(table * perTable, (table + 1) * perTable)
      .map(({ displayName }) => displayName),
  };
}

const materialList = (call: Call) =>
  Object.keys(materials).map((name) => ({
    name,
    url: fileAddress(call, `Material?name=${encodeURIComponent(name)}`),
  }));

/** Those of the group itself have seats, groups and materials; for a small one there is only the programme. */
export function detailOf(call: Call, conference: Conference) {
  const { code, name, startDate, endDate, city, cover, days, isForAll } = conference;
  // Both conditions count: a training course of three days for invited people only is still small.
  const isLarge = isForAll && days > 2;
  // The first of the crew is left out below. The buses take the phones of the second to the
  // fourth, so a large conference needs at least four people here.
  const crew = employeesOf(call.world).filter(({ organizationId }) =>
    ['101', '102'].includes(organizationId),
  );
  const roles = ['会务总协调', '会场服务', '签到接待', '住宿安排', '交通接送', '医护联络', '资料与设备'];
  // Each day takes the programme entry of the same index, so a conference may not last longer than
  // the programme has entries. The pairs of date and items become one object further down.
  const agenda = Array.from({ length: days }, (_, at) => [
    dayOf(call, conference, at).format('MM月DD日'),
    splitLines(programme[at], 2).map(([time, title]) => ({ time, title })),
  ]);
  // The Set keeps a cover from showing twice: a large conference with the cover "stage" has two
  // images, not three. Without a cover, "stage" comes first.
  return {
    code,
    name,
    startDate,
    endDate,
    images: [...new Set([cover || 'stage', 'stage', 'skyline'])]
      .slice(0, isLarge ? 3 : 1)
      .map((each) => addressOf(call, each)),
    hotel: isLarge ? '杭州岚溪酒店' : '',
    ...(isLarge ? seatsOf(call) : { ballroom: `${city}公司多功能厅`, seatNumber: '', layout: '' }),
    address: isLarge ? '杭州市上城区钱江路1188号 杭州国际会议中心' : `${city}公司办公楼`,
    ...(isLarge && { lat: '30.254123', lng: '120.225467' }),
    agenda: Object.fromEntries(agenda),
    worker: crew.slice(1).map(({ id, displayName, mobile }, at) => ({
      code: id,
      name: displayName,
      type: roles[at % roles.length],
      phone: mobile,
    })),
    bus: isLarge
      ? splitLines(traffic, 3).map(([title, time, address], at) => ({
          title,
          date: dayOf(call, conference, 0).format('MM月DD日'),
          time,
          phone: crew[at + 1].mobile,
          address,
        }))
      : [],
    teams: isLarge ? teamsOf(call, conference) : [],
    notice: isLarge ? notice : '',
    materialList: isLarge ? materialList(call) : [],
  };
}

/**
 * People are dealt out in turn: place 6 of four groups has 6 % 4 = 2, the third group. The id ends
 * in the number counted from 1, as in "C-2001-3", and the GetTeamInfo route takes it apart again.
 */
const teamsOf = (call: Call, conference: Conference) =>
  topics.map((topic, at) => ({
    id: `${conference.code}-${at + 1}`,
    title: `第${at + 1}组：${topic}`,
    isMe: placeOf(call) % topics.length === at,
    startTime: dayOf(call, conference, 1).format('MM月DD日 09:00'),
    endTime: dayOf(call, conference, 1).format('MM月DD日 11:30'),
  }));

/** One group of a conference, by the id that its list gave. */
export function teamOf(call: Call, conference: Conference, at: number) {
  // Covers numbers outside the list and NaN; the route turns undefined into a refusal.
  if (!topics[at]) return undefined;
  // Groups meet on the second day, at the hours that the second programme entry gives for them.
  const day = dayOf(call, conference, 1).format('YYYY-MM-DD');
  // isMe goes by the userId of the query, because this can be called without a signed-in user.
  return {
    title: `第${at + 1}组：${topics[at]}`,
    beginDate: `${day} 09:00:00`,
    endDate: `${day} 11:30:00`,
    addreddRemark: `杭州国际会议中心二层 ${201 + at} 会议室`,
    persons: employeesOf(call.world)
      .filter((_, place) => place % topics.length === at)
      .map(({ id, displayName }) => ({ title: displayName, isMe: id === call.query.userId })),
    peopleRemark: '请每位同事准备三分钟发言，讨论结果由组长在次日下午汇报。',
  };
}
