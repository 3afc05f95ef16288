import { pathOf } from '../company/organizations';

/** Units that keep rooms; the codes are those of the organisations. 0 is above the top level. */
export const units = [
  { code: '10', cnName: '职能中心', parentCode: 0 },
  { code: '20', cnName: '华东区域公司', parentCode: 0 },
  { code: '201', cnName: '杭州公司', parentCode: '20' },
  { code: '2011', cnName: '望潮府项目部', parentCode: '201' },
  { code: '202', cnName: '苏州公司', parentCode: '20' },
  { code: '30', cnName: '华南区域公司', parentCode: 0 },
  { code: '301', cnName: '广州公司', parentCode: '30' },
  { code: '40', cnName: '岚峰物业服务公司', parentCode: 0 },
  { code: '50', cnName: '岚峰商业管理公司', parentCode: 0 },
];

/** Units that one may look further down in after choosing them. */
export const openUnits = units
  .filter(({ code }) => units.some(({ parentCode }) => parentCode === code))
  .map(({ code }) => code);

/** The unit whose rooms somebody books first; the head office leaves the choice to the app. */
export function defaultUnitOf(organizationId: string) {
  const codes = pathOf(organizationId).map(({ id }) => id);
  const unit = units.filter(({ code }) => codes.includes(code)).at(-1);
  return unit && unit.code !== '10' ? unit : undefined;
}

function isUnder(code: string, top: string): boolean {
  if (code === top) return true;
  const parent = units.find((unit) => unit.code === code)?.parentCode;
  return !!parent && isUnder(String(parent), top);
}

export const equipment = ['投影仪', '视频会议', '电话会议', '白板', '无线投屏', '录音设备'].map(
  (description, at) => ({ description, enumValue: String(at + 1) }),
);

export interface Room {
  code: string;
  unit: string;
  name: string;
  address: string;
  seats: number;
  equipment: string[];
  /** Reception rooms serve meals; some have places to relax, too. */
  diners?: number;
  relaxing?: number;
}

/** Unit: code, name, address, seats, equipment, and of reception rooms the diners and places to relax. */
const samples = `10 R1201 1201会议室 滨江中心12层东侧 24 投影仪,视频会议,白板
10 R1203 1203会议室 滨江中心12层东侧 12 无线投屏,电话会议
10 R1205 1205讨论间 滨江中心12层西侧 6 白板
10 R1207 1207会议室 滨江中心12层西侧 16 投影仪,无线投屏,白板
10 R1502 1502路演厅 滨江中心15层 56 投影仪,视频会议,录音设备
10 R0101 一层报告厅 滨江中心1层大堂北侧 120 投影仪,视频会议,电话会议,录音设备
20 R2001 华东区域会议室 钱江新城市民街98号8层 18 投影仪,视频会议
201 R2011 潮声会议室 滨江区江南大道388号3层 14 投影仪,白板
201 R2012 听涛培训与远程视频协作会议室(原多功能厅) 滨江区江南大道388号3层南区电梯厅出口左转第二间 40 投影仪,视频会议,电话会议,白板,无线投屏,录音设备
2011 R2013 项目部板房会议室 望潮府项目现场 10
202 R2021 金鸡湖会议室 苏州园区星湖街218号6层 20 投影仪,无线投屏
301 R3011 木棉会议室 天河区华穗路66号11层 16 投影仪,视频会议
301 R3012 榕树讨论间 天河区华穗路66号11层 6 白板
40 R4001 物业一号会议室 市民街98号附楼2层 12 电话会议,白板
10 R1208 1208贵宾接待室 滨江中心12层南侧 16 视频会议,无线投屏 16 8
10 R1801 云栖厅 滨江中心18层 30 投影仪,视频会议,录音设备 24`;

export const rooms = samples.split('\n').map((line): Room => {
  const [unit, code, name, address, seats, names = '', diners, relaxing] = line.split(' ');
  return {
    code,
    unit,
    name: name.replace(/^(\d+)/, '$1 '),
    address: address.replace(/(\d+层)/, ' $1'),
    seats: Number(seats),
    equipment: names.split(',').filter(Boolean),
    ...(diners && { diners: Number(diners), relaxing: Number(relaxing ?? 0) }),
  };
});

export const roomOf = (code: string) => rooms.find((room) => room.code === code);

export const roomsUnder = (unit: string) => rooms.filter((room) => !room.diners && isUnder(room.unit, unit));

/** Only the head office receives visitors. */
export const receptionRoomsOf = (organizationId: string) =>
  pathOf(organizationId).some(({ id }) => id === '10') ? rooms.filter(({ diners }) => diners) : [];

/** Plan of the floor with the room marked. */
export function roomPlan({ name, code, address }: Room) {
  const places = [0, 1, 2, 3, 4, 5].map((n) => [40 + (n % 3) * 220, n < 3 ? 90 : 330]);
  const own = [...code].reduce((sum, sign) => sum + sign.charCodeAt(0), 0) % 6;
  const drawn = places.map(([x, y], n) => {
    const isOwn = n === own;
    return `<rect x="${x}" y="${y}" width="200" height="150" rx="6" fill="${isOwn ? '#2F7BEA' : '#E8EEF6'}" stroke="#9DB2CC" stroke-width="3"/><text x="${x + 100}" y="${y + 82}" text-anchor="middle" font-size="${isOwn ? 20 : 18}" fill="${isOwn ? '#fff' : '#8395AB'}">${isOwn ? name.slice(0, 10) : '办公区'}</text>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="560" viewBox="0 0 720 560" font-family="Noto Sans CJK SC, PingFang SC, sans-serif"><rect width="720" height="560" fill="#fff"/><rect x="20" y="70" width="680" height="430" rx="10" fill="#F7F9FC" stroke="#5C7391" stroke-width="5"/><text x="24" y="46" font-size="24" fill="#24364D">${address}</text>${drawn.join('')}<text x="360" y="292" text-anchor="middle" font-size="18" fill="#5C7391">走廊　←　电梯　→</text></svg>`;
}
