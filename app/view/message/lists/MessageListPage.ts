import { BasePage } from '@app/components/base';
import { afterInteractions, type Deferred } from '@app/components/kit/afterInteractions';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SceneProps } from '@app/services/sceneRouter/types';

export interface MessageListParams {
  /** Called before the page closes. */
  messageRefresh?: () => void;
}

/** A list of messages that begins when its page has slid in and tells its opener when it closes. */
export abstract class MessageListPage<
  M extends string,
  P extends MessageListParams = MessageListParams,
  S = {},
> extends BasePage<M, P, S> {
  protected unmounted = false;
  private subscriptions: Subscription[] = [];
  private opening?: Deferred;

  protected abstract load(): void;

  componentDidMount() {
    this.opening = afterInteractions(() => {
      this.load();
      this.subscriptions.push(host.BackHandler.addEventListener('hardwareBackPress', this.backKey));
    });
  }

  componentWillUnmount() {
    this.unmounted = true;
    this.opening?.cancel();
    for (const subscription of this.subscriptions) subscription.remove();
  }

  protected hear(event: string, handler: () => void) {
    this.subscriptions.push(eventBus.addListener(event, handler));
  }

  protected goBack = () => {
    (this.props as MessageListParams).messageRefresh?.();
    this.router.jumpPop();
  };

  /** Screens that this list has opened lie above it and go first. */
  private backKey = () => {
    if (globals.myActions.currentScene !== (this.props as Partial<SceneProps>).name) return false;
    this.goBack();
    return true;
  };
}
