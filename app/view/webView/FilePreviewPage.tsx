import { proxyTokenHeader } from '@app/components/webPage/session';
import { isWebTrouble, WebErrorView, type WebTrouble } from '@app/components/webPage/WebErrorView';
import { WebPage } from '@app/components/webPage/WebPage';
import type { WebErrorEvent } from '@app/services/native/types';
import { View } from 'react-native';
import { shortFileName } from './shortFileName';

interface FilePreviewParams {
  /** File name. */
  title?: string;
  accessoryUrl: string;
}

/** Online preview of an attachment. */
export class FilePreviewPage extends WebPage<'common', FilePreviewParams, { trouble?: WebTrouble }> {
  state: { trouble?: WebTrouble } = {};

  protected onLoadError = ({ nativeEvent: { code } }: WebErrorEvent) => {
    if (isWebTrouble(code)) this.setState({ trouble: code });
  };

  private onRetry = () => this.setState({ trouble: undefined });

  render() {
    const { title, accessoryUrl } = this.props;
    const { trouble } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: shortFileName(title) })}
        <View style={{ flex: 1 }}>
          {trouble ? (
            <WebErrorView trouble={trouble} onRetry={this.onRetry} onService={this.callService} />
          ) : (
            this.renderWebView({
              source: { uri: accessoryUrl, headers: proxyTokenHeader() },
              sendCookies: true,
              renderError: undefined,
            })
          )}
        </View>
      </View>
    );
  }
}
