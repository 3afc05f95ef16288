import { globals } from '@app/services/globals';
import type { CostCenterEntry, TravelInitData } from '../pick/records';
import type { ApprovalNode, TravelEntries } from './entries';
import { type Entered, TravelDraftPage } from './TravelDraftPage';
import { outsidersOf } from './trips';

export type InitReply = Omit<TravelInitData, 'iCostCenter'> & { iCostCenter?: CostCenterEntry };

/** What the server tells of an application while it is written: its defaults, and who would approve it. */
export abstract class TravelPreviewPage<E extends TravelEntries> extends TravelDraftPage<E> {
  protected abstract addresses: { init: string; approval: string; submit: string };
  private notice?: ReturnType<typeof setTimeout>;
  /** At the start the form is there at once and fills in what comes. */
  protected isPulled = false;

  /** The server knows of no approvers, or could not be asked. */
  protected abstract tellNoApproval(isFailed: boolean): void;

  componentDidMount() {
    this.life.endsWith(() => {
      clearTimeout(this.notice);
      globals.businessTripInfo = null;
    });
    this._fetchBusinessTrip();
  }

  private _fetchBusinessTrip = () => {
    this.load<InitReply>('init', {
      url: this.addresses.init,
      body: { organizationID: this.props.data.id, userCode: globals.userInfo?.id },
      take: (found) => {
        const reply = { userNews: [], businessTripReasonTypes: [], iDocumentTypes: [], ...found };
        const { iCostCenter } = reply;
        globals.businessTripInfo = {
          ...reply,
          iCostCenter: iCostCenter?.code ? [{ ...iCostCenter, count: 0 }] : [],
        };
        this.put((entries) => this.defaultsFrom(reply, entries), this.initialised);
      },
      failed: () => this.toast('请求初始化信息失败!'),
    });
  };

  protected refresh = () => {
    this.isPulled = true;
    this._fetchBusinessTrip();
  };

  /** For whoever misses what did not come. */
  protected initAgain = () => {
    if (!this.state.fetching.init) this._fetchBusinessTrip();
  };

  /** What the server proposes where the user has chosen nothing yet. */
  protected defaultsFrom({ iCostCenter }: InitReply, { costCenter }: E): Entered<E> {
    // A project may have been chosen before the cost centre came.
    return iCostCenter?.code && !costCenter.code ? { costCenter: { ...iCostCenter, ...costCenter } } : {};
  }

  protected initialised = () => this._fetchApproval();

  protected approvalBody(): object {
    const { costCenter, trips, group1 } = this.state.entries;
    return {
      creatorID: globals.userInfo?.id,
      creatorName: globals.userInfo?.displayName,
      orgID: this.props.data.id,
      costCenterCode: costCenter.code ?? '',
      isPeer: outsidersOf(trips).length ? 1 : 0,
      employees: group1.map(({ code }) => code),
    };
  }

  /** Asks who would approve what is entered now. Only the newest answer counts. */
  protected _fetchApproval = () => {
    clearTimeout(this.notice);
    const failed = (isFailed: boolean) => {
      const { getApprovalError, noApprovalText } = this.texts;
      this.setState({
        approvalInfo: undefined,
        fetchApprovalErrorMessage: isFailed ? getApprovalError : noApprovalText,
      });
      this.tellNoApproval(isFailed);
    };
    const take = (approvalInfo: ApprovalNode[] | null | undefined) =>
      approvalInfo ? this.setState({ approvalInfo, fetchApprovalErrorMessage: undefined }) : failed(false);
    this.load('approval', {
      url: this.addresses.approval,
      by: 'post',
      body: this.approvalBody(),
      take,
      // A refusal is an answer, too.
      failed: (_, { body }) => (body?.state === undefined ? failed(true) : take(body.data)),
    });
  };

  protected alertDataErr = (content: string, confirmFun = () => {}) =>
    this.renderDialog({ title: this.texts.hint, content, confirm: '确定', confirmFun });

  /** For what would startle the user while they still look elsewhere. */
  protected tellLater(content: string) {
    this.notice = setTimeout(() => this.alertDataErr(content), 1500);
  }

  /** The approvers are asked for last. */
  protected get awaitsApprovers() {
    const { init, lines, approval } = this.state.fetching;
    return !!(init || lines || approval);
  }
}
