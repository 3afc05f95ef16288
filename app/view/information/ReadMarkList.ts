import { globals } from '@app/services/globals';

/** Which rows of a channel have been read on this phone. */
export class ReadMarkList {
  private marks = new Set<string>();

  constructor(private kind: string) {}

  has = (mark: string) => this.marks.has(mark);

  /** In one step, so that no mark is lost between two taps. */
  private change = (more: string[]) =>
    globals.storageUtil.changeValue<string[]>(`READ${this.kind}`, (stored) => [
      ...new Set([...(Array.isArray(stored) ? stored : []), ...more]),
    ]);

  async load() {
    this.marks = new Set(await this.change([]).catch(() => []));
  }

  add(mark: string) {
    this.marks.add(mark);
    void this.change([mark]).catch(() => {});
  }
}
