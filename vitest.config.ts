import { playwright } from '@vitest/browser-playwright';
import { defineConfig, mergeConfig } from 'vitest/config';
import { findChromium } from './scripts/chromium.mjs';
import base from './vite.config.ts';

export default mergeConfig(
  base,
  defineConfig({
    // A remembered list may lack a package that came since, which then reloads the page under a test.
    optimizeDeps: { force: true },
    test: {
      include: ['{app,phone,server}/**/*.test.{ts,tsx}'],
      setupFiles: ['tests/setup.ts'],
      testTimeout: 15000,
      // Gestures are timed as a finger's: on a busy machine one can come too late to count.
      retry: 2,
      maxWorkers: 4,
      expect: { poll: { timeout: 5000 } },
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
        provider: playwright({
          launchOptions: { executablePath: findChromium() },
          contextOptions: {
            timezoneId: 'Asia/Shanghai',
            locale: 'zh-CN',
            hasTouch: true,
            isMobile: true,
            deviceScaleFactor: 2,
          },
        }),
        instances: [{ browser: 'chromium', viewport: { width: 360, height: 800 } }],
      },
    },
  }),
);
