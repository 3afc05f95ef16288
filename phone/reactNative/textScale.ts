/** Pages have room for texts a third larger, not for the largest that a phone offers. */
const MOST = 1.3;

/** Sizes that the browsers give a plain text while nobody has asked for a larger one. */
const [USUAL, USUAL_OF_IPHONE] = [16, 17];

/** How much larger than usual the user wants texts: said by the phone, or else by the browser's own settings. */
function wantedScale() {
  const probe = document.createElement('i');
  document.documentElement.append(probe);
  const sizeWith = (style: string) => {
    probe.style.cssText = `position: absolute; ${style}`;
    return Number.parseFloat(getComputedStyle(probe).fontSize);
  };
  const ofPhone = sizeWith(`font-size: calc(${USUAL}px * env(preferred-text-scale, 1))`) / USUAL;
  const ofBrowser = sizeWith('font-size: medium') / USUAL;
  const isIPhone = /iPhone|iPad/.test(navigator.userAgent);
  const ofIPhone = isIPhone ? sizeWith('font: -apple-system-body') / USUAL_OF_IPHONE : 1;
  probe.remove();
  return Math.max(ofPhone, ofBrowser, ofIPhone);
}

export const textScale = Math.min(MOST, Math.max(1, wantedScale()));

// For texts that are drawn by plain elements.
document.documentElement.style.setProperty('--textScale', `${textScale}`);
