import { host } from '@app/services/native/host';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { TipsDemo } from '@tests/kit/TipsDemo';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Covered } from '../kit/coverage';
import { DisplayPopup } from '.';

const press = (text: string) => page.getByText(text, { exact: true }).click();
const said = () => page.getByTestId('said');

test('shows ten lines at most, skips empty ones and ignores taps on its overlay', async () => {
  await show(<TipsDemo />);
  await press('警示');
  await expect.element(page.getByText('第10行')).toBeVisible();
  await expect.element(page.getByText('第11行')).not.toBeInTheDocument();
  await page.getByTestId('overlay-backdrop').click({ position: { x: 5, y: 200 } });
  await press('OK');
  await press('提示');
  await expect.element(page.getByText('Tip')).toBeVisible();
  await press('OK');
  await press('确认');
  await press('删除');
  await expect.element(said()).toHaveTextContent('删除');
  await expect.element(page.getByText('保留')).not.toBeInTheDocument();
});

test('a confirmation with an input line wants a text and hands it over without blanks', async () => {
  await show(<TipsDemo />);
  await press('填写原因');
  await userEvent.keyboard('   ');
  await press('OK');
  await expect.element(page.getByText('*')).toBeVisible();
  await userEvent.keyboard('金额有误 ');
  await expect.element(page.getByText('*')).not.toBeInTheDocument();
  await press('OK');
  await expect.element(said()).toHaveTextContent(/^原因：金额有误$/);
  await press('填写原因');
  await press('OK');
  await expect.element(page.getByText('驳回')).toBeVisible();
});

test('a box is hidden with its page, and the back key closes it when it is in sight', async () => {
  const draw = (isCovered: boolean) =>
    show(
      <Covered value={isCovered}>
        <DisplayPopup content="余额不足" />
      </Covered>,
    );
  const text = page.getByText('余额不足');
  const leave = vi.fn(() => true);
  const below = host.BackHandler.addEventListener('hardwareBackPress', leave);
  await draw(true);
  phoneControls.pressBack();
  expect(leave).toHaveBeenCalledTimes(1);
  await expect.element(text).not.toBeVisible();
  await draw(false);
  await expect.element(text).toBeVisible();
  phoneControls.pressBack();
  await expect.element(text).not.toBeInTheDocument();
  expect(leave).toHaveBeenCalledTimes(1);
  below.remove();
});
