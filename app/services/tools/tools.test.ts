import { hostAddress } from '@app/services/config/settings';
import { host, installHost } from '@app/services/native/host';
import { installToast, publicToast } from '@app/services/toast';
import { failNext } from '@tests/server';
import { expect, test } from 'vitest';
import { dateText } from './days';
import { generalTools } from './generalTools';
import { plainText } from './plainText';
import { shareTools } from './shareTools';
import { Vailidate } from './validate';

test.each<[keyof typeof Vailidate, unknown[], unknown[]]>([
  ['checkEmail', ['mail to li.ming@corp.com, please'], ['li@corp']],
  ['checkMobileNumber', [13800000000, '13800000000 home'], ['2380000000', '1380000000']],
  ['checkMobileNumberOrSymbol', ['010-12345678', '+86 (10) 1234'], ['123', '1'.repeat(20), '010-1234x']],
  ['checkPhoneNumber', ['19900000000'], ['199000000001', '29900000000']],
  ['checkIDCard', ['11010519491231002x'], ['11010519491231002Y', '1101051949123100211']],
  ['checkUrlHead', ['https://a', '://a'], ['https:// a', 'mailto://a', 'a https://b']],
  ['checkTelephoneNumber', ['13800000000'], ['16800000000']],
  ['checkTel', ['010-12345678', '+86-0755-1234567-001'], ['01012345678']],
  ['checkName', ['a李明'], ['李', 'Li Ming']],
  ['checkAge', [1, '120'], ['0', '121', '007']],
  ['checkLastFourID', ['123X'], ['123x']],
  ['checkBankCardNumber', ['', '6222'], ['6222 1']],
  ['checkIsNum', [' 12.5 ', '-.5e3', '0x1f', '-Infinity'], ['', ' ', '12a', '-0x1f']],
  ['checkIsNull', [null, undefined, '', ' \u3000\n'], [0, 'a']],
  ['checkPhoneAndTele', ['0755-1234567', '13800000000', '12345678'], ['123456', '0755--1234567']],
])('%s', (check, good, bad) => {
  expect(good.filter((value) => !Vailidate[check](value))).toEqual([]);
  expect(bad.filter((value) => Vailidate[check](value))).toEqual([]);
});

test.each([
  ['2026-03-05T08:30:00', '2026-03-05'],
  ['0001-01-01T00:00:00', ''],
  ['0001/1/1 0:00:00', ''],
  ['请选择日期', ''],
  [undefined, ''],
])('the day of "%s" is written as "%s"', (date, text) => expect(dateText(date)).toBe(text));

test('small formatters', () => {
  const { md5fuc, GUID, numberToChar, keepTwoDecimal, filterCharacters, getMinDate, getMaxDate } =
    generalTools;
  expect(md5fuc('abc')).toBe('900150983CD24FB0D6963F7D28E17F72');
  expect(GUID()).toMatch(/^[0-9a-f]{32}$/);
  expect([1, '26', 27].map(numberToChar)).toEqual(['A', 'Z', undefined]);
  expect([0, 1, 0.5, 0.12345].map(keepTwoDecimal)).toEqual(['0%', '100%', '50.00%', '12.35%']);
  expect(filterCharacters('a↵b\r\nc', '↵\r\n')).toBe('abc');
  const year = new Date(Date.now() + 1e7).getFullYear();
  expect([getMinDate(-1), getMaxDate(1)]).toEqual([new Date(year - 1, 1, 1), new Date(year + 1, 11, 31)]);
});

test('a toast stays for a second unless told otherwise, and without a text there is none', () => {
  const shown: unknown[][] = [];
  installToast({ show: (...toast) => void shown.push(toast), showLoading: () => () => {} });
  publicToast.showMessage('已保存');
  publicToast.showMessage('已提交', 0);
  publicToast.showMessage('请稍候', 3);
  publicToast.showMessage(undefined as any);
  expect(shown).toEqual([
    ['已保存', 1],
    ['已提交', 1],
    ['请稍候', 3],
  ]);
});

test('a batch of identifiers asks again for an empty one, ten times at most', async () => {
  const answers = ['', 'a', 'b', ...Array(10).fill(''), 'c'];
  installHost({ RNUUIDGenerator: { getRandomUUID: async () => answers.shift()! } });
  expect(await shareTools.UUIDGeneratorBatch(3)).toEqual(['a', 'b', '']);
  expect(await new Promise((resolve) => shareTools.UUIDGeneratorBatch(1, resolve))).toBe('c');
});

test('a picture of the web goes into the album, an error page does not', async () => {
  const save = (address: string, name?: string) =>
    new Promise<unknown[]>((resolve) =>
      shareTools.savePhotoToLocalCamera(address, name, (...answer) => resolve(answer)),
    );
  const picture = `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Health/Check`;
  await failNext('Health/Check', { body: 'JFIF' });
  expect((await save(picture, 'poster.jpg'))[0]).toBe(true);
  const path = `${host.files.documentDirectory}/tavrinpic/missing.jpg`;
  await failNext('Health/Check', { status: 404, body: '<html>not here</html>' });
  expect(await save(picture, 'missing.jpg')).toEqual([false, expect.any(String)]);
  expect(await host.files.exists(path)).toBe(false);
  await failNext('Health/Check', { body: 'notes' });
  expect(await save(picture, 'notes.txt')).toEqual([false, '该文件不是图片']);
  expect(await save('poster')).toEqual([false, '图片无法访问']);
});

test.each([
  [undefined, ''],
  ['<p>会议&nbsp;纪要<img src="a.png"></p>', '会议纪要[图片]'],
  ['<img src="a.png"><b>一</b><img src="b.png">', '[图片]一[图片]'],
  ['<img src="a.png" /><i>二</i><img src="b.png">', '二[图片]'],
  ['<img alt="x" src="a.png">三', '三'],
  ['<p>R&amp;D：1&nbsp;&lt;b&gt;</p>', 'R&D：1<b>'],
  ['<p\nclass="a">四</p>1 < 2', '四1 < 2'],
])('text of %j', (html, text) => {
  expect(plainText(html)).toBe(text);
});
