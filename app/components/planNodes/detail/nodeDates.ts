import { dateText } from '@app/services/tools/days';

/** How the plan servers write that there is no date. */
const unset = ['0001-01-01T00:00:00', '0001/1/1 0:00:00'];

export const isSet = (date?: string): date is string => !!date && !unset.includes(date);

/** A node's day, or nothing. */
export const nodeDay = (date?: string, pattern = 'YYYY-MM-DD') =>
  isSet(date) ? dateText(date, pattern) : '';
