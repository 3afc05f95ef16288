import { wasSent } from '@app/services/request/values';
import type { GradeSection, TravellerCandidate } from '../pick/records';
import type { InternalTraveller } from './people';

const sections: [title: string, from: number][] = [
  ['8级及以上', 8],
  ['6-7级', 6],
  ['6级以下', Number.NEGATIVE_INFINITY],
];

/** The colleagues by their grades, as the travel platform books for them. */
export function gradeSections(
  grades: Record<string, number>,
  people: readonly InternalTraveller[],
): GradeSection[] {
  // Who has no grade comes with null, and travels with the lowest ones.
  const ungraded = people.filter(({ code }) => !(code in grades) && wasSent(grades, code));
  const all = [...Object.entries(grades), ...ungraded.map(({ code }) => [code, 0] as const)];
  const graded = all.flatMap(([code, grade]): TravellerCandidate[] => {
    const person = people.find((each) => each.code === code);
    const title = sections.find(([, from]) => grade >= from)?.[0];
    return person && title ? [{ code, name: person.name, title }] : [];
  });
  return sections.map(([title]) => ({ title, data: graded.filter((person) => person.title === title) }));
}
