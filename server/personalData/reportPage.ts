import { createHash } from 'node:crypto';
import { findEmployee } from '../company/employees';
import type { Call } from '../types';
import { pageOf, webPage } from '../webApps/pages';
import style from './pages/report.css?raw';
import html from './pages/report.html?raw';
import script from './pages/report.js?raw';

/** The services that count a year's work, by a part of their address. */
const editions = [
  { service: 'GetUseAppInfo', year: 2018 },
  { service: 'Report2019', year: 2019 },
];

function parse(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Everybody has their own figures, the same at each visit. */
function figuresOf(userId: string, year: number) {
  const digits = createHash('sha256').update(`${userId}${year}`).digest();
  const between = (at: number, least: number, most: number) =>
    least + (digits.readUInt16BE(at * 2) % (most - least + 1));
  return {
    days: between(0, 212, 286),
    earliest: `0${between(1, 6, 7)}:${between(2, 10, 59)}`,
    flows: between(3, 120, 980),
    hours: between(4, 3, 26),
    mails: between(5, 640, 4200).toLocaleString('zh-CN'),
    meetings: between(6, 48, 230),
    steps: between(7, 96, 365),
    share: between(8, 71, 98),
  };
}

/** The yearly report of the user that the app names in the address. */
export function reportPage({ query, world }: Call) {
  const data = parse(query.data);
  const employee = findEmployee(world, data?.userId);
  if (!employee)
    return webPage('note', { title: '年度报告', text: '未找到这份报告，请从移动办公重新打开。' });
  const year =
    editions.find(({ service }) => String(data.url).includes(service))?.year ?? world.now().getFullYear() - 1;
  return pageOf(`<style>${style}</style>${html}`, script, {
    year,
    name: employee.displayName,
    isShare: Boolean(data.isShare),
    ...figuresOf(employee.id, year),
  });
}
