import { host } from '@app/services/native/host';
import { installToast } from '@app/services/toast';
import { createStore, entries } from 'idb-keyval';
import { Dimensions } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { phoneControls } from './controls';
import { latePart } from './latePart';
import './screen.css';

afterEach(() => phoneControls.reset());

test('the back key asks the latest handler first and leaves the app when nobody takes it', () => {
  const asked: string[] = [];
  const states: string[] = [];
  const handle = (name: string, takes: boolean) =>
    host.BackHandler.addEventListener('hardwareBackPress', () => {
      asked.push(name);
      return takes;
    });
  const first = handle('first', true);
  const second = handle('second', false);
  const third = handle('third', true);
  const watch = host.AppState.addEventListener('change', (state) => states.push(state));

  phoneControls.pressBack();
  expect(asked).toEqual(['third']);
  third.remove();
  phoneControls.pressBack();
  expect(asked).toEqual(['third', 'second', 'first']);
  expect(states).toEqual([]);

  first.remove();
  phoneControls.pressBack();
  expect(states).toEqual(['background']);
  second.remove();
  watch.remove();
});

test('screens hear which network the phone is on, and which it changes to', async () => {
  const heard: string[] = [];
  const watch = host.NetInfo.addEventListener(({ type }) => heard.push(type));
  for (const to of ['cellular', false, true] as const) phoneControls.setOnline(to);
  await expect.poll(() => heard).toEqual(['cellular', 'none', 'wifi']);
  watch.remove();
  phoneControls.setOnline('cellular');
  expect(await host.NetInfo.fetch()).toEqual({ isConnected: true, type: 'cellular' });
});

test('the window is as high with the keyboard open as without', async () => {
  const height = () => Dimensions.get('window').height;
  const field = document.createElement('input');
  document.body.append(field);
  field.focus();
  expect(height()).toBe(800);
  await page.viewport(360, 480);
  await new Promise(requestAnimationFrame);
  expect(height()).toBe(800);
  field.remove();
  await page.viewport(360, 470);
  await expect.poll(height).toBe(470);
  await page.viewport(360, 800);
  await expect.poll(height).toBe(800);
});

test('a page ends above a keyboard that the browser lays over it', async () => {
  const heard: number[] = [];
  const watches = (['keyboardDidShow', 'keyboardDidHide'] as const).map((type) =>
    host.Keyboard.addListener(type, (event) => heard.push(event!.endCoordinates.height)),
  );
  const phonePage = document.body.appendChild(document.createElement('div'));
  phonePage.className = 'phone-screen phone-page';
  const field = phonePage.appendChild(document.createElement('input'));
  field.style.marginTop = '700px';
  const lay = (height: number) => {
    Object.defineProperty(visualViewport, 'height', { value: height, configurable: true });
    visualViewport!.dispatchEvent(new Event('resize'));
  };
  field.focus();
  lay(500);
  expect(document.documentElement.clientHeight).toBe(800);
  expect(document.documentElement.offsetHeight).toBe(500);
  await expect.poll(() => phonePage.getBoundingClientRect().bottom).toBe(500);
  expect(field.getBoundingClientRect().bottom).toBeLessThanOrEqual(500);
  expect(Dimensions.get('window').height).toBe(800);
  await expect.poll(() => heard).toContain(300);
  // The phone's own key closes it and leaves the focus; a tap in the same field opens it again.
  lay(800);
  await expect.poll(() => heard.at(-1)).toBe(0);
  lay(500);
  await expect.poll(() => heard.at(-1)).toBe(300);
  field.remove();
  lay(800);
  expect(document.documentElement.offsetHeight).not.toBe(500);
  expect(phonePage.getBoundingClientRect().bottom).toBe(800);
  phonePage.remove();
  Reflect.deleteProperty(visualViewport!, 'height');
  for (const watch of watches) watch.remove();
});

test('the vault gives secrets back, and nothing of them lies readable in the browser', async () => {
  await host.CredentialVault.save('login', { password: 'Gem-2024!' });
  expect(await host.CredentialVault.read('login')).toEqual({ password: 'Gem-2024!' });

  const stored = await entries(createStore('vault', 'records'));
  const key = stored.find(([, value]) => value instanceof CryptoKey)?.[1] as CryptoKey;
  expect(key.extractable).toBe(false);
  const [, sealed] = stored.find(([, value]) => !(value instanceof CryptoKey))!;
  expect(new TextDecoder().decode((sealed as { data: ArrayBuffer }).data)).not.toContain('Gem-2024');

  await host.CredentialVault.remove('login');
  expect(await host.CredentialVault.read('login')).toBeNull();
});

test('a refused permission stays refused until the user is asked again', async () => {
  const asked = host.Permissions.requestPermission('contacts');
  await expect.element(page.getByText('访问手机通讯录')).toBeVisible();
  await page.getByRole('button', { name: '拒绝' }).click();
  expect(await asked).toBe('denied');
  expect(await host.Permissions.getPermissionStatus('contacts')).toBe('denied');
  await expect(host.Contacts.getAll()).rejects.toThrow();

  phoneControls.permissions.contacts.answer('authorized');
  expect(await host.Permissions.requestPermission('contacts')).toBe('authorized');
  expect(await host.Contacts.getAll()).not.toHaveLength(0);
});

test('a link of a map app opens where the phone has that app', async () => {
  const links = ['androidamap://navi?lat=39.9', 'bdapp://map/marker', 'javascript:alert(1)'];
  phoneControls.installMapApps(['bdapp']);
  expect(await Promise.all(links.map(host.Linking.canOpenURL))).toEqual([false, true, false]);
  await expect(host.Linking.openURL(links[0])).rejects.toThrow();
  await host.Linking.openURL(links[1]);
  await page.getByRole('button', { name: '返回' }).click();
});

test("the back key leaves the phone's own pages first", async () => {
  const picked = host.Contacts.pickContact();
  await expect.element(page.getByText('陈思远')).toBeVisible();
  phoneControls.pressBack();
  await expect(picked).rejects.toMatchObject({ code: 'cancelled' });
  expect(host.AppState.currentState).toBe('active');
});

test('a new contact is saved once, also by two taps', async () => {
  phoneControls.permissions.contacts.answer('authorized');
  const before = await host.Contacts.getAll();
  host.Contacts.openContactForm({ displayName: '沈嘉', phoneNumbers: [{ label: 'mobile', number: '139' }] });
  await page.getByRole('button', { name: '保存' }).dblClick();
  await expect.poll(() => document.querySelector('dialog')).toBeNull();
  const after = await host.Contacts.getAll();
  expect(after.map(({ familyName }) => familyName)).toEqual([
    ...before.map((each) => each.familyName),
    '沈嘉',
  ]);
});

test('a page of the phone whose code does not come says so', async () => {
  const show = vi.fn();
  installToast({ show, showLoading: () => () => {} });
  await expect(latePart(() => Promise.reject(new TypeError('Failed to fetch')))()).rejects.toThrow();
  expect(show).toHaveBeenCalledWith('页面加载失败，请检查网络后重试', 1);
});
