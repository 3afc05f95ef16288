import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { tabLock } from '@app/services/tools/tabLock';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { showTabs } from '@tests/tabs';
import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { captureView, SharePanel, type SharePanelProps } from '.';

const link = { showSelectIcon: false, firstNotWechat: true, shareContent: 'ss' };
const item = (name: string) => page.getByRole('button', { name });
const person = (uid: string) => ({ id: uid, uid, displayName: uid, objectType: 'Users' });
const department = { id: '104', uid: '104', displayName: '信息技术中心', objectType: 'Organizations' };
const sharesTo = async () => (await serverLog('ShareMsgByGroupNew')).map(({ body }) => body.pushTarget);
const lastCall = () => phoneControls.systemCalls.at(-1);

beforeEach(async () => {
  await showTabs();
  await clearServerLog();
  businessControls.reset();
});

async function open(props: Partial<SharePanelProps> = {}) {
  const panel = createRef<SharePanel>();
  const card = [{ type: 'text' as const, text: '新闻' }];
  await show(
    <SharePanel
      ref={panel}
      customerParameter={link}
      Name="标题"
      Summary="摘要"
      PageUrl="https://news.example/1"
      getShareImageUrlToSession={() => panel.current?._onShareToSession()}
      getShareNewsDetail={() => panel.current?.getNewsData(card)}
      {...props}
    />,
  );
  panel.current!.show();
}

test('colleagues get the card, departments do not, and a failed share keeps the choice', async () => {
  let closed = 0;
  await open({ shareMenuType: 3, shareModalClose: () => closed++ });
  businessControls.persons.answer([department]);
  await item('岚峰好友').click();
  await expect.element(page.getByText('分享只能选择个人')).toBeVisible();

  businessControls.persons.answer([department, person('a'), person('b')]);
  await failNext('IM/ShareMsgByGroupNew', { body: { state: false, message: '群发已停用' } });
  await item('岚峰好友').click();
  await expect.element(page.getByText('群发已停用')).toBeVisible();
  expect(closed).toBe(0);

  // Colleagues may have it already.
  await failNext('IM/ShareMsgByGroupNew', { kind: 'cut' });
  await item('岚峰好友').click();
  await expect.element(page.getByText('请求失败，请重试')).toBeVisible();
  await item('岚峰好友').click();
  await page.getByText('确定', { exact: true }).click();
  await expect.element(page.getByText('分享成功！')).toBeVisible();
  await expect.element(item('岚峰好友')).not.toBeInTheDocument();
  expect([closed, await sharesTo()]).toEqual([1, Array(3).fill(['a', 'b'])]);
  const [{ body }] = await serverLog('ShareMsgByGroupNew');
  expect(body).toMatchObject({ sendType: 0, extra: '', content: '[{"type":"text","text":"新闻"}]' });
});

test('another user does not begin with the persons of the one before', async () => {
  const select = vi.spyOn(services.utils, 'selectUsers');
  await open({ shareMenuType: 3, getShareNewsDetail() {} });
  businessControls.persons.answer([person('a')]);
  const chosen = async () => {
    select.mockClear();
    await item('岚峰好友').click();
    return select.mock.lastCall?.[0].currentSelection;
  };
  await chosen();
  expect(await chosen()).toEqual([person('a')]);
  globals.userInfo!.id = 'other';
  expect(await chosen()).toEqual([]);
});

test('each panel sends its own thumbnail, and only a sent card counts as shared', async () => {
  let closed = 0;
  const shareModalClose = () => closed++;
  await open({ logoURL: 'https://news.example/logo.png', shareModalClose });
  businessControls.share.cancel();
  await item('微信好友').click();
  await expect.poll(lastCall).toMatchObject({
    operation: 'chatApp.shareToSession',
    value: { type: 'news', title: '标题', thumbImage: 'https://news.example/logo.png' },
  });
  expect(closed).toBe(0);

  await open({ shareModalClose, logoURL: undefined });
  businessControls.share.answer({});
  await item('微信好友').click();
  await expect.poll(() => closed).toBe(1);
  expect(lastCall()?.value).toMatchObject({ thumbImage: expect.stringMatching(/^http.*logo_small\.png$/) });

  businessControls.chatAppInstalled.answer(false);
  await item('微信好友').click();
  await expect.element(page.getByText('当前设备尚未安装微信App')).toBeVisible();
});

test('a second tap while the chat app still has the card leaves nobody waiting', async () => {
  const share = vi.spyOn(host.ChatApp, 'shareToSession').mockReturnValue(new Promise(() => {}));
  const waiting = page.getByText('加载中...');
  await open();
  for (const taps of [1, 2]) {
    await item('微信好友').click();
    await expect.element(waiting).toBeVisible();
    await expect.element(waiting).not.toBeInTheDocument();
    expect(share).toHaveBeenCalledTimes(taps);
  }
  share.mockRestore();
});

test('a picture of a view is there for as long as the tab that took it, also when the cache was cleared', async () => {
  const { files } = host;
  const [inUse, gone] = ['open', 'gone'].map((tab) => `${files.documentDirectory}/captured/${tab}`);
  for (const folder of [inUse, gone]) await files.writeFile(`${folder}/1.jpg`, 'x');
  await tabLock(inUse);
  await open();
  await expect.element(item('微信好友')).toBeVisible();
  const address = await captureView(item('微信好友').element());
  await files.unlink(files.cacheDirectory).catch(() => {});
  await expect.poll(() => files.exists(gone)).toBe(false);
  expect(await files.exists(`${inUse}/1.jpg`)).toBe(true);
  expect((await files.readBlob(address)).type).toBe('image/jpeg');
});

test('the user hears that a card did not reach the server', async () => {
  await open({ shareMenuType: 3 });
  businessControls.persons.answer([person('a')]);
  await failNext('IM/ShareMsgByGroupNew', { status: 500 });
  await item('岚峰好友').click();
  await expect.element(page.getByText('请求失败，请重试')).toBeVisible();
});
