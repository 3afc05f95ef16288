import { signedPage } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { createRef } from 'react';
import { View } from 'react-native';
import { sendToggle } from '../toggle';
import { AttachmentPopup } from './AttachmentPopup';
import { DispatchBar } from './DispatchBar';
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
  state = { url: this.props.url, isFav: !!this.props.responseData.isFav };
  private popup = createRef<AttachmentPopup>();

  private collect = () => {
    const isFav = !this.state.isFav;
    this.setState({ isFav });
    this.props.onCollect?.(isFav);
    const body = favouriteOf(this.props.detailData);
    void sendToggle('collect', isFav, { url: this.apis.urlNewsDetailCollect, by: 'post', body });
  };

  render() {
    const attachments = attachmentsOf(this.props.responseData);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title ?? '资讯' })}
        {this.renderWebView({
          ...signedPage(this.state.url),
          sendCookies: true,
          longPressForbidden: true,
          bounces: false,
        })}
        <DispatchBar
          hasAttachments={attachments.length > 0}
          onAttachments={() => this.popup.current?.show()}
          isCollected={this.state.isFav}
          onCollect={this.collect}
        />
        <BottomSpace />
        <AttachmentPopup
          ref={this.popup}
          attachments={attachments}
          kindIn="url"
          onOpen={({ url }) => this.setState({ url })}
        />
      </View>
    );
  }
}
