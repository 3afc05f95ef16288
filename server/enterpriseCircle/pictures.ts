/*
 * Builds flat vector scenes as SVG text, without image files or a canvas. Small helpers each
 * return the markup of one shape, and larger ones put these together into trees, window grids and
 * running figures. The scenes are joined from such pieces once, while the module loads, and rest
 * in a table by name. A caller takes the list of names and asks for one picture at a time, which
 * wraps the stored parts in a root element of the right size. Nothing is random: all variation
 * comes from remainders of the running index, so the same name gives the same text again.
 */
import { repeat } from '../drawing';

/** What colleagues have photographed, drawn: width, height and the drawing itself. */
type Drawing = [width: number, height: number, parts: string];

/**
 * `x` and `y` are the upper left corner. `rest` goes into the tag as written, so it has to be
 * whole attributes with their quotes, such as `rx="18"` for round corners.
 */
const box = (x: number, y: number, width: number, height: number, fill: string, rest = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${rest}/>`;
/**
 * Here `x` and `y` are the centre, unlike in `box`. With the fill `url(#l)` the circle becomes a
 * soft light that fades to nothing at its rim; it works only in a drawing that has `ground`, where
 * that gradient is defined.
 */
const dot = (x: number, y: number, r: number, fill: string, rest = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${rest}/>`;
/**
 * One `d` may hold several closed outlines. In `cat`, `M412 510l-8-118 92 62z` starts at (412,
 * 510), goes on to (404, 392) and (496, 454) and closes to a triangle; the second half of the same
 * string draws its mirror image. Small letters move relative to the point before, so changing the
 * first `M` shifts the whole outline that follows it.
 */
const path = (d: string, fill: string, rest = '') => `<path d="${d}" fill="${fill}" ${rest}/>`;
/**
 * Has to stand first among the parts, because its opaque rectangle would cover whatever was
 * painted before. It also defines the two gradients: `g` runs from top to bottom, `l` from the
 * middle outwards. The rectangle is 1200 by 1200, the largest width and height in use, so that it
 * fills each format. In a scene 900 high the lower quarter is cut off, and the bottom edge shows a
 * colour three quarters of the way to `bottom`. The ids are the same in each drawing, so two
 * drawings placed inline in one page would clash.
 */
const ground = (top: string, bottom: string) =>
  `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient><radialGradient id="l"><stop stop-color="#fff" stop-opacity=".75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><rect width="1200" height="1200" fill="url(#g)"/>`;
/**
 * `x` and `y` mark the foot of the trunk, and all measures grow with `size`. The crown reaches
 * 0.78 + 0.3 = 1.08 of the size above the foot and 0.2 + 0.22 = 0.42 to either side. For
 * `tree(455, 1010, 330)` the trunk is 33 wide and begins at 1010 - 198 = 812, while the top leaves
 * are centred near 753. The trunk comes first so that the leaves hide its upper end.
 */
const tree = (x: number, y: number, size: number, leaves = '#4F8F5B') =>
  box(x - size * 0.05, y - size * 0.6, size * 0.1, size * 0.6, '#7A5B40') +
  dot(x, y - size * 0.78, size * 0.3, leaves) +
  dot(x - size * 0.2, y - size * 0.6, size * 0.22, leaves) +
  dot(x + size * 0.2, y - size * 0.6, size * 0.22, leaves);
/**
 * Fills a grid row by row: the remainder of `at` by `columns` is the column, the whole quotient
 * the row. Windows stand one `step` apart across and 1.3 steps down. The remainder by 5 decides
 * which are lit: with four columns the first row gives 0, 2, 4, 1, so its first and last windows
 * are lit, and the second gives 1, 3, 0, 2, so its first and third are. The row's own term matters
 * with five columns, where 7 times a whole row is a multiple of 5 and all rows would otherwise
 * look alike.
 */
const windows = (
  x: number,
  y: number,
  columns: number,
  rows: number,
  step: number,
  lit: string,
  dark: string,
) =>
  repeat(columns * rows, (at) =>
    box(
      x + (at % columns) * step,
      y + Math.floor(at / columns) * step * 1.3,
      step * 0.55,
      step * 0.75,
      (at * 7 + Math.floor(at / columns) * 3) % 5 < 2 ? lit : dark,
    ),
  );
/**
 * A figure of fixed size, placed by a point near its feet. For `runner(420, 800, …)` the head is
 * centred at 650, the coat spans 676 to 746, and the lower foot ends at 822, so `y` is not quite
 * the lowest point. Arms and legs are four open lines in one stroked path, drawn last so that they
 * lie over the coat. A bigger or smaller runner would need all these offsets scaled.
 */
const runner = (x: number, y: number, coat: string) =>
  dot(x, y - 150, 22, '#E8B994') +
  path(`M${x - 20} ${y - 124}h40l12 70h-56z`, coat) +
  `<path d="M${x - 12} ${y - 56}l-34 34-30-12M${x + 14} ${y - 56}l22 38-8 40M${x + 16} ${y - 112}l34 26 22-22M${x - 16} ${y - 112}l-32 30-24-18" stroke="#3B4252" stroke-width="13" stroke-linecap="round" stroke-linejoin="round" fill="none"/>`;

/**
 * The order of the parts is the order of painting: backdrop first, nearest things last. Terms like
 * `(at * 83) % 210` scatter heights in a fixed way, and where two layers belong together the same
 * term is repeated. In `dusk` the fourth tower has `at` = 3, so 249 % 210 = 39; its top is at 560
 * - 39 = 521 and its windows start at 580 - 39 = 541, 20 below. Change such a term in one layer
 * only, and the windows leave their towers.
 */
const drawings: Record<string, Drawing> = {
  dusk: [
    1200,
    900,
    ground('#2F3A73', '#FF9E6B') +
      dot(820, 600, 260, 'url(#l)') +
      dot(820, 610, 62, '#FFE7B0') +
      repeat(5, (at) =>
        path(
          `M${-80 + at * 260} ${200 + at * 46}q150-60 330 0t300 10q-240 46-630-10z`,
          '#FFC6A1',
          'opacity=".35"',
        ),
      ) +
      repeat(9, (at) =>
        box(at * 140 - 10, 560 - ((at * 83) % 210), 118, 400, at % 2 ? '#26305C' : '#303C6E'),
      ) +
      repeat(9, (at) => windows(at * 140 + 6, 580 - ((at * 83) % 210), 4, 8, 24, '#FFD88A', '#3E4A80')) +
      box(0, 800, 1200, 100, '#1C2447'),
  ],
  lake: [
    1200,
    900,
    ground('#BFE0F2', '#F6F3E4') +
      path('M0 430q180-170 360-60t330-90 300 70 210-40v200H0z', '#8FB6C9') +
      path('M0 470q240-100 480-20t420-30 300 30v120H0z', '#5F94A0') +
      box(0, 540, 1200, 360, '#7DB7C8') +
      repeat(16, (at) =>
        path(
          `M${(at * 173) % 1150} ${570 + at * 19}h${60 + ((at * 37) % 110)}v4h-${60 + ((at * 37) % 110)}z`,
          '#D9F0F4',
          'opacity=".7"',
        ),
      ) +
      path('M420 690h280q-30 54-90 54H510q-60 0-90-54z', '#7A4B32') +
      path('M470 690v-70q90-50 180 0v70z', '#E9D9B8') +
      path('M0 900V760q160-30 260 140z', '#3F6F52') +
      repeat(
        9,
        (at) =>
          `<path d="M${30 + at * 26} 900q${at % 2 ? 20 : -14}-90 4-170" stroke="#6E9B5B" stroke-width="6" fill="none"/>`,
      ),
  ],
  ride: [
    900,
    1200,
    ground('#9FD3F0', '#FDF3D8') +
      path('M0 560q220-180 450-50t450-40v760H0z', '#9CC48D') +
      path('M330 1200Q420 800 620 640l40 8Q640 860 760 1200z', '#6D7582') +
      path('M520 1200q20-300 118-552l6 2Q600 880 566 1200z', '#F7F7F2') +
      repeat(5, (at) => tree(90 + at * 52, 1090 - at * 96, 250 - at * 36)) +
      '<g fill="none" stroke="#2D3340" stroke-width="13"><circle cx="560" cy="1010" r="74"/><circle cx="760" cy="1010" r="74"/><path d="M560 1010l66-110h92l42 110M626 900l40 110 52-110M610 880h40M718 900l-8-44h40"/></g>' +
      path('M610 790l90-16 26 84-40 14-26-40-34 60-30-14z', '#E4573D') +
      dot(712, 742, 34, '#E8B994') +
      path('M676 738a36 36 0 0 1 72 0z', '#2B6FD6'),
  ],
  bowl: [
    1000,
    1000,
    ground('#E3C9A4', '#C99F6E') +
      repeat(9, (at) => box(0, at * 134, 1200, 3, '#B98C5B')) +
      dot(510, 530, 350, '#8A5A3544') +
      dot(500, 510, 345, '#FBFAF6') +
      dot(500, 510, 290, '#E9E4DA') +
      dot(500, 510, 274, '#A8441F') +
      repeat(17, (at) => {
        // Lays the pieces on a spiral around (500, 510), the centre of the bowl. Each step turns
        // by 2.4 radians, about 137.5 degrees, and moves 11 outwards, from 60 for the first to 60
        // + 16 * 11 = 236 for the last, so the centres stay within the inner disc of radius 274.
        // For `at` = 1 the radius is 71 and the point about (448, 558).
        const [x, y] = [500 + Math.cos(at * 2.4) * (60 + at * 11), 510 + Math.sin(at * 2.4) * (60 + at * 11)];
        // Both rectangles sit in one group, so the light strip turns with its piece. The centre
        // given to `rotate` is needed: without it the turn would be about the picture's corner and
        // throw the pieces out of the bowl. The first piece and every third after it get the
        // darker colour.
        return `<g transform="rotate(${at * 47} ${x} ${y})">${box(x - 46, y - 30, 92, 60, at % 3 ? '#C8622B' : '#8E3414', 'rx="24"')}${box(x - 30, y - 20, 40, 10, '#F0A463', 'rx="5"')}</g>`;
      }) +
      repeat(
        16,
        (at) =>
          `<path d="M${330 + ((at * 97) % 340)} ${330 + ((at * 61) % 350)}l26 8" stroke="#5FA24A" stroke-width="10" stroke-linecap="round"/>`,
      ) +
      '<path d="M900 120L770 930M950 140L830 940" stroke="#5B3320" stroke-width="18" stroke-linecap="round"/>',
  ],
  cat: [
    900,
    1100,
    ground('#DDE6EF', '#B9C6D4') +
      box(0, 760, 900, 340, '#9B7657') +
      box(90, 300, 560, 380, '#2B313B', 'rx="18"') +
      box(112, 322, 516, 336, '#6AA5DC') +
      repeat(8, (at) => box(140, 350 + at * 36, 160 + ((at * 89) % 260), 12, '#E8F2FB', 'rx="6"')) +
      box(330, 680, 80, 90, '#2B313B') +
      box(110, 810, 640, 130, '#EDF0F3', 'rx="16"') +
      repeat(39, (at) =>
        box(130 + (at % 13) * 47, 826 + Math.floor(at / 13) * 34, 38, 26, '#C9D0D8', 'rx="5"'),
      ) +
      path('M430 900c-60-220 40-330 160-340s230 110 190 340z', '#E79A48') +
      path('M770 880q110-40 70-170t30-120q60 190-20 300-50 50-100 20z', '#D98733') +
      dot(520, 560, 122, '#EFA856') +
      path('M412 510l-8-118 92 62zM628 510l8-118-92 62z', '#EFA856') +
      path('M424 476l-4-56 44 30zM616 476l4-56-44 30z', '#F6C9C0') +
      dot(476, 550, 17, '#2E3A2A') +
      dot(566, 550, 17, '#2E3A2A') +
      dot(481, 544, 5, '#fff') +
      dot(571, 544, 5, '#fff') +
      path('M508 590h26l-13 15z', '#C96C62') +
      '<path d="M521 605q-16 24-36 10M521 605q16 24 36 10M440 596l-74-12M440 610l-72 12M602 596l74-12M602 610l72 12" stroke="#8A5A2B" stroke-width="5" fill="none"/>' +
      repeat(
        3,
        (at) =>
          `<path d="M${490 + at * 30} 446v40" stroke="#C9762B" stroke-width="12" stroke-linecap="round"/>`,
      ),
  ],
  site: [
    1200,
    900,
    ground('#A6D0EE', '#F3EFE2') +
      box(300, 230, 420, 600, '#C9BFB0') +
      repeat(9, (at) => box(280, 230 + at * 66, 460, 14, '#9B9184')) +
      repeat(6, (at) => box(300 + at * 80, 230, 14, 600, '#AFA597')) +
      repeat(20, (at) => box(322 + (at % 5) * 80, 520 + Math.floor(at / 5) * 66, 52, 44, '#7FA7C4')) +
      box(860, 90, 26, 740, '#F0AE1C') +
      box(470, 110, 600, 18, '#F0AE1C') +
      '<path d="M873 40L480 112M873 40l190 72M873 40v80" stroke="#C98E12" stroke-width="6"/><path d="M590 128v70" stroke="#444" stroke-width="4"/>' +
      box(560, 196, 60, 22, '#7B8794') +
      box(0, 826, 1200, 90, '#B9986E') +
      repeat(
        3,
        (at) =>
          dot(130 + at * 56, 752, 17, '#E8B994') +
          path(`M${108 + at * 56} 748a22 22 0 0 1 44 0z`, at ? '#F4C02C' : '#E9E9E9') +
          box(112 + at * 56, 770, 36, 62, '#E8672C', 'rx="8"'),
      ) +
      path('M380 180h260l-16 40H396z', '#D8392F') +
      '<text x="510" y="212" font-size="26" fill="#fff" text-anchor="middle" font-family="sans-serif">今日封顶</text>',
  ],
  crane: [
    900,
    1200,
    ground('#1F2C54', '#E88E62') +
      dot(640, 860, 300, 'url(#l)') +
      repeat(3, (at) => {
        // The masts stand at 150, 430 and 710, and the remainder sets their tops at 300, 470 and
        // 380, so neighbours differ in height.
        const [x, y] = [150 + at * 280, 300 + ((at * 170) % 260)];
        // The mast's height is 1200 - `y`, so it reaches the lower edge wherever it begins. `x +
        // 9` is the middle of its 18 units; from there, 50 above the top, three cables run down to
        // `y + 20`, which lies within the arm painted from `y + 18` to `y + 30`. A new position
        // for the arm has to move the cables too.
        return (
          box(x, y, 18, 1200 - y, '#131A33') +
          box(x - 170, y + 18, 420, 12, '#131A33') +
          `<path d="M${x + 9} ${y - 50}L${x - 160} ${y + 20}M${x + 9} ${y - 50}l230 70M${x + 9} ${y - 50}v70" stroke="#131A33" stroke-width="5"/>` +
          dot(x + 9, y - 54, 7, '#FF5A4A')
        );
      }) +
      repeat(4, (at) => box(at * 230 - 10, 800 + ((at * 97) % 160), 210, 500, '#182142')) +
      repeat(4, (at) => windows(at * 230 + 14, 826 + ((at * 97) % 160), 5, 9, 34, '#FFCF7A', '#26325E')),
  ],
  books: [
    1200,
    900,
    ground('#EFE4D2', '#D9C3A0') +
      box(0, 690, 1200, 210, '#9A6B43') +
      repeat(11, (at) => {
        // Six colours for eleven books: the seventh starts again with the first colour, and no two
        // neighbours match.
        const colours = ['#33658A', '#F26419', '#86BBD8', '#2F4858', '#F6AE2D', '#6A994E'];
        // Between 320 and 449. The first three books come to 320, 387 and 324.
        const height = 320 + ((at * 67) % 130);
        // Subtracting the height from 690 stands each book on the table's upper edge, which is at
        // 690. The label keeps 40 below the top of its book, and its offset of 8 centres 40 units
        // in a width of 56.
        return (
          box(90 + at * 62, 690 - height, 56, height, colours[at % 6], 'rx="5"') +
          box(98 + at * 62, 730 - height, 40, 10, '#ffffffaa')
        );
      }) +
      path('M800 690l150-420 58 20-150 420z', '#BC4749') +
      path('M900 800q120-60 240-10v40q-120-40-240 10z', '#FBF7EE') +
      path('M900 800q-110-60-230-10v40q120-40 230 10z', '#F1EADB') +
      dot(1080, 180, 130, 'url(#l)'),
  ],
  tea: [
    1000,
    1000,
    ground('#5F7F6B', '#2F4B3E') +
      dot(500, 640, 330, '#1F332A66') +
      dot(500, 610, 320, '#C9A777') +
      dot(500, 610, 292, '#B98F5B') +
      path('M340 480h320l-34 250q-10 50-60 50H434q-50 0-60-50z', '#F8F6F0') +
      `<ellipse cx="500" cy="480" rx="160" ry="46" fill="#EDE8DC"/><ellipse cx="500" cy="484" rx="136" ry="34" fill="#A9B650"/>` +
      '<path d="M654 540q110 0 90 90t-116 60" stroke="#F8F6F0" stroke-width="26" fill="none"/><path d="M430 400q-40-70 10-130t0-130M530 400q-40-70 10-130t0-130" stroke="#fff" stroke-width="14" opacity=".4" fill="none" stroke-linecap="round"/>' +
      repeat(4, (at) =>
        path(`M${170 + at * 190} ${130 + ((at * 67) % 90)}q50-60 110-20-40 60-110 20z`, '#8DB07A'),
      ),
  ],
  court: [
    1200,
    900,
    ground('#CFE3DA', '#A7C9BC') +
      box(0, 420, 1200, 480, '#2E8C6A') +
      '<path d="M160 900L380 470h440l220 430M290 650h620M600 470v180M230 770h740" stroke="#fff" stroke-width="8" fill="none"/>' +
      box(270, 430, 660, 130, '#ffffff66') +
      repeat(33, (at) => box(270 + at * 20, 430, 2, 130, '#26594a55')) +
      box(270, 424, 660, 12, '#fff') +
      runner(420, 800, '#2B6FD6') +
      runner(800, 640, '#E4573D') +
      dot(620, 260, 12, '#E4573D') +
      path('M612 252l-40-52 70-14z', '#fff'),
  ],
  tree: [
    900,
    1100,
    ground('#D6ECF5', '#F4F6E2') +
      path('M0 680q240-90 480-20t420-30v500H0z', '#A9C979') +
      repeat(9, (at) =>
        tree(60 + at * 100, 740 + ((at * 53) % 60), 150 + ((at * 31) % 60), at % 2 ? '#6BA368' : '#4F8F5B'),
      ) +
      path('M330 1010q120-70 250 0 20 60-125 66t-125-66z', '#7B5738') +
      tree(455, 1010, 330, '#7CB66B') +
      dot(250, 800, 34, '#E8B994') +
      path('M210 836h80l16 150H196z', '#D94F4F') +
      path('M216 796a36 36 0 0 1 70 0z', '#D94F4F') +
      '<path d="M290 870l90 60M372 800l20 250" stroke="#6B4A2F" stroke-width="13" stroke-linecap="round"/>',
  ],
  home: [
    1200,
    900,
    ground('#BFDDF3', '#FDF6E6') +
      dot(980, 170, 150, 'url(#l)') +
      box(130, 250, 300, 560, '#F0E4D0') +
      box(480, 170, 300, 640, '#E9D7BC') +
      box(830, 290, 280, 520, '#F0E4D0') +
      windows(160, 290, 5, 7, 54, '#F8C66A', '#8FB3CC') +
      windows(510, 210, 5, 8, 54, '#F8C66A', '#8FB3CC') +
      windows(860, 330, 4, 7, 54, '#F8C66A', '#8FB3CC') +
      box(0, 800, 1200, 100, '#8DBB77') +
      repeat(8, (at) => tree(70 + at * 152, 850, 130 + ((at * 29) % 60))) +
      path('M540 900q20-70 30-100h60q10 50 40 100z', '#D9CDB8'),
  ],
  office: [
    1200,
    900,
    ground('#F2F4F7', '#DCE2E9') +
      box(60, 90, 1080, 380, '#BFDDF0') +
      repeat(7, (at) =>
        box(90 + at * 152, 200 + ((at * 71) % 120), 110, 270 - ((at * 71) % 120), '#93B7CF'),
      ) +
      repeat(5, (at) => box(60 + at * 267, 90, 12, 380, '#fff')) +
      box(0, 640, 1200, 260, '#C9A77C') +
      path('M180 600h840l70 90H110z', '#8C6239') +
      repeat(
        5,
        (at) =>
          box(250 + at * 160, 530, 96, 66, '#2F3947', 'rx="6"') +
          box(256 + at * 160, 536, 84, 50, at % 2 ? '#7EC8A4' : '#74A9E0'),
      ) +
      repeat(
        5,
        (at) =>
          dot(298 + at * 160, 746, 38, '#3A3330') +
          box(
            246 + at * 160,
            782,
            104,
            118,
            ['#4B74A6', '#C9714E', '#5B8C7A', '#8A6FA8', '#D9A441'][at],
            'rx="30"',
          ),
      ),
  ],
  desk: [
    1200,
    900,
    ground('#E9EDF1', '#CAD3DC') +
      box(0, 0, 1200, 900, '#D8B58A') +
      repeat(7, (at) => box(0, at * 140, 1200, 3, '#C79F70')) +
      box(330, 170, 560, 380, '#3A424E', 'rx="18"') +
      box(350, 190, 520, 330, '#F6F8FB') +
      repeat(6, (at) =>
        box(380, 220 + at * 46, 120 + ((at * 113) % 300), 22, at % 3 ? '#C8D6E5' : '#2B7DE0', 'rx="5"'),
      ) +
      path('M300 550h620l40 110H260z', '#AEB7C2') +
      repeat(30, (at) =>
        box(326 + (at % 10) * 58, 566 + Math.floor(at / 10) * 28, 46, 20, '#5C6673', 'rx="3"'),
      ) +
      dot(1050, 300, 90, '#fff') +
      dot(1050, 300, 72, '#6B4226') +
      path('M70 330l170-50 60 210-170 50z', '#FFE38A') +
      '<path d="M110 370l130-38M122 412l130-38M134 454l90-26" stroke="#8B7A3A" stroke-width="7"/>' +
      dot(150, 730, 70, '#C65D3B') +
      repeat(
        7,
        (at) =>
          `<ellipse cx="150" cy="690" rx="18" ry="66" fill="#5B9A63" transform="rotate(${at * 51} 150 730)"/>`,
      ),
  ],
  cake: [
    1000,
    1000,
    ground('#FBE3E3', '#F3C6C6') +
      repeat(24, (at) =>
        dot(
          (at * 173) % 1000,
          (at * 97) % 430,
          7 + (at % 4) * 3,
          ['#F2B84B', '#7EB6D9', '#E2706E', '#86C29A'][at % 4],
        ),
      ) +
      `<ellipse cx="500" cy="820" rx="400" ry="70" fill="#fff"/>` +
      box(210, 540, 580, 270, '#FFF6E9', 'rx="26"') +
      box(210, 640, 580, 46, '#E2706E') +
      path(
        'M210 560q0-50 50-50h480q50 0 50 50v40q-40 50-82 0-42 60-84 0-40 50-84 0-42 60-84 0-40 50-82 0-42 60-84 0-40 40-80 0z',
        '#8B4A32',
      ) +
      repeat(
        5,
        (at) =>
          box(296 + at * 98, 410, 16, 104, ['#7EB6D9', '#F2B84B', '#86C29A'][at % 3], 'rx="6"') +
          path(`M${304 + at * 98} 352q28 36 0 58-28-22 0-58z`, '#FFB52E'),
      ) +
      repeat(9, (at) => dot(270 + at * 57, 746, 13, ['#F2B84B', '#E2706E', '#86C29A'][at % 3])),
  ],
  run: [
    1200,
    900,
    ground('#25315E', '#7A6FA8') +
      repeat(12, (at) => box(at * 106 - 10, 250 + ((at * 91) % 190), 92, 500, '#1B2449')) +
      repeat(12, (at) =>
        windows(
          at * 106 + 4,
          270 + ((at * 91) % 190),
          3,
          8,
          26,
          ['#7EE0D0', '#FFCF7A', '#F08AB5'][at % 3],
          '#2C386B',
        ),
      ) +
      box(0, 640, 1200, 60, '#3C4A7E') +
      box(0, 700, 1200, 200, '#B5543F') +
      repeat(4, (at) => box(0, 740 + at * 44, 1200, 4, '#F3D9CC')) +
      runner(330, 850, '#F4C02C') +
      runner(590, 830, '#3FB68B') +
      runner(850, 860, '#4E8DF0'),
  ],
};

/**
 * In the order in which the drawings are written above. The sample records store a file for each
 * of these names, so a new drawing needs no second entry elsewhere to be kept.
 */
export const pictureNames = Object.keys(drawings);

/**
 * Gives a whole document that can be kept as a file of its own; the namespace is what lets it be
 * shown as an image outside a page.
 */
export function pictureOf(name: string) {
  // The name has to be one of `pictureNames`. Another finds no entry, and taking it apart throws.
  const [width, height, parts] = drawings[name];
  // The view box equals the size, so one unit of the drawing is one pixel at natural size, and
  // scaling keeps the proportions. What reaches past it, such as the lower part of the backdrop,
  // is cut off.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${parts}</svg>`;
}
