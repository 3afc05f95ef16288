import { createRequire } from 'node:module';
import type { Worker } from 'tesseract.js';

/** In place of `import()`, which the test runner knows in the browser only. */
const load = createRequire(import.meta.url);

async function start(): Promise<Worker> {
  const { createWorker, OEM }: typeof import('tesseract.js') = load('tesseract.js');
  const { code, langPath } = load('@tesseract.js-data/chi_sim');
  const worker = await createWorker(code, OEM.LSTM_ONLY, {
    // The smaller of the package's two sets; it also reads better.
    langPath: `${langPath}_best_int`,
    cacheMethod: 'none',
    // Each question hears of its own failure.
    errorHandler() {},
  });
  // Otherwise every Chinese character is a word of its own.
  await worker.setParameters({ preserve_interword_spaces: '1' });
  // The server ends without waiting for it.
  (worker as Worker & { worker: { unref(): void } }).worker.unref();
  return worker;
}

/** Starts with the first picture: it takes a second and much memory. */
let worker: Promise<Worker> | undefined;

/** The lines of text in a picture, from top to bottom. */
export async function readLines(picture: Buffer): Promise<string[]> {
  worker ??= start();
  worker.catch(() => {
    worker = undefined;
  });
  const { data } = await (await worker).recognize(picture);
  return data.text
    .split('\n')
    .map((line) => line.trim().replace(/\s{2,}/g, '  '))
    .filter(Boolean);
}
