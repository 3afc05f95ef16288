import { BasePage, DayWatch } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { dateText, weekdayName } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MeetingRoomEntry } from '../../records';
import { SlotRows } from './SlotRows';
import {
  type DayBooking,
  freshDay,
  type SlotChoice,
  tapped,
  timesOf,
  withBookings,
  withChoice,
} from './slotGrid';
import { WeekStrip } from './WeekStrip';

interface SlotParams {
  meetingRoomCode: string;
  meetRoomName: string;
  orgCode: string;
  /** YYYY-MM-DD */
  selectDay: string;
  /** Diners that a reception room serves. */
  isSpecial?: number;
  meetRoomData: MeetingRoomEntry;
}

interface State {
  day: string;
  choice?: SlotChoice;
  /** Absent while they are on their way. */
  bookings?: DayBooking[];
  /** What has begun is decided when the day is loaded. */
  loadedAt: Date;
}

/** The form opens without the user's number when the server does not tell it in time. */
const PATIENCE = 5000;

/** A room's day, half hour by half hour, to choose a free time. */
export class BookMeetingDeatil extends BasePage<'bookMeeting', SlotParams, State> {
  state: State = { day: this.props.selectDay, loadedAt: new Date() };
  private texts = globals.strings.MeetingRoom;

  componentDidMount() {
    const opened = afterInteractions(this.onFetch);
    this.life.endsWith(opened.cancel);
    // A booking that was just made may be cancelled on its own page.
    this.hear('refreshMeetingData', this.onFetch);
  }

  private onFetch = () => {
    const { day } = this.state;
    this.setState({ loadedAt: new Date() });
    this.fetch<DayBooking[]>({
      url: `${this.apis.getRoomMsg}?meetingRoomCode=${this.props.meetingRoomCode}&meetingDate=${day}`,
      kind: 'day',
      loading: true,
      take: (bookings) => this.setState({ bookings: bookings ?? [] }, this.dropTaken),
      failed: () => {
        this.setState({ bookings: [] });
        this.toast(this.texts.err);
      },
    });
  };

  private showDay = (day: string) => this.setState({ day, bookings: undefined }, this.onFetch);

  setDateTime = (date: Date) => this.showDay(dateText(date));

  private cells() {
    const { day, choice, bookings, loadedAt } = this.state;
    const fresh = freshDay(day, loadedAt);
    const chosen = choice?.day === day ? withChoice(fresh, choice, this.texts) : fresh;
    return withBookings(chosen, bookings ?? [], day, globals.userInfo?.id);
  }

  private choose = (row: number) => {
    const { day, choice } = this.state;
    const next = tapped(this.cells(), choice, day, row);
    if (next === 'gap') this.toast(this.texts.continuousTime);
    else this.setState({ choice: next });
  };

  /** The user, or somebody else, may have booked it since it was chosen. */
  private dropTaken = () => {
    const { day, choice } = this.state;
    if (choice?.day !== day) return;
    const chosen = this.cells().slice(choice.first, choice.last + 1);
    if (chosen.some(({ type }) => type !== 2)) this.setState({ choice: undefined });
  };

  private create = () => {
    const { choice } = this.state;
    if (!choice) return this.toast(this.texts.chooseTime);
    if (globals.userInfo?.mp) return this.openForm(choice);
    void this.busily(async () => {
      await new Promise<void>((resolve) => {
        this.utils.onFetchUserInfo(() => resolve());
        setTimeout(resolve, PATIENCE);
      });
      this.openForm(choice);
    });
  };

  private openForm(choice: SlotChoice) {
    const { meetingRoomCode, meetRoomName, orgCode, isSpecial, meetRoomData } = this.props;
    const params = {
      title: this.texts.scheduled,
      meetingRoomCode,
      meetRoomName,
      ...timesOf(choice),
      dateNow: dayjs(choice.day).toDate(),
      orgCode,
      setDateLate: this.setDateTime,
    };
    if (isSpecial) this.router.jumpToPage('newMeetingEditPro', { ...params, meetRoomData });
    else this.router.jumpToPage('newMeetingEdit', { ...params, weekday: `${weekdayName(choice.day)} ` });
  }

  private renderLegend() {
    const { chooseAble, choosed, ordered, myScheduled } = this.texts;
    const items = [
      [chooseAble, color.meetingStatusAvailable],
      [choosed, color.meetingStatusOrdered],
      [ordered, color.meetingStatusUnavailable],
      [myScheduled, color.meetingStatusMyOrder],
    ];
    return (
      <View style={styles.legend}>
        {items.map(([text, backgroundColor]) => (
          <View key={text} style={styles.legendItem}>
            <View style={[styles.swatch, { backgroundColor }]} />
            <Text style={styles.faintText}>{text}</Text>
          </View>
        ))}
      </View>
    );
  }

  private renderFooter() {
    const { kDefine } = appStyles;
    const { choice } = this.state;
    const { startTime, endTime } = choice ? timesOf(choice) : this.texts;
    return (
      <View style={{ backgroundColor: color.container, paddingBottom: kDefine.IsIphoneX ? 34 : 0 }}>
        <View style={styles.footer}>
          <TouchableOpacity role="button" style={styles.today} onPress={() => this.setDateTime(new Date())}>
            <Text style={styles.todayText}>{this.texts.today}</Text>
          </TouchableOpacity>
          <MainButton
            isBar
            title={`${this.texts.creat}（${startTime}~${endTime}）`}
            onPress={this.create}
            style={styles.create}
          />
        </View>
      </View>
    );
  }

  render() {
    const { day, bookings } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.texts.scheduled })}
        <WeekStrip day={day} onDay={this.showDay} />
        {this.renderLegend()}
        <ScrollView style={styles.fill}>
          {/* Until the bookings are known, nothing is offered as free. */}
          <View style={!bookings && styles.waiting}>
            <SlotRows cells={this.cells()} onPress={this.choose} />
          </View>
        </ScrollView>
        {this.renderFooter()}
        <DayWatch onChange={this.onFetch} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  legend: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingVertical: 4,
    backgroundColor: color.container,
  },
  legendItem: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  swatch: { width: 12, height: 12, borderWidth: StyleSheet.hairlineWidth, borderColor: color.divider },
  waiting: { opacity: 0.4, pointerEvents: 'none' },
  footer: { minHeight: 50, flexDirection: 'row', alignItems: 'stretch' },
  today: { width: 96, alignItems: 'center', justifyContent: 'center' },
  create: { flex: 1 },
  faintText: { fontSize: 12, color: color.textLevel },
  todayText: { fontSize: 16, color: color.primary },
  fill: { flex: 1, backgroundColor: color.container },
});
