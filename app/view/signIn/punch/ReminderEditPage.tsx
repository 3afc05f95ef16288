import { BasePage } from '@app/components/base';
import { PickerView } from '@app/components/kit/PickerView';
import { tellCalendars } from '@app/services/events/calendars';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type PunchReminder, type Weekday, weekdays } from './reminders';

interface ReminderEditParams {
  data: PunchReminder;
  /** The reminder was saved. */
  refresh?: () => void;
}

const column = (count: number, unit: string) =>
  Array.from({ length: count }, (_, at) => {
    const value = twoDigits(at);
    return { value, label: value + unit };
  });
const columns = [column(24, '时'), column(60, '分')];

/** Time and weekdays of a reminder to clock in. */
export class ReminderEditPage extends BasePage<
  'signIn',
  ReminderEditParams,
  { data: PunchReminder; time: string[] }
> {
  // A copy: what is not saved must not stand in the list.
  state = { data: { ...this.props.data }, time: (this.props.data.remindTime ?? '09:00').split(':') };

  private toggle = (day: Weekday) => this.setState(({ data }) => ({ data: { ...data, [day]: !data[day] } }));

  private saveAlert = () => {
    const { data, time } = this.state;
    const flags = Object.fromEntries(weekdays.map(([key]) => [key, !!data[key]]));
    return this.submit({
      url: this.apis.SaveUserPunchRemindSetting,
      by: 'post',
      body: [{ ...data, ...flags, RemindTime: time.join(':') }],
      accepted: () => {
        tellCalendars();
        this.props.refresh?.();
      },
      done: () => this.router.jumpPop(),
      failed: () => this.toast('请求失败，请重试'),
    });
  };

  private renderDay = ([key, name]: (typeof weekdays)[number]) => {
    const isOn = !!this.state.data[key];
    return (
      <TouchableOpacity
        key={key}
        role="checkbox"
        aria-checked={isOn}
        style={[styles.day, isOn && styles.filled]}
        onPress={() => this.toggle(key)}
      >
        <Text style={{ fontSize: 14, color: isOn ? color.textPureWhite : color.primary }}>{name}</Text>
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.strings.Sign.editAlert,
          rightButton: this.renderRightButton({ title: '保存', onPress: this.saveAlert }),
        })}
        <PickerView
          data={columns}
          cascade={false}
          value={this.state.time}
          onChange={(time) => this.setState({ time: time.map(String) })}
        />
        <Text role="heading" aria-level={2} style={styles.heading}>
          重复周期
        </Text>
        <View style={styles.days}>{weekdays.map(this.renderDay)}</View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, marginTop: 16, fontSize: 15, lineHeight: 40, color: color.textPrimary },
  days: { paddingHorizontal: 16, flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  day: {
    width: '21.5%',
    height: 36,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.primary,
  },
  filled: { backgroundColor: color.primary },
  page: { flex: 1, backgroundColor: color.container },
});
