import type { WebBridgeMessage } from '@app/components/webPage/bridge';
import { WebPage } from '@app/components/webPage/WebPage';
import { host } from '@app/services/native/host';

/** A web page of the group that knows the way out; how long it shows is recorded. */
export abstract class FlowPage<P = {}, S = {}> extends WebPage<'quellinWebFlow', P, S> {
  private stay?: string;

  protected abstract trackName(): string;

  componentDidMount() {
    this.stay = host.Tracking.beginDuration(this.trackName());
  }

  componentWillUnmount() {
    host.Tracking.endDuration(this.stay);
  }

  protected onBridgeMessage = (message: WebBridgeMessage | undefined) => {
    if (message?.type === 'pop') this.leave();
    else if (message?.type === 'workhome') this.router.jumpToClient();
  };
}
