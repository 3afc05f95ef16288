import type { DownloadRequest, FileSystem } from '@app/services/native/types';

/**
 * Proxies on the way write addresses down: to our own server a password goes beside its own, and from there to the host
 * in it.
 */
function addressFor({ url, headers }: DownloadRequest): [string, Record<string, string>?] {
  const { origin, pathname, search } = new URL(url, location.href);
  if (origin !== location.origin || !/[?&]password=/i.test(search)) return [url, headers];
  return [pathname, { ...headers, 'X-Host-Query': search }];
}

/** Answers any status: the caller decides what a page that is not the file means. */
export async function download(request: DownloadRequest, write: FileSystem['writeFile']) {
  const { path, signal, onBegin, onProgress } = request;
  const [address, headers] = addressFor(request);
  // The file is kept where it is written, and nowhere else.
  const response = await fetch(address, { headers, signal, cache: 'no-store' });
  const contentLength = Number(response.headers.get('content-length') ?? -1);
  onBegin?.({ statusCode: response.status, contentLength });

  const parts: BlobPart[] = [];
  let bytesWritten = 0;
  const reader = response.body?.getReader();
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    parts.push(part.value);
    bytesWritten += part.value.length;
    onProgress?.({ bytesWritten, contentLength });
  }
  await write(path, new Blob(parts, { type: response.headers.get('content-type') ?? '' }));
  return { statusCode: response.status, bytesWritten };
}
