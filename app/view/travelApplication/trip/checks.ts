import { appConstants } from '@app/services/config';
import { words } from '@app/services/tools/words';
import dayjs from 'dayjs';
import type { TravellerEntry } from '../pick/records';
import type { InternalTraveller } from './people';
import { type EditedTrip, missingField } from './trips';

const texts = appConstants.TravelApplication;

/** What keeps an application from being sent. */
export interface Problem {
  text: string;
  /** Where the form asks for it: a part of it, or the key of a trip. */
  at: string;
}

export type DateRange = readonly [start: string, end: string];

/** What is wrong with a day outside the application's first and last. */
export function dayProblem(day: string, [start, end]: DateRange): string | undefined {
  const date = dayjs(day);
  if (!date.isBefore(dayjs(start)) && !date.isAfter(dayjs(end))) return undefined;
  return start === end ? `请选择时间${start}` : `请选择在 ${start}到${end} 之间的开始时间`;
}

/** What keeps a trip from being sent; `number` counts from 1. */
export function _checkItemData(trip: EditedTrip, number: number, range: DateRange): Problem | undefined {
  const missing = missingField(trip);
  if (missing) return { text: `${texts.placeSelect} ${texts.trip}${number} ${texts[missing]}`, at: trip.key };
  const problem = dayProblem(trip.item.startTime, range);
  return problem
    ? { text: `${texts.trip}${number}${texts.DstartTime}：${problem}`, at: trip.key }
    : undefined;
}

interface IndexedTraveller extends TravellerEntry {
  /** Numbers of the trips that they take part in. */
  keys: number[];
}

/** Everybody who takes part in a trip, once. */
function itemGroup1(trips: readonly EditedTrip[]): IndexedTraveller[] {
  const found = new Map<string, IndexedTraveller>();
  trips.forEach(({ item }, at) => {
    for (const traveller of item.employees) {
      const known = found.get(traveller.id);
      if (known) known.keys.push(at + 1);
      else found.set(traveller.id, { ...traveller, keys: [at + 1] });
    }
  });
  return [...found.values()];
}

/** Who is in the application is on a trip, and nobody else is. */
export function travellerProblem(
  travellers: readonly InternalTraveller[],
  trips: readonly EditedTrip[],
): Problem | undefined {
  const onTrips = itemGroup1(trips);
  const idle = travellers.find(({ code }) => !onTrips.some(({ id }) => id === code));
  if (idle) return { text: words`${texts.youNoTake} ${idle.name} ${texts.addToTrip}`, at: trips[0].key };
  const stranger = onTrips.find(({ id }) => !travellers.some(({ code }) => code === id));
  if (!stranger) return undefined;
  const { keys, name } = stranger;
  return {
    text: `${texts.youOnTrip} ${keys.join('、')} ${texts.addPerson} ${name} ${texts.disableInInEmployees}`,
    at: trips[keys[0] - 1].key,
  };
}
