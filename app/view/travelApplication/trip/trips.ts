import { generalTools } from '@app/services/tools/generalTools';
import type { TravellerChoice, TravellerEntry } from '../pick/records';

/** A node of the tree that cities are picked from, as the server has it; empty until one is picked. */
export interface TripCity {
  code?: string;
  cnName?: string;
  parentID?: string;
  /** Marks what can be travelled to. */
  standby?: string;
  id?: string;
  displayName?: string;
  [field: string]: unknown;
}

interface Named {
  code: string;
  name: string;
}

export interface TrafficTool extends Named {
  berths: Named[];
}

/** A trip as the server gets it. */
export interface TripItem {
  /** Year, month and day joined by "-", without leading zeros. */
  startTime: string;
  employees: TravellerEntry[];
  peerPeoples: TravellerEntry[];
  startCity: TripCity;
  endCity: TripCity;
  transportation: Named;
  shippingSpace: Named;
}

/** A trip as the form holds it: with what its editor alone needs, so that this moves and is stored with the trip. */
export interface EditedTrip {
  key: string;
  item: TripItem;
  isShow: boolean;
  /** What its travellers may take between its cities. */
  trafficToolsData: TrafficTool[];
  /** The question that these answer. */
  toolsFor?: string;
  /** The travellers were chosen with their documents. */
  isForeign?: boolean;
}

const noCity = { id: '', displayName: '' };
const noCityAbroad = { code: '', cnName: '', parentID: '', rootID: '', rootName: '', standby: '' };
const nothing = { code: '', name: '' };

export function emptyTrip(isOverseas = false): EditedTrip {
  const city = isOverseas ? noCityAbroad : noCity;
  return {
    key: generalTools.GUID(),
    item: {
      startTime: '',
      employees: [],
      peerPeoples: [],
      startCity: city,
      endCity: city,
      transportation: nothing,
      shippingSpace: nothing,
    },
    isShow: true,
    trafficToolsData: [],
  };
}

export const cityName = ({ displayName, cnName }: TripCity) => displayName || cnName || '';
export const cityCode = ({ id, code }: TripCity) => id || code || '';

export const choiceOf = ({ item, isForeign }: EditedTrip): TravellerChoice => ({
  internal: item.employees,
  external: item.peerPeoples,
  isForeign,
});

type TripField = 'DstartTime' | 'DtripPerson' | 'DstartCity' | 'DendCity' | 'Dtransportation';

/** The first thing that a trip lacks, by the name of its text. */
export function missingField({ item }: EditedTrip): TripField | undefined {
  if (!item.startTime) return 'DstartTime';
  if (!item.employees.length) return 'DtripPerson';
  if (!cityName(item.startCity)) return 'DstartCity';
  if (!cityName(item.endCity)) return 'DendCity';
  if (!item.transportation.name) return 'Dtransportation';
  return undefined;
}

/** Another trip only follows a complete one. */
export const addTrip = (trips: readonly EditedTrip[], isOverseas?: boolean): EditedTrip[] | undefined =>
  trips.length && missingField(trips.at(-1)!)
    ? undefined
    : [
        ...trips.slice(0, -1),
        ...trips.slice(-1).map((trip) => ({ ...trip, isShow: false })),
        emptyTrip(isOverseas),
      ];

export const outsidersOf = (trips: readonly EditedTrip[]) => trips.flatMap(({ item }) => item.peerPeoples);

/** The trips with what goes to the server alone. */
export const tripItems = (trips: readonly EditedTrip[]) =>
  trips.map(({ item }) => ({ ...item, startCityW: item.startCity, endCityW: item.endCity }));
