/*
 * Turns a small text table into cities, projects, stage areas and buildings, and answers which of
 * them a user can choose. The tree is built once when the module loads and is shared by all
 * worlds, so it must not be changed afterwards. Codes grow from the parent's code and the
 * position, so moving a line or a name in the table changes them.
 */
import { type Account, hasRight } from '../types';

interface Place {
  code: string;
  name: string;
  places: Place[];
}

const places = (code: string, names: string) =>
  names.split(' ').map((name, at): Place => ({ code: `${code}-${at + 1}`, name, places: [] }));

/** City, project, and its stage areas with their buildings. */
const tree = `
杭州 0571 | 望潮府 | 一期 1#楼 2#楼 3#楼 5#楼 | 二期 6#楼 7#楼 8#楼 9#楼 10#楼 地下车库 幼儿园 | 示范区 营销中心 样板房
杭州 0571 | 滨江中心商业综合体 | 一期 1#商业楼 2#办公楼 3#酒店
杭州 0571 | 钱江新城双子塔 | 塔楼 A座 B座 | 裙楼及地下室 裙楼 地下室
苏州 0512 | 云栖里 | 一期 1#楼 2#楼 3#楼 | 二期
嘉兴 0573 | 岚峰科技产业园 | 二期厂房 1#厂房 2#厂房 综合楼
广州 0020 | 岚汇中心 | 一期 1#楼 2#楼`;

/** Reports from there are only read, except by who may do everything. */
const CLOSED = '0020';

export const cities: Place[] = [];
for (const line of tree.trim().split('\n')) {
  // Bars part the columns and spaces part the names inside them, so no name may contain a space.
  const [place, name, ...areas] = line.split(' | ');
  const [cityName, cityCode] = place.split(' ');
  // Lines with the same city code join one city. The three lines of 杭州 thus give PJ0571-1,
  // PJ0571-2 and PJ0571-3, counted before each project is added.
  let city = cities.find(({ code }) => code === cityCode);
  if (!city) cities.push((city = { code: cityCode, name: cityName, places: [] }));
  const code = `PJ${cityCode}-${city.places.length + 1}`;
  const stageAreas = areas.map((area, at): Place => {
    const [areaName, ...buildings] = area.split(' ');
    const areaCode = `${code}-Q${at + 1}`;
    return {
      code: areaCode,
      name: areaName,
      places: buildings[0] ? places(areaCode, buildings.join(' ')) : [],
    };
  });
  city.places.push({ code, name, places: stageAreas });
}

const isOpenTo = (user: Account | undefined, { code }: Place) =>
  code !== CLOSED || hasRight(user, 'allProjects');

const named = ({ code, name }: Place) => ({ code, name });

/**
 * Has to stand after the loop, since it takes its list from the finished tree.
 */
export const projects = cities.flatMap((city) => city.places.map((project) => ({ city, project })));
/**
 * An unknown project code gives false, the same as a closed city.
 */
export const mayReport = (user: Account | undefined, projectCode: unknown) =>
  projects.some(({ city, project }) => project.code === projectCode && isOpenTo(user, city));

/** What can be chosen on a level; nothing for one that does not exist. */
export function choices(user: Account | undefined, asked: Record<string, unknown>) {
  // The type must be a number: "0" as text matches no case and gives undefined, which differs from
  // the empty list of an unknown parent.
  const { type, cityCode, projectCode, stageAreaCode } = asked;
  const city = cities.find(({ code }) => code === cityCode);
  const project = projects.find(({ project: { code } }) => code === projectCode)?.project;
  const area = project?.places.find(({ code }) => code === stageAreaCode);
  switch (type) {
    case 0:
      return cities.map(named);
    case 1:
      // Projects of a closed city are still listed, but marked as not open for reporting.
      return city?.places.map((each) => ({ ...named(each), allowOperation: isOpenTo(user, city) })) ?? [];
    case 2:
      return project?.places.map(named) ?? [];
    case 3:
      return area?.places.map(named) ?? [];
    case 4:
      // Here closed cities are left out altogether, unlike in type 0.
      return cities.filter((each) => isOpenTo(user, each)).map(named);
    case 5:
      return city?.places.map(named) ?? [];
    default:
      return undefined;
  }
}
