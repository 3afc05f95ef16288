/*
 * Shows one attachment of a dispatch in a web view, above a foot that leads to the other
 * attachments and to the favourite button. Choosing another file there replaces the address in the
 * state, and the web view is drawn with the new one. A change of the favourite goes to the state,
 * to the page below and to the server.
 */
import { signedPage } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { View } from 'react-native';
import { sendFavourite } from '../toggle';
import { DispatchFoot } from './DispatchFoot';
import { attachmentsOf, type DispatchKey, type DispatchRecord, favouriteOf } from './dispatches';

interface AttachmentPageParams {
  /** Of the navigation bar. */
  title?: string;
  /** Attachment that is shown first. */
  url: string;
  responseData: DispatchRecord;
  detailData: DispatchKey;
  /** Tells the page below what has become of the favourite. */
  onCollect?: (isFav: boolean) => void;
}

/** An attachment of a dispatch, and the way to the others. */
export class DispatchAttachmentPage extends WebPage<
  'newsCenter',
  AttachmentPageParams,
  { url: string; isFav: boolean }
> {
  /**
   * The props give just the starting values; later choices live in the state. A record without
   * isFav counts as not collected.
   */
  state = { url: this.props.url, isFav: !!this.props.responseData.isFav };

  /**
   * The button and the page below change at once, without waiting for the request, whose result is
   * not used here.
   */
  private collect = () => {
    const isFav = !this.state.isFav;
    this.setState({ isFav });
    this.props.onCollect?.(isFav);
    void sendFavourite(isFav, favouriteOf(this.props.detailData));
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title ?? '资讯' })}
        {this.renderWebView({
          ...signedPage(this.state.url),
          sendCookies: true,
          longPressForbidden: true,
          bounces: false,
        })}
        <DispatchFoot
          attachments={attachmentsOf(this.props.responseData)}
          kindIn="url"
          onOpen={({ url }) => this.setState({ url })}
          isCollected={this.state.isFav}
          onCollect={this.collect}
        />
      </View>
    );
  }
}
