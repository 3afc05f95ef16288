import { BasePage } from '@app/components/base';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { View } from 'react-native';
import type { MessageContent } from '../records';

/** Web page of a platform message. It gets nothing of the session. */
export class MessageDetailWeb extends BasePage<'message', { data?: MessageContent }> {
  private uri = this.props.data?.u;

  render() {
    const WebView = host.views.TavrinWebView;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '平台消息' })}
        <WebView source={{ uri: this.uri }} style={{ flex: 1, backgroundColor: appStyles.color.container }} />
      </View>
    );
  }
}
