import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin, Rolldown } from 'vite';

/** Read by the browser on the first line: it then compiles the functions while the script is still arriving. */
const HINT = '//# allFunctionsCalledOnLoad\n';

const packages = /[\\/]node_modules[\\/]/;

type Modules = Pick<Rolldown.PluginContext, 'getModuleInfo'>;

/** Each day begins with it. */
const workTab = /[\\/]workPass[\\/]WorkPassPage\.tsx$/;

/** The module and all that it imports. */
function withImports(start: string, { getModuleInfo }: Modules) {
  const found = new Set([start]);
  for (const id of found) for (const each of getModuleInfo(id)?.importedIds ?? []) found.add(each);
  return found;
}

/**
 * All that the first screen needs comes as two scripts, so that two processor cores can compile them at once. The
 * one with the packages stays in a phone's cache from one version of the app to the next. The work tab is a third one.
 */
export function startScripts(): Plugin {
  const first = { tags: ['$initial' as const], priority: 1 };
  let inWorkTab = new Set<string>();
  return {
    name: 'start-scripts',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    outputOptions: (options) => ({
      ...options,
      codeSplitting: {
        groups: [
          { ...first, name: 'packages', test: packages },
          { ...first, name: 'start' },
          { name: 'work', test: (id) => inWorkTab.has(id) },
        ],
      },
    }),
    buildEnd() {
      const start = [...this.getModuleIds()].find((id) => workTab.test(id));
      if (start) inWorkTab = withImports(start, this);
    },
    writeBundle({ dir }, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !(file.isEntry || file.name === 'packages')) continue;
        const path = join(dir!, file.fileName);
        writeFileSync(path, HINT + readFileSync(path, 'utf8'));
      }
    },
  };
}
