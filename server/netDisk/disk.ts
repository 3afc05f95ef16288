import { createHash, randomUUID } from 'node:crypto';
import type { Call, World } from '../types';

interface DiskFile {
  neid: string;
  nsid: string;
  path: string;
  /** Digests of its chunks, in order. */
  chunks: string[];
  bytes: number;
}

interface Disk {
  tokens: Set<string>;
  /** Contents by their SHA-256: a chunk that any file brought is there for all. */
  chunks: Map<string, Uint8Array>;
  /** Path that each upload is for. */
  uploads: Map<string, string>;
  files: DiskFile[];
}

export const diskOf = (world: World) =>
  world.slice<Disk>('netDisk', () => ({
    tokens: new Set(),
    chunks: new Map(),
    uploads: new Map(),
    files: [],
  }));

/** The net disk's own sign-in, which the file service takes, too. */
export const hasDiskToken = ({ world, headers }: Call) =>
  diskOf(world).tokens.has(headers.authorization?.replace(/^Bearer /, '') ?? '');

export const digestOf = (content: Uint8Array) => createHash('sha256').update(content).digest('hex');

export const missingChunks = (disk: Disk, hashes: string[]) => [
  ...new Set(hashes.filter((hash) => !disk.chunks.has(hash))),
];

export function keepDiskFile(disk: Disk, path: string, chunks: string[]): DiskFile {
  const bytes = chunks.reduce((sum, hash) => sum + disk.chunks.get(hash)!.length, 0);
  const file = { neid: randomUUID(), nsid: '1', path, chunks, bytes };
  disk.files.push(file);
  return file;
}
