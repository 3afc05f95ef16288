import { playwright } from '@vitest/browser-playwright';
import { defineConfig, mergeConfig } from 'vitest/config';
import { findChromium } from './scripts/chromium.mjs';
import { importedPackages, packageFolder } from './tests/packages.ts';
import base from './vite.config.ts';

const packages = importedPackages(base.resolve!.alias as Record<string, string>);

export default mergeConfig(
  base,
  defineConfig({
    cacheDir: packageFolder(packages),
    optimizeDeps: { include: packages, noDiscovery: true },
    test: {
      include: ['{app,phone,server}/**/*.test.{ts,tsx}'],
      setupFiles: ['tests/setup.ts'],
      testTimeout: 15000,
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
