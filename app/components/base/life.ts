import { type EventHandler, type EventName, eventBus } from '@app/services/events';
import { services } from '@app/services/registry';
import { ask, type Question, Refusal, SessionEnded } from '@app/services/request/ask';
import type { LoadingView } from './LoadingView';

export interface FetchOptions<T> extends Question {
  take: (data: T) => void;
  /** Without it the user is told. */
  failed?: (text: string, refusal: Refusal) => void;
  /** Of several questions of one kind only the newest is answered. Those for one address are of one kind. */
  kind?: unknown;
  /** Shows the page's loading view until there is an answer: true, or its text. */
  loading?: boolean | string;
}

export interface SubmitOptions<T> extends Question {
  /** The server has it. Runs also when the page was left meanwhile: drafts go, other pages are told. */
  accepted?: (data: T) => void;
  /** The same, while the page is still there. */
  done?: (data: T) => void;
  /** Without it the user is told. */
  failed?: (text: string, refusal: Refusal) => void;
  /** True unless stated. */
  loading?: boolean | string;
}

/** What a component has begun and what therefore ends with it. */
export class Life {
  isOver = false;
  isBusy = false;
  private ends: (() => void)[] = [];
  /** The end of the wait for it, by kind of question. */
  private newest = new Map<unknown, () => void>();
  private waits = 0;
  private waitText?: string;

  constructor(private loadingView: () => LoadingView | undefined) {}

  /** Ends with the component, at the latest. */
  endsWith(end: () => void) {
    if (this.isOver) end();
    else this.ends.push(end);
  }

  end() {
    this.isOver = true;
    for (const end of this.ends.splice(0)) end();
  }

  hear<N extends EventName>(event: N, handler: EventHandler<N>) {
    const { remove } = eventBus.addListener(event, handler);
    this.endsWith(remove);
  }

  /** Shows the loading view until the answer is called; it stays as long as anybody waits. */
  wait(loading: boolean | string = true): () => void {
    if (!loading) return () => {};
    this.waits += 1;
    this.waitText = loading === true ? undefined : loading;
    this.loadingView()?.show(false, this.waitText);
    let isWaiting = true;
    return () => {
      if (!isWaiting) return;
      isWaiting = false;
      this.waits -= 1;
      if (!this.waits) this.loadingView()?.hide();
    };
  }

  /** The loading view is there: that of a pop-up comes after the question that opens it. */
  meet(view: LoadingView) {
    if (this.waits) view.show(false, this.waitText);
  }

  fetch<T>({ take, failed = tell, kind, loading = false, ...question }: FetchOptions<T>) {
    const ofKind = kind ?? question.url;
    const arrived = this.wait(loading);
    this.forget(ofKind);
    this.newest.set(ofKind, arrived);
    const current = (handler: () => void) => {
      arrived();
      if (!this.isOver && this.newest.get(ofKind) === arrived) handler();
    };
    ask<T>(question)
      .then((data) => current(() => take(data)))
      // Also of an answer that the page cannot read: it would wait for another one for ever.
      .catch((problem) => current(() => told(problem, failed)));
  }

  /** An answer of this kind that is still to come is no longer wanted, nor waited for. */
  forget(kind: unknown) {
    this.newest.get(kind)?.();
    this.newest.delete(kind);
  }

  async busily(task: () => Promise<void>, { loading = true, failed = tell }: BusyOptions = {}) {
    if (this.isBusy) return;
    this.isBusy = true;
    const ended = this.wait(loading);
    try {
      await task();
    } catch (problem) {
      told(problem, failed);
    } finally {
      this.isBusy = false;
      ended();
    }
  }

  submit<T>({ accepted, done, failed, loading, ...question }: SubmitOptions<T>) {
    return this.busily(
      async () => {
        const data = await ask<T>({ by: 'post', ...question });
        accepted?.(data);
        if (!this.isOver) done?.(data);
      },
      { loading, failed },
    );
  }
}

export interface BusyOptions {
  loading?: boolean | string;
  failed?: (text: string, refusal: Refusal) => void;
}

const tell = (text: string) => services.utils.showMessage(text);

function told(problem: unknown, failed: (text: string, refusal: Refusal) => void) {
  if (problem instanceof SessionEnded) return;
  if (problem instanceof Refusal) return failed(problem.message, problem);
  // A fault of ours: the console has it, and the user hears that it did not work.
  reportError(problem);
  const refusal = new Refusal(undefined);
  failed(refusal.message, refusal);
}
