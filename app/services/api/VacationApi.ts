import { bases } from './bases';

const { BrantelGroupWebApi, TROfficeApi } = bases;

export const VacationApi = {
  getLeaveApplyModel: `${BrantelGroupWebApi}Attendence/CommonInterface/GetLeaveApplyModel`,
  getDayNumber: `${BrantelGroupWebApi}Attendence/CommonInterface/CalcEmployeeLeaveDays`,
  submitData: `${BrantelGroupWebApi}Attendence/CommonInterface/StartAndMoveToLeaveApply`,
  getRecord: `${BrantelGroupWebApi}Attendence/CommonInterface/GetEmployeeLeaveRecords`,
  GetEmployeeChangeableRecords: `${BrantelGroupWebApi}Attendence/CommonInterface/GetEmployeeChangeableRecords`,
  CancelAttendenceLeaveDetail: `${BrantelGroupWebApi}Attendence/CommonInterface/CancelAttendenceLeaveDetail`,
  GetLeaveCancelModel: `${BrantelGroupWebApi}Attendence/CommonInterface/GetLeaveCancelModel`,
  GetLeaveChangeModel: `${BrantelGroupWebApi}Attendence/CommonInterface/GetLeaveChangeModel`,
  StartAndMoveToLeaveChange: `${BrantelGroupWebApi}Attendence/CommonInterface/StartAndMoveToLeaveChange`,
  StartAndMoveToLeaveCancel: `${BrantelGroupWebApi}Attendence/CommonInterface/StartAndMoveToLeaveCancel`,
  GetStatutoryHoliday: `${TROfficeApi}CommonServices/GetStatutoryHoliday`,
} as const;
