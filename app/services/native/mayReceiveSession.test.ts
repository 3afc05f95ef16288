import { expect, test } from 'vitest';
import { writeSettings } from '../config/settings';
import { mayReceiveSession } from './mayReceiveSession';

test.each([
  ['https://office.example.com/app', true],
  ['http://office.example.com/app', false],
  ['https://office.example.com:8443/app', false],
  ['https://office.example.com.evil.example/app', false],
  ['https://partner.example.com/', false],
  ['https://club.example.com/', true],
  ['https://shared.example.com/group/app', true],
  ['https://shared.example.com/groups', false],
  ['https://shared.example.com/group/shop/', false],
  ['javascript:alert(1)', false],
])('the session may go to %s: %s', (address, expected) => {
  writeSettings({
    constants: { sessionPartners: 'PartnerMall, Club' },
    hosts: {
      TROfficeApi: 'https://office.example.com',
      Partner: 'https://partner.example.com',
      TRPlatApi: 'https://shared.example.com/group/',
      Club: 'https://club.example.com',
      Shop: 'https://shared.example.com/group/shop',
    },
  });
  expect(mayReceiveSession(address)).toBe(expected);
});
