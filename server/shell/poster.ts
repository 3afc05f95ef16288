/** Picture of the launch advert, as tall as a phone. */
export const poster = `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="2160" viewBox="0 0 360 720">
<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#0b3b78"/><stop offset=".55" stop-color="#2f7fd0"/><stop offset="1" stop-color="#fbd9a8"/></linearGradient></defs>
<rect width="360" height="720" fill="url(#s)"/><circle cx="262" cy="452" r="46" fill="#fff3d6"/>
<path d="M0 560l70-92 56 60 78-118 92 128 64-52v234H0z" fill="#1d5b9c" opacity=".75"/>
<path d="M0 604l96-70 72 44 84-64 108 78v128H0z" fill="#123f74"/>
<g fill="#0c2f58"><path d="M42 720V560h44v160zM98 720V522h38v198zM148 720V586h58v134zM222 720V540h42v180zM276 720V574h48v146z"/></g>
<g stroke="#ffe2a8" stroke-width="3" stroke-dasharray="5 9" opacity=".9"><path d="M54 572v140M66 572v140M108 534v180M122 534v180M162 598v116M176 598v116M190 598v116M234 552v160M250 552v160M290 586v126M306 586v126"/></g>
<g fill="#fff" font-family="sans-serif" text-anchor="middle"><text x="180" y="190" font-size="40" font-weight="700" letter-spacing="6">岚峰集团</text><text x="180" y="232" font-size="17" letter-spacing="5" opacity=".9">一城一景 · 安居岚峰</text></g></svg>`;
