import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

/** Read by the browser on the first line: it then compiles the functions while the script is still arriving. */
const HINT = '//# allFunctionsCalledOnLoad\n';

const packages = /[\\/]node_modules[\\/]/;

/**
 * All that the first screen needs comes as two scripts, so that two processor cores can compile them at once. The
 * one with the packages stays in a phone's cache from one version of the app to the next.
 */
export function startScripts(): Plugin {
  const first = { tags: ['$initial' as const] };
  return {
    name: 'start-scripts',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    outputOptions: (options) => ({
      ...options,
      codeSplitting: {
        groups: [
          { ...first, name: 'packages', test: packages },
          { ...first, name: 'start' },
        ],
      },
    }),
    writeBundle({ dir }, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !(file.isEntry || file.name === 'packages')) continue;
        const path = join(dir!, file.fileName);
        writeFileSync(path, HINT + readFileSync(path, 'utf8'));
      }
    },
  };
}
