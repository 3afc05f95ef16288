import { trackEventNames } from '@app/services/strings';
import { asRecord, type PushKeyValue } from './record';
import { scene, shortHeader, type Target } from './target';

/** "...?type=mini&<app id>&<version>&<first page>": only the places of the fields are fixed. */
function miniProgramOf(url: string): Target {
  const fields = url.slice(url.indexOf('?') + 1).split('&');
  const [, appId, , page] = fields.map((field) => field.split('=')[1]);
  return appId
    ? { mini: { appId, header: shortHeader(page), track: trackEventNames.Track_ProjectDaily } }
    : undefined;
}

function pushedMessage(record: PushKeyValue, webPage: (url: string) => Target): Target {
  const { pt, url = '' } = asRecord(record.parameter);
  const common = { moduleType: record.msgType, typeData: 'PUSH' };
  switch (String(pt)) {
    case '1':
      return scene('mainMessage', common);
    case '2':
      return scene('htmlViewContainer', { ...common, code: record.bags ?? '' });
    case '3':
      return webPage(url);
  }
}

const messagePage = ({ msgType }: PushKeyValue, url: string, more = {}) =>
  scene('messageDetailWeb', { data: { u: url }, moduleType: msgType, typeData: 'PUSH', ...more });

export const feedback = ({ bags, msgType }: PushKeyValue) =>
  scene('feedBackIndex', {
    FeedBackType: 'logined',
    code: bags ?? '',
    moduleType: msgType ?? '',
    typeData: 'PUSH',
  });

export const salesReminder = (record: PushKeyValue) =>
  pushedMessage(record, (url) => messagePage(record, url, { title: '销售回款看板' }));

export function systemReminder(record: PushKeyValue): Target {
  switch (record.msgType) {
    case 'SysMsgPush':
      return pushedMessage(record, (url) =>
        url.includes('?type=mini') ? miniProgramOf(url) : messagePage(record, url),
      );
    case 'Feedback':
      return feedback(record);
    case 'customerManage': {
      const person = { customerCode: asRecord(record.bags).code };
      return scene('customerDetail', { title: '客户详情', person, isPush: true, hideEditBtn: true });
    }
    default:
      return scene('messagePage', { title: '系统提醒' });
  }
}
