/*
 * Shows a month of the user's punches and, below it, both halves of the chosen day. The days come
 * in two steps: the calendar fills the grid at once, then the server's records replace it with
 * what is known of each day. Turning the month, a punch made elsewhere, a sent explanation and the
 * passing of midnight all lead back to the same loading method. The two popups are opened through
 * refs, and their results cause another loading.
 */
import { BasePage, DayWatch } from '@app/components/base';
import { holidayCalendar } from '@app/components/calendar';
import { MonthSwitcher } from '@app/components/calendar/MonthSwitcher';
import { Pager } from '@app/components/kit/Pager';
import { NetworkErrorView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { dateText, today } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AbnormalReasonPopup } from './AbnormalReasonPopup';
import { type AttendanceDay, type AttendanceDayRecord, detailOf, type HalfDetail, isOpenFor } from './days';
import { MonthGrid } from './MonthGrid';
import { SignDayDetail } from './SignDayDetail';
import { UpdatePunchPopup } from './UpdatePunchPopup';

interface MyAttendanceParams {
  /** "abnormalPunchCard": opens on the month before. */
  jumpType?: string;
  /** "YYYY-MM-DD": opens on that day. */
  pdate?: string;
}

interface State {
  /**
   * Texts when they were cut from `pdate`, numbers otherwise. `show` compares them strictly, so
   * they must not be converted while a loading is under way.
   */
  year: string | number;
  month: string | number;
  chosenDay: number;
  MyAttendanceDetail: readonly AttendanceDay[];
  /** The server has been asked; until then the days stand there plainly, and nothing is told of them. */
  isAsked: boolean;
}

/**
 * Keys of three pages that all hold the same grid. Three are the fewest with which a step forward
 * and a step back end on different pages.
 */
const RING = ['one', 'two', 'three'];
/**
 * Both halves of a day without duty, or of one still to come: a plain word and nothing to explain.
 */
const noDuty = (isOff: boolean): HalfDetail => ({
  mark: isOff ? '未签退' : '未签到',
  markLook: 'plain',
  tone: 'red',
});

/** The user's punches, month by month. */
export class MyAttendancePage extends BasePage<'signIn', MyAttendanceParams, State> {
  /**
   * Kept for the whole page, so that grid and detail agree on the day; `dayPassed` renews it.
   */
  private todayDate = today();
  private reasons = createRef<AbnormalReasonPopup>();
  private update = createRef<UpdatePunchPopup>();
  /**
   * The pager's last page, from which `turned` works out the direction.
   */
  private page = 0;
  state: State = this.firstMonth();

  /**
   * A given date wins over `jumpType`. Without either, the page opens on today.
   */
  private firstMonth(): State {
    const { jumpType, pdate } = this.props;
    if (pdate) {
      // The month keeps its leading zero and goes into the address as it is. The day becomes a
      // number, since "05" would never equal the calendar's 5.
      const [year, month, day] = pdate.split('-');
      return { year, month, chosenDay: Number(day), MyAttendanceDetail: [], isAsked: false };
    }
    const isBefore = jumpType === 'abnormalPunchCard';
    // In January this gives December of the year before.
    const shown = isBefore ? dayjs().startOf('month').subtract(1, 'month') : dayjs();
    const chosenDay = isBefore ? 1 : shown.date();
    return {
      year: shown.year(),
      month: shown.month() + 1,
      chosenDay,
      MyAttendanceDetail: [],
      isAsked: false,
    };
  }

  componentDidMount() {
    this._onGetMyAttendanceDetails();
    this.hear('punched', this._onGetMyAttendanceDetails);
  }

  /** A punch that was about to be replaced is yesterday's. A reason that somebody writes still counts for its day. */
  private dayPassed = () => {
    this.todayDate = today();
    this.update.current?.close();
    // Loading waits for the new state, because it reads year and month from there.
    this.setState(this.firstMonth(), this._onGetMyAttendanceDetails);
  };

  private _onGetMyAttendanceDetails = () => {
    // The value from before the request: when a mere reload fails, `failed` leaves the records
    // already shown in place.
    const { year, month, isAsked } = this.state;
    if (!isAsked) void this.show();
    this.fetch<AttendanceDayRecord[]>({
      url: `${this.apis.urlForAttendanceRecord}${year}-${month}-01`,
      kind: this,
      loading: true,
      // An empty answer becomes an empty list. Left undefined, it would make the days look as if
      // the server could not be asked.
      take: (records) => this.show(true, records ?? []),
      failText: '数据请求失败',
      failed: (text) => {
        this.toast(text);
        // What is known of the month stays.
        if (!isAsked) void this.show(true);
      },
    });
  };

  /** Without records the days stand there without a word on them. */
  private async show(isAsked = false, records?: AttendanceDayRecord[]) {
    // Remembered before the wait, to notice afterwards that the user has turned to another month.
    const { year, month } = this.state;
    const calendar = await holidayCalendar.getSourceWithYearMonth(year, month);
    // A late calendar must not fill the month that is now shown, nor a page that has gone.
    if (this.life.isOver || this.state.year !== year || this.state.month !== month) return;
    // Keyed by the normalised date, since the record's own spelling of the day may differ from the
    // calendar's.
    const known = new Map(records?.map((record) => [dateText(record.day), record]));
    const days = calendar.flatMap(({ dateInfo }): AttendanceDay[] => {
      const { cYear, cMonth, cDay } = dateInfo;
      const day = dateText(new Date(cYear, cMonth - 1, cDay));
      if (!records) return [{ ...dateInfo, day, punchDate: day, am: {}, pm: {}, isLocalData: true }];
      const record = known.get(day);
      // Once records are there, a day without one is left out of the grid.
      if (!record) return [];
      return [{ ...dateInfo, day, punchDate: record.day, am: record.am ?? {}, pm: record.pm ?? {} }];
    });
    // The plain days may arrive after the records; null then leaves the state untouched, so they
    // cannot wipe them out.
    this.setState((state) => (state.isAsked && !isAsked ? null : { MyAttendanceDetail: days, isAsked }));
  }

  private _onChangeDate = (step: 1 | -1) => {
    // `Date` carries over the year: month 12 with step 1 becomes January of the next year, month 1
    // with step -1 December of the one before.
    const next = new Date(Number(this.state.year), Number(this.state.month) - 1 + step, 1);
    const month = { year: next.getFullYear(), month: next.getMonth() + 1 };
    // The chosen day stays. Where the new month lacks it, as with 31 in a month of 30 days, no
    // detail is shown.
    this.setState({ ...month, MyAttendanceDetail: [], isAsked: false }, this._onGetMyAttendanceDetails);
  };

  private turned = (page: number) => {
    // The difference runs round the ring: from page 2 to 0 it is 1, forward; from 0 to 2 it is 2,
    // back; 0 means that nothing was turned.
    const step = (page - this.page + RING.length) % RING.length;
    this.page = page;
    if (step) this._onChangeDate(step === 1 ? 1 : -1);
  };

  private get chosen() {
    return this.state.MyAttendanceDetail.find(({ cDay }) => cDay === this.state.chosenDay);
  }

  private explain = (isOff: boolean) => {
    const { chosen } = this;
    // The server gets its own spelling of the date back, not the normalised one.
    if (chosen) this.reasons.current?.open(chosen.punchDate, isOff ? chosen.pm : chosen.am, isOff);
  };

  /**
   * The code is that of the morning's punch of the chosen day. It comes last and so wins over one
   * in the body.
   */
  private sendUpdate = (body: Record<string, unknown>) =>
    void this.submit({
      url: this.apis.updatePunch,
      by: 'post',
      body: { ...body, code: this.chosen?.am.code ?? '' },
      done: () => {
        this.toast('更新成功');
        this._onGetMyAttendanceDetails();
      },
      failText: '数据请求失败',
    });

  private renderDetail() {
    const { chosen, todayDate } = this;
    // The days of one loading are either all local or all from records, so the first one speaks
    // for the month.
    const { isAsked, MyAttendanceDetail: days } = this.state;
    // Nobody knows who clocked in.
    if (isAsked && days[0]?.isLocalData)
      return <NetworkErrorView errMessage="数据请求失败" onRetry={this._onGetMyAttendanceDetails} />;
    if (!chosen || !isAsked) return null;
    const { am, pm, day, isWorkDay } = chosen;
    const isToday = day === todayDate;
    // Today as a day off shows nothing, while other days off get the plain words.
    if (!isWorkDay && isToday) return null;
    if (!isWorkDay || day > todayDate) {
      return <SignDayDetail halves={[noDuty(false), noDuty(true)]} onExplain={() => {}} />;
    }
    const isOpen = isOpenFor(day, todayDate);
    // `detailOf` makes new objects, so the look can be changed below without touching the state.
    const halves: [HalfDetail, HalfDetail] = [detailOf(am, false, isOpen), detailOf(pm, true, isOpen)];
    // The day is not over: nothing is missing yet.
    if (isToday && !am.isPunch && !pm.isPunch) for (const half of halves) half.markLook = 'hidden';
    // Offered until noon by the device's clock, and only for a morning punch whose time is shown.
    // The hour is read when drawing, so the button stays until the next drawing.
    const canUpdate = isToday && !!am.code && !!halves[0].time && new Date().getHours() < 12;
    return (
      <SignDayDetail
        halves={halves}
        onExplain={this.explain}
        updateSignInfoCallback={canUpdate ? () => this.update.current?.open() : undefined}
      />
    );
  }

  render() {
    const { year, month, MyAttendanceDetail: days, chosenDay } = this.state;
    const grid = (
      <MonthGrid
        days={days}
        today={this.todayDate}
        chosen={chosenDay}
        onChoose={({ cDay }) => this.setState({ chosenDay: cDay })}
      />
    );
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: <MonthSwitcher year={year} month={month} onTurn={this._onChangeDate} />,
          rightButton:
            !this.props.pdate &&
            this.renderRightButton({
              title: '考勤统计',
              onPress: () => this.router.jumpToPage('attendanceStatistics'),
            }),
        })}
        <ScrollView style={{ flex: 1 }}>
          <View style={styles.grid}>
            <Pager loop onPageChange={this.turned}>
              {RING.map((key) => (
                <View key={key}>{grid}</View>
              ))}
            </Pager>
          </View>
          <View style={styles.detail}>{this.renderDetail()}</View>
        </ScrollView>
        <UpdatePunchPopup ref={this.update} onConfirm={this.sendUpdate} />
        <AbnormalReasonPopup ref={this.reasons} refresh={this._onGetMyAttendanceDetails} />
        <DayWatch onChange={this.dayPassed} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Six weeks under the names of the days.
  grid: { height: 328, backgroundColor: color.container },
  detail: { marginTop: 10 },
});
