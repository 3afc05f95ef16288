import { spawn } from 'node:child_process';

/** Starts the built server on free ports, with its stand-in; `settings` are its variables. */
export async function serve(settings = {}) {
  const server = spawn(process.execPath, ['dist/server/main.js'], {
    env: { ...process.env, TZ: 'Asia/Shanghai', PORT: '0', SETTINGS: '', ...settings },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const address = await new Promise((resolve, reject) => {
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
