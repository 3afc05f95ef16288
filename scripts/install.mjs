import { readFileSync } from 'node:fs';
import { run } from './run.mjs';

const packagesIn = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return undefined;
  }
};

/** Whether every package of the lock file lies in node_modules in its version. */
function isComplete() {
  const present = packagesIn('node_modules/.package-lock.json');
  return (
    present !== undefined &&
    Object.entries(packagesIn('package-lock.json')).every(
      ([path, { version, optional }]) => path === '' || optional || present[path]?.version === version,
    )
  );
}

/** Installs the packages when some are missing. */
export function installPackages() {
  if (isComplete()) return;
  console.log('Installing packages ...');
  if (!run('npm', 'install', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error')) {
    console.error('The packages could not be installed; see the lines above.');
    process.exit(1);
  }
}
