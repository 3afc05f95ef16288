import { host } from '../native/host';

/** Calls `look` when another day may have begun, for `useSyncExternalStore(followDay, today)`. */
export function followDay(look: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(passed, new Date().setHours(24, 0, 1, 0) - Date.now());
  };
  const passed = () => {
    look();
    wait();
  };
  wait();
  // The clock of a phone that was put away may have stood still.
  const { remove } = host.AppState.addEventListener('change', look);
  return () => {
    clearTimeout(timer);
    remove();
  };
}
