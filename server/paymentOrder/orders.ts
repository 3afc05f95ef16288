import dayjs from 'dayjs';
import type { Account, World } from '../types';

interface PaymentOrder {
  /** The text of the code on the printed form. */
  number: string;
  purpose: string;
  /** In yuan. */
  amount: number;
  payee: string;
  bank: string;
  account: string;
  /** Logon name. */
  applicant: string;
  day: string;
  sent?: { by: string; at: string };
}

/** Days ago, and what the form says. */
const samples: Array<[number, Omit<PaymentOrder, 'day'>]> = [
  [
    1,
    {
      number: 'FK-2051',
      purpose: '滨江中心三期幕墙工程进度款',
      amount: 1286400,
      payee: '远成幕墙工程有限公司',
      bank: '江南银行滨江支行',
      account: '6210 8800 4521 7736',
      applicant: 'fangweimin',
    },
  ],
  [
    2,
    {
      number: 'FK-2052',
      purpose: '总部大楼七月保洁服务费',
      amount: 38650.5,
      payee: '洁安物业服务有限公司',
      bank: '城西银行营业部',
      account: '6225 3301 9087 1145',
      applicant: 'linshuyao',
    },
  ],
  [
    4,
    {
      number: 'FK-2053',
      purpose: '年度财务系统维护费',
      amount: 96000,
      payee: '正衡软件技术有限公司',
      bank: '江南银行科技园支行',
      account: '6210 8800 7719 0284',
      applicant: 'zhouyu',
    },
  ],
];

const ordersOf = (world: World) =>
  world.slice('paymentOrders', () =>
    samples.map(
      ([ago, order]): PaymentOrder => ({
        ...order,
        day: dayjs(world.now()).subtract(ago, 'day').format('YYYY-MM-DD'),
      }),
    ),
  );

export const findOrder = (world: World, number: unknown) =>
  ordersOf(world).find((order) => order.number === number);

/** Pays an order. Answers what stands against it. */
export function sendOrder(world: World, number: unknown, by: Account): string | undefined {
  const order = findOrder(world, number);
  if (!order) return '未找到该支付单';
  if (order.sent) return `该支付单已由${order.sent.by}发送，请勿重复操作`;
  order.sent = { by: by.displayName, at: dayjs(world.now()).format('YYYY-MM-DD HH:mm') };
}
