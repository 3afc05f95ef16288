import { bases } from './bases';

const { BrantelGroupWebApi, GetOldPlatTicket } = bases;

export const pageCommonApi = {
  getVersionTicket: `${GetOldPlatTicket}Shim/GetPreviousVersionTicket`,
  getYearHolidays: `${BrantelGroupWebApi}Attendence/OguUnit/GetCalendarByYear?year=`,
} as const;
