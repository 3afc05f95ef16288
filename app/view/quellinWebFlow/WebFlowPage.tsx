import { signedPage } from '@app/components/webPage/session';
import type { SceneProps } from '@app/services/sceneRouter/types';
import { appStyles } from '@app/services/theme';
import { View } from 'react-native';
import { FlowPage } from './FlowPage';
import { webFlows } from './flows';

interface WebFlowParams {
  url?: string;
}

/** One of the group's web flows: leave, outing, information sharing, business school. */
export class WebFlowPage extends FlowPage<WebFlowParams> {
  private flow = webFlows[(this.props as Partial<SceneProps>).name!];

  protected trackName() {
    return this.flow.trackName;
  }

  componentDidMount() {
    super.componentDidMount();
    if (this.props.url || !this.flow.needsUrl) return;
    this.toast('访问地址不存在，请联系客服处理');
    this.leave();
  }

  render() {
    const { url } = this.props;
    const { title, addressOf = String } = this.flow;
    return (
      <View style={appStyles.containerView}>
        {this.renderNavBar({ title })}
        {Boolean(url) &&
          this.renderWebView({
            ...signedPage(addressOf(url!)),
            sendCookies: false,
            onBridgeMessage: this.onBridgeMessage,
          })}
      </View>
    );
  }
}
