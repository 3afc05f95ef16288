import { bases } from './bases';

const { Questionnaire } = bases;

export const QuestionnaireApi = {
  createQuestionnaire: `${Questionnaire}Questionnaire/AddOrUpdate`,
  questionnaireDetail: `${Questionnaire}AnswerSheet/Questions`,
  submitQuestionnaire: `${Questionnaire}AnswerSheet/Dlivery`,
  myOwnFill: `${Questionnaire}StatisticsSheet/AnswerSheet`,
  ParticipantsFill: `${Questionnaire}StatisticsSheet/LoadQuestionStatistics`,
  ParticipantsFillDetail: `${Questionnaire}StatisticsSheet/DetailsPage`,
  getSummary: `${Questionnaire}Questionnaire/Load`,
  getMyOwnQuestionnaire: `${Questionnaire}ReleaseManage/GetPublished`,
  getPendingQuestionnaire: `${Questionnaire}ReleaseManage/GetAttended`,
  deleteQuestionnaire: `${Questionnaire}Questionnaire/AddOrUpdate?operationType=Delete`,
  getSettings: `${Questionnaire}QuestionnaireConfig/LoadConfig`,
  setSettings: `${Questionnaire}QuestionnaireConfig/SaveConfig`,
  loadPublishChannel: `${Questionnaire}QuestionnaireConfig/LoadPublishChannel`,
  getUncommittedUsers: `${Questionnaire}ReleaseManage/GetUnCommiedUsers`,
  getCommittedUsers: `${Questionnaire}ReleaseManage/GetCommiedUsers`,
  sendNotifications: `${Questionnaire}ReleaseManage/SendNotification`,
} as const;
