import { phoneScreen, returnToApp } from '../homeScreen';
import { appIcon } from '../homeScreenView';
import { holdMessage } from './heldMessage';
import { RNMpaas } from './miniProgram/container';
import type { Notification } from './push';
import './banner.css';

const SHOWN_MS = 5000;

/** Slides a notification in under the status bar. A tap on it leads into the app. */
export function showBanner({ title, subtitle, content, keyValue }: Notification, onPress: () => void) {
  document.querySelector('.banner')?.remove();
  const banner = document.createElement('button');
  banner.className = 'banner';
  banner.popover = 'manual';
  banner.innerHTML = appIcon;
  const heading = document.createElement('strong');
  heading.textContent = title;
  const text = document.createElement('span');
  text.textContent = [subtitle, content].filter(Boolean).join('\n');
  banner.append(heading, text);

  const leave = () => {
    banner.classList.add('banner-leaving');
    setTimeout(() => banner.remove(), 300);
  };
  const timer = setTimeout(leave, SHOWN_MS);
  banner.addEventListener('click', () => {
    clearTimeout(timer);
    leave();
    // An app that is not running hears of the tap when it has started.
    if (phoneScreen.current === 'closed' && keyValue) holdMessage(keyValue);
    const wasRunning = phoneScreen.current !== 'closed';
    if (phoneScreen.current !== 'app') returnToApp();
    if (wasRunning) onPress();
  });
  // Above the home screen and whatever the phone has opened; there an open dialog would leave it without touch.
  const front = [...document.querySelectorAll('dialog[open]')].at(-1) ?? document.body;
  front.append(banner);
  banner.showPopover();
}

/** The phone's pages above the app make way for it; a mini program stays within reach. */
export function uncoverApp() {
  for (const page of [...document.querySelectorAll('.phone-screen[open]')].reverse()) {
    if (page.querySelector('.program')) RNMpaas.bringRnToFront!();
    else page.dispatchEvent(new Event('cancel', { cancelable: true }));
  }
}
