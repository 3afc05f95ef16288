/*
 * Draws the small pictures: logos, faces, medals, badges, labels, buttons and marks, each wrapped
 * by `svg` into a complete picture. An entry reads either its first argument, a single name or
 * text, or the list in its second. Tables at the top hold colours and ready-made shapes; the moods
 * and the sparks are built once on import, the rest on each call. Labels that grow with their
 * words are measured with `widthOf` first, and the shapes around the words are then placed from
 * that width.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, colours, gradient, line, path, shadow, svg, tint } from '../paint.mjs';
import { ink, mark, party, place } from '../parts.mjs';
import { text, widthOf } from '../text.mjs';

const medals = {
  1: ['#FFD95C', '#F2A20C', '#F5555D'],
  2: ['#E3EAF2', '#9DAEC2', '#5B8DEF'],
  3: ['#F3BC8F', '#C67B45', '#4DB887'],
};

/**
 * Two colours for the metal, then a deeper one for the rim and the tails.
 */
const badges = {
  bronze: ['#F2BE96', '#B5683A', '#8C4A22'],
  silver: ['#EDF2F7', '#97A8BB', '#6C7F94'],
  gold: ['#FFE27A', '#F0A013', '#BF7607'],
  platinum: ['#D6F5F5', '#4FAFB9', '#2B7F8B'],
  diamond: ['#D3E2FF', '#6278F5', '#3F4FC4'],
};

/**
 * The path is drawn around 0,0 and is about 20 units across, hence the division: size 30 scales it
 * by 1.5. `x` and `y` are therefore the middle of the star.
 */
const star = (x, y, size, fill) =>
  place(x, y, size / 20, path('M0-10l2.9 6.2 6.7.8-5 4.6 1.4 6.700L0 5l-6 3.3 1.4-6.7-5-4.6 6.7-.8z', fill));

/** Faces in 48 units; they are shown at half of that, so every one lives from one strong feature. */
const eyes = (d, width = 3) => line(d, '#5A3A1B', width);
/**
 * Brings the gradient `skin` along with the circle, so a mood uses this or `yellow` once, and not
 * both.
 */
const face = (light, deep) => gradient('skin', light, deep) + circle(24, 24, 21, 'url(#skin)');
const yellow = face('#FFE27D', '#FFB92E');
/**
 * Finished strings rather than functions. `split` and `tired` recolour the strokes of `eyes` by
 * replacing its colour code in the text, so a new code in `eyes` must be put there too, or the
 * replacement silently finds nothing. `facePalm` has a single eye because the hand covers the
 * other.
 */
const moods = {
  happy: `${yellow}${eyes('M13 20q3.5-5 7 0M28 20q3.5-5 7 0')}${path('M13 27h22q-1 11-11 11T13 27z', '#7A3B1E')}${path('M17 34.500q7-4 14 0-3 3.5-7 3.500t-7-3.500z', '#FF7A7A')}`,
  calmness: `${face('#CBEFC9', '#7FD08F')}${eyes('M13 21q3.5 3.5 7 0M28 21q3.5 3.5 7 0M19 31q5 3 10 0')}`,
  comeOn: `${yellow}${path('M4 17q20-9 40 0l-1 6q-19-8-38 0z', '#F0433A')}${path('M42 18l6-5-1 6 1 6z', '#F0433A')}${circle(24, 16, 3.5, '#fff')}${eyes('M14 24l6 3M34 24l-6 3')}${path('M17 32h14q-1 6-7 6t-7-6z', '#7A3B1E')}`,
  cry: `${face('#FFE27D', '#FFC24A')}${eyes('M13 19h7M28 19h7M18 36q6-6 12 0')}${path('M13 22h7v16q-4 4-7-1zM28 22h7v15q-3 5-7 1z', '#57B4FF')}`,
  eatMelon: `${yellow}${circle(17, 18, 2.8, '#5A3A1B')}${circle(31, 18, 2.8, '#5A3A1B')}${path('M5 27h38q-2 19-19 19T5 27z', '#3BB36B')}${path('M8 27h32q-2 15-16 15T8 27z', '#FF6B6B')}${[
    [16, 32],
    [24, 35],
    [32, 32],
  ]
    .map(([x, y]) => circle(x, y, 1.5, '#4A2A1B'))
    .join('')}`,
  facePalm: `${yellow}${eyes('M13 21h7M17 36q4-3 8-1')}${line('M27 13v13M32 11v15M37 13v14M41 18v10', '#F39A1E', 5)}${path('M24.5 24h19v9q-2 11-11 12-9-3-8-12z', '#F39A1E')}${line('M25 31l-6-3', '#F39A1E', 5)}`,
  fight: `${face('#FFA07A', '#F0533E')}${eyes('M12 16l9 5M36 16l-9 5', 3.4)}${circle(18, 23, 2.4, '#5A1B14')}${circle(30, 23, 2.4, '#5A1B14')}${box(15, 30, 18, 7, 3, '#fff', 'stroke="#5A1B14" stroke-width="2"')}${line('M21 30v7M27 30v7', '#5A1B14', 1.6)}`,
  perform: `${yellow}${path('M6 17h36l-2 9q-2 4-7 4t-7-7h-4q-2 7-7 7t-7-4z', '#27313F')}${line('M12 20l4 5M29 20l4 5', '#fff', 1.8, 'opacity=".7"')}${eyes('M18 36q8 4 13-2')}`,
  query: `${yellow}${eyes('M10 17q4-3 8-1M23 13q4-3 8 0')}${circle(15, 23, 2.8, '#5A3A1B')}${circle(28, 21, 2.8, '#5A3A1B')}${eyes('M15 35q6-4 12-1')}${circle(38, 12, 9.5, '#2F8CFF', 'stroke="#fff" stroke-width="2"')}${line('M35 10q0-4 3.5-4t3.5 3q0 2-3.5 4M38.5 17.500v.1', '#fff', 2.6)}`,
  split: `${face('#D9E0E8', '#A9B5C3')}${circle(16, 21, 3, '#3D4957')}${circle(32, 21, 3, '#3D4957')}${eyes('M17 35q7-6 14 0').replaceAll('#5A3A1B', '#3D4957')}${path('M25 1l-4 11 6 7-6 9 5 7-3 12', 'none', 'stroke="#fff" stroke-width="3.6" stroke-linejoin="round"')}`,
  strive: `${yellow}${eyes('M12 17l8 2M36 17l-8 2')}${circle(17, 23, 2.6, '#5A3A1B')}${circle(31, 23, 2.6, '#5A3A1B')}${box(15, 30, 18, 6, 3, '#fff', 'stroke="#5A3A1B" stroke-width="2"')}${path('M41 9q6 8 1 12-6-1-1-12z', '#57B4FF')}${path('M7 30q4 6 0 9-5-1 0-9z', '#57B4FF')}`,
  tired: `${face('#C9D3FA', '#8FA0EC')}${eyes('M11 22h9M28 22h9').replaceAll('#5A3A1B', '#38457F')}${`<ellipse cx="24" cy="34" rx="4" ry="5" fill="#38457F"/>`}${line('M34 5h8l-8 9h8', '#38457F', 3)}`,
};

/**
 * Goes through the colours twice, turning each spark 30 degrees further around 36,36. Six colours
 * make 12 sparks, from 8 to 338 degrees, a full circle; with more, later sparks would fall on the
 * first ones. Even ones are strokes, odd ones dots.
 */
const sparks = party
  .concat(party)
  .map(
    (paint, n) =>
      `<g transform="rotate(${n * 30 + 8} 36 36)">${n % 2 ? circle(36, 4, 2.2, paint) : line('M36 7V2.5', paint, 2.6)}</g>`,
  )
  .join('');

/**
 * Places the mark by shares of the size: 0.16 is left on either side of its 0.68, so on 80 units
 * it starts at 12.8 and has size 54.4. Where `ground` or `peak` is a url, the caller has to add
 * that gradient.
 */
const logoTile = (size, radius, ground, peak) =>
  box(0, 0, size, size, radius, ground) + mark(size * 0.16, size * 0.14, size * 0.68, peak);

/**
 * The rim is what the inner disc, radius 49, leaves of the outer one, 54. The gradient is included
 * here, unlike in `logoTile`.
 */
const ball = (from, to, peak, rim) =>
  `${gradient('air', from, to, 'slant')}${circle(55, 55, 54, rim)}${circle(55, 55, 49, 'url(#air)')}${mark(25, 22, 60, peak)}`;

export default {
  logo: (which) => {
    const kinds = {
      '': () =>
        svg(80, 80, gradient('air', '#3BA0FF', '#0070F0', 'slant') + logoTile(80, 19, 'url(#air)', '#fff')),
      white: () =>
        svg(80, 80, gradient('peak', '#38A1FF', '#0068E8', 'slant') + logoTile(80, 19, '#fff', 'url(#peak)')),
      // On the home screen: a tile as it is, and one that the phone cuts to its own shape.
      tile: () =>
        svg(
          64,
          64,
          gradient('air', '#3BA0FF', '#0070F0', 'slant') + logoTile(64, 15, 'url(#air)', '#fff'),
          8,
        ),
      // Square corners, since the phone does the cutting, and a smaller mark: 36 of 64 units
      // against about 43.5 on the tile, which keeps it further from the cut.
      ground: () =>
        svg(
          64,
          64,
          gradient('air', '#3BA0FF', '#0070F0', 'slant') +
            box(0, 0, 64, 64, 0, 'url(#air)') +
            mark(14, 13, 36, '#fff'),
          8,
        ),
      ball: () => svg(110, 110, ball('#43A6FF', '#006BEB', '#fff', '#D6E9FF')),
      ballDay: () => svg(110, 110, ball('#EEF4FB', '#DCE7F4', '#8FAFD3', '#F6F9FD')),
      ballNight: () => svg(110, 110, ball('#3A4350', '#2B323D', '#93A5BC', '#22272F')),
    };
    return kinds[which]();
  },

  mood: (which) => svg(48, 48, moods[which]),

  // The ribbon is painted before the disc, which hides its lower ends. `which` is both the key of
  // the colours and the figure on the medal.
  medal: (which) => {
    const [from, to, ribbon] = medals[which];
    return svg(
      44,
      44,
      `${gradient('metal', from, to)}${path('M11 1h8l7 14-8 4zM33 1h-8l-7 14 8 4z', ribbon)}${path('M11 1h8l7 14-4 2z', tint(ribbon, -0.12))}${circle(22, 27, 15.5, 'url(#metal)')}${circle(22, 27, 12, 'none', 'stroke="#fff" stroke-width="1.2" opacity=".75"')}${text(22, 33.4, 18, '#fff', which)}`,
    );
  },

  /** Levels of points, told apart by metal and by what they bear. */
  badge: (which) => {
    const [from, to, deep] = badges[which];
    // Platinum and diamond are not in this table and get 0, which leads to the crown or the gem
    // below.
    const stars = { bronze: 1, silver: 2, gold: 3 }[which] ?? 0;
    const sign = stars
      ? Array.from({ length: stars }, (_, n) => {
          // Steps from the middle: two stars give -0.5 and 0.5, so x 32.25 and 47.75; three give
          // -1, 0 and 1, so 24.5, 40 and 55.5, with the middle one 5 higher.
          const off = n - (stars - 1) / 2;
          return star(
            40 + off * 15.5,
            41 - (stars === 3 && n === 1 ? 5 : 0),
            stars === 1 ? 30 : stars === 2 ? 18 : 16,
            '#fff',
          );
        }).join('')
      : which === 'platinum'
        ? path('M22 48l-3-20 11 8 10-14 10 14 11-8-3 20z', '#fff')
        : path('M28 25h24l9 11-21 23-21-23z', '#fff') + line('M19.5 36h41M33 36l7 22 7-22-7-11z', to, 1.8);
    // The metal shield lies about 4 units inside the deep one, which stays visible as a rim; the
    // pale gloss goes over the metal but under the sign.
    return svg(
      80,
      80,
      `${gradient('metal', from, to, 'slant')}${path('M12 52l-9 3 5 8-1 10 16-7zM68 52l9 3-5 8 1 10-16-7z', deep)}${path('M40 2l30 10v26c0 19-13 30-30 38C23 68 10 57 10 38V12z', deep)}${path('M40 6l26 8.600V38c0 16.5-11 26-26 33.500C25 64 14 54.5 14 38V14.600z', 'url(#metal)')}${path('M40 6l26 8.600V38c0 6-1.5 11-4 15.500L18 13.300z', '#fff', 'opacity=".2"')}${sign}`,
    );
  },

  // `cheerful` swaps the pale halo for sparks, and any other value gets the halo.
  done: (which) =>
    svg(
      72,
      72,
      `${which === 'cheerful' ? sparks : circle(36, 36, 35, '#1DBF73', 'opacity=".14"')}${gradient('air', '#3BD68C', '#14B368')}${circle(36, 36, 26, 'url(#air)')}${line('M24.5 36.500l8.5 8.5 15.5-17', '#fff', 5)}`,
    ),

  stamp: (_, [words, colour]) => {
    const paint = ink(colour);
    // The white band goes over the rings, so they seem to break off behind the words. Four
    // full-width characters at 16 would need 64 units, more than the 62 of the band, so longer
    // words drop to 14.
    return svg(
      72,
      72,
      `<g transform="rotate(-16 36 36)">${circle(36, 36, 33, 'none', `stroke="${paint}" stroke-width="2.2"`)}${circle(36, 36, 28, 'none', `stroke="${paint}" stroke-width="1" stroke-dasharray="3 2.5"`)}${box(5, 26, 62, 20, 3, '#fff')}${box(5, 26, 62, 20, 3, 'none', `stroke="${paint}" stroke-width="1.8"`)}${text(36, 41.4, words.length > 3 ? 14 : 16, paint, words, { gap: 0.6 })}</g>`,
    );
  },

  pill: (_, [words, colour]) => {
    // At least as wide as it is high: words up to 7 wide give 18 by 18, a circle, and words 24
    // wide give 35.
    const width = Math.max(18, widthOf(words, 11) + 11);
    return svg(width, 18, box(0, 0, width, 18, 9, colours[colour]) + text(width / 2, 13, 11, '#fff', words));
  },

  /** In a row, as high as its text. */
  framed: (_, [words, colour]) => {
    const paint = ink(colour);
    // The size is fixed and the words are not measured, so they have to be short. The frame starts
    // at 0.5 so that its line, 1 wide, lies wholly inside: 0.5 + 37 + 0.5 = 38.
    return svg(
      38,
      23,
      box(0.5, 3, 37, 17, 4, 'none', `stroke="${paint}"`) + text(19, 15.2, 10, paint, words),
    );
  },

  corner: () =>
    svg(40, 40, gradient('air', '#FFA74D', '#FF7F2A') + path('M0 0h30a10 10 0 0 1 10 10v30z', 'url(#air)')),

  bank: (_, [icon, colour]) =>
    svg(
      48,
      48,
      `${circle(24, 24, 23, '#fff', `stroke="${tint(colour, 0.5)}" stroke-width="1.5"`)}${glyph(icon, { x: 11, y: 11, size: 26, colour, filling: 0.2 })}`,
    ),

  // Whatever is not `on` is drawn as off. The knob sits 15.5 from one end or the other, at 15.5 or
  // 51 - 15.5 = 35.5, and leaves 2 units of track around it.
  toggle: (state) =>
    svg(
      51,
      31,
      `${shadow('drop', 1, 1, '#000', 0.2)}${box(0, 0, 51, 31, 15.5, state === 'on' ? colours.blue : '#D9DEE5')}${circle(state === 'on' ? 35.5 : 15.5, 15.5, 13.5, '#fff', 'filter="url(#drop)"')}`,
    ),

  shutter: () =>
    svg(72, 72, circle(36, 36, 34, 'none', 'stroke="#fff" stroke-width="4"') + circle(36, 36, 27.5, '#fff')),

  state: (_, [icon, colour]) =>
    svg(
      24,
      24,
      circle(12, 12, 10.5, ink(colour)) +
        glyph(icon, { x: 4.5, y: 4.5, size: 15, colour: 'white', width: 2.6 }),
    ),

  // `photo` is the one label drawn as a picture. Others are text, at 21 for a single character and
  // 13 for more.
  file: (_, [label, colour]) =>
    svg(
      40,
      48,
      `${gradient('air', tint(colour, 0.14), ink(colour))}${path('M5 0h22l13 13v30a5 5 0 0 1-5 5H5a5 5 0 0 1-5-5V5a5 5 0 0 1 5-5z', 'url(#air)')}${path('M27 0l13 13H31a4 4 0 0 1-4-4z', tint(colour, 0.6))}${label === 'photo' ? glyph('photo', { x: 8, y: 17, size: 24, colour: 'white', filling: 0.3 }) : text(20, 37, label.length > 1 ? 13 : 21, '#fff', label)}`,
    ),

  // The tip is at 18,41 and not on the lower edge at 44, so placing the pin on a spot means
  // counting from there.
  mapPin: (colour) =>
    svg(
      36,
      44,
      `${gradient('air', tint(colour, 0.2), ink(colour))}<ellipse cx="18" cy="41" rx="7" ry="2.4" fill="#1F3352" opacity=".25"/>${path('M18 1C9 1 3 7.5 3 15.8 3 26 18 41 18 41s15-15 15-25.200C33 7.5 27 1 18 1z', 'url(#air)', 'stroke="#fff" stroke-width="1.6"')}${circle(18, 16, 5.6, '#fff')}`,
    ),

  dash: (colour) =>
    svg(16, 6, path('M4 0h12l-4 6H0z', ink(colour), colour === 'white' ? 'opacity=".85"' : '')),

  // Both stops have the same colour and differ in opacity alone, so the glow thins out without
  // changing hue.
  glow: (colour) =>
    svg(
      180,
      120,
      `<defs><radialGradient id="air"><stop stop-color="${tint(colour, 0.45)}" stop-opacity=".8"/><stop offset="1" stop-color="${tint(colour, 0.45)}" stop-opacity="0"/></radialGradient></defs><ellipse cx="90" cy="60" rx="90" ry="60" fill="url(#air)"/>`,
      1,
    ),

  /** Beams that turn behind a badge on a dark ground. */
  rays: () =>
    svg(
      360,
      360,
      `<defs><radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="180" cy="180" r="178"><stop stop-color="#FFE9A3" stop-opacity=".95"/><stop offset=".55" stop-color="#FFC94A" stop-opacity=".5"/><stop offset="1" stop-color="#FFB52E" stop-opacity="0"/></radialGradient></defs><g fill="url(#beam)">${Array.from({ length: 16 }, (_, n) => `<path d="M180 180L${n % 2 ? 168 : 160} 0h${n % 2 ? 24 : 40}z" transform="rotate(${n * 22.5} 180 180)"/>`).join('')}</g><defs><radialGradient id="heart"><stop stop-color="#FFF6D6" stop-opacity=".95"/><stop offset=".5" stop-color="#FFE08A" stop-opacity=".55"/><stop offset="1" stop-color="#FFD057" stop-opacity="0"/></radialGradient></defs>${circle(180, 180, 130, 'url(#heart)')}`,
      2,
    ),

  // Bars start half their height above y 16, which centres them: the tallest, 30, runs from 1 to
  // 31.
  soundWave: () =>
    svg(
      96,
      32,
      [6, 12, 20, 10, 26, 16, 30, 18, 24, 12, 28, 14, 20, 8, 12, 5]
        .map((tall, n) => box(n * 6 + 1.5, 16 - tall / 2, 3, tall, 1.5, tint('blue', n % 2 ? 0.35 : 0)))
        .join(''),
    ),

  sliderHandle: (_, [icon, colour]) =>
    svg(
      40,
      40,
      `${gradient('air', tint(colour, 0.16), ink(colour))}${box(0, 0, 40, 40, 4, 'url(#air)')}${glyph(icon, { x: 8, y: 8, size: 24, colour: 'white', width: 2.2 })}`,
    ),

  /** The big button of the clock-in page. */
  punch: (_, [words, icon, colour]) =>
    svg(
      132,
      132,
      `${gradient('air', tint(colour, 0.28), ink(colour), 'slant')}${circle(66, 66, 65, ink(colour), 'opacity=".1"')}${circle(66, 66, 58, ink(colour), 'opacity=".18"')}${circle(66, 66, 51, 'url(#air)')}${glyph(icon, { x: 49, y: 30, size: 34, colour: 'white', filling: 0.3 })}${text(66, 86, 17, '#fff', words)}`,
    ),

  /** A word about what lies below it. */
  bubble: (words) => {
    // Measured with the same weight that `text` gets below, or the box would not fit the words.
    // The 28 leaves 14 at either end.
    const width = widthOf(words, 13, { weight: 'regular' }) + 28;
    return svg(
      width,
      42,
      `${gradient('air', '#2F95FF', '#0078F0')}${box(0, 0, width, 34, 17, 'url(#air)')}${path(`M${width / 2 - 8} 33h16l-8 8z`, '#0078F0')}${text(width / 2, 21.7, 13, '#fff', words, { weight: 'regular' })}`,
    );
  },

  today: () =>
    svg(
      64,
      64,
      `${shadow('drop', 3, 3, '#1F5FA8', 0.3)}${circle(32, 30, 26, '#fff', 'filter="url(#drop)"')}${text(32, 38.5, 23, 'blue', '今')}`,
    ),

  // The sun comes first so that the cloud covers part of it; the lighter patch then lies over the
  // left of the cloud.
  weather: () =>
    svg(
      48,
      48,
      `${circle(30, 17, 9, '#FFC53D')}${line('M30 2v3M41 6l-2 2M45 17h-3M19 6l2 2M41 28l-2-2', '#FFC53D', 2.6)}${path('M14 42a9 9 0 0 1-1-18 12 12 0 0 1 23-1 9.5 9.5 0 0 1 0 19z', '#8CC4FF')}${path('M14 42a9 9 0 0 1-1-18 12 12 0 0 1 12-9 14 14 0 0 0-5 11q-2 10 14 16z', '#B5DAFF')}`,
    ),

  outlined: (words) => {
    // The gap of 1 has to be in both calls, or the words would come out wider than measured.
    const width = widthOf(words, 15, { gap: 1 }) + 36;
    return svg(
      width,
      38,
      `<rect x="1" y="1" width="${width - 2}" height="36" rx="18" fill="#fff" fill-opacity=".12" stroke="#fff" stroke-width="1.5"/>${text(width / 2, 24.4, 15, '#fff', words, { gap: 1 })}`,
    );
  },

  /** A hand-written kind of note on a dimmed page. */
  hint: (_, [icon, words]) => {
    const width = widthOf(words, 16, { gap: 1 }) + 16;
    return svg(
      width,
      96,
      `${circle(width / 2, 32, 30, '#fff', 'fill-opacity=".14" stroke="#fff" stroke-width="1.4" stroke-dasharray="4 4"')}${glyph(icon, { x: width / 2 - 18, y: 14, size: 36, colour: 'white' })}${text(width / 2, 86, 16, '#fff', words, { gap: 1 })}`,
    );
  },
};
