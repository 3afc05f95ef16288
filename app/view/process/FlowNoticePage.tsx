import { proxyTokenHeader } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { CommonApi } from '@app/services/api/CommonApi';
import { color } from '@app/services/theme';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

/** The form that a notice about a flow points to, without the bar of the flow detail. */
export class FlowNoticePage extends WebPage<'common', { id?: string }, { url: string; isBusy: boolean }> {
  state = { url: '', isBusy: true };

  componentDidMount() {
    this.fetch<{ taskUrl?: string }>({
      url: `${CommonApi.commonApi}UserTaksOperation/LoadUserTaskOperationById`,
      body: { id: this.props.id },
      isBare: true,
      take: (notice) => {
        if (notice?.taskUrl) return this.setState({ url: notice.taskUrl });
        this.setState({ isBusy: false });
        this.toast('页面不存在');
      },
      failed: () => this.setState({ isBusy: false }),
    });
  }

  protected onLoadEnd = () => this.setState({ isBusy: false });

  private renderFailure = () => (
    <View style={styles.failure}>
      <Text style={{ fontSize: 15 }}>加载页面出现错误</Text>
      <Text style={styles.address}>{`地址为: ${this.state.url}`}</Text>
    </View>
  );

  render() {
    const { url, isBusy } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '待办提醒' })}
        {url
          ? this.renderWebView({
              source: { uri: url, headers: proxyTokenHeader() },
              sendCookies: true,
              scalesPageToFit: true,
              renderError: this.renderFailure,
            })
          : null}
        {isBusy && (
          <View style={[StyleSheet.absoluteFill, styles.busy]}>
            <ActivityIndicator size="small" color={color.textSecondary} />
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  busy: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  failure: {
    flex: 1,
    padding: 24,
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  address: { fontSize: 14, overflowWrap: 'anywhere' },
});
