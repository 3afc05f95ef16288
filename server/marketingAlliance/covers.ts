import { repeat } from '../drawing';

const block = (x: number, top: number, width: number, wall: string) =>
  `<path d="M${x} ${top}h${width}v${370 - top}h-${width}z" fill="${wall}"/>${repeat(
    Math.floor((350 - top) / 26),
    (row) =>
      `<path d="M${x + 8} ${top + 12 + row * 26}h${width - 16}v10h-${width - 16}z" fill="#fff" opacity=".55"/>`,
  )}`;

const bars = [90, 130, 110, 170, 150, 220, 260];

/** Covers and pictures of the articles, 9 to 5. */
const drawings: Record<string, string> = {
  table: `<path d="M0 0h900v500H0z" fill="#E9F1F8"/><path d="M70 370h760l50 60H20z" fill="#C9A77C"/><path d="M20 430h860v26H20z" fill="#A98458"/>
${block(170, 170, 90, '#6C93B8')}${block(290, 110, 100, '#4F7AA5')}${block(430, 210, 80, '#8FB0CC')}${block(540, 140, 96, '#5F89B2')}${block(670, 230, 74, '#9DBBD3')}
${repeat(9, (at) => `<circle cx="${130 + at * 80}" cy="${382 + (at % 2) * 16}" r="15" fill="#7FB27A"/>`)}`,
  sofa: `<path d="M0 0h900v500H0z" fill="#F6EBDD"/><path d="M0 390h900v110H0z" fill="#D9BE9A"/><path d="M90 50h300v230H90z" fill="#BFE0EE"/><path d="M90 50h300v230H90zM240 50v230" fill="none" stroke="#fff" stroke-width="12"/>
<path d="M400 250q0-34 34-34h300q34 0 34 34v110H400z" fill="#D9825B"/><path d="M372 300q0-24 26-24t26 24v50h320v-50q0-24 26-24t26 24v100H372z" fill="#C56E48"/><path d="M470 290h80v60h-80zM620 290h80v60h-80z" fill="#F4C9A8"/>
<path d="M820 130v260" stroke="#8A6B4E" stroke-width="8"/><path d="M780 130l18-60h44l18 60z" fill="#FFE3A1"/><ellipse cx="250" cy="400" rx="110" ry="20" fill="#9A7450"/><path d="M226 360h48v32h-48z" fill="#fff"/>`,
  notes: `<path d="M0 0h900v500H0z" fill="#E6EFE6"/><g transform="rotate(-5 420 250)"><path d="M230 60h360v400H230z" fill="#fff"/><path d="M230 60h360v54H230z" fill="#4E9A78"/>${repeat(6, (at) => `<path d="M300 ${150 + at * 48}h${250 - (at % 3) * 50}v12H300z" fill="#C4D3C9"/><path d="M256 ${144 + at * 48}h24v24h-24z" fill="none" stroke="#4E9A78" stroke-width="4"/>${at < 4 ? `<path d="M260 ${156 + at * 48}l8 8 14-18" fill="none" stroke="#E2762B" stroke-width="5"/>` : ''}`)}</g>
<path d="M690 380l70-230 30 9-70 230-24 24z" fill="#F0B23E"/><circle cx="130" cy="130" r="52" fill="#fff"/><circle cx="130" cy="130" r="38" fill="#8A5A3C"/>`,
  chart: `<path d="M0 0h900v500H0z" fill="#1F3A63"/><path d="M90 410h720" stroke="#6F8DB8" stroke-width="4"/>${repeat(7, (at) => `<path d="M${120 + at * 98} ${410 - bars[at]}h58v${bars[at]}h-58z" fill="${at === 6 ? '#F7B34C' : '#5B9BE6'}"/>`)}
<path d="M${bars.map((height, at) => `${149 + at * 98} ${370 - height}`).join('L')}" fill="none" stroke="#fff" stroke-width="5"/>${repeat(7, (at) => `<circle cx="${149 + at * 98}" cy="${370 - bars[at]}" r="9" fill="#fff"/>`)}`,
  map: `<path d="M0 0h900v500H0z" fill="#EAF0E2"/><path d="M0 360q220-90 420-20t480-60v220H0z" fill="#A9D3EA"/><g stroke="#fff" stroke-width="20" fill="none"><path d="M120 0v330M360 0v320M640 0v300M0 120h900M0 240h900"/></g>
<path d="M90 130q130 30 280 0t190 110 250-70" fill="none" stroke="#E2762B" stroke-width="8" stroke-dasharray="20 14"/>
${[
  [90, 130],
  [370, 130],
  [810, 170],
]
  .map(
    ([x, y], at) =>
      `<path d="M${x} ${y}c-60-70-44-118 0-118s60 48 0 118z" fill="${at === 2 ? '#E4573D' : '#2F7FD6'}" transform="translate(0 14)"/><circle cx="${x}" cy="${y - 54}" r="14" fill="#fff"/>`,
  )
  .join('')}`,
  phone: `<path d="M0 0h900v500H0z" fill="#EFE7FA"/><circle cx="760" cy="90" r="170" fill="#E0D3F5"/><rect x="330" y="30" width="240" height="440" rx="34" fill="#2E2A45"/><rect x="344" y="46" width="212" height="408" rx="22" fill="#BFE0EE"/>
<path d="M344 300q106-40 212 0v132a22 22 0 0 1-22 22H366a22 22 0 0 1-22-22z" fill="#7FB9D6"/>${block(390, 170, 46, '#5F89B2')}${block(460, 210, 50, '#8FB0CC')}<path d="M362 66h64v24h-64z" fill="#E4573D"/>
<path d="M90 130h190v70h-130l-30 28v-28H90zM620 240h200v70h-30v28l-30-28H620z" fill="#fff"/><path d="M112 156h120v12H112zM644 266h140v12H644z" fill="#A99BC9"/>${repeat(4, (at) => `<path d="M${600 + at * 34} ${190 - at * 40}c-16-18-34 2 0 26 34-24 16-44 0-26z" fill="#F0718A"/>`)}`,
};

export const coverOf = (name: string) =>
  Object.hasOwn(drawings, name)
    ? `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="500" viewBox="0 0 900 500">${drawings[name]}</svg>`
    : undefined;
