import { Vailidate } from '@app/services/tools/validate';

/** One person on the enrolment form. */
export interface Enrolee {
  /** Always empty: the server knows its users itself. */
  UserCode: string;
  UserName: string;
  PhoneNumber: string;
}

export const newEnrolee: Enrolee = { UserCode: '', UserName: '', PhoneNumber: '' };

export const isSame = (one: Enrolee, other: Enrolee) =>
  one.UserName === other.UserName && one.PhoneNumber === other.PhoneNumber;

const marks = /[`"@~!#$%^&*()_+<>?:{},./;'[\]|·！￥（—）：；“”‘、，《。》？【】]/;

export const isName = (name: string) =>
  !marks.test(name) && (/[\u4E00-\u9FA5]{2}/.test(name) || /^[a-z]+(\s[a-z]+)?$/i.test(name));

/** What is wrong with the user's companions, and with which; the user's own entry comes from the group's records. */
export function problemWith([, ...companions]: readonly Enrolee[]) {
  const unnamed = companions.findIndex(({ UserName }) => !isName(UserName));
  if (unnamed >= 0) return { text: '请输入姓名并检查是否正确', place: unnamed + 1 };
  const unreachable = companions.findIndex(({ PhoneNumber }) => !Vailidate.checkTelephoneNumber(PhoneNumber));
  return unreachable < 0 ? undefined : { text: '请输入电话并检查是否正确', place: unreachable + 1 };
}
