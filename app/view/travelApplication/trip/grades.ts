import { entriesOf } from '@app/services/request/values';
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
  // Who has no grade travels with the lowest ones.
  const graded = entriesOf(grades).flatMap(([code, grade = 0]): TravellerCandidate[] => {
    const person = people.find((each) => each.code === code);
    const title = sections.find(([, from]) => grade >= from)?.[0];
    return person && title ? [{ code, name: person.name, title }] : [];
  });
  return sections.map(([title]) => ({ title, data: graded.filter((person) => person.title === title) }));
}
