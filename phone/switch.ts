/** What a cancelled call of a native module rejects with. */
export class Cancelled extends Error {
  code = 'cancelled';
}

type Setting<T> = { answer: T } | { error: unknown } | undefined;

/**
 * Stands in for the user's hand: a module asks its switch first, and the user only when it says nothing.
 * A setting holds until the next one.
 */
export class Switch<T> {
  #setting: Setting<T>;

  answer(value: T) {
    this.#setting = { answer: value };
  }
  cancel() {
    this.#setting = { error: new Cancelled('已取消') };
  }
  fail(error: unknown = new Error('操作失败')) {
    this.#setting = { error };
  }
  /** The user is asked again. */
  reset() {
    this.#setting = undefined;
  }

  get asksUser() {
    return this.#setting === undefined;
  }

  async ask(user: () => T | Promise<T>): Promise<T> {
    if (!this.#setting) return user();
    if ('error' in this.#setting) throw this.#setting.error;
    return this.#setting.answer;
  }
}
