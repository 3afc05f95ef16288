import { generalTools } from '@app/services/tools/generalTools';

/** For a date row: a time by half hours, from last year to the next. */
export const halfHours = {
  mode: 'datetime',
  minuteStep: 30,
  minDate: () => generalTools.getMinDate(-1),
  maxDate: () => generalTools.getMaxDate(1),
} as const;
