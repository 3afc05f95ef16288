import { ServerResponse } from 'node:http';
import { playwright } from '@vitest/browser-playwright';
import type { Plugin } from 'vite';
import { defineConfig, mergeConfig } from 'vitest/config';
import { findChromium } from './scripts/chromium.mjs';
import { importedPackages, packageFolder } from './tests/packages.ts';
import base from './vite.config.ts';

// The settings of a deployment name real servers: no test may reach them.
process.env.SETTINGS = '';

/** The runner's server for the browser would watch the whole tree, to no use. */
const unwatched: Plugin = {
  name: 'unwatched',
  configResolved({ plugins, server }) {
    if (plugins.some(({ name }) => name === 'vitest:browser')) server.watch = null;
  },
};

/**
 * Each test file starts the whole app. In a single run nothing changes meanwhile, so the browser keeps what it has
 * fetched; the runner would have it ask again for each module.
 */
const keptModules: Plugin = {
  name: 'kept-modules',
  apply: () => process.argv.includes('run'),
  configureServer({ middlewares }) {
    const { setHeader } = ServerResponse.prototype;
    middlewares.use((_, response, next) => {
      setHeader.call(response, 'Cache-Control', 'max-age=3600');
      response.setHeader = (name, value) =>
        name === 'Cache-Control' ? response : setHeader.call(response, name, value);
      next();
    });
  },
};

/** How long a test waits for what it expects: others may keep the machine busy. */
const patience = 10_000;

const packages = importedPackages(base.resolve!.alias as Record<string, string>);

export default mergeConfig(
  base,
  defineConfig({
    cacheDir: packageFolder(packages),
    optimizeDeps: { include: packages, noDiscovery: true },
    plugins: [unwatched, keptModules],
    test: {
      include: ['{app,phone,server}/**/*.test.{ts,tsx}'],
      setupFiles: ['setup', 'afresh', 'lookAgain', 'sight'].map((name) => `tests/${name}.ts`),
      testTimeout: 6 * patience,
      provide: { patience },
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
