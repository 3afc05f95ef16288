import { readSettings } from '@app/services/config/settings';
import { show } from '@tests/kit/show';
import { clearFaults, failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { Image } from './Image';

test('a picture that left the page no longer loads', async () => {
  await failNext('slow/picture.png', { isHeld: true });
  const uri = `${readSettings().root}/to/TROfficeApi/slow/picture.png`;
  await show(<Image source={{ uri }} accessibilityLabel="现场" />);
  const picture = page.getByAltText('现场').element() as HTMLImageElement;
  await expect.poll(async () => (await serverLog('slow/picture.png')).length).toBe(1);
  expect(picture.complete).toBe(false);
  await show(null);
  await expect.poll(() => picture.complete).toBe(true);
  await clearFaults();
});
