import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const react = /\/node_modules\/(react|react-dom|scheduler)\//;

/** Read by the browser on the first line: it then compiles the functions while the script is still arriving. */
const HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * All that the first screen needs comes as two scripts of about the same size, so that two processor cores can
 * compile them at once. The half with React stays in a phone's cache from one version of the app to the next.
 */
export function startScripts(): Plugin {
  const first = new Set<string>();
  return {
    name: 'start-scripts',
    enforce: 'post',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    buildEnd() {
      const add = (id: string) => {
        if (first.has(id)) return;
        first.add(id);
        this.getModuleInfo(id)?.importedIds.forEach(add);
      };
      for (const id of this.getModuleIds()) if (this.getModuleInfo(id)?.isEntry) add(id);
    },
    outputOptions: (options) => ({
      ...options,
      codeSplitting: {
        groups: [{ name: (id) => (!first.has(id) ? null : react.test(id) ? 'react' : 'start') }],
      },
    }),
    writeBundle({ dir }, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !(file.isEntry || file.name === 'react')) continue;
        const path = join(dir!, file.fileName);
        writeFileSync(path, HINT + readFileSync(path, 'utf8'));
      }
    },
  };
}
