import { isHandset } from '../profile';

/** Marks the frame, and keeps its address apart from the page's own. */
export const FRAME = 'phone';

const WIDEST_PHONE = 600;

/** On a desktop the page only draws a phone, in whose screen it runs once more. */
export const isDesk = () => window === window.top && !isHandset && innerWidth > WIDEST_PHONE;

export const drawDesk = async () => (await import('./Desk')).drawDesk();

/** This page is the screen of that phone. */
export const isOnDesk = () => window.frameElement?.id === FRAME;

/** Tells the page around the frame how to handle the phone. */
export async function linkToDesk() {
  if (!isOnDesk()) return;
  const { phoneLink } = await import('../panel');
  window.frameElement?.dispatchEvent(new CustomEvent(FRAME, { detail: phoneLink }));
}
