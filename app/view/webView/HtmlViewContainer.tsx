import { afterInteractions } from '@app/components/kit/afterInteractions';
import { cleanArticle } from '@app/components/richText/html';
import { WebPage } from '@app/components/webPage/WebPage';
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
    this.fetch<{ content?: string; title?: string }>({
      url: this.apis.platformMessageDetail,
      body: { code, module: moduleType },
      loading: true,
      take: (message) => this.setState({ data: message?.content, title: message?.title, isLoading: false }),
      failText: this.strings.dataRequestFailed,
      failed: (text, { body }) => {
        this.toast(text);
        // A message that the server withholds stays unseen, whatever is known of it here.
        if (!body) this.setState({ isLoading: false });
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
            {data &&
              this.renderWebView({
                source: { html: plainLook + cleanArticle(data) },
                renderError: undefined,
              })}
          </View>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
