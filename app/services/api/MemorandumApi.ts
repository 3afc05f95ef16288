import { bases } from './bases';

const { TROfficeApi } = bases;

export const MemorandumApi = {
  updateMemorandum: `${TROfficeApi}Memorandum/UpdateMemor`,
  getMemorandum: `${TROfficeApi}Memorandum/GetMemor`,
} as const;
