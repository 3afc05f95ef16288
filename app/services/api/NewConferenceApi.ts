import { bases } from './bases';

const { MainUrl, TROfficeApi } = bases;

export const NewConferenceApi = {
  getAllConferenceList: `${TROfficeApi}Conference/GetConferenceListForApp`,
  getConferenceDetail: `${TROfficeApi}Conference/GetConferenceDetailForApp`,
  addConferenceSignIn: `${TROfficeApi}Conference/AddConferenceSignIn`,
  getDiscussTeamInfo: `${TROfficeApi}Conference/GetTeamInfo`,
  getFileStream: `${MainUrl}Notification/GetFileStream`,
} as const;
