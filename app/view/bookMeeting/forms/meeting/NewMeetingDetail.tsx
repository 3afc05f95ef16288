import { Image } from '@app/components/kit/Image';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RoomMap } from '../../RoomMap';
import { BookingDetail } from '../BookingDetail';
import { PersonViewComponent } from '../ParticipantGrid';
import { Block, InfoRow } from '../rows';
import type { SubmittedBooking } from './booking';
import { type BookingDetailForm, justBooked, type MeetingReply, shownOf } from './bookingDetailForm';
import { KnownSecrecy } from './bookingRows';
import { FreedHint } from './FreedHint';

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

/** One booking of a meeting room. */
export class NewMeetingDetail extends BookingDetail<BookingDetailParams, { isRevised: boolean }> {
  private asked: BookingDetailParams = this.props;
  private isNew = this.asked.fromScenes === 'submitDone' && !!this.asked.data;
  private code = this.isNew ? this.asked.data!.meetingCode : (this.asked.info?.id ?? '');
  private map = createRef<RoomMap>();
  /** The server's newest answer is on show. */
  private isComplete = this.isNew;
  private isBooker = this.isNew;
  state = { isRevised: false };

  private get isPast() {
    return !this.isNew && !serverTime(this.asked.info?.endTime).isAfter(dayjs());
  }

  private booking = this.loaded<BookingDetailForm, MeetingReply>({
    url: () => this.apis.getMeetingDetail,
    body: () => ({ code: this.code }),
    known: this.isNew ? justBooked(this.asked.data!) : undefined,
    read: (reply) => {
      if (!reply) return this.leaveNothing();
      this.isComplete = true;
      this.isBooker ||= reply.contactPersonID === globals.userInfo?.id;
      globals.meetingOrgCode = reply.meetingCompanyCode;
      return shownOf(reply);
    },
    failed: () => {
      this.isComplete = false;
      return undefined;
    },
    errorText: this.problemOf,
  });

  componentDidMount() {
    if (!this.isNew) this.booking.load();
  }

  private _onReviseMeetingDetail = () => {
    const shown = this.booking.data;
    if (!shown || !this.isComplete) return this.toast('当前数据尚不完整不能进行编辑！');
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
      refresh: () => this.life.isOver || this.setState({ isRevised: true }, this.booking.load),
    });
  };

  private _cancelMeeting = () =>
    this.askToCancel(this.apis.cancelMeeting, { code: this.code, isAppUse: 'true' });

  private renderBooking = (shown: BookingDetailForm) => {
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
              <TouchableOpacity
                role="button"
                hitSlop={10}
                style={{ marginLeft: 12 }}
                onPress={() => this.map.current?.show(pictures)}
              >
                <Text style={styles.buttonText}>位置图</Text>
              </TouchableOpacity>
            )}
          </InfoRow>
          <InfoRow title="会议主持" value={shown.meetingEmcee.name} showBorder />
          <InfoRow title="会议内容" value={shown.meetingContent} showBorder />
          <KnownSecrecy isSecret={shown.iskeepSecret} />
        </Block>
        <Block>
          <InfoRow title="联系人" value={shown.contacts} showBorder />
          <InfoRow title="联系电话" value={shown.contactsPhoneNum} isPhone />
        </Block>
        <FreedHint />
      </ScrollView>
    );
  };

  render() {
    const shown = this.booking.data;
    const { info, fromPush } = this.asked;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '预订详情',
          rightButton:
            this.isBooker && !this.isPast
              ? this.renderRightButton({ title: '取消会议', onPress: this._cancelMeeting })
              : undefined,
        })}
        {this.booking.render(this.renderBooking) ?? <View style={{ flex: 1 }} />}
        {shown &&
          !info?.formMessageScence &&
          !fromPush &&
          this.renderButtons(
            {
              title: '编辑会议',
              isFramed: true,
              isDisabled: this.isPast,
              onPress: this._onReviseMeetingDetail,
            },
            { title: '返回会议室列表', onPress: () => this.router.jumpPopTo('meeting') },
          )}
        <BottomSpace />
        <RoomMap ref={this.map} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Beside the booker's name; the time below it needs the whole line.
  stamp: { position: 'absolute', top: 1, right: 16, width: 54, height: 54, resizeMode: 'contain' },
  buttonText: { fontSize: 13, color: color.primary },
});
