import { BasePage } from '@app/components/base';
import { apisOf } from '@app/services/api';
import type { EventName } from '@app/services/events';
import { services } from '@app/services/registry';
import { permissionStrings } from '@app/services/strings';
import { recall } from './recall';
import type { CardApis, CardProps } from './registry';

/** What the cards of the work tab have in common: they load when they are shown and on their events. */
export abstract class CardPage<S = {}> extends BasePage<'main', CardProps, S> {
  apis: CardApis = this.props.apis ?? apisOf('main');
  /** Events that the card loads on again. */
  protected reloadsOn: readonly EventName[] = [];
  /** Whether taps ask first if the app behind the card is still there. */
  protected isGuarded = true;
  private reloading?: ReturnType<typeof setTimeout>;

  protected abstract load(): void;

  componentDidMount() {
    for (const event of [...this.reloadsOn, 'perhapsSaved'] as const) this.hear(event, this.reload);
    this.load();
  }

  componentWillUnmount() {
    clearTimeout(this.reloading);
  }

  /** A refresh of the work tab comes as two events: the server is asked once. */
  protected reload = () => {
    clearTimeout(this.reloading);
    this.reloading = setTimeout(() => this.load());
  };

  /** Asks for what the card shows, which begins with the last answer. A failure changes nothing. */
  protected ask<T>(url: string, body: Record<string, any> | undefined, take: (data: T | undefined) => void) {
    const takeNew = recall(url, body, take);
    this.fetch<T>({ url, body, take: takeNew, kind: this, failed: () => this.failed() });
  }

  /** The first answer is not to be waited for any longer. */
  protected failed() {}

  /** Runs what a tap opens, unless the app behind the card is gone. */
  protected guarded =
    (open: () => void): (() => void) =>
    () => {
      if (this.isGuarded && this.props.outDate) services.utils.showMessage(permissionStrings.pleaseUpdate);
      else open();
    };

  /** What a tap on the card opens. */
  protected opener = (key: string, params?: Record<string, unknown>) =>
    this.guarded(() => void this.router.jumpToPage(key, params));
}

/** Card of the first items of a list. The list is undefined until there is an answer. */
export abstract class ListCard<T> extends CardPage<{ data?: readonly T[] }> {
  state: { data?: readonly T[] } = {};

  protected take = (data: unknown) => this.setState({ data: Array.isArray(data) ? data : [] });

  protected failed() {
    this.setState(({ data = [] }) => ({ data }));
  }
}
