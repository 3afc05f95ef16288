/*
 * Generates the employees of the sample company from the compact staff table, walking the
 * organisations in their given order. hireStaff parses and numbers each person, and hire derives
 * id, contact data and dates from that number, so the same tables give the same people, while
 * joining dates and today's celebrations follow the world's clock. everybodyOf adds the team
 * members with numbers of their own, and findEmployee searches this larger list.
 */
import dayjs from 'dayjs';
import type { World } from '../types';
import { companyOf, organizationById, organizations, pathOf } from './organizations';
import { teamMembers } from './teams';

export interface Employee {
  /** Also the user code. */
  id: string;
  /**
   * Links a person to the tables of sign-ins, titles and today's celebrations, so a rename has to
   * be made there too. It also forms the mail address.
   */
  logonName: string;
  displayName: string;
  gender: 'm' | 'f';
  position: string;
  organizationId: string;
  departmentName: string;
  companyName: string;
  /** Names of the organisations from the group down, joined by "/". */
  fullPath: string;
  mobile: string;
  /** Extension at the desk; some have none. */
  telephone: string;
  email: string;
  /** YYYY-MM-DD */
  birthday: string;
  employedDate: string;
}

export const mailDomain = 'lanfeng.example';

/** Organisation: name, logon name, gender, position; the first of an organisation leads it. */
const staff: Record<string, string> = {
  101: '顾承远 guchengyuan m 总裁, 沈嘉禾 shenjiahe f 总裁助理, 罗一鸣 luoyiming m 行政主管',
  102: '许文静 xuwenjing f 人力资源总监, 马思远 masiyuan m 招聘经理, 田雨桐 tianyutong f 薪酬主管, 白露 bailu f 培训专员',
  103: '郑国栋 zhengguodong m 财务总监, 冯雅琴 fengyaqin f 会计经理, 石磊 shilei m 资金主管, 叶知秋 yezhiqiu f 税务专员',
  104: '韩东升 handongsheng m 信息技术总监, 蒋晓雯 jiangxiaowen f 项目经理',
  1041: '周宇 zhouyu m 移动应用工程师, 林书瑶 linshuyao f 产品经理, 唐子昂 tangziang m 前端工程师, 贺兰 helan f 测试工程师',
  1042: '邵志强 shaozhiqiang m 架构主管, 欧阳晨 ouyangchen m 网络工程师',
  105: '梁思敏 liangsimin f 营销总监, 高远 gaoyuan m 策划经理, 苏沐晴 sumuqing f 渠道经理, 夏天宇 xiatianyu m 品牌主管',
  106: '魏长青 weichangqing m 工程总监, 彭海涛 penghaitao m 土建经理, 曹颖慧 caoyinghui f 机电工程师, 孔繁星 kongfanxing m 安全主管',
  107: '江若兰 jiangruolan f 成本招采总监, 史大鹏 shidapeng m 招采经理, 万晓彤 wanxiaotong f 造价工程师',
  108: '程正清 chengzhengqing m 法务总监, 尹素素 yinsusu f 审计主管',
  20: '陆景行 lujingxing m 区域总经理, 秦月 qinyue f 综合主管',
  201: '方伟民 fangweimin m 杭州公司总经理, 任佳怡 renjiayi f 客户经理, 丁浩然 dinghaoran m 设计主管, 倪晓芸 nixiaoyun f 财务主管',
  2011: '章建平 zhangjianping m 项目经理, 范思雨 fansiyu f 资料员, 俞凯 yukai m 施工员, 钟鸣 zhongming m 质检员',
  202: '薛静怡 xuejingyi f 苏州公司总经理, 施文博 shiwenbo m 营销经理, 卢欣然 luxinran f 置业顾问',
  30: '黎志远 lizhiyuan m 区域总经理, 温若曦 wenruoxi f 综合主管',
  301: '麦家豪 maijiahao m 广州公司总经理, 伍美玲 wumeiling f 营销经理, 区乐天 ouletian m 置业顾问, 古月华 guyuehua f 客户专员',
  40: '贾德胜 jiadesheng m 物业总经理, 孟晓春 mengxiaochun f 品质经理',
  401: '姚丽娟 yaolijuan f 客服经理, 袁小满 yuanxiaoman f 客服专员, 柳青 liuqing m 客服专员',
  402: '雷振华 leizhenhua m 维保经理, 龙飞 longfei m 维修技师, 段小军 duanxiaojun m 维修技师',
  50: '宋清扬 songqingyang f 商业总经理, 戴维康 daiweikang m 招商经理, 艾米娜·阿布都热合曼 aimina f 运营主管',
};

/** Whose birthday and whose anniversary of joining is today. */
const birthdayToday = ['linshuyao', 'bailu'];
const joinedToday = ['linshuyao'];

type Person = Pick<Employee, 'displayName' | 'logonName' | 'gender' | 'position' | 'organizationId'>;

/**
 * n must be unique, as id and mobile number come straight from it: 1 gives 10001 and 19900001001.
 * Team members start at n = 10001 and so at id 20001, clear of the staff while that has no more
 * than 10000 people.
 */
function hire(world: World, n: number, person: Person, telephone: string): Employee {
  const { logonName, organizationId } = person;
  const today = dayjs(world.now());
  // Days stop at 28, so the date exists in every month; years run from 1972 to 1999. For n = 1 it
  // is 12 June 1979.
  const born = dayjs(new Date(1972 + ((n * 7) % 28), (n * 5) % 12, 1 + ((n * 11) % 28)));
  // The year lies 1 to 14 before the present one, so nobody joins in the future.
  const joined = dayjs(new Date(today.year() - 1 - ((n * 3) % 14), (n * 7) % 12, 1 + ((n * 13) % 28)));
  // Keeps today's month and day and swaps the year, so the chosen people have their day whenever
  // the list is made.
  const onThisDay = (year: number) => today.year(year).format('YYYY-MM-DD');
  return {
    ...person,
    id: String(10000 + n),
    departmentName: organizationById(organizationId)!.name,
    companyName: companyOf(organizationId).name,
    fullPath: pathOf(organizationId)
      .map((organization) => organization.name)
      .join('/'),
    mobile: String(19900001000 + n),
    telephone,
    email: `${logonName}@${mailDomain}`,
    birthday: birthdayToday.includes(logonName) ? onThisDay(1992) : born.format('YYYY-MM-DD'),
    employedDate: joinedToday.includes(logonName) ? onThisDay(today.year() - 5) : joined.format('YYYY-MM-DD'),
  };
}

function hireStaff(world: World) {
  const employees: Employee[] = [];
  for (const { id: organizationId } of organizations) {
    // An organisation without an entry in staff adds nobody.
    for (const [rank, person] of (staff[organizationId]?.split(', ') ?? []).entries()) {
      // Expects four parts with single spaces between them; a space inside a name or position
      // would shift or cut the fields.
      const [displayName, logonName, gender, position] = person.split(' ');
      // Counts on across organisations, so inserting somebody early in staff changes the ids,
      // numbers and dates of all who follow.
      const n = employees.length + 1;
      // rank starts at 0 in each organisation, and that first person always has an extension.
      // Others have one unless n is a multiple of 3: n = 4 gives 0571-88001004, n = 6 an empty
      // string.
      const telephone = rank === 0 || n % 3 ? `0571-8800${1000 + n}` : '';
      const who = { displayName, logonName, gender: gender as 'm' | 'f', position, organizationId };
      employees.push(hire(world, n, who, telephone));
    }
  }
  return employees;
}

/** Those who take part in what the features tell of. */
export const employeesOf = (world: World) => world.slice('employees', hireStaff);

/** With the large teams, whom one only meets in the address book. */
export const everybodyOf = (world: World) =>
  world.slice('everybody', () => [
    ...employeesOf(world),
    ...teamMembers.map((person, at) => hire(world, 10001 + at, person, '')),
  ]);

/** By id (the user code) or by logon name. */
export const findEmployee = (world: World, code: string) =>
  everybodyOf(world).find((employee) => employee.id === code || employee.logonName === code);
