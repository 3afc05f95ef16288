import { filesOf } from '../fileStore/store';
import type { World } from '../types';

const skies = ['#9CC7F0 #F6E7D2', '#6E9BD0 #E9F1FA', '#F3B88A #FBE9CF'];

/** A building as high as it was that week, with the crane over it. */
function site(at: number) {
  const floors = 4 + at;
  const [high, low] = skies[at % skies.length].split(' ');
  const top = 400 - floors * 32;
  const rows = Array.from({ length: floors }, (_, floor) => {
    const y = top + floor * 32;
    const windows = [0, 1, 2, 3, 4]
      .map((column) => `<rect x="${196 + column * 36}" y="${y + 9}" width="20" height="16"/>`)
      .join('');
    return `<path d="M184 ${y}h196" stroke="#9A8F84" stroke-width="4"/><g fill="#6F8698">${windows}</g>`;
  }).join('');
  const jib = top - 50;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="480" viewBox="0 0 640 480">
<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${high}"/><stop offset="1" stop-color="${low}"/></linearGradient></defs>
<rect width="640" height="480" fill="url(#g)"/><path d="M0 330l110-70 90 40 120-80 130 90 190-60v230H0z" fill="#8FA98C" opacity=".6"/>
<rect x="184" y="${top}" width="196" height="${floors * 32}" fill="#D9CFC2"/>${rows}
<g stroke="#E2762B" stroke-width="7" fill="none"><path d="M452 400V${jib - 30}M250 ${jib}h286M452 ${jib - 30}L250 ${jib}M452 ${jib - 30}l84 30"/><path d="M290 ${jib}v40" stroke-width="2"/></g>
<rect y="400" width="640" height="80" fill="#B39B7C"/><path d="M0 400h640" stroke="#927B5E" stroke-width="4"/>
<g fill="#F4F1EA" stroke="#2F7BEA" stroke-width="5"><path d="M30 380h96v44H30zM520 388h90v36h-90z"/></g></svg>`;
}

/** References of the first pictures of a building site, as the file service gives them. */
export const sitePictures = (world: World, count: number) =>
  Array.from({ length: count }, (_, at) => {
    const id = `report-site-${at + 1}.svg`;
    const content = new TextEncoder().encode(site(at));
    filesOf(world).set(id, { id, name: id, type: 'image/svg+xml', content });
    return id;
  });
