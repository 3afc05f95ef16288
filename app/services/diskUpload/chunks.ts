const CHUNK_BYTES = 4_194_304;

export interface Chunk {
  /** SHA-256, in lower-case hexadecimal digits. */
  hash: string;
  file: Blob;
  name: string;
  index: number;
}

async function sha256Of(content: ArrayBuffer) {
  const { bytesToHex } = await import('@noble/hashes/utils.js');
  // Over plain HTTP a browser offers no digests of its own.
  if (crypto.subtle) return bytesToHex(new Uint8Array(await crypto.subtle.digest('SHA-256', content)));
  const { sha256 } = await import('@noble/hashes/sha2.js');
  return bytesToHex(sha256(new Uint8Array(content)));
}

/** Cuts a file into chunks. Only the one that is being digested is in memory; the others stay where the file lies. */
export async function cutIntoChunks(file: Blob, fileName: string): Promise<Chunk[]> {
  const type = file.type || 'application/octet-stream';
  const chunks: Chunk[] = [];
  for (let from = 0; from < file.size; from += CHUNK_BYTES) {
    const part = file.slice(from, from + CHUNK_BYTES, type);
    const index = chunks.length;
    chunks.push({
      hash: await sha256Of(await part.arrayBuffer()),
      file: part,
      name: `${fileName}-${index}`,
      index,
    });
  }
  return chunks;
}
