/** Rooms of a flat, and what lies outside it. */
export const spaceLayouts = {
  spaceLayoutInCode: 'SL-IN',
  spaceLayoutOutCode: 'SL-OUT',
  list_SpaceLayoutIn: '玄关 客厅 餐厅 主卧 次卧 书房 厨房 主卫 公卫 生活阳台 景观阳台'
    .split(' ')
    .map((name, at) => ({ code: `SLI${at + 1}`, name })),
  list_SpaceLayoutOut: '入户门厅 电梯厅 楼梯间 设备平台 地下车位 储藏间'
    .split(' ')
    .map((name, at) => ({ code: `SLO${at + 1}`, name })),
};

/** Each item under its parent, with the problems that it can have; the deepest ones have some. */
const tree = `墙面|空鼓,开裂,涂料色差,阴阳角不顺直
地面
地面/瓷砖|空鼓,崩边缺角,缝隙不均,表面污染
地面/木地板|起拱,划痕,踩踏异响,收口不齐
门窗
门窗/铝合金窗
门窗/铝合金窗/窗扇|开启不畅,密封胶条脱落,玻璃划伤
门窗/铝合金窗/窗框|渗水,变形,打胶不饱满
门窗/户内门|门扇变形,五金松动,漆面磕碰
水电
水电/给排水|排水不畅,接口渗漏,地漏返味
水电/强弱电|插座无电,开关松动,面板破损`.split('\n');

const paths = tree.map((line) => line.split('|')[0]);
const codeOf = (path: string) => `CI${String(paths.indexOf(path) + 1).padStart(2, '0')}`;

export const checkItems = tree.map((line) => {
  const [path, problems = ''] = line.split('|');
  const parts = path.split('/');
  return {
    code: codeOf(path),
    name: parts.at(-1)!,
    parentCode: parts.length > 1 ? codeOf(parts.slice(0, -1).join('/')) : '',
    list_ProblemDescribe: problems
      .split(',')
      .filter(Boolean)
      .map((name, at) => ({ code: `${codeOf(path)}P${at + 1}`, name })),
  };
});

/** Codes and names of an item and of those above it. */
export function levelsOf(code: string) {
  const levels = [];
  for (let item = checkItems.find((each) => each.code === code); item; ) {
    levels.unshift(item);
    const { parentCode } = item;
    item = checkItems.find((each) => each.code === parentCode);
  }
  return levels;
}
