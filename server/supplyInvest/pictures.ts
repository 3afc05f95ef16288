/*
 * Draws sample pictures as SVG text and puts them into the file store, from where the download
 * address serves them. Small functions build fragments for a canvas of 640 by 480, and what is
 * joined later covers what came before. The fragments are fixed when the module loads;
 * samplePictures wraps one per request, stores it under a new id and returns code and address
 * through pictureOf.
 */
import { repeat } from '../drawing';
import { progressPictures } from '../figureSchedule/pictures';
import { filesOf } from '../fileStore/store';
import type { Call } from '../types';

export interface Picture {
  imgCode: string;
  imgUrl: string;
}

/**
 * x is the middle of the words and y their baseline. A caller that passes more replaces the
 * default colour and has to bring its own fill. The words go into the markup as they are.
 */
const text = (x: number, y: number, size: number, words: string, more = 'fill="#2B2F33"') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-family="sans-serif" text-anchor="middle" ${more}>${words}</text>`;

/** A sheet of paper on a desk, with or without the red seal under it. */
const sheet = (title: string, lines: number, isSealed = false) =>
  `<rect width="640" height="480" fill="#A98B6B"/><path d="M170 24h300v432H170z" fill="#FDFCF8"/>${text(320, 96, 28, title)}
<g stroke="#B9BDC2" stroke-width="6">${repeat(lines, (at) => `<path d="M206 ${150 + at * 34}h${at % 3 === 2 ? 140 : 228}"/>`)}</g>
${isSealed ? `<circle cx="400" cy="380" r="42" fill="none" stroke="#D23B32" stroke-width="6"/>${text(400, 392, 34, '★', 'fill="#D23B32"')}` : ''}`;

/**
 * The wall stands on y 390 and grows 70 per floor, so four floors start at 110. Windows come six
 * to a floor: at 7 is the second column of the second row. The sign moves up with the roof and
 * sits at y 72 for four floors; a sixth floor would push it off the canvas.
 */
const house = (sign: string, wall: string, floors: number) =>
  `<rect width="640" height="480" fill="#CFE3F1"/><path d="M0 390h640v90H0z" fill="#A8ABA6"/><path d="M90 ${390 - floors * 70}h460v${floors * 70}H90z" fill="${wall}"/>
<g fill="#6F93AB">${repeat(floors * 6, (at) => `<path d="M${116 + (at % 6) * 70} ${406 - floors * 70 + Math.floor(at / 6) * 70}h46v36h-46z"/>`)}</g>
<path d="M180 ${352 - floors * 70}h280v46H180z" fill="#1F4E8C"/>${text(320, 384 - floors * 70, 26, sign, 'fill="#FFFFFF"')}`;

/**
 * x and y are the centre of the head. The helmet follows the head in the markup, so it covers its
 * upper part.
 */
const person = (x: number, y: number, coat: string) =>
  `<circle cx="${x}" cy="${y}" r="24" fill="#E9BE9C"/><path d="M${x - 26} ${y - 6}a26 26 0 0 1 52 0z" fill="#F3B21B"/><path d="M${x - 38} ${y + 120}v-60q0-34 38-34t38 34v60z" fill="${coat}"/>`;

/**
 * Centres the row at x 320: four people stand at 170, 270, 370 and 470. Every second one stands 16
 * higher, and what is behind is drawn first.
 */
const people = (count: number, behind: string) =>
  `<rect width="640" height="480" fill="#E8E4DC"/>${behind}${repeat(count, (at) => person(320 + (at - (count - 1) / 2) * 100, 250 - (at % 2) * 16, ['#2F6DB5', '#5A6470', '#C96A2B'][at % 3]))}`;

const table =
  '<path d="M40 380h560v100H40z" fill="#8C6A4A"/><path d="M200 356h80v24h-80zM380 356h80v24h-80z" fill="#FFFFFF"/>';

const hall = (inside: string) =>
  `<rect width="640" height="480" fill="#D5DADD"/><path d="M0 0h640v90L320 40 0 90z" fill="#8D979E"/><path d="M0 360h640v120H0z" fill="#7FA08A"/>${inside}`;

const machines = repeat(
  3,
  (at) =>
    `<path d="M${50 + at * 190} 220h150v160H${50 + at * 190}z" fill="#3B7A9E"/><path d="M${70 + at * 190} 240h70v50h-70z" fill="#CFE6F2"/><circle cx="${172 + at * 190}" cy="264" r="10" fill="#E2463B"/>`,
);
/**
 * Five boxes to a row: at 7 is column 2 of row 1, at x 272 and y 230.
 */
const shelves = repeat(
  15,
  (at) =>
    `<path d="M${60 + (at % 5) * 106} ${150 + Math.floor(at / 5) * 80}h84v62h-84z" fill="${['#C99A63', '#B98548'][at % 2]}"/>`,
);

/**
 * Fragments without their svg element, which samplePictures adds. The keys also form the Drawing
 * type, so a new entry can be asked for at once.
 */
const drawings = {
  company: house('研发生产基地', '#E9E3D8', 4),
  office: `<rect width="640" height="480" fill="#EFECE6"/><path d="M60 60h200v140H60zM380 60h200v140H380z" fill="#A9D2EA"/>${repeat(3, (at) => `<path d="M${40 + at * 200} 320h160v110H${40 + at * 200}z" fill="#B08A63"/><path d="M${86 + at * 200} 260h70v50h-70z" fill="#30363C"/>`)}`,
  licence: sheet('营业执照', 8, true),
  papers: people(2, table) + table,
  talk: people(4, '') + table,
  group: people(
    5,
    `<path d="M120 60h400v70H120z" fill="#1F4E8C"/>${text(320, 108, 34, '欢迎莅临考察指导', 'fill="#FFFFFF"')}`,
  ),
  certificate: sheet('资质证书', 6, true),
  permit: sheet('安全生产许可证', 7, true),
  cover: sheet('施工合同', 3),
  seal: sheet('合同签署页', 5, true),
  factory: house('生产车间', '#C9D3D9', 2),
  machines: hall(machines),
  storehouse: hall(shelves),
};

/**
 * 'site' has no drawing here, because its content is taken from the progress pictures.
 */
export type Drawing = keyof typeof drawings | 'site';

const addressOf = ({ origin, root }: Call, id: string) =>
  `${origin}${root}/to/TRPlatApi/MobileBusiness/FileDownService/down/file?parment=${id}`;

/** A picture as the app gets it: its code is also its file. */
export const pictureOf = (call: Call, imgCode: string): Picture => ({
  imgCode,
  imgUrl: addressOf(call, imgCode),
});

/** Pictures of investigations that were made before. */
export function samplePictures(call: Call) {
  const files = filesOf(call.world);
  const sites = progressPictures(call.world);
  // Kept by the returned function, so its ids do not clash. Another call of samplePictures starts
  // again at supplier-1.svg.
  let count = 0;
  return (drawing: Drawing): Picture => {
    count += 1;
    const id = `supplier-${count}.svg`;
    const drawn = drawing === 'site' ? undefined : drawings[drawing];
    // Site pictures reuse stored content, and the running count makes them take turns. This needs
    // at least one progress picture, and its file must be in the store.
    const content = drawn
      ? new TextEncoder().encode(
          `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="480" viewBox="0 0 640 480">${drawn}</svg>`,
        )
      : files.get(sites[count % sites.length])!.content;
    // Stored before the address is handed out, since the address leads to this entry. The type is
    // SVG for site pictures too, so their source has to be SVG.
    files.set(id, { id, name: id, type: 'image/svg+xml', content });
    return pictureOf(call, id);
  };
}
