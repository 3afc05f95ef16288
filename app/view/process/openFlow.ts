import { eventBus } from '@app/services/events';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { acceptancePageOf, openAcceptance } from './acceptanceRoad';
import type { FlowLists, FlowRead, FlowRecord, FlowType } from './flowRecords';

export interface FlowOpening extends FlowLists {
  data: FlowRecord;
  /** Position of the item in the list that it is drawn from. */
  index: number;
  flowType: FlowType;
}

/** Opens an item and tells the lists that it was read, or says why it cannot be opened. */
export function openFlow({ data, index, flowType, ...lists }: FlowOpening) {
  const tell = (text: string) => services.utils.showMessage(text);
  const { taskID, url, enabled, IsDeploy, DeloyTips } = data;
  const markRead = () => {
    const read: FlowRead = { taskID, enabled: true, readTime: new Date().toLocaleString(), flowType };
    eventBus.emit('refreshData', read);
  };
  if (enabled === false) return tell('该审批流还未在移动端上线');
  const acceptancePage = acceptancePageOf(data.programName);
  if (acceptancePage) {
    openAcceptance(acceptancePage, data, flowType);
    return markRead();
  }
  if (IsDeploy) return tell((typeof DeloyTips === 'string' && DeloyTips) || '正在部署...');
  const isOpen = jumpToPage('flowDetail', {
    title: '流程详情',
    ...lists,
    data,
    index,
    url,
    taskID,
    flowType,
  });
  if (isOpen) markRead();
}
