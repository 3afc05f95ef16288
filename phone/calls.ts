/** What the app asked of the system outside: calls, links, installations. Newest last. */
export const systemCalls: Array<{ operation: string; value: unknown }> = [];

export const recordCall = (operation: string, value?: unknown) => void systemCalls.push({ operation, value });
