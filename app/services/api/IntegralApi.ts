import { bases } from './bases';

const { MainUrl } = bases;

export const IntegralApi = {
  getMyIntegralInfo: `${MainUrl}Integral/GetMyIntegralInfo`,
  pickIntegral: `${MainUrl}Integral/PickIntegral`,
  getRanking: `${MainUrl}Integral/getRanking`,
  likeRanking: `${MainUrl}Integral/likeRanking`,
  saveGoal: `${MainUrl}MyGoal/SaveMyGoal`,
  getGoals: `${MainUrl}MyGoal/GetMyGoals`,
  completeGoal: `${MainUrl}MyGoal/CompleteGoal`,
  goalCalendar: `${MainUrl}MyGoal/GoalCalendar`,
  deleteGoals: `${MainUrl}MyGoal/DelGoals`,
} as const;
