import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import type { SelectChoose } from '@app/services/personSelection';
import { ask, type Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import dayjs from 'dayjs';
import { tellOfBookings } from '../events';
import type { MyBookingEntry } from '../rooms/mine/myBookings';

/** Which booking it is; the code only where it is changed. */
interface Booked {
  code?: string;
  room: string;
  start: string;
}

interface SentBooking {
  startTime: string;
  /** An ordinary one names the room so, and has the day in its time. */
  meetingRoomLocation?: string;
  meetingRoomName?: string;
  meetingDate?: string;
}

const bookedIn = ({ startTime, meetingDate, meetingRoomLocation, meetingRoomName }: SentBooking): Booked => ({
  room: meetingRoomLocation ?? meetingRoomName ?? '',
  start: meetingDate ? `${meetingDate} ${startTime}` : startTime,
});

/** What the forms of ordinary and of reception bookings have in common. */
export abstract class BookingForm<
  P extends { selectChoose?: SelectChoose },
  V extends object,
  K extends object = {},
> extends FormPage<'bookMeeting', P, V, K> {
  protected title = '会议预订';
  protected leaving = { keeps: false };
  /** What is booked: an earlier page may have sent the same for another time. */
  private wanted?: Booked;
  /** The list of the user's own bookings tells whether it has arrived. */
  protected delivery = new Delivery(async (sent: SentBooking) =>
    this.kept?.of ? undefined : this.codeOfOwn(this.wanted ?? bookedIn(sent)),
  );
  /** What the user reads when the server gives no reason. */
  protected abstract reasonOf(refusal: Refusal): string;
  /** The answer of a person picker. */
  protected abstract takeChoice(choice: SelectChoose): void;

  componentDidUpdate(before: P) {
    const { selectChoose } = this.props as { selectChoose?: SelectChoose };
    if (selectChoose?.choosenData && selectChoose !== before.selectChoose) this.takeChoice(selectChoose);
  }

  /** Gives the code of the booking. What a try has made, although its answer was lost, the next one changes. */
  protected async book(url: string, bodyOf: (code?: string) => object, booked: Booked) {
    let own = booked.code;
    this.wanted = booked;
    const made = await this.delivery.send<string>((found) => {
      own ??= found;
      return { url, by: 'post', body: bodyOf(own) };
    });
    tellOfBookings();
    return made ?? own ?? '';
  }

  private async codeOfOwn({ room, start }: Booked) {
    const time = dayjs(start);
    const meetingDate = time.format('YYYY-M-D HH:mm');
    const body = { Userid: globals.userInfo?.id, meetingDate, index: 0, page: 50 };
    const found = await ask<{ data?: MyBookingEntry[] }>({ url: this.apis.getMyMeetingList, body });
    return found?.data?.find((own) => own.meetingRoom === room && time.isSame(own.startTime, 'minute'))?.code;
  }

  protected refused(_: string, refusal: Refusal) {
    // The user goes back for another time, and need not enter all of it again.
    this.leaving = { keeps: !!refusal.body && !this.kept?.of };
    // Somebody else may have been faster, or this try has arrived: the room's day behind this page shows it.
    if (refusal.body || this.delivery.isUnsure) eventBus.emit('refreshMeetingData');
    this.toast(refusal.textOr(this.reasonOf(refusal)), 3);
  }
}
