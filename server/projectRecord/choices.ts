/**
 * Holds the choices for a project filing: business types as a tree, stages, and places from nation
 * down to city. The tree is parsed once at load from indented text, and typeCalled searches it
 * flattened. Places are looked up step by step, each code from one step being the argument of the
 * next.
 */
interface BusinessType {
  id: string;
  name: string;
  /** With those above it. */
  fullName: string;
  /** It can be chosen: nothing finer follows. */
  endPoint: boolean;
  children: BusinessType[];
}

/** Two blanks more for each level down. */
const typeTree = `房地产开发
  住宅开发
    普通住宅
    高端住宅
  商业综合体
  产业园区
    研发办公
    高标准厂房
物流地产
  仓储物流园
  冷链物流
城市更新
  旧厂房改造
  旧村改造
不动产基金
  股权投资基金
  特殊机会投资`;

/**
 * The first line sets the depth, and each line equally deep starts a type whose children are the
 * lines up to the next start; for the last one the end is undefined, so slice runs to the end. No
 * lines give no types, which ends the recursion. Ids grow by two digits a level: 高端住宅 is 010102,
 * under 0101 and 01.
 */
function treeOf(lines: readonly string[], above = '', id = ''): BusinessType[] {
  const depth = lines[0]?.search(/\S/) ?? 0;
  const starts = lines.flatMap((line, at) => (line.search(/\S/) === depth ? [at] : []));
  return starts.map((start, place) => {
    const name = lines[start].trim();
    const own = `${id}${String(place + 1).padStart(2, '0')}`;
    const fullName = above ? `${above}-${name}` : name;
    const children = treeOf(lines.slice(start + 1, starts[place + 1]), fullName, own);
    return { id: own, name, fullName, endPoint: !children.length, children };
  });
}

export const businessTypes = treeOf(typeTree.split('\n'));

const allTypes = (types: BusinessType[]): BusinessType[] =>
  types.flatMap((type) => [type, ...allTypes(type.children)]);
/**
 * The name has to be in the tree: the assertion hides the undefined that another name would give.
 */
export const typeCalled = (name: string) => allTypes(businessTypes).find((type) => type.name === name)!;

export const stages = ['初步接洽', '项目研判', '尽职调查', '投资决策', '协议谈判', '投后管理'].map(
  (name, at) => ({
    code: `S${at + 1}`,
    name,
  }),
);

/** Nation, then each province with its cities. */
const places: Record<string, Record<string, string>> = {
  中国: {
    浙江省: '杭州市 宁波市 温州市 嘉兴市 湖州市 绍兴市 金华市 衢州市 舟山市 台州市 丽水市',
    江苏省: '南京市 无锡市 徐州市 常州市 苏州市 南通市 扬州市 镇江市',
    上海市: '上海市',
    北京市: '北京市',
    广东省: '广州市 深圳市 珠海市 佛山市 东莞市 中山市 惠州市',
    四川省: '成都市 绵阳市 德阳市 宜宾市',
    湖北省: '武汉市 宜昌市 襄阳市',
    安徽省: '合肥市 芜湖市 马鞍山市',
    陕西省: '西安市 咸阳市',
    福建省: '福州市 厦门市 泉州市',
  },
  新加坡: { 新加坡: '新加坡' },
  日本: { 东京都: '千代田区 港区 涩谷区', 大阪府: '大阪市 堺市' },
  英国: { 英格兰: '伦敦 曼彻斯特 伯明翰', 苏格兰: '爱丁堡 格拉斯哥' },
};

/**
 * A code is the path down to the place, such as 中国/浙江省/杭州市, so citiesOf can split a province code
 * to find its nation. Unknown codes give an empty list.
 */
const coded = (names: readonly string[], above = '') => names.map((name) => ({ code: above + name, name }));

export const nations = coded(Object.keys(places));
export const provincesOf = (nation = '') => coded(Object.keys(places[nation] ?? {}), `${nation}/`);
export function citiesOf(province = '') {
  const [nation, name] = province.split('/');
  return coded(places[nation]?.[name]?.split(' ') ?? [], `${province}/`);
}
