import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import dayjs, { type Dayjs } from 'dayjs';

/** Stored lists of who has closed a greeting on which day. */
export type DismissalList = 'hideBirthdayModalUserArray' | 'hideEntryDelvarineRemind';

function dateOf(field: 'birthday' | 'employedDate'): Dayjs | undefined {
  const { isSet, value } = globals.userInfo?.[field] ?? {};
  return isSet && value ? dayjs(value) : undefined;
}

const isSameDay = (one?: Dayjs, other?: Dayjs) =>
  Boolean(one && other) && one!.format('MM.DD') === other!.format('MM.DD');

export const isBirthdayToday = () => isSameDay(dateOf('birthday'), dayjs());
export const isBirthdayOnAnniversary = () => isSameDay(dateOf('birthday'), dateOf('employedDate'));

/** Years of service on the anniversary of joining; 0 on the first day, undefined on any other. */
export function yearsToday(): number | undefined {
  const joined = dateOf('employedDate');
  return isSameDay(joined, dayjs()) ? dayjs().year() - joined!.year() : undefined;
}

export const dismissalOf = (userId?: string) => `${userId}${dayjs().format('YYYY/MM/DD')}`;

async function isDismissed(list: DismissalList) {
  const dismissals = await globals.storageUtil.getValue(list).catch((): string[] => []);
  return dismissals.includes(dismissalOf(globals.userInfo?.id));
}

/** Hands the start on to the version check, which runs once. */
export const goOnToVersionCheck = () => eventBus.emit('appVersionCheck');

/** The cards are loaded when there is somebody to greet. */
export async function openGreeting(
  name: 'BirthdayModal' | 'EntryDelvarineRemindModal',
  data?: { data: string | number; clickActivate?: boolean },
) {
  try {
    const modal = (await import('./modals'))[name];
    globals.store.dispatch({ type: 'showModal', name, modal, isShow: true, data });
  } catch (error) {
    globals.publicToast.log(error);
    goOnToVersionCheck();
  }
}

/** Greets on a birthday or a work anniversary, else goes on to the version check. */
export async function launchGreetingCheck() {
  const years = yearsToday();
  if (years !== undefined && !(await isDismissed('hideEntryDelvarineRemind')))
    return openGreeting('EntryDelvarineRemindModal', { data: years ? String(years) : '' });
  // On a day that is both, the birthday greeting follows the other one when that is closed.
  if (!dateOf('birthday') || isBirthdayOnAnniversary()) return goOnToVersionCheck();
  return showBirthdayModal();
}

/** Shows the birthday greeting when it is due; `done` is called once, when that is known. */
export async function showBirthdayModal(done?: () => void) {
  if (isBirthdayToday() && !(await isDismissed('hideBirthdayModalUserArray')))
    await openGreeting('BirthdayModal');
  else goOnToVersionCheck();
  done?.();
}
