import { Vailidate } from '@app/services/tools/validate';
import type { ExternalContactEntry } from '../contacts';

const LONGEST_NAME = 30;

export const badPhone = (phone: string) =>
  Vailidate.checkMobileNumberOrSymbol(phone) ? undefined : '请输入正确的手机号';
export const badEmail = (email: string) => (Vailidate.checkEmail(email) ? undefined : '请输入正确的邮箱');

/** What keeps a contact from being saved. Of several numbers or addresses the last one is looked at. */
export function contactProblem({ name, phones, emails }: ExternalContactEntry) {
  if (!name) return '请输入联系人姓名';
  if (name.length > LONGEST_NAME) return '您输入的联系人姓名太长';
  return (
    (phones.length && badPhone(phones.at(-1)!)) || (emails.length && badEmail(emails.at(-1)!)) || undefined
  );
}
