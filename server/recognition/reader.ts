import { createRequire } from 'node:module';
import type { Line, Worker } from 'tesseract.js';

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

/** Of 100. What is read into a QR code or a pattern mostly stays below; a printed character may fall to 60. */
const DOUBTFUL = 40;

/** A line without its doubtful words; the others keep the room before them. */
function sureText({ text, words }: Pick<Line, 'text' | 'words'>) {
  let end = 0;
  return words
    .map((word) => {
      const begin = end;
      end = text.indexOf(word.text, begin) + word.text.length;
      return word.confidence < DOUBTFUL ? '' : text.slice(begin, end);
    })
    .join('');
}

/** The lines of text in a picture, from top to bottom. */
export async function readLines(picture: Buffer): Promise<string[]> {
  worker ??= start();
  worker.catch(() => {
    worker = undefined;
  });
  const { data } = await (await worker).recognize(picture, {}, { text: false, blocks: true });
  return (data.blocks ?? [])
    .flatMap(({ paragraphs }) => paragraphs.flatMap(({ lines }) => lines))
    .map((line) =>
      sureText(line)
        .trim()
        .replace(/\s{2,}/g, '  '),
    )
    .filter(Boolean);
}
