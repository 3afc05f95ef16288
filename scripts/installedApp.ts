import { createHash } from 'node:crypto';
import { copyFileSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Plugin } from 'vite';
import { picturesFolder } from './picturesPlugin.ts';

const source = 'phone/installed';

/** What makes the built page an app that a phone keeps: a manifest, and the service worker with the list of files. */
export function installedApp(): Plugin {
  let outDir = '';
  return {
    name: 'installed-app',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    configResolved(config) {
      outDir = config.build.outDir;
    },
    transformIndexHtml: () => [
      // Beside the page, so that the app starts at the address that it was put on the home screen from.
      { tag: 'link', attrs: { rel: 'manifest', href: 'manifest.webmanifest' }, injectTo: 'head' },
      {
        tag: 'link',
        attrs: { rel: 'apple-touch-icon', href: '/images/main/appIconGround.png' },
        injectTo: 'head',
      },
    ],
    async closeBundle() {
      copyFileSync(`${source}/manifest.json`, join(outDir, 'manifest.webmanifest'));
      const page = readFileSync(join(outDir, 'index.html'), 'utf8');
      const files = readdirSync(join(outDir, 'assets'), { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map((entry) => encodeURI(join(entry.parentPath, entry.name).slice(join(outDir).length)))
        .sort()
        .join('\n');
      const name = createHash('sha256')
        .update(page + files)
        .digest('hex');
      await build({
        configFile: false,
        logLevel: 'warn',
        define: {
          BUILD: JSON.stringify(`build-${name.slice(0, 12)}`),
          PAGE: JSON.stringify(page),
          FILES: JSON.stringify(files),
          PICTURES: JSON.stringify(`${picturesFolder()}/`),
        },
        build: {
          outDir,
          emptyOutDir: false,
          copyPublicDir: false,
          lib: {
            entry: `${source}/worker.ts`,
            formats: ['iife'],
            name: 'worker',
            fileName: () => 'worker.js',
          },
        },
      });
    },
  };
}
