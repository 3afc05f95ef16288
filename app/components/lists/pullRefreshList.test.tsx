import { finger } from '@tests/kit/hand';
import { PullListDemo } from '@tests/kit/PullListDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

const press = (text: string) => page.getByText(text, { exact: true }).click();

async function scrollToEnd() {
  const row = page.getByText('1号楼交付计划', { exact: true }).element();
  const scroller = row.closest<HTMLElement>('[class*="overflowY"]')!;
  scroller.scrollTo({ top: scroller.scrollHeight });
  await new Promise((done) => setTimeout(done, 200));
  scroller.scrollTo({ top: 0 });
  await new Promise((done) => setTimeout(done, 200));
}

test('asks for pages only in the states that allow it', async () => {
  await show(<PullListDemo />);
  const asked = page.getByTestId('asked');
  for (const state of ['NoMoreData', 'Failure', 'FooterRefreshing', 'HeaderRefreshing']) {
    await press(state);
    await scrollToEnd();
  }
  await press('FooterRefreshing');
  await finger.drag(page.getByText('2号楼交付计划', { exact: true }).element(), { dy: 300 });
  await expect.element(asked).toHaveTextContent('');
  await press('Idle');
  await scrollToEnd();
  await expect.element(asked).toHaveTextContent('F');
  await finger.drag(page.getByText('2号楼交付计划', { exact: true }).element(), { dy: 300 });
  await expect.element(asked).toHaveTextContent('FH');
  await press('Failure');
  await press('加载数据失败');
  await expect.element(asked).toHaveTextContent('FHF');
});

test('an empty list shows what its state means', async () => {
  await show(<PullListDemo />);
  await press('有无数据');
  await expect.element(page.getByText('暂无内容')).toBeVisible();
  await press('HeaderRefreshing');
  await expect.element(page.getByText('暂无内容')).not.toBeInTheDocument();
  await press('Failure');
  await expect.element(page.getByText('系统错误')).toBeVisible();
  await press('刷新');
  await expect.element(page.getByTestId('asked')).toHaveTextContent('H');
});
