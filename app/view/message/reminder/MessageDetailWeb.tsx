/*
 * Shows the address found in the u field of a message's content in a web view below a navigation
 * bar.
 */
import { WebPage } from '@app/components/webPage/WebPage';
import { color } from '@app/services/theme';
import { View } from 'react-native';
import type { MessageContent } from '../records';

/** Web page of a platform message. It gets nothing of the session. */
export class MessageDetailWeb extends WebPage<'message', { data?: MessageContent }> {
  /**
   * Read once when the page is created, so later props do not move it; without data it is
   * undefined.
   */
  private uri = this.props.data?.u;

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '平台消息' })}
        {this.renderWebView({
          source: { uri: this.uri },
          style: { flex: 1, backgroundColor: color.container },
        })}
      </View>
    );
  }
}
