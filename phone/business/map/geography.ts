import type { GeoPoint } from '@app/services/native/types';

/**
 * A made-up street plan that covers the world, so that the map, the addresses and the places of a search agree:
 * roads in a grid, and a building in every cell between them.
 */

const METERS_PER_DEGREE = 111_320;
export const metersPerLongitude = (latitude: number) =>
  METERS_PER_DEGREE * Math.cos((latitude * Math.PI) / 180);
export const metersPerLatitude = METERS_PER_DEGREE;

/** Between two roads, and between two buildings. */
export const block = { longitude: 0.003, latitude: 0.0024 };
export const cell = { longitude: block.longitude / 5, latitude: block.latitude / 5 };
export const MAIN_ROAD_EVERY = 4;

/** The same numbers always give the same value from 0 to 1. */
export function chance(...seed: number[]) {
  let value = 2166136261;
  for (const part of seed) value = Math.imul(value ^ (part | 0), 16777619) ^ (value >>> 13);
  value = Math.imul(value ^ (value >>> 15), 2246822507);
  return ((value ^ (value >>> 16)) >>> 0) / 4294967296;
}
const pick = <T>(list: readonly T[], ...seed: number[]) => list[Math.floor(chance(...seed) * list.length)];

const roadWords = (
  '建设 和平 人民 长安 朝阳 光华 金桥 望湖 新安 文景 云锦 学院 东湖 星海 永宁 兴业 青年 松江 凤起 江南 翠微 ' +
  '科苑 滨河 中山 龙门 锦绣 梅园'
).split(' ');

/** No two roads side by side share a name. */
const roadWord = (index: number) => {
  const { length } = roadWords;
  return roadWords[(((index * 5) % length) + length) % length];
};

/** Roads from north to south are called 路, those from west to east 街. */
export const roadName = (direction: 'path' | 'street', index: number) =>
  direction === 'path'
    ? `${roadWord(index)}路`
    : `${roadWord(index + 7)}${index % MAIN_ROAD_EVERY === 0 ? '大街' : '街'}`;

const districts: Array<
  [province: string, city: string, district: string, latitude: number, longitude: number]
> = [
  ['北京市', '北京市', '朝阳区', 39.92, 116.46],
  ['北京市', '北京市', '海淀区', 39.96, 116.3],
  ['北京市', '北京市', '丰台区', 39.86, 116.29],
  ['上海市', '上海市', '浦东新区', 31.22, 121.54],
  ['上海市', '上海市', '静安区', 31.23, 121.45],
  ['浙江省', '杭州市', '西湖区', 30.26, 120.13],
  ['浙江省', '杭州市', '滨江区', 30.21, 120.21],
  ['江苏省', '苏州市', '姑苏区', 31.31, 120.62],
  ['江苏省', '南京市', '鼓楼区', 32.07, 118.77],
  ['广东省', '广州市', '天河区', 23.13, 113.36],
  ['广东省', '深圳市', '南山区', 22.53, 113.93],
  ['四川省', '成都市', '锦江区', 30.66, 104.08],
  ['湖北省', '武汉市', '江汉区', 30.6, 114.27],
  ['陕西省', '西安市', '雁塔区', 34.22, 108.95],
];

export function distance(one: GeoPoint, other: GeoPoint) {
  const east = (one.longitude - other.longitude) * metersPerLongitude(one.latitude);
  return Math.hypot(east, (one.latitude - other.latitude) * metersPerLatitude);
}

export function addressOf(point: GeoPoint) {
  const [province, city, district] = districts.reduce((best, each) => {
    const far = (entry: typeof each) => distance(point, { latitude: entry[3], longitude: entry[4] });
    return far(each) < far(best) ? each : best;
  });
  const path = Math.round(point.longitude / block.longitude);
  const street = Math.round(point.latitude / block.latitude);
  const besidePath =
    Math.abs(point.longitude / block.longitude - path) < Math.abs(point.latitude / block.latitude - street);
  const streetName = besidePath ? roadName('path', path) : roadName('street', street);
  const along = besidePath ? point.latitude / block.latitude : point.longitude / block.longitude;
  const number = Math.floor((((along % 10) + 10) % 10) * 20) + 1;
  const place = `${streetName}${number}号`;
  return {
    address: `${province === city ? '' : province}${city}${district}${place}`,
    addressDetail: { province, city, district, streetName, streetNumber: `${number}号` },
    location: { latitude: point.latitude, longitude: point.longitude },
  };
}

export type PlaceKind = keyof typeof kinds;
/** Endings of the names, and what else a kind of place is looked for by. */
const kinds = {
  office: { share: 8, names: ['大厦', '商务中心', '国际中心', '写字楼'], words: '写字楼 办公 公司 园区' },
  home: { share: 6, names: ['家园', '花园小区', '公寓'], words: '小区 住宅 楼盘' },
  food: { share: 3, names: ['餐厅', '咖啡馆', '面馆'], words: '美食 吃饭 咖啡 餐饮' },
  shop: { share: 2, names: ['超市', '购物中心', '便利店'], words: '商场 购物 商店' },
  hotel: { share: 1, names: ['酒店', '宾馆'], words: '住宿 酒店' },
  service: { share: 2, names: ['银行', '药店', '邮局'], words: '银行 服务' },
  school: { share: 1, names: ['小学', '中学'], words: '学校 教育' },
  park: { share: 1, names: ['公园'], words: '绿地 公园' },
} as const;
const kindTable = Object.entries(kinds).flatMap(([kind, { share }]) =>
  Array<PlaceKind>(share).fill(kind as PlaceKind),
);
const nameWords = '华信 锦程 长青 瑞丰 东方 晨光 嘉禾 天和 恒通 世纪 明珠 安居 祥云 百川 新城 鸿运'.split(
  ' ',
);

interface Place extends GeoPoint {
  name: string;
  kind: PlaceKind;
}

/** The building of a cell; cells are counted from the equator and Greenwich. */
function placeIn(column: number, row: number): Place {
  const kind = pick(kindTable, 3, column, row);
  const inside = (seed: number) => 0.35 + 0.3 * chance(seed, column, row);
  return {
    kind,
    name: pick(nameWords, 4, column, row) + pick(kinds[kind].names, 5, column, row),
    longitude: (column + inside(6)) * cell.longitude,
    latitude: (row + inside(7)) * cell.latitude,
  };
}

/** Buildings in a rectangle. */
export function placesIn(southWest: GeoPoint, northEast: GeoPoint): Place[] {
  const places: Place[] = [];
  const lastColumn = Math.ceil(northEast.longitude / cell.longitude);
  const lastRow = Math.ceil(northEast.latitude / cell.latitude);
  for (let column = Math.floor(southWest.longitude / cell.longitude); column < lastColumn; column++)
    for (let row = Math.floor(southWest.latitude / cell.latitude); row < lastRow; row++)
      places.push(placeIn(column, row));
  return places;
}

/** Places around a point whose name or kind has to do with a word; the nearest first. */
export function searchPlaces(word: string, center: GeoPoint, radius: number) {
  const north = radius / metersPerLatitude;
  const east = radius / metersPerLongitude(center.latitude);
  const corner = (sign: number) => ({
    latitude: center.latitude + sign * north,
    longitude: center.longitude + sign * east,
  });
  return placesIn(corner(-1), corner(1))
    .map((place) => ({ ...place, distance: Math.round(distance(center, place)) }))
    .filter((place) => place.distance <= radius)
    .filter(({ name, kind }) => name.includes(word) || kinds[kind].words.includes(word))
    .sort((a, b) => a.distance - b.distance);
}
