import { build } from './build.mjs';
import { installPackages } from './install.mjs';
import { projectFolder } from './run.mjs';

installPackages();
console.log('Building ...');
if (!build()) process.exit(1);
// The stand-in servers write local times; they live in the phone's zone.
process.env.TZ = 'Asia/Shanghai';
await import(`${projectFolder}/dist/server/main.js`);
