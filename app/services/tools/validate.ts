import type { Vailidate as Checks } from './types';

const matches = (pattern: RegExp) => (value: unknown) => pattern.test(String(value));

/** Input checks of the forms; a value that is not text is read as its text form. */
export const Vailidate: Checks = {
  checkEmail: matches(/\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*/),
  checkMobileNumber: matches(/^1\d{10}/),
  checkMobileNumberOrSymbol: matches(/^[\d+ \-()]{4,19}$/),
  checkPhoneNumber: matches(/^1\d{10}$/),
  checkIDCard: matches(/^\d{17}[\dXx]$/),
  checkUrlHead: matches(/^(https|http|ftp|rtsp|mms)?:\/\/\S/),
  checkTelephoneNumber: matches(/^1[34578]\d{9}$/),
  checkTel: matches(/^(([0+]\d{2,3}-)?(0\d{2,3})-)(\d{7,8})(-(\d{3,}))?$/),
  checkName: matches(/[\u4E00-\u9FA5]{2}/),
  checkAge: matches(/^(?:[1-9][0-9]?|1[01][0-9]|120)$/),
  checkLastFourID: matches(/^\d{3}[\dX]$/),
  checkBankCardNumber: matches(/^\d*$/),
  checkIsNum(value) {
    const text = String(value).trim();
    return text !== '' && !Number.isNaN(Number(text));
  },
  checkIsNull: (value) => value === undefined || value === null || String(value).trim() === '',
  checkPhoneAndTele: matches(/^(0\d{2,3}-?\d{7,8}|1\d{10}|\d{7,8})$/),
};
