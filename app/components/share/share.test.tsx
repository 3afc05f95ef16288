import { installHost } from '@app/services/native/host';
import type { ChatAppCard } from '@app/services/native/types';
import { ShareDemo } from '@tests/kit/ShareDemo';
import { show } from '@tests/kit/show';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';

const press = (text: string) => page.getByText(text, { exact: true }).click();

const shared: Array<[to: string, card: ChatAppCard]> = [];
let isInstalled = true;
const take = (to: string) => async (card: ChatAppCard) => void shared.push([to, card]);
installHost({
  ChatApp: {
    isWXAppInstalled: async () => isInstalled,
    shareToSession: take('chat'),
    shareToTimeline: take('timeline'),
    launchMiniProgram: async () => {},
  },
});

beforeEach(() => {
  shared.length = 0;
  isInstalled = true;
});

test.each([
  ['网页', ['微信好友', '朋友圈', '浏览器']],
  ['年度报告', ['微信好友', '朋友圈', '岚峰好友']],
  ['发票抬头', ['微信好友', '朋友圈']],
  ['自定义', ['邮箱']],
])('the sheet of %s offers %j', async (name, offered) => {
  await show(<ShareDemo />);
  await press(name);
  await expect.element(page.getByText('取消')).toBeVisible();
  const all = ['微信好友', '朋友圈', '浏览器', '岚峰好友', '邮箱'];
  expect(all.filter((text) => page.getByText(text, { exact: true }).elements().length)).toEqual(offered);
});

test('a card bears what its own sheet was given', async () => {
  await show(<ShareDemo />);
  await press('年度报告');
  await press('朋友圈');
  await press('取消');
  await expect.element(page.getByText('取消')).not.toBeInTheDocument();
  await press('网页');
  await press('微信好友');
  const summary = '各单位请于本周五前反馈';
  await expect
    .poll(() => shared)
    .toEqual([
      [
        'timeline',
        expect.objectContaining({ title: summary, thumbImage: expect.stringContaining('logo_small') }),
      ],
      [
        'chat',
        {
          type: 'news',
          title: expect.stringContaining('会议纪要'),
          description: summary,
          webpageUrl: 'https://share.lanfeng.example/notes/7',
          thumbImage: 'https://share.lanfeng.example/a.png',
        },
      ],
    ]);
});

test('without the chat app the sheet says so and stays', async () => {
  isInstalled = false;
  await show(<ShareDemo />);
  await press('发票抬头');
  await press('微信好友');
  await expect.element(page.getByText('当前设备尚未安装微信App')).toBeVisible();
  await expect.element(page.getByText('分享到')).toBeVisible();
});
