import { bases } from './bases';

const { TROfficeApi } = bases;

export const ScheduleManageApi = {
  updateSchedule: `${TROfficeApi}ScheduleManage/UpdateSchedule`,
  delSchedule: `${TROfficeApi}ScheduleManage/DelSchedule`,
  getScheduleDetail: `${TROfficeApi}ScheduleManage/GetScheduleByCode`,
  getScheduleNew: `${TROfficeApi}ScheduleManage/GetScheduleNew`,
  getCalendarNew: `${TROfficeApi}ScheduleManage/GetScheduleListNew`,
  getScheduleOfSharer: `${TROfficeApi}ScheduleManage/GetScheduleOfSharer`,
  getOutLookDetail: `${TROfficeApi}/ScheduleManage/GetOutLookDetailScheduleOfSharer`,
  getEnums: `${TROfficeApi}ScheduleSharing/GetEnums`,
  updateShare: `${TROfficeApi}ScheduleSharing/UpdateShare`,
  getShareUsers: `${TROfficeApi}ScheduleSharing/GetShareUsers`,
  getShareInfo: `${TROfficeApi}ScheduleSharing/GetSharedInfo`,
  updateShareShow: `${TROfficeApi}ScheduleSharing/UpdateSharedShow`,
  unsubscribeShare: `${TROfficeApi}ScheduleSharing/UnsubscribeShare`,
} as const;
