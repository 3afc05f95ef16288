/*
 * Gives a class of reminders a page of its own, driven by its entry in reminderLists. The entry
 * holds the title, the type asked of the server, the name of the opener's callback and the
 * function that opens a reminder. Loading, reading and deleting stay in ReminderList, which calls
 * the methods here for the head, the rows and the target. A subclass therefore needs little more
 * than its settings.
 */
import type { LoadingView } from '@app/components/base/LoadingView';
import { color } from '@app/services/theme';
import type { MessageListParams } from '../lists/MessageListPage';
import { type MessageClass, type MessageRecord, messageClasses } from '../records';
import { ReminderList } from './ReminderList';
import { ReminderDetailRow, ReminderPlainRow } from './rows';
import { openClockIn, openMeeting, openPlan } from './targets';

interface ReminderListSettings {
  title: string;
  type: MessageClass;
  /** Parameter by which the opener hears that its unread count is out of date. */
  counted: string;
  /** Without it a reminder leads nowhere. */
  open?: (reminder: MessageRecord, loading?: LoadingView) => void;
}

/**
 * MessagePage builds its buttons from these entries and passes its callback under the counted
 * name, so both ends must keep using the same entry.
 */
export const reminderLists = {
  signIn: {
    title: '打卡提醒',
    type: messageClasses.signIn,
    counted: 'deltesigninNoReadCount',
    open: openClockIn,
  },
  meeting: {
    title: '会议提醒',
    type: messageClasses.meeting,
    counted: 'deltemeetingNoReadCount',
    open: openMeeting,
  },
  conference: {
    title: '会务提醒',
    type: messageClasses.conference,
    counted: 'deleteConferenceNoReadCount',
  },
  plan: {
    title: '计划提醒',
    type: messageClasses.plan,
    counted: 'deletePlanManageNoReadCount',
    open: openPlan,
  },
} satisfies Record<string, ReminderListSettings>;

/**
 * The name of the callback is known only at run time, hence the open index.
 */
type Params = MessageListParams & { [counted: string]: any };

/** The reminders of one class on a page of their own. */
export abstract class ReminderListPage extends ReminderList<Params> {
  protected abstract settings: ReminderListSettings;

  /**
   * A getter, because settings is filled in by the subclass after the fields of the base are set.
   */
  protected get type() {
    return this.settings.type;
  }

  protected countsChanged() {
    // A page opened without this callback has nobody to tell, and the call is skipped.
    (this.props as Params)[this.settings.counted]?.();
  }

  protected openTarget(reminder: MessageRecord) {
    this.settings.open?.(reminder, this.loading);
  }

  protected renderHead(clear?: () => void) {
    return this.renderNavBar({
      title: this.settings.title,
      leftButton: this.renderLeftButton({ onPress: this.goBack }),
      rightButton: this.renderRightButton(
        clear && { title: '全部清空', onPress: clear, tintColor: color.colorAlertButton },
      ),
    });
  }

  protected renderReminder(reminder: MessageRecord, index: number) {
    const row = {
      index,
      createTime: reminder.createTimeStr,
      title: reminder.messageTitleName,
      content: reminder.messageContent,
      callbackDelete: () => this.remove(reminder),
    };
    // The conference entry has no open, so its rows get no callback and a tap neither opens them
    // nor marks them as read.
    if (!this.settings.open) return <ReminderPlainRow {...row} disable />;
    return <ReminderDetailRow {...row} itemData={reminder} callback={() => this.openReminder(reminder)} />;
  }
}

export class SignReminder extends ReminderListPage {
  protected settings = reminderLists.signIn;
}

export class ConferenceReminder extends ReminderListPage {
  protected settings: ReminderListSettings = reminderLists.conference;
}

export class PlanManageReminder extends ReminderListPage {
  protected settings = reminderLists.plan;

  componentDidMount() {
    super.componentDidMount();
    // Goes through load and so reload, whereas the meeting page answers its event with loadAgain.
    this.hear('updatePlanIndex', () => this.load());
  }
}
