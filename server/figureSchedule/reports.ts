/*
 * Makes the progress reports that a world starts with, from a short table of samples. reportsOf
 * first stores the pictures and the weekly PDF, then turns each sample into a report whose place
 * names are looked up in the tree of places.ts. Pictures and papers are referred to by their ids
 * in the file store. Times count back from the world's clock, so the reports keep their age
 * whatever the date.
 */
import dayjs from 'dayjs';
import { employeesOf } from '../company/employees';
import { filesOf } from '../fileStore/store';
import { timeText } from '../planManage/plans';
import type { World } from '../types';
import { pdfOf } from '../webApps/pdf';
import { progressPictures } from './pictures';
import { cities } from './places';

export interface ReportPicture {
  /**
   * The report's code with the picture's place, such as XXJD-2001-P1.
   */
  code: string;
  note: string;
  /** In the file store. */
  file: string;
}

export interface Report {
  code: string;
  title: string;
  city: string;
  /**
   * Codes of project, area and building come from places.ts; the names beside them are copies for
   * display.
   */
  projectCode: string;
  project: string;
  areaCode: string;
  area: string;
  buildingCode: string;
  building: string;
  words: string;
  /** Logon name. */
  author: string;
  authorName: string;
  time: string;
  images: ReportPicture[];
  attachments: { name: string; type: string; file: string }[];
}

/** Days ago, author, place, its pictures with their notes, words, whether papers go with it. */
const samples: [number, string, string, string, string, boolean?][] = [
  [
    1,
    'zhangjianping',
    '杭州 望潮府 二期 8#楼',
    '3:东立面，主体至7层 4:南立面 5:塔吊顶升完成 10:二层样板间线管预埋',
    '主体结构施工至 7 层，7 层顶板钢筋绑扎完成 80%，预计周五浇筑。外架同步跟进，现场整洁，无安全隐患。',
  ],
  [
    2,
    'zhouyu',
    '杭州 望潮府 示范区 营销中心',
    '9:主入口景观 10:洽谈区',
    '示范区园林苗木种植完成，营销中心进入精装收尾。',
    true,
  ],
  [5, 'yukai', '苏州 云栖里 一期 2#楼', '6:', ''],
  [
    9,
    'zhangjianping',
    '杭州 望潮府 二期 地下车库',
    '8:底板防水验收',
    '地下车库底板防水层施工完成并通过闭水试验。',
  ],
  [
    16,
    'yukai',
    '杭州 滨江中心商业综合体 一期 2#办公楼',
    '5:核心筒 4: 6:西北角',
    '核心筒领先外框 4 层，幕墙埋件随层安装。',
    true,
  ],
  [24, 'renjiayi', '嘉兴 岚峰科技产业园 二期厂房 1#厂房', '2:', '钢柱吊装完成，下周开始屋面檩条安装。'],
  [33, 'zhouyu', '杭州 望潮府 二期 8#楼', '1:主体至4层 2:', '主体结构施工至 4 层。'],
  [41, 'maijiahao', '广州 岚汇中心 一期 1#楼', '4: 5:', '裙楼封顶。'],
  [62, 'zhangjianping', '杭州 望潮府 二期 8#楼', '8:基坑开挖到底', '基坑开挖完成，进入垫层施工。'],
];

/**
 * The result is taken as found. A sample with a misspelt place therefore throws while the reports
 * are being made, instead of giving one without a code.
 */
const findNamed = <T extends { name: string }>(list: readonly T[], name: string) =>
  list.find((each) => each.name === name)!;

export const reportsOf = (world: World) =>
  world.slice('progressReports', () => {
    const pictures = progressPictures(world);
    const employees = employeesOf(world);
    const paper = 'progress-weekly.pdf';
    const lines = ['工程进度周报', '本周完成：按计划', '下周安排：详见现场例会纪要'];
    // The PDF is needed as bytes in the store, so the body of the reply is turned into text and
    // encoded.
    const content = new TextEncoder().encode(String(pdfOf(lines).body));
    filesOf(world).set(paper, { id: paper, name: '工程进度周报.pdf', type: 'application/pdf', content });
    return samples.map(([days, author, place, shown, words, hasPapers], at): Report => {
      // Splitting at spaces works because a sample gives exactly four names and none of them holds
      // a space.
      const [cityName, projectName, areaName, buildingName] = place.split(' ');
      const city = findNamed(cities, cityName);
      const project = findNamed(city.places, projectName);
      const area = findNamed(project.places, areaName);
      const building = findNamed(area.places, buildingName);
      // Spreads the hours so that reports do not share one time: the sixth sample, at = 5, is
      // written at 16:37. The ninth reaches minute 52; from an eleventh on, the minutes would run
      // over into the next hour.
      const time = dayjs(world.now())
        .subtract(days, 'day')
        .hour(17 - (at % 4))
        .minute(12 + at * 5);
      // Samples are listed from the newest to the oldest, so the newest report has the lowest
      // code, XXJD-2001.
      return {
        code: `XXJD-${2001 + at}`,
        title: `${time.format('YYYY.MM.DD')}形象进度报告`,
        city: cityName,
        projectCode: project.code,
        project: projectName,
        areaCode: area.code,
        area: areaName,
        buildingCode: building.code,
        building: buildingName,
        words,
        author,
        authorName: employees.find(({ logonName }) => logonName === author)?.displayName ?? '工程管理中心',
        time: timeText(time),
        images: shown.split(' ').map((each, place) => {
          // Each part is a number, a colon and a note that may be empty but may hold no space. "4:
          // 5:" gives two pictures without notes.
          const [picture, note] = each.split(':');
          // Numbers in the samples count from 1, so 3 takes pictures[2]. Inside this callback
          // `place` is the picture's position and hides the text of the same name.
          return { code: `XXJD-${2001 + at}-P${place + 1}`, note, file: pictures[Number(picture) - 1] };
        }),
        attachments: hasPapers
          ? [
              { name: '工程进度周报.pdf', type: 'application/pdf', file: paper },
              { name: '施工总平面图.svg', type: 'image/svg+xml', file: pictures[6] },
            ]
          : [],
      };
    });
  });
