/*
 * Collects what a user enters for one room booking and sends it, as a new booking or as a change;
 * a `code` in the props makes it a change. The room and the time are fixed by the props, the rest
 * comes from the rows and lives in the state that BookingForm keeps. send joins both into one
 * request body and hands back the step that follows success: a change pops the page and calls
 * refresh, a new booking gives way to its detail page.
 */
import { globals } from '@app/services/globals';
import type { PersonEntry, SelectChoose } from '@app/services/personSelection';
import type { Refusal } from '@app/services/request/ask';
import { nameOf } from '@app/services/tools/plainName';
import type { ReactNode } from 'react';
import { BookingForm } from '../BookingForm';
import {
  attendeeOf,
  type BookingValues,
  bookedTime,
  fullTime,
  newBooking,
  phoneOf,
  type SubmittedBooking,
  shortDate,
} from './booking';
import { bookingRows } from './bookingRows';
import { FreedHint } from './FreedHint';

interface BookingFormParams {
  meetingRoomCode: string;
  meetRoomName: string;
  /** "HH:mm" */
  startTime: string;
  endTime: string;
  /** With a blank behind it. */
  weekday?: string;
  /** Of a new booking: its day, the unit of the room, and the way back to the room's day. */
  dateNow?: Date;
  orgCode?: string;
  setDateLate?: (date: Date) => void;
  /** Of a change. */
  code?: string;
  formData?: BookingValues;
  meetingDate?: string;
  refresh?: () => void;
  selectChoose?: SelectChoose;
}

/** Books a room for a time that was chosen, or changes such a booking. */
export class NewMeetingEdit extends BookingForm<BookingFormParams, BookingValues> {
  /**
   * Stands first because the fields below read it while the instance is built, and class fields
   * are set in the order they are written.
   */
  private asked: BookingFormParams = this.props;
  /**
   * A change brings its own date. Without meetingDate and dateNow, dayjs takes undefined as now,
   * so the day is today.
   */
  private date = this.asked.meetingDate ?? shortDate(this.asked.dateNow);
  state = this.begin(this.asked.formData ?? newBooking());
  protected kept = { as: 'roomBookingForm', of: this.asked.code };
  protected sending = { text: this.asked.code ? '修改' : '预订' };
  protected reasonOf = ({ body }: Refusal) => (body ? '提交失败' : '提交失败,请重试');

  protected rows = () => {
    const { weekday = '', startTime, endTime, meetRoomName } = this.asked;
    return bookingRows(bookedTime(weekday, this.date, startTime, endTime), meetRoomName, this.pickAttendees);
  };

  private pickAttendees = (now: PersonEntry[], set: (attendees: PersonEntry[]) => void) =>
    this.utils.selectUsers({ currentSelection: now, multipleSelection: true } as never, (persons) => {
      // A missing answer leaves the attendees as they were, while an empty list passes and clears
      // them.
      if (persons && !this.life.isOver) set((persons as PersonEntry[]).map(attendeeOf));
    });

  /**
   * The texts compared here equal the attendee label and the placeholders built in bookingRows. An
   * empty choice clears the attendees but leaves the moderator and the service person, since `one`
   * is then undefined.
   */
  protected takeChoice({ fromInputName, choosenData }: SelectChoose) {
    const persons = choosenData ?? [];
    const [first] = persons;
    const one = first && { name: nameOf(first), code: first.id || first.code || '' };
    if (fromInputName === '选择参会人员') this.enter({ attendee: persons.map(attendeeOf) });
    else if (one && fromInputName === '请选择主持人') this.enter({ meetingEmcee: one });
    else if (one && fromInputName === '请选择服务人员') this.enter({ meetingService: one });
  }

  protected async send(values: BookingValues) {
    const { code, meetingRoomCode, meetRoomName, startTime, endTime, orgCode } = this.asked;
    const { id: contactPersonID, mp } = globals.userInfo ?? {};
    // "2024-3-5" and "09:00" give "2024-3-5 09:00:00"; a time that already has its date is longer
    // than 5 characters and only gets ":00".
    const start = fullTime(this.date, startTime);
    // A function of the id, so that book can supply the id while all other fields stay the same.
    const bodyOf = (id?: string) => ({
      id,
      subject: values.meetingName,
      startTime: start,
      endTime: fullTime(this.date, endTime),
      meetingRoomLocationCode: meetingRoomCode,
      meetingRoomLocation: meetRoomName,
      moderatorID: values.meetingEmcee.code,
      serverCode: values.meetingService.code,
      meetingMenCodeList: values.attendee.map((person) => person.code).join(';'),
      meetingTopic: values.meetingContent,
      iskeepSecret: values.iskeepSecret,
      contactPersonID,
      contactPersonPhoneCode: phoneOf(mp),
      meetingSupplyTypesList: '',
      supplyRemark: '',
      meetingsRemindWayList: '1;2',
      meetingCompanyCode: code ? undefined : orgCode,
      nCCompanyCode: '1',
      costCenterCode: '1',
    });
    const meetingCode = await this.book(this.apis.submitData, bodyOf, { code, room: meetRoomName, start });
    return () => this.booked(values, meetingCode);
  }

  private booked(values: BookingValues, meetingCode: string) {
    const { code, refresh, setDateLate, dateNow, weekday = '' } = this.asked;
    const { meetingRoomCode, meetRoomName, startTime, endTime } = this.asked;
    if (code) {
      this.router.jumpPop();
      return refresh?.();
    }
    // justBooked takes meetingDate apart at the blank and the "~", so both separators must stay as
    // they are.
    const data: SubmittedBooking = {
      ...values,
      meetingCode,
      meetingDate: `${this.date} ${startTime}~${endTime}`,
      meetingRoom: { name: meetRoomName, code: meetingRoomCode },
      weekday,
    };
    if (dateNow) setDateLate?.(dateNow);
    this.router.replace('newMeetingDetail', { fromScenes: 'submitDone', data });
  }

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <FreedHint />
    </>
  );
}
