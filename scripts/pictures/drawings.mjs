/*
 * Builds pictures as SVG text, from small helpers for shapes, people, houses and sparkles up to a
 * table of named drawings. A caller picks a drawing and hands it its choice twice, as a whole
 * string and split at the slashes; the drawing answers a finished picture through svg. Later
 * shapes cover earlier ones, so the order inside a string is the order of the layers. Nothing
 * depends on chance: scattered shapes come from seeded numbers, so the same choice gives the same
 * text again.
 */
import { colours, forms, glyph, gradient, svg, tint } from './glyphs.mjs';

const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif"';
/**
 * x is the middle of the words and y their baseline. The words go into the markup unescaped, so
 * they must not hold < or &.
 */
const text = (x, y, size, fill, words, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" text-anchor="middle" ${font} ${more}>${words}</text>`;
const circle = (x, y, r, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
/**
 * x and y are the upper left corner. The numbers are only written into the text, so strings from
 * toFixed work as well.
 */
const box = (x, y, w, h, r, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${more}/>`;

/** The group's mark: two peaks over a lake. */
const mark = (x, y, size, paint = 'url(#mark)') => `<g transform="translate(${x} ${y}) scale(${size / 48})">
  <path d="M3 36 17 12l7 11 5-8 16 21z" fill="${paint}"/><path d="M17 12l7 11-5 8z" fill="#fff" opacity=".35"/>
  <path d="M6 40q6-3 12 0t12 0 12 0" stroke="${paint}" stroke-width="3" fill="none" stroke-linecap="round"/></g>`;
/**
 * The mark's default paint points to this gradient, so a drawing that keeps the default has to put
 * markPaint into its own text.
 */
const markPaint = gradient('mark', '#38A1FF', '#0F6FE8');

/** A friendly place of the empty and error views: soft ground, a few clouds and one thing in the middle. */
const scene = (thing, extra = '') =>
  svg(
    200,
    150,
    `${gradient('ground', '#E9F2FD', '#F6F9FD', 'x2="0" y2="1"')}
    <ellipse cx="100" cy="124" rx="78" ry="14" fill="#EEF3F9"/>${circle(100, 72, 52, 'url(#ground)')}
    <path d="M30 52h18a8 8 0 0 0-2-16 11 11 0 0 0-21-1 9 9 0 0 0 5 17z" fill="#EAF1F9"/>
    <path d="M158 40h14a6 6 0 0 0-1-12 9 9 0 0 0-16-1 7 7 0 0 0 3 13z" fill="#EAF1F9"/>${thing}${extra}`,
    3,
  );

/** Photo-like paper card with lines. */
const paper = (x, y, w, h, turn = 0) => `<g transform="rotate(${turn} ${x + w / 2} ${y + h / 2})">
  ${box(x, y, w, h, 6, '#fff', 'stroke="#C9DBF0" stroke-width="1.5"')}
  ${box(x + 10, y + 12, w * 0.45, 5, 2.5, '#BBD4F2')}${box(x + 10, y + 24, w - 20, 4, 2, '#E1EBF6')}
  ${box(x + 10, y + 34, w - 20, 4, 2, '#E1EBF6')}${box(x + 10, y + 44, w * 0.5, 4, 2, '#E1EBF6')}</g>`;

/**
 * Drawn on a field of 40 by 40 and scaled from its upper left corner: size 76 enlarges it 1.9
 * times. Eyes and mouth take the colour of the hair.
 */
const person = (x, y, size, shirt, skin = '#FBD3B4', hair = '#3D4657') =>
  `<g transform="translate(${x} ${y}) scale(${size / 40})"><path d="M4 40c0-10 7-14 16-14s16 4 16 14z" fill="${shirt}"/>
  ${circle(20, 15, 9.5, skin)}<path d="M10 15c-1-9 5-12 10-12s11 3 10 12c-2-4-4-6-8-6-5 2-9 2-12 6z" fill="${hair}"/>
  ${circle(16.6, 15.5, 1, hair)}${circle(23.4, 15.5, 1, hair)}<path d="M17 19.3q3 2.4 6 0" stroke="${hair}" fill="none" stroke-linecap="round"/></g>`;

/**
 * Scatters small discs and turned strips over an area of w by h.
 */
const stars = (seed, count, w, h, paints) => {
  let s = seed;
  // A multiplicative generator modulo 2^31 - 1. Its products stay far below 2^53, so they are
  // exact. Seed 31 gives 521017 first, about 0.00024, which is x = 0.1 on a width of 360. A seed
  // of 0 would stay 0 for good.
  const next = () => (s = (s * 16807) % 2147483647) / 2147483647;
  return Array.from({ length: count }, () => {
    // The numbers are drawn in this order, and a strip takes one more than a disc for its angle.
    // Another order or an extra call moves the sparkles that follow.
    const [x, y, r, paint] = [
      next() * w,
      next() * h,
      1.5 + next() * 3,
      paints[Math.floor(next() * paints.length)],
    ];
    // With r = 3 a disc has radius 2.1 and a strip measures 3 by 6.
    return next() < 0.5
      ? circle(x.toFixed(1), y.toFixed(1), (r * 0.7).toFixed(1), paint)
      : `<rect x="${x.toFixed(1)}" y="${y.toFixed(1)}" width="${r.toFixed(1)}" height="${(r * 2).toFixed(1)}" rx="1" fill="${paint}" transform="rotate(${Math.round(next() * 180)} ${x.toFixed(1)} ${y.toFixed(1)})"/>`;
  }).join('');
};
/**
 * Besides the sparkles, celebrate takes its shirts from here by position, so the order matters
 * there.
 */
const party = ['#FFC53D', '#FF7A59', '#5DC8FF', '#8A6DF1', '#4BD08B', '#FF8DB8'];

/**
 * A row of houses standing on the height y, for pictures 360 wide. Each call has its own state, so
 * one row does not change another.
 */
const houses = (y, paint, seed) => {
  let s = seed;
  const next = () => (s = (s * 16807) % 2147483647) / 2147483647;
  let x = -4;
  let body = '';
  // Starts a little left of the edge and goes on past the right one, so no gap shows at either
  // side.
  while (x < 364) {
    const w = 18 + next() * 26;
    const h = 24 + next() * 66;
    // Houses are 24 to 90 high and reach 40 below y, where hills or the picture's edge can hide
    // their feet.
    body += box(x.toFixed(0), (y - h).toFixed(0), w.toFixed(0), (h + 40).toFixed(0), 2, paint);
    // Leaves a gap of about 3: a house 30 wide puts the next one 33 further on.
    x += w + 3;
  }
  return body;
};

/**
 * Two colours of a gradient for each choice. The choice arrives as a string, which finds these
 * keys because object keys are strings, too.
 */
const medalPaints = { 1: ['#FFD666', '#F2A60C'], 2: ['#DDE5EE', '#9FB0C3'], 3: ['#F0B98D', '#C87B43'] };
const badgePaints = {
  bronze: ['#F0B98D', '#B86C36'],
  silver: ['#E4EBF2', '#93A5B8'],
  gold: ['#FFE08A', '#EFA208'],
  platinum: ['#D5F2F4', '#52A8B5'],
  diamond: ['#CFE1FF', '#5B74F0'],
};

/**
 * Ground colour and features on a field of 48 by 48. The features stand in a group that gives a
 * brown line and no fill, so only what differs, such as tears or an open mouth, names its own
 * colours.
 */
const faces = {
  happy: ['#FFD34E', '<path d="M15 18q2-3 4 0M29 18q2-3 4 0"/><path d="M15 27q9 10 18 0z" fill="#7A4A12"/>'],
  calmness: ['#BFE3C2', '<path d="M15 19h5M28 19h5M18 30h12"/>'],
  comeOn: [
    '#FFB84E',
    '<path d="M14 17l5 2M34 17l-5 2M17 28q7 6 14 0"/><path d="M36 34l6-6M38 38l7-4" stroke="#F5545C"/>',
  ],
  cry: [
    '#9CCBF7',
    '<path d="M15 19h4M29 19h4M18 32q6-6 12 0"/><path d="M16 23v7M32 23v7" stroke="#3C8BE0"/>',
  ],
  eatMelon: [
    '#FFD34E',
    '<path d="M15 18h3M30 18h3"/><path d="M12 30q12 12 24 0z" fill="#F5545C" stroke="#2DBE6C"/>',
  ],
  facePalm: ['#F3C08B', '<path d="M29 19h4M20 32h9"/><path d="M11 12l10 3 2 13-8 4-6-8z" fill="#E8A869"/>'],
  fight: [
    '#FF9A7A',
    '<path d="M13 16l6 4M35 16l-6 4M17 30q7-4 14 0"/><path d="M7 32l6 6M41 32l-6 6" stroke="#F5545C"/>',
  ],
  perform: [
    '#D6B8FF',
    '<path d="M14 19l3-3 3 3M28 19l3-3 3 3"/><circle cx="24" cy="30" r="4" fill="#7A4A12"/>',
  ],
  query: [
    '#FFE08A',
    '<path d="M15 20h4M30 17h4M20 31q5-3 9 1"/><path d="M35 7q6-3 6 2 0 3-3 4v2m0 4v.1" stroke="#1783FF"/>',
  ],
  split: ['#C9D2DC', '<path d="M14 16l5 5m0-5l-5 5M29 16l5 5m0-5l-5 5M16 31l4-3 4 3 4-3 4 3"/>'],
  strive: [
    '#8FDCA8',
    '<path d="M15 18v3M33 18v3M16 28q8 5 16 0"/><path d="M12 11q12-6 24 0" stroke="#F5545C" stroke-width="4"/>',
  ],
  tired: [
    '#B9C4F2',
    '<path d="M14 19q3 3 6 0M28 19q3 3 6 0M21 31h6"/><path d="M34 6h6l-6 6h6" stroke="#5B74F0"/>',
  ],
};

/**
 * Icon, colour key and the key of the body in workBodies.
 */
const workCards = {
  liucheng: ['git-merge', 'blue', 'rows'],
  richeng: ['calendar-time', 'cyan', 'time'],
  gongzuo: ['report', 'purple', 'rows'],
  renwu: ['checklist', 'green', 'checks'],
  meet: ['calendar-event', 'orange', 'time'],
  xiaoshou: ['chart-line', 'red', 'line'],
  integral: ['target-arrow', 'yellow', 'ring'],
  memo: ['notebook', 'teal', 'rows'],
  data: ['chart-pie', 'navy', 'ring'],
  news: ['news', 'blue', 'photo'],
  learn: ['school', 'green', 'photo'],
  tongji: ['chart-bar', 'purple', 'bars'],
  entrance: ['coin', 'orange', 'ring'],
};
/**
 * Contents below a card's head, which ends at y = 35. Each takes the colour key, not the colour,
 * because tint needs the key.
 */
const workBodies = {
  rows: (c) =>
    [0, 1, 2]
      .map(
        (n) => circle(24, 56 + n * 18, 4, tint(c, 0.5)) + box(36, 53 + n * 18, 110 - n * 20, 6, 3, '#E6ECF3'),
      )
      .join(''),
  // The tick is placed from the same step as its box, so both move together when the distance
  // changes.
  checks: (c) =>
    [0, 1, 2]
      .map(
        (n) =>
          `${box(18, 50 + n * 18, 11, 11, 3, tint(c, 0.8))}<path d="M21 ${55 + n * 18}l2.5 2.5 4-5" stroke="${colours[c]}" stroke-width="1.8" fill="none"/>${box(36, 53 + n * 18, 120 - n * 24, 6, 3, '#E6ECF3')}`,
      )
      .join(''),
  // A marked entry with a strong edge on the left, and two empty slots beside it.
  time: (c) =>
    `${box(18, 48, 60, 44, 6, tint(c, 0.82))}${box(18, 48, 4, 44, 2, colours[c])}${box(30, 58, 36, 5, 2.5, colours[c])}${box(30, 70, 26, 5, 2.5, tint(c, 0.5))}${box(88, 48, 74, 20, 6, '#EEF2F7')}${box(88, 72, 74, 20, 6, '#EEF2F7')}`,
  line: (c) =>
    `<path d="M18 88l26-16 22 8 28-30 26 14 40-24" fill="none" stroke="${colours[c]}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>${box(18, 94, 144, 2, 1, '#E6ECF3')}`,
  // Subtracting the height from 94 puts the bars on one ground line: the one of 42 starts at y =
  // 52. Strong and pale colours take turns.
  bars: (c) =>
    [22, 34, 18, 42, 28, 38]
      .map((h, n) => box(22 + n * 24, 94 - h, 13, h, 3, n % 2 ? colours[c] : tint(c, 0.55)))
      .join(''),
  // The circumference is 2π · 20, about 126, so a dash of 82 fills roughly 65 percent. The turn by
  // -90 degrees lets it start at the top instead of at the right.
  ring: (c) =>
    `<circle cx="50" cy="70" r="20" fill="none" stroke="${tint(c, 0.8)}" stroke-width="9"/><circle cx="50" cy="70" r="20" fill="none" stroke="${colours[c]}" stroke-width="9" stroke-dasharray="82 126" stroke-linecap="round" transform="rotate(-90 50 70)"/>${box(88, 56, 66, 7, 3.5, '#DCE4EE')}${box(88, 74, 44, 7, 3.5, '#E9EEF4')}`,
  // The hills end at x = 72 and y = 92, just where the box behind them ends; moving one means
  // moving the other.
  photo: (c) =>
    `${box(18, 48, 54, 44, 6, tint(c, 0.78))}<path d="M18 86l16-16 12 11 9-8 17 17v2H18z" fill="${tint(c, 0.35)}"/>${circle(58, 60, 5, '#fff')}${box(82, 52, 78, 7, 3.5, '#DCE4EE')}${box(82, 68, 60, 6, 3, '#E9EEF4')}${box(82, 82, 42, 6, 3, '#E9EEF4')}`,
};

/**
 * Width and height for the first part of a placeholder's choice.
 */
const ratios = { '1x1': [80, 80], '4x3': [120, 90], '16x9': [160, 90] };

/**
 * The first argument is the whole choice and the second its parts, so drawings with several parts
 * ignore the first. Ids such as g come back in many drawings, which works because each picture is
 * a document of its own.
 */
export const drawings = {
  portrait: () =>
    svg(
      80,
      80,
      `${gradient('g', '#CFE4FB', '#A9CDF5')}${box(0, 0, 80, 80, 0, 'url(#g)')}${circle(40, 31, 14, '#fff')}<path d="M12 80c0-20 12-29 28-29s28 9 28 29z" fill="#fff"/>`,
      3,
    ),
  success: () =>
    svg(
      72,
      72,
      `${circle(36, 36, 36, '#E3F7EB')}${circle(36, 36, 26, '#2DBE6C')}<path d="M25 37l8 8 15-17" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" stroke-linejoin="round"/>`,
      3,
    ),
  // The green disc and its tick come after the paper so that they lie on its corner.
  enrolled: () =>
    scene(
      paper(64, 34, 72, 78) +
        circle(134, 102, 16, '#2DBE6C') +
        '<path d="M126 102l6 6 10-12" stroke="#fff" stroke-width="4" fill="none" stroke-linecap="round"/>',
    ),
  // The steps of the ridge add up to the width of 120 and end on the lower edge; a new width needs
  // new steps.
  rowPicture: () =>
    svg(
      120,
      90,
      `${box(0, 0, 120, 90, 0, '#EAF1F9')}<path d="M0 74l34-30 22 20 18-14 46 34v6H0z" fill="#C4DAF3"/>${circle(88, 26, 9, '#fff')}`,
      3,
    ),
  // The far ridge is paler and drawn first, the nearer one covers its foot.
  bigPicture: () =>
    svg(
      180,
      100,
      `${gradient('g', '#DCEBFB', '#BBD8F7', 'x2="0" y2="1"')}${box(0, 0, 180, 100, 0, 'url(#g)')}<path d="M0 82l48-40 34 28 26-20 72 44v6H0z" fill="#98C2F0"/><path d="M0 92l60-24 50 22 70-18v28H0z" fill="#7DB0EA"/>${circle(140, 28, 11, '#fff')}`,
      3,
    ),
  // The houses stand at 170 and reach to 210, so the lower edge of the picture cuts them off.
  loginGround: () =>
    svg(
      360,
      200,
      `${gradient('g', '#E8F3FF', '#FFFFFF', 'x2="0" y2="1"')}${box(0, 0, 360, 200, 0, 'url(#g)')}${houses(170, '#D5E7FB', 7)}`,
      2,
    ),
  loginMan: () => svg(120, 120, circle(60, 60, 56, '#E3F0FF') + person(22, 24, 76, '#1783FF'), 3),
  // The choice is icon/colour. The two pale circles reach past the edge on purpose and are cut
  // there.
  card: (_, [name, c]) =>
    svg(
      160,
      96,
      `${gradient('g', tint(c, 0.2), colours[c])}${box(0, 0, 160, 96, 10, 'url(#g)')}${circle(136, 18, 40, '#fff', 'opacity=".12"')}${circle(150, 92, 26, '#fff', 'opacity=".1"')}${glyph(name, { x: 94, y: 26, size: 46, colour: 'white', width: 1.5 })}`,
      2,
    ),
  // Only the upper half of the two units is painted, so the line looks thinner than its picture.
  hairline: () => svg(120, 2, box(0, 0, 120, 1, 0, '#E3E8EE'), 2),
  // The choice is label/colour. The baseline lies 5 below the centre, which puts letters of size
  // 14 about in the middle.
  stamp: (_, [label, c]) =>
    svg(
      72,
      72,
      `<g transform="rotate(-18 36 36)" opacity=".85"><circle cx="36" cy="36" r="31" fill="none" stroke="${colours[c]}" stroke-width="2.5"/><circle cx="36" cy="36" r="26" fill="none" stroke="${colours[c]}" stroke-width="1"/>${text(36, 41, 14, colours[c], label, 'font-weight="700"')}</g>`,
      3,
    ),
  // Brings markPaint along because the mark is drawn here in its default paint.
  wordmark: () =>
    svg(
      150,
      44,
      `${markPaint}${mark(0, 2, 40)}${text(96, 30, 24, '#123A6B', '岚峰', 'font-weight="700" letter-spacing="4"')}`,
      3,
    ),
  // Four cards, chosen by '1' to '4'. A new one needs an entry in both grounds and things.
  birthday: (which) => {
    const grounds = {
      1: ['#FF9EBB', '#FF6E8D'],
      2: ['#8FC7FF', '#4C8DF5'],
      3: ['#FFCF7A', '#FF9E45'],
      4: ['#B7A4FF', '#7C66EA'],
    };
    // An unknown choice fails here, as undefined cannot be taken apart.
    const [from, to] = grounds[which];
    const things = {
      1: `<path d="M92 250h176v52H92z" fill="#fff"/><path d="M92 250q22 26 44 0t44 0 44 0 44 0v-8H92z" fill="#FFD3DF"/>${box(120, 206, 120, 44, 8, '#FFF3D9')}<path d="M120 214q15 18 30 0t30 0 30 0 30 0" fill="none" stroke="#FF8FA9" stroke-width="7"/>${[150, 180, 210].map((x) => `${box(x - 3, 176, 6, 30, 2, '#5DC8FF')}<path d="M${x} 162q7 9 0 13q-7-4 0-13z" fill="#FFC53D"/>`).join('')}`,
      2: [
        [110, 210, '#FFC53D'],
        [160, 170, '#FF7A59'],
        [214, 196, '#FFFFFF'],
        [256, 228, '#4BD08B'],
      ]
        .map(
          ([x, y, c]) =>
            `<path d="M${x} ${y + 34}q-8 40 6 84" stroke="#fff" fill="none" opacity=".7"/><ellipse cx="${x}" cy="${y}" rx="25" ry="31" fill="${c}"/><ellipse cx="${x - 8}" cy="${y - 11}" rx="5" ry="8" fill="#fff" opacity=".5"/>`,
        )
        .join(''),
      3: `${box(120, 220, 120, 86, 8, '#fff')}${box(110, 200, 140, 28, 6, '#FFE9CF')}${box(168, 200, 24, 106, 0, '#FF6E5B')}<path d="M180 200c-34-44-64-10-12 0M180 200c34-44 64-10 12 0" fill="none" stroke="#FF6E5B" stroke-width="10"/>`,
      4: `<path d="M180 150l18 40 43 4-32 29 9 43-38-22-38 22 9-43-32-29 43-4z" fill="#FFD666"/><path d="M180 150l18 40 43 4-32 29 9 43-38-22z" fill="#FFC02E"/>`,
    };
    // The seed grows with the choice, 31 for the first and 62 for the second, so each card has its
    // own scatter. The sparkles keep to the upper 230 of 420.
    return svg(
      360,
      420,
      `${gradient('g', from, to, 'x2="0" y2="1"')}${box(0, 0, 360, 420, 18, 'url(#g)')}${circle(180, 230, 130, '#fff', 'opacity=".13"')}${stars(31 * which, 46, 360, 230, party)}${things[which]}`,
      2,
    );
  },
  // Five cards of one pattern that differ in ground, ink and seeds, so a new one needs an entry in
  // grounds and inks.
  anniversary: (which) => {
    const grounds = {
      1: ['#2D6BE0', '#153C94'],
      2: ['#EAF4FF', '#BFDDFB'],
      3: ['#F0575F', '#B42A3C'],
      4: ['#FFF4DC', '#FFD998'],
      5: ['#E2F7EE', '#A9E3CB'],
    };
    const [from, to] = grounds[which];
    const inks = { 1: '#4C84EE', 2: '#8FBEEF', 3: '#D34350', 4: '#F2B866', 5: '#74C8A6' };
    // Houses and waves run past the rounded corners, so everything is clipped to the card's
    // outline. The group moves the houses down by 20: they stand at 380 and end on the lower edge
    // at 420.
    return svg(
      360,
      420,
      `${gradient('g', from, to, 'x2="0" y2="1"')}<clipPath id="c">${box(0, 0, 360, 420, 18, '#fff')}</clipPath><g clip-path="url(#c)">${box(0, 0, 360, 420, 0, 'url(#g)')}${circle(280, 80, 44, '#fff', 'opacity=".2"')}${circle(280, 80, 66, '#fff', 'opacity=".1"')}<g transform="translate(0 20)">${houses(360, inks[which], which * 97)}</g><path d="M0 420V376q90-26 180-4t180-8v56z" fill="${inks[which]}"/>${stars(77 * which, 26, 360, 150, party)}</g>`,
      2,
    );
  },
  // The comparison is with the string '1', as the choice is text. The first place has a red
  // ribbon, the others a blue one.
  medal: (which) => {
    const [from, to] = medalPaints[which];
    return svg(
      48,
      48,
      `${gradient('g', from, to)}<path d="M14 2h8l6 14h-8zM34 2h-8l-6 14h8z" fill="${which === '1' ? '#F5545C' : '#3E8BF0'}"/>${circle(24, 30, 15, 'url(#g)')}${circle(24, 30, 11.5, 'none', 'stroke="#fff" stroke-opacity=".7"')}${text(24, 36, 16, '#fff', which, 'font-weight="800"')}`,
      3,
    );
  },
  pill: (_, [label, c]) => {
    // Estimates the width, since nothing here can measure text: 11 for a sign beyond U+2000, such
    // as a Chinese one, and 7.5 for others. HR becomes 25 wide, two Chinese signs 32.
    const w = 10 + [...label].reduce((sum, sign) => sum + (sign > '\u2000' ? 11 : 7.5), 0);
    return svg(
      w,
      18,
      box(0, 0, w, 18, 9, colours[c]) + text(w / 2, 13, 11, '#fff', label, 'font-weight="700"'),
      3,
    );
  },
  // Two sheets turned against each other, the second over the first, and a magnifying glass on
  // top.
  empty: () =>
    scene(
      `${paper(58, 40, 62, 74, -9)}${paper(82, 32, 62, 78, 5)}${circle(142, 104, 13, 'none', 'stroke="#5AA2F2" stroke-width="5"')}<path d="M151 113l11 11" stroke="#5AA2F2" stroke-width="6" stroke-linecap="round"/>`,
    ),
  noNet: () =>
    scene(
      `<g fill="none" stroke="#8FBDF2" stroke-width="8" stroke-linecap="round"><path d="M62 66a54 54 0 0 1 76 0M76 82a34 34 0 0 1 48 0"/></g>${circle(100, 100, 7, '#5AA2F2')}<path d="M68 108l64-62" stroke="#FF7A6B" stroke-width="7" stroke-linecap="round"/>`,
    ),
  poorNet: () =>
    scene(
      `${[14, 26, 40, 56].map((h, n) => box(66 + n * 18, 108 - h, 12, h, 3, n < 1 ? '#FFB648' : '#CFE0F3')).join('')}${circle(146, 58, 12, '#FFB648')}${text(146, 64, 17, '#fff', '!', 'font-weight="800"')}`,
    ),
  errorPage: () =>
    scene(
      `${box(54, 34, 92, 70, 8, '#fff', 'stroke="#C3D7EE" stroke-width="2"')}${box(54, 34, 92, 15, 8, '#8FBDF2')}${circle(63, 41.5, 2.4, '#fff')}${circle(71, 41.5, 2.4, '#fff')}<path d="M84 68l7 7m0-7l-7 7M110 68l7 7m0-7l-7 7M88 93q12-9 24 0" stroke="#5F86B8" stroke-width="3.4" fill="none" stroke-linecap="round"/>`,
    ),
  // The person of the other pictures in pale colours, so that it looks like an empty place.
  noPeople: () => scene(person(68, 42, 66, '#8FBDF2', '#F4E3D5', '#9FB3CB')),
  // Hands the mark a plain white and so needs no markPaint.
  logo: () =>
    svg(
      80,
      80,
      `${gradient('t', '#4AA8FF', '#0F6FE8')}${box(0, 0, 80, 80, 20, 'url(#t)')}${mark(14, 14, 52, '#fff')}`,
      3,
    ),
  // Any mode other than 'day' gets the dark colours.
  logoPale: (mode) =>
    svg(
      80,
      80,
      `${box(0, 0, 80, 80, 40, mode === 'day' ? '#E4EFFC' : '#3A4657')}${mark(16, 15, 48, mode === 'day' ? '#8AB4E4' : '#8FA3BD')}`,
      3,
    ),
  tileJpg: (_, [name, c]) => forms.t(name, c),
  // The steps of the hills add up to 330 and come back to the lower edge, so they fit only this
  // size.
  banner: (_, [name, c]) =>
    svg(
      330,
      120,
      `${gradient('g', tint(c, 0.28), colours[c])}${box(0, 0, 330, 120, 0, 'url(#g)')}${circle(270, 20, 80, '#fff', 'opacity=".1"')}${circle(310, 110, 50, '#fff', 'opacity=".12"')}<path d="M0 120l60-34 50 20 60-44 70 40 90-26v44z" fill="#fff" opacity=".12"/>${glyph(name, { x: 224, y: 26, size: 70, colour: 'white', width: 1.2 })}`,
      2,
    ),
  // The choice is ratio/icon. For 16x9 the picture is 160 by 90 and the icon of 32 starts at 64,
  // 29, which centres it.
  placeholder: (_, [ratio, name]) => {
    const [w, h] = ratios[ratio];
    return svg(
      w,
      h,
      box(0, 0, w, h, 0, '#EDF2F7') +
        glyph(name, { x: w / 2 - 16, y: h / 2 - 16, size: 32, colour: '#B4C3D3', width: 1.4 }),
      3,
    );
  },
  // The frame starts at 1, so that its line of 1.5 is not cut by the picture's edge.
  addPicture: () =>
    svg(
      80,
      80,
      `<rect x="1" y="1" width="78" height="78" rx="6" fill="#F6F8FB" stroke="#C9D3DE" stroke-width="1.5" stroke-dasharray="5 4"/>${glyph('camera-plus', { x: 26, y: 26, size: 28, colour: 'gray', width: 1.5 })}`,
      3,
    ),
  // The folded ends come first, so the band covers their inner edges.
  ribbon: () =>
    svg(
      220,
      48,
      `<path d="M0 12h26v32H0l10-16zM220 12h-26v32h26l-10-16z" fill="#D98A12"/>${gradient('g', '#FFD666', '#F7B500')}${box(20, 2, 180, 36, 4, 'url(#g)')}`,
      2,
    ),
  // The people are 90 wide but only 60 apart, so each covers part of the one before. The middle
  // one stands 14 higher.
  celebrate: () =>
    svg(
      240,
      200,
      stars(19, 60, 240, 120, party) +
        [40, 100, 160].map((x, n) => person(x - 8, 96 - (n === 1 ? 14 : 0), 90, party[n + 2])).join(''),
      2,
    ),
  // Leaves left of the middle at 75 lean one way and those on the right the other, so the wreath
  // is symmetrical.
  years: () =>
    svg(
      150,
      90,
      `<g fill="none" stroke="#F7B500" stroke-width="5" stroke-linecap="round"><path d="M40 78Q6 56 22 14M110 78q34-22 18-64"/></g>${[
        [20, 30],
        [18, 46],
        [25, 62],
        [130, 30],
        [132, 46],
        [125, 62],
      ]
        .map(
          ([x, y]) =>
            `<ellipse cx="${x}" cy="${y}" rx="9" ry="5" fill="#FFD666" transform="rotate(${x < 75 ? 40 : -40} ${x} ${y})"/>`,
        )
        .join('')}`,
      3,
    ),
  entryCard: () =>
    svg(
      300,
      180,
      `${gradient('g', '#FFF3D9', '#FFE0A8')}${box(0, 0, 300, 180, 14, 'url(#g)')}${stars(43, 26, 300, 70, party)}${person(200, 76, 104, '#1783FF')}`,
      2,
    ),
  // x2="1" with y2="0" runs the gradient from left to right.
  buttonGround: () =>
    svg(
      280,
      48,
      `${gradient('g', '#4AA8FF', '#0F7BF2', 'x2="1" y2="0"')}${box(0, 0, 280, 48, 24, 'url(#g)')}`,
      2,
    ),
  faceFrame: () =>
    svg(
      200,
      200,
      `${circle(100, 100, 88, '#EAF3FE')}${person(42, 42, 120, '#5AA2F2')}<g fill="none" stroke="#1783FF" stroke-width="5" stroke-linecap="round"><path d="M18 50V18h32M150 18h32v32M182 150v32h-32M50 182H18v-32"/></g>`,
      2,
    ),
  // The whole choice is the label, so it may hold a slash. Line and words are white on nothing,
  // made for a coloured ground.
  outlineButton: (label) =>
    svg(
      110,
      38,
      `<rect x="1.5" y="1.5" width="107" height="35" rx="17.5" fill="none" stroke="#fff" stroke-width="1.8"/>${text(55, 25, 16, '#fff', label)}`,
      3,
    ),
  // Three pages, each with title, icon, ground and ink. The ink also colours sparkles and houses,
  // so a page keeps to one tone.
  guide: (which) => {
    const pages = {
      1: ['一个入口 全部工作', 'apps', '#E6F2FF', '#1783FF'],
      2: ['审批会议 随手处理', 'checkbox', '#E7F8EF', '#2DBE6C'],
      3: ['同事资料 一找就到', 'address-book', '#FFF3E2', '#FF8F1F'],
    };
    const [title, name, ground, ink] = pages[which];
    // The houses are moved by 430 and so stand at 760; their feet end at 800, the lower edge.
    return svg(
      360,
      800,
      `${box(0, 0, 360, 800, 0, ground)}${circle(180, 320, 130, '#fff', 'opacity=".75"')}${circle(180, 320, 96, '#fff')}${glyph(name, { x: 124, y: 264, size: 112, colour: ink, width: 1.2 })}${stars(which * 13, 24, 360, 240, [ink])}${text(180, 530, 26, '#23303F', title, 'font-weight="700"')}<g opacity=".5" transform="translate(0 430)">${houses(330, ink, which * 5)}</g>`,
      2,
    );
  },
  state: (_, [name, c]) =>
    svg(
      24,
      24,
      circle(12, 12, 11, colours[c]) + glyph(name, { x: 5, y: 5, size: 14, colour: 'white', width: 3 }),
      3,
    ),
  // Each look lists the upper sky, the lower sky, the far hills and the near ground, in this
  // order.
  skyline: (mode) => {
    const looks = {
      day: ['#4DA5FF', '#9CCDFF', '#7DBDFA', '#5AA6F2'],
      night: ['#1B2433', '#2C3A50', '#33445E', '#3D5070'],
      work: ['#3F9BFF', '#7CC0FF', '#64B1FF', '#58A9FC'],
    };
    const [top, bottom, far, near] = looks[mode];
    // Night has a small moon and white stars, while day and work share a pale sun.
    const sky =
      mode === 'night'
        ? circle(286, 56, 17, '#F3E3B0') + stars(5, 26, 360, 110, ['#fff'])
        : circle(290, 58, 22, '#fff', 'opacity=".85"');
    // The last wave has the colour of the houses and covers their feet, so both melt into one
    // silhouette.
    return svg(
      360,
      260,
      `${gradient('g', top, bottom, 'x2="0" y2="1"')}${box(0, 0, 360, 260, 0, 'url(#g)')}${sky}<path d="M-10 210l90-90 54 50 62-74 90 88 40-34 60 60v60H-10z" fill="${far}" opacity=".7"/>${houses(216, near, 23)}<path d="M0 260v-30q90-18 180 0t180-4v34z" fill="${near}"/>`,
      2,
    );
  },
  // The control point at -18 lies above the picture, but the curve itself only rises to y = 6 in
  // the middle: half of 30 plus half of -18.
  arc: (mode) =>
    svg(360, 40, `<path d="M0 40V30Q180-18 360 30v10z" fill="${mode === 'day' ? '#fff' : '#1C1C1E'}"/>`, 2),
  company: (_, [name, c]) =>
    svg(
      48,
      48,
      `<rect x="1" y="1" width="46" height="46" rx="12" fill="#fff" stroke="${tint(c, 0.6)}" stroke-width="1.5"/>${glyph(name, { x: 10, y: 10, size: 28, colour: c })}`,
      3,
    ),
  // One ray straight above the sun, turned in steps of 45 degrees around its centre at 88, 26. It
  // is drawn from 20 to 25 away, which leaves a gap to the disc of 14.
  greet: () =>
    svg(
      120,
      90,
      circle(88, 26, 14, '#FFC53D') +
        [0, 45, 90, 135, 180, 225, 270, 315]
          .map(
            (a) =>
              `<path d="M88 6v-5" stroke="#FFC53D" stroke-width="3" stroke-linecap="round" transform="rotate(${a} 88 26)"/>`,
          )
          .join('') +
        person(14, 26, 62, '#1783FF'),
      3,
    ),
  // Draws the common head and frame; the third value of the entry selects the function that fills
  // the rest.
  workCard: (which) => {
    const [name, c, body] = workCards[which];
    return svg(
      180,
      108,
      `<rect x=".75" y=".75" width="178.5" height="106.5" rx="10" fill="#fff" stroke="#E2E9F1" stroke-width="1.5"/>${box(14, 13, 22, 22, 6, colours[c])}${glyph(name, { x: 18, y: 17, size: 14, colour: 'white', width: 2.2 })}${box(44, 20, 52, 8, 4, '#C9D4E1')}${workBodies[body](c)}`,
      2,
    );
  },
  // The active dot is a pill of 16 by 6. The corner radius of 3 is half the height, so any other
  // state comes out as a circle.
  swiperDot: (state) =>
    svg(
      state === 'on' ? 16 : 6,
      6,
      box(0, 0, state === 'on' ? 16 : 6, 6, 3, state === 'on' ? colours.blue : '#C9D4E1'),
      3,
    ),
  // Fades to a white without opacity, so the glow has no edge on any ground.
  glow: (which) =>
    svg(
      180,
      120,
      `<defs><radialGradient id="g"><stop stop-color="${which === '1' ? '#8FC7FF' : '#FFD9A0'}"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><ellipse cx="90" cy="60" rx="90" ry="60" fill="url(#g)"/>`,
      2,
    ),
  // Gives the features their common line; attributes on a single feature win over those of the
  // group.
  mood: (which) =>
    svg(
      48,
      48,
      `${circle(24, 24, 21, faces[which][0])}<g fill="none" stroke="#5B3A12" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round">${faces[which][1]}</g>`,
      3,
    ),
  // The choice is label/colour. The label photo becomes an icon; a single letter such as W is set
  // in 19, longer ones such as PDF in 12 to fit the width of 40.
  file: (_, [label, c]) =>
    svg(
      40,
      48,
      `<path d="M5 0h22l13 13v30a5 5 0 0 1-5 5H5a5 5 0 0 1-5-5V5a5 5 0 0 1 5-5z" fill="${colours[c]}"/><path d="M27 0l13 13H31a4 4 0 0 1-4-4z" fill="${tint(c, 0.55)}"/>${label === 'photo' ? glyph('photo', { x: 9, y: 18, size: 22, colour: 'white' }) : text(20, 35, label.length > 1 ? 12 : 19, '#fff', label, 'font-weight="800"')}`,
      3,
    ),
  corner: () => svg(40, 40, '<path d="M0 0h40v40z" fill="#FF8F1F"/>', 3),
  bank: (_, [name, c]) =>
    svg(
      48,
      48,
      circle(24, 24, 23, '#fff', `stroke="${tint(c, 0.5)}" stroke-width="1.5"`) +
        glyph(name, { x: 11, y: 11, size: 26, colour: c }),
      3,
    ),
  // The knob keeps a distance of 2 in both states: 15.5 - 13.5 on the left and 51 - 49 on the
  // right.
  toggle: (state) =>
    svg(
      51,
      31,
      box(0, 0, 51, 31, 15.5, state === 'on' ? colours.blue : '#D5DBE2') +
        circle(state === 'on' ? 35.5 : 15.5, 15.5, 13.5, '#fff'),
      3,
    ),
  // Half of the line of 4 lies outside the radius of 34, so the ring just reaches the edge at 36.
  shutter: () =>
    svg(72, 72, circle(36, 36, 34, 'none', 'stroke="#fff" stroke-width="4"') + circle(36, 36, 27, '#fff'), 3),
  faceSample: (which) => {
    // Laid over the person. Each choice needs an entry, even an empty one, or the word undefined
    // would end up in the picture.
    const extra = {
      good: '',
      none: '',
      hidden: box(30, 40, 40, 15, 4, '#8FD1C6'),
      blur: box(8, 8, 84, 84, 10, '#fff', 'opacity=".55"'),
      dress: '<path d="M32 78l18 14 18-14" fill="none" stroke="#fff" stroke-width="4"/>',
    };
    // The choice none has no face at all, and dress differs by its shirt as well as by the collar
    // laid over it.
    const body =
      which === 'none'
        ? glyph('user-off', { x: 28, y: 28, size: 44, colour: '#A9B8C9', width: 1.3 })
        : person(14, 16, 72, which === 'dress' ? '#FFB648' : '#3E5BD9');
    return svg(
      100,
      100,
      `<clipPath id="c">${box(0, 0, 100, 100, 10, '#fff')}</clipPath><g clip-path="url(#c)">${box(0, 0, 100, 100, 0, '#E8F0F8')}${body}${extra[which]}</g>`,
      3,
    );
  },
  punchGround: () =>
    svg(
      200,
      200,
      `${gradient('g', '#57B2FF', '#0F7BF2')}${circle(100, 100, 98, '#D8EBFF')}${circle(100, 100, 84, 'url(#g)')}`,
      2,
    ),
  // Only the second colour depends on the choice: 'top' ends in blue, anything else in green.
  runner: (which) =>
    svg(
      360,
      220,
      `${gradient('g', '#35C4A2', which === 'top' ? '#1793D9' : '#5CD68B')}${box(0, 0, 360, 220, 0, 'url(#g)')}${circle(300, 50, 60, '#fff', 'opacity=".12"')}<path d="M0 220v-40q90-34 180-10t180-22v72z" fill="#fff" opacity=".18"/>${glyph('run', { x: 236, y: 70, size: 96, colour: 'white', width: 1.2 })}`,
      2,
    ),
  hills: () =>
    svg(
      360,
      80,
      '<path d="M0 80V46q60-40 130-14t110-6 120 12v42z" fill="#BFEBDD"/><path d="M0 80V62q90-30 180-6t180-8v32z" fill="#8CDBC2"/>',
      2,
    ),
  confetti: () => svg(180, 80, stars(11, 34, 180, 80, party), 3),
  // Every grade shares the shield and its paler inner field. Diamond has an icon of its own, the
  // others a filled star.
  badge: (which) => {
    const [from, to] = badgePaints[which];
    return svg(
      72,
      80,
      `${gradient('g', from, to)}<path d="M36 2l30 11v26c0 20-14 32-30 39C20 71 6 59 6 39V13z" fill="url(#g)"/><path d="M36 10l22 8v20c0 15-10 24-22 30-12-6-22-15-22-30V18z" fill="#fff" opacity=".22"/>${which === 'diamond' ? glyph('diamond', { x: 20, y: 22, size: 32, colour: 'white' }) : glyph('star', { x: 20, y: 22, size: 32, colour: 'white', filled: true })}`,
      3,
    );
  },
  // Twelve wedges 30 degrees apart. Each is 24 wide at a distance of 100, about 14 degrees, so the
  // gaps are slightly wider than the rays.
  rays: () =>
    svg(
      200,
      200,
      `<g fill="#FFE7A6" opacity=".8">${Array.from({ length: 12 }, (_, n) => `<path d="M100 100L88 0h24z" transform="rotate(${n * 30} 100 100)"/>`).join('')}</g>`,
      2,
    ),
  // Here the colour comes first and the label second, the other way round than in stamp, pill and
  // file.
  passport: (_, [c, label]) =>
    svg(
      36,
      48,
      box(0, 0, 36, 48, 5, colours[c]) +
        circle(18, 19, 9, 'none', 'stroke="#FFE3A0" stroke-width="1.5"') +
        '<path d="M9 19h18M18 10q-6 9 0 18M18 10q6 9 0 18" stroke="#FFE3A0" fill="none"/>' +
        text(18, 41, 9, '#FFE3A0', label, 'font-weight="700"'),
      3,
    ),
  // Goes from white with no opacity to full white, so what lies beneath fades out downwards.
  shade: () =>
    svg(
      180,
      60,
      `${gradient('g', '#FFFFFF00', '#FFFFFF', 'x2="0" y2="1"')}${box(0, 0, 180, 60, 0, 'url(#g)')}`,
      2,
    ),
};
