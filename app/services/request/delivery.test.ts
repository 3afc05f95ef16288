import { phoneControls } from '@phone/controls';
import { startSignedIn } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { MyInvoiceApi } from '../api/MyInvoiceApi';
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

test('what has arrived is not sent again, and the same on purpose is', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const delivery = new Delivery();
  const url = MyInvoiceApi.save;
  const body = { companyName: '云溪商贸', taxpayerId: '913301001234567' };
  const send = () => delivery.sendOnce({ url, by: 'post', body }, async () => true);
  await failNext('Invoice/Save', { kind: 'lost' });
  await send().catch(() => {});
  for (const arrived of [1, 2, 3]) {
    await send();
    expect(await serverLog('Invoice/Save')).toHaveLength(arrived);
  }
});
