import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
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
  protected abstract load(): void;

  componentDidMount() {
    const opening = afterInteractions(() => {
      this.load();
      const back = host.BackHandler.addEventListener('hardwareBackPress', this.backKey);
      this.life.endsWith(() => back.remove());
    });
    this.life.endsWith(opening.cancel);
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
