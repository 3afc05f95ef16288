/** Answers the calls of running mini programs. */
export function startHandle() {}
