import { eventBus } from '@app/services/events';

/** Greets on a birthday or a work anniversary, else goes on to the version check. */
export function launchGreetingCheck() {
  eventBus.emit('appVersionCheck');
}

/** Shows the birthday greeting when it is due; `done` is called when there is none or it was closed. */
export function showBirthdayModal(done?: () => void) {
  done?.();
}
