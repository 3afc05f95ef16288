import { bases } from './bases';

const { CapitalInfoChart } = bases;

export const CapitalMobileChart = {
  userScope: `${CapitalInfoChart}common/user`,
} as const;
