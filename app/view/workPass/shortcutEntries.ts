import { WorkbenchSideMenu } from '@app/components/workbench/WorkbenchSideMenu';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { trackEventNames } from '@app/services/strings';
import { hidesVoice, openVoiceAssistant } from '@app/view/voiceAssistant';
import dayjs from 'dayjs';

function buildSchedule() {
  const today = dayjs().format('YYYY-MM-DD');
  jumpToPage('buildSchedule', { startTime: today, endTime: today, isSchedule: true, scenes: 'ScheduleView' });
}

function writeMail() {
  const mail = { title: '邮箱', emailId: '', emailType: 'edit', promise: true, type: 'push', fromPush: true };
  jumpToPage('editEmail', mail);
}

function speak() {
  services.utils.sendEventFun(trackEventNames.Track_VoiceAssistant);
  openVoiceAssistant();
}

function changeWorkbench() {
  // The menu stays after it was closed, with the workbenches of that time.
  eventBus.emit('refreshWorkPlatform');
  globals.store.dispatch({
    type: 'showModal',
    modal: WorkbenchSideMenu,
    isShow: true,
    data: { isShowWorkPlatform: true },
  });
}

const entries = [
  { name: '扫一扫', image: 'scanning', open: () => jumpToPage('ScanCodeOCRPage') },
  { name: '语音助手', image: 'voice_manager', open: speak },
  { name: '新建邮件', image: 'new_mail', open: writeMail },
  { name: '新建日程', image: 'new_schedule', open: buildSchedule },
  { name: '填写工作汇报', image: 'work_report', open: () => jumpToPage('reportTemplateList') },
  { name: '切换工作台', image: 'change_workbench', open: changeWorkbench },
] as const;

export type ShortcutEntry = (typeof entries)[number];

/** The entries that the server names, in the app's own order. */
export const offeredEntries = (names: string[]): ShortcutEntry[] =>
  entries.filter(({ name }) => names.includes(name) && (name !== '语音助手' || !hidesVoice()));
