import { create } from 'qrcode';
import { hasRealServers } from '../realServers';
import buildingSiteVideo from './files/buildingSite.webm';

/** Name of the picture that a fresh phone's camera folder has had all along. */
const OLDEST = 'IMG_20190711_085201.jpg';

const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');
const box = (x: number, y: number, width: number, height: number, fill: string, rest = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${rest}/>`;
const text = (x: number, y: number, size: number, fill: string, words: string, rest = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${rest}>${words}</text>`;
const sky = (top: string, bottom: string) =>
  `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1"
  stop-color="${bottom}"/></linearGradient><rect width="900" height="1200" fill="url(#sky)"/>`;

function towers() {
  const tower = (x: number, top: number, width: number, wall: string, seed: number) =>
    box(x, top, width, 1200 - top, wall) +
    repeat(Math.floor((1080 - top) / 44), (row) =>
      repeat(Math.floor((width - 24) / 36), (column) => {
        const lit = (row * 7 + column * 5 + seed) % 4 < 2;
        return box(x + 18 + column * 36, top + 28 + row * 44, 22, 28, lit ? '#ffd88a' : '#ffffff22');
      }),
    );
  return (
    sky('#33467a', '#f2a36b') +
    tower(40, 520, 240, '#2c3a5f', 1) +
    tower(600, 430, 270, '#34446e', 2) +
    tower(250, 240, 370, '#22304f', 3) +
    box(0, 1130, 900, 70, '#182036')
  );
}

function buildingSite() {
  return (
    sky('#8ec5ea', '#e8f3f6') +
    repeat(9, (floor) => box(120, 420 + floor * 78, 430, 14, '#9a958c')) +
    repeat(5, (column) => box(120 + column * 104, 420, 14, 700, '#b0aaa0')) +
    box(120, 810, 430, 310, '#c9825a') +
    repeat(12, (index) => box(150 + (index % 4) * 100, 840 + Math.floor(index / 4) * 92, 56, 60, '#f4e7d3')) +
    box(690, 180, 22, 940, '#f2b21c') +
    box(240, 196, 600, 16, '#f2b21c') +
    '<path d="M701 110 250 200M701 110l130 90M701 110v80" stroke="#d89c10" stroke-width="6"/>' +
    box(338, 212, 4, 150, '#555') +
    box(300, 362, 80, 26, '#7b8794') +
    box(0, 1110, 900, 90, '#b79a74')
  );
}

function flat() {
  return (
    sky('#f4efe6', '#ece4d6') +
    '<path d="M0 900h900v300H0z" fill="#c79b6d"/>' +
    repeat(
      7,
      (line) => `<path d="M${line * 150} 1200 ${260 + line * 64} 900" stroke="#b48657" stroke-width="3"/>`,
    ) +
    box(210, 220, 480, 520, '#fff') +
    box(232, 242, 206, 476, '#a9d6f2') +
    box(462, 242, 206, 476, '#a9d6f2') +
    '<path d="M232 640c80-60 130-10 206-50v128H232zM462 610c70 30 140-50 206-10v118H462z" fill="#8dbb87"/>' +
    '<path d="M742 300l22 70-30 52 26 60-18 46" fill="none" stroke="#9c8f7c" stroke-width="5"/>' +
    '<circle cx="750" cy="420" r="120" fill="none" stroke="#e5484d" stroke-width="8"/>'
  );
}

function whiteboard() {
  const note = (x: number, y: number, fill: string, words: string) =>
    box(x, y, 170, 150, fill, 'rx="4"') + text(x + 85, y + 86, 30, '#333', words, 'text-anchor="middle"');
  return (
    sky('#dfe4ea', '#cbd2da') +
    box(60, 240, 780, 640, '#fff', 'rx="10" stroke="#9aa5b1" stroke-width="12"') +
    text(110, 330, 46, '#1f5fc4', '三季度重点事项') +
    note(110, 390, '#ffe38a', '交付评估') +
    note(310, 390, '#ffc2b8', '供应商复审') +
    note(510, 390, '#bfe8c9', '员工体检') +
    '<path d="M120 620h560M120 690h420M120 760h490" stroke="#55606e" stroke-width="7" stroke-linecap="round"/>' +
    box(0, 1060, 900, 140, '#8a6a4c')
  );
}

/** A card whose code the scanner reads. */
function businessCard() {
  const card =
    'BEGIN:VCARD\nVERSION:3.0\nN:陈思远\nORG:远洲建筑设计院\nTITLE:主任设计师\nTEL;CELL:13910246680\nEND:VCARD';
  const { data, size } = create(card, { errorCorrectionLevel: 'M' }).modules;
  const dot = 280 / size;
  const code = Array.from(data, (dark, index) =>
    dark ? `M${(index % size) * dot} ${Math.floor(index / size) * dot}h${dot}v${dot}h-${dot}z` : '',
  ).join('');
  return (
    sky('#7d6a58', '#5b4a3c') +
    box(60, 340, 780, 480, '#fff', 'rx="12"') +
    box(60, 340, 14, 480, '#1f5fc4') +
    text(120, 450, 54, '#222', '陈思远') +
    text(120, 505, 28, '#666', '主任设计师') +
    text(120, 650, 28, '#333', '远洲建筑设计院') +
    text(120, 700, 28, '#333', '139 1024 6680') +
    text(120, 750, 24, '#333', 'chensiyuan@example.com') +
    `<path transform="translate(510 440)" d="${code}" fill="#111"/>`
  );
}

async function paint(scene: string): Promise<Blob> {
  const source = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 900 1200" width="900" height="1200"
    font-family="sans-serif">${scene}</svg>`;
  const picture = new Image();
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(source)}`;
  await picture.decode();
  const canvas = new OffscreenCanvas(900, 1200);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.85 });
}

/** What a new phone has in its album, oldest first: nothing that could get into a real record. */
export async function samples(): Promise<Array<[name: string, content: Blob]>> {
  if (hasRealServers()) return [];
  const scenes: Array<[string, string]> = [
    [OLDEST, towers()],
    ['IMG_20240318_101522.jpg', buildingSite()],
    ['IMG_20240402_143007.jpg', flat()],
    ['IMG_20240516_092841.jpg', whiteboard()],
    ['IMG_20240516_171204.jpg', businessCard()],
  ];
  const pictures = scenes.map(async ([name, scene]): Promise<[string, Blob]> => [name, await paint(scene)]);
  const video = await (await fetch(buildingSiteVideo)).blob();
  return [...(await Promise.all(pictures)), ['VID_20240318_101640.webm', video]];
}
