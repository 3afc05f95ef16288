import { show } from '@tests/kit/show';
import { createRef } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { LoadingView } from './LoadingView';

test('a short wait shows no box', async () => {
  const loading = createRef<LoadingView>();
  await show(<LoadingView ref={loading} />);
  const isSeen = () => !!page.getByText('提交中').query()?.checkVisibility({ opacityProperty: true });
  const begun = performance.now();
  loading.current!.show(false, '提交中');
  await expect.poll(isSeen, { interval: 10 }).toBe(true);
  expect(performance.now() - begun).toBeGreaterThan(290);
  loading.current!.hide();
  await expect.poll(isSeen).toBe(false);
});
