import { storageUtil } from '@app/services/storage';
import { finger } from '@tests/kit/hand';
import { startWith } from '@tests/signedOut';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { GuidePage } from './GuidePage';

test('the last page of the guide has the button that leads to the sign-in', async () => {
  await startWith('guide', {}, undefined, { guide: async () => GuidePage });
  const button = page.getByRole('button', { name: '进入' });
  await expect.element(page.getByLabelText('宣传图1')).toBeVisible();
  const turn = (dx: number) => finger.drag(document.querySelector('[data-scene]')!, { dx });
  for (const _ of [1, 2]) await turn(-250);
  await expect.element(button).not.toBeInTheDocument();
  await turn(-250);
  await expect.element(button).toBeVisible();
  await turn(250);
  await expect.element(button).not.toBeInTheDocument();
  await turn(-250);
  await button.click();
  await expect.element(page.getByLabelText('域账号')).toBeVisible();
  expect(await storageUtil.getValue('kvzShowGuide')).toMatchObject({
    hasShowGuide: false,
    hasShowJobGuide: true,
  });
});
