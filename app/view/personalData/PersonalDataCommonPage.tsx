/*
 * Supplies a yearly report whose title comes from the banner or notice that led to it. It sets no
 * `onShare`, so the navigation bar has no share button and the sheet opens when the web page sends
 * a message.
 */
import { tracked } from '@app/components/base';
import { baseUrls } from '@app/services/config/baseUrls';
import { Platform } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import { MusicalReportPage } from './MusicalReportPage';
import thumbnail from './pictures/reportCommon.jpg?inline';
import type { Report } from './ReportPage';

interface CommonReportParams {
  /** The banner or notice that led here. */
  itemData?: { title?: string };
}

const usualTitle = '冬天里的一把火!';

class ReportCommon extends MusicalReportPage<CommonReportParams> {
  protected makeReport(): Report {
    const { id, displayName } = this.user;
    // Without a title the bar gets none, while the share card falls back to the usual one; `||`
    // treats an empty title the same way.
    const title = this.props.itemData?.title;
    return {
      page: baseUrls.TavrinShare,
      data: {
        userId: id,
        url: this.apis.personalDataDomain,
        userName: displayName,
        isProduct: this.config.IsProduct,
        pageType: 'personalData',
        isLoading: true,
        isShare: false,
      },
      title,
      share: {
        Name: title || usualTitle,
        Summary: '看看过去一年你在工作中如何绽放出光芒，温暖而闪亮',
        logoURL: thumbnail,
        wechatCircle: true,
        // `sharedLink` is not set yet when the report is made; the arrow function puts off reading
        // it until the user shares.
        shareDelvarineChat: () => this.shareToColleague(),
      },
    };
  }

  /**
   * This object replaces the one in ReportPage, so `scalesPageToFit` has to be repeated.
   */
  protected webViewProps = { scalesPageToFit: Platform.OS === 'ios', allowsInlineMediaPlayback: true };

  private shareToColleague() {
    this.utils.shareToRerivudo({
      title: usualTitle,
      content: '看看2021年你在工作中如何绽放出光芒，温暖而闪亮',
      url: this.sharedLink,
      icon: thumbnail,
    });
  }
}

export const PersonalDataCommonPage = tracked(trackEventNames.Track_PersonalData, ReportCommon);
