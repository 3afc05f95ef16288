import { type FormField, rowsOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import { weekdayName } from '@app/services/tools/days';
import { plainName } from '@app/services/tools/plainName';
import { words } from '@app/services/tools/words';
import { SwitchLine } from '../rows';
import type { Contact, ReceptionValues, SupplyItem } from './reception';

const { shown, text, long, people, several, number, own } = rowsOf<ReceptionValues>();

const written = (key: keyof ReceptionValues, label: string, placeholder: string, required?: string) =>
  long(key, label, { placeholder, required, maxLength: 200 });

interface Room {
  meetingDate: string;
  startTime: string;
  endTime: string;
  meetingRoomName: string;
}

export function receptionRows(
  { meetingDate, startTime, endTime, meetingRoomName }: Room,
  supply: readonly SupplyItem[],
  pickContacts: (now: Contact[], set: (contacts: readonly Contact[]) => void) => void,
): FormField<ReceptionValues>[] {
  const { enterTainmentNumber, dinerNumber, userInfo } = globals;
  const [ofMeeting, ofMeal] = ['1', '2'].map((type) =>
    supply.filter(({ typeCode }) => typeCode === type).map(({ name, value }) => ({ label: name, value })),
  );
  return [
    shown('申请日期', words`${meetingDate} ${weekdayName(meetingDate)}`),
    shown('申请时间', words`${startTime}~${endTime}`),
    shown('会议室', meetingRoomName),
    { ...written('visitingUnit', '来访单位', '请填写来访单位', '请填写来访单位！'), group: true },
    written('leaders', '主要领导 (我方/他方)', '请填写参会领导', '请填写来访主要领导！'),
    written('visitingReason', '来访事由', '请填写来访事由', '请填写来访事由！'),
    written('arrange', '大致安排', '请填写大致安排', '请填写大致安排！'),
    text('meetingNumber', '参会人数', {
      placeholder: '请填写参会人数',
      required: '请填写参会人数！',
      keyboardType: 'numeric',
      maxLength: 4,
      check: (count) => (Number.isNaN(Number(count)) ? '参会人数应填写为数字！' : undefined),
    }),
    people('contactsSelect', '联系人', {
      group: true,
      required: '请选择联系人！',
      placeholder: '',
      removesAtOnce: true,
      pick: pickContacts,
    }),
    { ...written('specialRequire', '特殊要求', '请填写特殊要求'), group: true },
    several('codes', '会议设备/物品', { options: ofMeeting, isShown: () => ofMeeting.length > 0 }),
    own('isDiner', '用餐', {
      group: true,
      isShown: () => ofMeal.length > 0,
      draw: (isOn, set) => (
        <SwitchLine
          title="用餐"
          hint={dinerNumber ? '（容纳人数14人）' : undefined}
          value={isOn}
          onChange={set}
        />
      ),
    }),
    number('dinerNumber', '用餐人数', {
      required: '请填写用餐人数！',
      max: 99999,
      isShown: ({ isDiner }) => isDiner && ofMeal.length > 0,
    }),
    several('codes', '用餐设备/物品', {
      options: ofMeal,
      isShown: ({ isDiner }) => isDiner && ofMeal.length > 0,
    }),
    own('recreation', '娱乐', {
      draw: (isOn, set) => (
        <SwitchLine
          title="娱乐"
          hint={enterTainmentNumber ? `（容纳人数${enterTainmentNumber}人）` : undefined}
          value={isOn}
          onChange={set}
        />
      ),
    }),
    shown('预定人', plainName(userInfo?.displayName), { group: true }),
    shown('联系方式', userInfo?.mp),
  ];
}
