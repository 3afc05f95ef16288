import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { runTool } from './run.mjs';

const isText = /\.(js|css|html|svg|json|wasm|map)$/;

/** Smaller copies beside the files, so that the server need not make them while somebody waits. */
function compress(folder) {
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile() || !isText.test(entry.name)) continue;
    const file = `${entry.parentPath}/${entry.name}`;
    const content = readFileSync(file);
    if (content.length < 1000) continue;
    const quality = content.length > 1_000_000 ? 9 : 11;
    writeFileSync(
      `${file}.br`,
      brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }),
    );
    writeFileSync(`${file}.gz`, gzipSync(content, { level: 9 }));
  }
}

/** The page into dist/client, the server as one bundle into dist/server. */
export function build() {
  const built =
    runTool('vite', 'build', '--logLevel', 'warn') &&
    runTool('vite', 'build', '--logLevel', 'warn', '--ssr', 'server/main.ts', '--outDir', 'dist/server');
  if (built) compress('dist/client');
  return built;
}

if (import.meta.filename === process.argv[1] && !build()) process.exit(1);
