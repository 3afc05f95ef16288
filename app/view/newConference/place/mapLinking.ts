import { actionSheet } from '@app/components/kit/actionSheet';
import { host } from '@app/services/native/host';
import { newConference as strings } from '@app/services/strings/newConference';
import {
  type AppLink,
  type AppLinks,
  type MapPoint,
  type MapTarget,
  markerLinks,
  navigationLinks,
  routeLinks,
  type TravelMode,
} from './mapLinks';

const store = 'https://apps.apple.com/cn/app/';
const downloads: AppLink[] = [
  [strings.downloadGaode, `${store}gao-tu-zhuan-ye-shou-ji-tu/id461703208?mt=8`],
  [strings.downloadBaidu, `${store}bai-du-tu-shou-ji-tu-lu-xian/id452186370?mt=8`],
];

/** Lets the user choose one of the apps that this phone has, or a download when it has none. */
async function offer(links: AppLinks) {
  const { Linking } = host;
  const known = links[Linking.system];
  const isThere = await Promise.all(known.map(([, link]) => Linking.canOpenURL(link).catch(() => false)));
  const found = known.filter((_, at) => isThere[at]);
  choose(found.length ? found : downloads);
}

function choose(choices: AppLink[]) {
  // Not every phone knows beforehand which apps it has.
  const missing = () => choices !== downloads && choose(downloads);
  actionSheet(
    {
      title: strings.chooseMap,
      options: [...choices.map(([label]) => label), strings.cancel],
      cancelButtonIndex: choices.length,
    },
    (index) => {
      if (choices[index]) void host.Linking.openURL(choices[index][1]).catch(missing);
    },
  );
}

let options = {
  /** What the map apps are told of who sent the user. */
  appName: 'MapLinking',
};

/** Hands places over to the map apps of the phone. */
export const mapLinking = {
  setOptions(changed: Partial<typeof options>) {
    options = { ...options, ...changed };
  },
  navigate: (target: MapTarget) => offer(navigationLinks(target, options.appName)),
  markLocation: (target: MapTarget, title: string, content: string) =>
    offer(markerLinks(target, title, content, options.appName)),
  planRoute: (start: MapPoint | undefined, target: MapTarget, mode: TravelMode) =>
    offer(routeLinks(start, target, mode, options.appName)),
};
