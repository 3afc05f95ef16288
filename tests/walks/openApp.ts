import type { WorldControls } from '@server/world';
import { type Browser, chromium } from 'playwright-core';
import { inject } from 'vitest';
import { findChromium } from '../../scripts/chromium.mjs';
import { controlsAt } from '../controls';

let browser: Promise<Browser> | undefined;

/**
 * The built app on a new phone, with servers of its own that have these settings from the start. Closing the context
 * ends the phone.
 */
export async function openApp(settings: Partial<WorldControls> = {}) {
  browser ??= chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
  const context = await (await browser).newContext({
    viewport: { width: 360, height: 800 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  });
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  const address = `${inject('address')}/@w${crypto.randomUUID().slice(0, 8)}`;
  const server = controlsAt(() => address);
  await server.setServer(settings);
  await page.goto(`${address}/`);
  return { page, context, errors, server };
}
