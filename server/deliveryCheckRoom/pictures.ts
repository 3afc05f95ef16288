import { createHash } from 'node:crypto';
import sharp from 'sharp';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';

/** The corner of a room, with what is wrong in it. */
const marks: Record<string, string> = {
  开裂: '<path d="M410 60l-18 62 26 44-30 58 22 40-16 46" fill="none" stroke="#6d5f50" stroke-width="4"/>',
  空鼓: '<ellipse cx="330" cy="400" rx="92" ry="30" fill="none" stroke="#d33a2c" stroke-width="6" stroke-dasharray="16 10"/>',
  渗水: '<path d="M120 250c30-34 70-30 84 6 26 40-8 62-40 74-50 12-84-36-44-80z" fill="#a98f68" opacity=".5"/>',
};

const drawing = (problem: string, isDetail: boolean) => `
<svg xmlns="http://www.w3.org/2000/svg" width="640" height="480" viewBox="${isDetail ? '90 30 420 315' : '0 0 640 480'}">
<path fill="#ece6db" d="M0 0h640v480H0z"/><path fill="#ddd5c6" d="M0 0h220v330L0 480z"/>
<path fill="#c3a27c" d="M0 480l220-150h420v150z"/>
<g stroke="#a98862" stroke-width="2"><path d="M220 330L120 480M340 330l-40 150M460 330l20 150M580 330l70 150M140 385h500M70 432h570"/></g>
<path fill="#fff" d="M220 316h420v14H220zM0 462l220-146v14L0 480z"/>
<path fill="#fff" d="M470 70h130v170H470z"/><path fill="#a9cfe6" d="M480 80h52v150h-52zM538 80h52v150h-52z"/>
${marks[problem] ?? marks.开裂}</svg>`;

/** Keeps a photo of the first inspection, and gives its code of 32 signs. */
export function problemPicture(world: World, problem: string, isDetail: boolean) {
  const fileCode = createHash('md5').update(`${problem}${isDetail}`).digest('hex');
  const content = new TextEncoder().encode(drawing(problem, isDetail));
  filesOf(world).set(fileCode, { id: fileCode, name: `${fileCode}.svg`, type: 'image/svg+xml', content });
  return fileCode;
}

/** Phones keep photos as such, whatever they were made from. */
export const asPhoto = (content: Uint8Array) => sharp(content).jpeg({ quality: 85 }).toBuffer();
