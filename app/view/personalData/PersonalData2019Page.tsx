/*
 * Supplies the 2019 edition of the yearly report, while its base classes show the web page, handle
 * its music and share it.
 */
import { tracked } from '@app/components/base';
import { baseUrls } from '@app/services/config/baseUrls';
import { trackEventNames } from '@app/services/strings';
import { MusicalReportPage } from './MusicalReportPage';
import thumbnail from './pictures/report2019.jpg?inline';
import type { Report } from './ReportPage';

const title = '超燃回首，我的2019';

class Report2019 extends MusicalReportPage {
  /**
   * Runs while ReportPage sets its own fields, before those of this class exist, so it must not
   * use them. `isShare` is false for the user's own view; ReportPage sets it to true in the link
   * that is passed on.
   */
  protected makeReport(): Report {
    return {
      page: baseUrls.TavrinShare,
      data: {
        userId: this.user.id,
        url: this.apis.getPersonalData2019,
        isProduct: this.config.IsProduct,
        pageType: 'personalData',
        isLoading: true,
        isShare: false,
      },
      title,
      share: { Name: title, Summary: '与我一起回顾这一年的奋斗史', logoURL: thumbnail },
    };
  }

  /** The report page gets itself ready, and then asks for the sheet. */
  protected onShare = () => this.webView?.postMessage('shareWechat');
}

export const PersonalData2019Page = tracked(trackEventNames.Track_PersonalData, Report2019);
