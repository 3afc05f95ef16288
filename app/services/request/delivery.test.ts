import { phoneControls } from '@phone/controls';
import { startSignedIn } from '@tests/scenes';
import { failNext } from '@tests/server';
import { expect, test } from 'vitest';
import { TabAddressBookApi } from '../api/TabAddressBookApi';
import { Delivery } from './delivery';

test('only what has left the phone may have arrived', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const delivery = new Delivery();
  const send = (body: string) => delivery.send({ url: TabAddressBookApi.contactsInfo, body }).catch(() => {});
  const sendOffline = async () => {
    phoneControls.setOnline(false);
    await send('offline');
    phoneControls.setOnline(true);
  };
  await sendOffline();
  expect(delivery.isUnsure).toBe(false);
  await failNext('AddressBook/Info', { kind: 'lost' });
  await send('lost');
  await sendOffline();
  expect(await delivery.find(async (sent) => sent)).toBe('lost');
});
