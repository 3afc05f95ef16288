/*
 * Shows the two ways of choosing dates: a popup for one day and a page of its own for a range.
 * Both hand their result back through `onSelectedDate`, and the state of `Days` puts it on the
 * screen as text. `CalendarDemo` supplies the page that the router jumps to.
 */
import { CalendarPopup, type DateParts, today } from '@app/components/calendar';
import { DateRangeCalendarPage } from '@app/components/calendar/DateRangeCalendarPage';
import { services } from '@app/services/registry';
import { Component, createRef } from 'react';
import { Text, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';
import { Scenes } from './Scenes';

class Days extends Component<{}, { startDate: DateParts; said: string }> {
  state = { startDate: today() as DateParts, said: '' };
  popup = createRef<CalendarPopup>();

  /**
   * The range starts from the day last chosen in the popup. Only the text of the answer is kept,
   * so `startDate` stays as it was.
   */
  private range = () =>
    services.router.jumpToPage('selectCalendarDate', {
      startDate: this.state.startDate,
      onSelectedDate: ({ startDate, endDate }: Record<string, DateParts>) =>
        this.setState({ said: `${startDate.join('-')} 至 ${endDate.join('-')}` }),
    });

  render() {
    const { startDate, said } = this.state;
    return (
      <View style={{ flex: 1 }}>
        <DemoPage title="日历">
          <DemoButton text="选择一天" onPress={() => this.popup.current?.show()} />
          <Text testID="day">{startDate.join('-')}</Text>
          <DemoButton text="选择时间段" onPress={this.range} />
          <Text testID="range">{said}</Text>
        </DemoPage>
        <CalendarPopup ref={this.popup} startDate={startDate} onSelectedDate={(day) => this.setState(day)} />
      </View>
    );
  }
}

/**
 * The key has to equal the name given to `jumpToPage`.
 */
export const CalendarDemo = () => (
  <Scenes
    first={Days}
    scenes={[
      { key: 'selectCalendarDate', moduleName: 'common', component: async () => DateRangeCalendarPage },
    ]}
  />
);
