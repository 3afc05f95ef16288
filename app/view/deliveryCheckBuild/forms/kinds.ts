import { CHECK, type Mode, RECHECK } from '../store/records';

/** 1 and 2 are first inspections before and at the handover, 3 and 4 their rechecks. */
export type FormKind = 1 | 2 | 3 | 4;

interface Kind {
  mode: Mode;
  isHandover: boolean;
  title: string;
  form: string;
  detail: string;
  detailTitle: string;
}

export const kinds: Record<FormKind, Kind> = {
  1: {
    mode: CHECK,
    isHandover: false,
    title: '预验收',
    form: 'checkRoomReceive',
    detail: 'detailForCheckRoomReceive',
    detailTitle: '预验收',
  },
  2: {
    mode: CHECK,
    isHandover: true,
    title: '交付验房',
    form: 'checkRoomDelivery',
    detail: 'detailForCheckRoomDelivery',
    detailTitle: '交付验房',
  },
  3: {
    mode: RECHECK,
    isHandover: false,
    title: '预验收',
    form: 'reviewReceive',
    detail: 'detailForReviewReceive',
    detailTitle: '复验',
  },
  4: {
    mode: RECHECK,
    isHandover: true,
    title: '复验',
    form: 'reviewDelivery',
    detail: 'detailForReviewDelivery',
    detailTitle: '复验',
  },
};

export const kindOf = (mode: Mode, checkType: number | string): FormKind =>
  ((Number(checkType) === 0 ? 1 : 2) + (mode === RECHECK ? 2 : 0)) as FormKind;
