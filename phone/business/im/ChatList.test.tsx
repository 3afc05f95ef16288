/*
 * Checks that a chat list left open shows its time by the current day: first the clock time, then
 * yesterday, then the date.
 */
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { ChatList } from './ChatList';
import { openChats } from './chats';

afterEach(() => {
  vi.useRealTimers();
});

test('the time of the last words is that of today, also when the list was left open overnight', async () => {
  // Months count from 0, so this is 5 March. Only Date is faked; real timers go on, which waiting
  // for the page needs.
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 17, 32), toFake: ['Date'] });
  const messages = [{ id: 'm', at: Date.now(), text: '明天见' }];
  await openChats('zhouyu', async () => [
    { id: 'li', kind: 'person', title: '李工', members: [], messages, unread: 0 },
  ]);
  await show(<ChatList choose={(chats) => chats} onPress={() => {}} />);
  const time = page.getByRole('time');
  for (const [day, shown] of [
    [5, '17:32'],
    [6, '昨天'],
    [7, '3月5日'],
  ] as const) {
    // The list stays mounted; coming back to the front is what makes it notice the new day. On the
    // 5th it is 18:00, yet 17:32 is expected, the message's own time.
    vi.setSystemTime(new Date(2024, 2, day, 18));
    phoneControls.setAppState('background');
    phoneControls.setAppState('active');
    await expect.element(time).toHaveTextContent(shown);
  }
});
