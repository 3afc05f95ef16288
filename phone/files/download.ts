import type { DownloadRequest, FileSystem } from '@app/services/native/types';

/** Answers any status: the caller decides what a page that is not the file means. */
export async function download(request: DownloadRequest, write: FileSystem['writeFile']) {
  const { url, path, headers, signal, onBegin, onProgress } = request;
  const response = await fetch(url, { headers, signal });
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
