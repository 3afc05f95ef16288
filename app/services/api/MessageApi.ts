import { bases } from './bases';

const { BrantelGroupWebApi, ExecutiveUrl, IMUrl, Questionnaire, TROfficeApi, Vote } = bases;

export const MessageApi = {
  cancelMeeting: `${TROfficeApi}Meeting/DeleteTavrinMeetingsByCode`,
  getReminder: `${TROfficeApi}Message/GetMyMessage`,
  acceptOrRefuseMeeting: `${TROfficeApi}Message/AcceptOrRefuseMeetingMessage`,
  deleteMessageByCode: `${TROfficeApi}Message/DeleteMessageByCode`,
  getMeetingDetail: `${BrantelGroupWebApi}Sealnew/Meeting/LoadMeetingsInfoM`,
  getNoReadMessage: `${TROfficeApi}Message/GetMyNoReadMessage`,
  tRUserCenterGetUserList: `${IMUrl}TavrinIM/im/userList`,
  getVoteDetails: `${Vote}GetVoteDetails`,
  getUrgeDetail: `${TROfficeApi}UserTask/GetDetail`,
  clearAllMsgHistory: `${TROfficeApi}Message/DeleteMessageType`,
  getTaskDetail: `${TROfficeApi}TaskManage/GetTaskDetails`,
  IsPutReport: `${ExecutiveUrl}IsPutReport`,
  updateMessageRead: `${TROfficeApi}Message/UpdateReadTime`,
  reportDetail: `${TROfficeApi}WorkReport/GetWorkReportDetails`,
  scheduleDetail: `${TROfficeApi}ScheduleManage/GetScheduleByCode`,
  getMyAllMessage: `${TROfficeApi}Message/GetMyAllMessage`,
  getMyMessageByType: `${TROfficeApi}Message/GetMyMessageByType`,
  getMessageModelType: `${TROfficeApi}Message/GetModuleType`,
  getMessageByModelType: `${TROfficeApi}Message/GetMsgByModuleType`,
  getQuestionnaireState: `${Questionnaire}ReleaseManage/GetUserQuestionnaireState`,
} as const;
