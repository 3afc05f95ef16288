/*
 * Makes up the chats that a user finds at first: a department group, some talks with colleagues
 * and the service accounts. The department's name chooses the lines, and the company data gives
 * the people who say them. Times are counted back from now by an inner function that keeps its
 * place between calls, so the order in which chats are made decides how old they are.
 */
import { globals } from '@app/services/globals';
import { isOrganization, loadFrequent, loadMyDepartment } from '../company';
import type { Chat, ChatKind, ChatMember, ChatMessage } from './chats';

const MINUTE = 60_000;

/** Nobody writes at night: what would fall there was said late in the afternoon before. */
function atWork(time: number) {
  // The hours change and the minutes stay: 02:30 becomes 17:30 of the day before, as hour -7
  // counts back from midnight, and 21:10 becomes 17:10. The result is never later than the input,
  // which keeps the chats in order.
  const date = new Date(time);
  if (date.getHours() < 7) date.setHours(17 - 24);
  else if (date.getHours() > 20) date.setHours(17);
  return date.getTime();
}

interface Talk {
  /** Each member of the department gets the next line. */
  group: string[];
  /**
   * One list of lines for each person; their number also limits how many talks are made.
   */
  persons: string[][];
}

/** What colleagues had said before this phone was first used, by what their department does. */
const talks: Array<[department: RegExp, talk: Talk]> = [
  [
    /应用|产品|技术|信息/,
    {
      group: ['早上的发布已经完成，大家有空看一下', '登录页和工作台都正常', '收到，我再过一遍审批流程'],
      persons: [
        ['明天的评审改到二号会议室了'],
        ['需求文档我更新了第三节', '有问题随时找我'],
        ['好的，谢谢！'],
      ],
    },
  ],
  [
    /总裁|董事|战略/,
    {
      group: ['周五经营例会的材料已发到各位邮箱', '各城市公司的回款数据核对好了', '收到，我把议程再顺一遍'],
      persons: [
        ['明天的投委会改到二号会议室了'],
        ['季度总结我补充了苏州的部分', '您方便时过目'],
        ['好的，行程已经调整'],
      ],
    },
  ],
  [
    /公司|工程|项目/,
    {
      group: ['三号楼今天开始装外窗', '监理下午两点到现场', '收到，我去核对材料单'],
      persons: [
        ['样板间的验收改到明天上午了'],
        ['节点计划我更新了下个季度', '有问题随时找我'],
        ['好的，现场见'],
      ],
    },
  ],
];
const usualTalk: Talk = {
  group: ['下周的值班表更新了，大家看一下', '会议室已经订好', '收到，我再确认一遍'],
  persons: [['明天的会改到二号会议室了'], ['材料我更新了第三节', '有问题随时找我'], ['好的，谢谢！']],
};

const services: Array<{ id: string; title: string; text: string; record: Record<string, any> }> = [
  {
    id: 'service-attendance',
    title: '考勤助手',
    text: '别忘了今天的签到，点击去打卡',
    record: { action: 'signReminder' },
  },
  {
    id: 'service-goal',
    title: '每日目标',
    text: '完成今天的目标可以获得积分',
    record: { action: 'DayGoal' },
  },
];

/** The chats that a user finds on a new phone: colleagues, the department's group and two service accounts. */
export async function firstChats(): Promise<Chat[]> {
  const own = globals.userInfo?.id;
  // If either load fails, `openChats` shows no chats and stores none.
  const [department, frequent] = await Promise.all([loadMyDepartment(), loadFrequent()]);
  const toMember = ({ id, displayName }: { id: string; displayName: string }) => ({ id, name: displayName });
  const colleagues = department.filter((entry) => !isOrganization(entry)).map(toMember);
  const others = colleagues.filter((member) => member.id !== own);
  // Someone who is also in the department is left out, or two chats would have the same id.
  const friends = frequent.map(toMember).filter((member) => !others.some(({ id }) => id === member.id));

  /** Each chat has rested longer than the one before, also over a night. */
  let last = Date.now();
  // Doubles with each chat: from 15:00 the first ends at 14:52, the second at 14:36, the third at
  // 14:04.
  let pause = 8 * MINUTE;
  const chat = (
    id: string,
    kind: ChatKind,
    title: string,
    members: ChatMember[],
    said: Array<Omit<ChatMessage, 'id' | 'at'>>,
    unread: number,
  ): Chat => {
    last = atWork(last - pause);
    pause *= 2;
    // The last line falls on `last` and the others two minutes apart before it: three lines lie 4,
    // 2 and 0 minutes back.
    const messages = said.map((message, index) => ({
      ...message,
      id: `${id}-${index}`,
      at: last - (said.length - 1 - index) * 2 * MINUTE,
    }));
    return { id, kind, title, members, messages, unread };
  };

  const departmentName = globals.userInfo?.departmentName ?? '部门';
  // The first match wins: 工程技术部 fits both 技术 and 工程 and gets the lines of the first.
  const talk = talks.find(([department]) => department.test(departmentName))?.[1] ?? usualTalk;
  // Without colleagues there is nobody to speak, and the remainder by zero would find no sender.
  // With two, three lines go to the first, the second and the first again.
  const group = others.length
    ? [
        chat(
          'group-department',
          'group',
          `${departmentName}工作群`,
          colleagues,
          talk.group.map((text, index) => ({ text, from: others[index % others.length] })),
          2,
        ),
      ]
    : [];
  // Cut to the number of line lists, so that `talk.persons[index]` exists below.
  const persons = [...others, ...friends].slice(0, talk.persons.length);
  return [
    ...group,
    ...persons.map((member, index) =>
      chat(
        member.id,
        'person',
        member.name,
        [member],
        talk.persons[index].map((text) => ({ text, from: member })),
        index === 0 ? 1 : 0,
      ),
    ),
    ...services.map(({ id, title, text, record }) =>
      chat(id, 'service', title, [], [{ text, record, from: { id, name: title } }], 0),
    ),
  ];
}
