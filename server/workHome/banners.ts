const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif" fill="#fff"';

interface Banner {
  height: number;
  from: string;
  to: string;
  title: string;
  text: string;
  scene: string;
}

const towers =
  '<g fill="#fff" opacity=".2"><path d="M196 190V92h30v98zM232 190V60h36v130zM274 190v-84h26v84zM306 190V76h34v114z"/></g>';
const hills =
  '<path d="M0 190l70-66 54 40 66-78 84 84 40-30 46 50v60H0z" fill="#fff" opacity=".16"/><circle cx="300" cy="66" r="26" fill="#fff" opacity=".3"/>';
const path =
  '<path d="M214 96l40-34 34 22 50-46" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round" opacity=".5"/>';

const banners: Record<string, Banner> = {
  city: {
    height: 250,
    from: '#2F86EE',
    to: '#6FC3FF',
    title: '一城一景 安居岚峰',
    text: '滨江中心 本月封顶',
    scene: towers + hills,
  },
  safety: {
    height: 250,
    from: '#0FA58E',
    to: '#65D3A9',
    title: '安全生产月',
    text: '人人讲安全 个个会应急',
    scene: hills,
  },
  course: {
    height: 120,
    from: '#7A66E8',
    to: '#B49BFF',
    title: '差旅制度 15 分钟读懂',
    text: '岚峰学院 · 好课推荐',
    scene: path,
  },
  survey: {
    height: 120,
    from: '#F08A2C',
    to: '#FFC169',
    title: '食堂菜单由你定',
    text: '问卷开放至周五',
    scene: path,
  },
};

export function bannerPicture(name: string): string | undefined {
  const banner = banners[name];
  if (!banner) return undefined;
  const { height, from, to, title, text, scene } = banner;
  const low = height > 200;
  // Narrow screens cut the sides off.
  const [x, y] = low ? [42, 150] : [44, 56];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="${height * 3}" viewBox="0 0 360 ${height}">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
<rect width="360" height="${height}" fill="url(#g)"/><g transform="translate(0 ${low ? 60 : 0})">${scene}</g>
<text x="${x}" y="${y}" font-size="${low ? 26 : 20}" font-weight="700" ${font}>${title}</text>
<text x="${x}" y="${y + 28}" font-size="14" opacity=".92" ${font}>${text}</text></svg>`;
}
