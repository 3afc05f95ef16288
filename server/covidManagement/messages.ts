/*
 * Derives a user's starting health messages from the health store: an invitation for holders of
 * role 1, then a notice for each stored event that lists them as receiver. The event's code
 * travels as meetingCode, which ties the notice to its event.
 */
import type { Sample } from '../message/samples';
import type { World } from '../types';
import { hasRole, healthOf } from './store';

/** What some find in their message centre from the first day on. */
export function healthMessages(world: World, userId: string): Sample[] {
  const message = (daysAgo: number, title: string, text: string, kind: string, meetingCode = ''): Sample => [
    [daysAgo, '10:05'],
    2,
    'EmployeeHealth',
    title,
    text,
    { receivePersonMeetingTypeCode: kind, meetingCode, isRead: true },
  ];
  const invitation = hasRole(world, { id: userId }, 1)
    ? [message(8, '健康报送', '您可以为团队设置自定义健康模板了，点击开始编辑。', '1')]
    : [];
  const reports = healthOf(world)
    .events.filter(({ receivePerson }) => receivePerson.some(({ id }) => id === userId))
    .map(({ code, creator, eventType }) =>
      message(3, '事件报送', `${creator}报送了一起${eventType}事件，请查阅。`, 'EventReport', code),
    );
  return [...invitation, ...reports];
}
