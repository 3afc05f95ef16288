import { tracked } from '@app/components/base';
import { FormPage } from '@app/components/form';
import { BackKey } from '@app/components/kit/backKey';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { accountRow, newProblem, type Problem, problemRows, tellService } from './problems';
import { RecordList } from './RecordList';
import type { FeedbackListItem } from './records';

interface FeedbackParams {
  /** Handed over by its openers; the page does without. */
  code?: string;
  moduleType?: string;
  /** "logined": the user is signed in, and sees what was sent before. */
  FeedBackType?: string;
  /** Address of a screenshot that belongs to it. */
  img?: string;
  /** "PUSH": opened from a notification, so there is no page to go back to. */
  typeData?: string;
}

interface RecordsReply {
  pageData?: FeedbackListItem[];
}

interface Sent {
  records: readonly FeedbackListItem[];
  status: 'loading' | 'loaded' | 'failed';
}

const networks: Record<string, string> = { none: '离线', wifi: 'WIFI', unknown: '网络状态未知' };
const mobileNetwork = '移动数据网络';

/** A problem with the app, for customer service; also of somebody who cannot sign in. */
class FeedbackForm extends FormPage<'setting', FeedbackParams, Problem, Sent> {
  private isSignedIn = this.props.FeedBackType === 'logined';
  private network = '';
  private allRecords = `${this.apis.feedbackListUrl}?pageSize=1000&pageIndex=1`;
  private recordOfSent = async ({ Content }: { Content: string }, mayBeIt: MayBeIt) => {
    const { pageData = [] } = (await ask<RecordsReply>({ url: this.allRecords })) ?? {};
    return pageData.find((record) => record.content === Content && mayBeIt({ createTime: record.dateTime }));
  };

  /** Whoever cannot sign in cannot look there, either. */
  protected delivery = new Delivery(this.isSignedIn ? this.recordOfSent : this.askAgain);
  state = this.begin({
    ...newProblem,
    photos: this.props.img ? [this.props.img.replace(/^file:\/\//, '')] : [],
  });
  protected title = '意见反馈';
  protected look = { color: color.colorRedMain };
  protected sending = { text: '确定', tellsItself: true };
  protected kept = this.isSignedIn ? { as: 'feedbackForm', of: this.props.img } : undefined;
  protected rows = () => (this.isSignedIn ? problemRows : [accountRow, ...problemRows]);

  componentDidMount() {
    void host.NetInfo.fetch().then(({ type }) => {
      this.network = networks[type.toLowerCase()] ?? mobileNetwork;
    });
    if (!this.isSignedIn) return;
    this.loadRecords();
    this.hear('refreshForFeedBack', this.loadRecords);
  }

  private loadRecords = () => {
    this.know({ status: 'loading' });
    this.fetch<RecordsReply>({
      url: this.allRecords,
      take: (data) => this.know({ records: data?.pageData ?? [], status: 'loaded' }),
      failed: () => this.know({ records: [], status: 'failed' }),
    });
  };

  protected async send(problem: Problem) {
    const { SystemName, DeviceName, SystemVersion, AppVersion } = host.AppDeviceInfo;
    await tellService(problem, {
      url: this.apis.feedbackUrl,
      body: {
        Account: this.isSignedIn ? globals.userInfo?.logonName : problem.account,
        System: SystemName,
        Network: this.network,
        Version: `${SystemName}${DeviceName}${SystemVersion}`,
        AppVersion,
      },
      delivery: this.delivery,
      failText: '提交反馈异常请重试',
      wait: (text) => this.life.wait(text),
    });
    return this.isSignedIn ? this.beginAnew : this.strings.TabMine.alertSuccess;
  }

  private beginAnew = () => {
    this.toast(this.strings.TabMine.alertSuccess);
    this.network = '';
    this.setState(({ known }) => ({ ...this.begin(newProblem), known }));
    this.loadRecords();
  };

  private open = (record: FeedbackListItem) => {
    const { code, replyWay: status } = record;
    const records = this.state.known.records?.map((each) =>
      each === record ? { ...each, isReply: false } : each,
    );
    this.know({ records });
    this.router.jumpToPage('feedBackDetail', { code, status });
  };

  protected pull() {
    const { records, status } = this.state.known;
    if (!this.isSignedIn) return undefined;
    return { refreshing: status === 'loading' && !!records?.length, onRefresh: this.loadRecords };
  }

  protected below() {
    const { records = [], status = 'loading' } = this.state.known;
    return this.isSignedIn && <RecordList records={records} status={status} onOpen={this.open} />;
  }

  render() {
    return (
      <>
        {super.render()}
        {this.props.typeData === 'PUSH' && <BackKey onPress={() => this.router.jumpToPage('EIPScene')} />}
      </>
    );
  }
}

export const FeedBackIndex = tracked(trackEventNames.Track_FeedBackIndex, FeedbackForm);
