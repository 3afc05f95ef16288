import { Refusal } from '../request/ask';
import { limitSilence } from '../request/uploadPlaces';

export interface DiskRequest {
  /** GET unless stated. */
  method?: 'POST';
  headers?: Record<string, string>;
  body?: string | FormData;
}

/** Gives the JSON of the answer. However slow a transfer is, only silence ends it. */
export function transfer(url: string, { method, headers = {}, body }: DiskRequest): Promise<any> {
  const xhr = new XMLHttpRequest();
  const over = new AbortController();
  limitSilence(xhr, over.signal);
  return new Promise((resolve, reject) => {
    const fail = (cause: unknown) => reject(new Refusal(undefined, undefined, cause));
    xhr.onloadend = () => {
      over.abort();
      try {
        resolve(JSON.parse(xhr.responseText));
      } catch (error) {
        fail(error);
      }
    };
    xhr.open(method ?? 'GET', url);
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    xhr.send(body);
  });
}
