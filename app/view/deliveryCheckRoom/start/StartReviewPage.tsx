import { SectionTitle } from '@app/components/inspection/roomRows';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { today } from '@app/services/tools/days';
import { downPic, interruptedItem, reviewDataStore } from '../store/reviewDataStore';
import { submitTask } from '../store/submission';
import { REVIEW } from '../store/tables';
import { InspectionFormPage } from './InspectionFormPage';
import { houseCodeOf, type TaskEntries } from './taskRow';

/** A flat is looked at again after its problems were repaired. */
export class StartReviewPage extends InspectionFormPage {
  protected readonly kind = REVIEW;
  protected heading = '复验';
  protected statusUrl = this.apis.RectificationUpdateStatus;
  protected offlineText = '提示暂无网络，请稍后重试！';

  componentDidMount() {
    super.componentDidMount();
    let wasConnected = globals.netInfo?.isConnected;
    const { remove } = host.NetInfo.addEventListener(({ isConnected }) => {
      if (isConnected === wasConnected) return;
      wasConnected = isConnected;
      this.toast(isConnected ? '检测到有网络链接' : '网络中断，请检查网络');
    });
    this.life.endsWith(remove);
  }

  protected async load() {
    const problemCode = await interruptedItem(this.key);
    if (problemCode && !this.life.isOver) {
      const callBackReData = this.checkFinsh;
      const params = { taskCode: this.key, problemCode, task: this.begun, callBackReData };
      this.router.jumpToPage('myReDeliveryCRPage', params);
      this.toast('请继续填写上次未保存的复验结果');
    }
    await super.load();
    await this.checkFinsh();
    void this.fetchSignature();
  }

  /** Of the first inspection. A weak network may take its time: the form can be filled in meanwhile. */
  private async fetchSignature() {
    const { customerSign, workCode } = this.props.house;
    if (!this.state.isFirst || this.state.entries.signature || !customerSign || !workCode) return;
    const signature = await downPic(customerSign, workCode).catch(() => '');
    if (!signature || this.life.isOver) return;
    this.setState(({ entries }) =>
      entries.signature ? null : { entries: { ...entries, signature }, type: 0 },
    );
  }

  protected entriesOf = (row: Record<string, any>): Partial<TaskEntries> => ({
    date: row.reviewCheckDate,
    signature: row.customerSignRoot ?? '',
  });

  protected rowOf = ({ date }: TaskEntries) => ({
    reviewCheckDate: date,
    reinspectionUserCode: globals.userInfo?.id,
    reinspectionUserName: globals.userInfo?.displayName,
    editDate: today(),
  });

  private get task() {
    const { house, taskCode: taskCodeNet } = this.props;
    const { saleRecordCode } = house;
    return { taskCode: this.key, taskCodeNet, houseCode: houseCodeOf(house), saleRecordCode };
  }

  /** The problems come to the phone with the first save, for where there is no network. */
  protected async afterSave() {
    await reviewDataStore.getReviewData(this.task).catch(this.log);
    const tell = (left: number) => this.tellProgress(`${left}张图片等待保存`);
    await reviewDataStore._onDownloadPic(this.key, tell).catch(this.log);
  }

  /** Results belong to the task's problems and stay, whether or not the form was saved. */
  protected discard = () => Promise.resolve();

  private checkFinsh = async () => {
    const isFinsh = await reviewDataStore.isComplete(this.key).catch(() => false);
    if (!this.life.isOver) this.setState({ isFinsh });
  };

  protected get isReady() {
    return this.state.isFinsh;
  }
  protected gapOf = () => undefined;
  protected missingOf = ({ signature }: TaskEntries) => (signature ? undefined : '业主签署未填写');
  protected unfinishedText = () => (this.state.isFinsh ? undefined : '有问题未进行复验，请确认！');

  protected send = () =>
    submitTask({
      kind: REVIEW,
      key: this.key,
      progress: this.tellProgress,
      bodyOf: ({ reviewCheckDate, ...record }: any) => ({
        ...record,
        reviewCheckDate: reviewCheckDate.replaceAll('-', '/'),
        customerSign: 4,
      }),
    });

  protected first = {
    label: () => (this.state.isFirst && !this.state.isFinsh ? '开始复验' : '继续复验'),
    open: () => {
      const params = { ...this.task, task: this.begun, checkFinsh: this.checkFinsh };
      this.router.jumpToPage('myReviewList', params);
    },
  };

  protected renderFields() {
    return (
      <>
        <SectionTitle>复验信息</SectionTitle>
        {this.renderDate('复验时间')}
      </>
    );
  }
}
