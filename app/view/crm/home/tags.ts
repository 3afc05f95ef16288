import type { CrmCustomer, CustomerTag, CustomerTagGroup } from '../records';

/** A customer whose tags stand in it as names only, with all that the table knows of them. */
export const withTags = <T extends CrmCustomer>(customer: T, groups: readonly CustomerTagGroup[]): T => ({
  ...customer,
  customerTags: (customer.tags?.split(' ') ?? []).flatMap((name) =>
    groups.flatMap(({ childs }) => childs?.filter((tag) => tag.name === name) ?? []),
  ),
});

/** The chosen tags after a tap on one: a group has at most one of them. */
export function afterTap(
  chosen: readonly CustomerTag[],
  tag: CustomerTag,
  { childs = [] }: CustomerTagGroup,
): CustomerTag[] {
  if (chosen.some(({ name }) => name === tag.name)) return chosen.filter(({ name }) => name !== tag.name);
  return [...chosen.filter(({ name }) => !childs.some((other) => other.name === name)), tag];
}
