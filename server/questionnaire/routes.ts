/*
 * Runs questionnaires from draft to results: make one, fill in questions and settings, send it
 * out, collect answers, remind people and read the outcome. `of` finds the questionnaire that a
 * call names and answers with a refusal if there is none; forReaders adds the check of who may see
 * results. The handlers change the stored questionnaire in place, and progress is worked out from
 * its `answers` and its scope at each call. Invitations go out when a draft starts to run, so its
 * questions and scope should be set before that.
 */
import dayjs from 'dayjs';
import type { Employee } from '../company/employees';
import { sendMessage } from '../message/store';
import { type Account, type Call, type Feature, hasRight, Reply } from '../types';
import { isPage } from './answering';
import { sheetOf, statisticsOf, textsOf } from './results';
import {
  endOf,
  hasEnded,
  newConfig,
  type Question,
  type Questionnaire,
  questionnairesOf,
  scope,
} from './store';

/**
 * The status of a questionnaire that takes answers. One just made has 1, and rowOf shows 4 for one
 * that still has 2 after its end.
 */
const RUNS = 2;
const TIME = 'YYYY-MM-DDTHH:mm:ss';

/** The service answers with the record itself, also when it refuses. */
const no = (exceptionMessage: string) => ({ exceptionMessage });
const GONE = '问卷不存在，或已被删除';

/**
 * The instance code wins over the serial number, which may come in the query or in the body. A
 * call with neither finds nothing, as each questionnaire has a serial number.
 */
const named = ({ world, query, body }: Call) => {
  const code = query.publishInstanceCode;
  const serialNumber = query.serialNumber ?? body?.serialNumber;
  return questionnairesOf(world).find((each) =>
    code ? each.code === code : each.serialNumber === serialNumber,
  );
};

/** Runs for the questionnaire that the call names. */
const of =
  (answer: (questionnaire: Questionnaire, call: Call) => unknown) =>
  (call: Call): unknown => {
    const questionnaire = named(call);
    return questionnaire ? answer(questionnaire, call) : no(GONE);
  };

const isManager = (user: Account) => hasRight(user, 'questionnaires');
/**
 * Results are open to the creator, to the admins named in the settings, and to those with the
 * general right.
 */
const mayRead = ({ config }: Questionnaire, user: Account) =>
  config.creator === user.id || config.resultAdmins.some(({ id }) => id === user.id) || isManager(user);

/** The same for those who have made it or may see its results. */
const forReaders = (answer: (questionnaire: Questionnaire, call: Call) => unknown) =>
  of((questionnaire, call) =>
    mayRead(questionnaire, call.user!) ? answer(questionnaire, call) : no('您没有权限查看此问卷的结果'),
  );

/**
 * Asks for no more than an id, so that accounts and employees both fit. As deliver refuses a
 * second sheet, callers also read the count as yes or no.
 */
const timesOf = ({ answers }: Questionnaire, { id }: Pick<Account, 'id'>) =>
  answers.filter(({ userId }) => userId === id).length;

function rowOf(questionnaire: Questionnaire, { world, user }: Call) {
  const { serialNumber, code, title, status, config, answers } = questionnaire;
  const isOwn = config.creator === user!.id;
  // The 4 is worked out for the row and not stored, so a later end time makes the row show 2
  // again. A creator who also has the general right appears as owner: role 1 with isManager 0.
  return {
    serialNumber,
    code,
    title,
    releaseStatus: status === RUNS && hasEnded(world, questionnaire) ? 4 : status,
    questionnaireConfigStartTime: config.startTime,
    questionnaireConfigEndTime: endOf(questionnaire),
    publishCount: config.isNoPublishScope ? null : scope(world, questionnaire).length,
    finishedCount: answers.length,
    commitTimes: timesOf(questionnaire, user!),
    isShowProgressToQuestioner: config.isShowProgressToQuestioner,
    questionnairesRole: isOwn || isManager(user!) ? 1 : 0,
    isManager: !isOwn && isManager(user!) ? 1 : 0,
    isNoPublishScope: config.isNoPublishScope,
    IsAllowAnonymous: config.isAllowAnonymous,
  };
}

function page<T>({ query }: Call, rows: readonly T[]) {
  const size = Number(query.pageSize ?? query.PageSize) || 10;
  // Pages count from 1, and both spellings of the parameters are taken: index 3 with size 10
  // starts at 20. A missing or zero index gives the first page, and totalItems counts the rows of
  // all pages.
  const from = (Math.max(1, Number(query.pageIndex ?? query.PageIndex) || 1) - 1) * size;
  return { data: rows.slice(from, from + size), totalItems: rows.length };
}

/** Each question gets a code of its own: the app sends that of its kind. */
const coded = (question: Question): Question => ({
  ...question,
  code: crypto.randomUUID(),
  options: question.options.map((option) => ({ ...option, code: crypto.randomUUID() })),
});

const invite = (call: Call, { code, title }: Questionnaire, { id }: Employee, text: string) =>
  sendMessage(call.world, id, {
    moduleType: 'ballotNew',
    messageTypeCode: 2,
    messageTitleName: '问卷',
    messageContent: `${text}“${title}”`,
    meetingCode: code,
    creator: call.user!.id,
    creatorName: call.user!.displayName,
  });

function add({ world, user, body }: Call) {
  if (!body?.title?.trim()) return no('问卷标题不能为空');
  const serialNumber = `Q-${crypto.randomUUID()}`;
  // A draft starts without questions; they come with a later Update, for which the app needs the
  // serial number or code returned here.
  const made: Questionnaire = {
    serialNumber,
    code: crypto.randomUUID(),
    title: body.title,
    summary: '',
    type: body.type,
    status: 1,
    questions: [],
    config: newConfig(serialNumber, user!, dayjs(world.now()).format(TIME)),
    answers: [],
  };
  // Put in front, so that lists show the latest first.
  questionnairesOf(world).unshift(made);
  return recordOf(made);
}

/**
 * Settings and answers are taken out: the app loads the former by a call of their own, and the
 * latter are for readers of the results.
 */
const recordOf = ({ config, answers, ...record }: Questionnaire) => ({
  ...record,
  isShowAnswer: true,
  remark: null,
});

function change(questionnaire: Questionnaire, call: Call) {
  const { world, user, body, query } = call;
  const { config } = questionnaire;
  // A manager who is not the creator can delete a questionnaire but not edit it or change its
  // status.
  if (config.creator !== user!.id && !(isManager(user!) && query.operationType === 'Delete'))
    return no('您不是此问卷的发起人');
  switch (query.operationType) {
    case 'Update':
      // Page breaks alone do not count as questions. The check stands before the assignments, so a
      // refused update changes nothing.
      if (!body.questions?.some((question: Question) => !isPage(question))) return no('至少创建一个新题');
      questionnaire.title = body.title || questionnaire.title;
      questionnaire.summary = body.summary ?? '';
      // Codes are new after each update. The results match answers by the code of the question, so
      // sheets have to carry the codes that were loaded last.
      questionnaire.questions = body.questions.map(coded);
      return recordOf(questionnaire);
    case 'UpdateStatus': {
      // Has to be read before the status is overwritten. People are invited on the step from 1 to
      // 2 alone, so setting 2 again after another status sends no second invitation.
      const isNew = questionnaire.status === 1 && body.status === RUNS;
      questionnaire.status = body.status;
      if (isNew)
        for (const person of scope(world, questionnaire))
          invite(call, questionnaire, person, `${user!.displayName}邀请您填写`);
      return recordOf(questionnaire);
    }
    case 'Delete': {
      const all = questionnairesOf(world);
      // Removed from the stored array itself; a filtered copy would leave it in the world.
      all.splice(all.indexOf(questionnaire), 1);
      return new Reply(200, '');
    }
    default:
      return no('未知的操作');
  }
}

function saveConfig(questionnaire: Questionnaire, { body, user }: Call) {
  if (questionnaire.config.creator !== user!.id) return no('您不是此问卷的发起人');
  // Fields that were not sent keep their value, so the app can save a part of the settings.
  questionnaire.config = { ...questionnaire.config, ...body };
  return questionnaire.config;
}

function toAnswer(questionnaire: Questionnaire, { world }: Call) {
  const { serialNumber, code, title, summary, status, questions, config } = questionnaire;
  // Outside its running time the questionnaire is still described, but the questions are left out,
  // so the app can show its state without offering the form.
  const isOpen = status === RUNS && !hasEnded(world, questionnaire);
  const record = {
    serialNumber,
    code,
    title,
    summary,
    status,
    category: null,
    endTime: endOf(questionnaire),
  };
  return { ...record, isEndTime: config.isEndTime, ...(isOpen && { questions }) };
}

function deliver(questionnaire: Questionnaire, { world, user, body }: Call) {
  // Checked again here, since the end may have passed while the form was open.
  if (questionnaire.status !== RUNS || hasEnded(world, questionnaire)) return no('问卷已结束');
  if (!scope(world, questionnaire).some(({ id }) => id === user!.id)) return no('您不在此问卷的填写范围内');
  // One sheet per user: this is why the commitTimes returned below can be a plain 1.
  if (timesOf(questionnaire, user!)) return no('您已提交过此问卷');
  questionnaire.answers.push({
    userId: user!.id,
    seconds: body.answeredTimes ?? 0,
    questions: body.questions,
  });
  return { serialNumber: questionnaire.serialNumber, commitTimes: 1 };
}

/**
 * Builds both lists of people, those who have answered and those who have not; together they make
 * up the scope.
 */
const people = (hasAnswered: boolean) =>
  forReaders((questionnaire, call) =>
    page(
      call,
      scope(call.world, questionnaire)
        .filter((person) => !!timesOf(questionnaire, person) === hasAnswered)
        .map(({ id, displayName }) => ({
          userId: id,
          userName: displayName,
          code: `${questionnaire.code}-${id}`,
        })),
    ),
  );

const remind = forReaders((questionnaire, call) => {
  const codes: string[] = call.body?.publishScopeItemCodes ?? [];
  // Rebuilds the codes that the lists of people gave out and compares them whole, since the
  // questionnaire's code contains hyphens itself and could not be split simply. Codes outside the
  // scope are ignored, and if nobody is left the answer is 204.
  const meant = scope(call.world, questionnaire).filter(({ id }) =>
    codes.includes(`${questionnaire.code}-${id}`),
  );
  for (const person of meant) invite(call, questionnaire, person, '请记得填写');
  return meant.length ? { count: meant.length } : new Reply(204);
});

function stateOf(questionnaire: Questionnaire, { user }: Call) {
  const { serialNumber, config, status } = questionnaire;
  const { isStartTime, startTime, isEndTime } = config;
  // Gives the stored status, with the end time beside it; the 4 for an ended one is worked out in
  // rowOf.
  return {
    serialNumber,
    isStartTime,
    startTime,
    isEndTime,
    endTime: endOf(questionnaire),
    releaseStatus: status,
    commitTimes: timesOf(questionnaire, user!),
  };
}

const questionnaire: Feature = ({ on }) => {
  const get = (path: string, answer: (call: Call) => unknown) =>
    on('BrantelGroupWebApi', `GET Questionnaire/${path}`, answer);
  const post = (path: string, answer: (call: Call) => unknown) =>
    on('BrantelGroupWebApi', `POST Questionnaire/${path}`, answer);

  // Add has to go round `of`, because there is no questionnaire yet that the call could name.
  post('Questionnaire/AddOrUpdate', (call) =>
    call.query.operationType === 'Add' ? add(call) : of(change)(call),
  );
  get('Questionnaire/Load', of(recordOf));
  get(
    'QuestionnaireConfig/LoadConfig',
    of((each) => ({ ...each.config, endTime: endOf(each) })),
  );
  post('QuestionnaireConfig/SaveConfig', of(saveConfig));
  get('QuestionnaireConfig/LoadPublishChannel', () => [
    { name: '电脑端', code: 2 },
    { name: '移动办公', code: 1 },
  ]);

  get('ReleaseManage/GetAttended', (call) => {
    // Drafts stay hidden from those in the scope. One already answered remains in the list, with
    // commitTimes telling them apart.
    const isAsked = (each: Questionnaire) =>
      each.status !== 1 && scope(call.world, each).some(({ id }) => id === call.user!.id);
    return page(
      call,
      questionnairesOf(call.world)
        .filter(isAsked)
        .map((each) => rowOf(each, call)),
    );
  });
  get('ReleaseManage/GetPublished', (call) =>
    page(
      call,
      questionnairesOf(call.world)
        .filter((each) => each.status !== 1 && mayRead(each, call.user!))
        .map((each) => rowOf(each, call)),
    ),
  );
  get('ReleaseManage/GetUserQuestionnaireState', of(stateOf));
  get('ReleaseManage/GetUnCommiedUsers', people(false));
  get('ReleaseManage/GetCommiedUsers', people(true));
  post('ReleaseManage/SendNotification', remind);

  get('AnswerSheet/Questions', of(toAnswer));
  post('AnswerSheet/Dlivery', of(deliver));
  // Needs no right to the results, since it picks the user's own sheet; without one the answer is
  // an empty list.
  get(
    'StatisticsSheet/AnswerSheet',
    of(({ answers }, { user }) =>
      sheetOf(answers.find(({ userId }) => userId === user!.id)?.questions ?? []),
    ),
  );
  get('StatisticsSheet/LoadQuestionStatistics', forReaders(statisticsOf));
  get('StatisticsSheet/DetailsPage', (call) => {
    const { code, optionCode } = call.query;
    // The call names a question but no questionnaire, so all are searched. This works because
    // `coded` gives each question a code of its own.
    const asked = questionnairesOf(call.world).find(({ questions }) =>
      questions.some((each) => each.code === code),
    );
    // Without the right to read, the answer is the same as for an unknown question.
    if (!asked || !mayRead(asked, call.user!)) return no(GONE);
    return page(
      call,
      textsOf(asked, code, optionCode).map((answerOption) => ({ answerOption })),
    );
  });
};
export default questionnaire;
