/*
 * Runs the form for receiving visitors, for a new booking or, when `data` is given, for a change.
 * roomOf first settles room, day and time, which the form does not alter afterwards. The supplies
 * are fetched on mount and kept as known data, from which the rows, the meal rule and the request
 * body all read. After success a new booking is replaced by its detail page, which gets everything
 * it shows handed over.
 */
import type { PersonEntry, SelectChoose } from '@app/services/personSelection';
import { dateText, today } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { BookingForm } from '../BookingForm';
import { ReceptionHint } from './ReceptionHint';
import {
  contactOf,
  type ReceptionBooking,
  type ReceptionValues,
  receptionBody,
  receptionValues,
  type SupplyItem,
  withoutMeal,
} from './reception';
import { receptionRows } from './receptionRows';

interface ReceptionFormParams {
  /** Handed over by its openers; the page does without. */
  meetRoomData?: object;
  orgCode?: string;
  meetingRoomCode?: string;
  meetRoomName?: string;
  startTime?: string;
  endTime?: string;
  dateNow?: Date;
  setDateLate?: (date: Date) => void;
  /** Of a change. */
  data?: ReceptionBooking;
  selectChoose?: SelectChoose;
}

/**
 * A change takes room and time wholly from the stored booking and ignores the other props. Only
 * then is there a meetingCode, and its absence marks a new booking.
 */
function roomOf({ data, dateNow, ...asked }: ReceptionFormParams) {
  const { meetingRoomCode = '', meetRoomName = '', startTime = '', endTime = '' } = asked;
  if (data) {
    return {
      meetingRoomCode: data.meetingRoomCode,
      meetingRoomName: data.meetingRoomName,
      meetingDate: data.meetingDate,
      startTime: data.startTime,
      endTime: data.endTime,
      meetingCode: data.meetingCode,
    };
  }
  // Without a chosen day the booking is for today.
  const meetingDate = dateNow ? dateText(dateNow) : today();
  return { meetingRoomCode, meetingRoomName: meetRoomName, meetingDate, startTime, endTime };
}

/** Books a room for visitors, with their meal and what else they need. */
export class NewMeetingEditPro extends BookingForm<
  ReceptionFormParams,
  ReceptionValues,
  { supply: SupplyItem[] }
> {
  private asked: ReceptionFormParams = this.props;
  /**
   * Must follow `asked` and precede `kept`, since each of these initialisers reads the one before.
   */
  private room = roomOf(this.asked);
  state = this.begin(receptionValues(this.asked.data));
  protected kept = { as: 'receptionForm', of: this.room.meetingCode };
  protected sending = { text: this.asked.data ? '修改' : '预订' };
  protected reasonOf = () => '提交失败！';

  componentDidMount() {
    this.fetch<SupplyItem[]>({
      url: this.apis.GetMeetingSupply,
      loading: true,
      // The default covers a reply without a list. If the request fails nothing is stored, and the
      // rows and send fall back to an empty list.
      take: (supply = []) => this.know({ supply }),
      failed: () => this.toast('获取所有设备类型失败'),
    });
  }

  protected rows = ({ supply = [] }: { supply?: SupplyItem[] }) =>
    receptionRows(this.room, supply, this.pickContacts);

  /**
   * An empty answer changes nothing, so closing the picker without a choice keeps the present
   * contact.
   */
  private pickContacts = (_: unknown, set: (contacts: ReceptionValues['contactsSelect']) => void) =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, (persons) => {
      if (persons?.length && !this.life.isOver) set((persons as PersonEntry[]).map(contactOf));
    });

  /**
   * Unlike the picker above, a choice without persons empties the contacts.
   */
  protected takeChoice = ({ choosenData }: SelectChoose) =>
    this.enter({ contactsSelect: (choosenData ?? []).map(contactOf) });

  /**
   * Compares with false exactly: isDiner is undefined when the entered values do not include it,
   * and the meal must then stay.
   */
  protected entered({ isDiner }: Partial<ReceptionValues>) {
    if (isDiner === false) return withoutMeal(this.values, this.state.known.supply);
  }

  protected async send(values: ReceptionValues) {
    const { data: changed, dateNow, setDateLate } = this.asked;
    const { supply = [] } = this.state.known;
    // Built once and used twice, for the request and for the detail page, so both tell the same
    // booking. Only the meetingCode differs: bodyOf puts in the one it is given, the detail page
    // gets the one that book returns.
    const body = receptionBody(values, this.room, supply);
    const { meetingRoomName: room = '', meetingDate, startTime, meetingCode: code } = this.room;
    const bodyOf = (own?: string) => ({ ...body, meetingCode: own });
    const start = `${meetingDate} ${startTime}`;
    const meetingCode = await this.book(this.apis.submitMeetingPro, bodyOf, { code, room, start });
    // A change hands back no step of its own; the detail page and the day of the room concern new
    // bookings only.
    if (changed) return;
    return () => {
      if (dateNow) setDateLate?.(dateNow);
      this.router.replace('eMeetingDetail', {
        data: { ...body, meetingCode },
        supply,
        contact: values.contactsSelect,
        moduleName: 'bookMeeting',
      });
    };
  }

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <ReceptionHint />
    </>
  );
}
