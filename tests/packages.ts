import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';

const folder = '.cache/tests';
const day = 24 * 60 * 60_000;

const source = /^(?:(?!tests\/walks).)*\.tsx?$/;
const imports = /^(?:import|export)\s(?!type\s)(?:[^'";]*\sfrom\s)?'([^']+)'|\bimport\('([^']+)'\)/gm;
/** Files of our own, what the test runner and the server bring themselves, and styles. */
const isElsewhere = /^[./]|^react-native$|^(?:node:|vite|playwright|@sqlite)|\.css$/;

/** What is deleted meanwhile imports nothing. */
function read(file: string) {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    return '';
  }
}

/**
 * The packages that the code under test imports, without names that the configuration leads to files of our own. All
 * are known before a test starts: one that is found later would reload the page in the middle of it.
 */
export function importedPackages(aliases: Record<string, string>) {
  const ours = Object.keys(aliases);
  const isPackage = (name: string) =>
    !isElsewhere.test(name) && !ours.some((each) => name === each || name.startsWith(`${each}/`));
  const names = ['app', 'phone', 'tests'].flatMap((root) =>
    readdirSync(root, { recursive: true, encoding: 'utf8' })
      .map((path) => `${root}/${path}`)
      .filter((file) => source.test(file))
      .flatMap((file) => [...read(file).matchAll(imports)])
      .map(([, fixed, late]) => fixed ?? late),
  );
  return [...new Set([...names.filter(isPackage), 'react/jsx-dev-runtime'])].sort();
}

/**
 * Where the packages lie as the browser gets them. Runs with the same packages share a folder that no longer changes;
 * the first ones fill one of their own, and the first to end leaves it to the others.
 */
export function packageFolder(packages: string[]) {
  const key = createHash('sha1')
    .update(readFileSync('package-lock.json'))
    .update(packages.join())
    .digest('hex');
  const shared = `${folder}/${key.slice(0, 12)}`;
  if (existsSync(shared)) {
    utimesSync(shared, new Date(), new Date());
    return shared;
  }
  const own = `${shared}-${process.pid}`;
  process.once('exit', () => {
    if (!existsSync(own)) return;
    const isWhole = readdirSync(own, { recursive: true, encoding: 'utf8' }).some((path) =>
      path.endsWith('deps/_metadata.json'),
    );
    if (isWhole && !existsSync(shared)) renameSync(own, shared);
    else rmSync(own, { recursive: true, force: true });
    for (const name of readdirSync(folder))
      if (Date.now() - statSync(`${folder}/${name}`).mtimeMs > day)
        rmSync(`${folder}/${name}`, { recursive: true, force: true });
  });
  return own;
}
