import { FormRows, problemOf, trimmed } from '@app/components/form';
import type { Kept } from '@app/components/form/KeptEntries';
import { SendButton } from '@app/components/widgets/SendButton';
import { globals } from '@app/services/globals';
import type { PersonEntry, SelectChoose } from '@app/services/personSelection';
import { draftOf } from '@app/services/storage/draft';
import { plainName } from '@app/services/tools/plainName';
import dayjs from 'dayjs';
import { ScrollView, View } from 'react-native';
import { weekdayName } from '../../records';
import { BookingForm } from '../BookingForm';
import { Block, InfoRow, RowLine, SwitchLine } from '../rows';
import { ContactsField } from './ContactsField';
import { Dining } from './Dining';
import { ReceptionHint } from './ReceptionHint';
import {
  type ReceptionBooking,
  type ReceptionValues,
  receptionBody,
  receptionValues,
  type SupplyItem,
  today,
  visitFields,
  wishField,
} from './reception';
import { SupplyChips } from './SupplyChips';

interface ReceptionFormParams {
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

interface State extends ReceptionValues {
  supply: readonly SupplyItem[];
}

/** Books a room for visitors, with their meal and what else they need. */
export class NewMeetingEditPro extends BookingForm<ReceptionFormParams, State, ReceptionValues> {
  private asked: ReceptionFormParams = this.props;
  state: State = { ...receptionValues(this.asked.data), supply: [] };
  private room = this.roomOf(this.asked);
  protected draft = draftOf<Kept<ReceptionValues>>('receptionForm');

  private roomOf({ data, dateNow, ...asked }: ReceptionFormParams) {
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
    const meetingDate = dateNow ? dayjs(dateNow).format('YYYY-MM-DD') : today();
    return { meetingRoomCode, meetingRoomName: meetRoomName, meetingDate, startTime, endTime };
  }

  componentDidMount() {
    this.fetch<SupplyItem[]>({
      url: this.apis.GetMeetingSupply,
      loading: true,
      take: (supply) => this.setState({ supply: supply ?? [] }),
      failed: () => this.toast('获取所有设备类型失败'),
    });
  }

  componentDidUpdate(before: ReceptionFormParams) {
    const { selectChoose } = this.props as ReceptionFormParams;
    if (selectChoose?.choosenData && selectChoose !== before.selectChoose)
      this.takeContacts(selectChoose.choosenData);
  }

  private takeContacts = (persons: readonly PersonEntry[]) =>
    this.setState({
      contactsSelect: persons.map(({ displayName, name, id, code }) => ({
        displayName: displayName || name || '',
        id: id || code || '',
      })),
    });

  private pickContacts = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, (persons) => {
      if (persons?.length && !this.life.isOver) this.takeContacts(persons as PersonEntry[]);
    });

  private change = (key: keyof ReceptionValues, value: unknown) =>
    this.setState({ [key]: value } as unknown as State);

  private toggle = ({ value }: SupplyItem) =>
    this.setState(({ codes }) => ({
      codes: codes.includes(value) ? codes.filter((code) => code !== value) : [...codes, value],
    }));

  private switchMeal = (isDiner: boolean) =>
    this.setState(({ codes, supply, dinerNumber }) => {
      const ofMeal = new Set(supply.filter(({ typeCode }) => typeCode === '2').map(({ value }) => value));
      return {
        isDiner,
        dinerNumber: isDiner ? dinerNumber : '',
        codes: isDiner ? codes : codes.filter((code) => !ofMeal.has(code)),
      };
    });

  private send = () => {
    const { supply, ...entries } = this.state;
    const values = trimmed([...visitFields, ...wishField], entries);
    const problem =
      problemOf(visitFields, values) ??
      (values.contactsSelect.length ? undefined : '请选择联系人！') ??
      (values.isDiner && !values.dinerNumber ? '请填写用餐人数！' : undefined);
    if (problem) return this.toast(problem);
    const body = receptionBody(values, this.room, supply);
    return this.book({
      url: this.apis.submitMeetingPro,
      body,
      done: (meetingCode) => {
        const { data: changed, dateNow, setDateLate } = this.asked;
        if (changed) return this.router.jumpPop();
        if (dateNow) setDateLate?.(dateNow);
        this.router.replace('eMeetingDetail', {
          data: { ...body, meetingCode },
          supply,
          contact: values.contactsSelect,
          moduleName: 'bookMeeting',
        });
      },
      failure: () => '提交失败！',
    });
  };

  render() {
    const { supply, ...values } = this.state;
    const { meetingDate, startTime, endTime, meetingRoomName } = this.room;
    const { enterTainmentNumber, userInfo: user } = globals;
    const [ofMeeting, ofMeal] = ['1', '2'].map((type) => supply.filter(({ typeCode }) => typeCode === type));
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '会议预订' })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <Block>
            <InfoRow title="申请日期" value={`${meetingDate} ${weekdayName(meetingDate)}`} showBorder />
            <InfoRow title="申请时间" value={`${startTime}~${endTime}`} showBorder />
            <InfoRow title="会议室" value={meetingRoomName} />
          </Block>
          <Block>
            <FormRows fields={visitFields} values={values} onChange={this.change} />
          </Block>
          <ContactsField
            value={values.contactsSelect}
            selectContacts={this.pickContacts}
            onChange={(contacts) => this.setState({ contactsSelect: contacts })}
          />
          <Block>
            <FormRows fields={wishField} values={values} onChange={this.change} />
            {ofMeeting.length > 0 && (
              <SupplyChips
                title="会议设备/物品"
                data={ofMeeting}
                codes={values.codes}
                onToggle={this.toggle}
              />
            )}
          </Block>
          <Block>
            {ofMeal.length > 0 && (
              <>
                <Dining
                  isDiner={values.isDiner}
                  dinerNumber={values.dinerNumber}
                  onSwitch={this.switchMeal}
                  onNumber={(count) => this.setState({ dinerNumber: count })}
                  data={ofMeal}
                  codes={values.codes}
                  onToggle={this.toggle}
                />
                <RowLine />
              </>
            )}
            <SwitchLine
              title="娱乐"
              hint={enterTainmentNumber ? `（容纳人数${enterTainmentNumber}人）` : undefined}
              value={values.recreation}
              onChange={(recreation) => this.setState({ recreation })}
            />
          </Block>
          <Block>
            <InfoRow title="预定人" value={plainName(user?.displayName)} showBorder />
            <InfoRow title="联系方式" value={user?.mp} />
          </Block>
          <ReceptionHint />
          <SendButton title={this.asked.data ? '修改' : '预订'} onPress={this.send} />
        </ScrollView>
        {this.renderKept(values, (kept) => this.setState(kept), this.room.meetingCode)}
        {this.renderLoading()}
      </View>
    );
  }
}
