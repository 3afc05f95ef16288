import { type FormField, FormRows, trimmed } from '@app/components/form';
import type { Kept } from '@app/components/form/KeptEntries';
import { type NamedPerson, PersonCheckInput } from '@app/components/personCheck/PersonCheckInput';
import { SendButton } from '@app/components/widgets/SendButton';
import { globals } from '@app/services/globals';
import type { PersonEntry, SelectChoose } from '@app/services/personSelection';
import { draftOf } from '@app/services/storage/draft';
import { ScrollView, View } from 'react-native';
import { BookingForm } from '../BookingForm';
import { Block, InfoRow, IskeepSecret, RowLine } from '../rows';
import { AttendeeChips } from './AttendeeChips';
import {
  attendeeOf,
  type BookingValues,
  bookedTime,
  fullTime,
  phoneOf,
  problemOfBooking,
  type SubmittedBooking,
  shortDate,
} from './booking';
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
  /** The answer of a person picker. */
  selectChoose?: SelectChoose;
}

const texts: FormField<BookingValues>[] = [
  { key: 'meetingName', label: '会议名称', placeholder: '请填写会议名称', maxLength: 200 },
];
const content: FormField<BookingValues>[] = [
  { key: 'meetingContent', kind: 'long', label: '会议内容', placeholder: '请输入会议内容', maxLength: 200 },
];

const newBooking = (): BookingValues => {
  const { displayName: name = '', id: code = '' } = globals.userInfo ?? {};
  const self = { name, code };
  return { meetingName: '', meetingEmcee: self, meetingService: self, attendee: [], meetingContent: '' };
};

/** Books a room for a time that was chosen, or changes such a booking. */
export class NewMeetingEdit extends BookingForm<BookingFormParams, BookingValues, BookingValues> {
  private asked: BookingFormParams = this.props;
  state: BookingValues = { ...(this.asked.formData ?? newBooking()) };
  private date = this.asked.meetingDate ?? shortDate(this.asked.dateNow);
  protected draft = draftOf<Kept<BookingValues>>('roomBookingForm');

  componentDidUpdate(before: BookingFormParams) {
    const { selectChoose } = this.props as BookingFormParams;
    const persons = selectChoose?.choosenData;
    if (!persons || selectChoose === before.selectChoose) return;
    const [first] = persons;
    const one = first && { name: first.displayName || first.name || '', code: first.id || first.code || '' };
    if (selectChoose.fromInputName === '选择参会人员') this.setState({ attendee: persons.map(attendeeOf) });
    else if (one && selectChoose.fromInputName === '请选择主持人') this.setState({ meetingEmcee: one });
    else if (one && selectChoose.fromInputName === '请选择服务人员') this.setState({ meetingService: one });
  }

  private change = (key: keyof BookingValues, value: unknown) =>
    this.setState({ [key]: value } as unknown as BookingValues);

  private pickAttendees = () => {
    const request = { currentSelection: [...this.state.attendee], multipleSelection: true };
    this.utils.selectUsers(request as never, (persons) => {
      if (persons && !this.life.isOver) {
        this.setState({ attendee: (persons as PersonEntry[]).map(attendeeOf) });
      }
    });
  };

  private send = () => {
    const values = trimmed([...texts, ...content], this.state);
    const problem = problemOfBooking(values);
    if (problem) return this.toast(problem);
    const { code, meetingRoomCode, meetRoomName, startTime, endTime, orgCode } = this.asked;
    const { id, mp } = globals.userInfo ?? {};
    return this.book({
      url: this.apis.submitData,
      body: {
        id: code,
        subject: values.meetingName,
        startTime: fullTime(this.date, startTime),
        endTime: fullTime(this.date, endTime),
        meetingRoomLocationCode: meetingRoomCode,
        meetingRoomLocation: meetRoomName,
        moderatorID: values.meetingEmcee.code,
        serverCode: values.meetingService.code,
        meetingMenCodeList: values.attendee.map((person) => person.code).join(';'),
        meetingTopic: values.meetingContent,
        iskeepSecret: values.iskeepSecret,
        contactPersonID: id,
        contactPersonPhoneCode: phoneOf(mp),
        meetingSupplyTypesList: '',
        supplyRemark: '',
        meetingsRemindWayList: '1;2',
        meetingCompanyCode: code ? undefined : orgCode,
        nCCompanyCode: '1',
        costCenterCode: '1',
      },
      done: (meetingCode) => this.booked(meetingCode),
      failure: ({ body }) => (body ? '提交失败' : '提交失败,请重试'),
    });
  };

  private booked(meetingCode = '') {
    const { code, refresh, setDateLate, dateNow, weekday = '' } = this.asked;
    const { meetingRoomCode, meetRoomName, startTime, endTime } = this.asked;
    if (code) {
      this.router.jumpPop();
      return refresh?.();
    }
    const data: SubmittedBooking = {
      ...this.state,
      meetingCode,
      meetingDate: `${this.date} ${startTime}~${endTime}`,
      meetingRoom: { name: meetRoomName, code: meetingRoomCode },
      weekday,
    };
    if (dateNow) setDateLate?.(dateNow);
    this.router.replace('newMeetingDetail', { fromScenes: 'submitDone', data });
  }

  render() {
    const values = this.state;
    const { weekday = '', startTime, endTime, meetRoomName, code } = this.asked;
    const person = (key: 'meetingEmcee' | 'meetingService') => (value: NamedPerson) =>
      this.change(key, value);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '会议预订' })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <Block>
            <InfoRow title="会议时间" value={bookedTime(weekday, this.date, startTime, endTime)} showBorder />
            <InfoRow title="会议室" value={meetRoomName} />
          </Block>
          <Block isAbove>
            <FormRows fields={texts} values={values} onChange={this.change} />
            <RowLine />
            <PersonCheckInput
              title="主持人"
              placeholder="请选择主持人"
              value={values.meetingEmcee}
              onChange={person('meetingEmcee')}
            />
            <PersonCheckInput
              title="服务人员"
              placeholder="请选择服务人员"
              value={values.meetingService}
              showBorder={false}
              onChange={person('meetingService')}
            />
          </Block>
          <AttendeeChips
            value={values.attendee}
            onPick={this.pickAttendees}
            onChange={(attendee) => this.setState({ attendee })}
          />
          <Block>
            <FormRows fields={content} values={values} onChange={this.change} />
            <RowLine />
            <IskeepSecret
              value={values.iskeepSecret}
              onChange={(isSecret) => this.change('iskeepSecret', isSecret)}
            />
          </Block>
          <Block>
            <InfoRow title="联系人" value={globals.userInfo?.displayName} showBorder />
            <InfoRow title="联系电话" value={phoneOf(globals.userInfo?.mp)} />
          </Block>
          <FreedHint />
          <SendButton title={code ? '修改' : '预订'} onPress={this.send} />
        </ScrollView>
        {this.renderKept(values, (kept) => this.setState(kept), code)}
        {this.renderLoading()}
      </View>
    );
  }
}
