/*
 * Each picture here is composed as a string of SVG markup: small helpers return fragments, scene
 * functions join them, and the exported functions hand the result to svg with a canvas size. Order
 * in a string is depth, since later shapes cover earlier ones, so scenes run from sky through
 * hills to the foreground. A scene defines its gradient under the id air before filling its ground
 * with url(#air), and such ids are unique within one picture only. Scenes sit in tables keyed by
 * variant and are functions, so only the chosen one is drawn.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, gradient, line, path, shadow, svg, tint } from '../paint.mjs';
import {
  balloon,
  blossom,
  bunting,
  cake,
  cloud,
  confetti,
  gift,
  houses,
  mark,
  party,
  peaks,
  person,
  pine,
  place,
  stars,
  tree,
} from '../parts.mjs';
import { text } from '../text.mjs';

/**
 * SVG applies a transform list from right to left, so the leaf is scaled and turned about its stem
 * end at 0 0 and only then moved. That keeps x and y as the point where the leaf joins its stem,
 * whatever the turn or scale.
 */
const leaf = (x, y, scale, turn, paint) =>
  `<path d="M0 0c5-10 16-10 20-2-6 9-15 9-20 2z" fill="${paint}" transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})"/>`;

/**
 * One stroke runs through the centre with a barb near both ends, so each turn yields two opposite
 * arms. Turns of 0, 60 and 120 therefore make all six; a turn of 180 would only repeat the first.
 */
const flake = (x, y, scale) =>
  place(
    x,
    y,
    scale,
    [0, 60, 120]
      .map(
        (turn) =>
          `<path d="M0-8V8M-3-6l3 3 3-3M-3 6l3-3 3 3" stroke="#fff" stroke-width="1.6" fill="none" stroke-linecap="round" transform="rotate(${turn})"/>`,
      )
      .join(''),
  );

/**
 * The discs go from widest to narrowest, because the opaque one must come last to stay crisp over
 * its two halos. The glow reaches 1.7 times r: a radius of 20 gives halos of 34 and 26.4.
 */
const sun = (x, y, r, paint = '#FFE08A') =>
  circle(x, y, r * 1.7, paint, 'opacity=".28"') +
  circle(x, y, r * 1.32, paint, 'opacity=".35"') +
  circle(x, y, r, paint);

/**
 * Twelve copies of one upright ray are turned in steps of 30 degrees, so n = 3 points right at 90.
 * A ray starts 10 units out, which leaves the middle empty, and its dot ends 33.8 units out before
 * scaling.
 */
const firework = (x, y, scale, paint) =>
  place(
    x,
    y,
    scale,
    Array.from(
      { length: 12 },
      (_, n) =>
        `<g transform="rotate(${n * 30})">${line('M0-10V-26', paint, 2)}${circle(0, -32, 1.8, paint)}</g>`,
    ).join(''),
  );

/**
 * All four scenes assume the 330 by 351 canvas that season passes to svg. Ground paths must close
 * on its edges: in spring, 262 - 6 - 12 + 107 comes to 351, and 180 + 150 to 330. Changing the
 * canvas means reworking these numbers by hand.
 */
const seasons = {
  // The blossoms follow the branch in the string so that they sit on top of it. Size and tint come
  // from the index, which gives variety that is the same on every run: blossom 5 gets scale 1.4
  // and the deeper pink.
  spring: () =>
    `${gradient('air', '#FFD9E6', '#FFF3F0')}${box(0, 0, 330, 351, 0, 'url(#air)')}${sun(262, 66, 22, '#FFE3A8')}${cloud(20, 66, 1, '#fff', 0.9)}${cloud(226, 112, 0.8, '#fff', 0.8)}
    ${peaks(330, 270, 96, ['#F8C3D3', '#EFB0C6'], 12)}${path('M0 262q90-30 180-6t150-12v107H0z', '#BFE3B4')}${path('M0 292q110-26 210-4t120-8v71H0z', '#9BD39A')}
    ${line('M-6 18q60 6 96 44t60 34M52 34q14 28 10 54M96 66q22-10 44-6', '#A9735F', 4.5)}${[
      [24, 22],
      [52, 40],
      [62, 84],
      [84, 56],
      [112, 76],
      [140, 60],
      [148, 96],
      [40, 58],
      [104, 50],
      [72, 30],
      [126, 92],
    ]
      .map(([x, y], n) => blossom(x, y, 1 + (n % 3) * 0.2, n % 2 ? '#FF9FBC' : '#FFB9CE'))
      .join('')}
    ${cake(165, 300, 0.98)}${gift(60, 304, 0.86, '#8FC8FF', '#fff')}${gift(272, 306, 0.92, '#FFC873', '#FF7A8A')}`,
  summer: () =>
    `${gradient('air', '#B9E8FF', '#EFFBF3')}${box(0, 0, 330, 351, 0, 'url(#air)')}${sun(58, 62, 24, '#FFE58A')}${cloud(112, 40, 1.1, '#fff', 0.95)}${cloud(252, 72, 0.8, '#fff', 0.85)}
    ${peaks(330, 272, 110, ['#A8DCCB', '#85CDB4'], 31)}${path('M0 258q80-24 170-2t160-10v105H0z', '#8AD5A0')}${path('M0 292q110-24 210-2t120-8v69H0z', '#67C38A')}
    ${balloon(54, 168, 0.95, '#FF7A7A')}${balloon(92, 140, 0.8, '#FFC53D')}${balloon(274, 150, 0.95, '#6FA8FF')}${balloon(242, 124, 0.72, '#B58CFF')}${bunting(-6, 8, 342, 16)}
    ${tree(24, 300, 1.1, '#4FB983')}${tree(306, 304, 1.25, '#5CC48D')}${cake(165, 300, 0.98, '#FFF8E6', '#6FCF97')}`,
  // The horizon lies at y 176. The sun's outer halo reaches down to 122 + 68 = 190, and the sea,
  // painted afterwards, hides the part below the horizon. The six fronds are one path turned about
  // 44 210, exactly where the trunk stroke ends, so trunk and fronds have to be moved together.
  seaside: () =>
    `${gradient('air', '#FFC27A', '#FFE9C4')}${box(0, 0, 330, 351, 0, 'url(#air)')}${sun(165, 122, 40, '#FFF1C2')}${cloud(26, 50, 0.9, '#fff', 0.6)}${cloud(244, 34, 1, '#fff', 0.6)}
    ${path('M0 176h330v90H0z', '#5BB8E8')}${path('M0 176h330v26q-60 10-165 4T0 206z', '#7CCBF0')}${line('M126 192h78M138 204h54M148 216h34', '#FFF1C2', 3, 'opacity=".8"')}${path('M232 170l24-34v34zM228 170l-14-24v24z', '#fff')}${path('M208 173h54l-8 12h-38z', '#F0645C')}
    ${path('M0 250q80-26 180-8t150-8v117H0z', '#FFE3AE')}${path('M0 252q80-26 180-8t150-8v10q-70-10-150 10T0 264z', '#fff', 'opacity=".75"')}
    ${line('M34 306q-4-60 10-96', '#A8744C', 6)}${[-150, -115, -70, -30, 5, 35].map((turn) => `<path d="M0 0q22-16 48 4-24-4-48-4z" fill="#3FAE86" transform="translate(44 210) rotate(${turn})"/>`).join('')}
    ${cake(165, 302, 0.96, '#FFFDF6', '#FF9A62')}${gift(272, 308, 0.9, '#FF8FA9', '#fff')}${bunting(-6, 4, 342, 12)}`,
  // The crescent is a pale disc partly covered by a second one. That second disc sticks out past
  // the moon and is flat paint, not a hole, so its colour has to stay close to the sky gradient at
  // that height.
  winter: () =>
    `${gradient('air', '#7FA6EC', '#DCE9FF')}${box(0, 0, 330, 351, 0, 'url(#air)')}${circle(262, 62, 22, '#FFF6D6')}${circle(271, 56, 19, '#93B5F0')}
    ${peaks(330, 274, 124, ['#B4CBF4', '#98B6EC'], 44)}${path('M0 256q90-28 180-4t150-12v111H0z', '#EEF5FF')}${path('M0 290q110-24 210-2t120-8v71H0z', '#fff')}
    ${pine(34, 300, 1.7, '#4F9C8C')}${pine(66, 292, 1.1, '#6BB3A2')}${pine(300, 304, 1.8, '#4F9C8C')}${[
      [40, 40, 1],
      [96, 84, 0.7],
      [150, 40, 0.8],
      [204, 96, 0.9],
      [300, 130, 1],
      [28, 140, 0.8],
      [228, 30, 0.6],
      [116, 140, 0.6],
    ]
      .map(([x, y, s]) => flake(x, y, s))
      .join('')}
    ${cake(165, 302, 0.98, '#FFF9F0', '#E8606C')}${gift(254, 310, 0.78, '#F6B73C', '#E8606C')}${bunting(-6, 6, 342, 14, ['#E8606C', '#FFD36B', '#fff', '#5BA7F0'])}`,
};

/**
 * The mirroring stands outside the rotation, so it flips the sprig after it has been turned. Two
 * sprigs with the same turn and opposite flip are thus exact mirror images. Each row holds a
 * leaf's x, y and turn along the stem.
 */
const sprig = (turn, flip) =>
  `<g transform="scale(${flip ? -1 : 1} 1) rotate(${turn})">${line('M0 0Q-34-30-26-86', '#E7A92B', 3)}${[
    [-8, -10, 200],
    [-17, -24, 212],
    [-23, -40, 226],
    [-27, -58, 240],
    [-27, -76, 254],
    [-12, -16, 300],
    [-22, -34, 312],
    [-27, -52, 326],
    [-28, -70, 336],
  ]
    .map(([x, y, t]) => leaf(x, y, 0.95, t, '#F6C04A'))
    .join('')}</g>`;

/**
 * Each row is a centre x, a centre y and a half width; the heights are derived from the half width
 * below.
 */
const crowns = [
  [40, 206, 34],
  [76, 230, 26],
  [70, 272, 24],
  [16, 232, 20],
];
/**
 * This is built once, when the module loads, and reused as a plain string. Each crown is a flat
 * dark ellipse with a smaller light one shifted 4 up and left: a half width of 34 gives 34 by
 * 12.24 under 23.8 by 8.16.
 */
const oldPine =
  line('M8 340q22-30 14-66t16-60', '#6B5748', 6) +
  line('M24 280q22-6 38-4M30 246q18-14 40-14', '#6B5748', 3.5) +
  crowns
    .map(
      ([x, y, r]) =>
        `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.36}" fill="#3E8C78"/><ellipse cx="${x - 4}" cy="${y - 4}" rx="${r * 0.7}" ry="${r * 0.24}" fill="#57A690"/>`,
    )
    .join('');

/**
 * The size is width then height, and anniversary uses it for both the canvas and the rounded clip.
 * The bodies repeat the same numbers in their ground box and paths, so a new size has to be
 * carried into the body too.
 */
const anniversaries = {
  /** The first years: a young tree, colleagues and much sky. */
  A: {
    size: [350, 540],
    body: () =>
      `${gradient('air', '#BFE0FF', '#FFFFFF')}${box(0, 0, 350, 540, 0, 'url(#air)')}${sun(286, 58, 22, '#FFE9A8')}${cloud(34, 60, 1, '#fff', 0.95)}${cloud(210, 92, 0.8, '#fff', 0.9)}${bunting(-6, 6, 362, 18)}
      ${line('M60 132q60-38 120-8', '#fff', 2, 'stroke-dasharray="3 7"')}${path('M214 96l-36 22 10 3 2 12 7-8 9 4z', '#fff')}${path('M214 96l-26 25 2 12z', '#D5E8FC')}${confetti(9, 26, 350, 120)}
      ${peaks(350, 452, 70, ['#DCEBFB', '#CCE2FA'], 5)}${path('M0 440q90-28 180-6t170-10v116H0z', '#BDE6C6')}${path('M0 476q110-26 210-4t140-8v76H0z', '#93D4A4')}
      ${person(26, 457, 84, { shirt: '#FF9A62', long: true })}${person(240, 453, 88, { shirt: '#3D8BFF' })}${tree(176, 506, 1.15, '#47B57C')}${tree(150, 510, 0.6, '#6CCB92')}`,
  },
  /** Sunrise over the first summit. */
  B: {
    size: [340, 500],
    // The flagpole stands on the second ridge: that path climbs 452 - 34 + 30 - 48 to a peak at
    // 186 400, where the pole starts. Reshaping the ridge means moving pole and flag as well.
    body: () =>
      `${gradient('air', '#FFD199', '#FFFDF8')}${box(0, 0, 340, 500, 0, 'url(#air)')}${sun(170, 92, 34, '#FFF3CC')}${cloud(26, 40, 0.9, '#fff', 0.8)}${cloud(244, 66, 0.9, '#fff', 0.8)}${confetti(17, 30, 340, 120, ['#FF9A3D', '#FF7A59', '#FFC53D', '#fff'])}
      ${path('M0 420l70-62 46 34 62-74 66 70 40-30 56 56v86H0z', '#FFE0B8')}${path('M0 452l56-34 70 30 60-48 74 46 80-34v88H0z', '#FFC98B')}${path('M0 480q90-26 180-8t160-10v38H0z', '#FFAD5C')}
      ${line('M186 400v-26', '#C65A1B', 2.5)}${path('M187 374l22 7-22 8z', '#F0602F')}${pine(40, 482, 0.9, '#E58A3C')}${pine(300, 478, 1.1, '#E58A3C')}${pine(272, 484, 0.7, '#F09A4E')}`,
  },
  /** Ten years: fireworks over the city. */
  C: {
    size: [340, 500],
    body: () =>
      `${gradient('air', '#152C6B', '#3C62C4')}${box(0, 0, 340, 500, 0, 'url(#air)')}${stars(3, 46, 340, 330, ['#FFE08A', '#fff', '#9EC1FF'])}${firework(62, 70, 1.2, '#FFD66B')}${firework(284, 92, 1, '#FF9DB5')}${firework(246, 34, 0.6, '#8FE0FF')}
      ${peaks(340, 452, 92, ['#34559F', '#2B4A93'], 8)}${houses(340, 470, 90, '#1D3A80', { seed: 9, windows: '#FFE08A' })}${path('M0 462q90-18 180-4t160-6v48H0z', '#132A63')}${line('M20 484h300', '#FFD66B', 1.5, 'opacity=".5"')}`,
  },
  /** Laurels and ribbons on cream. */
  D: {
    size: [300, 400],
    // Everything balances on x 150, half the width. The sprigs are placed at 116 and 184, which
    // add up to 300, and the cup spans 128 to 172 between them.
    body: () =>
      `${gradient('air', '#FFF6E3', '#FFE2B6')}${box(0, 0, 300, 400, 0, 'url(#air)')}<rect x="10" y="10" width="280" height="380" rx="14" fill="none" stroke="#F0C069" stroke-width="1.5"/>
      ${path('M0 330q80-22 150-6t150-8v84H0z', '#FFD08A')}${path('M0 356q80-18 150-4t150-8v56H0z', '#F7B257')}
      ${place(116, 372, 0.9, sprig(-6, false))}${place(184, 372, 0.9, sprig(-6, true))}${path('M128 300h44v16q0 24-22 27-22-3-22-27z', '#F6B73C')}${line('M128 306h-13q0 20 17 22M172 306h13q0 20-17 22', '#F6B73C', 5)}${box(145, 342, 10, 14, 0, '#E39A1E')}${box(130, 355, 40, 10, 3, '#C7791A')}${path('M150 306l3.6 7.2 8 1.1-5.8 5.6 1.4 7.9-7.2-3.8-7.2 3.8 1.4-7.9-5.8-5.6 8-1.100z', '#FFF3CC')}`,
  },
  /** Twenty years: lanterns and auspicious clouds. */
  E: {
    size: [300, 430],
    // One lantern is drawn around 0 0, the middle of its body, and placed four times in mirrored
    // pairs: 28 with 272 and 64 with 236. The smaller scale makes the upper pair look farther
    // away.
    body: () =>
      `${gradient('air', '#FFF1D6', '#FFD9A0')}${box(0, 0, 300, 430, 0, 'url(#air)')}${[
        [28, 66, 0.66],
        [272, 66, 0.66],
        [64, 24, 0.42],
        [236, 24, 0.42],
      ]
        .map(([x, y, s]) =>
          place(
            x,
            y,
            s,
            `${line('M0-90V-24', '#C9772B', 2)}${box(-10, -27, 20, 6, 2, '#E9A83A')}<ellipse cx="0" cy="0" rx="27" ry="22" fill="#E5483F"/><ellipse cx="0" cy="0" rx="14" ry="22" fill="none" stroke="#FF9A7A" stroke-width="1.6"/>${line('M0-22V22', '#FF9A7A', 1.6)}${box(-10, 20, 20, 6, 2, '#E9A83A')}${line('M-5 27v14M0 27v18M5 27v14', '#E9A83A', 2)}`,
          ),
        )
        .join('')}
      ${peaks(300, 372, 80, ['#FFC98A', '#F8B368'], 15)}${path('M0 366q80-18 150-4t150-8v76H0z', '#EE9A45')}${houses(300, 392, 52, '#D97A2B', { seed: 4, windows: '#FFE3A6' })}${path('M0 388q80-14 150-4t150-6v52H0z', '#C7611F')}
      ${[
        [30, 402],
        [150, 412],
        [262, 400],
      ]
        .map(([x, y]) => line(`M${x - 26} ${y}h40a8 8 0 1 0-8-9a10 10 0 0 0-19 3`, '#FFD9A0', 2.4))
        .join('')}`,
  },
  /** Longer still: an old pine, the sea of clouds and the rising sun. */
  F: {
    size: [340, 363],
    // The pine is scaled about y 350, not about the top edge, so shrinking it keeps it near the
    // ground: its trunk foot at 8 340 lands at about 1.3 343.4.
    body: () =>
      `${gradient('air', '#CFE5FF', '#F5FAFF')}${box(0, 0, 340, 363, 0, 'url(#air)')}${sun(282, 52, 20, '#FFD0A0')}${peaks(340, 330, 150, ['#C3DBF8', '#A6C8F1', '#85B0E6'], 27)}
      ${path('M0 322q50-16 100-4 60-14 120 0 60-12 120 2v43H0z', '#fff', 'opacity=".85"')}${path('M0 340q70-14 140-2t200-6v31H0z', '#fff')}
      <g transform="translate(-4 350) scale(.66) translate(0 -350)">${oldPine}</g>
      ${[
        [232, 120],
        [252, 110],
        [270, 124],
      ]
        .map(([x, y]) => line(`M${x - 7} ${y - 3}q4-3 7 1 3-4 7-1`, '#5B7FAE', 1.8))
        .join('')}`,
  },
};

export default {
  // The argument must be a key of seasons; anything else throws, because undefined is called.
  season: (which) => svg(330, 351, seasons[which](), 2),

  anniversary: (which) => {
    const { size, body } = anniversaries[which];
    // The bodies paint square grounds, so the rounded corners come from this clip alone. A
    // clipPath uses only the shape of its content, so the white fill never shows.
    return svg(
      ...size,
      `<clipPath id="card">${box(0, 0, ...size, which === 'A' ? 30 : 16, '#fff')}</clipPath><g clip-path="url(#card)">${body()}</g>`,
      2,
    );
  },

  greetingWord: (words) => {
    // Spreading the string counts code points and not UTF-16 units, so a character stored as a
    // surrogate pair still takes one 32 unit cell. Four characters make a width of 128.
    const width = [...words].length * 32;
    // The pale copy comes first, 1 right and 1.5 down, so it shows only as a shadow behind the
    // blue word.
    return svg(
      width,
      34,
      `${text(width / 2 + 1, 28.5, 30, '#BFDcff', words, { gap: 1 })}${text(width / 2, 27, 30, 'blue', words, { gap: 1 })}`,
    );
  },

  /** Floats at the edge of the work tab on the day. */
  reminder: (which) => {
    // Any value other than birthday, a missing one included, gives the orange cup instead of an
    // error.
    const isBirthday = which === 'birthday';
    // The darker colour also paints the shadow and the star on the cup, so the star looks cut
    // through to the badge.
    const [from, to] = isBirthday ? ['#FF9CC0', '#F4588F'] : ['#FFC067', '#FF7F2A'];
    const thing = isBirthday
      ? place(28, 39, 0.24, cake(0, 0, 1))
      : `${path('M18 12h20v9q0 11-10 12.500Q18 32 18 21z', '#fff')}${line('M18 15h-6q0 9 8 10M38 15h6q0 9-8 10', '#fff', 2.6)}${box(26, 32, 4, 6, 0, '#fff')}${box(20, 37, 16, 4, 2, '#fff')}${path('M28 15l1.9 3.8 4.2.6-3 3 .7 4.2-3.8-2-3.8 2 .7-4.2-3-3 4.2-.600z', to)}`;
    // The disc stays clear of the 56 unit canvas by 4 at the sides, 3 above and 5 below, which
    // leaves room for its shadow.
    return svg(
      56,
      56,
      `${gradient('air', from, to)}${shadow('drop', 2, 2, to, 0.4)}${circle(28, 27, 24, 'url(#air)', 'filter="url(#drop)"')}${circle(28, 27, 21.5, 'none', 'stroke="#fff" stroke-width="1.2" opacity=".6"')}${thing}`,
    );
  },

  // The hat is drawn upright and tilted as a whole about 22 24. The white stroke comes last
  // because it follows the cone's curved foot and covers the lower edge.
  partyHat: () =>
    svg(
      44,
      44,
      `<g transform="rotate(-24 22 24)">${path('M22 4l13 32q-13 6-26 0z', '#FF7A94')}${path('M18 14l12 10 1.6 4L15 20zM13 27l16 13-7 .3-10.5-9z', '#FFD45E')}${circle(22, 5, 4.6, '#5DC8FF')}${line('M9.5 36.500q12.5 6 25 0', '#fff', 3.4)}</g>`,
    ),

  /** White on the dimmed ground under a pop-up. */
  roundButton: (icon) =>
    svg(
      44,
      44,
      `${circle(22, 22, 20, '#fff', 'fill-opacity=".14" stroke="#fff" stroke-width="1.8"')}${glyph(icon, { x: 11, y: 11, size: 22, colour: 'white', width: 2 })}`,
    ),

  // The call inside reaches the imported bunting, since an object key creates no variable; this is
  // not recursion.
  bunting: () => svg(360, 40, bunting(0, 4, 360, 14, party), 2),

  // The first argument is ignored. Width and height pass through Number, so they may arrive as
  // strings, and a missing colour becomes blue.
  wordmark: (_, [words, w, h, colour = 'blue']) => {
    const [width, height] = [Number(w), Number(h)];
    // This is the upper limit for the lettering; the text call shrinks it when the words are long.
    // At 200 by 40 the limit is 23.2, which four characters keep, while eight get 160 / 8 = 20.
    const size = height * 0.58;
    return svg(
      width,
      height,
      `${gradient('peak', tint(colour, 0.2), tint(colour, -0.08), 'slant')}${mark(0, height * 0.06, height * 0.86, 'url(#peak)')}${text(height * 0.98, height * 0.71, Math.min(size, (width - height) / [...words].length), colour === 'blue' ? '#1D3F73' : tint(colour, -0.35), words, { align: 'start' })}`,
    );
  },
};
