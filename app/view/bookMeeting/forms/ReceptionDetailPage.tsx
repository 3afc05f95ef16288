import { BasePage } from '@app/components/base';
import { type RecordLine, RecordView, section } from '@app/components/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { appStyles } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { tellOfBookings } from '../events';
import { weekdayName } from '../records';
import { PersonViewComponent } from './ParticipantGrid';
import { ReceptionHint } from './ReceptionHint';
import { type Contact, codesOf, type ReceptionBooking, type SupplyItem } from './reception';

interface ReceptionDetailParams {
  /** The booking was made a moment ago. */
  data?: ReceptionBooking;
  supply?: SupplyItem[];
  contact?: Contact[];
  info?: { id: string };
  /** Opened from a message or a notification. */
  promise?: boolean;
}

interface Shown {
  booking: ReceptionBooking;
  supply: readonly SupplyItem[];
}

const flag = (value?: boolean) => (value === undefined || value === null ? undefined : value ? '是' : '否');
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
  isShown: (shown) => !!value(shown),
});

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
  const names = (contactName ?? '').split(',');
  return {
    ...booking,
    contact: codesOf(contact).map((id, at) => ({ id, displayName: names[at] ?? '' })),
  };
}

/** One booking of a room for visitors. */
export class ReceptionDetailPage extends BasePage<'bookMeeting', ReceptionDetailParams, { shown?: Shown }> {
  private asked: ReceptionDetailParams = this.props;
  private code = this.asked.data?.meetingCode ?? this.asked.info?.id;
  private isCancelled = false;
  state: { shown?: Shown } = this.asked.data
    ? {
        shown: {
          booking: { ...this.asked.data, contact: this.asked.contact },
          supply: this.asked.supply ?? [],
        },
      }
    : {};

  componentDidMount() {
    this.hear('refreshMeetingData', () => this.isCancelled || this.load());
    if (!this.asked.data) this.load();
  }

  private load() {
    this.fetch<SupplyItem[]>({
      url: this.apis.GetMeetingSupply,
      loading: true,
      take: (supply) => this.loadBooking(supply ?? []),
      failed: () => this.toast('获取所有设备类型失败'),
    });
  }

  private loadBooking(supply: readonly SupplyItem[]) {
    this.fetch<Parameters<typeof withContacts>[0] | null>({
      url: this.apis.getSpecialMeetingMessage,
      body: { MeetingCode: this.code },
      loading: true,
      take: (booking) => {
        if (booking) return this.setState({ shown: { booking: withContacts(booking), supply } });
        this.toast('没有获取到预定信息');
        this.router.jumpPop();
      },
      failed: (text, { isTold, body }) =>
        this.toast(isTold ? text : body ? '获取详情失败' : '获取详情失败，请稍后再试'),
    });
  }

  /** The lists below show what the server has of it; this page is about to close and asks no more. */
  private leaveToLists = () => {
    this.isCancelled = true;
    tellOfBookings();
    eventBus.emit('refreshMeetingRemindListData');
  };

  private askToCancel = () =>
    this.renderDialog({
      title: '温馨提示',
      content: '确定取消此会议么？',
      cancel: '取消',
      confirm: '确定',
      confirmFun: () =>
        void this.submit({
          url: this.apis.deleteSpecialMeeting,
          by: 'get',
          body: { MeetingCode: this.code },
          accepted: this.leaveToLists,
          done: () => this.router.jumpPop(),
          failed: (text, { isTold }) => {
            this.toast(isTold ? text : '取消会议失败,请稍后再试');
            if (!isTold) return;
            this.leaveToLists();
            this.router.jumpPop();
          },
        }),
    });

  private renderFooter({ booking }: Shown, isCreator: boolean) {
    const { color, cssSize } = appStyles;
    const { promise } = this.asked;
    if (promise && !isCreator) return null;
    const edit = () => this.router.jumpToPage('newMeetingEditPro', { data: booking });
    const back = () => {
      eventBus.emit('refreshMeetingData');
      this.router.jumpPopTo('meeting');
    };
    const button = (text: string, isFilled: boolean, onPress: () => void) => (
      <TouchableOpacity
        role="button"
        style={[
          styles.button,
          { borderColor: color.primary },
          isFilled && { backgroundColor: color.primary },
        ]}
        onPress={onPress}
      >
        <Text style={{ fontSize: 15, color: isFilled ? color.textPureWhite : color.primary }}>{text}</Text>
      </TouchableOpacity>
    );
    return (
      <View
        style={[
          styles.footer,
          {
            backgroundColor: color.container,
            borderTopWidth: cssSize.minSize,
            borderTopColor: color.divider,
          },
        ]}
      >
        {button('编辑会议', !!promise, edit)}
        {!promise && button('返回会议室列表', true, back)}
      </View>
    );
  }

  render() {
    const { shown } = this.state;
    const isCreator = !!shown && shown.booking.creatorCode === globals.userInfo?.id;
    const contacts =
      shown?.booking.contact?.map(({ id, displayName }) => ({ code: id, name: displayName })) ?? [];
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '预订详情',
          rightButton: isCreator && this.renderRightButton({ title: '取消会议', onPress: this.askToCancel }),
        })}
        {shown && (
          <>
            <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
              {contacts.length > 0 && <PersonViewComponent data={contacts} />}
              <View style={styles.record}>
                <RecordView data={shown} sections={sections} />
              </View>
              <ReceptionHint />
            </ScrollView>
            {this.renderFooter(shown, isCreator)}
          </>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  record: { marginTop: 10 },
  footer: { padding: 12, flexDirection: 'row', gap: 12 },
  button: {
    flex: 1,
    height: 42,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
