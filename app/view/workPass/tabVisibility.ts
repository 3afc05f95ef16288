import { globals } from '@app/services/globals';

export const isInFront = () => /^_?workPass$/.test(globals.myActions.currentScene);

/** Tells when a tab's page gets out of sight, under another scene or behind another tab, and when it is back. */
export function followVisibility(page: Element, told: (isSeen: boolean) => void): () => void {
  let wasSeen: boolean | undefined;
  const observer = new IntersectionObserver((entries) => {
    const isSeen = entries[entries.length - 1].isIntersecting;
    if (isSeen !== wasSeen) told(isSeen);
    wasSeen = isSeen;
  });
  observer.observe(page);
  return () => observer.disconnect();
}
