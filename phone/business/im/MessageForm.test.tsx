/*
 * Runs the message form in a real browser page, because heights, focus and key events are what it
 * checks. One form is taken through growing, sending by key, sending by button and a change of
 * chat, so each step starts from what the last one left.
 */
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { MessageForm } from './MessageForm';
import './chat.css';

test('a long message is seen whole while it is written, Enter sends it, and leaving keeps it', async () => {
  const onSend = vi.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  // The key is the chat, so another name mounts a new form; only then is the kept text read as its
  // default value.
  const show = (chat: string) =>
    root.render(<MessageForm key={chat} chat={chat} placeholder="输入消息" onSend={onSend} />);
  show('梁工');
  const field = page.getByPlaceholder('输入消息');
  await expect.element(field).toBeVisible();
  const box = field.element();
  const { clientHeight } = box;

  await field.fill('一\n二\n三');
  expect(box.clientHeight).toBeGreaterThan(2 * clientHeight);
  // Equal heights mean that nothing is left to scroll.
  expect(box.scrollHeight).toBe(box.clientHeight);
  await userEvent.keyboard('{Enter}');
  expect(onSend.mock.calls).toEqual([['一\n二\n三']]);
  expect([(box as HTMLTextAreaElement).value, box.clientHeight]).toEqual(['', clientHeight]);

  // As Safari reports the Enter that ends a composed word.
  const enter = new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229, bubbles: true });
  await field.fill('你好');
  box.dispatchEvent(enter);
  // Still one call: the text stays in the field for the button to send.
  expect(onSend).toHaveBeenCalledTimes(1);
  await page.getByRole('button', { name: '发送' }).click();
  expect(onSend).toHaveBeenCalledTimes(2);
  await expect.element(field).toHaveFocus();

  await field.fill('还没写完');
  show('林工');
  await expect.element(field).toHaveValue('');
  show('梁工');
  await expect.element(field).toHaveValue('还没写完');
  root.unmount();
});
