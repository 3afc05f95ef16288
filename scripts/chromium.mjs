import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';

const names = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** With the fonts that Chinese texts need. */
const installations = {
  'apt-get': [['update'], ['install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk']],
  dnf: [['install', '-y', 'chromium', 'google-noto-sans-cjk-fonts']],
  apk: [['add', 'chromium', 'font-noto-cjk']],
  brew: [['install', '--cask', 'chromium']],
};

function pathOf(name) {
  try {
    return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim();
  } catch {
    return undefined;
  }
}

/** Path of the machine's Chromium, or undefined. The variable CHROMIUM names another one. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of names) {
    const path = pathOf(name);
    if (path) return path;
  }
  return places.find((place) => existsSync(place));
}

/** Finds Chromium or installs it with the machine's package manager; ends the run when neither works. */
export function needChromium() {
  if (findChromium()) return;
  const manager = Object.keys(installations).find(pathOf);
  const asRoot = manager === 'brew' || process.getuid?.() === 0 ? [] : ['sudo', '-n'];
  try {
    for (const args of installations[manager] ?? []) {
      const [program, ...rest] = [...asRoot, manager, ...args];
      console.log([program, ...rest].join(' '));
      execFileSync(program, rest, {
        stdio: 'inherit',
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    }
  } catch {
    // said below
  }
  if (findChromium()) return;
  console.error(
    'The tests need Chromium or Chrome. Install one, or name its program in the variable CHROMIUM, and start again.',
  );
  process.exit(1);
}
