import {
  type ChatCardBlock,
  cardMessage,
  chooseColleagues,
  forgetColleagues,
} from '@app/components/share/colleagues';
import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import type { Change } from '@app/services/request/ask';
import type { FlowDetailParams } from '../params';

/** A flow as the in-app chat shows it. A tap opens the flow with the reader's own rights. */
function flowShareCard({ flowType, data, url }: FlowDetailParams): ChatCardBlock[] {
  const { id, displayName = '' } = globals.userInfo ?? {};
  const extra = JSON.stringify({ action: 'flowDetail', flowType, item: data, url, sendUserID: id });
  const line = { fSize: 16, marginTop: 7, fColor: '#6C7880' };
  return [
    { type: 'action', url, extra },
    { type: 'text', text: '流程信息', marginTop: 10, fSize: 18, fColor: '#18191A' },
    { type: 'text', text: `标题：${data?.taskTitle ?? ''}`, ...line },
    {
      type: 'text',
      text: `来⾃： ${displayName}`,
      src: '',
      marginBottom: 10,
      marginTop: 7,
      fColor: '#6C7880',
    },
  ];
}

type Send = (question: Change) => Promise<unknown>;

export async function sendDataToShare(flow: FlowDetailParams, userIds: string[], send: Send) {
  const url = apiTableIndex.IMApi.shareMessageByGroup;
  await send({ url, by: 'post', mayLackState: true, body: cardMessage(flowShareCard(flow), userIds) });
  services.utils.showMessage('分享成功！');
  forgetColleagues();
}

/** Lets the user choose who gets the flow. */
export const shareFlow = (flow: FlowDetailParams, send: Send, run: (task: () => Promise<void>) => void) =>
  chooseColleagues((userIds) => {
    if (userIds.length) run(() => sendDataToShare(flow, userIds, send));
    else services.utils.showMessage('分享只能选择个人');
  });
