import { Vailidate } from '@app/services/tools/validate';

const LONGEST_NAME = 30;

export const nameProblem = (name: string) =>
  name.length > LONGEST_NAME ? '您输入的联系人姓名太长' : undefined;
export const badPhone = (phone: string) =>
  Vailidate.checkMobileNumberOrSymbol(phone) ? undefined : '请输入正确的手机号';
export const badEmail = (email: string) => (Vailidate.checkEmail(email) ? undefined : '请输入正确的邮箱');
