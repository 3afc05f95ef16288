import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';
import { standIn } from './server/vitePlugin.ts';

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url));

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
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  build: { outDir: 'dist', target: 'es2022', chunkSizeWarningLimit: 1500 },
  plugins: [standIn()],
});
