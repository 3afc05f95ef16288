import { QuestionnaireApi } from '@app/services/api/QuestionnaireApi';
import { ask, type Change, type Question, Refusal } from '@app/services/request/ask';
import dayjs from 'dayjs';
import { firstQuestion } from '../questionTemplates';
import { PAUSED, type QuestionnaireRecord, RUNS } from '../records';
import type { QuestionnaireDraft, ScopeEntry } from './draft';

/** The settings of a questionnaire. They go back as they came, apart from what is changed. */
export interface QuestionnaireConfig {
  serialNumber?: string;
  creator?: string;
  creatorName?: string;
  isEndTime?: boolean;
  endTime?: string;
  endHour?: string;
  endMinute?: string;
  publishScopeItemDefinitions?: readonly (ScopeEntry & { isExcepted?: boolean })[];
  isShowProgressToQuestioner?: boolean;
  resultAdmins?: readonly ScopeEntry[];
  [carried: string]: unknown;
}

/** One of several steps, with what is told when nobody has said why it failed. */
async function step<T>(failText: string, question: Question): Promise<T | undefined> {
  try {
    return await ask<T>({ ...question, isBare: true });
  } catch (problem) {
    throw problem instanceof Refusal ? new Refusal(problem.textOr(failText), problem.body) : problem;
  }
}

/** The same where the next step goes on with the answer. */
async function recordOf<T>(failText: string, question: Question): Promise<T> {
  const record = await step<T>(failText, question);
  if (!record) throw new Refusal(failText);
  return record;
}

const change = (operationType: string, body: object): Change => ({
  url: `${QuestionnaireApi.createQuestionnaire}?operationType=${operationType}`,
  by: 'post',
  isBare: true,
  body,
});

const storing = (config: QuestionnaireConfig): Question => ({
  url: QuestionnaireApi.setSettings,
  by: 'post',
  body: config,
});

export const settingsOf = (serialNumber: string) => ({
  url: QuestionnaireApi.getSettings,
  body: { serialNumber },
});

/** A day and a time of day, as the settings have them; the text may end in seconds and a zone. */
export const endIn = (text: string) => ({
  isEndTime: true,
  endTime: `${text.slice(0, 10)}T00:00:00.000Z`,
  endHour: text.slice(11, 13),
  endMinute: text.slice(14, 16),
});

/** Code of the channel that reaches phones. */
export async function channelCode(): Promise<unknown> {
  const question = { url: QuestionnaireApi.loadPublishChannel, isBare: true };
  const channels = await ask<{ name?: string; code?: unknown }[]>(question).catch(() => undefined);
  const known = Array.isArray(channels) ? channels : [];
  return known.find(({ name }) => name === '移动办公')?.code || 1;
}

const noSettings = '保存问卷设置失败';

/** Begins a questionnaire on the server, where nobody sees it yet. */
export const create = ({ title }: QuestionnaireDraft) =>
  recordOf<QuestionnaireRecord>(
    '发起问卷失败',
    change('Add', { title, isShowAnswer: 'true', type: 'investigation' }),
  );

/** Puts everything into a questionnaire that was begun. Gives what sends it to those who are to answer. */
export async function publication(
  begun: QuestionnaireRecord,
  draft: QuestionnaireDraft,
  channel: unknown,
): Promise<Change> {
  const { title, summary, questions, endTime, Person, ManagerList, isShowProgressToQuestioner } = draft;
  const record = await recordOf<QuestionnaireRecord>(
    '提交问卷失败',
    change('Update', { ...begun, title, summary, questions: [firstQuestion, ...questions] }),
  );
  const config = await recordOf<QuestionnaireConfig>(noSettings, settingsOf(record.serialNumber));
  await step(
    noSettings,
    storing({
      ...config,
      ...(endTime && endIn(endTime)),
      publishScopeItemDefinitions: Person,
      isShowProgressToQuestioner,
      resultAdmins: ManagerList,
      modifier: config.creator,
      modifierName: config.creatorName,
      modifyTime: dayjs().format('YYYY-MM-DDTHH:mm:ss'),
      isNoPublishScope: false,
      PublishChannelCodes: [channel],
    }),
  );
  return change('UpdateStatus', { ...record, status: RUNS });
}

/** Changes the settings of a questionnaire that runs; meanwhile nobody can answer. */
export async function saveSettings(config: QuestionnaireConfig, title?: string) {
  const failText = '修改问卷设置失败';
  const { serialNumber } = config;
  const turn = (status: number, text: string) =>
    step(text, change('UpdateStatus', { serialNumber, status, title }));
  try {
    await turn(PAUSED, failText);
    await step(failText, storing(config));
  } catch (problem) {
    // It would be gone from its author's list.
    await turn(RUNS, failText).catch(() => {});
    throw problem;
  }
  await turn(RUNS, '重新发布问卷失败');
}
