import { Images } from '@app/components/images';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { openConferences } from '@app/view/newConference';
import { mayOpen, type ScheduleItem, transformUser } from './schedules';

interface Entry extends Pick<ScheduleItem, 'isOther' | 'powerType'> {
  type?: string;
}

/** Opens what an entry of the calendar stands for. `params` reach the page of an ordinary schedule. */
export function openEntry(entry: Entry, code: string, params: Record<string, unknown>) {
  if (!mayOpen(entry)) return;
  switch (entry.type) {
    case 'sign':
      return jumpToPage('signIn');
    case 'task':
      return jumpToPage('tMDetailPage', { fromScenes: 'scheduleManage', data: { code } });
    case 'leave':
      return jumpToPage('vacationRecord');
    case 'conference':
      return openConferences({ ...entry, code });
    default:
      return jumpToPage('scheduleDetail', { item: entry as Partial<ScheduleItem>, code, ...params });
  }
}

/** For the navigation bar of whatever shows the user's schedules. */
export const settingsButton = () => ({
  source: Images.schedule_setting.source,
  label: '日程设置',
  imageStyle: { width: 32, height: 32 },
  onPress: () => jumpToPage('scheduleSetting'),
});

/** Lets the user pick colleagues, and then decide what they see of the calendar. */
export const shareMySchedule = () =>
  services.utils.selectUsers({ multipleSelection: true, organizationSelection: false }, (persons) =>
    jumpToPage('shareSchedule', { users: persons.map(transformUser) }),
  );
