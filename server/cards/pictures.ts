import type { Call } from '../types';

const svg = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1032" height="450" viewBox="0 0 344 150">${drawing}</svg>`;

const towers = [
  [18, 62, 26],
  [50, 40, 30],
  [86, 74, 22],
  [214, 52, 28],
  [248, 30, 34],
  [288, 66, 26],
]
  .map(
    ([x, y, w]) =>
      `<rect x="${x}" y="${y}" width="${w}" height="110" rx="2" fill="#fff" opacity=".85"/><path d="M${x + 5} ${y + 9}h${w - 10}m-${w - 10} 10h${w - 10}m-${w - 10} 10h${w - 10}m-${w - 10} 10h${w - 10}m-${w - 10} 10h${w - 10}" stroke="#8FB9E8" stroke-width="3"/>`,
  )
  .join('');

/** Covers of the samples, three times as large as the app shows them. */
export const cardPictures: Record<string, string> = {
  news: svg(`<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#7FB6F2"/><stop offset="1" stop-color="#FFE3C2"/></linearGradient></defs>
<rect width="344" height="150" fill="url(#g)"/><circle cx="160" cy="58" r="20" fill="#FFF3D6"/>${towers}
<g stroke="#E9823A" stroke-width="3" fill="none"><path d="M140 150V44M112 52h78M140 44l-22 8M140 44l44 8M182 52v26"/></g><rect x="175" y="78" width="14" height="9" fill="#E9823A"/>
<path d="M0 136c60-12 110 4 172-2s110-10 172 0v16H0z" fill="#4F8F6B"/>`),
  culture:
    svg(`<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#3FB98F"/><stop offset="1" stop-color="#1B7A6B"/></linearGradient></defs>
<rect width="344" height="150" fill="url(#g)"/><circle cx="292" cy="26" r="70" fill="#fff" opacity=".1"/><path d="M0 150l74-64 46 34 68-74 70 60 40-28 46 42v30z" fill="#fff" opacity=".16"/>
<g fill="#fff" font-family="Noto Sans CJK SC, PingFang SC, sans-serif"><text x="28" y="70" font-size="24" font-weight="700">同心致远</text><text x="28" y="96" font-size="13" opacity=".9">岚峰人的故事</text></g>`),
};

/** Address of one of them; no name, no address. */
export const pictureOf = ({ origin, root }: Call, name: string) =>
  name && `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/News/Picture?name=${name}`;
