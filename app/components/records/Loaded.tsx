import { Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FetchOptions } from '../base/life';
import { NetworkErrorView } from '../lists/NetworkErrorView';

export interface LoadedOptions<T, D> extends Pick<FetchOptions<D>, 'by' | 'isBare' | 'loading'> {
  /** Where from; read at each question, as `body` is. */
  url: () => string;
  body?: () => FetchOptions<D>['body'];
  /** What is shown of an answer; nothing counts as a failure. Absent: the answer itself. */
  read?: (data: D) => T | null | undefined;
  /** What the user reads when the server gave no words of its own. */
  failText?: string;
  /** After it arrived. */
  arrived?: (data: T) => void;
  /** Before the page shows why it did not. What this gives is shown instead. */
  failed?: (refusal: Refusal) => T | undefined;
}

interface Owner {
  fetch<D>(options: FetchOptions<D>): void;
  redraw(): void;
  tell(text: string): void;
}

/**
 * One thing that a page asks for and shows. The page gets it from `this.loaded({...})`, begins with `room.load()` and
 * draws it with `room.render((data) => ...)`.
 */
export class Loaded<T, D = T> {
  data?: T;
  /** Why there is nothing to show. */
  problem?: string;

  constructor(
    private owner: Owner,
    private options: LoadedOptions<T, D>,
  ) {}

  /** Asks, also once more. What is there stays until the answer comes, and when there is none. */
  load = () => {
    const { url, body, by, isBare, loading = true, read = asItIs, arrived } = this.options;
    this.problem = undefined;
    this.owner.redraw();
    this.owner.fetch<D>({
      url: url(),
      body: body?.(),
      by,
      isBare,
      loading,
      kind: this,
      take: (answer) => {
        const data = read(answer);
        if (data === undefined || data === null) return this.fail(new Refusal(undefined, null));
        this.fill(data);
        arrived?.(data);
      },
      failed: (_, refusal) => this.fail(refusal),
    });
  };

  /** The same for another choice: what was there goes at once. */
  restart = () => {
    this.data = undefined;
    this.load();
  };

  /** Shows what is known already, or was changed here. */
  fill(data: T) {
    this.data = data;
    this.problem = undefined;
    this.owner.redraw();
  }

  private fail(refusal: Refusal) {
    const { failText, failed } = this.options;
    const instead = failed?.(refusal);
    if (instead !== undefined) return this.fill(instead);
    const text = refusal.isTold ? refusal.message : (failText ?? refusal.message);
    // What is on the screen is worth more than an error view.
    if (this.data !== undefined) return this.owner.tell(text);
    this.problem = text;
    this.owner.redraw();
  }

  /** The thing, or why it is not there with a button for another try; nothing while it is on its way. */
  render(draw: (data: T) => ReactNode, style?: StyleProp<ViewStyle>): ReactNode {
    if (this.data !== undefined) return draw(this.data);
    if (this.problem === undefined) return null;
    return <NetworkErrorView errMessage={this.problem} onRetry={this.load} style={style} />;
  }
}

const asItIs = (data: any) => data;
