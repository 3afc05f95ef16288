import { host } from '../native/host';
import type { DownloadRequest } from '../native/types';
import { holdsNothing, isErrorPage } from '../request/businessReply';
import { reachableAddress } from '../request/reachableAddress';
import { generalTools } from '../tools/generalTools';
import { isRecord } from '../tools/isRecord';
import type { DownloadProgress, DownloadResult } from './types';

const running = new Map<number, AbortController>();
let lastJobId = 0;

export class InsecureAddress extends Error {
  name = 'InsecureAddress';
  message = '附件下载需要安全连接，请通过 HTTPS 地址打开本应用';
}

/** A password in an address travels only over an encrypted connection, or within this machine. */
function protectPassword(address: string) {
  if (!/[?&]password=[^&]/i.test(address)) return;
  const { protocol, hostname } = new URL(address, location.href);
  const staysHere = /^(localhost|.*\.localhost|127(\.\d+){3}|\[::1\])$/.test(hostname);
  if (protocol !== 'https:' && !staysHere) throw new InsecureAddress();
}

/** No document is a record of JSON; a text may be one, unless that only tells how it went. */
function isRecordOfServer(text: string, name: string) {
  try {
    const answer = JSON.parse(text);
    return !/\.txt$/i.test(name) || (isRecord(answer) && holdsNothing(answer));
  } catch {
    return false;
  }
}

/** Whether a file is what its name says, and not the page or record of a server that had no file to send. */
export async function isTheFile(path: string, name = path): Promise<boolean> {
  const content = await host.files.readBlob(path);
  if (!content.size) return false;
  if (/\.(x?html?|json)$/i.test(name) || !/^\s*[<{]/.test(await content.slice(0, 64).text())) return true;
  const text = await content.slice(0, 100_000).text();
  // Reports are often tables of a web page under the name of a spreadsheet.
  if (/\.(doc|xls)$/i.test(name) && /<table|schemas-microsoft-com/i.test(text)) return true;
  return !isErrorPage(text) && !isRecordOfServer(text, name);
}

/**
 * Downloads to a folder of its own, where no name can be that of another file: only what was asked for takes its place
 * at the path. A good status with something else behind it is answered as 502.
 */
export async function transfer(
  request: DownloadRequest,
  onProgress?: (progress: DownloadProgress) => void,
): Promise<DownloadResult> {
  const { files } = host;
  const jobId = ++lastJobId;
  const controller = new AbortController();
  running.set(jobId, controller);
  const url = reachableAddress(request.url);
  const name = request.path.slice(request.path.lastIndexOf('/') + 1);
  const path = `${files.cacheDirectory}/downloads/${generalTools.GUID()}-${name}`;
  try {
    protectPassword(url);
    const result = await files.download({
      signal: controller.signal,
      onProgress: (progress) => onProgress?.({ ...progress, jobId }),
      ...request,
      url,
      path,
    });
    controller.signal.throwIfAborted();
    const isThere = result.statusCode === 200 && (await isTheFile(path, name));
    if (isThere) await files.moveFile(path, request.path);
    return { jobId, ...result, statusCode: isThere || result.statusCode !== 200 ? result.statusCode : 502 };
  } catch (error: any) {
    throw Object.assign(error, { jobId });
  } finally {
    running.delete(jobId);
    // What was moved is no longer there.
    await files.unlink(path).catch(() => {});
  }
}

export const stopTransfer = (jobId: number) => running.get(jobId)?.abort();
