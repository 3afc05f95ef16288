import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BaseComponent } from '../base';
import { DividerLine, ImageTextButton } from '../formRow';
import { afterInteractions, type Deferred } from '../kit/afterInteractions';
import { PopupPage } from '../kit/PopupPage';
import { CalendarMonthSection, dayWithin } from './CalendarMonthSection';
import type { DateParts, DateTriple } from './dates';
import { MonthList } from './MonthList';
import { type Grow, type MonthSectionData, singly, withEarlierMonths, withLaterMonths } from './months';
import { WeekdayRow } from './WeekdayRow';

interface CalendarPopupProps {
  /** Shown as chosen. */
  startDate?: DateParts | null;
  onSelectedDate?: (choice: { startDate: DateTriple }) => void;
  height?: number;
}

interface State {
  sections: MonthSectionData[];
  isRefreshing: boolean;
}

/** Pop-up from the lower edge with an endless list of months, for one day. */
export class CalendarPopup extends BaseComponent<CalendarPopupProps, State> {
  state: State = { sections: [], isRefreshing: false };
  private PopupPage = createRef<PopupPage>();
  private first?: Deferred;

  componentDidMount() {
    this.first = afterInteractions(this.loadMore);
  }

  componentWillUnmount() {
    this.first?.cancel();
  }

  show() {
    this.PopupPage.current?.show();
  }

  hide = () => this.PopupPage.current?.dismiss();

  private load = singly(async (grow: Grow) =>
    this.setState({ sections: await grow(this.state.sections), isRefreshing: false }),
  );

  private loadMore = () => this.load((sections) => withLaterMonths(sections, 2));

  private loadEarlier = () => {
    this.setState({ isRefreshing: true });
    this.load((sections) => withEarlierMonths(sections, 1));
  };

  onDaySelected = (date: DateTriple) => {
    this.hide();
    this.props.onSelectedDate?.({ startDate: date });
  };

  /** The pop-up opens on the chosen day, or else on the current month. */
  private firstShown() {
    const { sections } = this.state;
    const now = new Date();
    const chosen = sections.findIndex((section) => dayWithin(section, this.props.startDate));
    if (chosen >= 0) return chosen;
    return sections.findIndex(
      ({ year, month }) => year === now.getFullYear() && month === now.getMonth() + 1,
    );
  }

  private renderMonth = (month: MonthSectionData) => (
    <CalendarMonthSection
      itemData={month}
      startDate={this.props.startDate}
      _onDaySelected={this.onDaySelected}
    />
  );

  render() {
    const { sections, isRefreshing } = this.state;
    const panel = (this.windowHeight * 2) / 3;
    const { height = panel } = this.props;
    return (
      <PopupPage ref={this.PopupPage} animateType="bottomup" width={this.windowWidth} height={height}>
        <View style={{ height: Math.min(panel, height), backgroundColor: color.colorBgGray }}>
          <View style={styles.header}>
            <ImageTextButton text="取消" handler={this.hide} style={styles.side} />
            <Text style={styles.title}>选择时间</Text>
            <View style={styles.side} />
          </View>
          <WeekdayRow style={styles.ground} />
          <DividerLine />
          <MonthList
            sections={sections}
            renderMonth={this.renderMonth}
            firstShown={this.firstShown()}
            isRefreshing={isRefreshing}
            loadEarlier={this.loadEarlier}
            loadLater={this.loadMore}
            endThreshold={0.1}
          />
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  header: { height: 44, flexDirection: 'row', alignItems: 'center', backgroundColor: color.container },
  side: { width: 100 },
  title: { flex: 1, fontSize: 17, textAlign: 'center', color: color.colorBlackText },
  ground: { backgroundColor: color.container },
});
