import { emptyContact } from '@app/components/scanner/records';
import { expect, test } from 'vitest';
import { contactOfCard, importedContact, invoiceOf } from './cardContact';
import { readMECardData, readVCardData } from './cards';

const card = (...lines: string[]) => ['BEGIN:VCARD', ...lines, 'END:VCARD'].join('\r\n');

test('a card is read from the bottom up, folded lines and groups included', () => {
  const text = card(
    'VERSION:3.0',
    'N:陈;思远;;;',
    'item1.ORG:远洲建筑\r\n 设计院',
    'TEL;TYPE=CELL:13910246680',
    'TEL;TYPE=WORK,VOICE:0571-8800',
    'URL:https://example.com',
    'X-QQ:1024',
  );
  expect(readVCardData(text)).toEqual({
    VERSION: '3.0',
    N: '陈, 思远',
    ORG: '远洲建筑设计院',
    TEL: [
      { type: ['WORK,VOICE'], value: '0571-8800' },
      { type: ['CELL'], value: '13910246680' },
    ],
    URL: 'https',
    'X-QQ': '1024',
  });
});

test('version 4 takes the label of an entry, else what follows the scheme', () => {
  const text = card(
    'VERSION:4.0',
    'FN:陈思远',
    'TEL;VALUE=uri;TYPE="voice,home":tel:+86-571',
    'EMAIL;TYPE=work:chen@example.com',
    'ADR;TYPE=work;LABEL="滨江路 8 号":;;滨江路',
  );
  expect(readVCardData(text)).toMatchObject({
    TEL: { type: ['home', 'voice'], value: '+86-571' },
    EMAIL: { type: ['work'], value: 'chen@example.com' },
    ADR: { type: ['work'], value: '滨江路 8 号' },
  });
});

test.each([
  ['a line before the card', `你好\n${card('VERSION:3.0', 'N:陈')}`],
  ['a field that no card has', card('VERSION:3.0', 'N:陈', 'CLASS:PUBLIC')],
  ['no end', 'BEGIN:VCARD\nVERSION:3.0\nN:陈'],
  ['no version', card('FN:陈', 'TEL;CELL:139')],
  ['nothing in it', card('N:陈')],
])('%s makes a card unreadable', (_, text) => expect(readVCardData(text)).toBeUndefined());

test('several cards come last one first', () => {
  const two = [card('VERSION:3.0', 'FN:甲'), card('VERSION:3.0', 'FN:乙')].join('\n');
  expect(readVCardData(two)).toMatchObject([{ FN: '乙' }, { FN: '甲' }]);
});

test('a form takes a card into its places', () => {
  const fields = readVCardData(
    card('VERSION:2.1', 'N;CHARSET=UTF-8:陈;思远', 'TEL;CELL:139', 'TEL;WORK:0571', 'ADR;HOME:;;湖滨路;杭州'),
  );
  expect(contactOfCard(fields as Parameters<typeof contactOfCard>[0])).toEqual({
    ...emptyContact(),
    name: '陈思远',
    phones: ['0571', '139'],
    phone: '0571',
    homeTel: '139',
    address: '湖滨路杭州',
    homeAddress: '湖滨路杭州',
  });
  const entry = { type: ['CELL'], value: '139' };
  expect(() => contactOfCard({ FN: '陈' })).toThrow();
  expect(() => contactOfCard({ N: '陈', TEL: Array(4).fill(entry) })).toThrow();
  expect(() => contactOfCard({ N: '陈', TEL: entry })).toThrow();
  expect(importedContact({ N: '陈', TEL: Array(4).fill(entry) })).toMatchObject({
    phones: ['139', '139', '139', '139'],
    emails: [''],
  });
});

test('short codes', () => {
  expect(readMECardData('MECARD:N:陈思远;TEL:139;;')).toEqual({ N: '陈思远', TEL: '139' });
  expect(invoiceOf('01,04,33002,0881,128.00,20240516,7123,A1B2'.split(','))).toEqual({
    type: '04',
    taxNum: '33002',
    code: '0881',
    money: '128.00',
    date: '20240516',
    checkCode: '7123',
  });
  expect(invoiceOf('1,2,3,4,5,6,7'.split(','))).toBeUndefined();
});
