/*
 * Serves the travel rules for home and abroad by filling one template with one of two sets of
 * texts. Both sets have the same keys, so a new placeholder in the template needs a text in each.
 */
import type { Call } from '../types';
import { pageOf } from '../webApps/pages';
import html from './pages/rules.html?raw';

const atHome = {
  title: '境内出差规定',
  when: '出差前一个工作日提交申请；审批通过后，由差旅平台统一预订机票、火车票与酒店。当天往返且不住宿的，也须申请。',
  headsTravel: '飞机经济舱、高铁一等座',
  headsStay: '800 元',
  othersTravel: '飞机经济舱、高铁二等座',
  othersStay: '500 元',
  change: '行程变化时，请先撤回原申请再重新提交。因个人原因产生的退改费用由本人承担。',
};

const abroad = {
  title: '境外出差规定',
  when: '出境前十五个工作日提交申请，并附邀请函。证件有效期须在六个月以上。',
  headsTravel: '飞机公务舱（飞行六小时以上）',
  headsStay: '200 美元',
  othersTravel: '飞机经济舱',
  othersStay: '150 美元',
  change: '签证未获批准的，申请自动作废；已产生的费用凭单据报销。',
};

export const rulesAtHome = (_: Call) => pageOf(html, '', atHome);
export const rulesAbroad = (_: Call) => pageOf(html, '', abroad);
