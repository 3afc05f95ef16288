import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { appStyles } from '@app/services/theme';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { tellOfBookings } from '../events';
import { RoomMap } from '../RoomMap';
import { freedHint, isFreedAgain } from './BookingFormPage';
import { type BookingValues, phoneOf, type SubmittedBooking, shortDate, timeRange } from './booking';
import { PersonViewComponent } from './ParticipantGrid';
import { Block, InfoRow, IskeepSecret } from './rows';

interface BookingDetailParams {
  /** "submitDone": the booking was made a moment ago, and `data` is all of it. */
  fromScenes?: string;
  data?: SubmittedBooking;
  /** What a list, a message or a notification knows of it. */
  info?: {
    id: string;
    subject?: string;
    startTime?: string;
    endTime?: string;
    meetingRoom?: string;
    meetingRoomMapLoadUrl?: string[];
    formMessageScence?: boolean;
  };
  fromPush?: boolean;
}

interface MeetingReply {
  creator?: { DisplayName?: string };
  startTime: string;
  endTime: string;
  meetingRoomLocation?: string;
  meetingRoomLocationCode?: string;
  subject?: string;
  moderatorName?: string;
  moderatorCode?: string;
  meetingTopics?: Array<{ cnName?: string }>;
  contactPersonName?: string;
  contactPersonPhoneCode?: string;
  contactPersonID?: string;
  meetingMen?: Array<{ attendeeName: string; attendeeCode: string }> | null;
  serverName?: string;
  serverCode?: string;
  iskeepSecret?: boolean | number | null;
  meetingCompanyCode?: string;
}

interface Shown extends BookingValues {
  createUser: string;
  time: string;
  weekday: string;
  /** What a change of the booking begins from. */
  date: string;
  startTime: string;
  endTime: string;
  meetingRoom: { name: string; code: string };
  contacts: string;
  contactsPhoneNum: string;
}

interface State {
  shown?: Shown;
  isBooker: boolean;
  /** The server's newest answer is on show. */
  isComplete: boolean;
  isRevised: boolean;
}

const person = (name = '', code = '') => ({ name, code });
const isSecret = (value: unknown) =>
  value === null || value === undefined ? undefined : Number(value) === 1;

function shownOf(reply: MeetingReply): Shown {
  const { startTime, endTime } = reply;
  const { weekday, text } = timeRange(startTime, endTime);
  const [from, to] = [dayjs(startTime), dayjs(endTime)];
  const form = from.isSame(to, 'day') ? 'HH:mm' : 'YYYY-MM-DD HH:mm';
  return {
    createUser: reply.creator?.DisplayName ?? '',
    time: text,
    weekday,
    date: shortDate(startTime),
    startTime: from.format(form),
    endTime: to.format(form),
    meetingRoom: person(reply.meetingRoomLocation, reply.meetingRoomLocationCode),
    meetingName: reply.subject ?? '',
    meetingEmcee: person(reply.moderatorName, reply.moderatorCode),
    meetingService: person(reply.serverName, reply.serverCode),
    meetingContent: reply.meetingTopics?.[0]?.cnName ?? '',
    attendee: (reply.meetingMen ?? []).map(({ attendeeName, attendeeCode }) =>
      person(attendeeName, attendeeCode),
    ),
    iskeepSecret: isSecret(reply.iskeepSecret),
    contacts: reply.contactPersonName ?? '',
    contactsPhoneNum: reply.contactPersonPhoneCode ?? '',
  };
}

function justBooked({
  meetingDate,
  weekday,
  meetingRoom,
  meetingCode: _,
  ...values
}: SubmittedBooking): Shown {
  const { displayName = '', mp } = globals.userInfo ?? {};
  const [date, range = ''] = meetingDate.split(' ');
  const [startTime, endTime = ''] = range.split('~');
  return {
    ...values,
    createUser: displayName,
    time: meetingDate,
    weekday,
    date,
    startTime,
    endTime,
    meetingRoom,
    contacts: displayName,
    contactsPhoneNum: phoneOf(mp),
  };
}

/** One booking of a meeting room. */
export class BookingDetailPage extends BasePage<'bookMeeting', BookingDetailParams, State> {
  private asked: BookingDetailParams = this.props;
  private isNew = this.asked.fromScenes === 'submitDone' && !!this.asked.data;
  private code = this.isNew ? this.asked.data!.meetingCode : (this.asked.info?.id ?? '');
  private isPast = !this.isNew && !dayjs(this.asked.info?.endTime ?? '').isAfter(dayjs());
  private map = createRef<RoomMap>();
  state: State = {
    shown: this.isNew ? justBooked(this.asked.data!) : undefined,
    isBooker: this.isNew,
    isComplete: this.isNew,
    isRevised: false,
  };

  componentDidMount() {
    if (!this.isNew) this.load();
  }

  private load = () =>
    this.fetch<MeetingReply | null>({
      url: this.apis.getMeetingDetail,
      body: { code: this.code },
      loading: true,
      take: (reply) => {
        if (!reply) {
          this.toast('没有获取到预定信息');
          return this.router.jumpPop();
        }
        globals.meetingOrgCode = reply.meetingCompanyCode;
        this.setState(({ isBooker }) => ({
          shown: shownOf(reply),
          isComplete: true,
          isBooker: isBooker || reply.contactPersonID === globals.userInfo?.id,
        }));
      },
      failed: (text, { isTold, body }) => {
        this.setState({ isComplete: false });
        this.toast(isTold ? text : body ? '获取详情失败' : '获取详情失败，请稍后再试');
      },
    });

  private edit = () => {
    const { shown, isComplete } = this.state;
    if (!shown || !isComplete) return this.toast('当前数据尚不完整不能进行编辑！');
    if (this.isPast) return;
    const { meetingName, meetingEmcee, meetingService, meetingContent, attendee, iskeepSecret } = shown;
    this.router.jumpToPage('newMeetingEdit', {
      code: this.code,
      formData: { meetingName, meetingEmcee, meetingService, meetingContent, attendee, iskeepSecret },
      meetingRoomCode: shown.meetingRoom.code,
      meetRoomName: shown.meetingRoom.name,
      weekday: shown.weekday,
      meetingDate: shown.date,
      startTime: shown.startTime,
      endTime: shown.endTime,
      refresh: () => this.life.isOver || this.setState({ isRevised: true }, this.load),
    });
  };

  private askToCancel = () =>
    this.renderDialog({
      title: '温馨提示',
      content: '确定取消此会议么？',
      cancel: '取消',
      confirm: '确定',
      confirmFun: () =>
        void this.submit({
          url: this.apis.cancelMeeting,
          by: 'get',
          body: { code: this.code, isAppUse: 'true' },
          accepted: tellOfBookings,
          done: () => this.router.jumpPop(),
          failed: (text, { isTold }) => {
            this.toast(isTold ? text : '取消会议失败,请稍后再试');
            if (!isTold) return;
            // Somebody else was faster: the lists below show what the server has of it.
            tellOfBookings();
            this.router.jumpPop();
          },
        }),
    });

  private renderButtons() {
    const { color, cssSize } = appStyles;
    const own = this.isPast ? color.textSecondary : color.primary;
    return (
      <View
        style={[
          styles.buttons,
          {
            backgroundColor: color.container,
            borderTopWidth: cssSize.minSize,
            borderTopColor: color.divider,
          },
        ]}
      >
        <TouchableOpacity
          role="button"
          aria-disabled={this.isPast}
          style={[styles.button, { borderColor: this.isPast ? color.divider : own }]}
          onPress={this.edit}
        >
          <Text style={{ fontSize: 15, color: own }}>编辑会议</Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          style={[styles.button, { borderColor: color.primary, backgroundColor: color.primary }]}
          onPress={() => this.router.jumpPopTo('meeting')}
        >
          <Text style={{ fontSize: 15, color: color.textPureWhite }}>返回会议室列表</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderBooking(shown: Shown) {
    const { color } = appStyles;
    const pictures = (this.asked.info?.meetingRoomMapLoadUrl ?? []).map((url) => ({ url }));
    const participants = shown.attendee.map(({ name = '', code = '' }) => ({ name, code }));
    return (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
        {participants.length > 0 && <PersonViewComponent data={participants} />}
        <Block>
          <InfoRow title="创建人" value={shown.createUser} showBorder />
          <InfoRow title="会议时间" value={`${shown.weekday}${shown.time}`} showBorder />
          <InfoRow title="会议室" value={shown.meetingRoom.name} />
          {this.isNew && !this.state.isRevised && (
            <Image source={this.Images.RMR_predetermineDone.source} style={styles.stamp} />
          )}
        </Block>
        <Block>
          <InfoRow title="会议名称" value={shown.meetingName} showBorder>
            {pictures.length > 0 && (
              <TouchableOpacity role="button" hitSlop={10} onPress={() => this.map.current?.show(pictures)}>
                <Text style={{ fontSize: 13, color: color.primary }}>位置图</Text>
              </TouchableOpacity>
            )}
          </InfoRow>
          <InfoRow title="会议主持" value={shown.meetingEmcee.name} showBorder />
          <InfoRow title="会议内容" value={shown.meetingContent} showBorder />
          <IskeepSecret value={shown.iskeepSecret} />
        </Block>
        <Block>
          <InfoRow title="联系人" value={shown.contacts} showBorder />
          <InfoRow title="联系电话" value={shown.contactsPhoneNum} isPhone />
        </Block>
        {isFreedAgain() && <Text style={[styles.freed, { color: color.textSecondary }]}>{freedHint}</Text>}
      </ScrollView>
    );
  }

  render() {
    const { shown, isBooker } = this.state;
    const { info, fromPush } = this.asked;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '预订详情',
          rightButton:
            isBooker && !this.isPast
              ? this.renderRightButton({ title: '取消会议', onPress: this.askToCancel })
              : undefined,
        })}
        {shown ? this.renderBooking(shown) : <View style={{ flex: 1 }} />}
        {shown && !info?.formMessageScence && !fromPush && this.renderButtons()}
        <RoomMap ref={this.map} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  stamp: { position: 'absolute', top: 8, right: 16, width: 76, height: 76, resizeMode: 'contain' },
  freed: { marginTop: 16, paddingHorizontal: 24, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  buttons: { padding: 12, flexDirection: 'row', gap: 12 },
  button: {
    flex: 1,
    height: 42,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
