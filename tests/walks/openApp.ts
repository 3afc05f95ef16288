import type { WorldControls } from '@server/world';
import { type Browser, chromium, type Page } from 'playwright-core';
import { expect, inject } from 'vitest';
import { findChromium } from '../../scripts/chromium.mjs';
import { controlsAt } from '../controls';
import { aimTaps } from './aimedTaps';

let browser: Promise<Browser> | undefined;

/**
 * The built app on a new phone, with servers of its own that have these settings from the start. Closing the context
 * ends the phone. Only walks that are about it let the phone fetch the whole app.
 */
export async function openApp(
  settings: Partial<WorldControls> = {},
  { keepsApp = false, origin = inject('address'), deviceScaleFactor = 2 } = {},
) {
  browser ??= chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
  const context = await (await browser).newContext({
    viewport: { width: 360, height: 800 },
    deviceScaleFactor,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    serviceWorkers: keepsApp ? 'allow' : 'block',
  });
  const page = await context.newPage();
  page.setDefaultTimeout(20_000);
  await aimTaps(page);
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  const address = `${origin}/@w${crypto.randomUUID().slice(0, 8)}`;
  const server = controlsAt(() => address);
  await server.setServer(settings);
  await page.goto(`${address}/`);
  return { page, context, errors, server };
}

/** From the sign-in screen to the main tabs, without a pattern for the lock. */
export async function signIn(page: Page, account = 'zhouyu', password = 'lanfeng123') {
  await page.getByLabel('域账号').fill(account);
  await page.getByLabel('密码', { exact: true }).fill(password);
  await page.getByRole('button', { name: '登录' }).tap();
  await page.getByText('跳过', { exact: true }).tap();
}

/** Waits until the whole app lies on the phone, in the build of this name when there are several. */
export const appIsKept = (page: Page, build = '') =>
  expect
    .poll(
      () =>
        page.evaluate(async () => {
          const { active, installing } = (await navigator.serviceWorker.getRegistration()) ?? {};
          const isReady = active?.state === 'activated' && !installing;
          return isReady ? (await caches.keys()).at(-1) : undefined;
        }),
      { timeout: 50_000 },
    )
    .toContain(`build-${build}`);
