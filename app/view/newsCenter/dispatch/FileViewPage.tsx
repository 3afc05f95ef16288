import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { WebPage } from '@app/components/webPage/WebPage';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface FileViewParams {
  /** Of the file, or of a preview of it. */
  url?: string;
  /** Of the navigation bar. */
  title?: string;
  fileName?: string;
}

/** Any file that has an address, for the whole app. */
export class FileViewPage extends WebPage<'newsCenter', FileViewParams> {
  private onLoadStart = () => this.loading?.show();

  render() {
    const { url, title, fileName } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: title ?? '每日精选' })}
        {fileName ? (
          <Text numberOfLines={2} style={styles.name}>
            {fileName}
          </Text>
        ) : null}
        {url
          ? this.renderWebView({
              source: { uri: url, isLink: true },
              userAgent: webUserAgent(),
              sendCookies: true,
              longPressForbidden: true,
              bounces: false,
              onLoadStart: this.onLoadStart,
            })
          : null}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  name: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 15,
    lineHeight: 21,
    fontWeight: 'bold',
    color: color.textPrimary,
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
});
