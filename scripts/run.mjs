import { spawnSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

export const projectFolder = fileURLToPath(new URL('..', import.meta.url));
process.chdir(projectFolder);

/** Longer than any step takes; a program that hangs must not hold up the rest for ever. */
const timeout = 40 * 60_000;

/** Runs a program in the project's folder with its output in this terminal; true when it ended well. */
export function run(program, ...args) {
  const { status, error } = spawnSync(program, args, { stdio: 'inherit', timeout });
  if (error) console.error(`${program}: ${error.message}`);
  return status === 0;
}

/** The same for a tool that a package brings. */
export const runTool = (name, ...args) => run(`node_modules/.bin/${name}`, ...args);
