/*
 * Checks which number of a contact is picked, the search and choice in the contact page, and the
 * scan of a business card. The page tests drive scenes through `globals.myActions`, answer for the
 * phone through `phoneControls`, and take the return to 'start' as the sign that a page has
 * closed.
 */
import { globals } from '@app/services/globals';
import type { PhoneContact } from '@app/services/native/types';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { editScenes } from '../scenes';
import { pickedContact } from './phoneContacts';

const text = (wanted: string) => page.getByText(wanted, { exact: true }).last();
const scene = () => globals.myActions.currentScene;

beforeEach(() => showScenes([{ key: 'start', component: async () => () => null }, ...editScenes]));

// A 'mobile' label wins wherever it stands, otherwise the first number is taken; without numbers
// the result has just a name.
test.each([
  [['home 1', 'mobile 2', 'work 3'], '2'],
  [['home 1', 'work 3'], '1'],
  [[], undefined],
])('of the numbers %o the chosen one is %s', (numbers, phoneNumber) => {
  const phoneNumbers = numbers.map((each) => {
    const [label, number] = each.split(' ');
    return { label, number };
  });
  const contact = { familyName: '王', givenName: '丽', phoneNumbers } as PhoneContact;
  expect(pickedContact(contact)).toEqual({ name: '王丽', ...(phoneNumber && { phoneNumber }) });
});

test('a contact is found under its letter and handed back', async () => {
  phoneControls.permissions.contacts.answer('authorized');
  const setData = vi.fn();
  globals.myActions.jump('selectContact', { title: '选择联系人', setData });
  await expect.element(page.getByRole('button', { name: 'O组' })).toBeVisible();
  // No name contains 阳静静, so the list is empty; one character less and 欧阳静 is back.
  await page.getByPlaceholder('联系人').fill('阳静静');
  await expect.element(page.getByText('暂无内容')).toBeVisible();
  await page.getByPlaceholder('联系人').fill('阳静');
  await text('欧阳静').click();
  await expect.poll(scene).toBe('start');
  expect(setData.mock.calls).toEqual([[{ name: '欧阳静', phoneNumber: '188 0296 7713' }]]);
});

test('the code of a business card is handed back; one that cannot be read is told', async () => {
  globals.shouldScan = true;
  const onScanRead = vi.fn();
  const scan = async (code: string) => {
    // The scanner of the scan before must be gone, or the next code could reach the wrong one.
    await expect.poll(() => document.querySelector('.phone-scanner')).toBeNull();
    phoneControls.showCode(code);
    globals.myActions.jump('scanForCRM', { onScanRead });
    await expect.poll(scene).toBe('start');
  };
  await scan('MECARD:N:王丽;;');
  // An empty code also closes the scanner, but `onScanRead` is not called.
  await scan('');
  await expect.element(text('扫码失败')).toBeVisible();
  expect(onScanRead.mock.calls).toEqual([['MECARD:N:王丽;;']]);
});
