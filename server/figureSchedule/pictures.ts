/*
 * Draws three SVG scenes and puts them into the world's file store beside the site pictures of the
 * work reports. The drawings are fixed texts made when the module loads; progressPictures wraps
 * them, stores them and returns the ids. Callers work with the ids, whose order matters.
 */
import { repeat } from '../drawing';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';
import { sitePictures } from '../workReport/pictures';

/**
 * Holds just the inner shapes, for a canvas of 640 by 480. Later shapes cover earlier ones, so the
 * background comes first.
 */
const pit = `<rect width="640" height="480" fill="#DCE7EE"/><path d="M0 170h640v310H0z" fill="#B99469"/>
<path d="M90 210h460l-60 200H150z" fill="#8F6C48"/><path d="M150 410h340l12-40H138z" fill="#A9ACAE"/>
<g stroke="#6B7075" stroke-width="10">${repeat(5, (at) => `<path d="M${170 + at * 75} 214l-6 180"/>`)}<path d="M100 250h440M118 320h404"/></g>
<g fill="#F2B21C"><path d="M330 352h70v26h-70zM344 330h34v22h-34z"/><path d="M396 344l56-36 8 10-50 40z"/></g><path d="M322 378h86v14h-86z" fill="#3C3F42"/>`;

/**
 * Windows stand in three columns: the remainder of `at` gives the column, the quotient the row.
 * For at = 5 the left house gets one at x 164, y 164.
 */
const garden = `<rect width="640" height="480" fill="#BFE0F2"/><path d="M60 90h150v250H60zM430 50h140v290H430z" fill="#EFE7DA"/>
<g fill="#7FA6BF">${repeat(12, (at) => `<path d="M${76 + (at % 3) * 44} ${112 + Math.floor(at / 3) * 52}h28v30h-28z"/><path d="M${446 + (at % 3) * 40} ${76 + Math.floor(at / 3) * 58}h26v34h-26z"/>`)}</g>
<path d="M0 330h640v150H0z" fill="#7FB069"/><path d="M250 480c-20-70 90-80 60-150h60c30 70-70 90-20 150z" fill="#E3D5BF"/>
${repeat(7, (at) => `<path d="M${40 + at * 92} 320h8v50h-8z" fill="#7A5A3A"/><circle cx="${44 + at * 92}" cy="${300 - (at % 2) * 14}" r="32" fill="#4F8F4B"/>`)}`;

const rooms = `<rect width="640" height="480" fill="#EFEAE2"/><path d="M0 380h640v100H0z" fill="#C9B79C"/><path d="M150 90h340v230H150z" fill="#A7D0E8"/>
<path d="M150 90h340v230H150zM320 90v230" fill="none" stroke="#FFFFFF" stroke-width="12"/><path d="M0 0l90 70v330L0 480zM640 0l-90 70v330l90 80z" fill="#DDD4C6"/>
<g stroke="#D0463B" stroke-width="5" fill="none"><path d="M90 250h60M490 250h60M108 250v120M532 250v120"/></g>
<path d="M210 380l40-110 40 110M222 346h56" stroke="#E2A23B" stroke-width="9" fill="none"/><path d="M400 344h70v44h-70z" fill="#F7F7F5" stroke="#9AA0A6" stroke-width="4"/>`;

/** Those of a building that grows, and of what is built around it and inside. */
export function progressPictures(world: World) {
  // The property names become part of the file ids, so renaming a constant here changes its id.
  const own = Object.entries({ pit, garden, rooms }).map(([name, drawing]) => {
    const id = `progress-${name}.svg`;
    const source = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="480" viewBox="0 0 640 480">${drawing}</svg>`;
    filesOf(world).set(id, {
      id,
      name: id,
      type: 'image/svg+xml',
      content: new TextEncoder().encode(source),
    });
    return id;
  });
  // Reports choose pictures by their place in this list, counted from 1. After seven site
  // pictures, pit, garden and rooms are numbers 8, 9 and 10.
  return [...sitePictures(world, 7), ...own];
}
