import type { LetterGroup } from '../ClientLetterList';
import type { CrmCustomer } from '../records';

/** Customers under their letter, as the server groups them. */
export interface CustomerLabelGroup {
  label?: string;
  customers?: CrmCustomer[];
}

/** Groups of one letter are joined and empty ones left out. Numbers come first, the rest as the server has it. */
export function groupsOf(reply: readonly CustomerLabelGroup[]): LetterGroup<CrmCustomer>[] {
  // The keys of a record stand in just that order.
  const byLabel: Record<string, CrmCustomer[]> = Object.create(null);
  for (const { label = '#', customers } of reply)
    if (customers?.length) byLabel[label] = (byLabel[label] ?? []).concat(customers);
  return Object.entries(byLabel).map(([label, rows]) => ({ label, rows }));
}
