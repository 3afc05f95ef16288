/*
 * Takes files in chunks and serves them again, with tokens of its own. A client gets a token, asks
 * which chunks are needed, sends those under the upload id it was given, and commits the ordered
 * digests as a file; preview then answers with the address at which the content is served. Chunks
 * are kept by digest and shared between files, so content that is already there need not be sent
 * again. Tokens, chunks, uploads and files all live in the one disk of a world.
 */
import { randomUUID } from 'node:crypto';
import { typeByEnding } from '../fileStore/store';
import { type Call, type Feature, Reply, type RouteHandler } from '../types';
import { digestOf, diskOf, hasDiskToken, keepDiskFile, missingChunks } from './disk';

const done = (data: unknown = null) => ({ success: true, message: '', data });
const refused = (message: string) => ({ success: false, message });

/**
 * The token must be in the set before it is handed out, since hasDiskToken looks for it there. A
 * further call adds another and leaves earlier ones valid.
 */
function issueToken({ world }: Call) {
  const access_token = randomUUID();
  diskOf(world).tokens.add(access_token);
  // JSON text within JSON text.
  return JSON.stringify(JSON.stringify({ data: { access_token } }));
}

/** The net disk knows its own tokens only, not the sign-in of the office servers. */
const signedIn =
  (handler: RouteHandler): RouteHandler =>
  (call) =>
    hasDiskToken(call) ? handler(call) : new Reply(401, refused('请先登录网盘'));

/**
 * Ties the new upload id to the path, which takeChunk compares later. For hashes a, b, a with b
 * already stored, needed_block is just a; if it is empty, the client can commit at once.
 */
function needChunks({ world, body }: Call) {
  const disk = diskOf(world);
  const upload_id = randomUUID();
  disk.uploads.set(upload_id, body.path);
  return done({ needed_block: missingChunks(disk, body.chunk_hashes), upload_id });
}

async function takeChunk({ world, query, files }: Call) {
  const disk = diskOf(world);
  // Takes the first file sent, whatever its field is called.
  const [chunk] = Object.values(files);
  // An id that was issued for another path is refused before the chunk is read.
  if (disk.uploads.get(query.upload_id) !== query.path) return refused('上传任务不存在');
  const content = new Uint8Array(await chunk.arrayBuffer());
  // The digest is worked out from the bytes received, because the chunk is stored under it for all
  // files: wrong content would spoil each file that names this hash. The comparison is with
  // lower-case hex.
  if (digestOf(content) !== query.chunk_hash) return refused('文件校验失败');
  disk.chunks.set(query.chunk_hash, content);
  return done();
}

function commit({ world, body }: Call) {
  const disk = diskOf(world);
  // Checked again here, as keepDiskFile reads the length of each chunk and would throw on one that
  // is absent.
  const needed_block = missingChunks(disk, body.chunk_hashes);
  // Counts as success but carries no metadata: the client has to send these chunks and commit once
  // more.
  if (needed_block.length) return done({ needed_block });
  const { neid, nsid, bytes } = keepDiskFile(disk, body.path, body.chunk_hashes);
  return bytes === body.bytes ? done({ needed_block, metadata: { neid, nsid } }) : refused('文件大小不一致');
}

const fileOf = ({ world, query }: Call) =>
  diskOf(world).files.find(({ neid, nsid }) => neid === query.neid && nsid === query.nsid);

function preview(call: Call) {
  const file = fileOf(call);
  if (!file) return refused('文件不存在');
  const address = `${call.origin}${call.root}/to/OnlineDisk/yunpan/api/file/content`;
  return done(`${address}?neid=${file.neid}&nsid=${file.nsid}`);
}

function content(call: Call) {
  const file = fileOf(call);
  if (!file) return new Reply(404, refused('文件不存在'));
  const type = typeByEnding(file.path) ?? 'application/octet-stream';
  // The order of the digests is the order of the content, and a digest may occur more than once.
  const chunks = file.chunks.map((hash) => diskOf(call.world).chunks.get(hash)!);
  const whole = Buffer.concat(chunks);
  const headers = { 'content-type': type, 'x-content-type-options': 'nosniff', 'accept-ranges': 'bytes' };
  // Understands one range with a start. Other forms, such as "bytes=-500" or several ranges, get
  // the whole file with status 200.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(call.headers.range ?? '') ?? [];
  if (from === undefined) return new Reply(200, whole, headers);
  // Without this an iPhone plays no video.
  const end = Math.min(Number(to || Number.POSITIVE_INFINITY), whole.length - 1);
  // For 1000 bytes and "bytes=200-", the end is 999 and this gives "bytes 200-999/1000".
  const range = `bytes ${from}-${end}/${whole.length}`;
  // The end of a range is inclusive but that of subarray is not, hence the 1: 200 to 999 is
  // subarray(200, 1000), 800 bytes.
  return new Reply(206, whole.subarray(Number(from), end + 1), { ...headers, 'content-range': range });
}

const netDisk: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET CommonServices/GetYunPanToken', issueToken);
  open('OnlineDisk', 'POST api/file/need-upload-chunks', signedIn(needChunks));
  open('OnlineDisk', 'POST api/file/upload-chunk', signedIn(takeChunk));
  open('OnlineDisk', 'POST api/file/commit-chunk-upload', signedIn(commit));
  open('OnlineDisk', 'GET api/file/preview', signedIn(preview));
  // Players send no token; the two ids are known to nobody else.
  open('OnlineDisk', 'GET api/file/content', content);
};
export default netDisk;
