import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import type { World } from '../types';

export interface Check {
  inventoryStatus: number;
  isIdle: number;
  isDamage: number;
  noteInfo: string;
  addressIsConsistent: number;
  newAddress: string;
}

export interface Asset {
  code: string;
  /** On its label, as text and in the QR code. */
  assetsCode: string;
  assetsName: string;
  model: string;
  useClass: string;
  company: string;
  productionCode: string;
  department: string;
  buyer: string;
  building: string;
  place: string;
  purchaseWorth: number;
  /** Absent for what was written off at once. */
  netWorth?: number;
  purchaseDate: string;
  /** Logon name of who takes stock of it. */
  taker: string;
  check?: Check;
  /** Counts up with each check, so that the newest comes first. */
  checkedAs?: number;
}

/** Name, model, class and price. */
const kinds = `
笔记本电脑|14寸 i7/16G/512G|办公设备|7299
台式电脑|i5/16G/1T 含23.8寸显示器|办公设备|5480
显示器|27寸 4K|办公设备|1899
黑白激光打印机|A4 双面网络型|办公设备|2350
彩色复合机|A3 落地式|办公设备|26800
投影仪|5000流明 激光|会议设备|15600
视频会议终端|4K 双屏|会议设备|38900
升降办公桌|1600×750|办公家具|1680
人体工学椅|网布 可躺|办公家具|899
四门文件柜|1850×900×400|办公家具|760
碎纸机|5级保密|办公设备|1290
空气净化器|CADR 800|生活电器|2199
网络交换机|48口千兆|网络设备|6400
无线接入点|吸顶式 Wi-Fi 6|网络设备|1150
茶水间冰箱|230升 双门|生活电器|1799`
  .trim()
  .split('\n')
  .map((line) => line.split('|'));

const rooms = ['开放办公区', '会议室', '财务室', '资料室', '机房', '前台', '茶水间', '总监办公室'];

export const tasksByTaker: Record<string, { name: string; companies: string[]; count: number }[]> = {
  zhouyu: [
    { name: '集团总部固定资产盘点', companies: ['岚峰集团股份有限公司', '岚峰物业服务有限公司'], count: 420 },
    { name: '杭州公司固定资产盘点', companies: ['杭州岚峰置业有限公司'], count: 80 },
  ],
  guchengyuan: [{ name: '总裁办公室固定资产盘点', companies: ['岚峰集团股份有限公司'], count: 12 }],
  fangweimin: [{ name: '杭州公司固定资产盘点', companies: ['杭州岚峰置业有限公司'], count: 36 }],
};

/** What has been counted before the app is opened. */
const CHECKED = 14;

const asFound: Check = {
  inventoryStatus: 1,
  isIdle: 2,
  isDamage: 1,
  noteInfo: '',
  addressIsConsistent: 1,
  newAddress: '',
};

export const assetsOf = (world: World) =>
  world.slice('assets', () => {
    const now = dayjs(world.now());
    const people = employeesOf(world);
    const assets: Asset[] = [];
    for (const [taker, tasks] of Object.entries(tasksByTaker)) {
      let own = 0;
      for (const { companies, count } of tasks) {
        for (let n = 0; n < count; n++) {
          const number = assets.length + 1;
          const [assetsName, model, useClass, price] = kinds[(number * 7) % kinds.length];
          const bought = now.subtract(40 + ((number * 97) % 2300), 'day');
          const purchaseWorth = Number(price);
          const share = Math.max(0.05, 1 - now.diff(bought, 'day') / 1825);
          const isChecked = own < CHECKED && own < count / 3;
          assets.push({
            code: `asset-${number}`,
            assetsCode: `LFZC${String(number).padStart(5, '0')}`,
            assetsName,
            model,
            useClass,
            company: companies[n % companies.length],
            productionCode: `SN${((number * 7919) % 99991).toString(36).toUpperCase().padStart(4, '0')}${1000 + number}`,
            department: people[(number * 7) % people.length].departmentName,
            buyer: people[(number * 5) % people.length].displayName,
            building: companies[0].startsWith('杭州') ? '滨江区江南大道388号' : '岚峰大厦',
            place: `${3 + ((number * 5) % 16)}层${rooms[(number * 3) % rooms.length]}`,
            purchaseWorth,
            ...(purchaseWorth > 1000 && { netWorth: Math.round(purchaseWorth * share * 100) / 100 }),
            purchaseDate: bought.format('YYYY-MM-DDT00:00:00'),
            taker,
            ...(isChecked && { check: { ...asFound }, checkedAs: own }),
          });
          own += 1;
        }
      }
    }
    return assets;
  });
