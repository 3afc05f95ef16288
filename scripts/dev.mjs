import { spawnSync } from 'node:child_process';
import { installPackages } from './install.mjs';

installPackages();
// Until its user ends it: no step of a build takes that long.
const { status } = spawnSync('node_modules/.bin/vite', process.argv.slice(2), { stdio: 'inherit' });
process.exit(status ?? 1);
