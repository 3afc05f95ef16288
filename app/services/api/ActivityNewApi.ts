import { bases } from './bases';

const { TROfficeApi } = bases;

export const ActivityNewApi = {
  urlForActivityAllList: `${TROfficeApi}ActivityInfo/GetListForAll`,
  urlForActivityPartList: `${TROfficeApi}ActivityInfo/GetListForApply`,
  urlForMyActivityList: `${TROfficeApi}ActivityInfo/GetListForMy`,
  urlForActivityEnroll: `${TROfficeApi}ActivityApplyInfo/Apply`,
  urlForActiveApply: `${TROfficeApi}ActivityInfo/GetDetailStatistics?activityCode=`,
  urlForCancelByCreater: `${TROfficeApi}ActivityApplyInfo/CancelByActivityCreator`,
  urlForCancelBySelf: `${TROfficeApi}ActivityApplyInfo/CancelByUser`,
  urlForReleaseActivity: `${TROfficeApi}ActivityInfo/Save`,
  personImgUrl: `${TROfficeApi}UserHeadPhoto/GetImage?userCode=`,
  urlForActiveInfo: `${TROfficeApi}ActivityInfo/GetDetail?activityCode=`,
  urlForActiveGroup: `${TROfficeApi}ActivityCategory/GetListForApp`,
  urlForActiveFollow: `${TROfficeApi}ActivityRecord/Follow`,
} as const;
