/*
 * Draws the cards, tiles, passes and help screens of a Chinese office app as SVG, by joining
 * strings of markup. Small builders come first (placeholder bars, list rows, a chart line, a
 * progress ring, a tiny landscape); the tables workCards, passes and helps combine them or hold
 * the data for one picture. The functions of the default export look up an entry by its key or
 * take a list of values, add the shared frame and hand the result to svg with its width and
 * height. Later pieces of markup lie over earlier ones, so the order of joining is the order of
 * layers. Nothing is kept between calls.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, colours, dice, gradient, line, path, shadow, svg, tint } from '../paint.mjs';
import { cloud, houses, ink, mark, peaks, person, phone, pine, place } from '../parts.mjs';
import { text } from '../text.mjs';

/**
 * Width of a work card in drawing units. The card bodies are laid out by hand for 340, mostly with
 * margins of 16 (16 + 308 = 324), so a new value would move the frame and the row dividers but not
 * their contents.
 */
const WIDTH = 340;
const bar = (x, y, width, strong) =>
  box(x, y, width, strong ? 8 : 6, strong ? 4 : 3, strong ? '#CBD6E3' : '#E8EEF5');
/**
 * Shared options for lighter text. Where an alignment is added the object is spread into a new
 * one, so the shared one stays as it is for the next caller.
 */
const small = { weight: 'regular' };
/**
 * The radius of 10 is half the height, which makes the ends round. With y = 50 the words sit at
 * 64.2, and the plain label beside the chip in the reports and tasks cards is set to 64.2 by hand
 * to share that line.
 */
const chip = (x, y, width, words, colour) =>
  box(x, y, width, 20, 10, tint(colour, 0.88)) + text(x + width / 2, y + 14.2, 11, colour, words, small);

/** Rows of a list: what stands before the lines, and how far apart they are. */
const rows = (count, top, step, before, indent = 42) =>
  Array.from({ length: count }, (_, n) => {
    // A row fills y to y + 20: a strong bar 8 high, then a thin one 6 high that starts at y + 14,
    // so a marker centred on y + 10 stands in the middle. The remainders vary the bar widths (168,
    // 142, 116, then 168 again) to look like real text. The divider belongs to the row below it,
    // so the first row has none; with top 122 and step 48 the second row starts at 170 and its
    // divider lies at 155.
    const y = top + n * step;
    return `${before(n, y)}${bar(indent, y, 168 - (n % 3) * 26, true)}${bar(indent, y + 14, 110 + (n % 2) * 30)}${n ? box(16, y - step / 2 + 9, WIDTH - 32, 0.8, 0, '#EDF1F6') : ''}`;
  }).join('');

/**
 * Turns values from 0 to 1 into an open path of straight lines, evenly spread with the first and
 * last on the edges. SVG counts y downwards, hence 1 - value. It needs at least two points, since
 * one would divide by zero. The path is left open so that callers can stroke it as it is or append
 * corners and fill it. In the sales card the last value 0.92 gives y = 66 + 120 × 0.08 = 75.6, the
 * height at which the end dot is written by hand.
 */
const curve = (points, left, top, width, height) =>
  points
    .map(
      (value, n) =>
        `${n ? 'L' : 'M'}${(left + (width / (points.length - 1)) * n).toFixed(1)} ${(top + height * (1 - value)).toFixed(1)}`,
    )
    .join('');

/**
 * Draws a full pale circle and over it an arc for the share given in part, from 0 to 1. The arc is
 * a single dash on a whole circle; the gap after it is a full circumference long, so no second
 * dash can show. A circle's stroke starts at three o'clock, and the turn by -90 moves the start to
 * the top. The round caps reach a little past both ends, so the arc looks slightly longer than its
 * share.
 */
const ring = (x, y, r, part, colour) => {
  // For r = 38 this is about 238.8, so a part of 0.68 gives a dash of 162.4.
  const length = 2 * Math.PI * r;
  return (
    circle(x, y, r, 'none', `stroke="${tint(colour, 0.85)}" stroke-width="${r * 0.36}"`) +
    circle(
      x,
      y,
      r,
      'none',
      `stroke="${ink(colour)}" stroke-width="${r * 0.36}" stroke-linecap="round" stroke-dasharray="${(length * part).toFixed(1)} ${length.toFixed(1)}" transform="rotate(-90 ${x} ${y})"`,
    )
  );
};

/**
 * Draws a small landscape with rounded corners. The seed chooses the colours and also names the
 * clip path, so thumbs in one picture need different seeds, whole numbers from 0 up.
 */
const thumb = (x, y, width, height, seed) => {
  // Sky, back hill and front hill. Seed 3 gets the colours of seed 0 again but keeps its own id,
  // which the four thumbs of the news help screen rely on.
  const [air, far, near] = [
    ['#CFE4FD', '#9CC5F6', '#74ABEF'],
    ['#FFE3C4', '#FFC48A', '#F7A65A'],
    ['#D3F1E0', '#9ADBB8', '#6CC596'],
  ][seed % 3];
  // The clip path sits inside the moved group, so it and the shapes share an origin at the thumb's
  // corner. Sun and hills are fractions of the size, which lets the same scene serve at 28 by 21
  // and at 308 by 138; the corner radius of 6 does not scale.
  return `<g transform="translate(${x} ${y})"><clipPath id="thumb${seed}">${box(0, 0, width, height, 6, '#fff')}</clipPath><g clip-path="url(#thumb${seed})">${box(0, 0, width, height, 0, air)}${circle(width * 0.78, height * 0.28, height * 0.11, '#fff', 'opacity=".9"')}${path(`M0 ${height}L${width * 0.35} ${height * 0.4}L${width * 0.8} ${height}z`, far)}${path(`M${width * 0.3} ${height}L${width * 0.7} ${height * 0.55}L${width} ${height * 0.9}V${height}z`, near)}</g></g>`;
};

/** What the cards of the work tab look like, with their heights as parts of the width. A tap on one adds it. */
const workCards = {
  approvals: [
    '流程审批',
    0.777,
    () =>
      [
        ['待办', 'red', '8'],
        ['传阅', 'blue', '3'],
        ['在办', 'violet', '5'],
        ['办结', 'green', '26'],
      ]
        .map(
          ([words, colour, count], n) =>
            text(52 + n * 79, 76, 20, colour, count) + text(52 + n * 79, 95, 12, 'gray', words, small),
        )
        .join('') +
      rows(
        3,
        122,
        48,
        (n, y) =>
          circle(24, y + 10, 8, tint(['red', 'red', 'orange'][n], 0.82)) +
          circle(24, y + 10, 3.5, ink(['red', 'red', 'orange'][n])),
      ),
  ],
  schedule: [
    '日程管理',
    0.814,
    () =>
      [...'日一二三四五六']
        .map((day, n) => {
          // Seven columns from 34 to 306.4, which leaves about the same margin on both sides of
          // the 340 wide card.
          const x = 34 + n * 45.4;
          // A fixed column, not the real date, so the picture does not change from day to day. The
          // week starts with Sunday, so this is Wednesday the 17th.
          const today = n === 3;
          // The blue disc comes before the number, or it would cover the white digits. The numbers
          // run from 14 to 20, and small dots stand under the 15th and the 19th.
          return `${text(x, 66, 12, 'gray', day, small)}${today ? circle(x, 88, 14, colours.blue) : ''}${text(x, 93.2, 14, today ? '#fff' : 'dark', String(14 + n), { weight: today ? 'bold' : 'regular' })}${n === 1 || n === 5 ? circle(x, 108, 2.2, colours.blue) : ''}`;
        })
        .join('') +
      [
        ['blue', '09:30'],
        ['orange', '14:00'],
        ['green', '16:30'],
      ]
        .map(
          ([colour, time], n) =>
            `${text(16, 147 + n * 48, 12, 'gray', time, { ...small, align: 'start' })}${box(62, 126 + n * 48, 262, 38, 6, tint(colour, 0.9))}${box(62, 126 + n * 48, 4, 38, 2, ink(colour))}${bar(76, 135 + n * 48, 130 - n * 16, true)}${box(76, 149 + n * 48, 90, 6, 3, '#fff')}`,
        )
        .join(''),
  ],
  usage: [
    '使用统计',
    0.718,
    () =>
      `${ring(72, 122, 38, 0.68, 'blue')}${text(72, 127.5, 16, 'dark', '68%')}${text(72, 192, 12, 'gray', '本周活跃', small)}${[0.4, 0.65, 0.5, 0.9, 0.75, 0.3, 0.2].map((tall, n) => box(146 + n * 26, 168 - tall * 96, 14, tall * 96, 4, n === 3 ? colours.blue : '#BBD9FB') + text(153 + n * 26, 187, 11, 'gray', '一二三四五六日'[n], small)).join('')}`,
  ],
  reports: [
    '工作汇报',
    0.816,
    () =>
      `${chip(16, 50, 64, '收到的', 'blue')}${text(112, 64.2, 11, 'gray', '发出的', small)}${rows(4, 92, 46, (n, y) => `<clipPath id="face${n}">${circle(29, y + 9, 14, '#fff')}</clipPath><g clip-path="url(#face${n})">${box(14, y - 6, 30, 30, 0, ['#D6E8FF', '#FFE2C7', '#D5F3E3', '#EADFFF'][n])}${person(13, y - 5, 32, { shirt: ink(['blue', 'orange', 'green', 'violet'][n]), long: n % 2 === 1, face: false })}</g>`, 54)}`,
  ],
  tasks: [
    '任务管理',
    0.915,
    () =>
      `${chip(16, 50, 64, '未完成', 'blue')}${text(112, 64.2, 11, 'gray', '已完成', small)}${rows(5, 92, 43, (n, y) => (n < 2 ? circle(26, y + 8, 9, colours.blue) + line(`M21.5 ${y + 8.5}l3.2 3.2 6-6.5`, '#fff', 2.2) : circle(26, y + 8, 8.4, 'none', 'stroke="#B7C0CB" stroke-width="1.6"')))}`,
  ],
  meetings: [
    '会议',
    0.771,
    () =>
      `${thumb(16, 50, 308, 138, 0)}${mark(142, 78, 56, '#fff')}${bar(16, 204, 190, true)}${glyph('calendar', { x: 16, y: 222, size: 16, colour: 'gray' })}${bar(38, 227, 96)}${glyph('map-pin', { x: 226, y: 222, size: 16, colour: 'gray' })}${bar(248, 227, 50)}`,
  ],
  sales: [
    '销售业绩',
    0.7,
    () =>
      `${path(`${curve([0.2, 0.34, 0.3, 0.52, 0.48, 0.74, 0.92], 20, 66, 300, 120)}L320 200H20z`, '#FFE8D3')}${line(curve([0.2, 0.34, 0.3, 0.52, 0.48, 0.74, 0.92], 20, 66, 300, 120), colours.orange, 3.5)}${line('M20 200h300', '#DDE5EE', 1.5)}${circle(320, 75.6, 5, colours.orange, 'stroke="#fff" stroke-width="2"')}`,
  ],
  goals: [
    '每日目标',
    0.695,
    () =>
      `${box(16, 52, 308, 66, 10, '#FFF4DC')}${glyph('trophy', { x: 30, y: 65, size: 40, colour: 'yellow', filling: 0.3 })}${text(88, 82, 18, '#C27A05', '1280', { align: 'start' })}${text(88, 102, 12, '#C9964A', '我的积分', { ...small, align: 'start' })}${box(244, 73, 64, 25, 12.5, colours.yellow)}${text(276, 90, 12, '#fff', '打卡')}${line('M52 156h236', '#DDE5EE', 4)}${line('M52 156h118', colours.blue, 4)}${[52, 170, 288].map((x, n) => circle(x, 156, 10, n < 2 ? colours.blue : '#DDE5EE') + (n < 2 ? line(`M${x - 4.5} 156l3.2 3.2 6-6.5`, '#fff', 2.2) : '') + text(x, 190, 12, 'gray', ['签到', '阅读', '步数'][n], small)).join('')}`,
  ],
  notes: [
    '备忘录',
    0.608,
    () =>
      rows(
        3,
        62,
        48,
        (n, y) =>
          box(16, y - 4, 4, 28, 2, ink(['yellow', 'blue', 'green'][n])) +
          (n ? '' : glyph('pin!', { x: 300, y, size: 18, colour: 'orange' })),
        32,
      ),
  ],
  figures: [
    '数据卡片',
    0.638,
    () =>
      `${[
        ['签约', '3.2亿', 'blue'],
        ['回款', '2.7亿', 'green'],
        ['认购', '186套', 'orange'],
      ]
        .map(
          ([words, value, colour], n) =>
            box(16 + n * 104, 50, 100, 60, 8, tint(colour, 0.91)) +
            text(66 + n * 104, 80, 17, colour, value) +
            text(66 + n * 104, 99, 11, 'gray', words, small),
        )
        .join(
          '',
        )}${path(`${curve([0.3, 0.5, 0.42, 0.7, 0.62, 0.9], 20, 126, 300, 66)}L320 200H20z`, '#E4F0FE')}${line(curve([0.3, 0.5, 0.42, 0.7, 0.62, 0.9], 20, 126, 300, 66), colours.blue, 2.8)}`,
  ],
  news: [
    '资讯',
    0.904,
    () =>
      [0, 1, 2]
        .map(
          (n) =>
            `${thumb(16, 52 + n * 84, 96, 70, n)}${bar(126, 58 + n * 84, 190, true)}${bar(126, 74 + n * 84, 140, true)}${bar(126, 108 + n * 84, 50)}${bar(272, 108 + n * 84, 44)}`,
        )
        .join(''),
  ],
  school: [
    '岚峰学院',
    0.691,
    () =>
      `${[
        ['history', '最近学习', 'blue'],
        ['checklist', '学习任务', 'green'],
        ['heart', '我的收藏', 'pink'],
      ]
        .map(
          ([icon, words, colour], n) =>
            box(42 + n * 104, 50, 46, 46, 13, tint(colour, 0.87)) +
            glyph(icon, { x: 53 + n * 104, y: 61, size: 24, colour, filling: 0.2 }) +
            text(65 + n * 104, 114, 12, 'dark', words, small),
        )
        .join(
          '',
        )}${thumb(16, 134, 120, 82, 2)}${circle(76, 175, 15, '#fff', 'opacity=".9"')}${path('M71 167l13 8-13 8z', colours.green)}${bar(150, 144, 160, true)}${bar(150, 160, 110, true)}${box(150, 192, 160, 6, 3, '#E4ECF4')}${box(150, 192, 96, 6, 3, colours.green)}`,
  ],
  points: [
    '积分商城',
    0.6,
    () =>
      [
        ['coin-yuan', 'yellow'],
        ['gift', 'pink'],
        ['ticket', 'cyan'],
        ['coffee', 'orange'],
      ]
        .map(
          ([icon, colour], n) =>
            box(20 + n * 78, 60, 62, 62, 14, tint(colour, 0.87)) +
            glyph(icon, { x: 34 + n * 78, y: 74, size: 34, colour, filling: 0.25 }) +
            bar(26 + n * 78, 136, 50, true) +
            bar(34 + n * 78, 152, 34),
        )
        .join(''),
  ],
};

/**
 * Data for the pass pictures. Despite its name, ratio holds the width and height themselves. An
 * entry with card set is drawn as a single card with a label below and must have a kind for that
 * label; the others get a passport cover above the page, where kind is not read. The headings say
 * that the page is a sample.
 */
const passes = {
  oldPassport: { ratio: [342, 331], cover: '#7A3340', heading: '护照资料页（样例）' },
  newPassport: { ratio: [343, 283], cover: '#8E2F3C', heading: '护照资料页（样例）', chip: true },
  hongKong: {
    ratio: [342, 276],
    cover: '#2F7D8C',
    heading: '往来港澳通行证（样例）',
    kind: '港澳通行证',
    card: true,
  },
  taiwan: {
    ratio: [342, 284],
    cover: '#3D6FB5',
    heading: '往来台湾通行证（样例）',
    kind: '台湾通行证',
    card: true,
  },
  taiwanese: {
    ratio: [343, 293],
    cover: '#3B8F6B',
    heading: '台湾居民来往大陆通行证（样例）',
    kind: '台胞证',
    card: true,
  },
};

/**
 * A label with its value 15 units lower. A marked field gets a red frame, put first so that the
 * text lies over it. The two marked fields in dataPage are 40 apart and the frame is 32 high,
 * which leaves 8 between the frames.
 */
const field = (x, y, label, value, marked) =>
  `${marked ? `<rect x="${x - 5}" y="${y - 11}" width="128" height="32" rx="5" fill="#FFF1F1" stroke="#F5555D" stroke-width="1.5"/>` : ''}${text(x, y, 8.5, '#7D8B9B', label, { ...small, align: 'start' })}${text(x, y + 15, 13, '#2B3645', value, { align: 'start' })}`;

/** The page with the holder's names, which the form asks for. */
const dataPage = (x, y, width, height, { heading, cover, chip }) =>
  `${box(x, y, width, height, 10, '#F6FAFD', 'stroke="#CFDBE8" stroke-width="1.2"')}${line(`M${x + 8} ${y + height * 0.62}q${width * 0.25}-40 ${width * 0.5}-8t${width * 0.44}-22`, cover, 20, 'opacity=".07"')}${line(`M${x + 8} ${y + height * 0.82}q${width * 0.25}-40 ${width * 0.5}-8t${width * 0.44}-22`, cover, 12, 'opacity=".06"')}${text(x + width / 2, y + 23, 12.5, cover, heading, { gap: 1 })}
  <clipPath id="holder">${box(x + 16, y + 38, 82, 104, 4, '#fff')}</clipPath><g clip-path="url(#holder)">${box(x + 16, y + 38, 82, 104, 0, '#DCE7F3')}${person(x + 8, y + 50, 98, { suit: true, shirt: '#47566B' })}</g>
  ${field(x + 116, y + 51, '姓 Surname', 'ZHANG', true)}${field(x + 116, y + 91, '名 Given name', 'WEI', true)}${field(x + 116, y + 130, '出生日期', '1990.05.18')}${chip ? box(x + width - 42, y + 34, 24, 18, 3, '#E9C46A') + line(`M${x + width - 42} ${y + 43}h24M${x + width - 30} ${y + 34}v18`, '#B98F2E', 1) : ''}`;

/**
 * Each entry holds the title, a function that draws the screen, the point to show and the advice.
 * The point uses the units of the screen drawing, where a full row is 100 wide, and is matched by
 * hand: in contact the switch is a box at 74, 92 of 20 by 12, so its middle is 84, 98. Whoever
 * moves a control must move its point too.
 */
const helps = {
  news: [
    '资讯',
    () =>
      `${['推荐', '发文', '新闻'].map((words, n) => text(14 + n * 25, 44, 7.5, n ? 'gray' : 'blue', words, small)).join('')}${glyph('layout-grid-add', { x: 82, y: 37, size: 10, colour: 'dark' })}${[0, 1, 2, 3].map((n) => box(6, 54 + n * 31, 88, 27, 4, '#fff') + thumb(9, 57 + n * 31, 28, 21, n) + box(42, 60 + n * 31, 46, 4, 2, '#C9D6E4') + box(42, 68 + n * 31, 34, 4, 2, '#E2EAF3')).join('')}`,
    [87, 42],
    '点右侧图标管理频道',
  ],
  meeting: [
    '选择单位',
    () =>
      [0, 1, 2, 3, 4]
        .map(
          (n) =>
            box(0, 30 + n * 25, 100, 24, 0, '#fff') +
            box(8, 40 + n * 25, 44 - (n % 3) * 8, 5, 2.5, '#B9C7D6') +
            (n === 3
              ? ''
              : line('M62 0v12', '#fff', 0) +
                line(`M66 ${36 + n * 25}v12`, '#E2EAF3', 1) +
                line(`M82 ${38 + n * 25}l4 4-4 4`, '#8A94A3', 1.6)),
        )
        .join(''),
    [83, 67],
    '点箭头进入下级单位',
  ],
  travel: [
    '出差申请',
    () =>
      `${box(0, 30, 100, 22, 0, '#fff')}${box(8, 39, 36, 5, 2.5, '#B9C7D6')}${box(0, 56, 100, 26, 0, '#fff')}${text(8, 72, 7.5, 'dark', '预订机票酒店', { ...small, align: 'start' })}${box(74, 62, 20, 12, 6, colours.blue)}${circle(88, 68, 5, '#fff')}${[0, 1, 2].map((n) => box(0, 88 + n * 24, 100, 22, 0, '#fff') + box(8, 97 + n * 24, 30 + n * 8, 5, 2.5, '#DCE5EF')).join('')}`,
    [84, 68],
    '打开开关才能预订',
  ],
  contact: [
    '人员详情',
    () =>
      `${box(0, 28, 100, 52, 0, '#fff')}<clipPath id="who">${circle(50, 48, 14, '#fff')}</clipPath><g clip-path="url(#who)">${box(34, 32, 32, 32, 0, '#D6E8FF')}${person(33, 33, 34, { long: true, shirt: '#FF9A62', face: false })}</g>${box(34, 68, 32, 5, 2.5, '#B9C7D6')}${box(0, 86, 100, 24, 0, '#fff')}${text(8, 101, 7.5, 'dark', '常用联系人', { ...small, align: 'start' })}${box(74, 92, 20, 12, 6, colours.blue)}${circle(88, 98, 5, '#fff')}${[0, 1].map((n) => box(0, 116 + n * 24, 100, 22, 0, '#fff') + box(8, 125 + n * 24, 34 + n * 10, 5, 2.5, '#DCE5EF')).join('')}`,
    [84, 98],
    '打开常用联系人开关',
  ],
};

/**
 * Functions with a leading underscore ignore their first argument and read a list of values from
 * the second; the others take a key of one of the tables above. Ids such as air, card and drop
 * recur from picture to picture, but the markup written here defines each of them once within a
 * picture.
 */
export default {
  // The key must exist in workCards; an unknown one fails at the destructuring below.
  workCard: (which) => {
    // The body is a function, so just the chosen card gets drawn.
    const [title, proportion, body] = workCards[which];
    // For approvals 340 × 0.777 = 264.18 becomes 264. The body does not adapt to the height: its
    // last row ends at 238, so a longer list needs a larger proportion as well.
    const height = Math.round(WIDTH * proportion);
    // The title and the add button are the same on all work cards and take up the top 39 units,
    // which is why the bodies start at 50 or lower. The clip path cuts whatever reaches past the
    // rounded corners.
    return svg(
      WIDTH,
      height,
      `<clipPath id="card">${box(0, 0, WIDTH, height, 10, '#fff')}</clipPath><g clip-path="url(#card)">${box(0, 0, WIDTH, height, 0, '#fff')}${text(16, 31, 17, 'dark', title, { align: 'start' })}${box(238, 13, 90, 26, 13, tint('blue', 0.9))}${line('M254 21.500v9M249.500 26h9', colours.blue, 1.8)}${text(265, 30.4, 12.5, 'blue', '添加卡片', { align: 'start' })}${body()}</g>`,
      2,
    );
  },

  // The words are neither shrunk nor wrapped. At size 17 from x = 14, about eight full-width
  // characters reach the right edge; the icon starts at y = 44, below their baseline of 34, so
  // longer words pass above it.
  wordCard: (_, [words, icon, colour]) =>
    svg(
      160,
      96,
      `${gradient('air', tint(colour, 0.26), ink(colour), 'slant')}${box(0, 0, 160, 96, 10, 'url(#air)')}${circle(140, 10, 44, '#fff', 'opacity=".12"')}${circle(150, 84, 26, '#fff', 'opacity=".12"')}${text(14, 34, 17, '#fff', words, { align: 'start' })}${box(14, 46, 46, 4, 2, '#fff', 'opacity=".5"')}${glyph(icon, { x: 104, y: 44, size: 42, colour: 'white', width: 1.5, filling: 0.25 })}`,
      2,
    ),

  /** Lies behind the foot of a business card. */
  cardFoot: (_, [colour, seed]) => {
    // Number lets the seed arrive as text: '3' and 3 both give 273 here, and houses gets the same
    // conversion below.
    const roll = dice(Number(seed) * 91);
    // Three tints of the one colour, so the hills follow the colour of the card.
    const ridges = [0.72, 0.56, 0.38].map((part) => tint(colour, part));
    // The wave comes last and covers the feet of the hills and houses. Its edge runs from 66 on
    // the left to 56 on the right, and the final 24 down brings it to the bottom at 80.
    return svg(
      320,
      80,
      `${peaks(320, 80, 74, ridges, Math.round(roll(3, 300)))}${houses(86, 74, 34, tint(colour, 0.16), { seed: Number(seed), windows: tint(colour, 0.7), from: 232 })}${path('M0 80V66q80-14 160-4t160-6v24z', tint(colour, 0.08))}`,
      2,
    );
  },

  /** Its caption stands over the upper left. */
  healthTile: (_, [icon, colour]) =>
    svg(
      311,
      116,
      `${gradient('air', tint(colour, 0.3), ink(colour), 'slant')}<clipPath id="card">${box(0, 0, 311, 116, 12, '#fff')}</clipPath><g clip-path="url(#card)">${box(0, 0, 311, 116, 0, 'url(#air)')}${circle(262, 70, 70, '#fff', 'opacity=".12"')}${circle(262, 70, 46, '#fff', 'opacity=".14"')}${path('M0 116V98q80-16 156-4t155-8v30z', '#fff', 'opacity=".12"')}${glyph(icon, { x: 230, y: 38, size: 64, colour: 'white', width: 1.5, filling: 0.3 })}${box(20, 58, 56, 5, 2.5, '#fff', 'opacity=".45"')}${box(20, 70, 34, 5, 2.5, '#fff', 'opacity=".3"')}</g>`,
      2,
    ),

  // Any kind other than 'plane' gets the train.
  trip: (_, [where, kind, colour]) => {
    // The plane is tilted inside its own group before place moves and enlarges it, so the angle is
    // given in the icon's units and does not depend on where it ends up.
    const vehicle =
      kind === 'plane'
        ? place(
            206,
            22,
            3.2,
            `<g transform="rotate(12 12 12)">${glyph('plane-inflight', { colour: 'white', width: 1.3, filling: 0.35 })}</g>`,
          )
        : place(212, 34, 3, glyph('train', { colour: 'white', width: 1.3, filling: 0.35 }));
    // Spreading the name counts whole characters, so a rare one stored as two code units counts
    // once. Seven full-width characters at 19 take 133 units, about as much as six at 22 (132),
    // which keeps such names clear of the vehicle on the right. The texts and the round button
    // come after the clipped scene, so they lie on top of it.
    return svg(
      310,
      130,
      `${gradient('air', tint(colour, 0.3), ink(colour), 'slant')}<clipPath id="card">${box(0, 0, 310, 130, 12, '#fff')}</clipPath><g clip-path="url(#card)">${box(0, 0, 310, 130, 0, 'url(#air)')}${cloud(238, 12, 0.9, '#fff', 0.25)}${cloud(160, 74, 0.8, '#fff', 0.18)}${peaks(310, 136, 58, [tint(colour, 0.34), tint(colour, 0.22)], kind === 'plane' ? 61 : 23)}${vehicle}</g>${text(20, 48, [...where].length > 6 ? 19 : 22, '#fff', where, { align: 'start' })}${text(20, 74, 15, '#fff', '出差申请', { ...small, align: 'start', more: 'opacity=".9"' })}${circle(32, 102, 12, '#fff')}${line('M28.5 97.500l5 4.5-5 4.5', ink(colour), 2.2)}`,
      2,
    );
  },

  // Draws a sample travel document in one of two layouts, a passport with its cover above the data
  // page or a single card with a label, both around the same dataPage.
  pass: (which) => {
    // An unknown key gives undefined here and fails on the next line.
    const pass = passes[which];
    const [width, height] = pass.ratio;
    // The data page is 166 high. In a passport it ends 12 above the bottom, the same as its side
    // margins: 331 - 178 = 153, and 153 + 166 = 319. A card is centred and then raised by 8 to
    // make room for the label: at height 276 it runs from 35 to 201, and the label starts at 234.
    const pageTop = pass.card ? (height - 190) / 2 - 8 : height - 178;
    // The cover reaches 22 units below the top of the page, which is drawn later and hides the
    // overlap, so the two look joined. Its words are placed from half of pageTop and so stay in
    // the visible part when the height changes.
    const cover = pass.card
      ? ''
      : `${box(12, 8, width - 24, pageTop + 14, 10, pass.cover)}${text(width / 2, pageTop / 2 + 2, 21, '#F0D08A', '护照', { gap: 10 })}${text(width / 2, pageTop / 2 + 24, 11, '#F0D08A', 'PASSPORT', { gap: 4 })}${line(`M${width / 2 - 76} ${pageTop / 2 - 4}h26M${width / 2 + 50} ${pageTop / 2 - 4}h26`, '#F0D08A', 1.2)}`;
    // Cover and page share one filtered group, so the shadow falls around their joined outline and
    // not from the page onto the cover. The label stays outside and has no shadow.
    return svg(
      width,
      height,
      `${box(0, 0, width, height, 10, '#EEF3F8')}${shadow('drop', 4, 3, '#1F3352', 0.16)}<g filter="url(#drop)">${cover}${dataPage(12, pageTop, width - 24, 166, pass)}</g>${pass.card ? box(width / 2 - 52, height - 42, 104, 24, 12, pass.cover) + text(width / 2, height - 25.6, 12, '#fff', pass.kind) : ''}`,
      2,
    );
  },

  /** A page of the app with the place that the answer speaks of. */
  help: (which) => {
    // The point is unpacked as x and y in screen units and used twice below, for the red circle
    // and for the finger.
    const [title, screen, [x, y], advice] = helps[which];
    // The circle is drawn inside the phone and uses the screen's units directly. The finger lies
    // outside, over the phone, so its place is converted: the phone's corner at 54, 28 plus the
    // shifted point times 192 / 112. For contact, y = 98 gives 28 + 112 × 192 / 112 = 220. The 192
    // is the width passed to phone, so both must change together. The advice starts at 432, below
    // the phone's end at 406.
    return svg(
      300,
      500,
      `${shadow('drop', 8, 6, '#1F3352', 0.2)}${gradient('air', '#E3EFFD', '#F7FAFE')}${box(0, 0, 300, 500, 14, 'url(#air)')}${pine(36, 420, 1.1, '#BBD8F3')}${pine(268, 420, 0.8, '#C9E0F6')}<g filter="url(#drop)">${phone(54, 28, 192, 378, `${text(50, 20, 8, 'dark', title)}${screen()}${circle(x, y, 12, 'none', 'stroke="#F5555D" stroke-width="2"')}`)}</g>${place(54 + (x + 12) * (192 / 112), 28 + (y + 14) * (192 / 112), 1.5, glyph('hand-finger', { colour: 'red', width: 2 }))}${box(30, 432, 240, 40, 20, '#fff')}${text(150, 457.5, 15, '#2B4A73', advice)}`,
      2,
    );
  },
};
