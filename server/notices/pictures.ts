const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif" text-anchor="middle"';

const poster = (ground: [string, string], drawing: string, title: string, text: string, button: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="840" height="1080" viewBox="0 0 280 360">
<defs><linearGradient id="g" x2=".4" y2="1"><stop stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient></defs>
<rect width="280" height="360" fill="url(#g)"/><circle cx="250" cy="30" r="90" fill="#fff" opacity=".12"/><circle cx="20" cy="330" r="70" fill="#fff" opacity=".1"/>
${drawing}
<text x="140" y="228" font-size="25" font-weight="700" fill="#fff" letter-spacing="1" ${font}>${title}</text>
<text x="140" y="256" font-size="13.5" fill="#fff" opacity=".92" ${font}>${text}</text>
<rect x="70" y="286" width="140" height="40" rx="20" fill="#fff"/>
<text x="140" y="311.500" font-size="15" font-weight="700" fill="${ground[1]}" ${font}>${button}</text></svg>`;

const phone = `<rect x="96" y="48" width="88" height="142" rx="14" fill="#fff"/><rect x="104" y="62" width="72" height="112" rx="6" fill="#E7F1FF"/>
<rect x="112" y="72" width="56" height="24" rx="5" fill="#4DA3FF"/><g fill="#A9CFFB"><rect x="112" y="104" width="24" height="24" rx="5"/><rect x="144" y="104" width="24" height="24" rx="5"/><rect x="112" y="136" width="24" height="24" rx="5"/></g>
<rect x="144" y="136" width="24" height="24" rx="5" fill="#FFC04D"/><circle cx="190" cy="150" r="24" fill="#FFC04D"/><path d="M179 150l8 8 15-16" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`;

const stage = `<rect x="62" y="50" width="156" height="98" rx="9" fill="#fff"/><rect x="72" y="60" width="136" height="78" rx="4" fill="#FFE6DA"/>
<g fill="#FF9A62"><rect x="88" y="106" width="16" height="22" rx="3"/><rect x="114" y="94" width="16" height="34" rx="3"/><rect x="140" y="100" width="16" height="28" rx="3"/><rect x="166" y="78" width="16" height="50" rx="3"/></g>
<path d="M92 92l30-14 26 8 30-18" fill="none" stroke="#E5542F" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>
${[76, 118, 162, 204].map((x) => `<circle cx="${x}" cy="164" r="11" fill="#fff"/><path d="M${x - 19} 197c0-13 8-19 19-19s19 6 19 19z" fill="#fff"/>`).join('')}`;

/** Posters of the notices, three times as large as the app shows them. */
export const noticePictures: Record<string, string> = {
  guide: poster(['#4DA3FF', '#1668DC'], phone, '新版使用指南', '三分钟了解工作台的新功能', '立即查看'),
  conference: poster(['#FF9F6B', '#E5542F'], stage, '年度经营大会', '会议日程与座位已经发布', '查看会议'),
};
