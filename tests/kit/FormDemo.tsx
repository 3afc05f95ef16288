/*
 * Two screens try out form controls. The first gives standalone controls their own pieces of state
 * and shows what they report as text. The second describes a whole form as a list of fields for
 * one record type: FormRows draws that list from a single values object and reports each change by
 * key, and the screen merges it back. The check button runs firstProblem over the same list and
 * values, and the place it finds returns to FormRows as the wrong row.
 */
import { FormRows, firstProblem, rowsOf, TextInputRow } from '@app/components/form';
import {
  DatePickerField,
  DividerLine,
  ImageTextButton,
  PickerField,
  SwitchRow,
} from '@app/components/formRow';
import { EmptyDataView, LoadMoreFooter } from '@app/components/lists';
import { BadgeTabBar, NoticePopup } from '@app/components/noticePopup';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';

/**
 * Matched to the tabs by position, so a new tab needs its own count here. The third tab gets 100,
 * the first value with three digits, right after 99.
 */
const COUNTS = [0, 99, 100, 250];
/**
 * The outer array holds columns and the inner one the choices of a column. The label doubles as
 * the value, so power.join() can be shown without a lookup.
 */
const powers = [['只读', '可编辑'].map((label) => ({ label, value: label }))];

export function FormDemo() {
  const [on, setOn] = useState(true);
  // Counts the attempts to flip the second switch. That switch is passed checked={false} on each
  // render, so only the number in its title moves.
  const [frozen, setFrozen] = useState(0);
  const [tab, setTab] = useState(0);
  const [taps, setTaps] = useState('');
  const [notice, setNotice] = useState(false);
  const [power, setPower] = useState<Array<string | number>>(['只读']);
  // Months count from zero, so this is 5 March 2026.
  const [day, setDay] = useState(new Date(2026, 2, 5));
  const row = (title: string, value: string) => (
    <View
      style={{
        flexDirection: 'row',
        height: 48,
        alignItems: 'center',
        paddingHorizontal: 16,
        backgroundColor: appStyles.color.container,
      }}
    >
      <Text style={{ flex: 1, color: appStyles.color.textPrimary }}>{title}</Text>
      <Text style={{ color: appStyles.color.textSecondary }}>{value}</Text>
    </View>
  );
  return (
    <DemoPage title="表单">
      <BadgeTabBar
        searchShow
        tabs={['待办', '传阅', '已办', '挂起'].map((title, at) => ({
          title,
          selected: at === tab,
          dataCount: COUNTS[at],
        }))}
        tabOnChange={(index) => {
          setTab(index);
          // Appends instead of replacing, so reports of 1, 3 and 3 on an empty text leave 133 and
          // a repeated tap stays visible. The load-more footer overwrites the text with its own
          // word.
          setTaps((text) => text + index);
        }}
      />
      <Text testID="taps">{taps}</Text>
      <View>
        <SwitchRow title="消息免打扰" checked={on} onCallBack={setOn} />
        <DividerLine style={{ marginLeft: 16 }} />
        <SwitchRow title={`不接受改变 ${frozen}`} checked={false} onCallBack={() => setFrozen(frozen + 1)} />
        <DividerLine />
        <PickerField
          title="默认查看权限"
          cols={1}
          cascade={false}
          data={powers}
          value={power}
          onOk={setPower}
        >
          {row('默认查看权限', power.join())}
        </PickerField>
        <DividerLine />
        <DatePickerField mode="date" value={day} onOk={setDay}>
          <TextInputRow
            text="验房日期"
            defaultValue={day.toLocaleDateString('zh-CN')}
            propsChangePageRefresh
            isShowSelectBtn
          />
        </DatePickerField>
      </View>
      <ImageTextButton text="签到" handler={() => setNotice(true)} />
      <LoadMoreFooter onPress={() => setTaps('more')} />
      <LoadMoreFooter isLoading />
      <LoadMoreFooter isLoading isAllLoaded />
      <EmptyDataView />
      <NoticePopup isShow={notice} title="签到成功，请入座" selectModalClose={() => setNotice(false)} />
    </DemoPage>
  );
}

interface Trip {
  subject: string;
  reason: string;
  days?: number;
  room?: number;
  isUrgent?: boolean;
  start: string;
  isBooked: boolean;
  host?: object;
  guests: object[];
  tickets: string[];
  project?: string;
  map?: string;
  stops: { city: string; nights?: number }[];
}

/**
 * The call takes no argument from which the record type could be inferred, so Trip is named by
 * hand.
 */
const { text, long, number, choice, either, date, toggle, people, pictures, opened, items, own } =
  rowsOf<Trip>();
/**
 * The same helpers for one element of stops. The rows inside the 行程 list use these, so their keys
 * belong to a single stop and not to the trip.
 */
const stop = rowsOf<Trip['stops'][number]>();

/**
 * Built once outside the component, so drawing and checking share the same rules. A rule may be a
 * function of the current values: 同行人员 becomes required only once isUrgent is true.
 */
const tripRows = [
  text('subject', '主题', { required: true, maxLength: 20 }),
  date('start', '出发时间', { mode: 'datetime', minuteStep: 30, required: true }),
  number('days', '天数', { step: 0.5, decimals: 1, min: 0.5, max: 30, unit: '天', required: true }),
  either('isUrgent', '是否加急', { required: '请选择是否加急' }),
  choice('room', '房型', {
    options: ['标准间', '大床房'].map((label, value) => ({ label, value })),
    // Depends on the toggle declared in the next row. The trip starts with isBooked true, so the
    // room row is there until the toggle is turned off.
    isShown: ({ isBooked }) => isBooked,
  }),
  toggle('isBooked', '由平台预订酒店和往返机票', { note: '差旅费用计入所选的成本中心' }),
  people('host', '接待人', { group: '人员', isOne: true }),
  people('guests', '同行人员', { required: ({ isUrgent }) => !!isUrgent, hint: '(点击人员可删除)' }),
  items('stops', '行程', {
    // A function, so that each added stop is a new object and two stops never share one. In rows
    // the position counts from zero, hence at + 1: the first stop asks for the city of 行程1.
    newItem: () => ({ city: '' }),
    rows: (at) => [
      stop.text('city', '城市', { required: `请输入行程${at + 1}的城市` }),
      stop.number('nights', '住宿', { step: 1, unit: '晚' }),
    ],
  }),
  opened('project', '所属项目', { open: (set) => set('望潮府') }),
  long('reason', '申请说明', { required: true, isCounted: true, maxLength: 120 }),
  pictures('tickets', '票据', { most: 3 }),
  own('map', '地图', {
    // Reads another field through the third argument. The button says 项目的地图 until the project row
    // has set 望潮府, then 望潮府的地图.
    draw: (_, __, { project }) => <DemoButton text={`${project ?? '项目'}的地图`} onPress={() => {}} />,
  }),
];

/** Every kind of row that a form can have. */
export function FormRowsDemo() {
  // Fills just the keys that Trip requires. isUrgent stays undefined, which keeps "not answered
  // yet" apart from a chosen false.
  const [trip, setTrip] = useState<Trip>({
    subject: '',
    reason: '',
    start: '',
    isBooked: true,
    guests: [{ id: '1', displayName: '蒋晓雯' }],
    tickets: [],
    stops: [{ city: '' }],
  });
  const [isRight, setRight] = useState(false);
  // Set only by the check button, so the mark stays while the user edits. A check that finds
  // nothing stores undefined and clears it.
  const [wrong, setWrong] = useState<string>();
  return (
    <DemoPage title="表单行">
      <FormRows
        fields={tripRows}
        values={trip}
        isRight={isRight}
        wrong={wrong}
        onChange={(key, value) => setTrip((now) => ({ ...now, [key]: value }))}
      />
      <DemoButton text="检查" onPress={() => setWrong(firstProblem(tripRows, trip)?.at)} />
      <DemoButton text="靠右" onPress={() => setRight(!isRight)} />
    </DemoPage>
  );
}
