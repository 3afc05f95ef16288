/*
 * Answers what the app asks when a message leads to a meeting, task, report or the like. Meetings
 * come from a fixed table whose days are counted from the world's today. Calling one off puts its
 * code into a set kept by the world, and both meeting handlers check that set first. Tasks are
 * looked up in the user's own list, while several other routes just echo the code or give fixed
 * values.
 */
import dayjs from 'dayjs';
import { tasksOf } from '../cards/tasks';
import { type Call, ok, type Routes, refuse } from '../types';
import { appOrigin } from '../webApps/pages';

/** Meetings that the sample messages point to: day from today, time, subject, room. */
const meetings: Record<string, [day: number, from: string, to: string, subject: string, room: string]> = {
  review: [0, '14:00', '15:30', '移动办公版本评审会', '1201 会议室'],
  weekly: [0, '09:30', '10:30', '部门周例会', '1203 会议室'],
  security: [-2, '15:00', '16:00', '信息安全培训', '一层报告厅'],
};

function meeting(call: Call) {
  const { world, query } = call;
  const code = query.code ?? query.Code;
  // hasOwn keeps out names that every object inherits, such as `constructor`, which a plain lookup
  // would find and the next line could not take apart. `cancelled` is declared further down; that
  // works because this runs only on a request, after the module has loaded.
  if (!Object.hasOwn(meetings, code) || cancelled(call).has(code)) return refuse('会议不存在或已取消');
  const [days, from, to, subject, meetingRoomName] = meetings[code];
  // On 10 March, -2 gives 8 March, so the training always lies in the past.
  const day = dayjs(world.now()).add(days, 'day').format('YYYY-MM-DD');
  return ok({
    meetingCode: code,
    subject,
    startTime: `${day} ${from}`,
    endTime: `${day} ${to}`,
    meetingRoomName,
    meetingRoomLocation: '滨江中心 12 层',
  });
}

/** Codes of the meetings that their creators called off. */
const cancelled = ({ world }: Call) => world.slice('cancelledMeetings', () => new Set<string>());

function cancelMeeting(call: Call) {
  const { Code: code } = call.query;
  if (!Object.hasOwn(meetings, code) || cancelled(call).has(code)) return refuse('会议不存在或已取消');
  // The table itself stays as it is, since all worlds share it. The set belongs to the world and
  // not to a user, so the meeting is gone for everybody there, and calling it off twice is
  // refused.
  cancelled(call).add(code);
  return ok();
}

const urgedTask = (call: Call) =>
  ok({
    taskID: call.query.taskId,
    url: `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/News/article.htm?task=${encodeURIComponent(call.query.taskId)}`,
  });

/**
 * The period runs from three days ago to seven days ahead of the world's clock, so the
 * questionnaire is open whenever it is asked for.
 */
const questionnaire = ({ world, query }: Call) => ({
  startTime: dayjs(world.now()).subtract(3, 'day').format('YYYY-MM-DDTHH:mm:ss'),
  endTime: dayjs(world.now()).add(7, 'day').format('YYYY-MM-DDTHH:mm:ss'),
  isStartTime: true,
  isEndTime: true,
  releaseStatus: 2,
  commitTimes: 0,
  serialNumber: `Q-${query.publishInstanceCode}`,
});

/**
 * What the messages' jumps ask about their targets. A route moves to the server of its own feature as soon as there
 * is one.
 */
export function targets({ on }: Routes) {
  on('TROfficeApi', 'GET UserTask/GetDetail', urgedTask);
  on('BrantelGroupWebApi', 'GET Sealnew/Meeting/LoadMeetingsInfoM', meeting);
  on('TROfficeApi', 'GET Meeting/DeleteTavrinMeetingsByCode', cancelMeeting);
  on('TROfficeApi', 'GET TaskManage/GetTaskDetails', ({ world, user, query }) => {
    const task = tasksOf(world, user!).find(({ code }) => code === query.code);
    return task ? ok(task) : refuse('任务不存在或已删除');
  });
  on('TROfficeApi', 'GET WorkReport/GetWorkReportDetails', ({ query }) => ok({ code: query.code }));
  on('TROfficeApi', 'GET ScheduleManage/GetScheduleByCode', ({ query }) => ok({ code: query.code }));
  on('TROfficeApi', 'GET ActivityInfo/GetDetail', ({ query }) => ok({ code: query.activityCode }));
  on('TROfficeApi', 'GET Vote/GetVoteDetails', ({ query }) =>
    ok({ voteCode: query.voteCode, isCreator: false, isCast: false, voteType: 0 }),
  );
  on('BrantelGroupWebApi', 'GET Questionnaire/ReleaseManage/GetUserQuestionnaireState', questionnaire);
  on('BrantelGroupWebApi', 'GET SealNew/WorkStatisticsService/IsPutReport', () => ok(false));
  on('TROfficeApi', 'GET Circle/ObjectIsExist', ({ query }) => ok({ id: query.id }));
}
