/**
 * Builds the links that open map apps for navigation, a marker or a route, without opening
 * anything itself. Each builder writes one query per app and puts the Android or iOS scheme in
 * front of it; on iOS a link to the system map comes on top. Titles, contents and the app name
 * pass through plain first, while coordinates go in as they are. The type of the target alone
 * decides which coordinate system the links declare.
 */
type Text = string | number;

export interface MapPoint {
  lat: Text;
  lng: Text;
  title: string;
}

/** A place for the map apps. */
export interface MapTarget extends MapPoint {
  /** "gcj02"; anything else is WGS-84. */
  type?: string;
}

export type TravelMode = 'drive' | 'bus' | 'walk';

/** What the user reads, and what opens the app. */
export type AppLink = [label: string, link: string];
/**
 * The offer function in mapLinking.ts picks one of the two lists by Linking.system and shows the
 * labels in the order in which they stand here.
 */
export type AppLinks = Record<'android' | 'ios', AppLink[]>;

/** The apps take texts as they are, but for the signs that would end them. */
const plain = (text = '') => text.replace(/[&#%+]/g, encodeURIComponent);

/**
 * Both spellings of the coordinate system rest on this test, so the links of one target cannot
 * contradict each other: 'gcj02' gives dev=0 and coord_type=gcj02, a missing type gives dev=1 and
 * coord_type=wgs84.
 */
const isGcj = ({ type }: MapTarget) => type === 'gcj02';
const dev = (target: MapTarget) => (isGcj(target) ? 0 : 1);
const coord = (target: MapTarget) => (isGcj(target) ? 'gcj02' : 'wgs84');
const systemMap = 'https://maps.apple.com/';

export function navigationLinks(target: MapTarget, appName: string): AppLinks {
  const { lat, lng } = target;
  // An unescaped "#" would begin the fragment and cut off the parameters behind it. "3#楼 A&B厅"
  // therefore goes in as "3%23楼 A%26B厅".
  const title = plain(target.title);
  const app = plain(appName);
  const first = `navi?sourceApplication=${app}&poiname=${title}&lat=${lat}&lon=${lng}&dev=${dev(target)}`;
  const second = `map/direction?origin=&destination=${lat},${lng}&mode=driving&coord_type=${coord(target)}&src=${app}`;
  return {
    android: [
      ['使用高德地图导航', `androidamap://${first}`],
      ['使用百度地图导航', `bdapp://${second}`],
    ],
    ios: [
      ['使用高德地图导航', `iosamap://${first}`],
      ['使用百度地图导航', `baidumap://${second}`],
      ['使用iOS系统地图导航', `${systemMap}?ll=${lat},${lng}&q=${title}&dirflg=d`],
    ],
  };
}

/**
 * The marker is named by the title argument; target.title is not read here.
 */
export function markerLinks(target: MapTarget, title: string, content: string, appName: string): AppLinks {
  const { lat, lng } = target;
  const name = plain(title);
  const app = plain(appName);
  const first = `viewMap?sourceApplication=${app}&poiname=${name}&lat=${lat}&lon=${lng}&dev=${dev(target)}`;
  const second = `map/marker?location=${lat},${lng}&coord_type=${coord(target)}&title=${name}&content=${plain(content)}&src=${app}`;
  return {
    android: [
      ['使用高德地图打开', `androidamap://${first}`],
      ['使用百度地图打开', `bdapp://${second}`],
    ],
    ios: [
      ['使用高德地图打开', `iosamap://${first}`],
      ['使用百度地图打开', `baidumap://${second}`],
      ['使用iOS系统地图打开', `${systemMap}?ll=${lat},${lng}&q=${name}`],
    ],
  };
}

/** How each app writes a way of travelling. */
const modes = {
  drive: { android: 2, ios: 0, word: 'driving', flag: 'd' },
  bus: { android: 1, ios: 1, word: 'transit', flag: 'r' },
  walk: { android: 4, ios: 2, word: 'walking', flag: 'w' },
};

/** Without a start the apps begin where the phone is. */
export function routeLinks(
  start: MapPoint | undefined,
  target: MapTarget,
  mode: TravelMode,
  appName: string,
): AppLinks {
  const { lat, lng } = target;
  const title = plain(target.title);
  const app = plain(appName);
  // Covers a mode outside TravelMode, which can come from untyped callers: it is treated as
  // walking.
  const by = modes[mode] ?? modes.walk;
  const from = start ?? { lat: '', lng: '', title: '' };
  // Shared by both platforms, which add their own path and their own number for the mode: walking
  // is t=4 on Android and t=2 on iOS.
  const first = `sourceApplication=${app}&slat=${from.lat}&slon=${from.lng}&sname=${plain(from.title)}&dlat=${lat}&dlon=${lng}&dname=${title}&dev=${dev(target)}`;
  // Built from start and not from the empty texts above, which would leave a lone comma as the
  // origin.
  const origin = start ? `${start.lat},${start.lng}` : '';
  const second = `map/direction?origin=${origin}&destination=${lat},${lng}&mode=${by.word}&coord_type=${coord(target)}&src=${app}`;
  return {
    android: [
      ['使用高德地图规划路线', `androidamap://route?${first}&m=0&t=${by.android}`],
      ['使用百度地图规划路线', `bdapp://${second}`],
    ],
    ios: [
      ['使用高德地图规划路线', `iosamap://path?${first}&t=${by.ios}`],
      ['使用百度地图规划路线', `baidumap://${second}`],
      ['使用iOS系统地图规划路线', `${systemMap}?ll=${lat},${lng}&q=${title}&dirflg=${by.flag}`],
    ],
  };
}
