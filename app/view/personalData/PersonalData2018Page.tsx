/*
 * Supplies the 2018 edition of the yearly report: its address, the data for the web page and the
 * texts for sharing. ReportPage does the showing.
 */
import { tracked } from '@app/components/base';
import { hostsOf } from '@app/services/config/environments';
import { trackEventNames } from '@app/services/strings';
import thumbnail from './pictures/report2018.png?inline';
import { type Report, ReportPage } from './ReportPage';

const title = '我的2018移动办公报告';

class Report2018 extends ReportPage {
  protected makeReport(): Report {
    const { id, displayName } = this.user;
    return {
      // This edition was published once, for all environments.
      page: hostsOf('PROD').TavrinShare,
      data: {
        userId: id,
        url: this.apis.getPersonalDataApi,
        userName: displayName,
        isProduct: this.config.IsProduct,
        pageType: 'personalData',
      },
      title,
      share: { Name: title, Summary: '与我一起回顾这一年的奋斗史', logoURL: thumbnail },
    };
  }

  /**
   * The field can be read here because the fields of the base class are set before those of this
   * one.
   */
  protected onShare = this.openShareSheet;
  /**
   * Replaces the defaults of ReportPage as a whole.
   */
  protected webViewProps = { scalesPageToFit: false, onLoadStart: () => this.loading?.show() };
}

export const PersonalData2018Page = tracked(trackEventNames.Track_PersonalData, Report2018);
