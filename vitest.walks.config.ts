import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vite.config.ts';

/** Walks through the built app, in a browser of their own each. */
export default mergeConfig(
  base,
  defineConfig({
    test: {
      include: ['tests/walks/*.walk.ts'],
      globalSetup: 'tests/walks/builtApp.ts',
      testTimeout: 60_000,
      hookTimeout: 30_000,
      // A second, which is usual, is short for a page that opens on a busy machine.
      expect: { poll: { timeout: 20_000 } },
      maxWorkers: 4,
      env: { TZ: 'Asia/Shanghai' },
    },
  }),
);
