import { build } from './build.mjs';
import { installPackages } from './install.mjs';
import { projectFolder } from './run.mjs';

installPackages();
console.log('Building ...');
if (!build()) process.exit(1);
await import(`${projectFolder}/dist/server/main.js`);
