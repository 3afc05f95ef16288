import { bases } from './bases';

const { MainUrl, MoaPublicHostApi, TROfficeApi } = bases;

export const SignInApi = {
  getGreatCircleDistance: `${TROfficeApi}Sign/Punch`,
  getAddressByLat: `${MoaPublicHostApi}mapservice/geocoder`,
  updateUnusual: `${TROfficeApi}Sign/UpdateUnusual`,
  queryComparePurchList: `${TROfficeApi}Sign/QueryComparePurchList`,
  punchList: `${TROfficeApi}Sign/PunchList`,
  urlForAttendanceRecord: `${TROfficeApi}Sign/GetResultByMonth?month=`,
  GetUserPunchRemindSetting: `${TROfficeApi}Sign/GetUserPunchRemindSetting`,
  SaveUserPunchRemindSetting: `${TROfficeApi}Sign/SaveUserPunchRemindSetting`,
  getPunchSetting: `${TROfficeApi}Sign/GetUserPunchQuickSetting`,
  savePunchSetting: `${TROfficeApi}Sign/SaveUserPunchQuickSetting`,
  getUserInfo: `${MainUrl}Employee/GetUserInfo`,
  getResultBy: `${MainUrl}Sign/GetResultByMonthv1`,
  isInRange: `${TROfficeApi}Sign/IsInRangeNew`,
  updatePunch: `${TROfficeApi}Sign/UpdatePunch`,
} as const;
