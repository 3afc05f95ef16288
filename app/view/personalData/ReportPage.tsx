import { webUserAgent } from '@app/components/articleWebView/webUserAgent';
import { ShareSheet, type ShareSheetProps } from '@app/components/share';
import { barIcon, WebPage } from '@app/components/webPage/WebPage';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import type { TavrinWebViewProps } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** What the report page is told in its address, in this order. */
interface PersonalReportData {
  userId: string;
  /** Where the report page loads its figures from. */
  url: string;
  userName?: string;
  isProduct: boolean;
  pageType: 'personalData';
  isLoading?: true;
  /** The page is looked at by somebody who was sent the link. */
  isShare?: boolean;
}

export interface Report {
  /** Address of the report page. */
  page?: string;
  data: PersonalReportData;
  title?: string;
  share: Pick<ShareSheetProps, 'Name' | 'Summary' | 'logoURL' | 'wechatCircle' | 'shareDelvarineChat'>;
}

const reportAddress = ({ page = '' }: Report, data: PersonalReportData) =>
  `${page}?data=${encodeURIComponent(JSON.stringify(data))}`;

/** A year of the user's work, told by a web page that can be passed on. */
export abstract class ReportPage<P = {}> extends WebPage<'personalData', P> {
  protected abstract makeReport(): Report;

  private report = this.makeReport();
  private address = reportAddress(this.report, this.report.data);
  protected sharedLink = reportAddress(this.report, { ...this.report.data, isShare: true });
  private shareSheet = createRef<ShareSheet>();

  /** Of the button in the navigation bar; without it there is none. */
  protected onShare?: () => void;
  protected webViewProps: TavrinWebViewProps = { scalesPageToFit: Platform.OS === 'ios' };

  protected get user() {
    const { id = '', displayName = '' } = globals.userInfo ?? {};
    return { id, displayName };
  }

  protected openShareSheet = () => this.shareSheet.current?.show();

  /** Whatever the report page says, it asks for the share sheet. */
  private onMessage = () => {
    this.loading?.hide();
    this.openShareSheet();
  };

  render() {
    const { title, share } = this.report;
    const buttons = this.onShare ? [barIcon(this.Images.icon_navBtn.nav_share, this.onShare)] : [];
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title,
          titleStyle: { maxWidth: this.windowWidth - 104 },
          rightButton: this.renderRightButton({ images: buttons }),
        })}
        {this.renderWebView({
          source: { uri: this.address },
          userAgent: webUserAgent(),
          sendCookies: true,
          longPressForbidden: true,
          bounces: false,
          showProgress: false,
          style: { flex: 1, backgroundColor: color.container },
          onMessage: this.onMessage,
          ...this.webViewProps,
        })}
        {this.renderLoading()}
        <ShareSheet ref={this.shareSheet} PageUrl={this.sharedLink} {...share} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
});
