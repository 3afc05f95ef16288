import { onStatusBarChange, StatusBar } from './statusBar';
import './statusStrip.css';

const signs = `<svg viewBox="0 0 52 12" width="52" height="12" fill="currentColor">
  <path d="M0 9h2v3H0zM4 6h2v6H4zM8 3h2v9H8zM12 0h2v12h-2z"/>
  <path d="M24 2.2c2.2 0 4.2.9 5.7 2.3l-1.2 1.3A6.5 6.5 0 0 0 24 4a6.5 6.5 0 0 0-4.5 1.8l-1.2-1.3A8.2 8.2 0 0 1 24 2.2zm0 3.700c1.2 0 2.300.5 3.100 1.300L24 10.800l-3.100-3.600A4.400 4.400 0 0 1 24 5.900z"/>
  <path fill-rule="evenodd" d="M35 1.5h13a1.5 1.5 0 0 1 1.5 1.5v6A1.5 1.5 0 0 1 48 10.5H35A1.5 1.5 0 0 1 33.5 9V3A1.5 1.5 0 0 1 35 1.5zm-.3 1.700v5.600c0 .3.2.5.5.5h12.600c.3 0 .5-.2.5-.5V3.2c0-.3-.2-.5-.5-.5H35.2c-.3 0-.5.2-.5.5zM50.300 4.2c.7.300 1.2 1 1.2 1.800s-.5 1.5-1.2 1.800z"/>
  <rect x="35.800" y="3.800" width="9" height="4.400" rx=".6"/>
</svg>`;

let strip: HTMLElement | undefined;

function paint() {
  if (!strip) return;
  const { barStyle, backgroundColor, hidden } = StatusBar.state;
  const cover = [...document.querySelectorAll<HTMLElement>('.phone-page, .home-screen')].at(-1);
  strip.dataset.style = cover ? cover.dataset.barStyle : barStyle;
  strip.style.backgroundColor = cover ? 'transparent' : backgroundColor;
  strip.toggleAttribute('data-hidden', hidden && !cover);
}

/** Clock, signal and battery over the top of the app's page. */
export function drawStatusStrip() {
  strip = document.createElement('div');
  strip.className = 'status-strip';
  strip.ariaHidden = 'true';
  strip.popover = 'manual';
  strip.innerHTML = `<time></time>${signs}`;
  const clock = strip.firstChild as HTMLElement;
  const tick = () => {
    const now = new Date();
    clock.textContent = now.toTimeString().slice(0, 5);
    setTimeout(tick, 60_000 - (now.getTime() % 60_000));
  };
  tick();
  onStatusBarChange(paint);
  document.body.append(strip);
  raiseStatusStrip();
}

/** Above whatever the phone opened last. */
export function raiseStatusStrip() {
  paint();
  strip?.hidePopover();
  strip?.showPopover();
}
