import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import type { SelectChoose } from '@app/services/personSelection';
import { ask, type Refusal } from '@app/services/request/ask';
import { tellOfBookings } from '../events';

/** What the forms of ordinary and of reception bookings have in common. */
export abstract class BookingForm<
  P extends { selectChoose?: SelectChoose },
  V extends object,
  K extends object = {},
> extends FormPage<'bookMeeting', P, V, K> {
  protected title = '会议预订';
  protected leaving = { keeps: false };
  /** What the user reads when the server gives no reason. */
  protected abstract reasonOf(refusal: Refusal): string;
  /** The answer of a person picker. */
  protected abstract takeChoice(choice: SelectChoose): void;

  componentDidUpdate(before: P) {
    const { selectChoose } = this.props as { selectChoose?: SelectChoose };
    if (selectChoose?.choosenData && selectChoose !== before.selectChoose) this.takeChoice(selectChoose);
  }

  /** Gives the code of the booking. */
  protected async book(url: string, body: object) {
    const code = await ask<string>({ url, by: 'post', body });
    tellOfBookings();
    return code ?? '';
  }

  protected refused(_: string, refusal: Refusal) {
    // The user goes back for another time, and need not enter all of it again.
    this.leaving = { keeps: !!refusal.body && !this.kept?.of };
    // Somebody else may have been faster: the room's day behind this page shows it.
    if (refusal.body) eventBus.emit('refreshMeetingData');
    this.toast(refusal.textOr(this.reasonOf(refusal)), 3);
  }
}
