import { createHash } from 'node:crypto';
import dayjs from 'dayjs';
import { findAccount } from '../company/accounts';
import { serverSettings } from '../settings';
import type { Call, Feature } from '../types';
import { appOrigin, webPage } from '../webApps/pages';

const note = (title: string, text: string) => webPage('note', { title, text });

/** Address of one of these pages as the app and its web views reach it. */
export const linkTo = (call: Call, path: string) =>
  `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/${path}`;

const notes: Record<string, [title: string, text: string]> = {
  'BrantelGroupWebApp ProductLine/default.htm': [
    '产品库',
    '望潮系 · 滨水住宅\n云栖系 · 低密墅居\n岚汇系 · 城市综合体\n\n每个产品系附标准户型、立面与造价指引。',
  ],
  'ViewCreation ': ['视图营造', '本周更新 3 组示范区实景：杭州望潮府、苏州云栖里、广州岚汇中心。'],
  'CapitalWeb capital/chengjian': ['澄鉴', '输入企业名称，查询工商信息、股权关系与风险提示。'],
  'CapitalWeb chengjian': ['澄鉴', '输入企业名称，查询工商信息、股权关系与风险提示。'],
  'ProjectWeb OmbrixWebApp/capital-mobile-app': [
    '项目管理',
    '望潮府二期\n主体结构 18 / 26 层，进度正常\n\n云栖里\n精装修样板间验收中',
  ],
  'FundWeb OmbrixWebApp/capital-fund-mobile-app': [
    '基金管理',
    '岚峰一号城市更新基金\n存续中，已投项目 4 个\n\n岚峰物流基金\n存续中，已投项目 7 个',
  ],
  'ReportServer BIReport/decision/url/mobile/bi/view': [
    '集团待办报表',
    '本周待办 128 件，已办结 109 件，平均用时 6.5 小时。',
  ],
  'ReportServer FineReport/decision': ['FR管理系统', '资金日报\n回款周报\n工程月报'],
  'ReportServer FineReport/ReportServer/view/form': ['dezi', '各城市公司本月填报已完成 6 / 7。'],
  'BrantelGroupWebApp BusinessSchool/index.htm': [
    '商业学院',
    '商业运营公开课\n\n第一讲 商圈调研方法\n第二讲 主力店招商\n第三讲 开业筹备清单',
  ],
  'BrantelGroupWebApp Examination/index.htm': [
    '健康体检',
    '本年度体检可预约至 12 月 15 日。\n\n请携带身份证，空腹前往所选体检中心。',
  ],
  'BrantelGroupWebApp Welfare/index.htm': [
    '积分福利',
    '可用积分 1,200\n\n午餐券、电影票与节日礼盒可用积分兑换。',
  ],
  'BrantelGroupWebApp TravelCar/index.htm': [
    '差旅用车',
    '从哪里出发？\n\n公司支付，行程结束后自动生成报销单。',
  ],
};

const md5 = (text: string) => createHash('md5').update(text).digest('hex').toUpperCase();
const diskMarker = serverSettings.constants?.networkDiskMarker ?? 'lanfeng-disk-';
const linkLife = 10 * 60 * 1000;

/** The net disk knows its guest by the digest in the link, for some minutes. */
function networkDisk({ world, query }: Call) {
  const { user_slug, lenovo_token, timestamp } = query;
  const guest = findAccount(world, user_slug);
  const isFresh = Math.abs(Date.now() - Number(timestamp)) < linkLife;
  if (!guest || !isFresh || lenovo_token !== md5(`${user_slug}${diskMarker}${timestamp}`)) {
    return webPage('note', { title: '登录失败', text: '链接已失效，请从移动办公重新打开。' }, 403);
  }
  return note('我的网盘', `${guest.displayName}，你好\n\n项目资料\n会议纪要\n个人文件`);
}

const report = ({ world }: Call) =>
  webPage('report', {
    months: [5, 4, 3, 2, 1, 0].map((ago) => `${dayjs(world.now()).subtract(ago, 'month').month() + 1}月`),
  });

/** The web pages behind the entries of the work home. */
export const entryPages: Feature = ({ open }) => {
  for (const [place, [title, text]] of Object.entries(notes)) {
    const [hostKey, path] = place.split(' ');
    open(hostKey, `GET ${path}`, () => note(title, text));
  }
  open('ReportServer', 'GET BIReport/decision/url/mobile', report);
  open('NetworkDisk', 'GET custom-sso-token/tokensso/mdfivelogin', networkDisk);
};
