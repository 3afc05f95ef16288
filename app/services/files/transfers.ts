import { host } from '../native/host';
import type { DownloadRequest } from '../native/types';
import { reachableAddress } from '../request/reachableAddress';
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

export async function transfer(
  request: DownloadRequest,
  onProgress?: (progress: DownloadProgress) => void,
): Promise<DownloadResult> {
  const jobId = ++lastJobId;
  const controller = new AbortController();
  running.set(jobId, controller);
  const url = reachableAddress(request.url);
  try {
    protectPassword(url);
    const result = await host.files.download({
      signal: controller.signal,
      onProgress: (progress) => onProgress?.({ ...progress, jobId }),
      ...request,
      url,
    });
    controller.signal.throwIfAborted();
    return { jobId, ...result };
  } catch (error: any) {
    throw Object.assign(error, { jobId });
  } finally {
    running.delete(jobId);
  }
}

export const stopTransfer = (jobId: number) => running.get(jobId)?.abort();
