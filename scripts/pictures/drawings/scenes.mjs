/*
 * Draws the larger illustrations as SVG text: small scenes on a shared landscape, portraits,
 * samples of face pictures, guides and placeholders. `scene` picks a function from `scenes`, runs
 * it and lets `ground` set the result in front of sky, clouds and trees; the other entries build a
 * whole picture by themselves. Shapes are painted in the order they are joined, so masks, badges
 * and ticks come after what they cover. Gradients, clips and filters are found by id, so an id may
 * stand for one thing only within a picture, and `ground` already takes `air`.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, gradient, line, path, svg, tint } from '../paint.mjs';
import { cloud, confetti, person, pine, place, sheet, skin } from '../parts.mjs';

const ground = (more = '') =>
  `${gradient('air', '#DDEBFC', '#F3F8FE')}${path('M34 92c-12-40 14-70 58-72 20-1 34-8 52 6 26 20 36 44 22 68-8 14-26 20-66 20s-58-4-66-22z', 'url(#air)')}
  <ellipse cx="100" cy="124" rx="80" ry="9" fill="#E6EEF8"/>${cloud(18, 26, 0.62, '#fff')}${cloud(146, 18, 0.5, '#fff')}
  ${pine(32, 122, 0.62, '#B6D8F2')}${pine(172, 124, 0.48, '#C5E0F5')}${more}`;

/**
 * `x` and `y` are the centre of the glass. The handle starts 11.5 to the right and 11.5 down,
 * about 16.3 from the centre, which is within the rim (12.8 to 17.2), so no gap shows between
 * them.
 */
const lens = (x, y) =>
  `${circle(x, y, 15, '#EAF4FF', 'opacity=".92"')}${circle(x, y, 15, 'none', 'stroke="#2F8CFF" stroke-width="4.4"')}${line(`M${x + 11.5} ${y + 11.5}l11 11`, '#2F8CFF', 6.4)}${line(`M${x - 7} ${y - 2}q1-6 7-7`, '#fff', 2.4)}`;

/**
 * The coloured strip ends at y 51, so `inside` has the room from there down to the lower edge at
 * 108.
 */
const screen = (inside) =>
  `${box(52, 36, 96, 72, 8, '#fff', 'stroke="#BBD3EF" stroke-width="1.6"')}${path('M52 51v-7a8 8 0 0 1 8-8h80a8 8 0 0 1 8 8v7z', '#7FB6F7')}${[61, 69, 77].map((x) => circle(x, 43.5, 2.3, '#fff')).join('')}${inside}`;

/**
 * The control point of the mouth lies 8 above its ends, which turns the corners down.
 */
const sadFace = (x, y) =>
  circle(x - 13, y, 3, '#5D86B8') +
  circle(x + 13, y, 3, '#5D86B8') +
  line(`M${x - 9} ${y + 15}q9-8 18 0`, '#5D86B8', 3.2);

const scenes = {
  empty: () => `${sheet(58, 38, 56, 72, -10)}${sheet(80, 30, 60, 82, 5)}${lens(136, 94)}`,
  /** An open box with nothing in it. */
  blank: () =>
    `${path('M58 70l42 12 42-12v38l-42 14-42-14z', '#9CC6F8')}${path('M100 82l42-12v38l-42 14z', '#7FB1EF')}${path('M58 70l42-12 42 12-42 12z', '#E4F0FE')}${path('M58 70l-12-13 43-12 11 13z', '#BFDCFB')}${path('M142 70l12-13-43-12-11 13z', '#AED1F9')}${line('M88 38q-8-8 0-14M102 34q8-9 0-18M116 40q6-6 1-12', '#A9C9EE', 2.6, 'stroke-dasharray="1 6"')}`,
  offline: () =>
    `${cloud(44, 30, 1.75, '#8FC0F9')}${line('M78 68l44-30', '#fff', 0)}${line('M100 84v10M100 112v12', '#8FB7E6', 4)}${path('M90 94h20v6a10 10 0 0 1-20 0z', '#5F9AE4')}${line('M95 94v-7M105 94v-7', '#5F9AE4', 4)}${line('M86 104l-8 4M114 104l8 4M88 112l-5 6M112 112l5 6', '#FFB347', 3)}${line('M92 52l16 16M108 52l-16 16', '#fff', 5)}`,
  // The bars all stand on y 112, as each top is 112 less the height. Only the first one, n = 0, is
  // blue, like a weak signal.
  slow: () =>
    `${[15, 28, 43, 60].map((tall, n) => box(62 + n * 17, 112 - tall, 12, tall, 3.5, n ? '#C3DAF5' : '#4C9BF8')).join('')}${path('M122 116q-2-17 15-17 14 0 15 13l-2 4z', '#6CC48F')}${line('M126 112q10-6 20 0M137 99v12', '#4DA874', 1.8)}${path('M150 113q1-9 8-10 6 1 5 7-2 5-9 6z', '#A9DDB4')}${circle(159, 107, 1.2, '#35584A')}${line('M127 117v4M146 117v4', '#A9DDB4', 4)}`,
  // The upright stroke of .1 is there for its width: it makes the dot of the exclamation mark.
  lost: () =>
    `${screen(sadFace(100, 70))}${path('M150 64l17 30h-34z', '#FFC24D', 'stroke="#FFC24D" stroke-width="6" stroke-linejoin="round"')}${line('M150 75v9M150 90v.1', '#fff', 3.6)}`,
  /** A machine being mended. */
  broken: () =>
    `${screen(`${line('M66 68h40M66 79h28M66 90h34', '#DCE8F5', 5)}`)}${place(116, 58, 2.1, `<g transform="rotate(-8 12 12)">${glyph('tool!', { colour: '#2F8CFF' })}</g>`)}`,
  // The figure starts at 66 with size 68, more than the 64-wide frame at 68 holds, so the clip
  // cuts it to the frame. The lens stands outside the clipped group and may overlap the edge.
  nobody: () =>
    `${box(60, 34, 80, 78, 10, '#fff', 'stroke="#BBD3EF" stroke-width="1.6"')}<clipPath id="frame">${box(68, 42, 64, 62, 6, '#fff')}</clipPath><g clip-path="url(#frame)">${box(68, 42, 64, 62, 0, '#E9F2FD')}${person(66, 44, 68, { shirt: '#8FBEF6', hair: '#A6BEDB', face: false })}</g>${lens(138, 96)}`,
  // The white disc has radius 48 and the clip 44, which leaves a white ring of 4 around the face.
  registered: () =>
    `<clipPath id="face">${circle(100, 72, 44, '#fff')}</clipPath>${circle(100, 72, 48, '#fff')}<g clip-path="url(#face)">${box(50, 20, 100, 100, 0, '#D4E8FF')}${person(58, 34, 84, { shirt: '#2F8CFF', suit: true })}</g>${line('M52 44V28h16M148 44V28h-16M52 100v16h16M148 100v16h-16', '#2F8CFF', 4)}${circle(140, 104, 15, '#1DBF73', 'stroke="#fff" stroke-width="3.5"')}${line('M133 104.5l5 5 9-10', '#fff', 3.4)}${confetti(5, 12, 200, 40)}`,
  silent: () =>
    `${path('M62 40h58a10 10 0 0 1 10 10v30a10 10 0 0 1-10 10H88l-14 13V90H62a10 10 0 0 1-10-10V50a10 10 0 0 1 10-10z', '#fff', 'stroke="#BBD3EF" stroke-width="1.6"')}${line('M66 58h50M66 70h34', '#DCE8F5', 5)}${path('M120 72h26a8 8 0 0 1 8 8v18a8 8 0 0 1-8 8h-4v10l-11-10h-11a8 8 0 0 1-8-8V80a8 8 0 0 1 8-8z', '#7FB6F7')}${[124, 133, 142].map((x) => circle(x, 89, 2.8, '#fff')).join('')}`,
};

/**
 * Two colours for the ground, then one for head and shoulders. `masked` is also the name that
 * makes `portrait` add the hat and the mask, so renaming that key means changing the test there.
 */
const portraits = {
  round: ['#D3E6FC', '#B4D3F8', '#FFFFFF'],
  plain: ['#DCE4EE', '#C3CFDD', '#FFFFFF'],
  '': ['#C9E0FB', '#A2C8F6', '#FFFFFF'],
  masked: ['#DFE4EB', '#C7CFDA', '#FFFFFF'],
};

export default {
  scene: (which) => svg(200, 140, ground(scenes[which]())),

  /** Fills its square, so that it can be cut to a circle. */
  portrait: (which) => {
    const [from, to, body] = portraits[which];
    const mask =
      which === 'masked'
        ? `<ellipse cx="40" cy="22.5" rx="25" ry="4.6" fill="#7A8798"/>${path('M26 21q1-13 7-13 4 0 7 2 3-2 7-2 6 0 7 13-14 5-28 0z', '#8E9BAB')}${path('M25 30h30q1 11-7 11-6 0-8-6-2 6-8 6-8 0-7-11z', '#5F6D7E')}`
        : '';
    // The shoulders reach down to 84, past the edge at 80, so that no ground shows beneath them.
    return svg(
      80,
      80,
      `${gradient('air', from, to)}${box(0, 0, 80, 80, 0, 'url(#air)')}${path('M8 84c0-19 14-28 32-28s32 9 32 28z', body)}<ellipse cx="40" cy="34" rx="15" ry="16.5" fill="${body}"/>${mask}`,
    );
  },

  circleFace: () =>
    svg(
      80,
      80,
      `${gradient('air', '#FFE3EE', '#FFC6DA')}${box(0, 0, 80, 80, 0, 'url(#air)')}${glyph('peaks', { x: 18, y: 18, size: 44, colour: 'white' })}`,
    ),

  faceSample: (which) => {
    // Shared by the samples that show the usual figure; `undressed` passes a look of its own, with
    // the shirt in the colour of skin.
    const look = { shirt: '#3D6FD9', suit: which !== 'undressed' };
    // A table of functions, so only the chosen sample is built; a name that is not in it fails at
    // the call.
    const body = {
      good: () => person(8, 16, 84, look),
      scenery: () =>
        `${circle(74, 26, 9, '#FFD66B')}${path('M0 84l30-40 22 26 16-18 32 36v12H0z', '#7FC6A4')}${path('M0 92l22-20 30 20 24-14 24 16v6H0z', '#56AE87')}`,
      hidden: () =>
        `${person(8, 16, 84, look)}${path('M35 57q15-5 30 0 0 16-15 18-15-2-15-18z', '#8FD6DF')}${box(36, 47, 12.5, 8.5, 3.5, '#27313F')}${box(51.5, 47, 12.5, 8.5, 3.5, '#27313F')}${line('M48 50h4', '#27313F', 1.6)}`,
      // The blur spreads past the figure, and the clip around `body` cuts it off at the rounded
      // edge of the card.
      blurred: () =>
        `<filter id="haze"><feGaussianBlur stdDeviation="4"/></filter><g filter="url(#haze)">${person(8, 16, 84, look)}</g>`,
      undressed: () =>
        `${person(8, 16, 84, { shirt: skin })}${path('M33 77q-1 7 2 9h30q3-2 2-9l6 2 4 21H23l4-21z', '#fff', 'stroke="#D5E0EC" stroke-width="1.2"')}`,
    }[which]();
    return svg(
      100,
      100,
      `<clipPath id="frame">${box(0, 0, 100, 100, 10, '#fff')}</clipPath><g clip-path="url(#frame)">${box(0, 0, 100, 100, 0, which === 'good' ? '#DCEBFD' : '#EAF0F6')}${body}</g>`,
    );
  },

  /** What a picture leaves room for until it has loaded; an icon says what will be there. */
  landscape: (_, [width, height, icon]) => {
    // Turned into numbers before any sum. Both must be above zero, because the paths below write a
    // minus sign straight before some lengths made from them.
    const [w, h] = [Number(width), Number(height)];
    // The mountains follow the tighter side: 300 by 200 gives the smaller of 186 and 180, so 180,
    // while a strip of 400 by 100 gives 90.
    const size = Math.min(w * 0.62, h * 0.9);
    // With a height of 200 the disc has radius 34 and the icon a size of 40, moved back by 20 to
    // sit in the middle. Without an icon nothing is added.
    const middle = icon
      ? circle(w / 2, h / 2, h * 0.17, '#fff', 'opacity=".85"') +
        glyph(icon, { x: w / 2 - h * 0.1, y: h / 2 - h * 0.1, size: h * 0.2, colour: '#8FB0D4' })
      : '';
    const tall = h * 0.52;
    return svg(
      w,
      h,
      `${gradient('air', '#EAF2FB', '#DCE8F6')}${box(0, 0, w, h, 0, 'url(#air)')}${circle(w / 2 + size * 0.3, h * 0.3, size * 0.09, '#fff', 'opacity=".9"')}
      ${path(`M${w / 2 - size * 0.95} ${h}L${w / 2 - size * 0.22} ${h - tall}q${size * 0.03}-5 ${size * 0.06} 0L${w / 2 + size * 0.6} ${h}z`, '#C4D7EE')}
      ${path(`M${w / 2 - size * 0.2} ${h}L${w / 2 + size * 0.27} ${h - tall * 0.68}q${size * 0.03}-4 ${size * 0.06} 0L${w / 2 + size * 0.95} ${h}z`, '#B2CAE7')}
      ${path(`M0 ${h}v-${h * 0.1}q${w * 0.25}-${h * 0.1} ${w * 0.5} 0t${w * 0.5}-${h * 0.02}V${h}z`, '#CFDFF2')}${middle}`,
      w > 200 ? 2 : 3,
    );
  },

  floorPlan: () =>
    svg(
      160,
      120,
      `${box(0, 0, 160, 120, 0, '#EAF1F9')}<g fill="#fff" stroke="#A9C2DF" stroke-width="3">${box(28, 20, 104, 80, 2, '#fff')}</g>${line('M28 60h28M70 60h14M84 20v26M84 60v40M108 70h24M84 70h12', '#A9C2DF', 3)}${line('M56 60a14 14 0 0 1 14-14v14M84 46a10 10 0 0 0 10 0', '#C7D8EB', 1.6)}${box(36, 28, 18, 14, 2, '#DCE8F5')}${box(100, 28, 22, 12, 2, '#DCE8F5')}${box(36, 78, 30, 14, 2, '#DCE8F5')}${circle(116, 86, 6, '#DCE8F5')}`,
    ),

  addPicture: () =>
    svg(
      80,
      80,
      `<rect x="1" y="1" width="78" height="78" rx="6" fill="#7A9CC8" fill-opacity=".06" stroke="#C3CEDB" stroke-width="1.4" stroke-dasharray="5 4"/>${glyph('camera-plus', { x: 25, y: 25, size: 30, colour: 'gray', width: 1.4 })}`,
    ),

  /** How to hold the phone: the face in its frame, and what to heed. */
  faceGuide: () => {
    // Three discs stand 76 apart, at 64, 140 and 216, so the row has its middle under the face. A
    // fourth would fall outside the width of 280.
    const advice = [
      ['sun', '#FFB020'],
      ['eyeglass-off', '#2F8CFF'],
      ['mood-smile', '#1DBF73'],
    ];
    return svg(
      280,
      300,
      `${gradient('air', '#DCEBFD', '#F2F8FF')}${circle(140, 112, 108, 'url(#air)')}${circle(140, 112, 86, '#fff')}<clipPath id="face">${circle(140, 112, 80, '#fff')}</clipPath><g clip-path="url(#face)">${box(60, 30, 160, 166, 0, '#CFE4FD')}${person(66, 44, 148, { shirt: '#2F8CFF', suit: true })}</g>
      ${line('M44 66V34a12 12 0 0 1 12-12h32M236 66V34a12 12 0 0 0-12-12h-32M44 158v32a12 12 0 0 0 12 12h32M236 158v32a12 12 0 0 1-12 12h-32', '#2F8CFF', 6)}${line('M70 112h140', '#2F8CFF', 2.5, 'opacity=".55" stroke-dasharray="2 8"')}
      ${advice.map(([icon, ink], n) => circle(64 + n * 76, 262, 26, tint(ink, 0.86)) + glyph(icon, { x: 50 + n * 76, y: 248, size: 28, colour: ink })).join('')}`,
      2,
    );
  },

  /** Turns around the face while it is looked for. */
  faceRing: () =>
    svg(
      280,
      280,
      `${circle(140, 140, 134, 'none', 'stroke="#D6E7FB" stroke-width="6"')}${line('M140 6a134 134 0 0 1 134 134', '#0080FF', 6)}${line('M140 274A134 134 0 0 1 6 140', '#66B3FF', 6)}${circle(274, 140, 6, '#0080FF')}${circle(6, 140, 6, '#66B3FF')}`,
      2,
    ),
};
