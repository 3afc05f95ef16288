import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { phoneControls } from '@phone/controls';
import { tapAt } from '@tests/kit/hand';
import { OverlayDemo } from '@tests/kit/OverlayDemo';
import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { alert } from './alert';
import { Covered } from './coverage';
import { Modal } from './Modal';
import { lockQuestions, OverlaysMuted } from './overlay';
import { PopupPage } from './PopupPage';
import { infoToast, loadingToast } from './toast';

const press = (text: string) => page.getByText(text, { exact: true }).click();
const said = () => page.getByTestId('said');

test('an alert shows its buttons in order and runs the pressed one; the back key runs none', async () => {
  await show(<OverlayDemo />);
  await press('确认框');
  await expect.element(page.getByRole('dialog')).toBeVisible();
  expect(
    page
      .getByRole('button')
      .elements()
      .map((button) => button.textContent),
  ).toEqual(['取消', '放弃']);
  phoneControls.pressBack();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(said()).toHaveTextContent('—');
  await press('确认框');
  await press('放弃');
  await expect.element(said()).toHaveTextContent('放弃');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

test('Enter pressed three times asks once; the question holds the focus and gives it back', async () => {
  await show(<OverlayDemo />);
  const opener = page.getByText('确认框').element().parentElement!;
  opener.focus();
  await userEvent.keyboard('{Enter}');
  const question = page.getByRole('dialog', { name: '温馨提示' });
  await expect.element(question).toHaveFocus();
  await userEvent.keyboard('{Enter}{Enter}');
  expect(question.elements()).toHaveLength(1);
  expect(opener.closest('[inert]')).not.toBeNull();
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(said()).toHaveTextContent('放弃');
  await expect.element(opener).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(question).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(opener).toHaveFocus();
});

test('a sheet that goes before its question leaves the focus to what opened the sheet', async () => {
  const sheet = createRef<PopupPage>();
  await show(
    <>
      <Text role="button">更多</Text>
      <PopupPage ref={sheet}>
        <Text role="button" onPress={() => alert('提示', '确定删除?')}>
          删除
        </Text>
      </PopupPage>
    </>,
  );
  const button = (name: string) => page.getByRole('button', { name });
  (button('更多').element() as HTMLElement).focus();
  sheet.current?.show();
  await button('删除').click();
  await expect.element(page.getByRole('dialog', { name: '提示' })).toHaveFocus();
  sheet.current?.dismiss();
  await expect.element(button('删除')).not.toBeInTheDocument();
  await userEvent.keyboard('{Escape}');
  await expect.element(button('更多')).toHaveFocus();
});

test('a sheet that a keyboard leaves too little room ends below the clock', async () => {
  globals.statusBarHeight = 24;
  const sheet = createRef<PopupPage>();
  await show(
    <PopupPage ref={sheet} animateType="bottomup" height={600}>
      <Text>印章名称</Text>
    </PopupPage>,
  );
  document.documentElement.style.setProperty('--keyboard', '336px');
  sheet.current?.show();
  const top = () => page.getByText('印章名称').query()?.getBoundingClientRect().top;
  await expect.poll(top).toBe(24);
  document.documentElement.style.removeProperty('--keyboard');
  await expect.poll(top).toBe(200);
});

test('the back key closes the topmost pop-up only, a tap outside the one below it', async () => {
  await show(<OverlayDemo />);
  await press('中间弹窗');
  await press('再弹一个');
  await expect.element(page.getByText('底部的弹窗')).toBeVisible();
  phoneControls.pressBack();
  await expect.element(said()).toHaveTextContent('底部已关闭');
  await expect.element(page.getByText('中间的弹窗')).toBeVisible();
  await page.getByTestId('overlay-backdrop').click({ position: { x: 10, y: 60 } });
  await expect.element(said()).toHaveTextContent('中间已关闭');
  await expect.element(page.getByText('中间的弹窗')).not.toBeInTheDocument();
});

test('a pop-up leaves the back key to a page that asks for it', async () => {
  const popup = createRef<PopupPage>();
  const onBack = vi.fn();
  await show(
    <PopupPage ref={popup} onBack={onBack}>
      <Text>更换头像</Text>
    </PopupPage>,
  );
  popup.current?.show();
  await expect.element(page.getByText('更换头像')).toBeVisible();
  phoneControls.pressBack();
  expect([onBack.mock.calls.length, popup.current?.state.open]).toEqual([1, true]);
});

test('the second tap of a double tap does not close what the first one opened', async () => {
  await show(<OverlayDemo />);
  const backdrop = page.getByTestId('overlay-backdrop');
  const { x, y } = page.getByText('中间弹窗').element().getBoundingClientRect();
  const start = performance.now();
  tapAt(x, y, start);
  await expect.poll(() => backdrop.query(), { interval: 10 }).not.toBeNull();
  tapAt(x, y, start + 300);
  await new Promise((passed) => setTimeout(passed, 400));
  await expect.element(page.getByText('中间的弹窗')).toBeVisible();
  tapAt(x, y, performance.now() + 500);
  await expect.element(page.getByText('中间的弹窗')).not.toBeInTheDocument();
});

test('a button of a pop-up that closes is not pressed again', async () => {
  const popup = createRef<PopupPage>();
  const pressed = vi.fn(() => popup.current?.dismiss());
  await show(
    <PopupPage ref={popup}>
      <Text role="button" onPress={pressed}>
        提交
      </Text>
    </PopupPage>,
  );
  popup.current?.show();
  const button = page.getByRole('button', { name: '提交' });
  await expect.element(button).toBeVisible();
  const element = button.element() as HTMLElement;
  element.click();
  await expect.poll(() => popup.current?.state.open, { interval: 10 }).toBe(false);
  expect(element.isConnected).toBe(true);
  element.click();
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('the second tap of a double tap reaches nothing below a pop-up that closes', async () => {
  const popup = createRef<PopupPage>();
  const below = vi.fn();
  await show(
    <>
      <Text role="button" onPress={below} style={{ height: 800 }}>
        第一条提醒
      </Text>
      <PopupPage ref={popup}>
        <Text role="button" onPress={() => popup.current?.dismiss()}>
          关闭
        </Text>
      </PopupPage>
    </>,
  );
  popup.current?.show();
  const close = page.getByText('关闭');
  await expect.element(close).toBeVisible();
  const { x, y } = close.element().getBoundingClientRect();
  const start = performance.now() + 500;
  tapAt(x + 5, y + 5, start);
  await expect.element(close).not.toBeInTheDocument();
  tapAt(x + 5, y + 5, start + 400);
  expect(below).not.toHaveBeenCalled();
  tapAt(x + 5, y + 5, performance.now() + 1500);
  expect(below).toHaveBeenCalledTimes(1);
});

test('a locked app asks nothing: an open question goes, and none comes until it is unlocked', async () => {
  alert('提示', '确定删除?');
  await expect.element(page.getByText('确定删除?')).toBeVisible();
  lockQuestions(true);
  alert('提示', '上传失败');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  lockQuestions(false);
  alert('提示', '确定提交?');
  await expect.element(page.getByText('确定提交?')).toBeVisible();
  await press('确定');
});

test('a loading toast outlives messages and stays until its own handle is called', async () => {
  const first = loadingToast('提交中');
  const second = loadingToast('上传中');
  infoToast('已保存', 0.2);
  await expect.element(page.getByRole('alert')).toHaveTextContent('已保存');
  await expect.element(page.getByText('已保存')).not.toBeInTheDocument();
  second();
  await expect.element(page.getByText('提交中')).toBeVisible();
  second();
  await expect.element(page.getByText('提交中')).toBeVisible();
  first();
  await expect.element(page.getByText('提交中')).not.toBeInTheDocument();
});

test.for([
  ['muted', OverlaysMuted],
  ['of a covered page', Covered],
] as const)('a modal %s stays mounted, but neither shows nor takes the back key', async ([, Below]) => {
  const asked: string[] = [];
  const modal = (muted: boolean) => (
    <Below value={muted}>
      <Modal visible onRequestClose={() => asked.push('close')}>
        <Text>侧边菜单</Text>
      </Modal>
    </Below>
  );
  const below = host.BackHandler.addEventListener('hardwareBackPress', () => !!asked.push('below'));
  await show(modal(true));
  phoneControls.pressBack();
  await expect.element(page.getByText('侧边菜单')).not.toBeVisible();
  await show(modal(false));
  await expect.element(page.getByText('侧边菜单')).toBeVisible();
  phoneControls.pressBack();
  below.remove();
  expect(asked).toEqual(['below', 'close']);
});

test('what darkens the page darkens the status bar with it', async () => {
  const ground = () => host.StatusBar.state.backgroundColor;
  const modal = (visible: boolean, transparent: boolean) => (
    <Modal visible={visible} transparent={transparent}>
      <Text>首次提示</Text>
    </Modal>
  );
  host.StatusBar.setBackgroundColor('#ffffff');
  for (const transparent of [true, false]) {
    await show(modal(true, transparent));
    await expect.poll(ground).toBe(transparent ? 'transparent' : '#ffffff');
    await show(modal(false, transparent));
    await expect.poll(ground).toBe('#ffffff');
  }
});
