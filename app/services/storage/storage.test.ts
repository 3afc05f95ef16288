import { globals, installGlobals } from '@app/services/globals';
import { beforeEach, expect, test } from 'vitest';
import { rest } from '../tools/rest';
import { createStorageUtil, storageCallbacks, storageUtil, userCacheCleaner } from '.';
import { draftOf } from './draft';

const signIn = (logonName?: string) => {
  globals.userInfo = logonName === undefined ? null : { logonName };
};
/** What another run of the app finds on the phone. */
const afterRestart = createStorageUtil;
const found = (key: string, id?: string) =>
  afterRestart()
    .getValue(key, id)
    .catch((error) => error.name);

beforeEach(() => signIn('li_ming'));

test('a record of the key, of a key and id and of the user are separate, also after a restart', async () => {
  await storageUtil.setPersonalValue('draft', 1);
  await storageUtil.setKeyValue('draft', 2);
  await storageUtil.setKeyIdValue('draft', 'other', { text: '草稿' });
  for (const store of [storageUtil, afterRestart()]) {
    expect(await store.getValue('draft', '')).toBe(2);
    expect(await store.getPersonalValue('draft')).toBe(1);
    expect(await store.getValue('draft', 'li_ming')).toBe(1);
  }
  signIn('wang');
  await expect(storageUtil.getPersonalValue('draft')).rejects.toMatchObject({ name: 'NotFoundError' });

  await storageUtil.removeKey('draft');
  expect([await found('draft'), await found('draft', 'li_ming')]).toEqual(['NotFoundError', 1]);
  await storageUtil.setKeyValue('draft', 3);
  await storageUtil.clearMap('draft');
  expect(await storageUtil.getValue('draft')).toBe(3);
  await expect(storageUtil.getValue('draft', 'other')).rejects.toMatchObject({ name: 'NotFoundError' });
  expect([await found('draft'), await found('draft', 'other')]).toEqual([3, 'NotFoundError']);
});

test.each([
  ['li_na', undefined, 'li_na', 'lina'],
  ['li_na', 'li_na', 'li_na', 'lina'],
  ['lina', 'li_na', 'li_na', 'lina'],
  ['li_na', 'lina', 'lina', 'li_na'],
  ['lina', 'wang', 'lina', 'li_na'],
])(
  '%s comes after %s: what lies under the id without underscores is of %s',
  async (name, last, owner, other) => {
    await storageUtil.clearMap('formerPersonalIds');
    for (const key of ['letter', 'trip']) {
      await storageUtil.clearMap(key);
      await storageUtil.setKeyIdValue(key, 'lina', key);
    }
    globals.accountInfo = last ? { userName: last } : null;
    const store = afterRestart();
    signIn(name);
    await store.getPersonalValue('trip').catch(() => {});
    signIn(other);
    await expect(store.getPersonalValue('trip')).rejects.toMatchObject({ name: 'NotFoundError' });
    signIn(owner);
    expect(await store.getPersonalValue('trip')).toBe('trip');
    signIn(other);
    await store.setPersonalValue('letter', 'new');
    signIn(owner);
    expect(await store.getPersonalValue('letter')).toBe('letter');
  },
);

test('nobody signed in: the per-user operations fail and store nothing', async () => {
  for (const name of [undefined, '']) {
    signIn(name);
    await expect(storageUtil.setPersonalValue('mark', 1)).rejects.toBe('no logonName exists');
    await expect(storageUtil.getPersonalValue('mark')).rejects.toBe('no logonName exists');
    await expect(storageUtil.removePersonalValue('mark')).rejects.toBe('no logonName exists');
  }
  expect([await found('mark'), await found('mark', '')]).toEqual(['NotFoundError', 'NotFoundError']);
});

test('callers never share an object with the store, and writes keep their order', async () => {
  const form = { rows: [1] };
  const first = storageUtil.setKeyValue('form', form);
  form.rows.push(2);
  (await storageUtil.getValue('form')).rows.push(3);
  expect(await storageUtil.getValue('form')).toEqual({ rows: [1] });
  const later = [storageUtil.removeKey('form'), storageUtil.setKeyValue('form', form)];
  await Promise.all([first, ...later]);
  expect(await found('form')).toEqual({ rows: [1, 2] });

  const reader = afterRestart();
  const early = reader.getValue('form');
  await reader.setKeyValue('form', 'new');
  await early;
  expect(await reader.getValue('form')).toBe('new');
});

test('a full disk rejects the write and leaves the old record', async () => {
  await storageUtil.setKeyValue('report', 'old');
  const { put } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.put = () => {
    throw new DOMException('no space', 'QuotaExceededError');
  };
  const write = storageUtil.setKeyValue('report', 'new');
  await expect(write).rejects.toThrow('手机存储空间不足');
  IDBObjectStore.prototype.put = put;
  expect([await storageUtil.getValue('report'), await found('report')]).toEqual(['old', 'old']);
});

test('a draft that a full disk does not take is there until the app ends, and only for its user', async () => {
  const told: unknown[] = [];
  const setPersonalValue = () => Promise.reject(new Error('full'));
  const showMessage = (text: string) => told.push(text);
  installGlobals({
    storageUtil: { ...storageUtil, setPersonalValue },
    publicToast: { ...globals.publicToast, showMessage },
  });
  const signInAs = (name: string) => {
    globals.userInfo = { logonName: name, open_id: name };
  };
  const form = () => draftOf<string>('form');
  signInAs('li');
  form().write('一半');
  await expect.poll(() => form().read()).toBe('一半');
  expect(told).toEqual(['数据没有保存']);
  signInAs('wang');
  expect(await form().read()).toBeUndefined();
  signInAs('li');
  await form().drop();
  expect(await form().read()).toBeUndefined();
  installGlobals({ storageUtil });
});

test('callback forms report once, also when the store is not there yet', async () => {
  const answers: unknown[] = [];
  const ask = (run: (callback: (error: any, result: any) => void) => void) =>
    new Promise<void>((resolve) => {
      run((error, result) => {
        answers.push([error?.name ?? error?.message ?? error, result]);
        resolve();
      });
    });
  installGlobals({ storageUtil: undefined });
  await ask((done) => storageCallbacks.getValue('city', null, done));
  installGlobals({ storageUtil });
  await ask((done) => storageCallbacks.setKeyValue('city', '北京', done));
  await ask((done) => storageCallbacks.getValue('city', null, done));
  await ask((done) => storageCallbacks.removeKey('city', null, done));
  await ask((done) => storageCallbacks.getValue('city', null, done));
  expect(answers).toEqual([
    ['global.storageUtil is null', null],
    [null, true],
    [null, '北京'],
    [null, true],
    ['NotFoundError', null],
  ]);
});

test('another account starts without the caches of the former one', async () => {
  installGlobals({ storageUtil });
  const ofPlatforms = ['workPlatformID', 'CardMenuInfoA', 'netCardMenuInfoLostB'];
  const gone = ['CardMenuInfo', 'READnews', 'netDiskLoginToken', 'createQuestionnaireData', ...ofPlatforms];
  const kept = ['CardMenuInfoC', 'Global_AccountInfo', 'Global_AddressBookSearch', 'recordData'];
  for (const key of [...gone, ...kept]) await storageUtil.setKeyValue(key, key);
  await storageUtil.setPersonalValue('READnews', 'mine');
  await storageUtil.setKeyValue('CurrentWorkPlatforms', JSON.stringify([{ code: 'A' }, { code: 'B' }]));
  globals.covidAuthorizationData = { isAdmin: true };
  userCacheCleaner.clear();
  expect(globals.covidAuthorizationData).toBeUndefined();
  await expect.poll(() => found('netCardMenuInfoLostB')).toBe('NotFoundError');
  expect(await Promise.all(gone.map((key) => found(key)))).toEqual(gone.map(() => 'NotFoundError'));
  expect(await Promise.all(kept.map((key) => found(key)))).toEqual(kept);
  expect(await storageUtil.getPersonalValue('READnews')).toBe('mine');
});

test('log-out removes raw entries as one batch', async () => {
  await storageUtil.setKeyValue('clientUserInfo', 1);
  const errors = await new Promise((resolve) =>
    storageUtil.multiRemoveStorageItem(['clientUserInfo'], resolve),
  );
  expect(errors).toBeUndefined();
  await expect(storageUtil.getValue('clientUserInfo')).rejects.toMatchObject({ name: 'NotFoundError' });
});

test('changes from two tabs add up, and a tab sees what the other one has stored', async () => {
  const [tab, other] = [createStorageUtil(), createStorageUtil()];
  await tab.setKeyValue('count', 1);
  await other.getValue('count');
  const more = (count = 0) => count + 1;
  await Promise.all([tab, other, tab].map((store) => store.changeValue('count', more)));
  expect(await other.changeValue('count', (count) => count)).toBe(4);
  await tab.changeValue('count', () => undefined);
  await expect(tab.getValue('count')).rejects.toThrow('Not found');

  // The user's own records, which each tab remembers.
  await expect(other.getPersonalValue('run')).rejects.toThrow('Not found');
  await tab.setPersonalValue('run', ['A-1']);
  await expect.poll(() => other.getPersonalValue('run').catch(() => undefined)).toEqual(['A-1']);
  await tab.changePersonalValue<string[]>('run', (run = []) => [...run, 'A-2']);
  await expect.poll(() => other.getPersonalValue('run')).toEqual(['A-1', 'A-2']);
  await other.removePersonalValue('run');
  await expect.poll(() => tab.getPersonalValue('run').catch(() => undefined)).toBeUndefined();
});

test('two tabs with the same form keep a draft each, and the next form begins with what a tab has left', async () => {
  installGlobals({ storageUtil });
  globals.userInfo = { logonName: 'li', open_id: 'li' };
  // Once more, as another tab has it.
  const module = new URL('./draftPlace.ts?tab', import.meta.url).href;
  const { draftPlace }: typeof import('./draftPlace') = await import(/* @vite-ignore */ module);
  const [here, there] = [draftOf<string>('visit'), draftPlace('li', 'visit')];
  here.write('望潮府');
  expect(await here.read()).toBe('望潮府');
  await storageUtil.setPersonalValue(await there.look(), '云栖里');
  expect(await here.read()).toBe('望潮府');
  await here.drop();
  expect(await here.read()).toBeUndefined();
  await there.leave();
  expect(await draftOf('visit').read()).toBe('云栖里');
});

test.each(['', 'P-2'])(
  'a form that is closed as soon as it is opened holds up none, of "%s"',
  async (record) => {
    installGlobals({ storageUtil });
    globals.userInfo = { logonName: 'li', open_id: 'li' };
    const form = () => {
      const draft = draftOf<string>('hasty');
      draft.isOf(record);
      return draft;
    };
    const first = form();
    first.write('望潮府');
    expect(await first.read()).toBe('望潮府');
    first.leave();
    const hasty = form();
    const reading = hasty.read();
    hasty.leave();
    hasty.leave();
    await reading;
    expect(await form().read()).toBe('望潮府');
  },
);

test('a draft from when all records had one place is there after a form that was closed at once', async () => {
  installGlobals({ storageUtil });
  globals.userInfo = { logonName: 'li', open_id: 'li' };
  const form = () => {
    const draft = draftOf<{ of: string }>('former');
    draft.isOf('P-1');
    return draft;
  };
  await storageUtil.setPersonalValue('former', { of: 'P-1' });
  const hasty = form();
  const reading = hasty.read();
  await Promise.resolve();
  hasty.leave();
  await reading;
  expect(await form().read()).toEqual({ of: 'P-1' });
});

test('forms that open at the same moment have the first places, where the next one looks', async () => {
  installGlobals({ storageUtil });
  globals.userInfo = { logonName: 'li', open_id: 'li' };
  for (const wait of Array(12).keys()) {
    const key = `together-${wait}-`;
    const [one, other] = [draftOf<string>(key), draftOf<string>(key)];
    for (const draft of [one, other]) draft.isOf('P-1');
    const reading = one.read();
    await rest(wait / 8);
    await Promise.all([reading, other.read()]);
    other.write('望潮府');
    expect(await other.read()).toBe('望潮府');
    expect(await storageUtil.personalKeys(key)).toEqual([`${key}:P-1/2`]);
  }
});

test.each(['', ' without locks'])('a form above another has a draft of its own%s', async (without) => {
  installGlobals({ storageUtil });
  globals.userInfo = { logonName: 'li', open_id: 'li' };
  if (without) Object.defineProperty(navigator, 'locks', { value: undefined, configurable: true });
  const form = () => {
    const draft = draftOf<string>(`plan${without}`);
    draft.isOf('P-1');
    return draft;
  };
  const [below, above] = [form(), form()];
  for (const [draft, text] of [
    [below, '一'],
    [above, '二'],
  ] as const) {
    expect(await draft.read()).toBeUndefined();
    draft.write(text);
  }
  expect([await below.read(), await above.read()]).toEqual(['一', '二']);
  await above.drop();
  for (const draft of [above, below]) draft.leave();
  expect(await form().read()).toBe('一');
  Reflect.deleteProperty(navigator, 'locks');
});
