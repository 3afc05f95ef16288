/** Pages have room for texts a third larger, not for the largest that a phone offers. */
const MOST = 1.3;

/** Sizes that the browsers give a plain text while nobody has asked for a larger one. */
const [USUAL, USUAL_OF_IPHONE] = [16, 17];

/** How much larger than usual the user wants texts: said by the phone, or else by the browser's own settings. */
function wantedScale() {
  const isIPhone = /iPhone|iPad/.test(navigator.userAgent);
  const probes = [
    [USUAL, `font-size: calc(${USUAL}px * env(preferred-text-scale, 1))`],
    [USUAL, 'font-size: medium'],
    [USUAL_OF_IPHONE, isIPhone ? 'font: -apple-system-body' : 'font-size: 0'],
  ] as const;
  const elements = probes.map(([, style]) => {
    const element = document.createElement('i');
    element.style.cssText = `position: absolute; ${style}`;
    return element;
  });
  // All at once: the browser works out the styles of the page a single time.
  document.documentElement.append(...elements);
  const scales = elements.map(
    (element, at) => Number.parseFloat(getComputedStyle(element).fontSize) / probes[at][0],
  );
  for (const element of elements) element.remove();
  return Math.max(...scales);
}

export const textScale = Math.min(MOST, Math.max(1, wantedScale()));

// For texts that are drawn by plain elements.
document.documentElement.style.setProperty('--textScale', `${textScale}`);
