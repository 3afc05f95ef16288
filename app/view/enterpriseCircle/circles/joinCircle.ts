import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import type { Change } from '@app/services/request/ask';

export interface JoinReply {
  /** 0: the user is in. Anything else: the creator has to agree. */
  data?: unknown;
  message?: string;
}

export const joinCircle = (CircleID: string): Change => ({
  url: EnterpriseCircleApi.joinCircle,
  by: 'get',
  body: { CircleID },
  isWhole: true,
});

export const isIn = (reply?: JoinReply) => Number(reply?.data ?? Number.NaN) === 0;
