/*
 * These are the wider scenes and grounds, again built as SVG strings in which later shapes cover
 * earlier ones. The tables hold what differs between variants, such as colours, words and drawing
 * functions; the exported functions pick an entry and lay it out on a fixed canvas. The guide
 * pages go deepest: a table entry draws a small screen, phone frames it, and guide sets it under
 * two lines of text. Shapes refer to gradients, filters and clips by id, so the matching
 * definition has to be in the same picture.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, colours, gradient, line, path, shadow, svg, tint } from '../paint.mjs';
import {
  cloud,
  confetti,
  houses,
  ink,
  mark,
  peaks,
  person,
  phone,
  pine,
  place,
  stars,
  tree,
} from '../parts.mjs';
import { text } from '../text.mjs';

/**
 * Entries are read by position in sky: top colour, bottom colour, ridge colours, city colour,
 * window colour. The city colour also paints the foreground hill, so dawn needs one although it
 * shows no houses.
 */
const skies = {
  day: ['#2F8DFF', '#9BCBFF', ['#8CC2FF', '#6FB0FB', '#559FF5'], '#3F8EEB', '#CFE5FF'],
  work: ['#1F83FF', '#7BB9FF', ['#69AEFC', '#549FF7', '#4292F0'], '#2F80E2', ''],
  dawn: ['#DCEBFF', '#F8FBFF', ['#DCE9FA', '#CADDF6', '#B9D1F1'], '#A9C6EC', ''],
  night: ['#141C2B', '#33486B', ['#2E4163', '#263855', '#1F2F49'], '#17243A', '#FFD98A'],
};

/**
 * Each entry is two gradient colours and a function that draws on the 160 by 112 card. In the
 * greeting, the slice keeps the first two characters, 早上, and the text sits at x 116, the middle
 * of a bubble that spans 88 to 144.
 */
const news = {
  stock: [
    '#FFE3E3',
    '#FFC4C4',
    () =>
      line('M20 78l26-22 18 12 30-36 20 16 28-30', '#F5555D', 5) +
      line('M124 16h20v20', '#F5555D', 5) +
      box(18, 92, 128, 3, 1.5, '#F5A3A3'),
  ],
  weather: [
    '#DDF0FF',
    '#B9DDFF',
    () =>
      circle(104, 36, 20, '#FFC53D') +
      cloud(34, 40, 1.6, '#fff') +
      line('M58 98l-4 8M78 98l-4 8M98 98l-4 8', '#4FA8FF', 4),
  ],
  greeting: [
    '#FFF0D6',
    '#FFDDA6',
    () =>
      circle(126, 28, 14, '#FFB52E') +
      person(16, 28, 84, { shirt: '#2F8CFF' }) +
      path(
        'M96 52h40a8 8 0 0 1 8 8v16a8 8 0 0 1-8 8h-28l-14 9 4-11a8 8 0 0 1-10-6V60a8 8 0 0 1 8-8z',
        '#fff',
      ) +
      text(116, 74, 15, 'orange', '早上好'.slice(0, 2)),
  ],
};

/**
 * Nine names fill the three by three grid on the first guide screen. A tenth would start a row at
 * y 161 and run past its white card, which ends at 164.
 */
const tiles = [
  'calendar-event',
  'fingerprint',
  'checklist',
  'plane-departure',
  'user-heart',
  'mail',
  'report',
  'rubber-stamp',
  'school',
];
/**
 * Colours pair with tiles by index, so both lists must keep the same length and order: user-heart
 * at index 4 is orange.
 */
const paints = ['blue', 'green', 'violet', 'cyan', 'orange', 'blue', 'violet', 'red', 'yellow'];
/**
 * The icon takes 60 percent of the tile with a 20 percent margin on each side. At size 18 that is
 * a 10.8 icon set in by 3.6. The box has to come first, or it would cover the white icon.
 */
const tileOf = (icon, colour, x, y, size) =>
  box(x, y, size, size, size * 0.27, ink(colour)) +
  glyph(icon, { x: x + size * 0.2, y: y + size * 0.2, size: size * 0.6, colour: 'white', width: 2 });

/**
 * The words are a title and a smaller second line. An entry with a screen function becomes a phone
 * page; the fourth has none, and guide takes that absence as the sign to draw the closing city
 * scene. Screens use their own small grid, with cards running from x 6 to 94 and headings centred
 * on 50.
 */
const guides = {
  1: {
    words: ['一个入口', '全部工作都在这里'],
    air: ['#D9EAFF', '#F6FAFF'],
    // The remainder gives the column and the division the row, both 27 apart. Tile 5 is in column
    // 2, row 1, so it sits at 68 107; the last tile ends at 86 152, inside the white card.
    screen: () =>
      `${text(50, 18, 8, 'dark', '工作')}${box(6, 32, 88, 34, 6, '#2F8CFF')}${text(12, 48, 8, '#fff', '早上好', { align: 'start' })}${box(12, 54, 40, 4, 2, '#fff', 'opacity=".6"')}${box(6, 72, 88, 92, 6, '#fff')}${tiles.map((icon, n) => tileOf(icon, paints[n], 14 + (n % 3) * 27, 80 + Math.floor(n / 3) * 27, 18)).join('')}`,
  },
  2: {
    words: ['审批会议', '随手就能处理'],
    air: ['#DDF5E8', '#F7FDF9'],
    // Rows repeat every 33 units and cards are 28 tall, which leaves gaps of 5. The tick follows
    // its disc so that it stays visible, and the upper bar loses 4 units per row so the lines look
    // like real titles of differing length.
    screen: () =>
      `${text(50, 18, 8, 'dark', '待办')}${[0, 1, 2, 3]
        .map(
          (n) =>
            box(6, 34 + n * 33, 88, 28, 6, '#fff') +
            circle(18, 48 + n * 33, 7, ink(['red', 'blue', 'violet', 'orange'][n])) +
            line(`M${15} ${48 + n * 33}l2.2 2.2 4-4.4`, '#fff', 1.6) +
            box(30, 41 + n * 33, 42 - n * 4, 5, 2.5, '#C9D6E4') +
            box(30, 50 + n * 33, 54, 3.5, 1.75, '#E6EDF5'),
        )
        .join('')}`,
  },
  3: {
    words: ['同事资料', '一找就到'],
    air: ['#FFEBD3', '#FFFAF3'],
    // Each portrait is a coloured square and a person cut to a disc. The clip id carries the row
    // number because all four clips share one picture; with a single id, every row would be cut by
    // the same disc. Odd rows get long set, so the faces alternate.
    screen: () =>
      `${text(50, 18, 8, 'dark', '通讯录')}${box(6, 32, 88, 14, 7, '#fff')}${glyph('search', { x: 11, y: 35, size: 8, colour: 'gray', width: 2.4 })}${[
        0, 1, 2, 3,
      ]
        .map(
          (n) =>
            `${box(6, 52 + n * 29, 88, 25, 6, '#fff')}<clipPath id="face${n}">${circle(19, 64.5 + n * 29, 8.5, '#fff')}</clipPath><g clip-path="url(#face${n})">${box(8, 54 + n * 29, 22, 22, 0, ['#D6E8FF', '#FFE2C7', '#D5F3E3', '#EADFFF'][n])}${person(9.5, 55.5 + n * 29, 19, { shirt: ink(['blue', 'orange', 'green', 'violet'][n]), long: n % 2 === 1, face: false })}</g>${box(33, 58.5 + n * 29, 24, 5, 2.5, '#C9D6E4')}${box(33, 67 + n * 29, 36, 3.5, 1.75, '#E6EDF5')}${glyph('phone', { x: 78, y: 59.5 + n * 29, size: 10, colour: 'green', width: 2.2 })}`,
        )
        .join('')}`,
  },
  4: { words: ['轻松办公', '从今天开始'], air: ['#CFE4FF', '#FFFFFF'] },
};

export default {
  /** Peaks in the morning mist with the city before them; the middle stays calm for the logo. */
  sky: (mode) => {
    // The mode must be a key of skies, since destructuring undefined throws. Day and work differ
    // only in their table colours; night and dawn also change what is drawn.
    const [top, bottom, ridges, city, windows] = skies[mode];
    const night = mode === 'night';
    // At night a dark disc covers most of the pale one and leaves a crescent. It is flat paint, so
    // it must stay close to the upper night sky. In the other modes three translucent discs share
    // a centre, and their overlap brightens towards the middle.
    const light = night
      ? circle(300, 42, 14, '#FFF0C9') +
        circle(307, 38, 12.5, '#1B2637') +
        stars(5, 46, 360, 110, ['#fff', '#BFD2F2'])
      : circle(304, 44, 34, '#fff', 'opacity=".16"') +
        circle(304, 44, 24, '#fff', 'opacity=".22"') +
        circle(304, 44, 15, '#fff', 'opacity=".85"');
    // Night drops the clouds and dawn drops both groups of houses. The foreground hill comes last
    // and closes the scene along the bottom in every mode.
    return svg(
      360,
      205,
      `${gradient('air', top, bottom)}${box(0, 0, 360, 205, 0, 'url(#air)')}${light}${night ? '' : cloud(18, 24, 0.9, '#fff', 0.35) + cloud(232, 66, 0.7, '#fff', 0.25)}${peaks(360, 196, 112, ridges, 19)}${mode === 'dawn' ? '' : houses(96, 190, 54, city, { seed: 6, windows })}${mode === 'dawn' ? '' : houses(96, 190, 58, city, { seed: 14, windows, from: 270 })}${path('M0 178q90-16 180-4t180-4v35H0z', city)}`,
      3,
    );
  },

  // The curve passes only halfway to its control point at y -26, so its top is at 10 - 13 + 10 =
  // 7, inside the canvas. The shape runs to y 49, one unit past the bottom, so no thin gap can
  // show there. Every mode except day gets the dark fill.
  arc: (mode) => svg(360, 48, path('M0 49V40Q180-26 360 40v9z', mode === 'day' ? '#FFFFFF' : '#2C2C2E'), 2),

  // The same disc appears twice: once as the visible ground and once as a clip, which draws
  // nothing itself but cuts off whatever part of the person falls outside.
  colleague: () =>
    svg(
      160,
      160,
      `${gradient('air', '#DCEBFD', '#C2DCFB')}${circle(80, 80, 78, 'url(#air)')}<clipPath id="face">${circle(80, 80, 78, '#fff')}</clipPath><g clip-path="url(#face)">${person(16, 30, 128, { suit: true, shirt: '#2F6FDB' })}</g>`,
      2,
    ),

  /** A hall with people before a screen. */
  hall: () =>
    svg(
      360,
      202,
      `${gradient('air', '#2A6FDE', '#5FA4FA')}${box(0, 0, 360, 202, 0, 'url(#air)')}${path('M60 0l-40 202h70L110 0zM300 0l40 202h-70L250 0z', '#fff', 'opacity=".08"')}${box(92, 34, 176, 92, 6, '#fff')}${box(98, 40, 164, 80, 4, '#E8F2FE')}${mark(158, 50, 44, '#2F8CFF')}${box(140, 102, 80, 6, 3, '#A9CCF7')}
      ${path('M0 150h360v52H0z', '#1E56B5')}${path('M40 142h280v12H40z', '#17479B')}${Array.from({ length: 11 }, (_, n) => circle(14 + n * 33, 176, 11, '#123A80') + box(-2 + n * 33, 184, 32, 24, 12, '#123A80')).join('')}${Array.from({ length: 10 }, (_, n) => circle(31 + n * 33, 192, 12, '#0D2E69') + box(13 + n * 33, 201, 36, 24, 12, '#0D2E69')).join('')}`,
      2,
    ),

  // The darker strip from y 42 to 48 lies over the foot of the sloped top and reads as its front
  // edge, so it has to follow it.
  stage: () =>
    svg(
      240,
      52,
      `${gradient('air', '#4DA3FF', '#0078F0')}${path('M26 4h188l24 36a5 5 0 0 1-5 8H7a5 5 0 0 1-5-8z', 'url(#air)')}${path('M2 42h236l-1 3a5 5 0 0 1-4 3H7a5 5 0 0 1-4-3z', '#0062C8')}${text(120, 31, 18, '#fff', '主席台', { gap: 10 })}`,
    ),

  /** A way down to a lit door. Its wall comes out of the page above it. */
  cellar: () =>
    svg(
      360,
      200,
      `<defs><linearGradient id="dusk" x2="0" y2="1"><stop stop-color="#fff" stop-opacity="0"/><stop offset=".12" stop-color="#fff" stop-opacity=".18"/><stop offset=".36" stop-color="#fff"/></linearGradient></defs><mask id="rise">${box(0, 0, 360, 200, 0, 'url(#dusk)')}</mask><g mask="url(#rise)">${gradient('air', '#5A4B9A', '#2B2459')}${box(0, 0, 360, 200, 0, 'url(#air)')}${Array.from({ length: 7 }, (_, row) => Array.from({ length: 8 }, (_, n) => box(n * 52 - (row % 2) * 26, row * 22 + 2, 48, 18, 3, '#fff', 'opacity=".045"')).join('')).join('')}
      <defs><radialGradient id="lamp"><stop stop-color="#FFD98A" stop-opacity=".75"/><stop offset="1" stop-color="#FFD98A" stop-opacity="0"/></radialGradient></defs>${circle(180, 96, 120, 'url(#lamp)')}${path('M120 200V92a60 60 0 0 1 120 0v108z', '#241D4C')}${path('M130 200V94a50 50 0 0 1 100 0v106z', '#3A2F73')}
      ${[0, 1, 2, 3].map((n) => box(130 + n * 4, 152 + n * 12, 100 - n * 8, 12, 0, tint('#6B5BC0', -0.12 * n))).join('')}${line('M52 0v34M308 0v34', '#17123A', 2)}${[52, 308].map((x) => circle(x, 44, 34, 'url(#lamp)') + path(`M${x - 11} 44a11 11 0 0 1 22 0z`, '#F6B73C') + circle(x, 45, 4, '#FFF3CC')).join('')}</g>`,
      2,
    ),

  // The corner radius is half the height of 44, which gives fully round ends. The bar keeps 16
  // units free at the sides and 32 above and below, where the shadow can spread without being cut.
  buttonBar: () =>
    svg(
      360,
      108,
      `${gradient('air', '#3D9DFF', '#0074F0', 'right')}${shadow('drop', 5, 5, '#0074F0', 0.3)}${box(16, 32, 328, 44, 22, 'url(#air)', 'filter="url(#drop)"')}`,
      2,
    ),

  /** The notice that comes down from the top: a white card on its shadow. */
  bannerCard: () =>
    svg(
      355,
      151,
      `${shadow('drop', 5, 3, '#1F3352', 0.2)}${box(10, 6, 335, 132, 12, '#fff', 'filter="url(#drop)"')}`,
      3,
    ),

  // Each tip owns a column 100 units wide, with centres at 50, 150 and 250. The icon starts 13
  // left of and above its disc's centre, half its size of 26. A fourth tip would need a wider
  // canvas.
  faceTips: () =>
    svg(
      300,
      84,
      [
        ['sun', '光线充足', 'yellow'],
        ['user-scan', '正对屏幕', 'blue'],
        ['eyeglass-off', '不戴眼镜', 'green'],
      ]
        .map(
          ([icon, words, colour], n) =>
            circle(50 + n * 100, 26, 24, tint(colour, 0.85)) +
            glyph(icon, { x: 37 + n * 100, y: 13, size: 26, colour }) +
            text(50 + n * 100, 72, 14, 'middle', words, { weight: 'regular' }),
        )
        .join(''),
      2,
    ),

  // The large discs run over the edges on purpose of the layout: one reaches x 338 on a 290 wide
  // card, and the rounded clip trims it. On the clipboard the first two rows get a green box and a
  // tick, the third stays grey, and the bars shorten from 30 to 25 to 20.
  taskGround: () =>
    svg(
      290,
      400,
      `${gradient('air', '#4BA6FF', '#0A6FEA')}<clipPath id="card">${box(0, 0, 290, 400, 16, '#fff')}</clipPath><g clip-path="url(#card)">${box(0, 0, 290, 400, 0, 'url(#air)')}${circle(262, 26, 76, '#fff', 'opacity=".1"')}${circle(20, 150, 44, '#fff', 'opacity=".08"')}${place(206, 22, 0.9, `<g transform="rotate(10 36 40)">${box(2, 8, 66, 78, 8, '#fff')}${box(20, 1, 30, 14, 5, '#FFC53D')}${[28, 46, 64].map((y, n) => box(10, y, 12, 12, 3.5, n < 2 ? colours.green : '#D5E2F0') + (n < 2 ? line(`M13 ${y + 6}l2.5 2.5 4.5-5`, '#fff', 2) : '') + box(28, y + 3.5, 30 - n * 5, 5, 2.5, '#D5E2F0')).join('')}</g>`)}${path('M0 372q70-20 145-6t145-8v42H0z', '#fff', 'opacity=".12"')}</g>`,
      2,
    ),

  news: (which) => {
    // An unknown name throws here, before anything is drawn.
    const [from, to, body] = news[which];
    return svg(160, 112, `${gradient('air', from, to)}${box(0, 0, 160, 112, 10, 'url(#air)')}${body()}`, 2);
  },

  run: (which) => {
    // Shared by foot and share, so the figure keeps the same colour and stroke at both sizes.
    const runner = (x, y, size) => glyph('run', { x, y, size, colour: 'white', width: 1.9 });
    const kinds = {
      // The track is one curve stroked twice, wide in white and then thin and dashed in green, so
      // both path strings must stay equal. The runner of size 30 starts at 125 97, which centres
      // it on the orange disc at 140 112.
      foot: () =>
        svg(
          288,
          180,
          `${gradient('air', '#FFFFFF', '#D6F2E3')}${box(0, 0, 288, 180, 0, 'url(#air)')}${peaks(288, 136, 84, ['#C9EBD8', '#AEE0C5'], 6)}${path('M0 120q70-24 144-6t144-8v74H0z', '#7FD0A2')}${path('M0 152q70-18 144-4t144-8v40H0z', '#54BE86')}${line('M-4 168q80-30 150-14t150-22', '#fff', 8, 'opacity=".85"')}${line('M-4 168q80-30 150-14t150-22', '#54BE86', 1.5, 'stroke-dasharray="8 7"')}${tree(40, 140, 0.9, '#3FAE77')}${tree(252, 128, 0.7, '#3FAE77')}${pine(222, 130, 0.7, '#48A579')}${circle(140, 112, 24, '#FF8A1F')}${runner(125, 97, 30)}`,
          2,
        ),
      // There is no ground box, so the area outside the two curves and the confetti stays
      // transparent. Both curves hang from the top right corner, the smaller and darker one on
      // top.
      corner: () =>
        svg(
          96,
          96,
          `${path('M96 0v74Q72 70 62 48T22 0z', '#D6F2E3')}${path('M96 0v48Q80 46 72 30T44 0z', '#9ADBB8')}${confetti(8, 9, 80, 60, ['#FF8A1F', '#54BE86', '#FFC53D'], 0.8)}`,
        ),
      // The wave has to close on the canvas: 172 + 173 gives the width of 345, and 124 - 4 - 10 +
      // 40 returns to the bottom at 150.
      top: () =>
        svg(
          345,
          150,
          `${gradient('air', '#FFB347', '#FF7F2A', 'slant')}${box(0, 0, 345, 150, 0, 'url(#air)')}${circle(304, 18, 70, '#fff', 'opacity=".14"')}${circle(40, 140, 60, '#fff', 'opacity=".1"')}${path('M0 150v-26q90-22 172-4t173-10v40z', '#fff', 'opacity=".2"')}${glyph('trophy', { x: 262, y: 32, size: 60, colour: 'white', width: 1.4, filling: 0.3 })}${confetti(12, 22, 345, 80, ['#fff', '#FFE9A3'], 0.7)}`,
          2,
        ),
      share: () =>
        svg(
          360,
          220,
          `${gradient('air', '#3CCB97', '#1FA6D8', 'slant')}${box(0, 0, 360, 220, 0, 'url(#air)')}${circle(300, 40, 66, '#fff', 'opacity=".13"')}${peaks(360, 200, 96, ['#6AD9BB', '#55CFB4'], 9)}${path('M0 178q90-26 180-6t180-14v62H0z', '#fff', 'opacity=".3"')}${runner(232, 72, 88)}`,
          2,
        ),
    };
    // The kinds are functions, so only the requested picture is built; an unknown name throws.
    return kinds[which]();
  },

  guide: (which) => {
    // Keys are looked up as strings, so 2 and '2' both work. The multiplication below also turns a
    // string into a number: page 2 gives 11 + 14 = 25.
    const { words, air, screen } = guides[which];
    const [line1, line2] = words;
    // The phone spans 82 to 278, centred on the 360 wide page, and its filter relies on the drop
    // shadow that the return statement defines. The closing page instead ends in plain white from
    // y 604 down, which matches the white ground of guideButton, so no edge shows between them.
    const picture = screen
      ? `${circle(180, 476, 170, '#fff', 'opacity=".55"')}${peaks(360, 800, 190, [tint(air[0], -0.04), tint(air[0], -0.08)], 11 + which * 7)}<g filter="url(#drop)">${phone(82, 262, 196, 384, screen())}</g>`
      : `${circle(276, 300, 34, '#FFD98A')}${circle(276, 300, 50, '#FFD98A', 'opacity=".3"')}${cloud(30, 272, 1.3)}${cloud(210, 352, 1)}${peaks(360, 600, 220, ['#CFE2FA', '#B3D1F6', '#94BEF0'], 33)}${houses(360, 600, 96, '#5F9CE8', { seed: 5, windows: '#DCEBFF' })}${path('M0 586q90-20 180-4t180-6v30q-90 26-180 8T0 620z', '#fff')}${box(0, 604, 360, 196, 0, '#fff')}`;
    return svg(
      360,
      800,
      `${gradient('air', ...air)}${shadow('drop', 12, 10, '#1F3352', 0.22)}${box(0, 0, 360, 800, 0, 'url(#air)')}${text(180, 142, 32, '#1F3350', line1, { gap: 4 })}${text(180, 190, 22, '#5A6E88', line2, { weight: 'regular', gap: 2 })}${picture}`,
      2,
    );
  },

  /** Stands on the white foot of the last guide page. */
  guideButton: () =>
    svg(
      221,
      80,
      `${box(0, 0, 221, 80, 0, '#fff')}${gradient('air', '#3D9DFF', '#0074F0', 'right')}${shadow('drop', 4, 4, '#0074F0', 0.28)}${box(16, 14, 189, 48, 24, 'url(#air)', 'filter="url(#drop)"')}${text(110.5, 45, 19, '#fff', '立即体验', { gap: 2 })}`,
    ),
};
