import { bases } from './bases';

const { BrantelGroupWebApi, CheckRoomURL, DeliveryBuild, DeliveryBuildImage } = bases;

export const DeliveryCheckBuildApi = {
  getLayoutParams: `${CheckRoomURL}DeliveryRectification/SpaceLayoutAPPNew/GetSpaceLayoutList`,
  getProblemDescribe: `${CheckRoomURL}DeliveryRectification/ProblemCategoryAPPNew/GetProblemCategoryList`,
  filterDataApi: `${DeliveryBuild}FilterData`,
  searchList: `${DeliveryBuild}SearchList`,
  checkRoomListAPi: `${DeliveryBuild}GetCheckList`,
  getCheckFilterData: `${DeliveryBuild}GetCheckFilterList`,
  downLoadCheck: `${DeliveryBuild}GetCheckRoomPreRoom`,
  recheckRoomListAPi: `${DeliveryBuild}GetRecheckList`,
  getRecheckFilterData: `${DeliveryBuild}GetRecheckFilterList`,
  downLoadRecheck: `${DeliveryBuild}GetRecheckData`,
  submitForCheckRoom: `${DeliveryBuild}CallBackInspectHouseInfo`,
  submitForReviewDelivery: `${DeliveryBuild}SubmitRecheckData`,
  uploadImage: `${BrantelGroupWebApi}DeliveryRectification/FileAcceptance/UploadFile`,
  imageHost: DeliveryBuildImage,
} as const;
