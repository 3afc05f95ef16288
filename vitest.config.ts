import { availableParallelism, loadavg } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
import type { Plugin } from 'vite';
import { defineConfig, mergeConfig } from 'vitest/config';
import { findChromium } from './scripts/chromium.mjs';
import { importedPackages, packageFolder } from './tests/packages.ts';
import base from './vite.config.ts';

/** The runner's server for the browser would watch the whole tree, to no use. */
const unwatched: Plugin = {
  name: 'unwatched',
  configResolved({ plugins, server }) {
    if (plugins.some(({ name }) => name === 'vitest:browser')) server.watch = null;
  },
};

/** How long a test waits for what it expects: longer where others keep the machine busy. */
const patience = 5000 * Math.min(2, Math.max(1, loadavg()[0] / availableParallelism()));

const packages = importedPackages(base.resolve!.alias as Record<string, string>);

export default mergeConfig(
  base,
  defineConfig({
    cacheDir: packageFolder(packages),
    optimizeDeps: { include: packages, noDiscovery: true },
    plugins: [unwatched],
    test: {
      include: ['{app,phone,server}/**/*.test.{ts,tsx}'],
      setupFiles: ['tests/setup.ts', 'tests/lookAgain.ts'],
      testTimeout: 3 * patience,
      provide: { patience },
      maxWorkers: 4,
      expect: { poll: { timeout: patience } },
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
        provider: playwright({
          actionTimeout: patience,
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
