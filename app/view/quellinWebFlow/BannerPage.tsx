import { ShareSheet } from '@app/components/share';
import { signedPage } from '@app/components/webPage/session';
import { barIcon } from '@app/components/webPage/WebPage';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { View } from 'react-native';
import { FlowPage } from './FlowPage';

interface BannerParams {
  title?: string;
  url?: string;
}

const isSprint = (url: string) => url.includes('hundredDaySprint');

/** The sprint pages greet the user of the day by a field of their address. */
export function bannerAddress(url: string, today = new Date()) {
  const { logonName } = globals.userInfo ?? {};
  if (!isSprint(url) || !logonName) return url;
  return `${url}?userName=${encodeURI(logonName.toUpperCase() + dayjs(today).format('YYYY/MM/DD'))}`;
}

/** What a banner of the work home leads to. */
export class BannerPage extends FlowPage<BannerParams> {
  private shareSheet = createRef<ShareSheet>();
  private address = bannerAddress(this.props.url ?? '');

  protected trackName() {
    return trackEventNames.Track_AppAdBanner;
  }

  private openShareSheet = () => this.shareSheet.current?.show();

  render() {
    const { title, url = '' } = this.props;
    const share = barIcon(this.Images.icon_navBtn.nav_share, this.openShareSheet);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          titleStyle: { maxWidth: this.windowWidth - 104 },
          rightButton: this.renderRightButton({ images: isSprint(url) ? [] : [share] }),
        })}
        {this.address !== '' && this.renderWebView({ ...signedPage(this.address), sendCookies: true })}
        <ShareSheet ref={this.shareSheet} Name={title} Summary="" PageUrl={url} />
      </View>
    );
  }
}
