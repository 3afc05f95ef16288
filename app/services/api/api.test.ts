import { expect, test } from 'vitest';
import { hostAddress } from '../config/settings';
import { apisOf, apiTableIndex, pageCommonApi } from '.';

test.each([
  ['bookMeeting', apiTableIndex.BookMeetingApi],
  ['covidManagement', apiTableIndex.CovidManagementApi],
  ['common', apiTableIndex.CommonApi],
  ['login', apiTableIndex.Login],
  ['capitalInfoChart', apiTableIndex.Login],
  ['constructor', apiTableIndex.Login],
  ['', apiTableIndex.Login],
  [undefined, apiTableIndex.Login],
])('module %s', (moduleName, table) => {
  expect(apisOf(moduleName)).toEqual({ ...table, ...pageCommonApi });
});

test('a page knows its own addresses and no others', () => {
  expect(apisOf('bookMeeting').checkPerson).toBe(
    `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Meeting/userCheck`,
  );
  // @ts-expect-error: a misspelt key
  expect(apisOf('bookMeeting').checkPersons).toBeUndefined();
});

test('payment orders go to the web-app host itself', () => {
  expect(apiTableIndex.PaymentOrderApi.BrantelGroupWebApp).toBe(hostAddress('BrantelGroupWebApp'));
});

test('an operation whose server is missing is answered with a failure', async () => {
  const reply = await fetch(apiTableIndex.SettingApi.tRUserCenterGetUserList);
  expect(reply.ok).toBe(false);
});
