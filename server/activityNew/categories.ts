const icons = import.meta.glob<string>(
  '/node_modules/@tabler/icons/icons/outline/{run,mountain,book,palette,heart-handshake,home-heart,confetti,device-gamepad}.svg',
  { eager: true, query: '?raw', import: 'default' },
);

/** Code, name, icon and its colour. */
const table = `
sport 体育运动 run #f2711c
outdoor 户外出行 mountain #21a366
study 学习分享 book #e0a100
art 文化艺术 palette #8b5cf6
charity 公益志愿 heart-handshake #e5484d
family 家庭亲子 home-heart #ec5f9b
party 节日联欢 confetti #0a9fb5
game 棋牌游戏 device-gamepad #3b6fe0`
  .trim()
  .split('\n')
  .map((line) => line.split(' '));

export const categories = table.map(([code, name]) => ({ code, name }));

export function categoryIcon(code: string) {
  const [, , icon, colour] = table.find(([known]) => known === code) ?? [];
  return icons[`/node_modules/@tabler/icons/icons/outline/${icon}.svg`]
    ?.replace('width="24"', 'width="72"')
    .replace('height="24"', 'height="72"')
    .replaceAll('currentColor', colour);
}
