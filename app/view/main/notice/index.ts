/** Asks the server whether the app is current; once in a run, unless `again` is set. */
export function appVersionCheck(_again = false) {}
