import { globals } from '@app/services/globals';
import { startUpLoaders } from '@app/services/session';
import { beforeEach, expect, test } from 'vitest';
import { beenMainPage, createAppStore } from '.';

const Notice = () => null;
let store: ReturnType<typeof createAppStore>;
const entries = () => (store.getState() as any).rootModal;
const show = (name: string, isShow?: boolean, modal: any = Notice) =>
  store.dispatch({ type: 'showModal', name, isShow, modal } as any);

beforeEach(() => {
  startUpLoaders.initGlobalData();
  store = createAppStore();
});

test('a pop-up that competes with a stronger one is refused until that one is hidden', () => {
  show('WorkPassModal', true);
  show('AppUpdate', true);
  expect(entries().AppUpdate).toBeUndefined();
  show('BirthdayModal', true);
  expect(entries().BirthdayModal.isShow).toBe(true);
  show('BirthdayModal', false);
  show('AppUpdate', true);
  expect(entries().AppUpdate.isShow).toBe(true);
});

test('a modal shown anew is drawn again, an absent flag toggles, an unknown name without component does nothing', () => {
  show('panel', true);
  globals.showingModalPriority = 0;
  show('panel', true);
  expect(entries().panel.isShow).toBe(1);
  show('panel');
  expect(entries().panel.isShow).toBe(false);
  expect(globals.showingModalPriority).toBe(0);
  const before = entries();
  store.dispatch({ type: 'showModal', name: 'other', isShow: true } as any);
  expect(entries()).toBe(before);
});

test('after a forced sign-out with a modal open, modals show again once the tabs are reached', () => {
  store.dispatch({ type: 'toMainPage' });
  show('sideMenu', true);
  store.dispatch({ type: 'closeAllModal' });
  expect(entries()[beenMainPage]).toBeFalsy();
  expect(entries().sideMenu).toMatchObject({ isShow: false, modal: Notice });
  store.dispatch({ type: 'toMainPage' });
  show('sideMenu', true);
  expect(entries().sideMenu.isShow).toBe(true);
});
