/*
 * Lists meeting reminders and lets the user accept or refuse an invitation in its row. An answer
 * is written into the row first and then sent; success loads the list again, failure writes the
 * former code back. The disabled flag sits in the state of the page, so one answer under way holds
 * up the buttons of every row.
 */
import type { MessageRecord } from '../records';
import { type Answer, answers } from './invitations';
import { ReminderListPage, reminderLists } from './ReminderListPage';
import { MeetingInvitationRow } from './rows';

const thanks: Record<Answer, string> = { accept: '接受成功了', refuse: '拒绝成功了' };

/** Meeting reminders; invitations are answered in their rows. */
export class MeetingReminder extends ReminderListPage {
  protected settings = reminderLists.meeting;

  componentDidMount() {
    super.componentDidMount();
    this.hear('refreshMeetingRemindListData', this.loadAgain);
  }

  /** The row shows the answer at once, and its buttons again when the server did not take it. */
  private answer({ code, receivePersonMeetingTypeCode }: MessageRecord, answer: Answer) {
    // A tap on a second invitation is dropped here while the first is still being sent.
    if (this.state.disabled) return;
    this.setState({ disabled: true });
    // Accepting stores '2' and refusing '3'. isOpenInvitation takes only '' or 0 as unanswered, so
    // the invitation no longer counts as open.
    this.change(code, { receivePersonMeetingTypeCode: String(answers[answer]) });
    void this.submit({
      url: this.apis.acceptOrRefuseMeeting,
      by: 'get',
      mayLackState: true,
      body: { messageCode: code, meetingTypeCode: answers[answer] },
      loading: false,
      accepted: () => {
        this.toast(thanks[answer]);
        this.countsChanged();
      },
      done: () => {
        this.setState({ disabled: false });
        this.loadAgain();
      },
      failText: '操作失败，请重试',
      failed: (text) => {
        this.setState({ disabled: false });
        // The code was taken from the record before the change, so an unanswered '' returns and
        // the invitation is open again.
        this.change(code, { receivePersonMeetingTypeCode });
        this.toast(text);
      },
    });
  }

  private agree = (reminder: MessageRecord) => this.answer(reminder, 'accept');
  private refuse = (reminder: MessageRecord) => this.answer(reminder, 'refuse');

  protected renderReminder(reminder: MessageRecord, index: number) {
    return (
      <MeetingInvitationRow
        index={index}
        rowData={reminder}
        disabled={this.state.disabled}
        agree={this.agree}
        refuse={this.refuse}
        onLongPress={this.remove}
        goToDetails={this.openReminder}
      />
    );
  }
}
