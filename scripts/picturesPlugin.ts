import { createHash } from 'node:crypto';
import { cpSync, createReadStream, readdirSync, readFileSync, statSync } from 'node:fs';
import { join, normalize } from 'node:path';
import type { Plugin } from 'vite';

const source = 'app/images';
const types: Record<string, string> = { png: 'image/png', jpg: 'image/jpeg', svg: 'image/svg+xml' };

/** Where a build has its pictures: the address changes with them, so that no page shows those of another build. */
export function picturesFolder() {
  const digest = createHash('sha256');
  for (const entry of readdirSync(source, { recursive: true, withFileTypes: true }))
    if (entry.isFile()) digest.update(entry.name).update(readFileSync(join(entry.parentPath, entry.name)));
  return `/assets/images-${digest.digest('hex').slice(0, 8)}`;
}

/** The pictures of `app/images` are files of the site under `/images`. */
export function pictures(): Plugin {
  let outDir = '';
  let folder = '';
  return {
    name: 'pictures',
    configResolved({ command, build }) {
      if (command !== 'build' || build.ssr) return;
      outDir = build.outDir;
      folder = picturesFolder();
    },
    configureServer(server) {
      server.middlewares.use('/images', (request, response, next) => {
        const path = normalize(decodeURIComponent((request.url ?? '').split('?')[0]));
        const file = join(source, path);
        if (!statSync(file, { throwIfNoEntry: false })?.isFile()) return next();
        response.setHeader('content-type', types[path.split('.').pop()!] ?? 'application/octet-stream');
        createReadStream(file).pipe(response);
      });
    },
    transform: {
      filter: { code: /["'`]\/images\// },
      handler: (code) => (folder ? code.replace(/(["'`])\/images\//g, `$1${folder}/`) : undefined),
    },
    writeBundle() {
      if (!outDir) return;
      cpSync(source, join(outDir, folder), { recursive: true });
      // For what the servers name, and what people shared with others.
      cpSync(source, join(outDir, 'images'), { recursive: true });
    },
  };
}
