import { BasePage } from '@app/components/base';
import { type FormField, FormRows, problemOf } from '@app/components/form';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import type { PersonEntry, SelectChoose } from '@app/services/personSelection';
import { draftOf } from '@app/services/storage/draft';
import { appStyles } from '@app/services/theme';
import { plainName } from '@app/services/tools/plainName';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { tellOfBookings } from '../events';
import { weekdayName } from '../records';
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
import { Block, Chips, InfoRow, SendButton, SwitchLine } from './rows';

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

const dinerField: FormField<ReceptionValues>[] = [
  {
    key: 'dinerNumber',
    label: '用餐人数',
    placeholder: '请输入用餐人数',
    required: '请填写用餐人数！',
    keyboardType: 'numeric',
    maxLength: 5,
    isShown: ({ isDiner }) => isDiner,
  },
];

/** Books a room for visitors, with their meal and what else they need. */
export class ReceptionFormPage extends BasePage<'bookMeeting', ReceptionFormParams, State> {
  private asked: ReceptionFormParams = this.props;
  state: State = { ...receptionValues(this.asked.data), supply: [] };
  private room = this.roomOf(this.asked);
  private draft = draftOf<Kept<ReceptionValues>>('receptionForm');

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
      contacts: persons.map(({ displayName, name, id, code }) => ({
        displayName: displayName || name || '',
        id: id || code || '',
      })),
    });

  private pickContacts = () =>
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, (persons) => {
      if (persons?.length && !this.life.isOver) this.takeContacts(persons as PersonEntry[]);
    });

  private change = (key: keyof ReceptionValues, value: unknown) => {
    if (key === 'dinerNumber' && Number.isNaN(Number(value))) return this.forceUpdate();
    this.setState({ [key]: value } as unknown as State);
  };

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
    const { supply, ...values } = this.state;
    const problem =
      problemOf(visitFields, values) ??
      (values.contacts.length ? undefined : '请选择联系人！') ??
      problemOf(dinerField, values);
    if (problem) return this.toast(problem);
    const body = receptionBody(values, this.room, supply);
    return this.submit<string>({
      url: this.apis.submitMeetingPro,
      body,
      accepted: () => {
        void this.draft.drop();
        tellOfBookings();
      },
      done: (meetingCode) => {
        const { data: changed, dateNow, setDateLate } = this.asked;
        if (changed) return this.router.jumpPop();
        if (dateNow) setDateLate?.(dateNow);
        this.router.replace('eMeetingDetail', {
          data: { ...body, meetingCode },
          supply,
          contact: values.contacts,
          moduleName: 'bookMeeting',
        });
      },
      failed: (text, { isTold }) => this.toast(isTold ? text : '提交失败！'),
    });
  };

  private renderSupply(title: string, type: string) {
    const { codes, supply } = this.state;
    const items = supply.filter(({ typeCode }) => typeCode === type);
    if (!items.length) return null;
    return (
      <>
        <Text style={[styles.heading, { color: appStyles.color.textPrimary }]}>{title}</Text>
        <Chips
          items={items}
          nameOf={({ name }) => name}
          isOn={({ value }) => codes.includes(value)}
          onPress={this.toggle}
        />
      </>
    );
  }

  private renderContacts() {
    const { color } = appStyles;
    const { contacts } = this.state;
    return (
      <Block>
        <View style={styles.contacts}>
          <Text style={[styles.title, { color: color.textPrimary }]}>
            联系人<Text style={{ color: color.primary }}> *</Text>
          </Text>
          <TouchableOpacity role="button" aria-label="选择联系人" hitSlop={10} onPress={this.pickContacts}>
            <Image source={this.Images.RMR_selectPerson.source} style={styles.icon} />
          </TouchableOpacity>
        </View>
        <Chips
          items={contacts}
          nameOf={({ displayName }) => displayName}
          isOn={() => false}
          onPress={(contact) => this.setState({ contacts: contacts.filter((each) => each !== contact) })}
        />
      </Block>
    );
  }

  render() {
    const { supply, ...values } = this.state;
    const { meetingDate, startTime, endTime, meetingRoomName } = this.room;
    const { dinerNumber, enterTainmentNumber } = globals;
    const user = globals.userInfo;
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
          {this.renderContacts()}
          <Block>
            <FormRows fields={wishField} values={values} onChange={this.change} />
            {this.renderSupply('会议设备/物品', '1')}
          </Block>
          <Block>
            {supply.some(({ typeCode }) => typeCode === '2') && (
              <>
                <SwitchLine
                  title="用餐"
                  hint={dinerNumber ? '（容纳人数14人）' : undefined}
                  value={values.isDiner}
                  onChange={this.switchMeal}
                />
                <FormRows fields={dinerField} values={values} onChange={this.change} />
                {values.isDiner && this.renderSupply('用餐设备/物品', '2')}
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
        <KeptEntries
          draft={this.draft}
          of={this.room.meetingCode}
          entries={values}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, fontSize: 14, lineHeight: 40 },
  contacts: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14 },
  icon: { width: 20, height: 20 },
});
