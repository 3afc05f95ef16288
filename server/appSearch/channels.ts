import type { Account, World } from '../types';

/** A channel of the information tab. */
interface Channel {
  code: string;
  /** Kind of its list. */
  keys: string;
  name: string;
}

const channels: Channel[] = [
  { code: 'c01', keys: 'news', name: '新闻' },
  { code: 'c02', keys: 'importantNotice', name: '重要通知' },
  { code: 'c03', keys: 'unitNotice', name: '集团发文' },
  { code: 'c04', keys: 'departmentNotice', name: '部门通知' },
  { code: 'c05', keys: 'enterpriseCircleHome', name: '岚峰圈' },
  { code: 'c06', keys: 'meetingRecord', name: '会议纪要' },
  { code: 'c07', keys: 'managementReport', name: '管理报告' },
  { code: 'c08', keys: 'partyNews', name: '党建新闻' },
  { code: 'c09', keys: 'partyNotice', name: '党建通知' },
  { code: 'c10', keys: 'newNotice', name: '最新公告' },
  { code: 'c11', keys: 'daliyNews', name: '每日动态' },
];
const atFirst = channels.slice(0, 6).map(({ code }) => code);

const choices = (world: World) => world.slice('channels', () => new Map<string, string[]>());

/** The user's channels in their order, and those that are left. */
export function channelsOf(world: World, { id }: Account) {
  const codes = choices(world).get(id) ?? atFirst;
  const numbered = (list: Channel[]) => list.map((channel, sort) => ({ ...channel, sort }));
  return {
    selectedChannel: numbered(codes.map((code) => channels.find((channel) => channel.code === code)!)),
    recommendedChannel: numbered(channels.filter(({ code }) => !codes.includes(code))),
  };
}

export function chooseChannels(world: World, { id }: Account, chosen: Array<{ code: string; sort: number }>) {
  const codes = [...chosen].sort((one, other) => one.sort - other.sort).map(({ code }) => code);
  const isKnown = codes.every((code) => channels.some((channel) => channel.code === code));
  if (isKnown) choices(world).set(id, [...new Set(codes)]);
  return isKnown;
}
