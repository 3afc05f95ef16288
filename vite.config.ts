import { fileURLToPath } from 'node:url';
import { defineConfig, type Plugin } from 'vite';
import { installedApp } from './scripts/installedApp.ts';
import { pictures } from './scripts/picturesPlugin.ts';
import { startScripts } from './scripts/startScripts.ts';
import { standIn } from './server/vitePlugin.ts';

// The stand-in servers write local times; they live in the phone's zone.
process.env.TZ = 'Asia/Shanghai';

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url));

/** `react-native` is the package for browsers, with the touch and the text size of a phone on top of it. */
const phoneViews: Plugin = {
  name: 'phone-views',
  enforce: 'pre',
  resolveId: { filter: { id: /^react-native$/ }, handler: () => folder('phone/reactNative/index.ts') },
};

/** How long each plugin takes is for nobody who starts the app. */
const checks = { bundlerTimings: false };

export default defineConfig({
  cacheDir: process.env.VITE_CACHE ?? '.cache/vite',
  resolve: {
    alias: {
      '@app': folder('app'),
      '@phone': folder('phone'),
      '@server': folder('server'),
      '@tests': folder('tests'),
    },
  },
  define: { __DEV__: JSON.stringify(process.env.NODE_ENV !== 'production') },
  optimizeDeps: {
    // All of them at once: a package that is found later reloads the page in the middle of a test.
    entries: ['index.html', '{app,phone,tests}/**/*.{ts,tsx}'],
    exclude: ['@sqlite.org/sqlite-wasm'],
  },
  server: { watch: { ignored: ['**/.cache/**', '**/.data/**', '**/dist/**'] } },
  build: {
    outDir: 'dist/client',
    target: 'es2022',
    chunkSizeWarningLimit: 1500,
    // Another page than the app's, for measurements.
    rolldownOptions: {
      input: process.env.ENTRY,
      checks,
      onwarn(warning, warn) {
        // "use client" in packages says nothing to a page without server rendering.
        if (warning.code !== 'MODULE_LEVEL_DIRECTIVE') warn(warning);
      },
    },
  },
  worker: { rolldownOptions: { checks } },
  plugins: [phoneViews, standIn(), pictures(), !process.env.ENTRY && [startScripts(), installedApp()]],
});
