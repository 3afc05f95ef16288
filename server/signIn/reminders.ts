import { personal } from '../lists';

const days = { monday: true, tuesday: true, wednesday: true, thursday: true, friday: true };

/** When somebody wants to be reminded of clocking in, and on which days. */
export const remindersOf = personal<Record<string, unknown>>('punchReminders', () => [
  { code: 'R1', remindTime: '08:45', ...days, saturday: false, sunday: false, isEnable: true },
  { code: 'R2', remindTime: '18:05', ...days, saturday: false, sunday: false, isEnable: false },
]);
