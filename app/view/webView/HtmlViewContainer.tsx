import { afterInteractions } from '@app/components/kit/afterInteractions';
import { WebPage } from '@app/components/webPage/WebPage';
import { businessReply } from '@app/services/request/businessReply';
import { View } from 'react-native';
import { htmlSceneTitle } from './scenes';

interface HtmlViewParams {
  /** HTML text, unless the page is a system message. */
  data?: string;
  title?: string;
  code?: string;
  moduleType?: string;
  /** "PUSH": opened from a notification, so there is no screen to go back to. */
  typeData?: string;
}

interface State {
  data?: string;
  title?: string;
  isLoading: boolean;
}

/** Weaker than any style of the text itself. */
const plainLook = `<style>
:where(body) { margin: 12px 16px; font: 16px/1.6 system-ui, sans-serif; overflow-wrap: anywhere; }
:where(img) { max-width: 100%; }
</style>`;

/** Shows an HTML text, or a system message, whose text it fetches. */
export class HtmlViewContainer extends WebPage<'common', HtmlViewParams, State> {
  state: State = { data: this.props.data, title: this.props.title, isLoading: true };

  componentDidMount() {
    this.takeBackKey(this.onBack);
    afterInteractions(() => {
      if (this.life.isOver) return;
      if (this.props.code) this.fetchMessage();
      else this.setState({ isLoading: false });
    });
  }

  private fetchMessage() {
    const { code, moduleType } = this.props;
    this.loading?.show();
    this.request.sendGet({
      url: this.apis.platformMessageDetail,
      body: { code, module: moduleType },
      success: businessReply<{ content?: string; title?: string } | null>({
        always: () => this.loading?.hide(),
        accepted: (message) =>
          this.setState({ data: message?.content, title: message?.title, isLoading: false }),
        refused: (text) => this.toast(text || this.strings.dataRequestFailed),
      }),
      error: () => {
        this.loading?.hide();
        this.setState({ isLoading: false });
      },
    });
  }

  private onBack = () => {
    if (this.props.typeData === 'PUSH') this.router.jumpToPage('EIPScene');
    else this.leave();
  };

  render() {
    const { data, title, isLoading } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: title && title !== htmlSceneTitle ? title : '系统消息',
          titleStyle: { maxWidth: this.windowWidth - 104 },
          leftButton: this.renderLeftButton({ onPress: this.onBack }),
        })}
        {!isLoading && (
          <View style={{ flex: 1, backgroundColor: '#fff' }}>
            {Boolean(data) &&
              this.renderWebView({ source: { html: plainLook + data }, renderError: undefined })}
          </View>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
