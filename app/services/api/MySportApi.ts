import { bases } from './bases';

const { TROfficeApi } = bases;

export const MySportApi = {
  uploadSteps: `${TROfficeApi}Sport/ImpUserSportSteps`,
  getDepartMent: `${TROfficeApi}Sport/GetMyDepartments`,
  rankList: `${TROfficeApi}Sport/rankList`,
  thumb: `${TROfficeApi}Sport/thumb`,
  myScore: `${TROfficeApi}Sport/MyAchievement`,
  sportInfoByDate: `${TROfficeApi}Sport/GetCurUserDaySportInfo`,
  getSportData_days: `${TROfficeApi}Sport/GetUserNDayBeforeSportSteps`,
  sportInfoByWeek: `${TROfficeApi}Sport/GetCurUserWeekSportInfo`,
  getSportData_weeks: `${TROfficeApi}Sport/GetUserNWeekBeforeSportSteps`,
  getBadage: `${TROfficeApi}Sport/GetBadage`,
  myBadage: `${TROfficeApi}Sport/MyBadges`,
} as const;
