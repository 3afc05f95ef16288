/** Settles after so many milliseconds, also for whoever waits no longer for something else. */
export const rest = (time: number) => new Promise<undefined>((over) => setTimeout(over, time));
