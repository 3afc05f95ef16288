/** Work that is asked for again while it runs is done once, and answers everybody. */
export class Running {
  private all = new Map<string, Promise<void>>();

  once(name: string, work: () => Promise<void>): Promise<void> {
    const running = this.all.get(name) ?? work().finally(() => this.all.delete(name));
    this.all.set(name, running);
    return running;
  }

  has = (name: string) => this.all.has(name);
}
