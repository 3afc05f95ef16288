import { randomUUID } from 'node:crypto';
import { accountsOf } from '../company/accounts';
import { findEmployee } from '../company/employees';
import { type Account, type Call, type Feature, hasRight, ok, refuse, type World } from '../types';
import { pageOf, webPage } from '../webApps/pages';
import { findOrder, sendOrder } from './orders';
import style from './pages/order.css?raw';
import html from './pages/order.html?raw';
import script from './pages/order.js?raw';

/** A form that was opened by somebody who may pay speaks for them. */
const openForms = (world: World) =>
  world.slice('paymentForms', () => new Map<string, { user: Account; number: string }>());

function findForm({ world, body }: Call) {
  const number = body?.Formnumber;
  if (!findOrder(world, number)) return { status: 0, message: '未找到该支付单' };
  return { status: 1, url: `/OmbrixWebApp/Payment/order.htm?number=${encodeURIComponent(number)}` };
}

function sendAtOnce({ world, body, user }: Call) {
  const trouble = hasRight(user, 'projectRecord')
    ? sendOrder(world, body?.Formnumber, user!)
    : '您没有支付权限';
  return trouble ? { resultCode: 0, errorMessage: trouble } : { resultCode: 1 };
}

function orderPage({ world, headers, query, root }: Call) {
  const user = accountsOf(world).find(({ proxyToken }) => proxyToken === headers.proxy_token);
  const order = findOrder(world, query.number);
  if (!user) return webPage('note', { title: '支付单', text: '登录已失效，请从移动办公重新扫码。' });
  if (!order || !hasRight(user, 'projectRecord'))
    return webPage('note', { title: '支付单', text: '未找到该支付单，或您没有查看权限。' });
  const key = randomUUID();
  openForms(world).set(key, { user, number: order.number });
  const applicant = findEmployee(world, order.applicant);
  const amount = order.amount.toLocaleString('zh-CN', { minimumFractionDigits: 2 });
  return pageOf(`<style>${style}</style>${html}`, script, {
    ...order,
    amount,
    applicant: applicant?.displayName,
    department: applicant?.departmentName,
    state: order.sent ? `已由${order.sent.by}于 ${order.sent.at} 发送` : '',
    address: `${root}/to/BrantelGroupWebApi/OmbrixWebApi/Payment/Form/Send`,
    key,
  });
}

function sendForm({ world, body }: Call) {
  const form = openForms(world).get(body?.key);
  const trouble = form ? sendOrder(world, form.number, form.user) : '登录已失效，请重新扫码';
  return trouble ? refuse(trouble) : ok();
}

/** Payment orders, found by the code on their printed form, and paid once. */
const paymentOrder: Feature = ({ on, open }) => {
  on('BrantelGroupWebApi', 'POST Payment/FinanceImprove/GetParmByFormnumberNew', findForm);
  on('BrantelGroupWebApi', 'POST Payment/DirectSend/LoadViewModel', sendAtOnce);
  open('BrantelGroupWebApp', 'GET Payment/order.htm', orderPage);
  open('BrantelGroupWebApi', 'POST Payment/Form/Send', sendForm);
};
export default paymentOrder;
