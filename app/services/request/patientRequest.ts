import { limitSilence } from './uploadPlaces';

export interface PatientRequest {
  /** GET unless stated. */
  method?: 'POST';
  headers?: Record<string, string>;
  body?: string | FormData;
}

/** However slow a transfer is, only silence ends it. Rejects when there is no answer, whatever its status. */
export function sendPatiently(url: string, { method, headers = {}, body }: PatientRequest) {
  const xhr = new XMLHttpRequest();
  const over = new AbortController();
  limitSilence(xhr, over.signal);
  return new Promise<{ status: number; text: string }>((resolve, reject) => {
    xhr.onload = () => resolve({ status: xhr.status, text: xhr.responseText });
    xhr.onerror = xhr.ontimeout = () => reject(new TypeError('网络连接失败'));
    xhr.onloadend = () => over.abort();
    xhr.open(method ?? 'GET', url);
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    xhr.send(body);
  });
}
