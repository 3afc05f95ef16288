import { isRecord } from '@app/services/tools/isRecord';
import type { Values } from '../form/InvestForm';
import { isUnsent } from '../form/pictures';

/** One contract or one visit. */
export interface Entry {
  achievementCode?: string;
  [field: string]: any;
}

/**
 * The fields of an entry as values of the form, each with the entry's code before it: what was changed is kept by
 * field, and stays when the entries come anew from the server.
 */
export function valuesOf(prefix: string, record: Values): Values {
  const values: Values = {};
  for (const [name, value] of Object.entries(record)) {
    if (isRecord(value)) Object.assign(values, valuesOf(`${prefix}${name}.`, value));
    else values[prefix + name] = value;
  }
  return values;
}

const sentOf = (value: unknown) =>
  Array.isArray(value) ? value.filter((each) => !(isRecord(each) && isUnsent(each as any))) : value;

/** The entry with what stands in the form. Pictures that the server does not have are left out. */
export function entryOf<E extends Entry>(prefix: string, entry: E, values: Values): E {
  const filled: Values = { ...entry };
  for (const [key, value] of Object.entries(values)) {
    if (!key.startsWith(prefix)) continue;
    const [name, inner] = key.slice(prefix.length).split('.');
    filled[name] = inner ? { ...filled[name], [inner]: sentOf(value) } : sentOf(value);
  }
  return filled as E;
}

/** Visits name a contract by its name alone: equal ones get numbers, which go with each save and come anew. */
export function numbered<E extends Entry>(contracts: readonly E[]): E[] {
  const plain = contracts.map((contract) => ({
    ...contract,
    contractName: String(contract.contractName ?? '').replace(/-[1-5]$/, ''),
  }));
  const names = plain.map(({ contractName }) => contractName);
  const repeated = new Set(names.filter((name, at) => names.indexOf(name) < at));
  let count = 0;
  for (const name of repeated) {
    for (const contract of plain) {
      if (contract.contractName !== name) continue;
      count += 1;
      contract.contractName = `${name}-${count}`;
    }
  }
  return plain;
}
