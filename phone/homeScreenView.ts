import { leaveApp, phoneScreen, returnToApp } from './homeScreen';
import './homeScreen.css';
import { raiseStatusStrip } from './statusStrip';

export const appIcon = `<svg viewBox="0 0 60 60" aria-hidden="true">
  <defs><linearGradient id="peak-sky" x1="0" y1="0" x2="0" y2="1">
    <stop stop-color="#3aa0ff"/><stop offset="1" stop-color="#0a62e0"/></linearGradient></defs>
  <rect width="60" height="60" rx="14" fill="url(#peak-sky)"/>
  <path d="M9 43 25 17l7.5 12 3.5-5 15 19z" fill="#fff"/>
  <path d="M9 43c7-4 13-4 20-1s14 3 22-1v2.5a3 3 0 0 1-3 3H12a3 3 0 0 1-3-3z" fill="#cfe6ff"/>
</svg>`;

const app = `${appIcon}<span>岚峰移动办公</span>`;

const views = {
  home: `<button type="button" class="home-icon">${app}</button>`,
  recent: `<button type="button" class="home-card">${app}</button>
    <button type="button" class="home-close">关闭应用</button>`,
  closed: `<p>应用已退出</p><button type="button" class="home-icon">${app}</button>`,
  off: '<button type="button" class="home-off" aria-label="点亮屏幕"></button>',
};

let layer: HTMLDialogElement | undefined;

/** Draws what lies over the app, or takes it away. */
export function drawPhoneScreen() {
  layer?.remove();
  layer = undefined;
  const { current } = phoneScreen;
  if (current !== 'app') {
    const now = new Date();
    const time = now.toTimeString().slice(0, 5);
    const day = now.toLocaleDateString('zh-CN', { month: 'long', day: 'numeric', weekday: 'long' });
    layer = document.createElement('dialog');
    layer.autofocus = true;
    layer.className = `home-screen home-screen-${current}`;
    layer.dataset.barStyle = current === 'off' ? 'none' : 'light-content';
    layer.innerHTML = `<header><time>${time}</time><span>${day}</span></header>${views[current]}`;
    layer.querySelector('button')?.addEventListener('click', returnToApp);
    layer.querySelector('.home-close')?.addEventListener('click', () => leaveApp('closed'));
    // The back key does not bring the app back.
    layer.setAttribute('closedby', 'none');
    layer.addEventListener('cancel', (event) => event.preventDefault());
    document.body.append(layer);
    layer.showModal();
  }
  raiseStatusStrip();
}
