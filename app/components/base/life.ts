import { type EventHandler, type EventName, eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { services } from '@app/services/registry';
import { ask, type Change, Declined, type Question, Refusal, SessionEnded } from '@app/services/request/ask';
import type { LoadingView } from './LoadingView';

/** What becomes of a question or of work that did not succeed. */
interface FailureOptions {
  /** Without it the user is told. */
  failed?: (text: string, refusal: Refusal) => void;
  /** What the user reads when neither the server nor the phone has said why; an empty text for nothing. */
  failText?: string;
}

export interface FetchOptions<T> extends Omit<Question, 'mayLackState'>, FailureOptions {
  /** The data is absent when there is nothing: no rows, or no such record. */
  take: (data: T | undefined) => void;
  /**
   * Of several questions of one kind only the newest is answered, as when the user searches for another word or turns to
   * another month. Absent: those for one address with the same body.
   */
  kind?: unknown;
  /** Shows the page's loading view until there is an answer: true, or its text. */
  loading?: boolean | string;
}

export interface BusyOptions extends FailureOptions {
  /**
   * It has failed, but the server may have done it: the answer was lost, or it says no to what an earlier try has done.
   * Whatever shows it loads again.
   */
  perhapsDone?: () => void;
  /** True unless stated. */
  loading?: boolean | string;
  /** What is worked on, such as the id of a row: one does not wait for the other. Absent: the page's one form. */
  work?: unknown;
}

export interface SubmitOptions<T> extends Change, BusyOptions {
  /** The server has it. Runs also when the page was left meanwhile: drafts go, other pages are told. */
  accepted?: (data: T | undefined) => void;
  /** The same, while the page is still there. */
  done?: (data: T | undefined) => void;
  /** Takes the place of `ask`, as the `send` of a delivery does for what must not arrive twice. */
  via?: (question: Change) => Promise<T | undefined>;
}

/** What a component has begun and what therefore ends with it. */
export class Life {
  isOver = false;
  private atWork = new Set<unknown>();
  private ends: (() => void)[] = [];
  /** The end of the wait for it, by kind of question. */
  private newest = new Map<unknown, () => void>();
  private waits = 0;
  private waitText?: string;

  constructor(private loadingView: () => LoadingView | undefined) {}

  /** The page's form is on its way. */
  get isBusy() {
    return this.isBusyWith(undefined);
  }

  isBusyWith = (work: unknown) => this.atWork.has(work);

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

  fetch<T>({ take, failed, failText, kind, loading = false, ...question }: FetchOptions<T>) {
    const ofKind = kind ?? JSON.stringify([question.url, question.body]);
    const arrived = this.wait(loading);
    this.forget(ofKind);
    this.newest.set(ofKind, arrived);
    const current = (handler: () => void) => {
      arrived();
      if (!this.isOver && this.newest.get(ofKind) === arrived) handler();
    };
    ask<T>({ changes: false, ...question })
      .then((data) => current(() => take(data)))
      // Also of an answer that the page cannot read: it would wait for another one for ever.
      .catch((problem) => current(() => told(problem, { failed, failText })));
  }

  /** An answer of this kind that is still to come is no longer wanted, nor waited for. */
  forget(kind: unknown) {
    this.newest.get(kind)?.();
    this.newest.delete(kind);
  }

  async busily(task: () => Promise<void>, { loading = true, work, ...failure }: BusyOptions = {}) {
    if (this.isBusyWith(work)) return;
    this.atWork.add(work);
    const ended = this.wait(loading);
    try {
      await task();
    } catch (problem) {
      // The server may have the page's form: what lies below learns of that when the page is left.
      const isLost = problem instanceof Refusal && !problem.isUnsent && !problem.isNo;
      const isTold = work !== undefined || !!failure.perhapsDone || this.ends.includes(tellBelow);
      if (isLost && !isTold) this.endsWith(tellBelow);
      told(problem, failure);
    } finally {
      this.atWork.delete(work);
      ended();
    }
  }

  submit<T>(options: SubmitOptions<T>) {
    const { accepted, done, via, failed, failText, perhapsDone, loading, work, ...question } = options;
    return this.busily(
      async () => {
        const data = await (via ?? ask<T>)({ changes: true, ...question });
        // The server has it: after a fault of ours nobody may be told to send it again.
        attempt(() => accepted?.(data));
        if (!this.isOver) attempt(() => done?.(data));
      },
      { loading, work, failed, failText, perhapsDone },
    );
  }
}

function tellBelow() {
  eventBus.emit('perhapsSaved');
  tellCalendars();
}

function attempt(step: () => void) {
  try {
    step();
  } catch (error) {
    reportError(error);
  }
}

const tell = (text: string) => text && services.utils.showMessage(text);

function told(problem: unknown, { failed = tell, failText, perhapsDone }: Omit<BusyOptions, 'work'>) {
  if (problem instanceof SessionEnded || problem instanceof Declined) return;
  // A fault of ours: the console has it, and the user hears that it did not work.
  if (!(problem instanceof Refusal)) reportError(problem);
  const refusal = problem instanceof Refusal ? problem : new Refusal(undefined);
  if (!refusal.isUnsent) perhapsDone?.();
  failed(refusal.textOr(failText), refusal);
}
