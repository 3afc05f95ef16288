/*
 * Shows one booking for visitors, either handed over right after it was made or loaded by its
 * code. The booking holds only the codes of its supplies, so it is kept together with the supply
 * list in which their names are looked up. The sections turn this pair into lines and leave out
 * those with nothing to say. Events keep the page in step with others: it loads again on
 * refreshMeetingData until the booking is cancelled, and then reports the cancelling itself.
 */
import { type RecordLine, RecordView, section } from '@app/components/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { weekdayName } from '@app/services/tools/days';
import { ScrollView, View } from 'react-native';
import { BookingDetail } from '../BookingDetail';
import { PersonViewComponent } from '../ParticipantGrid';
import { ReceptionHint } from './ReceptionHint';
import { type Contact, codesOf, type ReceptionBooking, type SupplyItem } from './reception';

interface ReceptionDetailParams {
  /** The booking was made a moment ago. */
  data?: Omit<ReceptionBooking, 'contact'>;
  /**
   * Travels with `data`, so that names can be shown without asking the server; the contacts come
   * separately because `data` leaves them out.
   */
  supply?: readonly SupplyItem[];
  contact?: readonly Contact[];
  /**
   * Its id serves as the meeting code when there is no `data`.
   */
  info?: { id: string };
  /** Opened from a message or a notification. */
  promise?: boolean;
}

interface Shown {
  booking: ReceptionBooking;
  supply: readonly SupplyItem[];
}

/**
 * An unknown answer gives undefined, which hides its line, while false gives "否" and so stays
 * visible.
 */
const flag = (value?: boolean) => (value === undefined || value === null ? undefined : value ? '是' : '否');
/**
 * Splits the supplies over two lines: type "会议设备" belongs to the meeting, every other type to the
 * meal. The order of the codes is kept, and a code that the list does not know drops out.
 */
const namesOf = ({ booking, supply }: Shown, isOfMeeting: boolean) =>
  codesOf(booking.meetingSupplySpecialCodes)
    .flatMap((code) => supply.filter(({ value }) => value === code))
    .filter(({ typeName }) => (typeName === '会议设备') === isOfMeeting)
    .map(({ name }) => name)
    .join(' | ');

/** A line that is there only when there is something to say. */
const line = (label: string, value: (shown: Shown) => string | number | undefined): RecordLine<Shown> => ({
  label,
  kind: 'text',
  value,
  // Undefined, empty text and the number 0 all hide the line.
  isShown: (shown) => !!value(shown),
});

/**
 * The section passes on the whole pair, not just the booking, because namesOf needs the supply
 * list as well.
 */
const sections = [
  section<Shown, Shown>(undefined, (shown) => shown, [
    line(
      '申请日期',
      ({ booking: { meetingDate } }) => meetingDate && `${meetingDate} ${weekdayName(meetingDate)}`,
    ),
    line('申请时间', ({ booking: { startTime, endTime } }) =>
      startTime && endTime ? `${startTime}~${endTime}` : undefined,
    ),
    line('会议室', ({ booking }) => booking.meetingRoomName),
    line('来访单位', ({ booking }) => booking.visitingUnit),
    line('主要领导(我方/他方)', ({ booking }) => booking.leaders),
    line('来访事由', ({ booking }) => booking.visitingReason),
    line('大致安排', ({ booking }) => booking.arrange),
    line('参会人数', ({ booking }) => booking.meetingNumber),
    line('会议设备/物品', (shown) => namesOf(shown, true)),
    line('特殊要求', ({ booking }) => booking.specialRequire),
    line('是否用餐', ({ booking }) => flag(booking.isDiner)),
    line('用餐人数', ({ booking }) => booking.dinerNumber),
    line('用餐设备/物品', (shown) => namesOf(shown, false)),
    line('是否娱乐', ({ booking }) => flag(booking.isEnterTainment)),
    line('预订人', ({ booking }) => booking.bookPeople),
    line('联系方式', ({ booking }) => booking.bookPeoplePhone),
  ]),
];

/** The server sends the contacts as two texts. */
function withContacts({
  contact,
  contactName,
  ...booking
}: Omit<ReceptionBooking, 'contact'> & { contact?: string; contactName?: string }): ReceptionBooking {
  // Names and codes belong together by position only. Two codes with the single name "A" give "A"
  // for the first and an empty name for the second. Both texts are taken out of the rest, so the
  // list replaces the raw `contact`.
  const names = (contactName ?? '').split(',');
  return {
    ...booking,
    contact: codesOf(contact).map((id, at) => ({ id, displayName: names[at] ?? '' })),
  };
}

/** One booking of a room for visitors. */
export class EMeetingDetail extends BookingDetail<ReceptionDetailParams> {
  private asked: ReceptionDetailParams = this.props;
  private code = this.asked.data?.meetingCode ?? this.asked.info?.id;
  /**
   * Once true, it stays true and stops the reloading in componentDidMount.
   */
  private isCancelled = false;

  private booking = this.loaded<Shown>({
    from: async () => {
      // The supplies come first, and a failure here means the booking is not asked for. A Refusal
      // gets a text of its own but keeps its body; any other problem is thrown on unchanged.
      const supply = await ask<SupplyItem[]>({ url: this.apis.GetMeetingSupply }).catch((problem) => {
        throw problem instanceof Refusal ? new Refusal('获取所有设备类型失败', problem.body) : problem;
      });
      const booking = await ask<Parameters<typeof withContacts>[0]>({
        url: this.apis.getSpecialMeetingMessage,
        body: { MeetingCode: this.code },
      });
      // An empty reply is passed on as it is, so that `read` meets it and calls leaveNothing.
      // Missing supplies become an empty list, which merely hides the two supply lines.
      return booking && { booking: withContacts(booking), supply: supply ?? [] };
    },
    known: this.asked.data && {
      booking: { ...this.asked.data, contact: this.asked.contact },
      supply: this.asked.supply ?? [],
    },
    read: (shown) => shown ?? this.leaveNothing(),
    errorText: this.problemOf,
  });

  componentDidMount() {
    // Listens in both cases: a page opened with `data` skips the first load but still reloads when
    // a change is announced.
    this.hear('refreshMeetingData', () => this.isCancelled || this.booking.load());
    if (!this.asked.data) this.booking.load();
  }

  /**
   * The flag has to be set before anything is announced, or a refreshMeetingData event would load
   * a booking that has just been cancelled.
   */
  protected tellOfCancelling() {
    // This page is about to close and asks no more.
    this.isCancelled = true;
    super.tellOfCancelling();
    eventBus.emit('refreshMeetingRemindListData');
  }

  private cancel = () => this.askToCancel(this.apis.deleteSpecialMeeting, { MeetingCode: this.code });

  /**
   * Opened from a message, the page gives its creator the edit button alone and others no footer.
   * Opened otherwise, it has both buttons, with the edit button framed.
   */
  private renderFooter({ booking }: Shown, isCreator: boolean) {
    const { promise } = this.asked;
    if (promise && !isCreator) return null;
    const edit = () => this.router.jumpToPage('newMeetingEditPro', { data: booking });
    const back = () => {
      eventBus.emit('refreshMeetingData');
      this.router.jumpPopTo('meeting');
    };
    return this.renderButtons(
      { title: '编辑会议', isFramed: !promise, onPress: edit },
      ...(promise ? [] : [{ title: '返回会议室列表', onPress: back }]),
    );
  }

  render() {
    const shown = this.booking.data;
    // Until a booking is there nobody counts as its creator, so the button for cancelling does not
    // appear early.
    const isCreator = !!shown && shown.booking.creatorCode === globals.userInfo?.id;
    // Renames id and displayName to the code and name that the grid is given. Without contacts the
    // list is empty and the grid is left out.
    const contacts =
      shown?.booking.contact?.map(({ id, displayName }) => ({ code: id, name: displayName })) ?? [];
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '预订详情',
          rightButton: isCreator && this.renderRightButton({ title: '取消会议', onPress: this.cancel }),
        })}
        {this.booking.render((shown) => (
          <>
            <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
              {contacts.length > 0 && <PersonViewComponent data={contacts} />}
              <View style={{ marginTop: 10 }}>
                <RecordView data={shown} sections={sections} />
              </View>
              <ReceptionHint />
            </ScrollView>
            {this.renderFooter(shown, isCreator)}
          </>
        ))}
        {this.renderLoading()}
      </View>
    );
  }
}
