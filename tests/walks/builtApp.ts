import { spawn } from 'node:child_process';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** Origin of the built app with its stand-in servers. */
    address: string;
  }
}

/** Starts the built server on free ports. */
export async function startServer(settings: Record<string, string> = {}) {
  const server = spawn(process.execPath, ['dist/server/main.js'], {
    env: { ...process.env, TZ: 'Asia/Shanghai', PORT: '0', ...settings },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const address = await new Promise<string>((resolve, reject) => {
    let text = '';
    server.stdout.on('data', (part) => {
      text += part;
      const found = /http:\/\/[\w.:]+/.exec(text);
      if (found) resolve(found[0]);
    });
    server.once('exit', (code) => reject(new Error(`The server ended with ${code}: ${text}`)));
  });
  return { address, stop: () => server.kill() };
}

export default async function setup(project: TestProject) {
  const { address, stop } = await startServer();
  project.provide('address', address);
  return stop;
}
