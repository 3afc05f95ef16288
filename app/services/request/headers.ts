export type Headers = Record<string, string>;

/** How the app names itself to the servers. */
export const applicationId = 'com.harvelo.office';

/** Later records win; a name counts as the same whatever its case. */
export function mergeHeaders(...sources: Array<Headers | undefined>): Headers {
  const merged = new Map<string, [name: string, value: string]>();
  for (const source of sources) {
    for (const [name, value] of Object.entries(source ?? {})) merged.set(name.toLowerCase(), [name, value]);
  }
  return Object.fromEntries(merged.values());
}

export function withoutHeader(headers: Headers, name: string): Headers {
  const rest = Object.entries(headers).filter(([each]) => each.toLowerCase() !== name.toLowerCase());
  return Object.fromEntries(rest);
}

/**
 * A page may set neither `User-Agent`, which travels under a name that the gateway turns back, nor `Accept-Charset`,
 * which is always UTF-8.
 */
export function sendableHeaders(headers: Headers): Headers {
  const sendable = withoutHeader(headers, 'Accept-Charset');
  const agent = Object.keys(sendable).find((name) => /^user-agent$/i.test(name));
  return agent ? { ...withoutHeader(sendable, agent), 'X-Host-User-Agent': sendable[agent] } : sendable;
}
