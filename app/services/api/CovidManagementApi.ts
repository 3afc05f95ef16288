import { bases } from './bases';

const { TROfficeApi } = bases;

export const CovidManagementApi = {
  updateMagUser: `${TROfficeApi}EmployeeHealth/UpdateMagUser`,
  delMagUser: `${TROfficeApi}EmployeeHealth/DelMagUser`,
  createAllTemplate: `${TROfficeApi}EmployeeHealth/CreateAllTemplte`,
  createCustomTemplate: `${TROfficeApi}EmployeeHealth/CreateCustomTemplte`,
  getTemplate: `${TROfficeApi}EmployeeHealth/GetNewTemplte`,
  getCastTemplate: `${TROfficeApi}EmployeeHealth/GetCastTemplte`,
  getCustomTemplateList: `${TROfficeApi}EmployeeHealth/GetCustomTempList`,
  submit: `${TROfficeApi}EmployeeHealth/CastHealthReport`,
  notify: `${TROfficeApi}EmployeeHealth/SendNoCastNotify`,
  getNotifyConfig: `${TROfficeApi}EmployeeHealth/GetNtConfig`,
  notifyTask: `${TROfficeApi}EmployeeHealth/NotifyTask`,
  exportData: `${TROfficeApi}EmployeeHealth/ExportData`,
  getHistory: `${TROfficeApi}EmployeeHealth/GetHistoryRecord`,
  submitEvent: `${TROfficeApi}EmployeeHealth/SubmitEvent`,
  eventDetail: `${TROfficeApi}EmployeeHealth/GetEventDetail`,
  eventList: `${TROfficeApi}EmployeeHealth/GetMyEventResult`,
  getPerson: `${TROfficeApi}EmployeeHealth/GetPer`,
  getCastTemplateList: `${TROfficeApi}EmployeeHealth/GetCastTemplteList`,
  getMagUser: `${TROfficeApi}EmployeeHealth/GetMagUsers`,
} as const;
