/*
 * Makes up an address book of media contacts for a world and records for which festivals each
 * contact was kept up. seed derives contacts, flags and batch history from list positions and the
 * world's clock, so the same clock gives the same data. libraryOf hands out this shared state, and
 * isMaintained, maintain and yearOf work on its set of flags, where a missing flag means not kept
 * up. Batches are a record of past runs; reading the flags does not consult them.
 */
import dayjs from 'dayjs';
import type { World } from '../types';

export interface Contact {
  code: string;
  name: string;
  gender: string;
  phone: string;
  createTime: string;
  modifyTime: string | null;
  category: string;
  mediaType: string;
  mediaName: string;
  positionLevel: string;
  positionLevelDesc: string;
  position: string;
  superWork: string;
  station: string;
  officeAddress: string;
  idCard: string;
  birthday: string | null;
  haveChildren: boolean;
  homeAddress: string;
  mark: string;
}

/**
 * positionLevel and superWork hold several names in one string, joined by "、".
 */
interface Batch {
  code: string;
  maintainYear: string;
  holiday: string;
  validStatus: boolean;
  positionLevel: string;
  superWork: string;
  createTime: string;
}

interface Library {
  contacts: Contact[];
  /** What was kept up, as `code|year|festival`. */
  maintained: Set<string>;
  batches: Batch[];
}

export const categories = ['核心媒体', '重点媒体', '一般媒体', '自媒体'];
export const mediaTypes = ['报纸', '杂志', '电视', '广播', '网站', '新媒体'];
export const works = ['采编', '房产专刊', '财经报道', '广告经营', '视频节目', '新媒体运营'];
/** The highest first, as their `year` says. */
export const levels = ['总编辑', '副总编辑', '主任', '副主任', '记者', '其他'];
/**
 * Runs parallel to levels: seed uses one rank for both lists, so a new level needs a position at
 * the same place.
 */
const positions = ['总编辑', '执行副总编', '编辑部主任', '采访部副主任', '首席记者', '专栏作者'];
export const festivals = '元旦 春节 元宵节 清明节 劳动节 端午节 中秋节 国庆节 记者节 感恩节 圣诞节'.split(
  ' ',
);

/** Name, type, station and address; the outlets are as made up as the people. */
const outlets = `江畔日报 报纸 杭州 杭州市上城区江城路218号报业大厦
望新财经周刊 杂志 上海 上海市静安区南京西路1601号
岚城都市报 报纸 杭州 杭州市拱墅区体育场路178号
楼市观澜 新媒体 杭州 杭州市滨江区江南大道588号恒鑫大厦
东望卫视 电视 南京 南京市建邺区江东中路111号
清晨交通广播 广播 杭州 杭州市西湖区莫干山路111号
远见地产网 网站 北京 北京市朝阳区东三环中路39号
苏澜晚报 报纸 苏州 苏州市工业园区苏州大道东265号
湾区置业观察 新媒体 广州 广州市天河区花城大道66号
居住研究 杂志 北京 北京市海淀区中关村南大街12号`
  .split('\n')
  .map((line) => line.split(' '));
export const stations = [...new Set(outlets.map(([, , station]) => station))];

/**
 * A name's place in this list drives its seeded fields, so inserting one shifts those after it:
 * the tenth name, at 9, gets code ML1010.
 */
const people =
  '程书怡 陆景行 顾晚晴 宋知远 沈亦舟 何若川 叶清和 方予安 唐嘉树 孟令仪 秦朗 温如玉 许开阳 邹雨桐 贺明远 江听澜 罗以宁 韩述 白芷晴 傅一帆 岑南星 戚少川 俞静姝 纪云帆 薛之航 尤佳音 莫言蹊 卫子安 祝晓岚 费启明 欧阳予墨 柳如许 钟灵毓 阮星辰'.split(
    ' ',
  );

/**
 * Writers and readers of the set have to build the key here, as a flag is found by exact text. A
 * year gives the same key as a number or as a string.
 */
const flag = (code: string, year: string, holiday: string) => `${code}|${year}|${holiday}`;

function seed(world: World): Library {
  const now = dayjs(world.now());
  const contacts = people.map((name, at): Contact => {
    const [mediaName, mediaType, station, officeAddress] = outlets[(at * 3) % outlets.length];
    // Rank and work both repeat every six contacts, so a seeded work goes with a single level: 采编
    // is held by 主任 alone. A batch for 采编 and 总编辑 thus finds nobody among the seeded contacts.
    const rank = (at * 5 + 2) % levels.length;
    const level = levels[rank];
    const work = works[at % works.length];
    const isMarried = at % 3 === 0;
    // Contacts are entered nine days apart, the first one three days ago, so the list runs newest
    // first, and new contacts are put at the front to match.
    const entered = now.subtract(at * 9 + 3, 'day').hour(9 + (at % 9));
    // The % 9 in the birthday keeps month and day at two digits: at 8 gives 1980-09-18.
    return {
      code: `ML${String(1001 + at)}`,
      name,
      gender: at % 2 ? '男' : '女',
      phone: at % 7 === 4 ? `0571-8810${2400 + at}` : `13900${String(571000 + at * 137)}`,
      createTime: entered.format('YYYY-MM-DDTHH:mm:ss'),
      modifyTime: at % 3 ? null : entered.add(2, 'day').format('YYYY-MM-DDTHH:mm:ss'),
      category: categories[at % 4],
      mediaType,
      mediaName,
      positionLevel: level,
      positionLevelDesc: level === '其他' ? '特约撰稿人' : '',
      position: positions[rank],
      superWork: work,
      station,
      officeAddress,
      idCard: '',
      birthday: at % 4 ? null : `${1972 + (at % 20)}-0${1 + (at % 9)}-1${at % 9}T00:00:00`,
      haveChildren: isMarried,
      homeAddress: '',
      mark: at % 5 ? '' : '长期跟进集团新闻，节前拜访请提前一周电话预约。\n不收快递，可送至前台。',
    };
  });
  const maintained = new Set<string>();
  // The limit is 3 of 10 for this year, 5 for last year and 7 for the one before. Contact 0 with
  // festival 1 gives 3, so it is missing this year and present in the two earlier ones.
  for (const [at, { code }] of contacts.entries())
    for (let back = 0; back < 3; back += 1)
      // More of the years that are over.
      for (const [place, holiday] of festivals.entries())
        if ((at * 7 + place * 3) % 10 < 3 + back * 2)
          maintained.add(flag(code, String(now.year() - back), holiday));
  // The length of 13 keeps 12 - at from going below zero, where the festival would be undefined.
  // Six entries share a year, and the newest comes first.
  const batches = Array.from({ length: 13 }, (_, at) => ({
    code: `PL${String(at + 1).padStart(3, '0')}`,
    maintainYear: String(now.year() - Math.floor(at / 6)),
    holiday: festivals[(12 - at) % festivals.length],
    validStatus: at % 4 !== 3,
    positionLevel: levels.slice(at % 3, (at % 3) + 2).join('、'),
    superWork: works.slice(at % 4, (at % 4) + 3).join('、'),
    createTime: now.subtract(at * 26 + 5, 'day').format('YYYY-MM-DDTHH:mm:ss'),
  }));
  return { contacts, maintained, batches };
}

export const libraryOf = (world: World) => world.slice('mediaRelations', seed);

/**
 * Newest first, in 2025 "2025", "2024", "2023", so that the first entry is the current year. These
 * are the three years that seed fills.
 */
export const yearsOf = (world: World) =>
  [2, 1, 0].map((back) => String(dayjs(world.now()).year() - back)).reverse();

export const isMaintained = (world: World, code: string, year: string, holiday: string) =>
  libraryOf(world).maintained.has(flag(code, year, holiday));

/**
 * Repeating a call changes nothing more, as a set holds a flag once. The contact's code is not
 * checked here; the callers look it up first.
 */
export function maintain(world: World, code: string, year: string, holiday: string, isDone: boolean) {
  const { maintained } = libraryOf(world);
  if (isDone) maintained.add(flag(code, year, holiday));
  else maintained.delete(flag(code, year, holiday));
}

/** One contact's year: what was kept up of it. */
export const yearOf = (world: World, code: string, year: string) => ({
  year,
  holidayInfo: festivals.map((holiday) => ({
    code,
    year,
    holiday,
    validStatus: isMaintained(world, code, year, holiday),
  })),
});
