import { bases } from './bases';

const { CheckRoomURL, PreValidateUrl } = bases;

export const DeliveryCheckRoomApi = {
  getSpaceLayoutList: `${CheckRoomURL}HouseDelivery/SpaceLayoutAPP/GetSpaceLayoutList`,
  GetProblemCategoryList: `${CheckRoomURL}HouseDelivery/ProblemCategoryAPP/GetProblemCategoryList`,
  InspectSubmit: `${CheckRoomURL}HouseDelivery/HouseDeliveryInspectApp/CallBackInspectHouseInfo`,
  InspectUpdateStatus: `${CheckRoomURL}HouseDelivery/HouseDeliveryInspectApp/UpdateStatus`,
  GetAcceptListData: `${CheckRoomURL}HouseDelivery/HouseDeliveryInspectApp/GetInspectHouseTaskList`,
  GetInspectHouseCompleteQuery: `${CheckRoomURL}HouseDelivery/HouseDeliveryInspectApp/InspectHouseCompleteQuery`,
  RectificationUpdateStatus: `${CheckRoomURL}Rectification/UpdateTaskState`,
  RectificationSubmit: `${CheckRoomURL}Rectification/ReinspectionTaskSave`,
  GetRepeatedAcceptListData: `${CheckRoomURL}Rectification/GetReinspectionTask`,
  getAcceptRecordData: `${CheckRoomURL}Rectification/GetReinspectionInfo`,
  GetCompletedReinspectionTask: `${CheckRoomURL}Rectification/GetCompletedReinspectionTask`,
  preCheckFileURL: `${PreValidateUrl}File/`,
  FileDownloadURL: `${PreValidateUrl}File/DownLoad`,
} as const;
