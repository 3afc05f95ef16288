import { installPackages } from './install.mjs';
import { runTool } from './run.mjs';

installPackages();
process.exit(runTool('vite', ...process.argv.slice(2)) ? 0 : 1);
