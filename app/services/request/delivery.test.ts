import { phoneControls } from '@phone/controls';
import { startSignedIn } from '@tests/scenes';
import { clearServerLog, endRefreshTokens, failNext, serverLog, setServer, signIn } from '@tests/server';
import { expect, test } from 'vitest';
import { MyInvoiceApi } from '../api/MyInvoiceApi';
import { globals } from '../globals';
import { host } from '../native/host';
import { draftOf } from '../storage/draft';
import { ask, Declined, Refusal } from './ask';
import { Delivery } from './delivery';

const url = MyInvoiceApi.save;
const title = { companyName: '云溪商贸', taxpayerId: '913301001234567' };
const start = () => startSignedIn([{ key: 'start', component: async () => () => null }]);
const sent = async () => (await serverLog('Invoice/Save')).map(({ body }) => body);

test('only what has left the phone and was not refused may have arrived, and the next try changes that', async () => {
  await start();
  const delivery = new Delivery(async ({ companyName }) => (companyName === '乙' ? 'T1' : undefined));
  const send = (companyName: string) =>
    delivery.send((code) => ({ url, by: 'post', body: { companyName, code } })).catch(() => {});
  const sendOffline = async (companyName: string) => {
    phoneControls.setOnline(false);
    await send(companyName);
    phoneControls.setOnline(true);
  };
  const sendFailing = async (companyName: string, fault: Parameters<typeof failNext>[1]) => {
    await failNext('Invoice/Save', fault);
    await send(companyName);
  };
  const refused = { body: { state: false, message: '名称有误' } };
  await sendOffline('甲');
  await sendFailing('甲', refused);
  expect(delivery.isUnsure).toBe(false);
  await sendFailing('乙', { kind: 'lost' });
  await sendOffline('丙');
  await sendFailing('丙', refused);
  // Nobody knows whether the change has arrived, but what it was to change is there.
  await sendFailing('丙', { kind: 'lost' });
  await send('丁');
  const codes = (await sent()).map(({ companyName, code }) => `${companyName} ${code ?? 'new'}`);
  expect(codes).toEqual(['甲 new', '乙 new', '丙 T1', '丙 T1', '丁 T1']);
});

test('what an earlier page has sent is changed only while the form says the same, and known before another goes', async () => {
  await start();
  await clearServerLog();
  const delivery = new Delivery(async () => 'T1');
  let companyName = '甲';
  delivery.form = () => companyName;
  const send = (name: string) => {
    companyName = name;
    return delivery
      .send((code) => ({ url, by: 'post', body: { companyName, code } }))
      .catch((problem) => problem);
  };
  delivery.tried = { sent: { companyName }, sentAt: 0, said: companyName, isFormer: true };
  phoneControls.setOnline(false);
  await send('甲');
  phoneControls.setOnline(true);
  expect(await send('乙')).toBeInstanceOf(Declined);
  await failNext('Invoice/Save', { kind: 'lost' });
  await send('乙');
  await send('丙');
  expect(await sent()).toEqual([{ companyName: '乙' }, { companyName: '丙', code: 'T1' }]);
});

test('what was still on its way when its form was opened again is there once', async () => {
  await start();
  await clearServerLog();
  let made: string | undefined;
  const delivery = new Delivery(async () => made);
  expect(await delivery.goOn({ sent: title, sentAt: 0 })).toBe(false);
  made = 'T1';
  await delivery.send((code) => ({ url, by: 'post', body: { ...title, code } }));
  expect(await sent()).toEqual([{ ...title, code: 'T1' }]);
});

test('what has arrived is not sent again, and the same on purpose is', async () => {
  await start();
  const delivery = new Delivery(async () => true);
  const send = () => delivery.send({ url, by: 'post', body: title });
  // Neither a yes nor a no: it may be there as well.
  const faults = [
    { kind: 'lost' },
    { body: {} },
    { body: { data: 'T1' } },
    { body: { code: 500, msg: '系统繁忙' } },
  ];
  for (const [at, fault] of faults.entries()) {
    await failNext('Invoice/Save', fault as Parameters<typeof failNext>[1]);
    await send().catch(() => {});
    const before = at * 3;
    for (const arrived of [1, 2, 3]) {
      await send();
      expect(await sent()).toHaveLength(before + arrived);
    }
  }
  await failNext('Invoice/Save', { kind: 'empty' });
  await delivery.send({ url, by: 'post', body: title, isBare: true });
  expect(delivery.isUnsure).toBe(true);
  // Its own word for a no says nothing of the try before.
  const refuse = (answer: unknown) => {
    throw new Refusal('名称重复', answer);
  };
  const other = { url, by: 'post', body: { ...title, companyName: '云溪' }, isBare: true } as const;
  await expect(delivery.send(other, refuse)).rejects.toThrow('名称重复');
  expect(delivery.tried?.sent).toEqual(title);
});

test('whoever has read why it was refused is not asked whether it has arrived', async () => {
  await start();
  let questions = 0;
  const askAgain = async () => {
    questions += 1;
    return undefined;
  };
  const delivery = new Delivery(Object.assign(askAgain, { isForSending: true, asksUser: true }));
  const send = () => delivery.send({ url, by: 'post', body: title }).catch(() => {});
  const seen: number[] = [];
  for (const body of [{ code: 500, msg: '名称重复' }, { code: '500', msg: '名称重复' }, { code: 500 }]) {
    await failNext('Invoice/Save', { body });
    await send();
    seen.push(questions);
  }
  await send();
  expect([...seen, questions]).toEqual([0, 0, 0, 1]);
});

test('a record may have come with a try when the clock of the server says so, wherever the phone is', async () => {
  await start();
  const seen: boolean[] = [];
  const delivery = new Delivery(async (_, mayBeIt) => {
    for (const minutes of [59, 30]) {
      const inChina = new Date(Date.now() + (8 * 60 + minutes) * 60_000);
      seen.push(mayBeIt({ createTime: inChina.toISOString().slice(0, 19) }));
    }
    return undefined;
  });
  // The phone's clock is an hour late.
  await setServer({ clockOffset: 3_600_000 });
  await ask({ url: MyInvoiceApi.getLists, body: { pageSize: 10, pageIndex: 1 } });
  await failNext('Invoice/Save', { kind: 'lost' });
  await delivery.send({ url, by: 'post', body: title }).catch(() => {});
  await delivery.send({ url, by: 'post', body: title });
  expect(seen).toEqual([true, false]);
});

test('what was refused with its session has not arrived, and what then goes again may have', async () => {
  const component = async () => () => null;
  await startSignedIn([
    { key: 'start', component },
    { key: 'login', component },
  ]);
  const { refresh_token = '', open_id = '' } = globals.userInfo!;
  await host.CredentialVault.save('phone.refreshToken', { refresh_token, owner: open_id });
  const draft = draftOf<boolean>('titleForm');
  const send = () =>
    new Delivery(undefined, draft.write).send({ url, by: 'post', body: title }).catch(() => {});
  await failNext('Invoice/Save', { status: 401 });
  await failNext('Invoice/Save', { kind: 'lost' });
  await send();
  expect(await draft.read()).toBe(true);
  await endRefreshTokens();
  await failNext('Invoice/Save', { status: 401 });
  await send();
  expect(globals.userInfo).toBeNull();
  await signIn();
  expect(await draft.read()).toBe(false);
});
