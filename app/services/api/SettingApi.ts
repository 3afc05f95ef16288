import { bases } from './bases';

const { FileUploadURL, IMUrl, TROfficeApi, TRPlatApi } = bases;

export const SettingApi = {
  fileUploadUrl: FileUploadURL,
  forUpDataHeadPhotoUrl: `${TROfficeApi}UserHeadPhoto/Save`,
  forGetHeadPhotoUrl: `${TROfficeApi}UserHeadPhoto/GetUserHeadPhoto`,
  serviceUrl: `${TROfficeApi}ActivityZhongChou/CustomerService`,
  tRUserCenterGetUserList: `${IMUrl}TavrinIM/im/userList`,
  feedbackUrl: `${TROfficeApi}Feedback/Add`,
  feedbackListUrl: `${TROfficeApi}Feedback/GetList`,
  feedbackDeatilUrl: `${TROfficeApi}Feedback/GetFeedBackReplyList`,
  feedbackSendReply: `${TROfficeApi}Feedback/SendReply`,
  TRUserCenterGetUserList: `${IMUrl}TavrinIM/im/userList`,
  FeedbackListUrl: `${TROfficeApi}Feedback/GetList`,
  checkAppVersionUrl: `${TROfficeApi}Version/GetNewVersionForApp`,
  getFavListOfInformation: `${TROfficeApi}UserFav/GetFavListOfInformation`,
  informationFavCancel: `${TROfficeApi}UserFav/InformationFavCancel`,
  getPushModuleApi: `${TRPlatApi}tavrin.platform.pushservice/settings/GetAllModuleSettings`,
  settingModulePush: `${TRPlatApi}tavrin.platform.pushservice/settings/SavePushModuleSetting`,
  clearAllMsgHistory: `${TROfficeApi}Message/DeleteMessageType`,
  getUserUsageStatisticsRemindSetting: `${TROfficeApi}Usage/GetUserUsageStatisticsRemindSetting`,
  saveUserSetting: `${TROfficeApi}Usage/SaveUserSetting`,
  getSpeedModalEnable: `${TROfficeApi}SpeedmodeSet/Update`,
} as const;
