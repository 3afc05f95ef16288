/*
 * Draws the parts of a picture as strings of SVG markup, which callers join into a larger body.
 * Most parts are drawn in small units of their own and pass through `at`, which scales and moves
 * them into the picture; the scattered ones are written straight in the picture's units. Those
 * draw their numbers from a `dice` made anew in each call, so equal arguments give equal markup,
 * and an added or moved roll changes what follows it. Within a string, later shapes cover earlier
 * ones, so the order of joining matters.
 */
import { box, circle, colours, dice, line, path, tint } from './paint.mjs';

/**
 * SVG applies the list from right to left: the body is scaled, then turned about its own 0, 0,
 * then moved. So `x` and `y` stay in the caller's units whatever the scale.
 */
const at = (x, y, scale, body, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''} scale(${scale})">${body}</g>`;
export const place = at;

/**
 * `cake` reads entries 0 to 4 by number, so a list of fewer than five would leave some of its
 * fills undefined.
 */
export const party = ['#FFC53D', '#FF7A59', '#5DC8FF', '#9A7BFF', '#45D08A', '#FF8DB8'];
export const skin = '#FFD9BC';

/** The group's mark: two peaks over a band of mist. */
export const mark = (x, y, size, paint) =>
  at(
    x,
    y,
    size / 48,
    path('M3 35L17.5 11.5 25 23.4l4.6-6.9L45 35z', paint) +
      path('M17.5 11.5L25 23.4 20.6 30l-4-5.2z', '#fff', 'opacity=".38"') +
      line('M7 40q10 1.4 20 0M32 40.7q4.5-.8 9 0', paint, 3),
  );

/** Head and shoulders in a square of 80 units. */
export function person(
  x,
  y,
  size,
  { shirt = '#3B8BFF', hair = '#38404F', long = false, suit = false, face = true } = {},
) {
  const top = long
    ? 'M23.5 32c-2-14 6-21 16.5-21s18.5 7 16.5 21c-1.5-6-4-9-7-11-6 5-16 5-21 4-2 2-4 4-5 7z'
    : 'M24 29c-2-12 6-18 16-18 11 0 18 7 16 18-1.5-4-3-6-6-8-7 1.5-14 1-20-1-3 2-5 5-6 9z';
  // Painted first, so that head and shoulders cover its middle. `hair` has to be a six-digit hex
  // colour, because `tint` cuts it into pairs: '#fff' would give NaN for blue.
  const behind = long
    ? path('M22 34c-2-16 6-23 18-23s20 7 18 23c-.5 9 1 15 4 19H18c3-4 4.5-10 4-19z', tint(hair, 0.08))
    : '';
  const dress = suit
    ? path('M33 56l7 9 7-9 3 2-6 22h-8l-6-22z', '#fff') + path('M38 64h4l2 16h-8z', '#E4475B')
    : path('M32 55.500a8.5 8.5 0 0 0 16 0z', skin);
  const look = face
    ? circle(34.5, 32.5, 1.5, hair) + circle(45.5, 32.5, 1.5, hair) + line('M36.5 39q3.5 2.8 7 0', hair, 1.5)
    : '';
  // Neck and dress lie over the shirt, and the head over the neck. Both head groups move down by
  // the same 4.5; a change to only one would part the long hair from the face.
  return at(
    x,
    y,
    size / 80,
    `<g transform="translate(0 4.5)">${behind}</g>${path('M7 80c0-16 13-25 33-25s33 9 33 25z', shirt)}${box(33.5, 44, 13, 16, 6, tint(skin, -0.08))}${dress}
    <g transform="translate(0 4.5)"><ellipse cx="40" cy="31" rx="14.5" ry="16" fill="${skin}"/>${path(top, hair)}${look}</g>`,
  );
}

export const cloud = (x, y, scale, fill = '#fff', opacity = 1) =>
  at(
    x,
    y,
    scale,
    path('M12 30a10 10 0 0 1 0-20 15 15 0 0 1 28-3 12 12 0 0 1 12 23z', fill, `opacity="${opacity}"`),
  );

/**
 * `x` and `y` mark the foot of the trunk; the tree grows upwards from there, 52 units at scale 1.
 */
export const tree = (x, y, scale, green = '#4FC08D') =>
  at(
    x,
    y,
    scale,
    line('M0 0v-16', '#B58863', 3) +
      path('M0-52c11 0 15 12 15 21S8-14 0-14s-15-8-15-17 4-21 15-21z', green) +
      line('M0-16v-18M0-24l5-5', tint(green, -0.18), 1.5),
  );

export const pine = (x, y, scale, green = '#3FA27B') =>
  at(x, y, scale, line('M0 0v-18', '#94745A', 3) + path('M0-46l11 17h-6l9 13h-28l9-13h-6z', green));

/** Ridges of peaks across a width, one behind the other, that fade into mist. */
export function peaks(width, base, height, paints, seed = 7) {
  // The seed must not be 0: the dice multiplies its state, so it would stay at 0 and each roll
  // would return its lower bound.
  const roll = dice(seed);
  return paints
    .map((paint, row) => {
      // The first paint is the highest ridge and lies at the back. The factors run 1, 0.73, 0.46,
      // 0.19; a fifth row would turn negative and hang below the base.
      const rise = height * (1 - row * 0.27);
      let x = -roll(10, 60);
      let d = `M${x} ${base}`;
      // `height` must be above 0, as each step to the right is a multiple of it; with 0 the loop
      // would never end.
      while (x < width) {
        const half = roll(34, 62) * (height / 90);
        const top = base - rise * roll(0.55, 1);
        // The curve begins 5 units under the top and bends around a point 3 units above it, which
        // rounds the tip.
        d += `L${(x + half * 0.92).toFixed(1)} ${(top + 5).toFixed(1)}q${(half * 0.08).toFixed(1)}-8 ${(half * 0.18).toFixed(1)} 1`;
        x += half * roll(1.5, 1.9);
        // A valley reaches at most 0.36 of the rise and a tip at least 0.55, so the two can't
        // swap.
        d += `L${x.toFixed(1)} ${(base - rise * roll(0.12, 0.36)).toFixed(1)}`;
      }
      return path(`${d}L${width + 90} ${base}z`, paint);
    })
    .join('');
}

/** A row of houses with lit windows. */
export function houses(width, base, height, paint, { seed = 3, windows = '', from = 0, gap = 4 } = {}) {
  const roll = dice(seed);
  let x = from - roll(0, 14);
  let body = '';
  while (x < from + width) {
    const wide = Math.round(roll(20, 36));
    const tall = Math.round(height * roll(0.35, 1));
    const top = base - tall;
    // Gives 0 to 3: 1 is a slanted roof, 2 a mast, and the other two stay flat.
    const kind = Math.floor(roll(0, 4));
    if (kind === 1) body += path(`M${x.toFixed(1)} ${top + 1}l${wide} -9v9z`, paint);
    if (kind === 2) body += line(`M${(x + wide / 2).toFixed(1)} ${top}v-9`, paint, 2);
    body += box(x.toFixed(1), top, wide, tall + 1, 2, paint);
    // Each window takes a roll, so the same seed gives a different row of houses with windows than
    // without. A house 20 wide gets two columns, at 5 and 13 from its left side.
    if (windows)
      for (let y = top + 7; y < base - 7; y += 9)
        for (let w = x + 5; w < x + wide - 6; w += 8)
          if (roll(0, 1) < 0.72) body += box(w.toFixed(1), y, 3.5, 4.5, 0.8, windows);
    x += wide + gap;
  }
  return body;
}

export function confetti(seed, count, width, height, paints = party, size = 1) {
  const roll = dice(seed);
  return Array.from({ length: count }, () => {
    // A roll never reaches its upper bound, so the rounded-down index stays inside `paints`.
    const [x, y, paint] = [
      roll(0, width).toFixed(1),
      roll(0, height).toFixed(1),
      paints[Math.floor(roll(0, paints.length))],
    ];
    // Whatever its kind, a piece takes five rolls in all, so a higher `count` keeps the earlier
    // pieces where they were.
    const kind = roll(0, 3);
    if (kind < 1) return circle(x, y, (roll(1.4, 2.8) * size).toFixed(1), paint);
    if (kind < 2)
      return box(
        x,
        y,
        (3 * size).toFixed(1),
        (7 * size).toFixed(1),
        1,
        paint,
        `transform="rotate(${Math.round(roll(0, 180))} ${x} ${y})"`,
      );
    return line(
      `M${x} ${y}q${3 * size}-4 ${6 * size} 0t${6 * size} 0`,
      paint,
      1.8 * size,
      `transform="rotate(${Math.round(roll(0, 180))} ${x} ${y})"`,
    );
  }).join('');
}

export function stars(seed, count, width, height, paints = ['#fff']) {
  const roll = dice(seed);
  return Array.from({ length: count }, (_, n) =>
    circle(
      roll(0, width).toFixed(1),
      roll(0, height).toFixed(1),
      roll(0.5, 1.5).toFixed(1),
      paints[n % paints.length],
    ),
  ).join('');
}

/**
 * `x` and `y` are the middle of the balloon, and at scale 1 the string ends 102 units below it.
 */
export const balloon = (x, y, scale, paint) =>
  at(
    x,
    y,
    scale,
    line('M0 34q-7 18 2 34t-2 34', '#fff', 1.2, 'opacity=".75"') +
      `<ellipse cx="0" cy="0" rx="24" ry="30" fill="${paint}"/>` +
      path('M-5 34l5-6 5 6z', tint(paint, -0.12)) +
      `<ellipse cx="-9" cy="-11" rx="4.5" ry="8" fill="#fff" opacity=".5" transform="rotate(20 -9 -11)"/>`,
  );

export const gift = (x, y, scale, paper, ribbon) =>
  at(
    x,
    y,
    scale,
    box(-24, -34, 48, 34, 3, paper) +
      box(-27, -44, 54, 13, 3, tint(paper, 0.16)) +
      box(-5, -44, 10, 44, 0, ribbon) +
      line('M0-45c-16-18-26-2-1 0M0-45c16-18 26-2 1 0', ribbon, 4.5),
  );

/** Two tiers with candles; stands on its base line. */
export const cake = (x, y, scale, cream = '#FFF6EA', icing = '#FF8FA9') =>
  at(
    x,
    y,
    scale,
    `<ellipse cx="0" cy="0" rx="82" ry="9" fill="#fff" opacity=".75"/>
    ${box(-62, -50, 124, 50, 8, cream)}${path('M-62-42c0-7 3-10 8-10H54c5 0 8 3 8 10v8q-8 12-15.5 0-7.5 12-15.5 0-7.5 12-15.5 0-7.5 12-15.5 0-8 12-15.5 0-8 12-15.5 0-7.5 12-15.5 0-7.5 10-15.5 0z', icing)}
    ${box(-40, -90, 80, 40, 7, tint(cream, -0.02))}${path('M-40-82c0-6 3-8 7-8h66c4 0 7 2 7 8v6q-6.5 10-13.5 0-6.5 10-13.5 0-6.5 10-13.5 0-6.5 10-13.5 0-6.5 10-13.5 0-6 9-13.5 0z', tint(icing, 0.18))}
    ${[-22, 0, 22].map((c, n) => box(c - 2.5, -112, 5, 22, 2, party[n + 2]) + path(`M${c}-127c6 7 4 12 0 12s-6-5 0-12z`, '#FFB52E') + path(`M${c}-121c2.5 3 2 6 0 6s-2.5-3 0-6z`, '#FFF0B8')).join('')}
    ${[-44, -22, 0, 22, 44].map((c, n) => circle(c, -14, 4, party[n], 'opacity=".85"')).join('')}`,
  );

/** Flags on a string between two points of the same height. */
export const bunting = (x, y, width, sag, paints = party) => {
  const flags = Math.round(width / 26);
  // The height of the string's curve at a share of its width. Its control point hangs at twice
  // `sag`, so the curve itself reaches `sag` in the middle: with a sag of 20, part 0.5 lies 20
  // down and part 0.25 lies 15 down.
  const drop = (part) => y + sag * 4 * part * (1 - part);
  return (
    line(`M${x} ${y}Q${x + width / 2} ${y + sag * 2} ${x + width} ${y}`, '#fff', 1.5, 'opacity=".8"') +
    Array.from({ length: flags }, (_, n) => {
      const part = (n + 0.5) / flags;
      // Half of the flag's 16 units to the left, so that the flag is centred on its part of the
      // string.
      const left = x + width * part - 8;
      return path(`M${left.toFixed(1)} ${drop(part).toFixed(1)}h16l-8 17z`, paints[n % paints.length]);
    }).join('')
  );
};

export const blossom = (x, y, scale, paint = '#FF9FBC') =>
  at(
    x,
    y,
    scale,
    [0, 72, 144, 216, 288]
      .map(
        (turn) => `<ellipse cx="0" cy="-6.5" rx="4.6" ry="6.5" fill="${paint}" transform="rotate(${turn})"/>`,
      )
      .join('') + circle(0, 0, 2.6, '#FFE08A'),
  );

/** A sheet of paper with a heading and lines of writing. */
export const sheet = (x, y, width, height, turn = 0, edge = '#C9DBF0') =>
  `<g transform="rotate(${turn} ${x + width / 2} ${y + height / 2})">${box(x, y, width, height, 6, '#fff', `stroke="${edge}" stroke-width="1.4"`)}
  ${box(x + 10, y + 12, width * 0.45, 5, 2.5, '#A9CBF5')}${[24, 33, 42, 51]
    .filter((down) => down < height - 8)
    .map((down, n) => box(x + 10, y + down, (width - 20) * [1, 0.86, 1, 0.55][n], 3.6, 1.8, '#E2ECF7'))
    .join('')}</g>`;

/** A phone with a title bar; what it shows begins at 0, 0 and is 100 units wide. */
export const phone = (x, y, width, height, screen, bar = '#fff') => {
  const scale = width / 112;
  // The height before scaling, so that the phone ends up `height` tall: 56 by 120 gives a scale of
  // 0.5 and 240 units here.
  const tall = height / scale;
  // The screen is painted over the title bar, so its first 26 units share that space, and the dark
  // notch comes last and covers both.
  return at(
    x,
    y,
    scale,
    `${box(0, 0, 112, tall, 15, '#27313F')}<clipPath id="glass">${box(6, 6, 100, tall - 12, 10, '#fff')}</clipPath><g clip-path="url(#glass)">${box(6, 6, 100, tall - 12, 0, '#F4F6F9')}${box(6, 6, 100, 26, 0, bar)}<g transform="translate(6 6)">${screen}</g></g>${box(41, 9, 30, 5, 2.5, '#27313F')}`,
  );
};

/**
 * Names are looked up here first, so 'navy' gives the palette's blue and not the one CSS knows;
 * anything else passes through as it is.
 */
export const ink = (colour) => colours[colour] ?? colour;
