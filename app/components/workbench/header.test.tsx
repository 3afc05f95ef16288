import { show } from '@tests/kit/show';
import { failNext, letGo } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { WorkbenchHeader } from '.';

const left = (text: string) => page.getByText(text).element().getBoundingClientRect().left;

test('a greeting that does not fit wanders after a while, one that fits stays', async () => {
  await showTabs();
  const long = '今天也要元气满满，'.repeat(5);
  const icons = [false, { source: { uri: '/images/main/ic_vodOror_scan2.png' } }] as const;
  await show(
    <>
      <WorkbenchHeader title={long} centralizedTitle={false} icons={[...icons]} />
      <WorkbenchHeader title="早上好" centralizedTitle={false} />
    </>,
  );
  expect([left(long), left('早上好')]).toEqual([56, 56]);
  await expect.poll(() => left(long)).toBeLessThan(50);
  expect(left('早上好')).toBe(56);
});

test('the portrait of the last start is there before the server answers', async () => {
  await showTabs();
  const picture = () => page.getByRole('button', { name: '个人菜单' }).element().querySelector('img')?.src;
  await expect.poll(picture).toContain('UserHeadPhoto');
  await failNext('UserHeadPhoto/GetUserHeadPhoto', { isHeld: true });
  await showTabs();
  await expect.poll(picture).toContain('UserHeadPhoto');
  await letGo();
});
