import { bases } from './bases';

const { BrantelGroupWebApi, meetingOrg, TROfficeApi } = bases;

export const BookMeetingApi = {
  getRoomMsg: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMeetingList`,
  getMeetingRoomList: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMeetingRoomList`,
  getSpecialMeetingRoomList: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMeetingRoomListSpecial`,
  getSpecialMeetingMessage: `${BrantelGroupWebApi}SealNew/OrdinaryMeetingService/GetMeetingSpecial`,
  deleteSpecialMeeting: `${BrantelGroupWebApi}SealNew/OrdinaryMeetingService/DeleteMeetingSpecial`,
  getMeetingRoomPosition: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMeetingOrgList`,
  getCheckMeetingRoomPosition: meetingOrg,
  checkPerson: `${TROfficeApi}Meeting/userCheck`,
  submitData: `${BrantelGroupWebApi}Sealnew/Meeting/GetMeetingService`,
  selectMeetingRoomData: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMeetingSupplyTypeEnum`,
  getMyMeetingList: `${BrantelGroupWebApi}Sealnew/OrdinaryMeetingService/GetMyMeetingList`,
  getMeetingDetail: `${BrantelGroupWebApi}Sealnew/Meeting/LoadMeetingsInfoM`,
  cancelMeeting: `${BrantelGroupWebApi}Sealnew/Meeting/DeleteMeetingService`,
  GetMeetingSupply: `${BrantelGroupWebApi}SealNew/OrdinaryMeetingService/GetMeetingSupply`,
  submitMeetingPro: `${BrantelGroupWebApi}SealNew/OrdinaryMeetingService/ReserveMeetingSpecial`,
} as const;
