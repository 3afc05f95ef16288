import { withData, withTicket } from '@app/components/webPage/addresses';
import { host } from '@app/services/native/host';
import { afterEach, expect, test } from 'vitest';
import { shortFileName } from './shortFileName';
import { variantOf } from './variants';

const { platform } = host.profile;
afterEach(() => {
  host.profile.platform = platform;
});

test.each([
  [{ dataT: { appKey: 'CapitalContract' }, title: '岚峰学院' }, 'capital'],
  [{ dataT: { appKey: 'thinkTank' }, nativeWebView: true }, 'capital'],
  [{ dataT: { appKey: 'ordinary' }, title: '岚峰学院', webView: true }, 'learning'],
  [{ title: '发票查验', nativeWebView: true }, 'invoice'],
  [{ nativeWebView: true, webView: true }, 'plain'],
  [{ webView: true }, 'agent'],
  [{ webView: true, platform: 'ios' as const }, 'bridged'],
  [{ title: '新闻', mark: 'course' }, 'bridged'],
])('%o is shown the way "%s"', ({ platform: phone = 'android', ...params }: any, variant) => {
  host.profile.platform = phone;
  expect(variantOf(params)).toBe(variant);
});

test.each(['android', 'ios'] as const)('a record comes out of an address as it went in: %s', (phone) => {
  host.profile.platform = phone;
  const record = { title: '100% R&D #1 + "A/B" = 增长?', params: { page: 'a=1&b=%20' }, token: 'x+/=' };
  const address = withData('https://web.example/app/', record);
  expect(JSON.parse(new URL(address).searchParams.get('data')!)).toEqual(record);
  // The chart reads it behind the "#".
  const inHash = new URL(withData('https://web.example/app/#/index', record)).hash;
  expect(JSON.parse(decodeURIComponent(inHash.slice('#/index?data='.length)))).toEqual(record);
  expect(address.includes('增长')).toBe(phone === 'android');
});

test.each([
  ['https://a.example/flow', 'T+/=', 'https://a.example/flow?t=T%2B%2F%3D'],
  ['https://a.example/flow?id=1', '票', 'https://a.example/flow?id=1&t=%E7%A5%A8'],
])('%s with the ticket %s', (url, ticket, address) => {
  expect(withTicket(url, ticket)).toBe(address);
});

test.each([
  ['七月份排班表.xlsx', '七月份排班表.xlsx'],
  ['没有结尾的很长很长很长的名字', '没有结尾的很长很长很长的名字'],
  ['annual-leave-20.pdf', 'ann…-20.pdf'],
  ['1.关于年度休假安排的通知.docx', '1.关…的通知.docx'],
  [undefined, ''],
])('file name %s', (name, shown) => {
  expect(shortFileName(name)).toBe(shown);
});
