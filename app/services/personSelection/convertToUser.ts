import { AddressBookControlApi } from '../api/AddressBookControlApi';
import { ask, Refusal } from '../request/ask';
import { isOrganization, isPerson } from './selection';
import type { PersonEntry } from './types';

const failed = '群组标签转人员失败，请稍后重试';

const typed = (entry: PersonEntry) => {
  const Code = isPerson(entry) || isOrganization(entry) ? entry.id : entry.code;
  const Type = isPerson(entry) ? 'User' : isOrganization(entry) ? 'Orgization' : 'Label';
  return { ...entry, Type, Code, userCode: Code };
};

/** The persons behind the chosen entries, organisations and labels among them. Rejects with a `Refusal`. */
export async function convertToUser(entries: readonly PersonEntry[]): Promise<PersonEntry[]> {
  if (!entries.length) return [];
  let persons: PersonEntry[] | undefined;
  try {
    persons = await ask({
      url: AddressBookControlApi.convertToUser,
      changes: false,
      by: 'post',
      body: entries.map(typed),
    });
  } catch (problem) {
    throw problem instanceof Refusal ? new Refusal(failed, problem.body) : problem;
  }
  // Nobody behind them is an answer, no list is none: the opener would replace its persons by nothing.
  if (!Array.isArray(persons)) throw new Refusal(failed, persons);
  return persons.map((person) => ({ ...person, id: person.code }));
}
