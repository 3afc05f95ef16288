import { inTurn } from '@app/services/files/inTurn';
import { globals } from '@app/services/globals';

/** Which rows of a channel have been read on this phone. */
export class ReadMarkList {
  private marks = new Set<string>();
  private key: string;

  constructor(kind: string) {
    this.key = `READ${kind}`;
  }

  has = (mark: string) => this.marks.has(mark);

  private stored = async (): Promise<string[] | undefined> => {
    const marks = await globals.storageUtil.getValue(this.key).catch(() => undefined);
    return Array.isArray(marks) ? marks : undefined;
  };

  private store = (marks: string[]) => globals.storageUtil.setKeyValue(this.key, marks);

  load = () =>
    inTurn(this.key, async () => {
      const marks = await this.stored();
      this.marks = new Set(marks);
      if (!marks) await this.store([]);
    }).catch(() => {});

  add(mark: string) {
    this.marks.add(mark);
    return inTurn(this.key, async () => {
      const marks = await this.stored();
      if (marks && !marks.includes(mark)) await this.store([...marks, mark]);
    }).catch(() => {});
  }
}
