const HELD = 'heldMessage';

/** The app was started by a tap on a notification: its record waits until the app asks for it. */
export const holdMessage = (record: Record<string, any>) =>
  sessionStorage.setItem(HELD, JSON.stringify(record));

export function takeHeldMessage(): Record<string, any> | undefined {
  const held = sessionStorage.getItem(HELD);
  sessionStorage.removeItem(HELD);
  return held ? JSON.parse(held) : undefined;
}
