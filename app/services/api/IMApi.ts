import { bases } from './bases';

const { TROfficeApi } = bases;

export const IMApi = {
  shareMessageByGroup: `${TROfficeApi}IM/ShareMsgByGroupNew`,
} as const;
