import { cpSync, createReadStream, statSync } from 'node:fs';
import { join, normalize } from 'node:path';
import type { Plugin } from 'vite';

const types: Record<string, string> = { png: 'image/png', jpg: 'image/jpeg', svg: 'image/svg+xml' };

/** The pictures of `app/images` are files of the site under `/images`. */
export function pictures(): Plugin {
  let outDir = '';
  return {
    name: 'pictures',
    configResolved(config) {
      outDir = config.build.ssr ? '' : config.build.outDir;
    },
    configureServer(server) {
      server.middlewares.use('/images', (request, response, next) => {
        const path = normalize(decodeURIComponent((request.url ?? '').split('?')[0]));
        const file = join('app/images', path);
        if (!statSync(file, { throwIfNoEntry: false })?.isFile()) return next();
        response.setHeader('content-type', types[path.split('.').pop()!] ?? 'application/octet-stream');
        createReadStream(file).pipe(response);
      });
    },
    writeBundle() {
      if (outDir) cpSync('app/images', join(outDir, 'images'), { recursive: true });
    },
  };
}
