import { displayAddress } from '@app/services/files/displayAddress';
import { host } from '@app/services/native/host';

/** From 0 to 1; absent while nothing is known of the size. */
type OnProgress = (part: number | undefined) => void;

const isOwnServer = (address: string) => {
  const { protocol, origin } = new URL(address, location.href);
  return protocol.startsWith('http') && origin === location.origin;
};

/** Pictures of one browser: loaded once, with their progress, and kept until it is left. */
export class PictureLoader {
  private pictures = new Map<string, Promise<string>>();
  private downloaded: string[] = [];
  private left = new AbortController();

  /** The address that the page can show. */
  load(address: string, onProgress: OnProgress): Promise<string> {
    const known = this.pictures.get(address);
    if (known) return known;
    const picture = this.find(address, onProgress);
    this.pictures.set(address, picture);
    picture.catch(() => this.pictures.delete(address));
    return picture;
  }

  private async find(address: string, onProgress: OnProgress) {
    const display = await host.files.toDisplayAddress(address);
    return display === address && isOwnServer(address) ? this.download(address, onProgress) : display;
  }

  private async download(address: string, onProgress: OnProgress) {
    const reply = await fetch(address, { signal: this.left.signal });
    if (!reply.ok || !reply.body) throw new Error(`HTTP ${reply.status}`);
    const length = Number(reply.headers.get('content-length'));
    const reader = reply.body.getReader();
    const parts: BlobPart[] = [];
    for (let size = 0; ; ) {
      const { done, value } = await reader.read();
      if (done) break;
      parts.push(value);
      size += value.length;
      onProgress(length >= size ? size / length : undefined);
    }
    const picture = new Blob(parts, { type: reply.headers.get('content-type') ?? '' });
    const display = await displayAddress(picture);
    this.downloaded.push(display);
    return display;
  }

  release() {
    this.left.abort();
    for (const display of this.downloaded) URL.revokeObjectURL(display);
  }
}
