import { bases } from './bases';

const { MainUrl, TRPacApi } = bases;

export const Login = {
  getUserInfo: `${MainUrl}Employee/GetUserInfo`,
  urlForAdvertiseInfo: `${MainUrl}Advertisement/GetListForAPPv1`,
  accountValid: `${MainUrl}ChangePwd/AccountValid`,
  sendMobileVcode: `${MainUrl}ChangePwd/SendMobileVcode`,
  saveNewPwd: `${MainUrl}ChangePwd/SaveNewPwd`,
  getverificationpic: `${TRPacApi}tavrin.platform.oauthservice/TuringVerification/getverificationpic`,
  turingVerification: `${TRPacApi}tavrin.platform.oauthservice/TuringVerification/verification`,
} as const;
