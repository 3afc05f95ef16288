export interface PostedText {
  nativeEvent: { data: string };
}

/** The record that a page posted as JSON text; anything else counts as nothing. */
export function recordOf({ nativeEvent }: PostedText): Record<string, any> | undefined {
  try {
    const message = JSON.parse(nativeEvent.data);
    return typeof message === 'object' && message !== null ? message : undefined;
  } catch {
    return undefined;
  }
}
