import type { Call } from '../types';

const svg = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1032" height="450" viewBox="0 0 344 150">${drawing}</svg>`;

/** Covers of the samples, three times as large as the app shows them. */
export const cardPictures: Record<string, string> = {
  culture:
    svg(`<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#3FB98F"/><stop offset="1" stop-color="#1B7A6B"/></linearGradient></defs>
<rect width="344" height="150" fill="url(#g)"/><circle cx="292" cy="26" r="70" fill="#fff" opacity=".1"/><path d="M0 150l74-64 46 34 68-74 70 60 40-28 46 42v30z" fill="#fff" opacity=".16"/>
<g fill="#fff" font-family="Noto Sans CJK SC, PingFang SC, sans-serif"><text x="28" y="70" font-size="24" font-weight="700">同心致远</text><text x="28" y="96" font-size="13" opacity=".9">岚峰人的故事</text></g>`),
};

/** Address of one of them; no name, no address. */
export const pictureOf = ({ origin, root }: Call, name: string) =>
  name && `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/News/Picture?name=${name}`;
