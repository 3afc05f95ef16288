import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin, Rolldown } from 'vite';

/** Read by the browser on the first line: it then compiles the functions while the script is still arriving. */
const HINT = '//# allFunctionsCalledOnLoad\n';

const packages = /[\\/]node_modules[\\/]/;

type Modules = Pick<Rolldown.PluginContext, 'getModuleInfo'>;

/** Each day begins with them: the work tab, and the lists of all features. */
const later = {
  work: /[\\/]workPass[\\/]WorkPassPage\.tsx$/,
  features: /[\\/]main[\\/]registry[\\/]features\.ts$/,
};

/** The module and all that it imports. */
function withImports(start: string, { getModuleInfo }: Modules) {
  const found = new Set([start]);
  for (const id of found) for (const each of getModuleInfo(id)?.importedIds ?? []) found.add(each);
  return found;
}

/**
 * All that the first screen needs comes as two scripts, so that two processor cores can compile them at once. The
 * one with the packages stays in a phone's cache from one version of the app to the next. What a signed-in user gets next
 * is two more.
 */
export function startScripts(): Plugin {
  const first = { tags: ['$initial' as const], priority: 1 };
  const parts = Object.entries(later).map(([name, start]) => ({ name, start, modules: new Set<string>() }));
  return {
    name: 'start-scripts',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    outputOptions: (options) => ({
      ...options,
      codeSplitting: {
        groups: [
          { ...first, name: 'packages', test: packages },
          { ...first, name: 'start' },
          ...parts.map(({ name, modules }) => ({ name, test: (id: string) => modules.has(id) })),
        ],
      },
    }),
    buildEnd() {
      const ids = [...this.getModuleIds()];
      for (const { start, modules } of parts) {
        const first = ids.find((id) => start.test(id));
        for (const id of first ? withImports(first, this) : []) modules.add(id);
      }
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
