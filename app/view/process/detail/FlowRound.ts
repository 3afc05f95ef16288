import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { rest } from '@app/services/tools/rest';
import { type FlowRecord, flowTabs } from '../flowRecords';
import { listOf, nextStep, paramsOfNext } from './nextStep';
import { type FlowDetailParams, tabIndex } from './params';
import { fetchTicket } from './requests';

/** How long the lists have to answer before the page leaves the end of one. */
const END_OF_LIST = 500;

export interface RoundPage {
  readonly flow: FlowDetailParams;
  /** No other page has been opened above it. */
  readonly isInFront: boolean;
  /** Shows another flow in place of this one. */
  turnTo(params: FlowDetailParams): void;
  changeReaded(taskID: string): void;
  _onHandleError(problem: unknown): void;
  close(): void;
}

/** The way of an approver through a list of flows. */
export class FlowRound {
  /** The rows of the flow's tab, as far as they were loaded. */
  rows?: readonly FlowRecord[];
  private position: number;

  constructor(private page: RoundPage) {
    const { flowType, index = 0 } = page.flow;
    this.rows = page.flow[flowTabs[tabIndex(flowType)].data];
    this.position = index;
  }

  /** What the page has said meanwhile is read before the next word takes its place. */
  async _getNextDetail(isRead?: Promise<void>) {
    const { page } = this;
    if (!page.isInFront) return;
    const { collectData } = page.flow;
    const step = nextStep(listOf(page.flow, this.rows), this.position, !!collectData);
    switch (step.kind) {
      case 'end':
        return collectData ? this.endFavourites(collectData.length) : this.endList();
      case 'notOnPhone':
        this.position += 1;
        await isRead;
        return services.utils.showMessage('下一条审批流还未在移动端上线');
      case 'withoutAddress':
        page.changeReaded(step.flow.taskID);
        await isRead;
        return services.utils.showMessage('没有找到相关流程');
    }
    if (step.kind === 'newPage' && step.isFormer) {
      // The former platform has to be there before this flow makes room.
      try {
        await fetchTicket();
      } catch (problem) {
        return page._onHandleError(problem);
      }
    }
    if (!page.isInFront) return;
    const params = paramsOfNext(page.flow, step.flow, this.position + 1);
    if (step.kind === 'newPage') return services.router.replace('flowDetail', params);
    this.position += 1;
    page.turnTo(params);
  }

  private async endList() {
    eventBus.emit('catchData', flowTabs[tabIndex(this.page.flow.flowType)].key);
    await rest(END_OF_LIST);
    if (this.page.isInFront) this.page.close();
  }

  private endFavourites(count: number) {
    eventBus.emit('getMoreData');
    if (globals.isFollowLast && this.position + 1 === count) this.page.close();
  }
}
