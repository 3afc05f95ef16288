/** Work that is asked for again while it runs is done once, and answers everybody. */
export class Running<T = void> {
  private all = new Map<string, Promise<T>>();

  once(name: string, work: () => Promise<T>): Promise<T> {
    const running = this.all.get(name) ?? work().finally(() => this.all.delete(name));
    this.all.set(name, running);
    return running;
  }

  has = (name: string) => this.all.has(name);
}
