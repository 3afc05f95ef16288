import { bases } from './bases';

const { TROfficeApi } = bases;

export const MarketingAllianceApi = {
  urlForAnnounceList: `${TROfficeApi}Share_Group/GetListForApp`,
  urlForAnnounceSearch: `${TROfficeApi}Share_Article/Search`,
  urlForTabCardList: `${TROfficeApi}Share_Menu/GetList`,
  urlForNewsDetails: `${TROfficeApi}Share_Article/GetDetail`,
  urlForComment: `${TROfficeApi}Share_Comment/Save`,
  urlForDeleteComment: `${TROfficeApi}Share_Comment/Delete`,
  urlForPraise: `${TROfficeApi}Share_Record/Save`,
  urlForUserAvatar: `${TROfficeApi}UserHeadPhoto/GetImage?userCode=`,
} as const;
