import { createHash } from 'node:crypto';
import { findAccount } from '../company/accounts';
import { partnerKeys } from '../settings';
import type { Call, Feature } from '../types';
import { files } from '../webApps/files';
import { hubPage } from '../webApps/hub';
import { appOrigin, webPage } from '../webApps/pages';
import { hubs } from './hubs';

/** Address of one of these pages as the app and its web views reach it. */
export const linkTo = (call: Call, path: string) =>
  `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/${path}`;

const md5 = (text: string) => createHash('md5').update(text).digest('hex').toUpperCase();
const linkLife = 10 * 60 * 1000;

/** The net disk knows its guest by the digest in the link, for some minutes. */
function networkDisk(call: Call) {
  const { world, query } = call;
  const { user_slug, lenovo_token, timestamp } = query;
  const guest = findAccount(world, user_slug);
  const isFresh = Math.abs(Date.now() - Number(timestamp)) < linkLife;
  if (!guest || !isFresh || lenovo_token !== md5(`${user_slug}${partnerKeys.networkDisk}${timestamp}`)) {
    return webPage('note', { title: '登录失败', text: '链接已失效，请从移动办公重新打开。' }, 403);
  }
  return hubPage({
    title: '我的网盘',
    intro: `${guest.displayName}，你好 · 已用 3.2 GB，共 20 GB`,
    colour: '#2f7de1',
    sections: [
      {
        title: '文件夹',
        rows: [
          { name: '项目资料', note: '3 个文件', side: '昨天', files: files(call).slice(0, 3) },
          { name: '会议纪要', note: '1 个文件', side: '周一', files: files(call).slice(3) },
          { name: '个人文件', note: '还没有文件' },
        ],
      },
      {
        title: '共享给我',
        rows: [{ name: '部门资料库', note: '由行政中心共享', side: '上周', files: files(call).slice(0, 1) }],
      },
    ],
  });
}

/** The web pages behind the entries of the work home. */
export const entryPages: Feature = ({ open }) => {
  for (const [place, hub] of Object.entries(hubs)) {
    const [hostKey, path] = place.split(' ');
    open(hostKey, `GET ${path}`, () => hubPage(hub));
  }
  open('BrantelGroupWebApp', 'GET TravelCar/index.htm', () => webPage('car'));
  open('NetworkDisk', 'GET custom-sso-token/tokensso/mdfivelogin', networkDisk);
};
