import { ask, type Question, type Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { BusyOptions } from '../base/life';
import { EmptyDataView } from '../lists/EmptyDataView';
import { NetworkErrorView } from '../lists/NetworkErrorView';

export interface LoadedOptions<T, D> extends Omit<Question, 'url' | 'body' | 'changes' | 'mayLackState'> {
  /** Where from; read at each question, as `body` is. */
  url?: () => string;
  body?: () => Question['body'];
  /** In place of `url`, for what takes more than one question: `from: async () => { ... await ask({ url }) ... }`. */
  from?: () => Promise<D | undefined>;
  /** What is shown of an answer, which may hold nothing. Absent: the answer itself. */
  read?: (data: D | undefined) => T | null | undefined;
  /** What is known before there is an answer. */
  known?: T;
  /** After it arrived. */
  arrived?: (data: T) => void;
  /** Before the page shows that it did not. What this gives is shown instead. */
  failed?: (refusal: Refusal) => T | undefined;
  /** What the page says when neither the server nor the phone has said why. */
  failText?: string;
  /** What it says whatever they have said. */
  errorText?: string | ((refusal: Refusal) => string);
  /** The page's loading view, or its text; true unless stated. */
  loading?: boolean | string;
}

interface Owner {
  busily(task: () => Promise<void>, options: BusyOptions): Promise<void>;
  redraw(): void;
  tell(text: string): void;
  readonly isOver: boolean;
}

/**
 * One thing that a page asks for and shows. The page gets it from `this.loaded({...})`, begins with `room.load()` and
 * draws it with `room.render((data) => ...)`.
 */
export class Loaded<T, D = T> {
  data?: T;
  /** Why there is nothing to show. */
  problem?: string;
  /** The server has nothing of the kind. */
  private isNothing = false;
  /** The server's answer, or what the page takes in its place; not what was known before. */
  hasArrived = false;
  /** The question whose answer is on its way. */
  private asked?: object;

  constructor(
    private owner: Owner,
    private options: LoadedOptions<T, D>,
  ) {
    this.data = options.known;
  }

  /** An answer is on its way, the first or another one. */
  get isAsking() {
    return !!this.asked;
  }

  /** Asks, also once more. What is there stays until the answer comes, and when there is none. */
  load = () => this.begin(this.options.loading);

  /** The same without the loading view, while what is there can be read on. */
  refresh = () => this.begin(this.data === undefined && this.options.loading);

  /**
   * The same if it has come at all: it may have changed on the server. What the page has begun with it stays, such as the
   * answers to its questions. Nobody has asked for it, so nobody hears when it does not come. Where another try is
   * offered, that is for the user.
   */
  renew = () => {
    if (this.hasArrived && !this.isAsking && this.problem === undefined) this.begin(false, true);
  };

  private begin(loading?: boolean | string, isRenewal = false) {
    const { read = asItIs, arrived, failText } = this.options;
    const own = {};
    this.asked = own;
    // Another question may have overtaken this one.
    const isWanted = () => this.asked === own && !this.owner.isOver;
    this.problem = undefined;
    this.owner.redraw();
    const task = async () => {
      const answer = await this.ask();
      if (!isWanted()) return;
      const data = read(answer) ?? undefined;
      const before = this.data;
      if (isRenewal) return this.fill(data ?? before);
      this.fill(data);
      if (data === undefined) return;
      try {
        arrived?.(data);
        this.hasArrived = true;
      } catch (error) {
        // What the page can't read has not come.
        Object.assign(this, { data: before, asked: own });
        throw error;
      }
    };
    const failed = (text: string, refusal: Refusal) => {
      if (!isWanted()) return;
      this.asked = undefined;
      if (isRenewal) this.owner.redraw();
      else this.fail(text, refusal);
    };
    void this.owner.busily(task, { work: own, loading, failText, failed });
  }

  private ask(): Promise<D | undefined> {
    const { url, body, from, by, headers, isBare, isWhole } = this.options;
    if (from) return from();
    return ask<D>({
      url: url?.() ?? '',
      body: body?.(),
      by,
      headers,
      isBare,
      isWhole,
      changes: false,
    });
  }

  private fail(text: string, refusal: Refusal) {
    const { failed, errorText = text } = this.options;
    const instead = failed?.(refusal);
    if (instead !== undefined) {
      this.hasArrived = true;
      return this.fill(instead);
    }
    const problem = typeof errorText === 'string' ? errorText : errorText(refusal);
    // What is on the screen is worth more than an error view.
    if (this.data !== undefined) this.owner.tell(problem);
    else this.problem = problem;
    this.owner.redraw();
  }

  /** The same for another choice: what was there goes at once. */
  restart = () => {
    this.data = undefined;
    this.isNothing = false;
    this.load();
  };

  /** Shows what is known already, or was changed here. */
  fill(data: T | undefined) {
    // What is still on its way was asked for before.
    this.asked = undefined;
    this.data = data;
    this.isNothing = data === undefined;
    this.problem = undefined;
    this.owner.redraw();
  }

  /** The thing, or why it is not there with a button for another try; null while it is on its way. */
  render(draw: (data: T) => ReactNode, style?: StyleProp<ViewStyle>): ReactNode {
    if (this.data !== undefined) return draw(this.data);
    if (this.problem !== undefined) {
      return <NetworkErrorView errMessage={this.problem} onRetry={this.load} style={style} />;
    }
    return this.isNothing ? <EmptyDataView style={style} /> : null;
  }
}

const asItIs = (data: any) => data;
