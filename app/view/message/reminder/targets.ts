import type { LoadingView } from '@app/components/base/LoadingView';
import { MessageApi } from '@app/services/api/MessageApi';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { businessReply } from '@app/services/request/businessReply';
import { jumpToPage } from '@app/services/router/jumpToPage';
import type { MessageRecord } from '../records';

export function openClockIn({ moduleType }: MessageRecord) {
  if (moduleType === 'SigninException') jumpToPage('myAttendance', { jumpType: 'abnormalPunchCard' });
  else jumpToPage('signIn');
}

export function openPlan({ messageTitleName, meetingCode: code }: MessageRecord) {
  if (messageTitleName !== '生日提醒') jumpToPage('newPMIndex');
  else jumpToPage('customerDetail', { title: '客户详情', person: { code }, hideEditBtn: true });
}

export function openMeeting({ moduleType, meetingCode: code }: MessageRecord, loading?: LoadingView) {
  if (moduleType === 'MeetingRoomManager') {
    jumpToPage('eMeetingDetail', { info: { id: code }, promise: true });
    return;
  }
  const asking = globals.myActions.currentScene;
  loading?.show();
  services.requestUtils.get({
    url: MessageApi.getMeetingDetail,
    body: { code },
    success: businessReply({
      always: () => loading?.hide(),
      accepted: (data) => {
        // An answer that finds the user on another screen comes too late.
        if (globals.myActions.currentScene !== asking) return;
        const { startTime, endTime, subject, meetingRoomName, meetingRoomLocation } = data ?? {};
        const id = data?.meetingCode || data?.code;
        const meetingRoom = meetingRoomName || meetingRoomLocation;
        const info = { endTime, id, meetingRoom, startTime, subject, formMessageScence: true };
        jumpToPage('newMeetingDetail', { info });
      },
      refused: (text) => text && services.utils.showMessage(text),
    }),
    error: () => loading?.hide(),
  });
}
