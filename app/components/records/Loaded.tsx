import type { Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FetchOptions } from '../base/life';
import { EmptyDataView } from '../lists/EmptyDataView';
import { NetworkErrorView } from '../lists/NetworkErrorView';

type Asked<D> = Omit<FetchOptions<D>, 'url' | 'body' | 'take' | 'failed' | 'kind'>;

export interface LoadedOptions<T, D> extends Asked<D> {
  /** Where from; read at each question, as `body` is. */
  url: () => string;
  body?: () => FetchOptions<D>['body'];
  /** What is shown of an answer, which may hold nothing. Absent: the answer itself. */
  read?: (data: D | undefined) => T | null | undefined;
  /** After it arrived. */
  arrived?: (data: T) => void;
  /** Before the page shows that it did not. What this gives is shown instead. */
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
  /** The server has nothing of the kind. */
  private isNothing = false;

  constructor(
    private owner: Owner,
    private options: LoadedOptions<T, D>,
  ) {}

  /** Asks, also once more. What is there stays until the answer comes, and when there is none. */
  load = () => {
    const { url, body, read = asItIs, arrived, failed, loading = true, ...question } = this.options;
    this.problem = undefined;
    this.owner.redraw();
    this.owner.fetch<D>({
      ...question,
      url: url(),
      body: body?.(),
      loading,
      kind: this,
      take: (answer) => {
        const data = read(answer) ?? undefined;
        this.fill(data);
        if (data !== undefined) arrived?.(data);
      },
      failed: (text, refusal) => {
        const instead = failed?.(refusal);
        if (instead !== undefined) this.fill(instead);
        // What is on the screen is worth more than an error view.
        else if (this.data !== undefined) this.owner.tell(text);
        else {
          this.problem = text;
          this.owner.redraw();
        }
      },
    });
  };

  /** The same for another choice: what was there goes at once. */
  restart = () => {
    this.data = undefined;
    this.isNothing = false;
    this.load();
  };

  /** Shows what is known already, or was changed here. */
  fill(data: T | undefined) {
    this.data = data;
    this.isNothing = data === undefined;
    this.problem = undefined;
    this.owner.redraw();
  }

  /** The thing, or why it is not there with a button for another try; nothing while it is on its way. */
  render(draw: (data: T) => ReactNode, style?: StyleProp<ViewStyle>): ReactNode {
    if (this.data !== undefined) return draw(this.data);
    if (this.problem !== undefined) {
      return <NetworkErrorView errMessage={this.problem} onRetry={this.load} style={style} />;
    }
    return this.isNothing && <EmptyDataView style={style} />;
  }
}

const asItIs = (data: any) => data;
