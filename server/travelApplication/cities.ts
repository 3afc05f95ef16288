/** A node of the trees that the trips' cities are picked from. */
export interface City {
  /**
   * The tree's letter and a running number, such as "C0001". It comes from the node's place in the
   * text, so a line or city put in the middle shifts the codes of all that follow.
   */
  code: string;
  cnName: string;
  /**
   * Code of the node directly above, '' at the top.
   */
  parentID: string;
  /**
   * Code of the topmost node above. A top node names itself here, so two nodes can be compared by
   * root without walking up.
   */
  rootID: string;
  rootName: string;
  /** Marks what can be travelled to: "City" at home, "COST" abroad. */
  standby: string;
}

/**
 * A line without a colon, like 北京市, has no cities below it and can be travelled to itself. The
 * names behind a colon go without 市, which is added when the tree is built.
 */
const domestic = `北京市
天津市
上海市
重庆市
河北省: 石家庄 唐山 秦皇岛 邯郸 邢台 保定 张家口 承德 沧州 廊坊 衡水
山西省: 太原 大同 阳泉 长治 晋城 朔州 晋中 运城 忻州 临汾 吕梁
内蒙古自治区: 呼和浩特 包头 乌海 赤峰 通辽 鄂尔多斯 呼伦贝尔 巴彦淖尔 乌兰察布
辽宁省: 沈阳 大连 鞍山 抚顺 本溪 丹东 锦州 营口 阜新 辽阳 盘锦 铁岭 朝阳 葫芦岛
吉林省: 长春 吉林 四平 辽源 通化 白山 松原 白城
黑龙江省: 哈尔滨 齐齐哈尔 鸡西 鹤岗 双鸭山 大庆 伊春 佳木斯 七台河 牡丹江 黑河 绥化
江苏省: 南京 无锡 徐州 常州 苏州 南通 连云港 淮安 盐城 扬州 镇江 泰州 宿迁
浙江省: 杭州 宁波 温州 嘉兴 湖州 绍兴 金华 衢州 舟山 台州 丽水
安徽省: 合肥 芜湖 蚌埠 淮南 马鞍山 淮北 铜陵 安庆 黄山 滁州 阜阳 宿州 六安 亳州 池州 宣城
福建省: 福州 厦门 莆田 三明 泉州 漳州 南平 龙岩 宁德
江西省: 南昌 景德镇 萍乡 九江 新余 鹰潭 赣州 吉安 宜春 抚州 上饶
山东省: 济南 青岛 淄博 枣庄 东营 烟台 潍坊 济宁 泰安 威海 日照 临沂 德州 聊城 滨州 菏泽
河南省: 郑州 开封 洛阳 平顶山 安阳 鹤壁 新乡 焦作 濮阳 许昌 漯河 三门峡 南阳 商丘 信阳 周口 驻马店
湖北省: 武汉 黄石 十堰 宜昌 襄阳 鄂州 荆门 孝感 荆州 黄冈 咸宁 随州
湖南省: 长沙 株洲 湘潭 衡阳 邵阳 岳阳 常德 张家界 益阳 郴州 永州 怀化 娄底
广东省: 广州 韶关 深圳 珠海 汕头 佛山 江门 湛江 茂名 肇庆 惠州 梅州 汕尾 河源 阳江 清远 东莞 中山 潮州 揭阳 云浮
广西壮族自治区: 南宁 柳州 桂林 梧州 北海 防城港 钦州 贵港 玉林 百色 贺州 河池 来宾 崇左
海南省: 海口 三亚 三沙 儋州
四川省: 成都 自贡 攀枝花 泸州 德阳 绵阳 广元 遂宁 内江 乐山 南充 眉山 宜宾 广安 达州 雅安 巴中 资阳
贵州省: 贵阳 六盘水 遵义 安顺 毕节 铜仁
云南省: 昆明 曲靖 玉溪 保山 昭通 丽江 普洱 临沧
西藏自治区: 拉萨 日喀则 昌都 林芝 山南 那曲
陕西省: 西安 铜川 宝鸡 咸阳 渭南 延安 汉中 榆林 安康 商洛
甘肃省: 兰州 嘉峪关 金昌 白银 天水 武威 张掖 平凉 酒泉 庆阳 定西 陇南
青海省: 西宁 海东
宁夏回族自治区: 银川 石嘴山 吴忠 固原 中卫
新疆维吾尔自治区: 乌鲁木齐 克拉玛依 吐鲁番 哈密
香港特别行政区
澳门特别行政区`;

/** Abroad there is one level more: a part of the world, its countries, their cities. */
const world = `亚洲:
  中国大陆: 杭州 北京 上海 广州 深圳 苏州 宁波 南京 成都 厦门
  中国台湾: 台北 高雄 台中 台南 新竹
  日本: 东京 大阪 京都 名古屋 福冈 札幌
  韩国: 首尔 釜山 济州
  新加坡: 新加坡
  马来西亚: 吉隆坡 槟城 新山
  泰国: 曼谷 清迈 普吉
  越南: 河内 胡志明市 岘港
  印度尼西亚: 雅加达 巴厘岛 泗水
  菲律宾: 马尼拉 宿务
  印度: 新德里 孟买 班加罗尔
  阿联酋: 迪拜 阿布扎比
欧洲:
  英国: 伦敦 曼彻斯特 爱丁堡
  法国: 巴黎 里昂 戛纳
  德国: 柏林 慕尼黑 法兰克福 汉堡
  意大利: 罗马 米兰 威尼斯
  西班牙: 马德里 巴塞罗那
  荷兰: 阿姆斯特丹 鹿特丹
  瑞士: 苏黎世 日内瓦
  丹麦: 哥本哈根
北美洲:
  美国: 纽约 洛杉矶 旧金山 芝加哥 西雅图 波士顿
  加拿大: 多伦多 温哥华 蒙特利尔
  墨西哥: 墨西哥城
南美洲:
  巴西: 圣保罗 里约热内卢
  智利: 圣地亚哥
大洋洲:
  澳大利亚: 悉尼 墨尔本 布里斯班 珀斯
  新西兰: 奥克兰 惠灵顿
非洲:
  埃及: 开罗
  南非: 约翰内斯堡 开普敦
  肯尼亚: 内罗毕`;

/** A line is a node under the last one that is indented less; behind a colon stand its cities. */
function treeOf(lines: string, letter: string, final: string, endingOf: (name: string) => string) {
  const cities: City[] = [];
  // Children copy the root from their parent, so it reaches any depth. 亚洲 is W0001 and its own
  // root; 中国大陆 is W0002 under it; 杭州 is W0003 with parent W0002 but root W0001.
  const add = (cnName: string, standby: string, parent?: City) => {
    const code = `${letter}${String(cities.length + 1).padStart(4, '0')}`;
    const root = { rootID: parent?.rootID || code, rootName: parent?.rootName || cnName };
    const city = { code, cnName, parentID: parent?.code ?? '', ...root, standby };
    cities.push(city);
    return city;
  };
  let top: City | undefined;
  for (const line of lines.split('\n')) {
    // "北京市" leaves `below` undefined, while "亚洲:" leaves it ''. The difference counts: the first
    // is a place to travel to, the second an area whose children stand on the indented lines.
    const [name, below] = line.trim().split(/: ?/);
    const isIndented = line.startsWith(' ');
    const node = add(name, below === undefined ? final : 'Area', isIndented ? top : undefined);
    // Indented lines leave `top` alone, so the countries become siblings and not children of one
    // another.
    if (!isIndented) top = node;
    // Splitting '' gives one empty text; without the filter each part of the world would get a
    // nameless city.
    for (const city of below?.split(' ').filter(Boolean) ?? []) add(endingOf(city), final, node);
  }
  return cities;
}

/**
 * The ending goes to names behind a colon and not to the line's own name: 河北省 becomes C0005 as it
 * stands, 石家庄 becomes 石家庄市 with C0006.
 */
export const domesticCities = treeOf(domestic, 'C', 'City', (name) => `${name}市`);
export const worldCities = treeOf(world, 'W', 'COST', (name) => name);

/**
 * Without a parent it gives the top nodes, as their parentID is ''. The default stands in for
 * undefined but not for null.
 */
export const below = (cities: City[], parentID = '') => cities.filter((city) => city.parentID === parentID);
