import type { LoadingView } from '@app/components/base/LoadingView';
import { MessageApi } from '@app/services/api/MessageApi';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { askAbout } from '../openMessageTarget';
import type { MessageRecord } from '../records';

export function openClockIn({ moduleType }: MessageRecord) {
  if (moduleType === 'SigninException') jumpToPage('myAttendance', { jumpType: 'abnormalPunchCard' });
  else jumpToPage('signIn');
}

export function openPlan({ messageTitleName, meetingCode: code }: MessageRecord) {
  if (messageTitleName !== '生日提醒') jumpToPage('newPMIndex');
  else
    jumpToPage('customerDetail', {
      title: '客户详情',
      person: { code: code ?? undefined },
      hideEditBtn: true,
    });
}

export function openMeeting({ moduleType, meetingCode: code }: MessageRecord, loading?: LoadingView) {
  if (moduleType === 'MeetingRoomManager') {
    jumpToPage('eMeetingDetail', { info: { id: code ?? '' }, promise: true });
    return;
  }
  const question = { url: MessageApi.getMeetingDetail, body: { code }, loading };
  void askAbout<any>(question, ({ startTime, endTime, subject, ...data } = {}) => {
    const id = data.meetingCode || data.code;
    const meetingRoom = data.meetingRoomName || data.meetingRoomLocation;
    const info = { endTime, id, meetingRoom, startTime, subject, formMessageScence: true };
    jumpToPage('newMeetingDetail', { info });
  });
}
