/**
 * Two fingers magnify the page. The page forbids it of itself, because an iPhone, which lets the user do so anyway, would
 * else magnify every field that is tapped.
 */
export function letFingersZoom() {
  if (!/Android/.test(navigator.userAgent)) return;
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content = viewport.content.replace('user-scalable=no, ', '');
}
