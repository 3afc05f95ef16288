import { CrmApi } from '@app/services/api/CrmApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import type { CustomerLabelGroup } from '../home/letters';
import { type CustomerRecord, customerName } from '../records';
import { type customerBody, customerForm } from './customerForm';

type SentCustomer = ReturnType<typeof customerBody>;

const textOf = (value: unknown) => String(value ?? '');

/** A record that says more or something else may be older: it must not be written over. */
function isSame(
  { customerCode: _, customerTags, customerShares, ...sent }: SentCustomer,
  record: CustomerRecord,
) {
  const known: Record<string, unknown> = { ...customerForm(record) };
  return Object.entries(sent).every(([field, value]) => textOf(known[field]) === textOf(value));
}

/** The code of a customer whom a try has added although its answer was lost. */
export async function codeOfSame(sent: SentCustomer): Promise<string | undefined> {
  const question = <T>(url: string, more: object) => {
    const condition = { logOnName: globals.userInfo?.logonName, ...more };
    return ask<T>({ url, by: 'post', changes: false, body: { condition } });
  };
  const own = (await question<CustomerLabelGroup[]>(CrmApi.getClientListNew, { type: 1 })) ?? [];
  const customers = own.flatMap((group) => group.customers ?? []);
  for (const customer of customers.filter((each) => customerName(each) === customerName(sent))) {
    const { customerCode } = customer;
    const record = await question<CustomerRecord>(CrmApi.getCustomerDetail, { customerCode });
    if (record && isSame(sent, record)) return customerCode;
  }
}
