import { BasePage } from '@app/components/base';
import { apisOf } from '@app/services/api';
import { eventBus, type Subscription } from '@app/services/events';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { permissionStrings } from '@app/services/strings';
import { appStyles } from '@app/services/theme';
import { openScene } from '../launcher/opening';
import type { CardApis } from './cardEntries';
import type { CardProps } from './registry';

/** What the cards of the work tab have in common: they load when they are shown and on their events. */
export abstract class CardPage<S = {}> extends BasePage<'main', CardProps, S> {
  apis: CardApis = this.props.apis ?? apisOf('main');
  /** Events that the card loads on again. */
  protected reloadsOn: readonly string[] = [];
  /** Whether taps ask first if the app behind the card is still there. */
  protected isGuarded = true;
  private subscriptions: Subscription[] = [];
  private requests = 0;
  private reloading?: ReturnType<typeof setTimeout>;
  private drawnIn = appStyles.color;

  protected abstract load(): void;

  componentDidMount() {
    this.hear('RefreshRouterContainer', () => {
      if (this.drawnIn !== appStyles.color) this.forceUpdate();
    });
    for (const event of this.reloadsOn) this.hear(event, this.reload);
    this.load();
  }

  componentDidUpdate(..._: any[]) {
    this.drawnIn = appStyles.color;
  }

  componentWillUnmount() {
    clearTimeout(this.reloading);
    for (const subscription of this.subscriptions) subscription.remove();
  }

  /** A refresh of the work tab comes as two events: the server is asked once. */
  private reload = () => {
    clearTimeout(this.reloading);
    this.reloading = setTimeout(() => this.load());
  };

  protected hear(event: string, handler: (payload?: any) => void) {
    this.subscriptions.push(eventBus.addListener(event, handler));
  }

  /** Asks for what the card shows. A failure and an answer that is not the newest change nothing. */
  protected fetch<T>(url: string, body: Record<string, any> | undefined, take: (data: T) => void) {
    this.requests += 1;
    const request = this.requests;
    const isNewest = () => request === this.requests;
    this.request.sendGet({
      url,
      body,
      success: businessReply<T>({
        accepted: (data) => isNewest() && take(data),
        refused: () => isNewest() && this.failed(),
      }),
      error: () => isNewest() && this.failed(),
    });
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
    this.guarded(() => void openScene(key, params));
}

/** Card of the first items of a list. The list is undefined until there is an answer. */
export abstract class ListCard<T> extends CardPage<{ data?: readonly T[] }> {
  state: { data?: readonly T[] } = {};

  protected take = (data: unknown) => this.setState({ data: Array.isArray(data) ? data : [] });

  protected failed() {
    this.setState(({ data = [] }) => ({ data }));
  }
}
