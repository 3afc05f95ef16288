import { refusalIn } from '@app/services/request/businessReply';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';

export interface VoteState {
  isCreator?: boolean;
  isCast?: boolean;
  /** 0 a vote, else a questionnaire. */
  voteType?: number;
}

export function voteScene({ isCreator, isCast, voteType }: VoteState): { scene: string; status?: number } {
  const isVote = voteType === 0;
  if (!isCast) return { scene: isVote ? 'ballotProgress' : 'questionnaireProgress' };
  const scene = isVote ? 'checkVote' : 'checkQuestionnaire';
  return isCreator ? { scene, status: 0 } : { scene: `${scene}Success`, status: 1 };
}

interface QuestionnaireState {
  startTime?: string;
  endTime?: string;
  /** The questionnaire has a start, or an end. */
  isStartTime?: boolean;
  isEndTime?: boolean;
  /** 2: it runs. */
  releaseStatus?: number;
  commitTimes?: number;
  serialNumber?: string;
}

type Target = { text: string } | { scene: string; params: Record<string, unknown> };

/** Screen for a questionnaire that the user was invited to, or why there is none. */
export function questionnaireTarget(state: QuestionnaireState | null, code: string): Target {
  const refusal = refusalIn(state, { isBare: true });
  if (!state || refusal) return { text: refusal?.text ?? '请求不到问卷信息' };
  if (state.isStartTime && serverTime(state.startTime).isAfter(dayjs())) return { text: '问卷还未开始' };
  if (state.isEndTime && serverTime(state.endTime).isBefore(dayjs())) return { text: '问卷已结束' };
  if (state.releaseStatus !== 2) return { text: '问卷未在运行状态' };
  const params = { data: { serialNumber: state.serialNumber, code }, status: 0 };
  return state.commitTimes
    ? { scene: 'voterCheckQuestionnaire', params: { ...params, messageMark: true } }
    : { scene: 'fillingQuestionnaire', params };
}
